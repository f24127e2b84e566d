#pragma once

#include "engine/core/singleton.h"
#include "game/scene/timer.h"

// The game's times, each of which can stand while the others go on. Whoever moves takes its tick, and an animation its
// clock:
//
//   mAge += TGameTime::GetInstance()->mTimer[TGameTime::kGameTime].GetTickTime();
//   mCook->SetClock(TGameTime::GetInstance()->mTimer[TGameTime::kGameTime].GetClock());
class TGameTime : public Singleton<TGameTime> {
public:
    enum ETimer {
        kMenuTime = 0,
        kGameTime = 1,
        kLevelClock = 2,
        kPanelTime = 4,
        kPanelSpriteTime = 7,
        kTutorialTime = 8
    };

    void UpdateTimers();     // once a frame, by the window of the top screen
    void SetAway(bool away); // while the program is in the background all clocks stand

    TTimer mTimer[9]; // by ETimer
};
