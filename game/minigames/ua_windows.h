#pragma once

#include "game/minigames/mg_loop.h"
#include "game/minigames/mg_panels.h"

// The windows of up in the air for the screens' scripts: "UaMinigame", "UaPanelStatus", "UaPanelStart" and so on.

class TZVUaLoop final : public TZVMgLoop {
    OV_CLASS(TZVUaLoop, TZVMgLoop)
public:
    TZVUaLoop()
        : TZVMgLoop(kUpInTheAir) {}

private:
    std::unique_ptr<TZVMgLevel> MakeLevel() override;
};

class TZVUaPanelStart final : public TZVMgPanelStart {
    OV_CLASS(TZVUaPanelStart, TFlyingPanel)
public:
    TZVUaPanelStart()
        : TZVMgPanelStart(kUpInTheAir) {}
};

class TZVUaPanelContinue final : public TZVMgPanelContinue {
    OV_CLASS(TZVUaPanelContinue, TFlyingPanel)
public:
    TZVUaPanelContinue()
        : TZVMgPanelContinue(kUpInTheAir) {}
};

class TZVUaPanelFail final : public TZVMgPanelFail {
    OV_CLASS(TZVUaPanelFail, TFlyingPanel)
public:
    TZVUaPanelFail()
        : TZVMgPanelFail(kUpInTheAir) {}
};
