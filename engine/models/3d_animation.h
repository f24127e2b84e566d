#pragma once

#include "engine/models/quat.h"
#include "engine/render/animation.h"

namespace OV51 {

// An animation that moves bones. Shared by all who play it.
class T3dAnimation : public TAnimation {
    OV_CLASS(T3dAnimation, TAnimation)
public:
    using TAnimation::TAnimation;

    // False: it leaves this bone alone, and the results as they are.
    virtual bool  GetBoneAtTime(const str& boneId, float seconds, TQuat* rotation, TVec3* translation,
                                TVec3* scale) const = 0;
    virtual float GetFPS() const = 0; // keys a second
};

// One playing of an animation, mixed with others by its weight. It stops at the end: SetTime starts it again.
class T3dAnimationInstance : public TAnimationInstance {
public:
    T3dAnimationInstance(std::shared_ptr<TAnimation> animation, std::shared_ptr<TClock> clock,
                         float weight = 1)
        : TAnimationInstance(std::move(animation), std::move(clock))
        , mWeight(weight) {}

    // Null when it plays nothing that moves bones, or without any weight.
    std::shared_ptr<T3dAnimation> GetActive() const {
        return mAnimation && mWeight != 0 ? mAnimation->GetCast<T3dAnimation>() : nullptr;
    }

    float mWeight;
};

} // namespace OV51
