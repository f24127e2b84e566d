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

using TZVFpPanelStart = TZVMgBoard<TZVMgPanelStart, kFlipThePlate>;
using TZVFpPanelContinue = TZVMgBoard<TZVMgPanelContinue, kFlipThePlate>;
using TZVFpPanelFail = TZVMgBoard<TZVMgPanelFail, kFlipThePlate>;
