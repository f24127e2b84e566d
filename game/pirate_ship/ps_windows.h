/*
 * Ties the shared restaurant windows to the pirate ship. The four panels add no behaviour of their
 * own and only hand "ps" to their base classes, while TPSGameLoop overrides the hooks through
 * which TLevelWindow gets its level and steers the lessons.
 */
#pragma once

#include "game/restaurant/level_panels.h"
#include "game/restaurant/level_window.h"
#include "game/restaurant/status_panel.h"

class TPSPanelTutorial;

// The pirate ship's windows for the screens' scripts: "PS_GameLoop", "PS_PanelStart" and so on.

class TPSGameLoop final : public TLevelWindow { // Lua, for developers: PS_IncrementLevel()
    OV_CLASS(TPSGameLoop, TLevelWindow)
public:
    TPSGameLoop();

    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnMouseDown(const OV51::TPoint& point) override;

private:
    std::unique_ptr<TRestaurantLevel> MakeLevel() override;
    void                              StartLessons() override;
    void                              EndLessons() override;
    bool                              IsLessonSayingGoodbye() override;

    // Borrowed, never deleted here; null until PostChildrenInit has run.
    TPSPanelTutorial* mTutorialPanel = nullptr; // the child "ps_paneltutorial"

    // Filled by the constructor, which binds PS_IncrementLevel in the platform's script.
    OV51::TLuaBindings mLua;
};

class TPSPanelStatus final : public TStatusPanel {
    OV_CLASS(TPSPanelStatus, TStatusPanel)
public:
    TPSPanelStatus()
        : TStatusPanel("ps") {}
};

class TPSPanelStart final : public TStartPanel {
    OV_CLASS(TPSPanelStart, TStartPanel)
public:
    TPSPanelStart()
        : TStartPanel("ps") {}
};

class TPSPanelWin final : public TWinPanel {
    OV_CLASS(TPSPanelWin, TWinPanel)
public:
    TPSPanelWin()
        : TWinPanel("ps") {}
};

class TPSPanelFail final : public TFailPanel {
    OV_CLASS(TPSPanelFail, TFailPanel)
public:
    TPSPanelFail()
        : TFailPanel("ps") {}
};
