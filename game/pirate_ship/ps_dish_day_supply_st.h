#pragma once

#include "game/pirate_ship/ps_station.h"
#include "game/scene/highlight_blink.h"
#include "game/scene/sprite_text.h"

// The dish of the day: a few portions, earned before the level. A sign beside it counts them; with the last one it is gone.
//
//   <dish_day_sub_20000 ... texture plate_texture counter_texture="restaurants/..."                  the rest: ps_station.h
//                       back_offset="30 10" back_layer="3" text_offset="30 10" text_layer="4">      the sign and its number
//
// Its touch area is relative to the "dish_of_the_day_on" of "config/pirate_ship/interior.xml".
class TPSDishDaySupplySt final : public TPSStation {
public:
    TPSDishDaySupplySt(const TiXmlElement* element, const TiXmlElement* interior); // no portion yet

    int  GetObjectID() const override { return kDishDaySupplySt; }
    void Update(float dt) override { mBlink.Update(mHighlighted, dt); }
    bool HitTest(const OV51::TPoint& point, const OV51::TDrawSpec& spec) override;
    bool SetItem(sPSItemInfo item) override; // whatever it is: one portion less
    bool IsAIReady() override { return true; }

    void SetItemQuantity(int quantity);
    int  GetItemQuantity() const { return mQuantity; }

private:
    const std::shared_ptr<OV51::TSprite> mPlate, mDish, mCounter;
    const std::shared_ptr<TSpriteText>   mCountText;
    THighlightBlink                      mBlink;
    int                                  mQuantity = 0;
};
