#pragma once

#include "game/minigames/mg_flight.h"

// A product that flies from the pile to the servings
class TZVStFxFlyImage final : public TPooledMgFlight<TZVStFxFlyImage> {
public:
    TZVStFxFlyImage(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to)
        : TPooledMgFlight({.layer = 6000}, texture, from, to) {}
};

// A product that is knocked off the pile: it tumbles out of the picture.
class TZVStFxFallImage final {
public:
    TZVStFxFallImage(const OV51::str& texture, const OV51::TVec2& position, const OV51::TVec2& velocity,
                     float spin); // radians a second
    TZVStFxFallImage(const TZVStFxFallImage&) = delete;
    TZVStFxFallImage& operator=(const TZVStFxFallImage&) = delete;

    void Update();

private:
    const OV51::str mTexture;
    OV51::TVec2     mPosition, mVelocity;
    const float     mSpin;
    float           mAngle = 0, mUntilGhost;
    TInScene<>      mSprite;
};
