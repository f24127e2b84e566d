#pragma once

#include "game/log_ride/lr_dish_visual.h"
#include "game/log_ride/lr_object.h"
#include "game/restaurant/order_cloud.h"

// What a guest wants, over its head: its order, or to be photographed.
class TLRCloud final : public TLRObject, public TOrderCloud {
public:
    TLRCloud();

    eObjectID GetObjectID() const override { return kObjectCloud; }
    void      SetItem(const TLROrder& order);
    TLROrder  GetItem() const; // nothing while it fades
    void      SetPhotoMode(bool photo);

    void SetPosition(const OV51::TVec2& position) override;
    void SetLayer(int layer) override;
    void SetScale(float scale) override;
    void Update(float dt) override { TOrderCloud::Update(dt); }

private:
    void SetItemAlpha(float alpha) override;
    void OnHidden() override;

    TLROrder                       mOrder;
    TLRDishVisual                  mPicture;
    std::shared_ptr<OV51::TSprite> mPhoto;
};
