/*
 * Keeps what lies before a guest as one dish picture, which also times the eating. PutMeal has to
 * come before Eat, because the length of a bite is worked out from the pictures that are laid out
 * then.
 */
#pragma once

#include "game/log_ride/lr_dish_visual.h"
#include "game/restaurant/guest_plate.h"

// The plate of a TLRCustomer
class TLRGuestPlate final : public TGuestPlate {
public:
    TLRGuestPlate() { mPicture.SetScale(0.75f); }

    void            PutMeal(const TLROrder& order) { mPicture.Setup(order); }
    const TLROrder& GetOrder() const {
        return mPicture.GetOrder();
    } // with the products that dirty dishes are

    void    Put(EDishes dishes) override;
    EDishes GetDishes() const override;
    void    Eat(float seconds) override;
    void    Pause(bool pause) override;
    void    SetPosition(const OV51::TVec2& position) override { mPicture.SetPosition(position); }
    void    SetLayer(int layer) override { mPicture.SetLayer(layer); }
    void    Update(float dt) override { mPicture.Update(dt); }

private:
    TLRDishVisual mPicture;
    // Set while a meal is broken off by Pause.
    bool          mPaused = false;
};
