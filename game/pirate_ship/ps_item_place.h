#pragma once

#include "game/pirate_ship/ps_item.h"
#include "game/pirate_ship/ps_station.h"

class TPSCook;

// A spot on the cook's table for one of her dishes. A dish comes with a star and loses it after a while.
//
// "config/pirate_ship/o_main_center.xml": item_place101, or 201 and 202, as ps_station.h, with fresh_box_pos; for all of them
// bbox_item_place, and from the cook quality_decrease_time and upg_quality_decrease_time in seconds.
class TPSItemPlace final : public TPSStation {
public:
    explicit TPSItemPlace(int id);

    int         GetObjectID() const override { return kItemPlace; }
    void        Update(float dt) override;
    void        SetLayer(int layer) override;
    void        SetPosition(const OV51::TVec2& position) override;
    void        SetTint(OV51::TColor tint) override { mItemDrawing.SetTint(tint); }
    bool        SetItem(sPSItemInfo item) override;
    sPSItemInfo GetItem() override; // without a plate
    TComing     GetComing() const override;

    void Upgrade(unsigned level);                       // 1: a box that keeps it fresh for longer
    void SetDenyHeart(bool deny) { mDenyHeart = deny; } // dishes come without a star

    const TPSCook* mCook = nullptr; // the level's, who serves here

private:
    TPSItem                              mItemDrawing;
    const std::shared_ptr<OV51::TSprite> mFreshBox;
    float                                mQualityInterval = 0, mUpgQualityInterval = 0, mQualityLeft = 0;
    bool                                 mDenyHeart = false;
};
