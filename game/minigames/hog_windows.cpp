#include "game/minigames/hog_windows.h"

#include "game/minigames/hog_level.h"

OV_DYNAMIC_CREATE(TZVHogLoop, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVHogPanelStatus, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVHogPanelStart, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVHogPanelContinue, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVHogPanelFail, OV51::TWindow)

std::unique_ptr<TZVMgLevel> TZVHogLoop::MakeLevel() {
    return std::make_unique<TZVHogLevel>();
}

void TZVHogPanelStatus::UpdateProgress(TZVMgScore& score) {
    score.SetScore(mGame.GetServings());
}
