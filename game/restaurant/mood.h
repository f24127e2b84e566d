#pragma once

#include "engine/core/vector.h"

#include <memory>

namespace OV51 {
class TAnimatedSprite;
}

// The patience of a guest or of somebody in a car, 10 when it comes and 0 when it goes, and the heart that shows it.
class TMood {
public:
    enum ELevel { kContent, kAngry, kVeryAngry };
    static constexpr int kBest = 10;

    TMood();

    int    Get() const { return mValue; }
    int    GetGained() const { return mGained; } // all rises together
    ELevel GetLevel() const { return mValue > 4 ? kContent : mValue > 2 ? kAngry : kVeryAngry; }

    void Raise(int points); // three hearts follow
    void Lower(int points) { Set(mValue - points); }
    void UpdateHearts(float dt, const OV51::TVec2& head);

    const std::shared_ptr<OV51::TAnimatedSprite>& GetMeter() const {
        return mMeter;
    } // for its owner's sprite tree

private:
    static constexpr float kHeartDelay = 0.2f;

    void Set(int value);

    int                                    mValue = kBest, mGained = 0;
    int                                    mHeartsLeft = 0;
    float                                  mNextHeart = 0;
    std::shared_ptr<OV51::TAnimatedSprite> mMeter;
};
