/*
 * Keeps the time at which the next tick is due and passes the elapsed seconds to the delegate.
 * Each tick is a single shot: FrameTimerFired uses it up and schedules another.
 */
#include "engine/app/app_controller.h"

#include "engine/app/app_delegate.h"
#include "engine/core/platform_data.h"

namespace OV51 {

namespace {
constexpr uint32_t kStartupTickMs = 67;
constexpr uint32_t kFrameGapMs = 1;
} // namespace

TAppController::TAppController(TAppDelegate& delegate)
    : mDelegate(delegate)
    , mTimeOfLastEventInMs(TPlatformData::GetMsSinceStart()) {
    Schedule(kStartupTickMs);
}

void TAppController::Schedule(uint32_t delay) {
    mNextTick = TPlatformData::GetMsSinceStart() + delay;
    mScheduled = true;
}

int TAppController::GetMsUntilTick() const {
    // The signed difference stays right when the millisecond counter wraps; a tick 5 ms overdue
    // gives -5, hence 0.
    return mScheduled ? std::max(0, int(mNextTick - TPlatformData::GetMsSinceStart())) : -1;
}

void TAppController::FrameTimerFired() {
    // Cleared first, so that the early returns below leave the timer standing.
    mScheduled = false;
    const uint32_t now = TPlatformData::GetMsSinceStart();
    const uint32_t elapsed = now - mTimeOfLastEventInMs;
    const bool     running = mDelegate.ContinueInitialization();
    if (running && !mActive) return; // the time stands too, so that the next frame carries the whole pause
    mTimeOfLastEventInMs = now;
    if (mDelegate.IsExitRequested()) return;
    if (running) mDelegate.RunFrame(float(elapsed) / 1000);
    Schedule(running ? kFrameGapMs : kStartupTickMs);
}

void TAppController::SetActive(bool active) {
    mActive = active;
    mScheduled = false;
    if (active) Schedule(kFrameGapMs);
}

} // namespace OV51
