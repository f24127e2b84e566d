#pragma once

#include "engine/script/lua_bindings.h"
#include "engine/windows/window.h"

// The window around the controls of the options screen, "OptionsWindow" in scripts. It shows the current player's
// settings and lets him hear his sliders at once; the screen's script calls SaveVolumes() to keep them. Children, each
// only if the screen has it: the sliders "sfxlevelslider" and "musiclevelslider", the toggles "mutebox", "fullscreen" and
// "onofnotifications", whose presses the script handles.
class TOptions : public OV51::TWindow {
    OV_CLASS(TOptions, OV51::TWindow)
public:
    TOptions();

    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnMessage(const OV51::TMessage& message) override;
    bool OnTaskAnimate() override; // full screen may change from elsewhere
    void SaveVolumes();

private:
    void Show(const char* toggle, bool on);

    OV51::TLuaBindings mLua;
};
