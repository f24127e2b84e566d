#pragma once

#include "game/minigames/hog_orders.h"
#include "game/minigames/mg_combo_timer.h"
#include "game/minigames/mg_panel_status.h"

// What stands beside a picture of hidden objects: the list of names (hog_orders.h), the next serving, which fills up as
// things are found, the clock of the combo, and the servings. Whoever finds the things of one serving without letting that
// clock run out gets time. Of its style, each with _texture, _layer, _pos_x, _pos_y:
//
//   pic_background, pic_holder, pic_progress_back, pic_combo_timer
//   pic_reward, pic_progress                            without a texture: they show the level's dish
class TZVHogPanelStatus final : public TZVMgPanelStatus {
    OV_CLASS(TZVHogPanelStatus, TZVMgPanelStatus)
public:
    TZVHogPanelStatus();
    ~TZVHogPanelStatus() override;

    void Init(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;
    void Reset() override;

    bool AllowPickObject(const OV51::str& label) const { return mOrders->IsShown(label); }

private:
    void UpdateProgress(TZVMgScore& score) override;
    void CountItem(int perServing);
    void CompleteServing();
    void StartCombo();
    void CreateBonusDish();

    std::unique_ptr<TZVHogOrders>    mOrders;
    OV51::str                        mDishTexture;
    TInScene<>                       mBackground, mHolder, mReward, mProgressBack, mProgressSprite;
    std::unique_ptr<TZVMgComboTimer> mComboTimer;
    int                              mProgress = 0; // things found for the next serving
    bool                             mComboExpired = false;
    OV51::TVec2                      mComboPosition;
};
