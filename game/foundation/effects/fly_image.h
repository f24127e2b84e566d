#pragma once

#include "engine/core/vector.h"
#include "engine/render/sprite.h"
#include "game/foundation/bezier_function_union.h"

#include <memory>

// A picture on its way from one place to another; once there it tells whoever wants to know. Made with `new`, in the pool of
// its class, on the game's timer. Of the two texts the first names another curve file, the second a sound for the arrival.
//
// Channels: way (0 to 1), arc (pixels above the straight line), scale, angle in degrees, alpha.
class TFlight {
public:
    using TCallback = void (*)(int parameter);

    TFlight(const TFlight&) = delete;
    TFlight& operator=(const TFlight&) = delete;

protected:
    TFlight(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to,
            const OV51::str& curveFile, const OV51::str& sound, TCallback callback, unsigned parameter,
            float delay);
    ~TFlight();

    bool Advance(); // by one frame; false: it has arrived, and everybody knows

private:
    void Place();

    const OV51::TVec2              mFrom, mTo;
    const OV51::str                mSound;
    const TCallback                mCallback;
    const unsigned                 mParameter;
    float                          mDelay;
    std::shared_ptr<OV51::TSprite> mSprite;
    TBezierFunctionUnion           mCurve;
};

class cFxFlyImage final : public TFlight {
public:
    cFxFlyImage(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to,
                const OV51::str& curveFile = "", const OV51::str& sound = "", TCallback callback = nullptr,
                unsigned parameter = 0, float delay = 0);
    void Update();
};

class cFxFlyPlate final : public TFlight { // tumbles on its way
public:
    cFxFlyPlate(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to,
                const OV51::str& curveFile = "", const OV51::str& sound = "", TCallback callback = nullptr,
                unsigned parameter = 0, float delay = 0);
    void Update();
};
