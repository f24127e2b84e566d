#pragma once

#include "game/scene/effects/curve_effect.h"

// A picture on its way from one place to another; once there it tells whoever wants to know. Made with `new`, in the pool of
// its class T, on the game's timer. Of the two texts the first names another curve file than the class's own, the second a
// sound for the arrival.
template <class T>
class TFlight : public TPooledCurveEffect<T> {
public:
    using TCallback = void (*)(int parameter);

    TFlight(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to,
            const OV51::str& curveFile = "", const OV51::str& sound = "", TCallback callback = nullptr,
            unsigned parameter = 0, float delay = 0);

    void Update();

private:
    const OV51::str mSound;
    const TCallback mCallback;
    const unsigned  mParameter;
    float           mDelay;
};

class cFxFlyImage final : public TFlight<cFxFlyImage> {
public:
    using TFlight::TFlight;
    static constexpr char kCurveFile[] = "config/curves/fx_fly_image.xml";
};

class cFxFlyPlate final : public TFlight<cFxFlyPlate> { // tumbles on its way
public:
    using TFlight::TFlight;
    static constexpr char kCurveFile[] = "config/curves/fx_fly_plate.xml";
};
