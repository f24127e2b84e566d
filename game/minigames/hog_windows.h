#pragma once

#include "game/minigames/mg_loop.h"
#include "game/minigames/mg_panel_status.h"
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

class TZVHogPanelStatus final : public TZVMgPanelStatus {
    OV_CLASS(TZVHogPanelStatus, TZVMgPanelStatus)
public:
    TZVHogPanelStatus()
        : TZVMgPanelStatus(kHiddenObjects) {}

private:
    void UpdateProgress(TZVMgScore& score) override;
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
