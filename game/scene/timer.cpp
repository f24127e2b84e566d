/*
 * Measures the time between updates and runs a clock that can be paused.
 */
#include "game/scene/timer.h"

#include "engine/core/platform.h"

#include <algorithm>

using namespace OV51;

TTimer::TTimer()
    : mClock(TClock::Create())
    , mLastTime(TPlatform::GetTime()) {
    mClock->Start();
}

void TTimer::Update() {
    const uint32_t now = TPlatform::GetTime();
    // 16 ms give 0.016; a halt of 2 seconds gives 0.1, so nothing jumps far.
    mTick = std::min(float(now - mLastTime) / 1000, 0.1f);
    mLastTime = now;
}

void TTimer::Pause(bool pause) {
    mPaused = pause;
    if (pause)
        mClock->Pause();
    else
        mClock->Start();
}
