#pragma once

#include "engine/script/lua_bindings.h"
#include "game/pirate_ship/ps_tutorial.h"
#include "game/scene/hint_panel.h"

// Gives the pirate ship's lessons and shows their hints. Who has heard a lesson to its end, or has skipped it, does not get
// it again.
//
// Lua: PS_SkipFrame() for a hint that is only to be read, PS_SkipTutorial() for the lesson.
class TPSPanelTutorial final : public THintPanel {
    OV_CLASS(TPSPanelTutorial, THintPanel)
public:
    TPSPanelTutorial();

    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;

    void StartLevel(); // with its lessons, one after another
    void EndLevel();   // before it ends, in whatever way
    void Process(float dt);
    void Skip();
    void SkipFrame();
    bool IsSayingGoodbye() const; // a last hint, which goes away by itself

    const TPSTutorial* GetTutorial() const { return mTutorial.get(); } // the lesson that is running, or null

private:
    void StartNext();
    void EndLesson(); // for ever

    std::vector<OV51::str>       mNext;
    OV51::str                    mName; // of the present one
    std::unique_ptr<TPSTutorial> mTutorial;
    int                          mShownFrame = 0;
    OV51::TLuaBindings           mLua;
};
