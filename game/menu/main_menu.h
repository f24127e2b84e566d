#pragma once

#include "engine/script/lua_bindings.h"
#include "engine/windows/window.h"

#include <memory>

class TMenuScene;

// The title screen, "MainMenu" in scripts: the start scene builds it up once, then the main scene goes round and round
// (menu_scene.h). The buttons, which are its children, come with the scenes and work once the start scene is over.
//
// The program's first main menu also ends the start-up: it opens the loading screen, whose script calls CreateScenes()
// when all has been read, and brings the sounds and the player.
//
// Children that the scenes take along: copyright_holder, play_buttons_holder, buttons_holder, welcome_holder.
//
// Lua:
//   SetGameMode(mode)     on to the game: 1 the story, which begins with a comic, 2 as an expert, 3 the experts' map
//   CreateScenes()        DeleteTextures()       the scenes begin anew; they go
//   SetWelcomeName()      hides the names of players, for which this menu has a sign
//   OpenTellAFriend()     a letter about the game
//   SwapCheatMode()       for developers: the progress of a new player, and of one who has seen all worlds, in turn
class TMainMenu : public OV51::TWindow {
    OV_CLASS(TMainMenu, OV51::TWindow)
public:
    TMainMenu();
    ~TMainMenu() override;

    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void Draw() override;
    bool OnTaskAnimate() override;
    bool OnKeyDown(int key, unsigned modifiers) override; // developers' keys

    void HideAll();
    void ShowAll();
    void EnableButtons() { SetButtonsEnabled(true); }
    void DisableButtons() { SetButtonsEnabled(false); }
    void SetCheatButtonEnabled(bool enabled);

    void SetWelcomeName();
    void SetGameMode(int mode);
    void CreateScenes();
    void DeleteTextures();
    void SwapCheatMode();
    void OpenTellAFriend();

private:
    void SetChildFlag(const char* name, int flag, bool on);
    void SetButtonsEnabled(bool enabled);
    void NameMissingChildren();
    void FinishStartUp();
    void RunLua(const OV51::str& text); // its windows go into this one
    void OpenMinigame(int part);
    void OpenLevelsUpTo(unsigned level, int firstWorld, int lastWorld, bool worldsShown);

    bool                        mMusicStarted = false; // by this window
    bool                        mUserApplied = false;  // the profile, after the configuration came
    bool                        mCheatToggle = false;
    bool                        mScenesPending = true; // they come with its first frame
    std::unique_ptr<TMenuScene> mStartScene, mMainScene;
    OV51::TLuaBindings          mLua;
};
