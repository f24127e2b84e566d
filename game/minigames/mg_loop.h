#pragma once

#include "engine/render/animated_sprite.h"
#include "engine/script/lua_bindings.h"
#include "game/flow/played_screen.h"
#include "game/minigames/mg_level.h"
#include "game/minigames/mg_tutorial.h"

class TZVMgPanelStatus;

// The screen of a minigame: it builds a level, opens the boards before and after it, gives the lesson, and finds the way on.
// Children, by the game's name: "hogpanelstatus", "hog_panel_tutorial"; and "pause", which works only in a bright screen.
//
// Of its style: those who move in the scene, between its pictures by their layer
//   people = { { image = 'minigame_X/{world}/guest_1', x = 100, y = 206, layer = 5 }, ... }
//
// Lua, by the game's name in Lua:
//   HogAllowSkip()                     1: the player may pass the game by; not before its lesson has been played
//   HogResetLevel()  HogNextLevel()    once more, both the same
//   HogToMainGame()  HogToMainMenu()   on to the restaurant; to the menu
//   HogSkip()                          on to the restaurant without having played
// For developers: the keys B and N begin again, R also reads the configuration anew, C wins.
class TZVMgLoop : public TPlayedScreen {
    OV_CLASS(TZVMgLoop, TPlayedScreen)
public:
    ~TZVMgLoop() override;

    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnKeyDown(int key, unsigned modifiers) override;

    int  AllowSkip() const { return mCanSkip; }
    void ResetLevel();
    void ToMainGame() { Leave(kRestaurant); }
    void ToMainMenu() { Leave(kMainMenu); }
    void Skip();

    const TMinigame& GetGame() const { return mGame; }
    TZVMgLevel*      GetLevel() const { return mLevel.get(); } // null while the screen is black

protected:
    explicit TZVMgLoop(const TMinigame& game);

    virtual std::unique_ptr<TZVMgLevel> MakeLevel() = 0;

private:
    enum EWay { kAgain, kRestaurant, kMainMenu };

    void GoOn() override;
    void OnBright() override;
    void Play() override;
    void OnDark() override;
    void OnTouch(const OV51::TPoint& point) override;
    void OnDrag(const OV51::TPoint& point) override;

    void MakePeople(const OV51::TWindowStyle& style);
    void Finish();
    void Leave(EWay way);
    void OpenBoard(const char* name);
    void EnablePauseButton(bool enable);

    const TMinigame&            mGame;
    const OV51::str             mPassedKey;
    const bool                  mCanSkip;
    TZVMgTutorial               mTutorial;
    std::unique_ptr<TZVMgLevel> mLevel;
    EWay                        mWay = kAgain;
    TZVMgPanelStatus*           mStatus = nullptr;
    TInScene<>                  mBackground; // none: the level brings its own

    std::vector<TInScene<OV51::TAnimatedSprite>> mPeople;

    OV51::TLuaBindings mLua;
};
