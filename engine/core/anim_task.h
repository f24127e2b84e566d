#pragma once

#include "engine/core/clock.h"
#include "engine/core/task.h"

namespace OV51 {

// A task that fires Animate on a schedule of milliseconds, on the platform's clock or on a shared one. Due at
// once when made. More than a second behind, it fires once and counts on from now.
class TAnimTask : public TTask {
public:
    enum ERepeatType {
        kEveryPass = 0,  // after the first delay, on every update
        kFromFiring = 1, // the delay counts from each firing
        kFixed = 2,      // a fixed schedule, one firing a pass
        kCatchUp = 3,    // a fixed schedule, as many firings as are due
    };

    explicit TAnimTask(std::shared_ptr<TClock> clock = nullptr);

    bool         Ready(ETaskContext context) override;
    bool         DoTask() override;
    virtual bool Animate() = 0; // false: finished

    uint32_t GetTime() const;
    void     SetDelay(uint32_t ms, ERepeatType repeat);
    int      GetTimeUntilReady() const; // now less the firing time, so negative ahead of it; -1 when paused
    void     Pause();
    bool     IsPaused() const { return mPaused; }
    const std::shared_ptr<TClock>& GetClock() const { return mClock; } // null: the platform's
    void SetClock(std::shared_ptr<TClock> clock); // the time left until the firing is carried over

protected:
    void SetDrawFlag(bool draw) { mDraw = draw; } // also run in draw passes

private:
    bool                    mPaused = false;
    bool                    mDraw = false;
    uint32_t                mNext;
    uint32_t                mDelay = 0;
    bool                    mFromFiring = false;
    bool                    mCatchUp = false;
    std::shared_ptr<TClock> mClock;
};

} // namespace OV51
