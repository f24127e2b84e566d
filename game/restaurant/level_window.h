#pragma once

#include "engine/script/lua_bindings.h"
#include "game/flow/played_screen.h"

#include <memory>

class TRestaurantLevel;
class TScoreSystem;
class TStatusPanel;

// The screen in which a restaurant's levels are played, one after another: it builds a level, opens the board before it
// and the one after it, keeps the result, and finds the way on. Children, by the family's name: "ps_panelstatus",
// "ps_pause"; for developers "cheat".
//
// Lua, also by the family's name:
//   PS_NextLevel()         after a level that was won
//   PS_ResetLevel(reload)  the same level again; true: as it was before it began
//   PS_ToMap()  PS_ToMainMenu()  PS_ToHighscore()
//   CheatKey(key)          "W" wins, "E" with three stars, "L" loses, "P" gives points, "A" calls the
//                          apprentice, "T" shows the touch areas
class TLevelWindow : public TPlayedScreen {
    OV_CLASS(TLevelWindow, TPlayedScreen)
public:
    ~TLevelWindow() override;

    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void Draw() override;
    bool HoldsFinger() const override;
    bool OnExtendedMouseEvent(const OV51::TPoint& point, OV51::TPlatform::ExtendedMouseEvents event) override;

    void NextLevel();
    void ResetLevel(bool reload);
    void ToMainMenu();
    void ToMap();
    void ToHighscore();
    void CheatKey(const OV51::str& key);

protected:
    struct TFamily {
        const char *name, *luaName; // "ps", "PS"
        const char* scripts;        // the folder of its boards' scripts
        int directReplays; // in the story, levels of a world up to this one are tried again without a minigame before
        int directLevels; // the next one follows these at once
    };

    TLevelWindow(const TFamily& family, std::unique_ptr<TScoreSystem> score);

    virtual std::unique_ptr<TRestaurantLevel> MakeLevel() = 0;

    // The level's lessons
    virtual void StartLessons() {}
    virtual void EndLessons() {} // the level is over or is being left; also when there is none
    virtual bool IsLessonSayingGoodbye() { return false; } // so long a level that is over goes on

private:
    // Where the way leads once the level is gone
    enum EWay { kOn, kLevel, kMinigame, kMap, kMainMenu, kHighscores, kComic };

    void GoOn() override;
    void OnBright() override;
    void Play() override;
    void OnDark() override;
    void OnTouch(const OV51::TPoint& point) override;
    void OnDrag(const OV51::TPoint& point) override;
    void OnRelease(const OV51::TPoint& point) override;
    void LetGo() override;

    void LevelStart();
    void Finish();
    void Leave(EWay way);
    void RestartLevel(EWay way, bool reload);

    OV51::TWindow* FindPart(const char* name); // "pause" is the child "ps_pause"; or null
    void           ShowPauseButton(bool visible);
    void           SlideStatusPanel(void (TStatusPanel::*slide)());
    void           OpenBoard(const char* name);

    const TFamily                     mFamily;
    std::unique_ptr<TScoreSystem>     mScore;
    std::unique_ptr<TRestaurantLevel> mLevel;
    EWay                              mWay = kLevel;
    int                               mComic = 0;
    OV51::TLuaBindings                mLua;
};
