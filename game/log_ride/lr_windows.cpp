/*
 * Plugs the log ride's own level, score system and tutorial into the shared level window, through
 * the constructor's arguments and a few overrides.
 */
#include "game/log_ride/lr_windows.h"

#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_score_sys.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/log_ride/lr_tutorial_panel.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TLRGameLoop, TWindow)
OV_DYNAMIC_CREATE(TLRPanelStatus, TWindow)
OV_DYNAMIC_CREATE(TLRPanelStart, TWindow)
OV_DYNAMIC_CREATE(TLRPanelWin, TWindow)
OV_DYNAMIC_CREATE(TLRPanelWinFP, TWindow)
OV_DYNAMIC_CREATE(TLRPanelFail, TWindow)

TLRGameLoop::TLRGameLoop()
    : TLevelWindow({"lr", "LR", "log_ride", 1, 0}, std::make_unique<TLRScoreSys>()) {}

std::unique_ptr<TRestaurantLevel> TLRGameLoop::MakeLevel() {
    return std::make_unique<TLRLevel>();
}

void TLRGameLoop::StartLessons() {
    // The panel is looked up by name, so the name here must match the one given to the window in
    // the screen's script.
    TLRTutorialManager::GetInstance()->SetPanel(FindChild<TLRTutorialPanel>("lr_paneltutorial"));
}

void TLRGameLoop::EndLessons() {
    // With no manager there is nothing to skip, and the call passes silently.
    if (TLRTutorialManager* lessons = TLRTutorialManager::GetInstance()) lessons->SkipTutorial();
}
