/*
 * Runs the cycle of a played level. LevelStart resets the record and builds the level, OnBright
 * opens the first board, Play updates the level until it has finished, and Finish stores the
 * result and opens the board that fits it. The answer comes back from Lua to one of the ways out,
 * which ends in Leave. Leave only notes the way in mWay and darkens the screen; OnDark then
 * destroys the level, and GoOn reads mWay to start another level here or to hand over to another
 * part of the game.
 */
#include "game/restaurant/level_window.h"

#include "engine/core/system.h"
#include "engine/render/renderer.h"
#include "engine/script/bind.h"
#include "engine/script/game_state.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/audio/audio_manager.h"
#include "game/flow/utils.h"
#include "game/progress/data_container.h"
#include "game/progress/metrics.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"
#include "game/restaurant/apprentice.h"
#include "game/restaurant/restaurant_level.h"
#include "game/restaurant/score_system.h"
#include "game/restaurant/status_panel.h"
#include "game/scene/sprite_holder.h"

using namespace OV51;

OV_NOT_CREATABLE(TLevelWindow)

static constexpr int kLastStoryLevel = 30, kFinalComic = 4;

TLevelWindow::TLevelWindow(const TFamily& family, std::unique_ptr<TScoreSystem> score)
    : mFamily(family)
    , mScore(std::move(score))
    , mLua(TPlatform::GetInstance()->GetScript()) {
    // The ways out get the family's prefix, so "PS" registers PS_NextLevel; CheatKey has none and
    // is the same for all families.
    const str prefix = str(family.luaName) + "_";
    mLua.Member(prefix + "NextLevel", this, &TLevelWindow::NextLevel);
    mLua.Member(prefix + "ResetLevel", this, &TLevelWindow::ResetLevel);
    mLua.Member(prefix + "ToMainMenu", this, &TLevelWindow::ToMainMenu);
    mLua.Member(prefix + "ToMap", this, &TLevelWindow::ToMap);
    mLua.Member(prefix + "ToHighscore", this, &TLevelWindow::ToHighscore);
    mLua.Member("CheatKey", this, &TLevelWindow::CheatKey);
}

TLevelWindow::~TLevelWindow() = default;

void TLevelWindow::PostChildrenInit(TWindowStyle& style) {
    TPlayedScreen::PostChildrenInit(style);
    // Hidden until OnBright, when the level can be seen.
    ShowPauseButton(false);
    if (TWindow* cheat = GetChildWindow("cheat")) cheat->SetFlag(kVisible, TSettings::CheatsEnabled());
}

TWindow* TLevelWindow::FindPart(const char* name) {
    return GetChildWindow(str(mFamily.name) + "_" + name);
}

void TLevelWindow::ShowPauseButton(bool visible) {
    if (TWindow* button = FindPart("pause")) button->SetFlag(kVisible, visible);
}

void TLevelWindow::SlideStatusPanel(void (TStatusPanel::*slide)()) {
    if (auto* panel = FindChild<TStatusPanel>(str(mFamily.name) + "_panelstatus")) (panel->*slide)();
}

void TLevelWindow::OpenBoard(const char* name) {
    TWindowManager::GetInstance()->GetScript()->DoLuaString(
        str::getFormatted("DoModal('scripts/%s/%s_panel_%s.lua')", mFamily.scripts, mFamily.name, name));
}

// A level from its beginning to its end

void TLevelWindow::LevelStart() {
    TUtils*    utils = TUtils::GetInstance();
    TUserData* progress = TUserData::GetInstance();
    // This happens before mLevel is built, so the screen can darken again without ever having had
    // a level.
    if (!progress->mLevelElem) {
        qkWriteDbg(str::getFormatted("Level %d is not configured.", progress->GetCurrLevelNum()));
        Leave(kMap);
        return;
    }
    utils->SetGamePause(true); // until the board has gone
    utils->SetPauseMenuCanShow(false);
    TSpriteHolder::GetInstance()->RemoveChildren();
    progress->SetHighLevelNum(1, false, false); // no longer a new player
    // Finish sets this mark on the level it opens. It is read and cleared in one step here, and
    // only a mark that was set costs a save.
    if (std::exchange(progress->GetBlock().levels[size_t(progress->GetCurrLevelNum())].shopwaits, 0))
        progress->Save(); // there was no minigame on the way
    // What the last attempt left in the record goes before the score system and the level are set
    // up, so that both start from an empty one.
    progress->mLevel.ClearCounters();
    progress->mLevel.levelscore = 0;
    // Each attempt gets the full time again.
    progress->mTimeLeft = progress->mLevelTime;
    mScore->Init();
    mLevel = MakeLevel();
    mLevel->GetLine().PreloadGuests();
    if (TAudioManager* audio = TAudioManager::GetInstance()) audio->PreloadSounds("audio/sfx/game/");
    StartLessons();
    utils->PrepareGuideContext();

    // The rest follows in OnBright. The game stays paused meanwhile, and Play does nothing until
    // the start board's answer takes the pause off.
    Brighten();
    SlideStatusPanel(&TStatusPanel::Show);
    TMetrics::StartLevel();
}

void TLevelWindow::OnBright() {
    if (TAudioManager* audio = TAudioManager::GetInstance())
        audio->PlayGameMusic(TUserData::GetInstance()->GetWorld(), TUserData::GetInstance()->mLevelInWorld);
    ShowPauseButton(true);
    OpenBoard("start");
}

void TLevelWindow::Play() {
    const float dt = TUtils::GetInstance()->mTimer[TUtils::kGameTime].GetTickTime();
    if (dt == 0) return; // paused

    // A finished level is still updated while a lesson says goodbye, so the closing words can run
    // to their end before the result is counted.
    if (mLevel->Finished() && !IsLessonSayingGoodbye())
        Finish();
    else
        mLevel->Update(dt);
}

static void PlaySting(const char* name) {
    if (TAudioManager* audio = TAudioManager::GetInstance()) audio->PlaySting(name);
}

void TLevelWindow::Finish() {
    EndPlay();
    EndLessons();
    TUserData* progress = TUserData::GetInstance();
    // Reaching the goal exactly is enough: with a goal of 500, a score of 499 fails and 500 wins.
    // A failed level returns here and opens nothing new.
    if (progress->mLevel.levelscore < progress->mGoal) {
        TMetrics::ExitStoryLevel(kExitFailed);
        PlaySting("level_bad");
        OpenBoard("fail");
        return;
    }
    // Now, as the player may close the game on the board that follows.
    const int level = progress->GetCurrLevelNum();
    // The last level has no successor to open. After level 7, level 8 is opened and marked as
    // waiting for the shop; after level 30 neither happens.
    if (level < kLastStoryLevel) {
        progress->SetHighLevelNum(unsigned(level + 1), false, false);
        progress->GetBlock().levels[size_t(level + 1)].shopwaits = 1;
    }
    progress->UpdateLevelData(false);
    const bool asExpert = progress->mLevel.levelscore >= progress->mExpertGoal;
    PlaySting(asExpert ? "level_expert" : "level_goal");
    TMetrics::ExitStoryLevel(kExitWon);
    TMetrics::CompleteLevel(asExpert);
    OpenBoard("win");
}

// The ways out

void TLevelWindow::Leave(EWay way) {
    // After a finished level this is the second call, as Finish has already made one, so an heir's
    // EndLessons must bear being repeated.
    EndLessons();
    // Kept in a member because GoOn needs it only after the screen has darkened and the level is
    // gone.
    mWay = way;
    Darken();
    TUtils::GetInstance()->SetPauseMenuCanShow(false);
    SlideStatusPanel(&TStatusPanel::Hide);
}

void TLevelWindow::NextLevel() {
    if (!CanLeave()) return;
    TUserData* progress = TUserData::GetInstance();
    // Level, world and mode are read for the level just played, before SetCurrLevelNum below moves
    // on.
    const int  level = progress->GetCurrLevelNum();
    const bool isWorldDone = progress->mLevelInWorld == TUserData::kLevelsInWorld;
    const bool isStory = progress->mGameMode == TUserData::kStory;
    // In the story, with directLevels at 2, the first two levels of a world lead straight into the
    // next one and the third takes kOn. Outside the story it is kOn from the first.
    EWay       way = isStory && progress->mLevelInWorld <= mFamily.directLevels ? kLevel : kOn;
    if (level >= kLastStoryLevel || isWorldDone) {
        // A comic replaces the way only if it has not been shown yet. At the end of a world whose
        // comic is known, the way chosen above stands; after the last level, a known final comic
        // leads to the main menu.
        mComic = level >= kLastStoryLevel ? kFinalComic : progress->mWorld + 1;
        if (!progress->GetBlock().comicShown[size_t(mComic)])
            way = kComic;
        else if (mComic == kFinalComic)
            way = kMainMenu;
    }
    // After level 30 the number stays, and nothing is stored here.
    if (level < kLastStoryLevel) {
        progress->SetCurrLevelNum(unsigned(level + 1));
        progress->UpdateLevelData(false);
    }
    Leave(way);
    TGameState::GetInstance()->SetState("LatestLevelStory", progress->GetHighLevelNum());
}

void TLevelWindow::ResetLevel(bool reload) {
    const TUserData* progress = TUserData::GetInstance();
    // Outside the story only a world's first level is repeated at once; from the second on, the
    // minigame comes before it.
    const int        direct = progress->mGameMode == TUserData::kStory ? mFamily.directReplays : 1;
    RestartLevel(progress->mLevelInWorld <= direct ? kLevel : kMinigame, reload);
}

void TLevelWindow::RestartLevel(EWay way, bool reload) {
    if (!CanLeave()) return;
    if (reload) {
        TMetrics::ExitStoryLevel(kExitRestarted);
        TUserData* progress = TUserData::GetInstance();
        // The number does not change. The call is made for its effect on the record, which goes
        // back to what it was before the level began.
        progress->SetCurrLevelNum(unsigned(progress->GetCurrLevelNum()));
    }
    Leave(way);
}

void TLevelWindow::ToHighscore() {
    // Without a reload, so the record keeps this level's score and no restart is reported.
    RestartLevel(kHighscores, false);
    TUserData::GetInstance()->Save();
}

void TLevelWindow::ToMap() {
    if (!CanLeave()) return;
    TMetrics::ExitStoryLevel(kExitLeft);
    Leave(kMap);
}

void TLevelWindow::ToMainMenu() {
    if (!CanLeave()) return;
    TMetrics::ExitStoryLevel(kExitLeft);
    TUserData* progress = TUserData::GetInstance();
    progress->Load(); // without what this level has changed
    // After Load, which would otherwise overwrite it with what was stored.
    progress->SetHighLevelNum(1, false, false);
    Leave(kMainMenu);
}

void TLevelWindow::OnDark() {
    // Not before the screen is dark, since the level is still drawn until then. From here on
    // mLevel is null, which is why Draw, LetGo, HoldsFinger and CheatKey test it.
    mLevel.reset();
}

void TLevelWindow::GoOn() {
    TUtils*    utils = TUtils::GetInstance();
    TUserData* progress = TUserData::GetInstance();
    // NextLevel stops at 30, so a current number of 31 was set elsewhere. No such level may be
    // started, and the final comic takes its place.
    if (mWay == kLevel && progress->GetCurrLevelNum() == kLastStoryLevel + 1) { // the story has ended
        mWay = kComic;
        mComic = kFinalComic;
    }
    // Whoever has seen the end finds the first level as the current one again.
    if (mWay == kComic && mComic == kFinalComic) progress->SetCurrLevelNum(1);
    switch (mWay) {
    case kLevel:
        LevelStart();
        break;
    case kOn:
        utils->PrepareLoadGame();
        break;
    case kMinigame:
        utils->ToMiniGame();
        break;
    case kComic:
        // The part to load is set before the cutscene starts; unlike the ways below, this one does
        // not call LuaLoader itself.
        utils->SetLoadPart(TUtils::kPartMap);
        ShowCutscene(mComic);
        break;
    case kMap:
    case kMainMenu:
    case kHighscores:
        // LuaLoader takes no argument, so the part has to be chosen before it is called.
        utils->SetLoadPart(mWay == kMap        ? TUtils::kPartMap
                           : mWay == kMainMenu ? TUtils::kPartMainMenu
                                               : TUtils::kPartHiscores);
        utils->LuaLoader();
        break;
    }
}

// Developers

void TLevelWindow::CheatKey(const str& key) {
    if (!mLevel) return;
    TUserData*  progress = TUserData::GetInstance();
    TLevelData& level = progress->mLevel;
    // The high score only rises with it: "L" sets the score to 0 and leaves the high score as it
    // was.
    const auto  setScore = [&](int score) {
        level.levelscore = score;
        level.levelhighscore = std::max(level.levelhighscore, score);
    };
    if (key == "P")
        setScore(10000);
    else if (key == "L")
        setScore(0);
    else if (key == "W")
        setScore(progress->mGoal);
    else if (key == "E")
        setScore(progress->mExpertGoal);
    else if (key == "A")
        TApprentice::Call();
    else if (key == "T")
        mLevel->ToggleTouchAreas();
    else
        return;
    if (key == "L") progress->UpdateLevelData(false); // a lost level is stored by nobody else
    // Lessons end first, as one that is still saying goodbye would keep Play from calling Finish.
    if (key == "L" || key == "W" || key == "E") {
        EndLessons();
        mLevel->ForceFinish();
    }
    // Play does nothing while the game is paused, so a forced end would not take effect. An
    // unknown key has returned above and leaves the pause alone.
    TUtils::GetInstance()->SetGamePause(false);
    TAudioManager::Play("audio/sfx/game_interface/cheat");
}

// Touches and pictures

void TLevelWindow::OnTouch(const TPoint& point) {
    mLevel->OnMouseDown(point);
}

void TLevelWindow::OnDrag(const TPoint& point) {
    mLevel->OnMouseMove(point);
}

void TLevelWindow::OnRelease(const TPoint&) {
    ShowPauseButton(true);
    cDataContainer* blackboard = cDataContainer::GetInstance();
    // Counted only while "count_wrong_clicks" is 1, and before OnMouseUp, so that whatever the
    // release sets off already finds the new number.
    if (blackboard->GetInt("count_wrong_clicks", 0) == 1)
        blackboard->SetInt("wrong_clicks", blackboard->GetInt("wrong_clicks", 0) + 1);
    mLevel->OnMouseUp();
}

void TLevelWindow::LetGo() {
    if (mLevel) mLevel->GetLine().LetGo();
}

bool TLevelWindow::HoldsFinger() const {
    return mLevel && mLevel->GetLine().CustomerGrabbed();
}

bool TLevelWindow::OnExtendedMouseEvent(const TPoint&, TPlatform::ExtendedMouseEvents event) {
    // Only a cancel does something, yet true is returned for every event, even without a level.
    if (event == TPlatform::kExtendedMouseCancel && mLevel) mLevel->DropChain();
    return true;
}

void TLevelWindow::Draw() {
    TPlayedScreen::Draw();
    if (!mLevel) return;
    // The touch areas come after the screen's own drawing and so lie on top of it.
    TBegin2d in2d;
    mLevel->DrawTouchAreas();
}
