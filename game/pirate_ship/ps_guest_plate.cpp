/*
 * Shows a guest's meal and what remains of it by giving one TPSPlate the matching item id. PutMeal
 * and Put both end in Show, which remembers the kind of dishes and then sets the layer anew.
 */
#include "game/pirate_ship/ps_guest_plate.h"

void TPSGuestPlate::Show(int id, EDishes dishes) {
    mPicture.SetItem(0, false); // it takes nothing new while something is on it
    mPicture.SetItem(id, dishes == kMeal);
    mDishes = dishes;
    // Must follow mDishes, because the layer depends on whether a dirty glass is shown.
    SetLayer(mBaseLayer);
}

void TPSGuestPlate::PutMeal(int id) {
    Show(id, kMeal);
}

void TPSGuestPlate::Put(EDishes dishes) {
    const int id = dishes == kEmptyPlate   ? sPSItemInfo::kPlate
                   : dishes == kDirtyPlate ? sPSItemInfo::kDirtyPlate
                   : dishes == kDirtyGlass ? sPSItemInfo::kDirtyGlass
                                           : sPSItemInfo::kNothing;
    Show(id, dishes);
}

void TPSGuestPlate::Eat(float seconds) {
    mPicture.SetEatTime(seconds);
    mPicture.mEating = true;
}

void TPSGuestPlate::Pause(bool pause) {
    if (pause)
        mPaused = std::exchange(mPicture.mEating, false);
    else if (std::exchange(mPaused, false))
        mPicture.mEating = true;
}

void TPSGuestPlate::SetLayer(int layer) {
    mBaseLayer = layer;
    constexpr int kBeforeTheMoney = 6;
    mPicture.SetLayer(mDishes == kDirtyGlass ? layer + kBeforeTheMoney : layer);
}
