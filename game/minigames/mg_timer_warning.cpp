/*
 * Once five seconds or less are left, plays the sound after each full second of dt, first about a
 * second later.
 */
#include "game/minigames/mg_timer_warning.h"

#include "game/audio/audio_manager.h"

void TZVMgTimerWarning::Update(float timeLeft, float dt) {
    constexpr float kFrom = 5, kPeriod = 1;
    mActive = mActive || timeLeft <= kFrom;
    if (!mActive) return;
    mSinceTick += dt;
    if (mSinceTick < kPeriod) return;
    mSinceTick = 0;
    TAudioManager::Play(mSound);
}
