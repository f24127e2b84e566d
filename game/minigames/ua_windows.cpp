#include "game/minigames/ua_windows.h"

#include "game/minigames/ua_level.h"

OV_DYNAMIC_CREATE(TZVUaLoop, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVUaPanelStatus, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVUaPanelStart, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVUaPanelContinue, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVUaPanelFail, OV51::TWindow)

std::unique_ptr<TZVMgLevel> TZVUaLoop::MakeLevel() {
    return std::make_unique<TZVUaLevel>();
}

void TZVUaPanelStatus::UpdateProgress(TZVMgScore& score) {
    score.SetScore(mGame.GetServings());
}
