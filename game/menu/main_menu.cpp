/*
 * Runs the title screen: two scenes built from ini files, the buttons that come with them, and the
 * ways into the game, which are pieces of Lua. OnTaskAnimate drives it: it completes the start-up,
 * builds the scenes, plays the start scene to its end and then lets the main scene repeat.
 * CreateScenes locks the buttons, and the end of the start scene unlocks them. Steps that must
 * happen once hang on flags that std::exchange reads and flips in one go, so later frames pass
 * them by.
 */
#include "game/menu/main_menu.h"

#include "engine/core/event.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/network/form_fields.h"
#include "engine/render/renderer.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/menu/menu_scene.h"
#include "game/online/promotional_network.h"
#include "game/progress/metrics.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"
#include "game/scene/sprite_holder.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TMainMenu, TWindow)

static constexpr const char* kHolders[] = {"copyright_holder", "play_buttons_holder", "buttons_holder",
                                           "welcome_holder"};
// Locked and unlocked together, and named in the debug output when absent; kPlayersButton is
// locked along with them but its absence is not reported.
static constexpr const char* kButtons[] = {"changeplayer",  "gamemode1", "gamemode2", "moregames",
                                           "strategyguide", "help",      "options"};
static constexpr char        kPlayersButton[] = "players"; // of this game's own menu; another may lack it
static constexpr char        kCheatSound[] = "audio/sfx/game_interface/cheat";

TMainMenu::TMainMenu()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    if (TPromotionalNetwork* promotion = TPromotionalNetwork::GetInstance()) promotion->SafeToCommitFiles();
    TSpriteHolder::GetInstance()->RemoveChildren();
    mLua.Member("SetWelcomeName", this, &TMainMenu::SetWelcomeName);
    mLua.Member("SetGameMode", this, &TMainMenu::SetGameMode);
    mLua.Member("CreateScenes", this, &TMainMenu::CreateScenes);
    mLua.Member("DeleteTextures", this, &TMainMenu::DeleteTextures);
    mLua.Member("SwapCheatMode", this, &TMainMenu::SwapCheatMode);
    mLua.Member("OpenTellAFriend", this, &TMainMenu::OpenTellAFriend);
    TPlatform::SetConfig("qk_context", "");
    TUtils::GetInstance()->SetFadeCount(0);
}

// Defaulted here and not in the header, where TMenuScene is merely declared: the unique_ptrs need
// the whole class to delete a scene.
TMainMenu::~TMainMenu() = default;

void TMainMenu::Init(TWindowStyle& style) {
    TWindow::Init(style);
    StartWindowAnimation(0);
    TMetrics::SwitchToMainMenu();
    if (TModalWindow* modal = FindParentModal()) modal->SetDefaultFocus(this);
    TWindowManager::GetInstance()->SetFocus(this);
    // If the configuration has been read, the music starts at once; if not, the flag stays false
    // and FinishStartUp starts it in a later frame.
    mMusicStarted = TResourceManager::GetInstance()->mConfigLoaded;
    if (mMusicStarted) TAudioManager::GetInstance()->PlayMenuMusic();
    TPlatform::GetInstance()->SetCursor(TResourceManager::GetInstance()->GetCursor("cursor/arrow"), {1, 1});
}

void TMainMenu::PostChildrenInit(TWindowStyle& style) {
    NameMissingChildren();
    if (!TFile::Exists("xsell/xsell.xml")) SetChildFlag("moregames", kVisible, false);
    SetWelcomeName();
    TWindow::PostChildrenInit(style);
    // The holders stay hidden until CreateScenes shows them, so the buttons do not appear ahead of
    // the scenes.
    HideAll();
    SetCheatButtonEnabled(TSettings::CheatsEnabled());
    TUtils::HideActivityIndicator();
}

// Children

void TMainMenu::NameMissingChildren() {
    str        missing;
    const auto check = [&](const char* name) {
        if (!GetChildWindow(name)) missing = missing + " " + name;
    };
    for (const char* name : kHolders) check(name);
    for (const char* name : kButtons) check(name);
    for (const char* name : {"switchplayer", "cheat"}) check(name);
    if (!missing.empty()) qkWriteDbg("The main menu does without:" + missing);
}

void TMainMenu::SetChildFlag(const char* name, int flag, bool on) {
    if (TWindow* child = GetChildWindow(name)) child->SetFlag(flag, on);
}

void TMainMenu::HideAll() {
    for (const char* name : kHolders) SetChildFlag(name, kVisible, false);
}

void TMainMenu::ShowAll() {
    // welcome_holder is not among them: HideAll hides it, and ShowAll leaves it so.
    for (const char* name : {"copyright_holder", "play_buttons_holder", "buttons_holder"})
        SetChildFlag(name, kVisible, true);
}

void TMainMenu::SetButtonsEnabled(bool enabled) {
    for (const char* name : kButtons) SetChildFlag(name, kEnabled, enabled);
    SetChildFlag(kPlayersButton, kEnabled, enabled);
}

void TMainMenu::SetCheatButtonEnabled(bool enabled) {
    SetChildFlag("cheat", kVisible, enabled);
}

void TMainMenu::SetWelcomeName() {
    for (const char* name : {"welcome1", "welcome2", "welcome3", "changeplayer", "switchplayer", "gamemode2"})
        SetChildFlag(name, kVisible, false);
}

// Scenes

void TMainMenu::CreateScenes() {
    // The old scenes go before the new ones are built. Both new ones are made here, though the
    // main scene does not run until the start scene is gone.
    DeleteTextures();
    DisableButtons();
    ShowAll();
    mStartScene = std::make_unique<TMenuScene>("config/menu/start_scene.ini", this);
    mMainScene = std::make_unique<TMenuScene>("config/menu/main_scene.ini", this);
}

void TMainMenu::DeleteTextures() {
    mStartScene.reset();
    mMainScene.reset();
}

bool TMainMenu::OnTaskAnimate() {
    TUtils* utils = TUtils::GetInstance();
    FinishStartUp();
    utils->UpdateTimers();
    // The program's first menu drops its own pending scenes, as the loading screen's script calls
    // CreateScenes when it is done; a later menu builds them here in its first frame.
    if (std::exchange(utils->mFirstMenu, false)) mScenesPending = false; // the loading screen makes them
    if (std::exchange(mScenesPending, false)) CreateScenes();

    const float dt = utils->mTimer[TUtils::kMenuTime].GetTickTime();
    if (mStartScene) {
        utils->SetConfirmExitCanShow(true);
        // A finished start scene is deleted within the frame, so Draw shows the main scene from
        // then on, while that scene's first Update comes with the next frame.
        if (mStartScene->Update(dt)) {
            mStartScene.reset();
            EnableButtons();
        }
    } else if (mMainScene && mMainScene->Update(dt)) {
        // Stopping at the end sends the main scene back to its beginning, and the next frame
        // starts it over.
        mMainScene->Stop();
    }
    return true;
}

// What has to wait for the configuration
void TMainMenu::FinishStartUp() {
    if (TResourceManager::GetInstance()->mReloadPending)
        TWindowManager::GetInstance()->GetScript()->DoLuaString("DoModal('scripts/start_loader.lua')");
    if (!TResourceManager::GetInstance()->mConfigLoaded) return;
    if (!std::exchange(mMusicStarted, true)) TAudioManager::GetInstance()->PlayMenuMusic();
    if (!std::exchange(mUserApplied, true)) {
        TSettings* settings = TSettings::GetInstance();
        // Sets the user who is current already: the call is made for its effects, once the
        // configuration is there.
        settings->SetCurrentUser(settings->GetCurrentUser());
    }
}

void TMainMenu::Draw() {
    TBegin2d in2d;
    // The start scene has precedence while it exists. With neither scene, as before CreateScenes
    // or after DeleteTextures, nothing is drawn.
    if (TMenuScene* scene = mStartScene ? mStartScene.get() : mMainScene.get()) scene->Draw();
}

// Ways out

void TMainMenu::RunLua(const str& text) {
    TWindowManager::GetInstance()->DoLuaString(this, text);
}

void TMainMenu::SetGameMode(int mode) {
    // The script counts modes from 0, so 1 becomes 0 and 2 becomes 1. A player whose highest level
    // is 0 gets the first comic, others the map.
    if (mode == 1 || mode == 2)
        RunLua(str::getFormatted("SetCurrentGameMode(%d); \n"
                                 "StopMetricTimers(); \n"
                                 "SetLoadPart(2); \n"
                                 "PlaySound('audio/sfx/menu/switch_screen'); \n"
                                 "if (GetHighLevelNum() == 0) then \n"
                                 "ShowCutscene(1); \n"
                                 "else \n"
                                 "SwapToModal('scripts/chooserestaurant.lua'); \n"
                                 "end; \n",
                                 mode - 1));
    // Goes to the map whatever level has been reached, with neither a comic nor SetLoadPart.
    // Numbers other than 1 to 3 do nothing.
    if (mode == 3)
        RunLua("SetCurrentGameMode(1); \n"
               "StopMetricTimers(); \n"
               "PlaySound('audio/sfx/menu/switch_screen'); \n"
               "SwapToModal('scripts/chooserestaurant.lua'); \n");
}

void TMainMenu::OpenTellAFriend() {
    const TStringTable* texts = TPlatform::GetInstance()->GetStringTable();
    str                 body = texts->GetString("tellafriendbody");
    // The link goes into the text before the encoding, so that its special characters are encoded
    // with the rest. The letter names no recipient; the player fills one in.
    body.replace("TELL_A_FRIEND", texts->GetString("tellafriendurl"));
    const std::string letter = EncodeForm({{"subject", texts->GetString("tellafriendsubject")},
                                           {"body", "<html><body>" + body + "</body></html>"}});
    TPlatform::GetInstance()->OpenBrowser("mailto:?" + letter);
}

// Developers

void TMainMenu::OpenLevelsUpTo(unsigned level, int firstWorld, int lastWorld, bool worldsShown) {
    TUserData* progress = TUserData::GetInstance();
    progress->SetHighLevelNum(level, true, true);
    for (int world = firstWorld; world <= lastWorld; ++world)
        progress->mBlocks[TUserData::kStory].worldShown[size_t(world)] = worldsShown;
    SetChildFlag("gamemode2", kVisible, false);
}

void TMainMenu::SwapCheatMode() {
    // The flag starts as false, so the first call makes a new player, with level 1 and worlds 2
    // and 3 unseen, and the second opens 30 levels with worlds 1 to 3 seen.
    mCheatToggle = !mCheatToggle;
    if (!mCheatToggle) return OpenLevelsUpTo(30, 1, 3, true);
    TUserData::GetInstance()->SetCurrLevelNum(1);
    OpenLevelsUpTo(1, 2, 3, false);
}

void TMainMenu::OpenMinigame(int part) {
    RunLua(str::getFormatted("if CheckUsers() then SetLoadPart(%d) LuaLoader() end", part));
}

bool TMainMenu::OnKeyDown(int key, unsigned) {
    if (key == TEvent::kEnter) return false; // presses the default button
    // Outside cheat mode the other keys count as handled and do nothing.
    if (!IsCheatMode()) return true;
    switch (key) {
    case 'C':
        OpenMinigame(TUtils::kPartHiddenObjects);
        break;
    case 'Z':
        OpenMinigame(TUtils::kPartFlipThePlate);
        break;
    case 'X':
        OpenMinigame(TUtils::kPartUpInTheAir);
        break;
    case 'V':
        OpenMinigame(TUtils::kPartStacker);
        break;
    case 'O':
        OpenLevelsUpTo(50, 1, 3, true);
        TAudioManager::Play(kCheatSound);
        break;
    case 'R':
        TResourceManager::GetInstance()->ReloadConfig();
        // The scenes were built from the old files, so they are made again, which also plays the
        // start scene anew.
        CreateScenes();
        break;
    case 'S':
        ShowCutscene(-1);
        TAudioManager::Play(kCheatSound);
        break;
    case 'T':
        TUserData::GetInstance()->EarnAllMedals();
        break;
    default:
        break;
    }
    return true;
}
