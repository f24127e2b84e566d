#pragma once

#include "engine/core/vector.h"

// What stands on the table before a guest. Each family draws its dishes in its own way.
class TGuestPlate {
public:
    enum EDishes { kNone, kEmptyPlate, kDirtyPlate, kDirtyGlass, kMeal };

    virtual ~TGuestPlate() = default;

    virtual void    Put(EDishes dishes) = 0; // anything but a meal, which its guest lays out
    virtual EDishes GetDishes() const = 0;
    bool            IsDirty() const { return GetDishes() == kDirtyPlate || GetDishes() == kDirtyGlass; }

    // The meal vanishes bit by bit
    virtual void Eat(float seconds) = 0;
    virtual void Pause(bool pause) = 0; // and on, if there was anything left

    virtual void SetPosition(const OV51::TVec2& position) = 0;
    virtual void SetLayer(int layer) = 0;
    virtual void Update(float dt) = 0;
};
