#pragma once

#include "engine/script/lua_bindings.h"
#include "engine/windows/window.h"

// The window inside the popup that asks for an e-mail address. Screens run the script that GetEnterEmail gives them, unless
// it is empty; they bring a function Unit(n) for lengths.
class TEnterEmailGeneric : public OV51::TWindow {
    OV_CLASS(TEnterEmailGeneric, OV51::TWindow)
public:
    TEnterEmailGeneric();

    static OV51::str GetScript(OV51::str id, OV51::str unused);
    static OV51::str GetEnterEmailString(OV51::str id, OV51::str key);
    static OV51::str GetEnterEmailOKString(OV51::str key);
    static OV51::str EnterEmailShowOkPrompt(OV51::str key);
    static void      RGACloseKeyboard();

private:
    OV51::TLuaBindings mLua;
};
