#pragma once

#include "game/minigames/mg_loop.h"
#include "game/minigames/mg_panel_status.h"
#include "game/minigames/mg_panels.h"

// The windows of flip the plate for the screens' scripts: "FpMinigame", "FpPanelStatus", "FpPanelStart" and so on.

class TZVFpLoop final : public TZVMgLoop {
    OV_CLASS(TZVFpLoop, TZVMgLoop)
public:
    TZVFpLoop()
        : TZVMgLoop(kFlipThePlate) {}

private:
    std::unique_ptr<TZVMgLevel> MakeLevel() override;
};

class TZVFpPanelStatus final : public TZVMgPanelStatus {
    OV_CLASS(TZVFpPanelStatus, TZVMgPanelStatus)
public:
    TZVFpPanelStatus()
        : TZVMgPanelStatus(kFlipThePlate) {}

private:
    void UpdateProgress(TZVMgScore& score) override;
};

class TZVFpPanelStart final : public TZVMgPanelStart {
    OV_CLASS(TZVFpPanelStart, TFlyingPanel)
public:
    TZVFpPanelStart()
        : TZVMgPanelStart(kFlipThePlate) {}
};

class TZVFpPanelContinue final : public TZVMgPanelContinue {
    OV_CLASS(TZVFpPanelContinue, TFlyingPanel)
public:
    TZVFpPanelContinue()
        : TZVMgPanelContinue(kFlipThePlate) {}
};

class TZVFpPanelFail final : public TZVMgPanelFail {
    OV_CLASS(TZVFpPanelFail, TFlyingPanel)
public:
    TZVFpPanelFail()
        : TZVMgPanelFail(kFlipThePlate) {}
};
