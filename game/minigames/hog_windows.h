#pragma once

#include "game/minigames/mg_loop.h"
#include "game/minigames/mg_panels.h"

// The windows of the hidden objects for the screens' scripts: "HOGMinigame", "HogPanelStatus", "HogPanelStart" and so on.

class TZVHogLoop final : public TZVMgLoop {
    OV_CLASS(TZVHogLoop, TZVMgLoop)
public:
    TZVHogLoop()
        : TZVMgLoop(kHiddenObjects) {}

private:
    std::unique_ptr<TZVMgLevel> MakeLevel() override;
};

class TZVHogPanelStart final : public TZVMgPanelStart {
    OV_CLASS(TZVHogPanelStart, TFlyingPanel)
public:
    TZVHogPanelStart()
        : TZVMgPanelStart(kHiddenObjects) {}
};

class TZVHogPanelContinue final : public TZVMgPanelContinue {
    OV_CLASS(TZVHogPanelContinue, TFlyingPanel)
public:
    TZVHogPanelContinue()
        : TZVMgPanelContinue(kHiddenObjects) {}
};

class TZVHogPanelFail final : public TZVMgPanelFail {
    OV_CLASS(TZVHogPanelFail, TFlyingPanel)
public:
    TZVHogPanelFail()
        : TZVMgPanelFail(kHiddenObjects) {}
};
