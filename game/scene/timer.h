#pragma once

#include "engine/core/clock.h"

#include <memory>

// One of the game's times: how long the last frame took, for whoever moves by it, and a clock for animations.
class TTimer {
public:
    TTimer();

    void  Update(); // once a frame
    void  Pause(bool pause);
    bool  IsPaused() const { return mPaused; }
    float GetTickTime() const { return mPaused ? 0 : mTick; } // seconds, 0.1 at most
    const std::shared_ptr<OV51::TClock>& GetClock() const { return mClock; }

private:
    std::shared_ptr<OV51::TClock> mClock;
    uint32_t                      mLastTime;
    float                         mTick = 0;
    bool                          mPaused = false;
};
