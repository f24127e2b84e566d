// What the engine calls: the game's beginning, its events, its frames and its end.

#include "game/entry.h"

#include "engine/app/touch_manager.h"
#include "engine/app/touch_to_mouse.h"
#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/files/xml.h"
#include "engine/render/renderer.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/flow/ui_utilities.h"
#include "game/online/local_notifications.h"
#include "game/online/promotional_windows.h"
#include "game/window_types.h"

using namespace OV51;

// Only configuration keys are written here, so nothing in it may ask for an engine object. The
// loops number the key and its value alike: the mode key that ends in 3 gets "quilla_mode_3", and
// there are five modes and nine medals.
void OrvandelInit() {
    TPlatform::SetConfig(TPlatform::kWindowTitle, "Quilla at the Fair");
    TPlatform::SetConfig(TPlatform::kGameName, "quilla at the fair");
    TPlatform::SetConfig(TPlatform::kSoftwareTextureCulling, "1");
    for (const char* key : {TPlatform::kQKGameHandle, "gamehandle"}) TPlatform::SetConfig(key, "quilla");
    for (int i = 1; i <= 5; ++i)
        TPlatform::SetConfig(str::getFormatted("%s%d", TPlatform::kQKGameModeName, i),
                             str::getFormatted("quilla_mode_%d", i));
    for (int i = 1; i <= 9; ++i)
        TPlatform::SetConfig(str::getFormatted("%s%d", TPlatform::kQKGameMedalName, i),
                             str::getFormatted("quilla_medal_%d", i));
}

// For whoever balances levels or draws: what changed in the configuration holds from the next start of a level on, and
// pictures at once. Gives what is broken, a line each.
static str ReloadConfig() {
    str problems;
    for (str name; TFile::GetNextFile("config/", &name, true);) {
        // This document is only a trial to collect errors and is dropped after each file; the
        // resource manager reads the files for itself below.
        TiXmlDocument document;
        if (name.find(".xml", str::kAtStart, -4) >= 0 && !LoadXml(&document, name))
            problems += str::getFormatted("%s, line %d: %s\n", name, document.ErrorRow(),
                                          document.Error() ? document.ErrorDesc() : "damaged");
    }
    // The order matters: first the configuration is read again, then the pictures are purged and
    // restored, and last the current level is selected once more. Without that last step the level
    // would keep the elements of the old documents, which stay valid but hold the old values.
    TResourceManager::GetInstance()->ReloadConfig();
    TAssetManager::GetInstance()->PurgeAssets();
    TAssetManager::GetInstance()->RestoreAssets();
    TUserData::GetInstance()->SetCurrLevelNum(unsigned(TUserData::GetInstance()->GetCurrLevelNum()));
    return problems.empty() ? str("All is read.") : problems;
}

// Prepares renderer, settings, window types and Lua functions, and only then runs the main loop
// script, which may use all of them as soon as it starts. Returns false if that script can't be
// run.
bool TQuillaGame::OrvandelEnter(const str&) {
    TRenderer* renderer = TRenderer::GetInstance();
    for (const char* option : {"new_subtractive", "new_render_blend", "texture_rectangle"})
        renderer->SetOption(option, "1");
    renderer->SetOption("fps", "0");
    renderer->SetSurroundings({0.23f, 0.12f, 0.34f, 1},
                              {0.08f, 0.04f, 0.14f, 1}); // the fair's plum, into the night
    mServices.mSettings.InitGameToSettings();

    RegisterWindowTypes();
    UIUtilities::RegisterUtilities();
    TScript* script = TPlatform::GetInstance()->GetScript();
    // A function that scripts are to call has to be bound before RunScript() below, or the
    // script's first lines would not find it.
    BindLuaFunction(script, "ReloadConfig", &ReloadConfig);
    BindLuaFunction(script, "CanNotify", &TLocalNotifications::IsAvailable);
    // The name comes without its ending, and only a .png counts: "ui/panel" asks for
    // "ui/panel.png".
    BindLuaFunction(
        script, "HasPicture", +[](const str& name) { return TFile::Exists(name + ".png"); });
    BindLuaFunction(
        script, "LeaveGame", +[](int exitCode) { TPlatform::GetInstance()->Exit(exitCode); });

    const str mainLoop = "scripts/mainloop.lua";
    if (!script->RunScript(mainLoop)) {
        qkWriteDbg(str::getFormatted("There is nothing to play without %s.", mainLoop));
        return false;
    }
    mConsole = TLuaConsole::Init();
    return true;
}

// A player who stays away for a week hears from the game, if he has allowed it.
void TQuillaGame::SetAway(bool away) {
    constexpr unsigned kWeek = 7 * 24 * 60 * 60;
    // Stores the new state and stops if it is the old one, so a repeated event neither schedules a
    // second message nor cancels again. As mAway begins as true, the first call that does anything
    // is the one that says the player is here.
    if (std::exchange(mAway, away) == away) return;
    mServices.mUtils.SetAway(away);
    if (!away)
        TLocalNotifications::CancelAllNotifications();
    else if (mServices.mSettings.GetNotificationsAlertDismissed() &&
             mServices.mSettings.GetNotificationsState())
        TLocalNotifications::ScheduleNotification(
            TPlatform::GetInstance()->GetStringTable()->GetString("notifications.check_app"), kWeek);
}

// Passes each event to whoever comes first in line. True tells that it was used; what nobody
// before them takes ends with the windows, whose answer is then returned.
bool TQuillaGame::OrvandelHandleEvent(const TEvent& event) {
    TWindowManager* windows = TWindowManager::GetInstance();
    TUtils*         utils = &mServices.mUtils;
    switch (event.type) {
    case TEvent::kQuit:
        TPlatform::GetInstance()->Exit(0);
        return true;
    case TEvent::kTouch: {
        TEvent::TTouchList left; // two fingers may leave at once, each with its own taker
        const bool         used = TTouchManager::GetInstance()->ProcessTouches(*event.touches, &left);
        // The touches that found no taker go on as mouse input. This call stands before "|| used"
        // because the other way round a used touch would skip it, and the second finger's would be
        // lost.
        return TTouchToMouse::GetInstance()->ProcessTouches(left) || used;
    }
    case TEvent::kActivate:
        SetAway(!event.value); // first: boards that open then stand in their place at once
        // An event value of 0 means that the game loses the foreground, anything else that it is
        // back.
        if (!event.value) utils->OpenPauseScreen();
        mServices.mPromotion.HandleEvent(event);
        if (event.value) ShowPendingWidget();
        return true;
    case TEvent::kStartupComplete:
        mServices.mPromotion.HandleEvent(event);
        return windows->HandleEvent(&event);
    case TEvent::kDisplayChange:
        // The settings hear of the new display before the pause screen is opened on it.
        mServices.mSettings.OnDisplayChange();
        utils->OpenPauseScreen();
        return true;
    case TEvent::kLowMemory:
        // Unused pictures go first; the windows still get the event, to give up what they hold.
        mServices.mResources.ReleaseUnusedTextures();
        return windows->HandleEvent(&event);
    // Counts as handled and goes no further, so the windows don't see it.
    case TEvent::kLocalNotification:
        return true;
    default:
        // What the console takes reaches neither the pause key nor the windows. Escape goes on to
        // the windows if no pause screen was opened.
        if (TLuaConsole::HandleEvent(&event)) return true;
        // Before the windows: the minigames' and the shop's take every key.
        if (event.type == TEvent::kKeyDown && event.value == TEvent::kEscape && utils->OpenPauseScreen())
            return true;
        return windows->HandleEvent(&event);
    }
}

void TQuillaGame::OrvandelUpdate(float seconds) {
    // Runs before the windows' update, so what it changes is seen by them in the same frame.
    mServices.mPromotion.HandleUpdate();
    TWindowManager::GetInstance()->Update(seconds);
}

void TQuillaGame::OrvandelDraw() {
    TWindowManager::GetInstance()->DrawStack();
}

void TQuillaGame::OrvandelExit() {
    mConsole.reset();
    // Progress is saved before the windows are shut down. SetAway() then schedules the week's
    // message, unless the player was away already, in which case it is scheduled or was not
    // allowed.
    mServices.mProgress.Save();
    SetAway(true);
    TWindowManager::GetInstance()->BeginShutdown(); // screens use the services
}
