#pragma once

#include "engine/windows/window.h"

// The window around the sliders of the options screen, "OptionsWindow" in scripts: what the player moves is heard at
// once. Its sliders are "sfxlevelslider" and "musiclevelslider".
class TOptions : public OV51::TWindow {
    OV_CLASS(TOptions, OV51::TWindow)
public:
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnMessage(const OV51::TMessage& message) override;
};
