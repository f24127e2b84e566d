#pragma once

#include "game/minigames/mg_flight.h"

class TBezierFunctionUnion;

// A found thing: it comes to the middle of the picture, shows itself, and goes to the dish that it helps to earn. Counts
// in "hog_mg_item_collected" when it is there.
class TZVHogFxCollectImage final {
public:
    TZVHogFxCollectImage(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to);
    ~TZVHogFxCollectImage();
    TZVHogFxCollectImage(const TZVHogFxCollectImage&) = delete;
    TZVHogFxCollectImage& operator=(const TZVHogFxCollectImage&) = delete;

    void Update();

private:
    void StartFly(const OV51::TVec2& from, const OV51::TVec2& to, const char* curve);
    bool Fly(float dt); // true: the end of this way is reached
    void UpdateMotionBlur(float dt);

    const OV51::str                       mTexture;
    const OV51::TVec2                     mEnd;
    OV51::TVec2                           mFrom, mTo, mPosition;
    bool                                  mIsLastWay = false;
    float                                 mUntilGhost;
    TInScene<>                            mSprite;
    std::unique_ptr<TBezierFunctionUnion> mCurve;
    std::shared_ptr<OV51::TVec2>          mStars;
};

// A finished serving on its way to the others. Counts in "hog_mg_dish_collected" when it is there.
class TZVHogFxFlyImage final : public TPooledMgFlight<TZVHogFxFlyImage> {
public:
    TZVHogFxFlyImage(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to)
        : TPooledMgFlight({.layer = 6000, .hasStars = true}, texture, from, to) {}
    void OnLanded();
};

// One more serving for a picture in which all has been found: it appears in a flash and flies to the others.
class TZVHogFxBonusDish final {
public:
    TZVHogFxBonusDish(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to, float delay);
    ~TZVHogFxBonusDish();
    TZVHogFxBonusDish(const TZVHogFxBonusDish&) = delete;
    TZVHogFxBonusDish& operator=(const TZVHogFxBonusDish&) = delete;

    void Update();

private:
    const OV51::str                       mTexture;
    const OV51::TVec2                     mFrom, mTo;
    float                                 mDelay;
    TInScene<>                            mDish, mFlash;
    std::unique_ptr<TBezierFunctionUnion> mCurve;
    std::shared_ptr<OV51::TVec2>          mStars; // null until it shows
};
