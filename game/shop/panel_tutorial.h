#pragma once

#include "engine/script/lua_bindings.h"
#include "game/restaurant/lesson.h"
#include "game/scene/hint_panel.h"
#include "game/shop/upgrades_list.h"

// The tour of a player's first shop. It closes the shop's buttons while it explains them, and waits for the first purchase.
//
// Lua: SkipSHFrame() reads on, SkipSHTutorial() ends the tour.
class TSHPanelTutorial final : public THintPanel {
    OV_CLASS(TSHPanelTutorial, THintPanel)
public:
    TSHPanelTutorial();

    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;

    void Start(); // if this is the first shop
    void End() { mLesson.reset(); }
    bool IsRunning() const { return mLesson != nullptr; }
    void Skip();
    void SkipFrame();

private:
    std::unique_ptr<TLesson<TSHUpgradesList>> mLesson;
    int                                       mShownFrame = 0;
    OV51::TLuaBindings                        mLua;
};
