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

// Shows the dish that is to be found, at pic_reward_pos_x and _y of its style. Complete servings fly there.
class TZVFpPanelStatus final : public TZVMgPanelStatus {
    OV_CLASS(TZVFpPanelStatus, TZVMgPanelStatus)
public:
    TZVFpPanelStatus()
        : TZVMgPanelStatus(kFlipThePlate) {}

    void Init(OV51::TWindowStyle& style) override;

private:
    void UpdateProgress(TZVMgScore& score) override;
    void SetNeedType(int type);

    TInScene<> mShadow, mReward;
    int        mNeedType = 0;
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
