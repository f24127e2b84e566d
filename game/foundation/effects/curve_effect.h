#pragma once

#include "engine/core/vector.h"
#include "engine/render/sprite.h"
#include "game/foundation/bezier_function_union.h"

#include <memory>

// What moved pictures and texts share: one sprite of the sprite holder that follows a curve file from its start place and
// ends with it. Channels: pos_x and pos_y (or posX and posY) in pixels from the start, scale, angle in degrees, alpha.
// They run on the game's timer, so they stand still in a pause.
class TCurveEffect {
public:
    TCurveEffect(const TCurveEffect&) = delete;
    TCurveEffect& operator=(const TCurveEffect&) = delete;

    const std::shared_ptr<OV51::TSprite>& GetSprite() const { return mSprite; }

protected:
    TCurveEffect(std::shared_ptr<OV51::TSprite> sprite, const OV51::TVec2& start, const OV51::str& curveFile);
    ~TCurveEffect();

    bool Advance(); // by one frame; false: the curve is over
    void Place();

    OV51::TVec2 mStart;
    float mTurn = 0;        // of the whole path about its start, in radians
    bool mMirrored = false; // the path runs to the left
    std::shared_ptr<OV51::TSprite> mSprite;
    TBezierFunctionUnion mCurve;
};
