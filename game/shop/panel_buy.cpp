/*
 * Registers the buying panel for dynamic creation as a window.
 */
#include "game/shop/panel_buy.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TSHPanelBuy, TWindow)
