#include "game/minigames/fp_windows.h"

#include "game/minigames/fp_level.h"

OV_DYNAMIC_CREATE(TZVFpLoop, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVFpPanelStatus, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVFpPanelStart, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVFpPanelContinue, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVFpPanelFail, OV51::TWindow)

std::unique_ptr<TZVMgLevel> TZVFpLoop::MakeLevel() {
    return std::make_unique<TZVFpLevel>();
}

void TZVFpPanelStatus::UpdateProgress(TZVMgScore& score) {
    score.SetScore(mGame.GetServings());
}
