/*
 * Derives a pausable time from the platform's counter: Pause freezes the reading, and Start books
 * the time stood still in mTotalPaused, which GetTime subtracts.
 */
#include "engine/core/clock.h"

#include "engine/core/system.h"

namespace OV51 {

OV_NOT_CREATABLE(TClock)

std::shared_ptr<TClock> TClock::Create() {
    return std::shared_ptr<TClock>(new TClock);
}

uint32_t TClock::GetTime() {
    return mPaused ? mPauseTime : qkGetMilliseconds() + mSetTime - mPlatformTimeAtSet - mTotalPaused;
}

void TClock::SetTime(uint32_t ms) {
    mPlatformTimeAtSet = qkGetMilliseconds();
    mSetTime = ms;
    mPauseTime = ms;
    mTotalPaused = 0;
}

void TClock::Start() {
    if (!mPaused) return;
    mPaused = false;
    if (mStarted) {
        // mPaused is already false, so GetTime runs on here: frozen at 500 and now reading 800, it
        // adds 300 and reads 500 again.
        mTotalPaused += GetTime() - mPauseTime;
    } else {
        mStarted = true;
        SetTime(0);
    }
}

bool TClock::Pause() {
    if (mPaused) return true;
    mPauseTime = GetTime();
    mPaused = true;
    return false;
}

void TClock::Reset() {
    SetTime(0);
    mPaused = true;
}

} // namespace OV51
