#pragma once

#include "game/log_ride/lr_dish_visual.h"
#include "game/log_ride/lr_object.h"

namespace OV51 {
class TTextSprite;
}

// The counter with what was prepared before the evening: so many portions of one dish, which guests may order instead of
// their own. A number shows how many are left.
//
//   <level1 text_font="fonts/arial.mvec" text_color="255 255 255" text_offset="-50 10" text_layer="3"
//           back="..." back_offset="0 20" back_layer="2" hit_pos="150 200" ... />
class TLRDishOfTheDay : public TLRObject {
public:
    TLRDishOfTheDay(); // empty

    eObjectID GetObjectID() const override { return kObjectDishOfTheDay; }
    void      Init(const TiXmlElement* element, const TiXmlElement* root) override;
    void      Update(float dt) override { mVisual.Update(dt); }
    bool      HitTest(const OV51::TPoint& point) override { return !IsEmpty() && TLRObject::HitTest(point); }
    void      SetPosition(const OV51::TVec2& position) override;
    void      SetLayer(int layer) override;

    void            AddDishes(const TLRDish& dish, int portions); // replaces what is there
    void            GetItem(TLRDish& dish);                       // one portion; none left: nothing happens
    bool            IsEmpty() const { return mPortions == 0; }
    int             GetPortions() const { return mPortions; }
    const TLROrder& GetOrder() const { return mOrder; }    // of the day, also when there is nothing left
    const TLRDish&  GetDish() const { return mDish; }      // what can be taken
    void            FilterProducts(TLROrder& order) const; // leaves what is not to be had here

private:
    void UpdateDish();

    int                                      mPortions = 0;
    TLROrder                                 mOrder;
    TLRDish                                  mDish;
    TLRDishVisual                            mVisual;
    const std::shared_ptr<OV51::TTextSprite> mNumber;
    const std::shared_ptr<OV51::TSprite>     mBack;
};
