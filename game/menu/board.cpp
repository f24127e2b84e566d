/*
 * Fades a dialog's backdrop in while its child windows drop into place. PostChildrenInit notes the
 * final alpha and each child's resting top, and OnTaskAnimate works out each frame from these and
 * the time since its own first call.
 */
#include "game/menu/board.h"

#include "game/audio/audio_manager.h"
#include "game/scene/game_time.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TBoard, TWindow)

void TBoard::PostChildrenInit(TWindowStyle& style) {
    TImage::PostChildrenInit(style);
    // Who is away must find it in its place: no frame will move it.
    if (style.GetBool("still") ||
        TGameTime::GetInstance()->mTimer[TGameTime::kMenuTime].GetClock()->IsPaused())
        return;
    TAudioManager::Play("audio/sfx/menu/board");
    mDimness = mAlpha;
    for (const TWindow* child : mChildren) mTops.push_back(child->GetWindowRect().top);
    StartWindowAnimation(0);
}

bool TBoard::OnTaskAnimate() {
    constexpr float kWayInMs = 200, kOvershoot = 0.7f;

    const uint32_t now = GetWindowAnim()->GetTime();
    if (!mStart) mStart = now;
    const float progress = std::min(float(now - *mStart) / kWayInMs, 1.0f), left = progress - 1;
    // Runs from 0 to 1 but swings past the goal: at progress 0.5 way is 0.9625, at 0.7 it is about
    // 1.017, at 1 exactly 1.
    const float way = 1 + left * left * ((kOvershoot + 1) * left + kOvershoot);
    SetAlpha(mDimness * progress);
    for (size_t i = 0; i < std::min(mTops.size(), mChildren.size()); ++i) {
        const TRect& rect = mChildren[i]->GetWindowRect();
        const int    distance = mTops[i] + rect.Height(); // from just above the screen
        mChildren[i]->SetWindowPos(rect.left, mTops[i] - int(std::lround(float(distance) * (1 - way))));
    }
    // The frame that reaches 1 has already put the children exactly on their tops.
    return progress < 1;
}
