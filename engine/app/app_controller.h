#pragma once

#include <cstdint>

namespace OV51 {

class TAppDelegate;

// The frame timer. It ticks slowly while the program starts, then once a frame, and stands still while the
// program is inactive. A frame's elapsed time runs from the start of the tick before to the start of its own.
class TAppController {
public:
    explicit TAppController(TAppDelegate& delegate);

    void FrameTimerFired();
    void SetActive(bool active);
    int  GetMsUntilTick() const; // -1: it stands still

private:
    void Schedule(uint32_t delay);

    TAppDelegate& mDelegate;
    uint32_t      mTimeOfLastEventInMs;
    uint32_t      mNextTick;
    bool          mScheduled = false;
    bool          mActive = false;
};

} // namespace OV51
