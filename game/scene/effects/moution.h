#pragma once

#include "engine/core/vector.h"
#include "game/scene/in_scene.h"

// One ghost of the trail behind a fast picture: it glows where it was left, shrinks and fades.
class cFxMoution final {
public:
    cFxMoution(const OV51::str& texture, const OV51::TVec2& position, float angle, float fadeSpeed,
               float shrinkSpeed, const OV51::str& name, float scale);
    cFxMoution(const cFxMoution&) = delete;
    cFxMoution& operator=(const cFxMoution&) = delete;

    void Update();

private:
    void Place();

    TInScene<>  mSprite;
    OV51::TVec2 mPosition;
    float       mAngle, mFadeSpeed, mShrinkSpeed, mScale;
    float       mAlpha = 1;
};
