#pragma once

#include "engine/core/str.h"
#include "engine/files/asset.h"

#include <memory>

namespace OvProtoBuf {
class SkeletalAnimation;
}

namespace OV51 {

class TClock;

// Anything that plays over time: the timelines of animated textures, and the movements of 3D models.
class TAnimation : public TAsset {
    OV_CLASS(TAnimation, TAsset)
public:
    explicit TAnimation(const str& name)
        : mName(name) {}

    const str&    GetName() const { return mName; }
    virtual float GetDuration() const = 0; // seconds
    virtual void  CopyToP3dAnimation(OvProtoBuf::SkeletalAnimation&) const {}

private:
    str mName;
};

// One playing of an animation, at the pace of a clock. Main thread only.
class TAnimationInstance : public std::enable_shared_from_this<TAnimationInstance> {
public:
    TAnimationInstance(std::shared_ptr<TAnimation> animation,
                       std::shared_ptr<TClock>     clock); // null: one of its own
    virtual ~TAnimationInstance() = default;
    TAnimationInstance(const TAnimationInstance&) = delete;
    TAnimationInstance& operator=(const TAnimationInstance&) = delete;

    virtual void  Update();
    virtual float GetTime() const; // seconds since its start, without pauses
    virtual void  SetTime(float seconds);
    virtual float GetCurrentAnimTime() const; // the same, within the animation's length
    virtual void  Pause(bool pause);
    bool          IsPaused() const { return mPaused; }
    virtual void  SetAnimation(std::shared_ptr<TAnimation> animation) { mAnimation = std::move(animation); }
    virtual void  SetAnimClock(std::shared_ptr<TClock> clock) { mClock = std::move(clock); }
    virtual void  Reset(); // lets the animation go; the end of this instance

protected:
    uint32_t GetMilliseconds() const; // as GetTime, but exact for ever

    std::shared_ptr<TAnimation> mAnimation;
    std::shared_ptr<TClock>     mClock;

private:
    uint32_t mStartTime;
    uint32_t mPauseTime = 0;
    bool     mPaused = false;
};

} // namespace OV51
