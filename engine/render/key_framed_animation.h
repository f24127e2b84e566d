#pragma once

#include "engine/render/animation.h"

#include <vector>

namespace OV51 {

class TAnimatedTexture;

// One step of a timeline. Those that show or wait take time, the others are acted on in passing.
struct T2dKeyFrame {
    enum EType { kShowFrame = 0, kJump = 1, kSwitchTimeline = 2, kLua = 3, kWait = 4, kComment = 5 };
    static constexpr int kPause = -1, kDefaultTime = -2; // as times

    int time = kDefaultTime; // milliseconds
    int frame = 0;           // of the texture
    int type = kShowFrame;
    str name;
    str argument; // where to jump, what to switch to, the Lua text or the comment
};

class T2dAnimation : public TAnimation {
    OV_CLASS(T2dAnimation, TAnimation)
public:
    using TAnimation::TAnimation;

    virtual const std::vector<T2dKeyFrame>&   GetKeyFrames() const = 0;
    virtual int                               GetKeyFrameByName(const str& name) const = 0; // -1: none
    virtual uint32_t                          GetDefaultFrameTime() const = 0;              // milliseconds
    virtual void                              SetDefaultFrameTime(uint32_t ms) = 0;
    virtual std::shared_ptr<TAnimatedTexture> GetTexture() const = 0; // whose timeline this is

    // What a key frame or one of its times comes to; the override takes the default's place unless kDefaultTime.
    uint32_t GetFrameTime(const T2dKeyFrame& keyFrame, int overrideTime) const;
    uint32_t GetFrameTime(int time, int overrideTime) const;
};

// A timeline of an animated texture.
class TKeyFramedAnimation : public T2dAnimation {
    OV_CLASS(TKeyFramedAnimation, T2dAnimation)
public:
    TKeyFramedAnimation(const str& name, uint32_t defaultFrameTime)
        : T2dAnimation(name)
        , mDefaultFrameTime(defaultFrameTime) {}

    void AddKeyFrame(const T2dKeyFrame& keyFrame) { mKeyFrames.push_back(keyFrame); }
    void ProcessFrames(); // once, when all are there: names of jump targets become indices
    void SetTexture(const std::shared_ptr<TAnimatedTexture>& texture) { mTexture = texture; }

    float                             GetDuration() const override { return mDuration; }
    const std::vector<T2dKeyFrame>&   GetKeyFrames() const override { return mKeyFrames; }
    int                               GetKeyFrameByName(const str& name) const override;
    uint32_t                          GetDefaultFrameTime() const override { return mDefaultFrameTime; }
    void                              SetDefaultFrameTime(uint32_t ms) override;
    std::shared_ptr<TAnimatedTexture> GetTexture() const override { return mTexture.lock(); }

private:
    void CalcDuration();

    std::vector<T2dKeyFrame>        mKeyFrames;
    float                           mDuration = 0;
    uint32_t                        mDefaultFrameTime;
    std::weak_ptr<TAnimatedTexture> mTexture;
};

} // namespace OV51
