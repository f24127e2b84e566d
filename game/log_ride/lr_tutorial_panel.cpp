/*
 * Makes the panel known for dynamic creation as a TWindow.
 */
#include "game/log_ride/lr_tutorial_panel.h"

OV_DYNAMIC_CREATE(TLRTutorialPanel, OV51::TWindow)
