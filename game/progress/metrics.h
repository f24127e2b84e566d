#pragma once

#include "engine/core/singleton.h"
#include "engine/core/str.h"
#include "engine/script/lua_bindings.h"
#include "game/data/enums.h"
#include "game/scene/event.h"

#include <vector>

// The usage records, which go out as game states for whoever listens (engine/script/game_state.h). In the game modes that
// store nothing, nothing is recorded either.
class TMetrics : public Singleton<TMetrics> {
public:
    TMetrics(); // says which installation and version this is

    // Where the player spends the time. Each ends the running timers and starts its own.
    static void SwitchToStory();
    static void SwitchToMiniGame();
    static void SwitchToUpgradeScreen();
    static void SwitchToMainMenu();
    static void StopTimers();

    static void SetMusicState(int state);
    static void NotificationsAnswered(bool accepted);

    static void CustomerExit(int groupSize, int kind, int mood, float total, float inLine, float reading,
                             float waitingDish, float waitingDessert, float waitingPay, int moodGained);
    static void StartLevel();
    static void CompleteLevel(bool asExpert);       // the goal was reached
    static void ExitStoryLevel(eExitReason reason); // with the level's statistics, which begin anew
    static void TutorialTextExit(int step, int skipped, int milliseconds, int wrongClicks);
    static void MinigamePlateEnd(int wave, int result, int time);
    static void PurchaseItem(const OV51::str& name, int level, int cash, int cost);
    static void InventoryExit(int cashBefore, int cash, int regularBefore, int regular, int decorativeBefore,
                              int decorative, bool canBuyRegular, bool canBuyDecorative);

private:
    struct TRunningTimer {
        const char* name;
        uint32_t    start;
    };
    static void StartTimer(const char* name);

    std::vector<TRunningTimer> mTimers;
    TSubscription              mOnSoundState;
    OV51::TLuaBindings         mLua;
};
