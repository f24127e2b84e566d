/*
 * Lets the general guest handle its plate without knowing item ids, while TPSCustomer puts down
 * its meal by id and reads back the id of the dirty dishes.
 */
#pragma once

#include "game/pirate_ship/ps_plate.h"
#include "game/restaurant/guest_plate.h"

// The plate of a TPSCustomer
class TPSGuestPlate final : public TGuestPlate {
public:
    void PutMeal(int id);
    int  GetItemId() { return mPicture.GetItem().id; } // kDirtyPlate, kDirtyGlass ...

    void    Put(EDishes dishes) override;
    EDishes GetDishes() const override { return mDishes; }
    void    Eat(float seconds) override;
    void    Pause(bool pause) override;
    void    SetPosition(const OV51::TVec2& position) override { mPicture.SetPosition(position); }
    void    SetLayer(int layer) override;
    void    Update(float dt) override { mPicture.Update(dt); }

private:
    void Show(int id, EDishes dishes);

    TPSPlate mPicture;
    EDishes  mDishes = kNone;
    // Kept without the raise for a dirty glass, or that would add up each time Show sets the layer
    // again.
    int      mBaseLayer = 0;
    bool     mPaused = false;
};
