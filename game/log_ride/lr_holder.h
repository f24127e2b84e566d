#pragma once

#include "game/log_ride/lr_dish_visual.h"
#include "game/log_ride/lr_object.h"

// A shelf where Quilla parks one dish for later.
//
//   <level1 sprite_texture="..." sprite_pos="0 0" sprite_layer="0" dish_pos="0 -12" dish_layer="1" hit_pos="150 300" ... />
class TLRHolder : public TLRObject {
public:
    TLRHolder();

    eObjectID GetObjectID() const override { return kObjectFoodHolder; }
    void      Init(const TiXmlElement* element, const TiXmlElement* root) override;
    void      Update(float dt) override { mVisual.Update(dt); }
    void      SetPosition(const OV51::TVec2& position) override;
    void      SetLayer(int layer) override;

    bool           IsEmpty() const { return mDish.IsEmpty(); }
    const TLRDish& GetDish() const { return mDish; }
    void           PutItem(const TLRDish& dish); // only on an empty one
    void           GetItem(TLRDish& dish);       // only from a full one: all of it, chili and quality too

private:
    TLRDish                              mDish;
    TLRDishVisual                        mVisual;
    OV51::TVec2                          mDishOffset;
    int                                  mDishLayer = 0;
    const std::shared_ptr<OV51::TSprite> mShelf;
};
