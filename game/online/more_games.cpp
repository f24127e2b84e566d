/*
 * Drives the slide of the dialog by the clock. PostChildrenInit measures how far up the window has
 * to go and starts the opening, OnTaskAnimate moves it until the time is up, and CloseMoreGames
 * sends it the same way back. When the way back is done, the dialog is popped and the content
 * buffer dropped.
 */
#include "game/online/more_games.h"

#include "engine/windows/window_manager.h"
#include "game/online/more_games_strip.h"
#include "game/online/more_games_widget_freemium.h"
#include "game/online/promotional_layout.h"
#include "game/online/promotional_network.h"

#include <algorithm>

using namespace OV51;

OV_DYNAMIC_CREATE(TMoreGames, TWindow)

static constexpr float kSlideSeconds = 0.5f;

// The list has given its container its height by now.
void TMoreGames::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    const TPoint device = PromotionalLayout::GetDeviceSize();
    int          header = 0, height = 0;
    for (TWindow* child : GetChildren())
        if (const auto* strip = child->GetCast<TMoreGamesStrip>()) header = strip->GetWidgetHeaderHeight();
    if (TWindow* container = GetChildWindow("moregameslist_viewcontainer")) {
        container->SetWindowPos(0, device.y + header);
        height = container->GetWindowRect().Height();
    }
    // With a screen 1000 high, a header of 100 and a list of 400, the container starts at 1100,
    // and sliding to -500 puts it at 600 to 1000, flush with the lower edge.
    mOpenPosition = -(header + height);
    SetWindowSize(device.x, 2 * device.y);
    Slide(kOpening);
}

void TMoreGames::Slide(EMode mode) {
    mMode = mode;
    mTimeLeft = kSlideSeconds;
    mLastStepTime = TPlatform::GetTime();
    StartWindowAnimation(30);
}

bool TMoreGames::OnTaskAnimate() {
    const uint32_t now = TPlatform::GetTime();
    const float    elapsed = float(now - std::exchange(mLastStepTime, now)) / 1000;
    // Stopping at exactly 0 is what lets the test for the end compare with ==.
    mTimeLeft = std::max(mTimeLeft - elapsed, 0.0f);

    const bool  isFinished = mTimeLeft == 0, isOpening = mMode == kOpening;
    const float way = mTimeLeft / kSlideSeconds;
    // With an open position of -500 and a quarter of the time left, opening stands at -375 and
    // closing at -125.
    SetWindowPos(0, int(float(mOpenPosition) * (isOpening ? 1 - way : way)));
    if (isFinished) mMode = isOpening ? kOpen : kClosed;
    if (auto* widget = FindChild<TMoreGamesWidgetFreemium>("moregameswidgetfreemium"))
        widget->AnimateMoreGamesFreemiumButton(2 * elapsed, mMode == kOpening, isFinished);
    if (!isFinished) return true;
    StopWindowAnimation();
    if (mMode == kClosed) PopMoreGames();
    return true;
}

void TMoreGames::CloseMoreGames() {
    // A second call must not get through, since Slide would start the time afresh.
    if (!std::exchange(mIsClosing, true)) Slide(kClosing);
}

void TMoreGames::PopMoreGames() {
    TWindowManager::GetInstance()->PopModal("xselldialog");
    TPromotionalNetwork::GetInstance()->DeleteMoreGamesJsonBuffer();
}
