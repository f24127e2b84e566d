#include "game/online/ui_utilities.h"

#include "engine/core/platform.h"
#include "engine/script/bind.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"

using namespace OV51;

// Also in the screen below, for a dialog that lacks it
static TWindow* FindWindow(const str& name) {
    TModalWindow* top = TWindowManager::GetInstance()->GetTopModalWindow();
    if (!top) return nullptr;
    TWindow* found = top->GetChildWindow(name);
    return !found && top->GetParent() ? top->GetParent()->GetChildWindow(name) : found;
}

void UIUtilities::RegisterUtilities() {
    TScript* script = TPlatform::GetInstance()->GetScript();
    BindLuaFunction(script, "GenerateUuid", &GenerateUuid);
    BindLuaFunction(script, "GetCurrentTimeStamp", &GetCurrentTimeStamp);
    BindLuaFunction(script, "KludgeSetFocus", &KludgeSetFocus);
}

void UIUtilities::KludgeSetFocus(const str& name) {
    if (TWindow* window = FindWindow(name)) TWindowManager::GetInstance()->SetFocus(window);
}

str UIUtilities::GenerateUuid() {
    uint32_t bits[4];
    TPlatform::GenerateGUID(bits);
    bits[1] = (bits[1] & 0xffff0fff) | 0x4000; // version 4: random
    bits[2] = (bits[2] & 0x3fffffff) | 0x80000000;
    return str::getFormatted("%08x-%04x-%04x-%04x-%04x%08x", bits[0], bits[1] >> 16, bits[1] & 0xffff,
                             bits[2] >> 16, bits[2] & 0xffff, bits[3]);
}

str UIUtilities::GetCurrentTimeStamp() {
    return TPlatform::FormatTime("%a %b %e %H:%M:%S %Y") + "\n";
}
