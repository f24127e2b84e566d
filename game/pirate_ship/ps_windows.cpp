/*
 * Runs the pirate ship restaurant inside the shared level window: it supplies the level and the
 * score system, and passes the lesson calls on to the tutorial panel. The panel is looked up once
 * the children exist; until then, or if there is none, the lesson calls do nothing.
 */
#include "game/pirate_ship/ps_windows.h"

#include "engine/script/bind.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_panel_tutorial.h"
#include "game/pirate_ship/ps_score_sys.h"
#include "game/progress/user_data.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TPSGameLoop, TWindow)
OV_DYNAMIC_CREATE(TPSPanelStatus, TWindow)
OV_DYNAMIC_CREATE(TPSPanelStart, TWindow)
OV_DYNAMIC_CREATE(TPSPanelWin, TWindow)
OV_DYNAMIC_CREATE(TPSPanelFail, TWindow)

static void IncrementLevel() {
    TUserData* progress = TUserData::GetInstance();
    // Both setters get the same number before the save, so that it holds them together: from level
    // 4, both get 5.
    const auto next = unsigned(progress->GetCurrLevelNum() + 1);
    progress->SetHighLevelNum(next, false, false);
    progress->SetCurrLevelNum(next);
    progress->Save();
}

TPSGameLoop::TPSGameLoop()
    : TLevelWindow({"ps", "PS", "pirate_ship", 3, 2}, std::make_unique<TPSScoreSys>())
    , mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Function("PS_IncrementLevel", &IncrementLevel);
}

std::unique_ptr<TRestaurantLevel> TPSGameLoop::MakeLevel() {
    return std::make_unique<TPSLevel>();
}

void TPSGameLoop::PostChildrenInit(TWindowStyle& style) {
    TLevelWindow::PostChildrenInit(style);
    // Only after the base class has had its turn. Null when there is no such child, so every use
    // checks it first.
    mTutorialPanel = FindChild<TPSPanelTutorial>("ps_paneltutorial");
}

bool TPSGameLoop::OnMouseDown(const TPoint& point) {
    if (mTutorialPanel) mTutorialPanel->Process(0); // what has just been opened can be touched at once
    return TLevelWindow::OnMouseDown(point);
}

void TPSGameLoop::StartLessons() {
    if (mTutorialPanel) mTutorialPanel->StartLevel();
}

void TPSGameLoop::EndLessons() {
    if (mTutorialPanel) mTutorialPanel->EndLevel();
}

bool TPSGameLoop::IsLessonSayingGoodbye() {
    return mTutorialPanel && mTutorialPanel->IsSayingGoodbye();
}
