#pragma once

#include "game/flow/flying_panel.h"

// Sells what is selected in the shop. Its script shows what that is, calls Upgrade() if the player wants it, and always
// HideBuyPanel(). Its board is the child "panel".
class TSHPanelBuy final : public TFlyingPanel {
    OV_CLASS(TSHPanelBuy, TFlyingPanel)
public:
    TSHPanelBuy()
        : TFlyingPanel({.board = "panel", .hideFunction = "HideBuyPanel", .quiet = true}) {}

protected:
    OV51::str GetWayOn(int /*answer*/) const override { return ""; } // back to the shop
};
