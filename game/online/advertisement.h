#pragma once

#include "engine/script/lua_bindings.h"
#include "engine/windows/window.h"

// The window inside an advertisement popup. The popup itself is a script: screens run what GetAdvertisement gives them,
// unless it is empty.
class TAdvertisement : public OV51::TWindow {
    OV_CLASS(TAdvertisement, OV51::TWindow)
public:
    TAdvertisement();

    // Lua functions that are always there
    static OV51::str GetScript(OV51::str id, OV51::str level);
    static OV51::str GetAdvertisementString(OV51::str id, OV51::str key);
    static OV51::str GetAdvertisementOKString(OV51::str key);

    // And those of an open popup
    static void      OpenAppStore(OV51::str link);
    static void      SetFocus(OV51::str name); // in the top screen; empty: nobody has it
    static OV51::str ShowOkPrompt(OV51::str key);

private:
    OV51::TLuaBindings mLua;
};
