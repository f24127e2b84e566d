/*
 * Ties the shared level window and the shared status, start, win and fail panels to the names of
 * the log ride. The game loop overrides behaviour, while the panels differ from their base classes
 * just in the arguments they pass up, for the most part the prefix "lr".
 */
#pragma once

#include "game/restaurant/level_panels.h"
#include "game/restaurant/level_window.h"
#include "game/restaurant/status_panel.h"

// The windows of the worlds from the log ride on, for the screens' scripts: "LR_GameLoop", "LR_PanelStart" and so on.

class TLRGameLoop final : public TLevelWindow {
    OV_CLASS(TLRGameLoop, TLevelWindow)
public:
    TLRGameLoop();

private:
    std::unique_ptr<TRestaurantLevel> MakeLevel() override;
    void                              StartLessons() override;
    void                              EndLessons() override;
};

class TLRPanelStatus final : public TStatusPanel {
    OV_CLASS(TLRPanelStatus, TStatusPanel)
public:
    TLRPanelStatus()
        : TStatusPanel("lr") {}
};

class TLRPanelStart final : public TStartPanel {
    OV_CLASS(TLRPanelStart, TStartPanel)
public:
    TLRPanelStart()
        : TStartPanel("lr") {}
};

class TLRPanelWin final : public TWinPanel {
    OV_CLASS(TLRPanelWin, TWinPanel)
public:
    TLRPanelWin()
        : TWinPanel("lr") {}
};

class TLRPanelWinFP final : public TWinPanel { // leads to the main menu
    OV_CLASS(TLRPanelWinFP, TWinPanel)
public:
    // Here the names are spelled out instead of being left to the prefix. The last argument is
    // script text, and its order counts: the pause is lifted before the main menu is entered.
    TLRPanelWinFP()
        : TWinPanel({"lr_panel", "LR_HideWinFPPanel", "lr_continue"}, "",
                    "SetGamePause(false) LR_ToMainMenu()") {}
};

class TLRPanelFail final : public TFailPanel {
    OV_CLASS(TLRPanelFail, TFailPanel)
public:
    TLRPanelFail()
        : TFailPanel("lr") {}
};
