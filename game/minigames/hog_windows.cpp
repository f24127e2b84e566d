/*
 * Runs the hidden objects in the common minigame loop and lets the level ask the status panel
 * which labels may be taken.
 */
#include "game/minigames/hog_windows.h"

#include "game/flow/utils.h"
#include "game/minigames/hog_level.h"
#include "game/minigames/hog_panel_status.h"

OV_DYNAMIC_CREATE(TZVHogLoop, OV51::TWindow)

TZVHogLoop::TZVHogLoop()
    : TZVMgLoop(kHiddenObjects) {
    TUtils::GetInstance()->mHogActive = true;
}

TZVHogLoop::~TZVHogLoop() {
    if (TUtils* utils = TUtils::GetInstance()) utils->mHogActive = false;
}

std::unique_ptr<TZVMgLevel> TZVHogLoop::MakeLevel() {
    const auto* panel = FindChild<TZVHogPanelStatus>("hogpanelstatus");
    // The level keeps this bare pointer, so the panel must outlive it; without a panel nothing may
    // be picked.
    return std::make_unique<TZVHogLevel>(
        [panel](const OV51::str& label) { return panel && panel->AllowPickObject(label); });
}
