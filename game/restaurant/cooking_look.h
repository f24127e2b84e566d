#pragma once

#include "game/scene/pictures.h"

namespace OV51 {
class TAnimatedSprite;
}
class TBezierFunctionUnion;

// Food on a fire, as the player reads it at a glance: a green bar fills while it cooks and beats when it is ready, a red one
// fills while it overcooks and beats before it is burnt; steam, and with safe flames a dial of how long it stays fine. Whoever
// cooks gives the pictures their textures and offsets and tells the stage.
class TCookingLook {
public:
    enum EStage { kEmpty, kCooking, kCooked, kOvercooking, kBurning, kBurnt };

    // The effect of cooking ends after that stage; the dial lies on that layer, from its owner's.
    TCookingLook(TPictures& pictures, EStage lastOfEffect, int flameLayer);
    ~TCookingLook();

    void SetStage(EStage stage);
    void SetProgress(float share); // of the stage's bar, 0 to 1
    void SetFlame(float share);    // of the dial: 1 is full
    void Beat(float dt);           // the stage's bar
    void SetSafeFlame(bool safe) { mSafeFlame = safe; }

    using TAnimation = std::shared_ptr<OV51::TAnimatedSprite>;
    const TAnimation                     mCookProgress, mBadProgress, mCookEffect, mSteam, mSteamBad, mFlame;
    const std::shared_ptr<OV51::TSprite> mBurnIcon, mFood; // the food is its owner's to show

private:
    const TAnimation& GetBar() const { return mStage <= kCooked ? mCookProgress : mBadProgress; }

    const std::unique_ptr<TBezierFunctionUnion> mBeat;
    EStage                                      mStage = kEmpty;
    const EStage                                mLastOfEffect;
    bool                                        mSafeFlame = false;
};
