/*
 * Asks the player through the current screen's script, and passes scheduling and cancelling on to
 * TReminder. DisplayNotificationAlert keeps the callback, hands the texts over as Lua globals and
 * queues a function that asks; its answer comes back through OnAlertDismissed.
 */
#include "game/online/local_notifications.h"

#include "engine/core/platform.h"
#include "engine/platform/reminder.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"

using namespace OV51;

static TLocalNotifications::TNotificationAlertCallback gCallback;

static void OnAlertDismissed(bool accepted) {
    // gCallback is emptied before the call, so a second dismissal finds nothing, and a callback
    // that asks another question keeps the one it has just set.
    if (const auto callback = std::exchange(gCallback, nullptr)) callback(accepted);
}

void TLocalNotifications::DisplayNotificationAlert(TNotificationAlertCallback callback, const str& title,
                                                   const str& message, const str& no, const str& yes) {
    gCallback = std::move(callback);
    TWindowScript* script = TWindowManager::GetInstance()->GetScript();
    BindLuaFunction(script, "OnNotificationAlertDismissed", &OnAlertDismissed);
    // The queued function reads these globals when it runs, not when it is queued.
    script->SetGlobalString("gAlertTitle", "#" + title);
    script->SetGlobalString("gAlertMessage", "#" + message);
    script->SetGlobalString("gAlertYes", "#" + yes);
    script->SetGlobalString("gAlertNo", "#" + no);
    // In the queue: nobody can wait for the answer here.
    script->DoLuaString(
        "table.insert(gCommandQueue, function()"
        " OnNotificationAlertDismissed(Ask(gAlertTitle, gAlertMessage, gAlertYes, gAlertNo)) end)");
}

bool TLocalNotifications::IsAvailable() {
    return TReminder::IsAvailable();
}

void TLocalNotifications::ScheduleNotification(const str& text, unsigned seconds) {
    TReminder::Schedule(TPlatform::GetInstance()->GetStringTable()->GetString("gamename"), text, seconds);
}

void TLocalNotifications::CancelAllNotifications() {
    TReminder::CancelAll();
}
