#pragma once

#include "game/log_ride/lr_dish_visual.h"
#include "game/log_ride/lr_serving.h"

// A spot on the helper cook's table for one finished salad.
class TLRPlace : public TLRServing {
public:
    eObjectID GetObjectID() const override { return kObjectPlace; }
    void      SetPosition(const OV51::TVec2& position) override;
    void      SetLayer(int layer) override;

    void     SetProduct(eProduct product);
    eProduct Take() override;

private:
    TLRDishVisual mVisual;
};
