#pragma once

#include "engine/core/singleton.h"
#include "engine/core/str.h"
#include "engine/script/lua_bindings.h"
#include "game/scene/game_time.h"

// The game's times and its way from screen to screen. Lua: SetGamePause(on), SetPauseMenuCanShow(on),
// SetConfirmExitCanShow(on), SetLoadPart(part), LuaLoader(), ShowCutscene(number), LaunchPrivacyPolicy().
class TUtils : public Singleton<TUtils>, public TGameTime {
public:
    using Singleton<TUtils>::GetInstance;

    TUtils();

    // Where LuaLoader goes
    enum EPart {
        kPartMainMenu = 1,
        kPartRestaurant = 2, // of the current level; kPartCurrentRestaurant is the same
        kPartHiscores = 3,
        kPartMap = 4,
        kPartHiddenObjects = 5,
        kPartFlipThePlate = 6,
        kPartUpInTheAir = 7,
        kPartStacker = 8,
        kPartCurrentRestaurant = 9,
        // The restaurants of single worlds; those after the first share one screen. The level stays the current one.
        kPartPirateShip = 10,
        kPartLogRide = 11,
        kPartHauntedHouse = 12,
        kPartSubmarine = 13,
        kPartTreeTop = 16,
        kPartShop = 15,
    };

    void SetGamePause(bool pause); // the game's and the tutorial's time; panels and menus go on
    bool IsGamePaused() const { return mTimer[kGameTime].IsPaused(); }

    // Screens
    void SetLoadPart(int part) { mLoadPart = part; }
    int  GetLoadPart() const { return mLoadPart; }
    void LuaLoader();       // replaces the current screen by the chosen part; nothing for an unknown one
    void PrepareLoadGame(); // on with the saved game: to the map, the restaurant or the shop
    void ToMiniGame();      // the one before the current level
    void PrepareGuideContext(bool inShop = false); // tells the guide which level is played
    bool OpenPauseScreen(); // of the top screen; false: it has none or may not be paused

    void SetPauseMenuCanShow(bool can) { mPauseMenuCanShow = can; }
    void SetConfirmExitCanShow(bool can) { mConfirmExitCanShow = can; }
    void SetFadeCount(int count) { mFadeCount = count; }
    void IncreaseFadeCount() { ++mFadeCount; }
    void DecreaseFadeCount() { mFadeCount -= mFadeCount > 0; }

    static void HideActivityIndicator();

    bool mPauseMenuCanShow = false;
    bool mFirstMenu = true;         // until the first main menu has run a frame
    bool mEffectsRehearsed = false; // the driver knows what fades and glows
    // Kept up to date, though nobody asks for them yet
    bool mConfirmExitCanShow = false;
    bool mHogActive = false; // the hidden objects are being played
    int  mFadeCount = 0;     // panels that dim the screen

private:
    int                mLoadPart = 0;
    OV51::TLuaBindings mLua;
};

// 1 to 3: that comic, which leads to the load part; 4: the final one; any other number: the map. Comics are marked as
// shown.
void ShowCutscene(int number);
