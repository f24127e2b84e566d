/*
 * Runs a visit to the shop as a cycle between light and dark. LevelStart builds the scene and the
 * list of upgrades and calls Brighten; Play then advances the list and the texts; Leave records
 * the way out in mExit and calls Darken. OnDark frees what LevelStart built, and GoOn reads mExit
 * to build the shop again or to hand over to the game or the menu. Taps and script calls work on
 * that same list, which exists only from LevelStart until OnDark.
 */
#include "game/shop/shop_loop.h"

#include "engine/core/platform.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "engine/windows/text.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/progress/metrics.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"
#include "game/scene/effects/fly_text.h"
#include "game/scene/short_lived.h"
#include "game/scene/sprite_holder.h"
#include "game/shop/panel_tutorial.h"
#include "game/shop/shop_level.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TSHShopLoop, TWindow)

static str GetText(const char* label) {
    return TPlatform::GetInstance()->GetStringTable()->GetString(label);
}

TSHShopLoop::TSHShopLoop()
    : TPlayedScreen(TGameTime::kMenuTime)
    , mTapClock(TClock::Create())
    , mLua(TPlatform::GetInstance()->GetScript()) {
    mTapClock->Start();
    mLua.Member("ToMenu", this, &TSHShopLoop::ToMenu);
    mLua.Member("ToGame", this, &TSHShopLoop::ToGame);
    mLua.Member("RollLeft", this, &TSHShopLoop::RollLeft);
    mLua.Member("RollRight", this, &TSHShopLoop::RollRight);
    mLua.Member("Upgrade", this, &TSHShopLoop::Upgrade);
    mLua.Member("EnableContinue", this, &TSHShopLoop::EnableContinue);
    mLua.Member("DisableContinue", this, &TSHShopLoop::DisableContinue);
}

TSHShopLoop::~TSHShopLoop() {
    TShortLived::Clear();
}

void TSHShopLoop::Init(TWindowStyle& style) {
    TPlayedScreen::Init(style);
    TPlatform::GetInstance()->SetCursor(TResourceManager::GetInstance()->GetCursor("cursor/arrow"), {1, 1});
}

// A visit from its beginning to its end

void TSHShopLoop::LevelStart() {
    mExit = kAgain;
    TUtils::GetInstance()->SetGamePause(false); // what flies over the scene follows the game's time
    TMetrics::SwitchToUpgradeScreen();
    TUtils::GetInstance()->PrepareGuideContext(true);
    TSpriteHolder::GetInstance()->RemoveChildren();
    mScene = TSHLevel::Make();
    mList = std::make_unique<TSHUpgradesList>();
    // Starts level with the real cash, so the counter has nothing to run down until something is
    // bought.
    mShownCash = float(mList->GetCash());
    UpdateTexts(0);
    if (TSHPanelTutorial* tour = FindTour()) {
        tour->Start();
        // The ways out stay hidden during the tour; Play shows them again once it no longer runs.
        if (tour->IsRunning()) DisableContinue();
    }
    Brighten();
}

bool TSHShopLoop::OnTaskAnimate() {
    TPlayedScreen::OnTaskAnimate();
    TShortLived::Update();
    return true;
}

void TSHShopLoop::OnBright() {
    TMetrics::SwitchToUpgradeScreen();
    if (TAudioManager* audio = TAudioManager::GetInstance())
        audio->PlayGameMusic(TUserData::GetInstance()->GetWorld());
    const char* message = mList->IsEmpty()  ? "all_upgrades_purchased"
                          : mList->HasNew() ? "story_new_upgrades"
                                            : nullptr;
    if (message)
        new TZVFlyText(50000, GetText(message), {260, 234}, "config/curves/fx_message_shop.xml", {800, 400});
}

void TSHShopLoop::Play() {
    const float dt = TUtils::GetInstance()->mTimer[TUtils::kMenuTime].GetTickTime();
    mList->Update(dt);
    UpdateTexts(dt);
    const TSHPanelTutorial* tour = FindTour();
    // Repeated on each call, so a DisableContinue from a script lasts only until the next Play
    // without a running tour.
    if (!tour || !tour->IsRunning()) EnableContinue();
}

void TSHShopLoop::OnDark() {
    // Needs the list, so it comes before the reset below. A rebuild with kAgain is not reported as
    // leaving the shop.
    if (mExit != kAgain) mList->DumpMetrics();
    if (TSHPanelTutorial* tour = FindTour()) tour->End();
    TShortLived::Clear();
    mScene.reset();
    mList.reset();
}

// kAgain is also the initial value of mExit, so the first call builds the first visit.
void TSHShopLoop::GoOn() {
    TUtils* utils = TUtils::GetInstance();
    switch (mExit) {
    case kAgain:
        LevelStart();
        break;
    case kGame:
        utils->ToMiniGame();
        break;
    case kMenu:
        utils->SetLoadPart(TUtils::kPartMainMenu);
        utils->LuaLoader();
        break;
    }
}

void TSHShopLoop::Leave(EExit exit) {
    mExit = exit;
    DisableContinue();
    ShowChild("buy", false); // what is bought now would be lost
    Darken();
}

void TSHShopLoop::ToMenu() {
    if (!mList || !CanLeave()) return;
    TUserData::GetInstance()->Save();
    Leave(kMenu);
}

void TSHShopLoop::ToGame() {
    if (!mList || !CanLeave()) return;
    // ToMenu has no such call: there the purchases of this visit are dropped with the list.
    mList->SaveChanges();
    Leave(kGame);
}

// What the screen shows

TSHPanelTutorial* TSHShopLoop::FindTour() {
    return FindChild<TSHPanelTutorial>("zvpaneltutorialsh");
}

void TSHShopLoop::ShowChild(const char* name, bool visible) {
    if (TWindow* child = GetChildWindow(name)) child->SetFlag(kVisible, visible);
}

void TSHShopLoop::SetText(const char* name, const str& text) {
    if (TText* child = FindChild<TText>(name)) child->SetText(text);
}

void TSHShopLoop::SetContinue(bool visible) {
    ShowChild("continue", visible);
    ShowChild("tomainmenu", visible);
}

void TSHShopLoop::UpdateTexts(float dt) {
    constexpr float kPaidASecond = 1000;
    // Lowers the shown sum by 1000 for each unit of dt and stops at the real one. With 5000 shown
    // and 600 spent, a dt of 0.1 gives 4900, and 4400 is reached once dt adds up to 0.6. If the
    // real sum is higher than the shown one, it appears at once.
    mShownCash = std::max(float(mList->GetCash()), mShownCash - kPaidASecond * dt);
    SetText("description", mList->GetUpgradeDescription());
    SetText("cash", str::getFormatted("%s %d", GetText("cash").get_utf8(), int(mShownCash)));
    ShowChild("buy", mList->CanUpgrade());
    for (const char* name : {"left_arrow", "right_arrow"}) {
        ShowChild(name, mList->CanRoll());
        ShowChild((str(name) + "_panel").get_utf8(), !mList->CanRoll());
    }
}

void TSHShopLoop::RollLeft() {
    if (mList) mList->RollLeft();
}

void TSHShopLoop::RollRight() {
    if (mList) mList->RollRight();
}

void TSHShopLoop::Upgrade() {
    // The result is not needed: a refused purchase leaves the row as it is, though the selection
    // is cleared either way.
    if (IsPlaying()) mList->Upgrade();
}

// The finger

void TSHShopLoop::OnTouch(const TPoint& point) {
    constexpr uint32_t kDoubleTap = 800; // the second tap only opens the panel that asks
    const int          tapped = mList->GetUpgradeIdentifier(point);
    // Taps are matched by upgrade, not by position. Taps on number 12 at 0 and 500 press it; a
    // second one at 900 only selects it again and restarts the clock. Two quick taps beside the
    // buttons both give -1 and reach Press, which then finds nothing to press.
    if (tapped == mTapped && mTapClock->GetTime() < kDoubleTap) {
        mList->Press(point);
        return;
    }
    mTapped = tapped;
    mTapClock->SetTime(0);
    mList->Select(point);
}

void TSHShopLoop::OnRelease(const TPoint& point) {
    if (!mList->Release(point)) return;
    for (const char* text : {"EnableContinue();", "DoModal('scripts/sh_panel_buy.lua')"})
        TWindowManager::GetInstance()->GetScript()->DoLuaString(text);
}

void TSHShopLoop::LetGo() {
    if (mList) mList->LetGo();
}

// Developers: R reads the configuration again and builds the shop anew

bool TSHShopLoop::OnKeyDown(int key, unsigned) {
    if (key != 'R' || !IsCheatMode()) return true;
    // Comes before the test below, so the configuration is read again even when the shop can't be
    // rebuilt now.
    TResourceManager::GetInstance()->ReloadConfig();
    if (!mList || !CanLeave()) return true;
    TUserData* progress = TUserData::GetInstance();
    progress->SetCurrLevelNum(unsigned(progress->GetCurrLevelNum()));
    // Set directly instead of through Leave: OnDark then skips the metrics and GoOn calls
    // LevelStart. Purchases of this visit are not saved first.
    mExit = kAgain;
    Darken();
    TAudioManager::Play("audio/sfx/game_interface/cheat");
    return true;
}
