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

class TZVStackerPanelStart final : public TZVMgPanelStart {
    OV_CLASS(TZVStackerPanelStart, TFlyingPanel)
public:
    TZVStackerPanelStart()
        : TZVMgPanelStart(kStacker) {}
};

class TZVStackerPanelContinue final : public TZVMgPanelContinue {
    OV_CLASS(TZVStackerPanelContinue, TFlyingPanel)
public:
    TZVStackerPanelContinue()
        : TZVMgPanelContinue(kStacker) {}
};

class TZVStackerPanelFail final : public TZVMgPanelFail {
    OV_CLASS(TZVStackerPanelFail, TFlyingPanel)
public:
    TZVStackerPanelFail()
        : TZVMgPanelFail(kStacker) {}
};
