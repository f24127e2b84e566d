/*
 * Keeps the profiles and settings in the preferences database and carries changes on to those who
 * depend on them: listeners, the sound manager, the high scores and the display. Select is the one
 * place that changes mUser; SetCurrentUser builds on it and also tells the listeners, applies the
 * player's sound levels and saves. Personal values are looked up under mUser and shared ones under
 * kAllUsers, so mUser has to be right before a personal value is read.
 */
#include "game/progress/settings.h"

#include "engine/core/platform.h"
#include "engine/platform/handheld_platform.h"
#include "engine/script/bind.h"
#include "engine/sound/sound_manager.h"
#include "game/data/stamps.h"

using namespace OV51;

namespace {

// Both are -1, so what is set while no profile is selected lands among the shared values, where
// CreateUser finds it.
constexpr int   kNobody = -1, kAllUsers = -1;
constexpr int   kEffects = 0, kMusic = 1; // groups of sounds
constexpr float kQuietestMusic = 0.01f;   // it goes on, unheard

bool IsBlank(const str& name) {
    // An empty name is blank, too. Only spaces are looked for, so a name with a tab in it passes.
    return name.find_first_not_of(" ") < 0;
}

} // namespace

TSettings::TSettings()
    : mHiscores(std::make_unique<TQkHiscores>())
    , mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("GetNumUsers", this, &TSettings::GetNumUsers);
    mLua.Member("GetUserName", this, &TSettings::GetUserName);
    mLua.Member("GetCurrentUser", this, &TSettings::GetCurrentUser);
    mLua.Member("SetCurrentUser", this, &TSettings::SetCurrentUser);
    mLua.Member("CreateUser", this, &TSettings::CreateUser);
    mLua.Member("RenameUser", this, &TSettings::RenameUser);
    mLua.Member("DeleteUser", this, &TSettings::DeleteUser);
    mLua.Member("SetMuted", this, &TSettings::SetMuted);
    mLua.Member("IsMuted", this, &TSettings::IsMuted);
    mLua.Member("SetFullScreen", this, &TSettings::SetFullScreen);
    mLua.Member("IsFullScreen", this, &TSettings::IsFullScreen);
    mLua.Member("SetNotifications", this, &TSettings::SetNotificationsState);
    mLua.Member("AreNotificationsOn", this, &TSettings::GetNotificationsState);
    mLua.Member("SetCurrentGameMode", this, &TSettings::SetCurrentGameMode);
    mLua.Member("TakeSaveTrouble", this, &TSettings::TakeSaveTrouble);

    const int saved = mPrefs.GetInt("curuser", kNobody, kAllUsers);
    // If the stored index no longer fits, the last profile is taken; without profiles that is 0 -
    // 1 = -1, nobody. Select alone calls no listeners and does not touch the sound.
    Select(HasUser(saved) ? saved : GetNumUsers() - 1);
}

// Profiles

void TSettings::Select(int user) {
    mUser = user;
    mPrefs.SetInt("curuser", user, kAllUsers);
    mHiscores->SetPlayer(GetUserId(user), GetUserName(user));
}

void TSettings::SetCurrentUser(int user) {
    // Nobody is a valid choice here; DeleteUser relies on it.
    if (user != kNobody && !HasUser(user)) return;
    // First, because the listeners and the sound levels below read the values of the new mUser.
    Select(user);
    mPlayerChanged();
    HearSoundLevels(GetSoundLevel(), GetMusicLevel());
    UpdateSoundMetric();
    mPrefs.Save();
}

str TSettings::GetUserName(int user) {
    return HasUser(user) ? mPrefs.GetStr("name", str(), user) : str();
}

str TSettings::GetUserId(int user) {
    return HasUser(user) ? mPrefs.GetStr("id", str(), user) : str();
}

int TSettings::CreateUser(const str& name) {
    if (IsBlank(name) || GetNumUsers() >= kMostUsers) return kNobody;
    const int user = mPrefs.AddUser();
    mPrefs.SetStr("name", name, user);
    // Has to be stored before SetCurrentUser, which passes the id on to the high scores.
    mPrefs.SetStr("id", UIUtilities::GenerateUuid(), user);
    // The first player may have chosen the sound before anybody asked for a name.
    for (const char* key : {"soundlevel", "musiclevel", "soundoff"})
        if (const int chosen = mPrefs.GetInt(key, -1, kNobody); mUser == kNobody && chosen >= 0)
            mPrefs.SetInt(key, chosen, user);
    SetCurrentUser(user);
    return user;
}

bool TSettings::RenameUser(int user, const str& name) {
    if (IsBlank(name) || !HasUser(user)) return false;
    mPrefs.SetStr("name", name, user, true);
    // The high scores hold the name of the current player only, so other profiles need no update
    // there.
    if (user == mUser) mHiscores->SetPlayer(GetUserId(user), name);
    return true;
}

void TSettings::DeleteUser(int user) {
    if (!HasUser(user)) return;
    mHiscores->ForgetPlayer(GetUserId(user)); // first: without a profile nobody could do it any more
    mPrefs.DeleteUser(user);
    if (user == mUser) {
        // Later profiles move up by one. Of three, deleting the current 1 selects 1 again, now the
        // former 2; deleting the current 2 selects min(2, 1) = 1.
        SetCurrentUser(std::min(user, GetNumUsers() - 1)); // the last one's end leaves nobody
    } else {
        // With player 2 current, deleting 0 makes the same player number 1; deleting a later
        // profile changes no index. As the player is the same, the listeners are not called.
        Select(mUser > user ? mUser - 1 : mUser); // still the same player
        mPrefs.Save();
    }
}

void TSettings::SetCurrentGameMode(int mode) {
    if (mode < 0 || mode > 1) return;
    // Set before the event, so that listeners who read it already see the new mode. It is not
    // written to the preferences.
    mCurrentGameMode = mode;
    mGameModeChanged(mode);
    mHiscores->SetGameMode(mode);
}

// Sound

float TSettings::GetSoundLevel() {
    // Levels are stored as whole thousandths: the default 900 is read as 0.9.
    return float(mPrefs.GetInt("soundlevel", 900, mUser)) / 1000;
}

float TSettings::GetMusicLevel() {
    return float(mPrefs.GetInt("musiclevel", 750, mUser)) / 1000;
}

void TSettings::StoreSoundLevels(float effects, float music) {
    // The small share keeps a level that is only read and stored again from sinking.
    const auto toStored = [](float level) { return int(level * 1000 + 0.01f); };
    if (effects >= 0) mPrefs.SetInt("soundlevel", toStored(effects), mUser);
    if (music >= 0) mPrefs.SetInt("musiclevel", toStored(music), mUser);
    mPrefs.Save();
}

void TSettings::HearSoundLevels(float effects, float music) {
    TSoundManager* sounds = TSoundManager::GetInstance();
    if (!sounds) return;
    // Muting leaves the stored levels alone, so they come back when it ends.
    const bool muted = IsMuted();
    if (effects >= 0) sounds->SetTypeVolume(kEffects, muted ? 0 : effects);
    // Only muting brings the music down to a real 0; a level of 0 that the player chose is raised
    // to kQuietestMusic.
    if (music >= 0) sounds->SetTypeVolume(kMusic, muted ? 0 : std::max(music, kQuietestMusic));
}

bool TSettings::IsMuted() {
    return mPrefs.GetInt("soundoff", 0, mUser) == 1;
}

void TSettings::SetMuted(bool muted) {
    mPrefs.SetInt("soundoff", muted, mUser, true);
    HearSoundLevels(GetSoundLevel(), GetMusicLevel());
    UpdateSoundMetric();
}

// Can fire several states in a row, the most general one last. With both levels at 0 it sends 4,
// then 2; muted on top of that, 1 follows. State 0 is sent only when both are above 0 and nothing
// is muted.
void TSettings::UpdateSoundMetric() {
    const bool music = GetMusicLevel() != 0, effects = GetSoundLevel() != 0;
    if (!music) mSoundStateChanged(4);
    if (!effects) mSoundStateChanged(music ? 3 : 2);
    if (IsMuted())
        mSoundStateChanged(1);
    else if (music && effects)
        mSoundStateChanged(0);
}

// The display

void TSettings::InitGameToSettings() {
    THandheldPlatform::TDisplayMode mode;
    mode.display.width = 1024;
    mode.display.height = 768;
    // Starts in a window unless full screen was stored. The value is shared, since the display
    // opens for all players alike.
    mode.display.fullScreen = mPrefs.GetInt("fullscreen", 0, kAllUsers) == 1;
    mode.display.deviceWidth = mode.display.deviceHeight = INT32_MIN; // the display fills them in
    mode.orientation = THandheldPlatform::TDisplayMode::kLandscape;
    THandheldPlatform::GetInstance()->SetDisplay(mode);
}

bool TSettings::IsFullScreen() const {
    return TPlatform::GetInstance()->GetDisplay().fullScreen;
}

void TSettings::SetFullScreen(bool on) {
    if (on != IsFullScreen()) TPlatform::GetInstance()->SetFullscreen(on);
    // Stores what the display reports after the switch, not what was asked for, so the preference
    // follows the real state.
    OnDisplayChange();
}

void TSettings::OnDisplayChange() {
    mPrefs.SetInt("fullscreen", IsFullScreen(), kAllUsers, true);
}

str TSettings::TakeSaveTrouble() {
    const TPrefsDB::ETrouble trouble = mPrefs.GetTrouble();
    // The trouble is remembered in the same step that compares it, so each one is told once. When
    // it goes away, kNoTrouble is remembered, and the same trouble can be told again later.
    if (std::exchange(mToldTrouble, trouble) == trouble || trouble == TPrefsDB::kNoTrouble) return str();
    return trouble == TPrefsDB::kStartedAnew ? "save_damaged" : "save_impossible";
}

// Of all players

bool TSettings::GetNotificationsState() {
    // On until somebody turns it off. Whether the question was answered is kept apart, under its
    // own key, so this default does not count as an answer.
    return mPrefs.GetInt("notifications", 1, kAllUsers) == 1;
}

void TSettings::SetNotificationsState(bool on) {
    mPrefs.SetInt("notifications", on, kAllUsers, true);
}

bool TSettings::GetNotificationsAlertDismissed() {
    return mPrefs.GetInt("notificationsanswered", 0, kAllUsers) == 1;
}

void TSettings::SetNotificationsAlertDismissed(bool dismissed) {
    mPrefs.SetInt("notificationsanswered", dismissed, kAllUsers, true);
}

bool TSettings::CheatsEnabled() {
    return TPlatform::IsEnabled("cheatenable");
}

str TSettings::GetCurrentTimeStamp() {
    return UIUtilities::GetCurrentTimeStamp();
}

bool IsCheatMode() {
    return TPlatform::IsEnabled(TPlatform::kCheatMode);
}
