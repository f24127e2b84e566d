#pragma once

#include "engine/core/clock.h"
#include "engine/script/lua_bindings.h"
#include "game/flow/played_screen.h"
#include "game/shop/upgrades_list.h"

class TSHLevel;
class TSHPanelTutorial;

// The shop between two evenings: the player's own restaurant, dimmed, and before it the row of what can be bought. One tap
// selects, a second soon after presses. Only ToGame keeps what was bought.
//
// Children: "tomainmenu", "continue", "description", "cash", "left_arrow" and "right_arrow", in whose place
// "left_arrow_panel" and "right_arrow_panel" show while the row is short; "buy" shows while what is selected can be paid;
// "zvpaneltutorialsh" is the tour's.
//
// Lua: ToMenu()  ToGame()  RollLeft()  RollRight()  Upgrade()  EnableContinue()  DisableContinue()
class TSHShopLoop final : public TPlayedScreen {
    OV_CLASS(TSHShopLoop, TPlayedScreen)
public:
    TSHShopLoop();
    ~TSHShopLoop() override;

    void Init(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;
    bool OnKeyDown(int key, unsigned modifiers) override;

    void ToMenu();
    void ToGame();
    void RollLeft();
    void RollRight();
    void Upgrade();
    void EnableContinue() { SetContinue(true); }
    void DisableContinue() { SetContinue(false); }

    TSHUpgradesList* GetList() const { return mList.get(); } // null while it is dark

protected:
    void GoOn() override;
    void OnBright() override;
    void Play() override;
    void OnDark() override;
    void OnTouch(const OV51::TPoint& point) override;
    void OnRelease(const OV51::TPoint& point) override;
    void LetGo() override;

private:
    enum EExit { kAgain, kGame, kMenu };

    void LevelStart();
    void SetContinue(bool visible);
    void ShowChild(const char* name, bool visible);
    void SetText(const char* name, const OV51::str& text);
    void UpdateTexts(float dt);
    void Leave(EExit exit);

    TSHPanelTutorial* FindTour(); // or null

    std::unique_ptr<TSHLevel>        mScene;
    std::unique_ptr<TSHUpgradesList> mList;
    EExit                            mExit = kAgain;
    float                            mShownCash = 0; // runs down to what is left
    int                              mTapped = -1;   // the upgrade under the last tap
    std::shared_ptr<OV51::TClock>    mTapClock;      // since then
    OV51::TLuaBindings               mLua;
};
