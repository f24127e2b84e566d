#pragma once

#include "game/scene/hint_panel.h"

// Shows the hints of a minigame's lesson. TZVMgTutorial drives it.
//
//   MgPanelTutorial{ name = 'fp_panel_tutorial', w = 1024, h = 768,
//     Bitmap{ name = 'tut_hint', Text{ name = 'tut_tutorial_text' }, Button{ name = 'tut_button_skip_step' } } }
class TZVMgTutorialPanel final : public THintPanel {
    OV_CLASS(TZVMgTutorialPanel, THintPanel)
public:
    TZVMgTutorialPanel()
        : THintPanel({"tut_hint", "tut_tutorial_text", "tut_button_skip_step"}) {}
};
