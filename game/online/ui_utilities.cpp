/*
 * Makes a few C++ helpers callable from the screens' Lua scripts and lets code switch or focus a
 * window by its name. The lookup starts in the top modal window and goes at most one level up, so
 * an unknown name, or no modal window at all, leaves everything as it was. A script can call the
 * helpers only after RegisterUtilities has run.
 */
#include "game/online/ui_utilities.h"

#include "engine/core/platform.h"
#include "engine/script/bind.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/online/local_notifications.h"

using namespace OV51;

// Also in the screen below, for a dialog that lacks it
static TWindow* FindWindow(const str& name) {
    TModalWindow* top = TWindowManager::GetInstance()->GetTopModalWindow();
    if (!top) return nullptr;
    // The dialog's own child wins when its parent has one of the same name.
    TWindow* found = top->GetChildWindow(name);
    return !found && top->GetParent() ? top->GetParent()->GetChildWindow(name) : found;
}

void UIUtilities::RegisterUtilities() {
    TScript* script = TPlatform::GetInstance()->GetScript();
    BindLuaFunction(script, "GenerateUuid", &GenerateUuid);
    BindLuaFunction(script, "GetCurrentTimeStamp", &GetCurrentTimeStamp);
    BindLuaFunction(script, "EnableWindow", &EnableWindow);
    BindLuaFunction(script, "KludgeSetFocus", &KludgeSetFocus);
    BindLuaFunction(script, "CanNotify", &TLocalNotifications::IsAvailable);
}

void UIUtilities::EnableWindow(const str& name, bool on) {
    if (TWindow* window = FindWindow(name))
        for (const int flag : {TWindow::kVisible, TWindow::kEnabled}) window->SetFlag(flag, on);
}

void UIUtilities::KludgeSetFocus(const str& name) {
    if (TWindow* window = FindWindow(name)) TWindowManager::GetInstance()->SetFocus(window);
}
