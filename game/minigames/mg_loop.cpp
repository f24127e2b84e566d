/*
 * Leads a minigame from level to level. GoOn builds the level, OnBright opens the start board,
 * Play moves lesson and level each frame, and Finish stores the result and opens the last board.
 * The boards answer through the Lua functions bound in the constructor, and these ways out end in
 * Leave, which notes mWay and darkens the screen. OnDark drops the level, and GoOn reads mWay to
 * begin again or to load another part. Play and the touch handlers use mLevel unchecked, so they
 * may run only while a level stands.
 */
#include "game/minigames/mg_loop.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/render/texture.h"
#include "engine/script/bind.h"
#include "engine/script/window_style.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/minigames/mg_panel_status.h"
#include "game/minigames/mg_tutorial_panel.h"
#include "game/progress/data_container.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"

using namespace OV51;

OV_NOT_CREATABLE(TZVMgLoop)

TZVMgLoop::TZVMgLoop(const TMinigame& game)
    : mGame(game)
    , mPassedKey(game.GetKey("tutorial_passed"))
    , mCanSkip(!game.IsLessonNext() || cDataContainer::GetInstance()->GetInt(mPassedKey, 0))
    , mTutorial(game)
    , mLua(TPlatform::GetInstance()->GetScript()) {
    // The answer was worked out above, once for this screen. Finish writes mPassedKey later, so a
    // lesson passed now opens the way in the next screen, not in this one.
    mLua.Member(str(game.luaName) + "AllowSkip", this, &TZVMgLoop::AllowSkip);
    mLua.Member(str(game.luaName) + "NextLevel", this, &TZVMgLoop::ResetLevel);
    mLua.Member(str(game.luaName) + "ResetLevel", this, &TZVMgLoop::ResetLevel);
    mLua.Member(str(game.luaName) + "ToMainMenu", this, &TZVMgLoop::ToMainMenu);
    mLua.Member(str(game.luaName) + "ToMainGame", this, &TZVMgLoop::ToMainGame);
    mLua.Member(str(game.luaName) + "Skip", this, &TZVMgLoop::Skip);
    if (TAudioManager* audio = TAudioManager::GetInstance()) {
        (audio->*game.playMusic)();
        audio->PreloadSounds(game.GetSound(""));
    }
}

TZVMgLoop::~TZVMgLoop() = default;

void TZVMgLoop::Init(TWindowStyle& style) {
    TPlayedScreen::Init(style);
    // Skip sets it to 1; clearing it here keeps an earlier skip from counting for this game.
    cDataContainer::GetInstance()->SetInt("minigame_skipped", 0);
    MakePeople(style);
}

void TZVMgLoop::MakePeople(const TWindowStyle& style) {
    // Lua tables count from 1. Without the table the loop ends at once, and an entry that is no
    // table is passed over without ending the list.
    const auto people = style.GetTable("people");
    for (int i = 1; people && i <= people->GetSize(); ++i) {
        const auto each = people->GetTable(i);
        if (!each) continue;
        TInScene<TAnimatedSprite>& sprite = mPeople.emplace_back(int(each->GetNumber("layer")));
        sprite->SetTexture(TResourceManager::GetInstance()->GetAnimTexture(each->GetString("image")));
        sprite->SetPosition({float(each->GetNumber("x")), float(each->GetNumber("y"))});
        sprite->Play("main");
    }
}

void TZVMgLoop::PostChildrenInit(TWindowStyle& style) {
    TPlayedScreen::PostChildrenInit(style);
    mStatus = FindChild<TZVMgPanelStatus>(str(mGame.name) + "panelstatus");
    if (!mStatus) qkWriteDbg(str::getFormatted("%s has no status panel.", mGame.folder));
    // Stays off until OnBright, so that nobody pauses a screen that is still dark.
    EnablePauseButton(false);
    if (mGame.hasBackground) {
        mBackground =
            TInScene<>(0, TResourceManager::GetInstance()->GetTexture(mGame.GetFile("{world}/background")));
        mBackground->SetPosition({512, 384});
    }
    mTutorial.SetPanel(FindChild<TZVMgTutorialPanel>(str(mGame.name) + "_panel_tutorial"));
    // SkipAll(false) puts the lesson at its end without metrics or a gift serving. The panel is
    // set first, so that its hint is hidden too.
    if (!mGame.IsLessonNext()) mTutorial.SkipAll(false);
}

void TZVMgLoop::EnablePauseButton(bool enable) {
    if (TWindow* button = GetChildWindow("pause")) button->SetFlag(kEnabled, enable);
}

void TZVMgLoop::OpenBoard(const char* name) {
    // For a game named "hog", "start" opens hog_panel_start.lua in the scripts of the game's
    // folder.
    TWindowManager::GetInstance()->GetScript()->DoLuaString(
        str::getFormatted("DoModal('scripts/%s/%s_panel_%s.lua')", mGame.folder, mGame.name, name));
}

// A level from its beginning to its end

void TZVMgLoop::GoOn() {
    TUtils* utils = TUtils::GetInstance();
    // Without a level file there is nothing to build, so the way is turned to the restaurant and
    // the next branch takes it.
    if (mWay == kAgain && !mGame.FindLevel()) {
        qkWriteDbg(str::getFormatted("%s has no level file.", mGame.folder));
        mWay = kRestaurant;
    }
    if (mWay != kAgain) {
        utils->SetLoadPart(mWay == kMainMenu ? TUtils::kPartMainMenu : TUtils::kPartCurrentRestaurant);
        utils->LuaLoader();
        return;
    }
    TPlatform::SetConfig("qk_context", mGame.folder);
    utils->SetGamePause(true); // until the board has gone
    // From here on the restaurant is where the screen leads, unless Leave names another way.
    mWay = kRestaurant;
    mLevel = MakeLevel();
    Brighten();
    if (mStatus) mStatus->Show();
}

void TZVMgLoop::OnBright() {
    EnablePauseButton(true);
    OpenBoard("start");
}

void TZVMgLoop::Play() {
    // Asked before anything moves, so a finished level gets no further update.
    if (mLevel->Finished()) {
        Finish();
        return;
    }
    const float dt = TUtils::GetInstance()->mTimer[TUtils::kGameTime].GetTickTime();
    // The lesson goes first: a step that starts in this frame already locks the clock, and the
    // level gets 0 instead of, say, 0.02 seconds.
    mTutorial.Update(dt);
    mLevel->Update(mTutorial.LockedTimer() ? 0 : dt);
}

// The game doesn't come again before this evening. The next save stores it with what has been won.
static void PassBy() {
    TUserData* progress = TUserData::GetInstance();
    progress->GetBlock().levels[size_t(progress->GetCurrLevelNum())].shopwaits = 0;
}

void TZVMgLoop::Finish() {
    EndPlay();
    // Counts as passed only if the lesson was due and its last step is behind the player; a level
    // finished in the middle of a lesson leaves the key alone.
    if (mGame.IsLessonNext() && mTutorial.IsOver()) cDataContainer::GetInstance()->SetInt(mPassedKey, 1);
    PassBy();
    TUserData::GetInstance()->UpdateLevelData(false); // what has been won is safe, however the board is left
    OpenBoard(mGame.GetServings() > 0 ? "continue" : "fail");
}

void TZVMgLoop::OnDark() {
    mLevel.reset();
    // Covers the ways out that don't pass through Finish, such as Skip. Another try saves nothing
    // here.
    if (mWay != kAgain) TUserData::GetInstance()->UpdateLevelData(false);
}

// The ways out

void TZVMgLoop::Leave(EWay way) {
    // A refused call changes nothing, not even mWay.
    if (!CanLeave()) return;
    mWay = way;
    TUtils::GetInstance()->SetPauseMenuCanShow(false);
    EnablePauseButton(false);
    if (mStatus) mStatus->Hide();
    Darken();
}

void TZVMgLoop::ResetLevel() {
    // Leave doesn't report whether it was refused. Without this check a refused call would still
    // wipe the servings and the counter.
    if (!CanLeave()) return;
    Leave(kAgain);
    cDataContainer::GetInstance()->SetInt(mGame.GetKey("curr_subs"), 0);
    if (mStatus) mStatus->Reset();
    // A lesson broken off begins again at its first step; one that is over stays over.
    if (!mTutorial.IsOver()) mTutorial.Reset();
}

void TZVMgLoop::Skip() {
    cDataContainer::GetInstance()->SetInt("minigame_skipped", 1);
    TUserData* progress = TUserData::GetInstance();
    // The lesson's dish is given only where none is counted yet: 0 becomes 1, while 3 stays 3.
    if (mGame.lessonPays && mGame.IsLessonNext() && progress->mLevel.dishday1count == 0) {
        progress->mLevel.dishday1count = 1;
        progress->UpdateDishDay();
    }
    PassBy();
    Leave(kRestaurant);
}

// Touches and keys

void TZVMgLoop::OnTouch(const TPoint& point) {
    mLevel->OnMouseDown(point);
}

void TZVMgLoop::OnDrag(const TPoint& point) {
    mLevel->OnMouseMove(point);
}

bool TZVMgLoop::OnKeyDown(int key, unsigned) {
    if (!IsCheatMode()) return true;
    // Comes before the reset, so that the new level is built from the fresh configuration. It
    // works without a level too, when the other keys do nothing.
    if (key == 'R') TResourceManager::GetInstance()->ReloadConfig();
    if (!mLevel) return true;
    if (key == 'B' || key == 'N' || key == 'R')
        ResetLevel();
    else if (key == 'C')
        mLevel->CheatContinue(5);
    else
        return true;
    TAudioManager::Play("audio/sfx/game_interface/cheat");
    return true;
}
