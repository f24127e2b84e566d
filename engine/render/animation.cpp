/*
 * Measures a playing as the distance from a stored start time to the clock's reading, so nothing
 * has to be added up between calls. Setting the time and ending a pause both work by moving that
 * start. A start that lies ahead of the clock reads as zero, and Update then pulls it back.
 */
#include "engine/render/animation.h"

#include "engine/core/clock.h"

#include <algorithm>

namespace OV51 {

OV_NOT_CREATABLE(TAnimation)

TAnimationInstance::TAnimationInstance(std::shared_ptr<TAnimation> animation, std::shared_ptr<TClock> clock)
    : mAnimation(std::move(animation))
    , mClock(std::move(clock)) {
    if (!mClock) {
        mClock = TClock::Create();
        mClock->Start();
    }
    mStartTime = mClock->GetTime();
}

void TAnimationInstance::Update() {
    if (mClock->GetTime() < mStartTime) mStartTime = mClock->GetTime(); // somebody has set the clock back
}

uint32_t TAnimationInstance::GetMilliseconds() const {
    const uint32_t now = mPaused ? mPauseTime : mClock->GetTime();
    return now < mStartTime ? 0 : now - mStartTime;
}

float TAnimationInstance::GetTime() const {
    return float(GetMilliseconds()) / 1000;
}

void TAnimationInstance::SetTime(float seconds) {
    const uint32_t now = mClock->GetTime();
    mStartTime = now - uint32_t(std::max(seconds, 0.0f) * 1000);
    // While paused the time is read at mPauseTime, so that has to move together with the start.
    if (mPaused) mPauseTime = now;
}

float TAnimationInstance::GetCurrentAnimTime() const {
    const uint32_t now = mClock->GetTime();
    return now < mStartTime ? 0 : std::clamp(float(now - mStartTime) / 1000, 0.0f, mAnimation->GetDuration());
}

void TAnimationInstance::Pause(bool pause) {
    if (pause == mPaused) return;
    // Started at 1000, paused at 3000 and resumed at 8000, the start moves to 6000 and the time
    // goes on from 2000 ms.
    if (pause)
        mPauseTime = mClock->GetTime();
    else
        mStartTime += mClock->GetTime() - mPauseTime;
    mPaused = pause;
}

void TAnimationInstance::Reset() {
    mPaused = false;
    mAnimation = nullptr;
}

} // namespace OV51
