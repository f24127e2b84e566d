/*
 * Stands between a guest and the picture of its dishes. The picture's order is the record of what
 * is on the table: dirty dishes are laid out as products, and GetDishes reads their kind back from
 * these.
 */
#include "game/log_ride/lr_guest_plate.h"

void TLRGuestPlate::Put(EDishes dishes) {
    mPicture.Setup(TLROrder(dishes == kDirtyPlate   ? kProductDirtyPlate
                            : dishes == kDirtyGlass ? kProductDirtyGlass
                                                    : kProductNone));
    // An empty plate is a picture without an order, so GetDishes answers kNone for it.
    if (dishes == kEmptyPlate) mPicture.ForceEmptyPlate();
}

TGuestPlate::EDishes TLRGuestPlate::GetDishes() const {
    const TLROrder& order = GetOrder();
    if (order.IsEmpty()) return kNone;
    return order.FindProduct(kProductDirtyPlate)   ? kDirtyPlate
           : order.FindProduct(kProductDirtyGlass) ? kDirtyGlass
                                                   : kMeal;
}

void TLRGuestPlate::Eat(float seconds) {
    mPicture.SetEatTime(seconds);
    mPicture.StartEat();
}

void TLRGuestPlate::Pause(bool pause) {
    if (pause) {
        // A meal that is not being eaten at this moment is not started by the end of the pause.
        mPaused = mPicture.IsEating();
        mPicture.StopEat();
    } else if (std::exchange(mPaused, false)) {
        mPicture.StartEat();
    }
}
