#include "game/scene/game_time.h"

void TGameTime::UpdateTimers() {
    for (int i = 0; i < kTutorialTime; ++i) mTimer[i].Update(); // of the last one only the clock is used
}

void TGameTime::SetAway(bool away) {
    for (TTimer& timer : mTimer) {
        if (timer.IsPaused()) continue; // and stays so
        if (away)
            timer.GetClock()->Pause();
        else
            timer.GetClock()->Start();
    }
}
