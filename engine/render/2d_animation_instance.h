#pragma once

#include "engine/render/key_framed_animation.h"

namespace OV51 {

class TScript;
class TTexture;

// Plays a timeline. An update moves it on by 200 ms at most: on a slow machine animations slow down, and skip
// nothing.
//
// A Lua key frame finds this instance in the global thisAnim and steers it through fields there: jumpto,
// switchtotimeline, delay, textureframe and defaulttime. What else it keeps in thisAnim stays.
class T2dAnimationInstance : public TAnimationInstance {
public:
    static std::shared_ptr<T2dAnimationInstance> Create(const std::shared_ptr<TAnimation>& animation,
                                                        const std::shared_ptr<TClock>&     clock);

    T2dAnimationInstance(const std::shared_ptr<TAnimation>& animation, const std::shared_ptr<TClock>& clock);
    ~T2dAnimationInstance() override;

    void Update() override;
    void SetTime(float seconds) override; // rewinds, whatever the time
    void Pause(bool pause) override;      // going on leaves a "pause" key frame
    void SetAnimation(std::shared_ptr<TAnimation> animation) override;
    void SetAnimClock(std::shared_ptr<TClock> clock) override; // rewinds

    bool IsPlaying() const { return mPlaying; } // also when paused; false behind the last key frame
    const T2dKeyFrame& GetKeyFrame() const;
    int                GetNumFrames() const;    // of the timeline
    int                GetCurrentFrame() const; // of the texture, -1: none
    void               SetCurrentFrame(int frame) { mTextureFrame = frame; }

    // "run" names a timeline of the same texture, "other.xml<run>" one of another's, which GetNewTexture then
    // hands out once.
    bool                      SwitchToTimeline(const str& name);
    std::shared_ptr<TTexture> GetNewTexture() { return std::exchange(mNewTexture, nullptr); }

    static const T2dKeyFrame mNullKeyframe; // stands where there is none, and halts

private:
    void     RunActions();   // those of the current key frame and on, until one takes time
    uint32_t CheckActions(); // milliseconds to stay; 0: go on with what is now the current one
    uint32_t RunLua(const str& text);
    uint32_t StepOn();
    void     Enter();  // when at the start of a timeline
    bool     Finish(); // when behind the last key frame
    TScript* CheckLuaInit();

    std::shared_ptr<T2dAnimation> m2dAnimation;
    std::shared_ptr<TTexture>     mNewTexture;
    const uint32_t                mId; // in gAnimData
    uint32_t                      mLastUpdate;
    uint32_t                      mTimeLeft = 0; // on the current key frame
    int                           mKeyFrame = -1;
    int                           mTextureFrame = -1;
    int  mDefaultTime = T2dKeyFrame::kDefaultTime; // takes the timeline's default's place
    int  mResumeKeyFrame = 0;
    bool mHolding = false; // a Lua key frame has asked to stay before mResumeKeyFrame
    bool mAtStart = true;  // of a timeline
    bool mPlaying = true;
    bool mLuaDataMade = false;
};

} // namespace OV51
