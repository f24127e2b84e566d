#pragma once

#include "engine/core/singleton.h"
#include "engine/script/lua_bindings.h"
#include "engine/storage/hiscores.h"
#include "engine/storage/prefs_db.h"
#include "game/scene/event.h"

// The players' profiles and their settings. A profile is named by its index, from 0 on; -1 is nobody, whose values are
// the ones that all share. Lua counts in the same way:
//
//   GetNumUsers()  GetUserName(i)  GetCurrentUser()  SetCurrentUser(i)
//   CreateUser(name) -> i          makes a profile and selects it; -1: not with this name
//   RenameUser(i, name) -> bool    DeleteUser(i)
//   SetMuted(on)  IsMuted()  SetFullScreen(on)  IsFullScreen()  SetNotifications(on)  AreNotificationsOn()
//   SetCurrentGameMode(mode)       0 story, 1 expert
//   TakeSaveTrouble() -> label     what the player has to hear about the saved game, once; '' when all is well
//
// Sound levels are moved and stored by the options screen's window (game/menu/options.h).
class TSettings : public Singleton<TSettings> {
public:
    static constexpr int kMostUsers = 10; // fit on the screen that shows them

    TSettings();

    void InitGameToSettings(); // opens the game's display

    // Profiles
    int       GetCurrentUser() const { return mUser; }
    void      SetCurrentUser(int user); // loads the progress, applies the sound settings and saves
    int       GetNumUsers() const { return mPrefs.GetUserCount(); }
    OV51::str GetUserName(int user); // empty when there is none
    OV51::str GetUserId(int user);   // stays the same when the profile is renamed or another one deleted
    int       CreateUser(const OV51::str& name);
    bool      RenameUser(int user, const OV51::str& name);
    void      DeleteUser(int user); // of the current one: another is selected, or nobody

    void SetCurrentGameMode(int mode); // others than 0 and 1 change nothing

    // Sound. Levels are from 0 to 1.
    float GetSoundLevel();
    float GetMusicLevel();
    void  StoreSoundLevels(float effects, float music); // negative: stays as it is
    void  HearSoundLevels(float effects, float music);  // applies them without storing
    bool  IsMuted();
    void  SetMuted(bool muted);
    void  UpdateSoundMetric();

    bool IsFullScreen() const;
    void SetFullScreen(bool on);
    void OnDisplayChange(); // remembers what the player chose outside the game's own screens

    // Of all players
    bool GetNotificationsState();
    void SetNotificationsState(bool on);
    bool GetNotificationsAlertDismissed();
    void SetNotificationsAlertDismissed(bool dismissed);

    static bool      CheatsEnabled(); // shows the developers' buttons
    static OV51::str GetCurrentTimeStamp();

    Event0<void>      mPlayerChanged;
    Event1<void, int> mGameModeChanged;
    Event1<void, int> mSoundStateChanged; // 0 on, 1 muted, 2 silent, 3 no effects, 4 no music

    OV51::TPrefsDB                     mPrefs;
    std::unique_ptr<OV51::TQkHiscores> mHiscores;
    int                                mCurrentGameMode = 0;

private:
    bool      HasUser(int user) const { return user >= 0 && user < GetNumUsers(); }
    void      Select(int user);
    OV51::str TakeSaveTrouble();

    OV51::TPrefsDB::ETrouble mToldTrouble = OV51::TPrefsDB::kNoTrouble;
    int                      mUser = -1;
    OV51::TLuaBindings       mLua;
};

bool IsCheatMode(); // the developers' keys and console
