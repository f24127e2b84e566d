#pragma once

#include "engine/core/vector.h"
#include "game/scene/in_scene.h"

// The mark of a dish at its best: a heart in a turning circle. It lives in its pool until the scene ends; whoever made it
// keeps a plain pointer, shows and moves it.
class cFxQuality final {
public:
    static constexpr float kOnDish = 0.62f; // small enough to lie on a plate's edge

    explicit cFxQuality(float size = 1); // hidden
    cFxQuality(const cFxQuality&) = delete;
    cFxQuality& operator=(const cFxQuality&) = delete;

    void SetVisible(bool visible); // hiding ends the pulse
    void SetLayer(int layer);
    void SetPosition(const OV51::TVec2& position);
    void Update();

    int mPulse = 0; // set it to 1 and the circle beats: 1 grows, -1 shrinks, 0 rests

private:
    void Place();

    TInScene<>  mHeart, mCircle;
    const float mSize;
    OV51::TVec2 mPosition;
    float       mAngle = 0, mScale = 1;
};
