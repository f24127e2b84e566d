#pragma once

#include "game/minigames/mg_loop.h"
#include "game/minigames/mg_panels.h"

// The windows of the stacker for the screens' scripts: "StackerMinigame", "StackerPanelStatus", "StackerPanelStart" and so on.

class TZVStackerLoop final : public TZVMgLoop {
    OV_CLASS(TZVStackerLoop, TZVMgLoop)
public:
    TZVStackerLoop()
        : TZVMgLoop(kStacker) {}

private:
    std::unique_ptr<TZVMgLevel> MakeLevel() override;
};

using TZVStackerPanelStart = TZVMgBoard<TZVMgPanelStart, kStacker>;
using TZVStackerPanelContinue = TZVMgBoard<TZVMgPanelContinue, kStacker>;
using TZVStackerPanelFail = TZVMgBoard<TZVMgPanelFail, kStacker>;
