#pragma once

#include "game/scene/hint_panel.h"

// Shows the hints of the worlds from the log ride on. TLRTutorialManager drives it.
class TLRTutorialPanel final : public THintPanel {
    OV_CLASS(TLRTutorialPanel, THintPanel)
public:
    TLRTutorialPanel()
        : THintPanel({"lr_hint", "lr_tutorial_text", "lr_button_skip_step"}) {}
};
