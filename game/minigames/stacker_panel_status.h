#pragma once

#include "game/minigames/mg_panel_status.h"

// Beside the stacker: the dish that is won, and how often. Of its style, each with _texture, _layer, _pos_x, _pos_y:
// pic_background, pic_holder; and pic_dish without a texture, since it shows the level's dish.
class TZVStackerPanelStatus final : public TZVMgPanelStatus {
    OV_CLASS(TZVStackerPanelStatus, TZVMgPanelStatus)
public:
    TZVStackerPanelStatus()
        : TZVMgPanelStatus(kStacker) {}

    void Init(OV51::TWindowStyle& style) override;

private:
    void UpdateProgress(TZVMgScore& score) override;
    void TeachServings(int shown) override;

    TInScene<> mBackground, mHolder, mDish;
};
