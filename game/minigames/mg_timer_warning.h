#pragma once

#include "engine/core/str.h"

// Ticks once a second while the last five run out.
class TZVMgTimerWarning {
public:
    explicit TZVMgTimerWarning(const OV51::str& sound)
        : mSound(sound) {}

    void Update(float timeLeft, float dt);

private:
    const OV51::str mSound;
    bool            mActive = false; // for good, whatever time is won
    float           mSinceTick = 0;
};
