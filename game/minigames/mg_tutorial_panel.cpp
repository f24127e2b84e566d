/*
 * Ties the lesson's hint panel to OV51's dynamic creation of windows.
 */
#include "game/minigames/mg_tutorial_panel.h"

OV_DYNAMIC_CREATE(TZVMgTutorialPanel, OV51::TWindow)
