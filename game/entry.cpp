// What the engine calls: the game's beginning, its events, its frames and its end.

#include "engine/app/event_manager.h"
#include "engine/app/game_entry.h"
#include "engine/app/touch_manager.h"
#include "engine/app/touch_to_mouse.h"
#include "engine/core/system.h"
#include "engine/render/renderer.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "engine/windows/lua_console.h"
#include "engine/windows/window_script.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/online/local_notifications.h"
#include "game/online/ui_utilities.h"
#include "game/progress/metrics.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"
#include "game/scene/sprite_holder.h"
#include "game/window_types.h"

using namespace OV51;

void OrvandelInit() {
    TPlatform::SetConfig(TPlatform::kWindowTitle, "Quilla at the Fair");
    TPlatform::SetConfig(TPlatform::kGameName, "quilla at the fair");
    TPlatform::SetConfig(TPlatform::kSoftwareTextureCulling, "1");
    TPlatform::SetConfig(TPlatform::kQKGameHandle, "quilla");
    for (int i = 1; i <= 5; ++i)
        TPlatform::SetConfig(str::getFormatted("%s%d", TPlatform::kQKGameModeName, i),
                             str::getFormatted("quilla_mode_%d", i));
    for (int i = 1; i <= 9; ++i)
        TPlatform::SetConfig(str::getFormatted("%s%d", TPlatform::kQKGameMedalName, i),
                             str::getFormatted("quilla_medal_%d", i));
}

// For whoever balances levels: what changed in the configuration holds from the next start of a level on.
static void ReloadConfig() {
    TResourceManager::GetInstance()->ReloadConfig();
    TUserData::GetInstance()->SetCurrLevelNum(unsigned(TUserData::GetInstance()->GetCurrLevelNum()));
}

bool OrvandelEnter(TPlatform* platform, const char*) {
    TRenderer* renderer = TRenderer::GetInstance();
    for (const char* option : {"new_subtractive", "new_render_blend", "texture_rectangle"})
        renderer->SetOption(option, "1");
    renderer->SetOption("fps", "0");

    TEventManager::Create();
    TResourceManager::Create(false);
    TSettings::Create();
    TMetrics::Create();
    TSettings::GetInstance()->InitGameToSettings();
    TUserData::Create();
    TUtils::Create();
    TSpriteHolder::Create();

    RegisterWindowTypes();
    UIUtilities::RegisterUtilities();
    TAudioManager::RegisterLuaFunctions();
    BindLuaFunction(platform->GetScript(), "ReloadConfig", &ReloadConfig);
    BindLuaFunction(
        platform->GetScript(), "LeaveGame", +[] { TPlatform::GetInstance()->Exit(0); });

    const str mainLoop = "scripts/mainloop.lua";
    if (!platform->GetScript()->RunScript(mainLoop)) {
        qkWriteDbg(str::getFormatted("There is nothing to play without %s.", mainLoop));
        return false;
    }
    TLuaConsole::Init();
    return true;
}

// A player who stays away for a week hears from the game, if he has allowed it.
static void SetAway(bool away) {
    constexpr unsigned kWeek = 7 * 24 * 60 * 60;
    static bool        sWasAway = true; // before the start, too
    if (std::exchange(sWasAway, away) == away) return;
    TSettings* settings = TSettings::GetInstance();
    if (!away)
        TLocalNotifications::CancelAllNotifications();
    else if (settings->GetNotificationsAlertDismissed() && settings->GetNotificationsState())
        TLocalNotifications::ScheduleNotification(
            TPlatform::GetInstance()->GetStringTable()->GetString("notifications.check_app"), kWeek);
}

bool OrvandelHandleEvent(TPlatform* platform, TEvent* event) {
    TWindowManager* windows = platform->GetWindowManager();
    TUtils*         utils = TUtils::GetInstance();
    switch (event->type) {
    case TEvent::kQuit:
        platform->Exit(0);
        return true;
    case TEvent::kTouch: {
        TEvent::TTouchList left; // two fingers may leave at once, each with its own taker
        const bool         used = TTouchManager::GetInstance()->ProcessTouches(*event->touches, &left);
        return (!left.IsEmpty() && TTouchToMouse::GetInstance()->ProcessTouches(left)) || used;
    }
    case TEvent::kActivate:
        if (!event->value) utils->OpenPauseScreen();
        utils->SetAway(!event->value);
        SetAway(!event->value);
        return true;
    case TEvent::kDisplayChange:
        TSettings::GetInstance()->OnDisplayChange();
        utils->OpenPauseScreen();
        return true;
    case TEvent::kLowMemory:
        TResourceManager::GetInstance()->ReleaseUnusedTextures();
        return windows->HandleEvent(event);
    case TEvent::kLocalNotification:
        return true;
    default:
        if (TLuaConsole::HandleEvent(event)) return true;
        // Before the windows: the minigames' and the shop's take every key.
        if (event->type == TEvent::kKeyDown && event->value == TEvent::kEscape && utils->OpenPauseScreen())
            return true;
        return windows->HandleEvent(event);
    }
}

void OrvandelUpdate(float seconds) {
    TWindowManager::GetInstance()->Update(seconds);
}

void OrvandelExit() {
    TLuaConsole::ShutDown();
    if (TUserData* progress = TUserData::GetInstance()) progress->Save();
    if (TSettings::GetInstance()) SetAway(true);
    TWindowManager::GetInstance()->BeginShutdown(); // screens use what ends here
    TAudioManager::Delete();
    TSpriteHolder::Delete();
    TUtils::Delete();
    TUserData::Delete();
    TSettings::Delete();
    TResourceManager::Delete();
}
