#pragma once

#include "engine/core/vector.h"
#include "engine/render/sprite.h"
#include "game/foundation/bezier_function_union.h"

#include <memory>

// A picture on its way from one place to another, in a high arc; then it tells whoever wants to know.
class TFlight {
public:
    using TCallback = void (*)(int parameter);

    TFlight(const TFlight&) = delete;
    TFlight& operator=(const TFlight&) = delete;

protected:
    TFlight(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to,
            const OV51::str& curveFile, TCallback callback, unsigned parameter, float delay);
    ~TFlight();

    bool Advance(); // by one frame; false: it has arrived

private:
    void Place();

    OV51::TVec2 mFrom, mTo;
    TCallback mCallback;
    unsigned mParameter;
    float mDelay;
    std::shared_ptr<OV51::TSprite> mSprite;
    TBezierFunctionUnion mCurve;
};

// The two texts name another curve file and a sound for the arrival; empty ones mean the usual curve and no sound.
class cFxFlyImage final : public TFlight {
public:
    cFxFlyImage(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to,
                const OV51::str& curveFile = "", const OV51::str& sound = "", TCallback callback = nullptr,
                unsigned parameter = 0, float delay = 0);
    void Update();

private:
    OV51::str mSound;
};

class cFxFlyPlate final : public TFlight { // tumbles on its way
public:
    cFxFlyPlate(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to,
                const OV51::str& curveFile = "", const OV51::str& sound = "", TCallback callback = nullptr,
                unsigned parameter = 0, float delay = 0);
    void Update();

private:
    OV51::str mSound;
};
