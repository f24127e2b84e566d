/*
 * Schedules Animate around one due time, mNext: Ready compares it with the clock, DoTask moves it
 * on before firing, and SetDelay and SetClock shift it, even from inside Animate.
 */
#include "engine/core/anim_task.h"

#include "engine/core/system.h"

#include <utility>

namespace OV51 {

TAnimTask::TAnimTask(std::shared_ptr<TClock> clock)
    : mClock(std::move(clock)) {
    mNext = GetTime();
}

uint32_t TAnimTask::GetTime() const {
    return mClock ? mClock->GetTime() : qkGetMilliseconds();
}

bool TAnimTask::Ready(ETaskContext context) {
    if (context == kDraw) return mDraw;
    // The signed difference keeps the test right when the 32-bit counter wraps.
    return !IsPaused() && int32_t(GetTime() - mNext) >= 0;
}

void TAnimTask::SetDelay(uint32_t ms, ERepeatType repeat) {
    mDelay = repeat == kEveryPass ? 0 : ms;
    mFromFiring = repeat == kFromFiring;
    mCatchUp = repeat == kCatchUp;
    mNext = (IsPaused() || mFromFiring ? GetTime() : mNext) + ms;
    mPaused = false;
}

int TAnimTask::GetTimeUntilReady() const {
    return IsPaused() ? -1 : int(GetTime() - mNext);
}

void TAnimTask::Pause() {
    mPaused = true;
    mDraw = false;
}

void TAnimTask::SetClock(std::shared_ptr<TClock> clock) {
    // A firing 30 ms overdue wraps here and wraps back below, so it stays 30 ms overdue.
    const uint32_t left = mNext - GetTime();
    mClock = std::move(clock);
    mNext = GetTime() + left;
}

bool TAnimTask::DoTask() {
    constexpr int32_t kMostBehind = 1000;

    const uint32_t now = GetTime();
    uint32_t       due = mNext;
    if (int32_t(now - due) > kMostBehind) due = now;
    for (;;) {
        mNext = mDelay + (mFromFiring ? now : due);
        if (!Animate()) return false;
        // Animate may have paused the task or set another schedule.
        const bool behind = !IsPaused() && int32_t(mNext - now) < 0;
        // Delay 100, due 1000, now 1250: catching up fires for 1000, 1100 and 1200 and leaves
        // 1300. A zero delay would loop here forever.
        if (!mCatchUp || mDelay == 0 || !behind) return true;
        due = mNext;
    }
}

} // namespace OV51
