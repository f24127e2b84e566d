// Profiles, settings, progress, the blackboard and the game's times, on the engine's real services.

#include "engine/core/clock.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/script/game_state.h"
#include "engine/script/script.h"
#include "engine/sound/sound_manager.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/services.h"
#include "tests/support/engine_services.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Level 1 has neither apprentice points nor goals for experts, level 2 has both, so the tests can
// compare a level that names a value with one that leaves it out.
constexpr char kPack[] = R"(<levels>
  <level time="60" goal="400" min_goal="300" expert_goal="600"/>
  <level time="70" goal="500" min_goal="350" expert_goal="700" apprentice_points="20">
    <experts goal="800" min_goal="750" expert_goal="1100"/>
  </level>
</levels>)";

// Milliseconds, moved by hand. It is global because the time source is a lambda that captures
// nothing, and it is not set back between tests, so compare differences and not absolute times.
uint32_t gNow = 0;

class Progress : public testing::Test {
protected:
    // The key and the clock are set before Start, so they are in place when the services are
    // created and the progress is loaded.
    Progress() {
        TPlatform::SetConfig(TPlatform::kEncryptionKey, "key");
        qkSetTimeSource([] { return gNow; });
        Start();
    }
    ~Progress() override { qkSetTimeSource(nullptr); }
    // The resources are loaded before the progress, so the level files are at hand when the
    // progress picks its current level.
    void Start() {
        mGame.emplace();
        mGame->mResources.StartPreload();
        mGame->mResources.LoadAll();
        mGame->mProgress.Load();
    }
    // Ends the game's services but keeps mServices, so what a test finds afterwards has come back
    // from storage and not from memory.
    void Restart() {
        mGame.reset();
        Start();
    }
    static TUserData&  Data() { return *TUserData::GetInstance(); }
    static TSettings&  Settings() { return *TSettings::GetInstance(); }
    // The stored record in the block of the current player and mode, as opposed to mLevel, the
    // working copy of the chosen level. The same number gives another record after a change of
    // player or mode.
    static TLevelData& Record(size_t level) { return Data().GetBlock().levels[level]; }
    // Sets up a played evening in the working copy without storing it; that takes UpdateLevelData.
    // The level must be chosen first, because choosing one fills mLevel anew and would wipe the
    // score.
    static void        Play(unsigned level, int score) {
               Data().SetCurrLevelNum(level);
               Data().mLevel.levelscore = score;
               Data().mLevel.customerstotal = 10;
    }

    TEngineServices              mServices{{{"assets/config/levels/version1/pack1.xml", kPack},
                                            {"assets/config/levels/version1/path1.xml", "<path><p x='1' y='2'/></path>"}}};
    // Declared after mServices and so destroyed before it. It is optional so that Restart can end
    // it and build another one within the same test.
    std::optional<TGameServices> mGame;
};

// Tells what is recorded.
class TRecorder : public TGameStateHandler {
public:
    explicit TRecorder(std::string* log)
        : mLog(log) {}
    // Appends each call to one string, so a single comparison checks the names, the values, their
    // order and their number.
    bool SetState(const char* name, const char* value) override {
        *mLog += std::string(name) + "=" + value + ";";
        return false;
    }
    void ShutdownHandler() override {}

private:
    std::string* mLog;
};

} // namespace

TEST_F(Progress, LevelsAreFoundInTheirWorlds) {
    // Level, its world, its place there. A world has ten levels: 11 gives (11 - 1) / 10 + 1 = 2
    // and (11 - 1) % 10 + 1 = 1. Numbers out of range, 0 and 51, are placed like the last level,
    // 50.
    const int cases[][3] = {{1, 1, 1}, {10, 1, 10}, {11, 2, 1}, {50, 5, 10}, {0, 5, 10}, {51, 5, 10}};
    for (const auto& [level, world, inWorld] : cases) {
        Data().SetCurrLevelNum(unsigned(level));
        EXPECT_EQ(Data().mWorld, world) << level;
        EXPECT_EQ(Data().mLevelInWorld, inWorld) << level;
    }
    EXPECT_EQ(Data().mLevelElem, nullptr); // not in the bundle
    // Level 1 in the table above has a time of 60, which must not linger when a level without an
    // element is chosen.
    EXPECT_EQ(Data().mLevelTime, 0);

    Data().SetCurrLevelNum(2);
    EXPECT_EQ(Data().mLevelTime, 70);
    EXPECT_EQ(Data().mMinGoal, 350);
    EXPECT_EQ(Data().mExpertGoal, 700);
    EXPECT_NE(Data().mPrevLevelElem, nullptr);
    EXPECT_NE(Data().mPathElem, nullptr);
    EXPECT_EQ(Data().mLevel.apprenticeNeeded, 20);
    // Level 1 names no apprentice points, and that must stay distinct from a number such as level
    // 2's 20.
    EXPECT_EQ(Data().mPrevLevel.apprenticeNeeded, TLevelData::kNoApprentice);
}

TEST_F(Progress, ExpertsMayHaveGoalsOfTheirOwn) {
    // Level, mode, goal, goal for three stars. In mode 1 level 2 takes 800 and 1100 from its
    // experts element; level 1 has no such element and keeps 400 and 600 in both modes.
    const int cases[][4] = {{1, 0, 400, 600}, {1, 1, 400, 600}, {2, 0, 500, 700}, {2, 1, 800, 1100}};
    for (const auto& [level, mode, goal, threeStars] : cases) {
        Settings().SetCurrentGameMode(mode);
        Data().SetCurrLevelNum(unsigned(level));
        EXPECT_EQ(Data().mGoal, goal) << level << ", " << mode;
        EXPECT_EQ(Data().mExpertGoal, threeStars) << level << ", " << mode;
    }
}

TEST_F(Progress, WhoLeftAfterWinningFindsTheNextEvening) {
    Play(1, 500);
    Data().SetHighLevelNum(2, false, false);
    // This mark moves the player on: level 1 is the one stored as played, yet the restart begins
    // at 2. Below, with the mark taken away, the restart stays at 1 although level 2 is still
    // open.
    Record(2).shopwaits = 1;
    Data().UpdateLevelData(false);
    Restart();
    EXPECT_EQ(Data().GetCurrLevelNum(), 2);
    Record(2).shopwaits = 0; // he has gone on, and plays the first one again
    Play(1, 500);
    Data().UpdateLevelData(false);
    Restart();
    EXPECT_EQ(Data().GetCurrLevelNum(), 1);
}

TEST_F(Progress, BothModesAndAllPlayersKeepTheirOwn) {
    Settings().CreateUser("Ada");
    Play(12, 700);
    Data().UpdateLevelData(false);
    Settings().SetCurrentGameMode(1);
    EXPECT_EQ(Data().GetCurrLevelNum(), 1);
    Play(12, 300);
    Data().mLevel.upgcoffee = 2;
    Data().UpdateLevelData(false);
    // No save is asked for before the next player is created, yet Ada finds her 3 again below, so
    // the change of players has to store the container before it is emptied for Zoë.
    cDataContainer::GetInstance()->SetInt("wrong_clicks", 3);
    Settings().CreateUser("Zoë");
    EXPECT_EQ(cDataContainer::GetInstance()->GetInt("wrong_clicks", -1), -1);
    EXPECT_EQ(Record(12).levelhighscore, 0);
    cDataContainer::GetInstance()->SetInt("wrong_clicks", 4);
    Data().Save();

    Restart();
    EXPECT_EQ(Settings().GetUserName(Settings().GetCurrentUser()), "Zoë");
    EXPECT_EQ(cDataContainer::GetInstance()->GetInt("wrong_clicks", 0), 4);
    Settings().SetCurrentUser(0);
    EXPECT_EQ(cDataContainer::GetInstance()->GetInt("wrong_clicks", 0), 3);
    // Ada was last in mode 1, but the block in force here is that of mode 0, with its 700 points
    // and no coffee machine, until mode 1 is chosen again.
    EXPECT_EQ(Data().GetCurrLevelNum(), 12);
    EXPECT_EQ(Record(12).levelhighscore, 700);
    EXPECT_EQ(Record(12).upgcoffee, 0);
    Settings().SetCurrentGameMode(1);
    EXPECT_EQ(Record(12).levelhighscore, 300);
    EXPECT_EQ(Record(12).upgcoffee, 2);
}

TEST_F(Progress, TheBestScoreStays) {
    Play(11, 500);
    Data().UpdateLevelData(false);
    Play(11, 300);
    Data().UpdateLevelData(false);
    EXPECT_EQ(Record(11).levelhighscore, 500);
    Data().mLevel.levelscore = 900;
    // With true the shop's purchases are stored on the way to the game. No evening has been played
    // then, so the 900 points must not become the best score.
    Data().UpdateLevelData(true);
    EXPECT_EQ(Record(11).levelhighscore, 500);

    Play(11, 700);
    Data().mLevel.customerslostontable = 2;
    Data().UpdateLevelData(false);
    // Going on to level 12 and storing there must neither carry the 700 points over nor touch the
    // record of level 11.
    Data().SetCurrLevelNum(12);
    Data().UpdateLevelData(false);
    EXPECT_EQ(Record(11).levelhighscore, 700);
    EXPECT_EQ(Record(12).levelhighscore, 0);
    Data().SetCurrLevelNum(11); // only chosen, as screens do before they store
    EXPECT_EQ(Data().mLevel.customerslostontable, 0);
    // The working copy now says 0 lost customers. Storing a level that was chosen but not played
    // must leave the 2 in its record.
    Data().UpdateLevelData(false);
    EXPECT_EQ(Record(11).customerslostontable, 2);
}

TEST_F(Progress, TheExpertGoalIsReachedForGood) {
    // Exactly the expert goal of level 1, so equalling it is enough. The 100 points afterwards
    // must not take the mark away.
    Play(1, 600);
    Data().UpdateLevelData(false);
    Play(1, 100);
    Data().UpdateLevelData(false);
    EXPECT_EQ(Record(1).expertcollected, 1);
}

TEST_F(Progress, OnlyWhatTheShopStoresIsBought) {
    Data().SetCurrLevelNum(5);
    Data().mLevel.CopyUpgrades(Data().mPrevLevel);
    Data().mLevel.upgcoffee = 1;
    // Save does not move the working copy into the record, so the coffee machine is gone after
    // Load. UpdateLevelData(true) below does move it, and there it stays.
    Data().Save(); // back to the menu
    Data().Load();
    EXPECT_EQ(Data().mLevel.upgcoffee, 0);

    cDataContainer::GetInstance()->SetInt("dd_count_1", 3);
    Data().mLevel.upgcoffee = 1;
    Data().UpdateLevelData(true); // on to the game
    Data().Load();
    EXPECT_EQ(Data().mLevel.upgcoffee, 1);
    // The default of -1 tells a counter that was set to 0 from one that is missing.
    EXPECT_EQ(cDataContainer::GetInstance()->GetInt("dd_count_1", -1), 0);
}

TEST_F(Progress, CashIsWhatThisWorldHasEarned) {
    Record(10).levelhighscore = 999;
    Record(11).levelhighscore = 100;
    Record(12).levelhighscore = 200;
    Record(13).levelhighscore = -50;
    Data().SetCurrLevelNum(14);
    // Level 14 lies in world 2, so the sum is 100 + 200 - 50 = 250, and the 999 of level 10 belong
    // to world 1. With -200 for level 12 the sum would be -150, which is raised to 0.
    EXPECT_EQ(Data().GetCash(), 250);
    Record(12).levelhighscore = -200;
    EXPECT_EQ(Data().GetCash(), 0);
}

TEST_F(Progress, OtherGameModesLeaveNoTrace) {
    std::string log;
    TGameState::RegisterHandler(new TRecorder(&log));
    TMetrics::TutorialTextExit(1, 0, 1500, 2);
    EXPECT_EQ(log, "begin-status=TutorialTextExit;add-value=1;add-value=0;add-value=1500;add-value=2;"
                   "end-status=TutorialTextExit;");
    log.clear();
    Play(3, 500);
    // Set after Play, so a score of 500 is waiting in the working copy; in this mode neither the
    // record nor the handlers may hear of it.
    Data().SetGameMode(2);
    Data().UpdateLevelData(false);
    TMetrics::TutorialTextExit(1, 0, 1500, 2);
    EXPECT_EQ(Record(3).levelhighscore, 0);
    EXPECT_EQ(log, "");
}

TEST_F(Progress, ProfilesComeGoAndKeepTheirPlaces) {
    EXPECT_EQ(Settings().GetCurrentUser(), -1);
    EXPECT_EQ(Settings().CreateUser("  "), -1);
    for (const char* name : {"Ada", "Ben", "Cleo"}) Settings().CreateUser(name);
    const str ben = Settings().GetUserId(1);
    EXPECT_EQ(ben.bytes(), 36);
    Settings().SetCurrentUser(1);
    // There is no such profile, so the call changes nothing and Ben stays the current player.
    Settings().SetCurrentUser(7);
    EXPECT_TRUE(Settings().RenameUser(1, "Benno"));
    EXPECT_FALSE(Settings().RenameUser(3, "Nobody"));
    // Deleting a profile moves the later ones down by one. Ben goes from 1 to 0, and the current
    // index has to follow him; his id stays the same through the new name and the move.
    Settings().DeleteUser(0);
    Restart();
    EXPECT_EQ(Settings().GetNumUsers(), 2);
    EXPECT_EQ(Settings().GetCurrentUser(), 0);
    EXPECT_EQ(Settings().GetUserName(0), "Benno");
    EXPECT_EQ(Settings().GetUserId(0), ben);
    // This time the current player himself is deleted, and the next one in the list takes his
    // place.
    Settings().DeleteUser(0);
    EXPECT_EQ(Settings().GetUserName(Settings().GetCurrentUser()), "Cleo");
    Settings().mHiscores->LogScore(100);
    EXPECT_EQ(Settings().mHiscores->GetScoreCount(true), 1);
    // With the last profile its scores go too, and no player is current any more.
    Settings().DeleteUser(0);
    EXPECT_EQ(Settings().mHiscores->GetScoreCount(true), 0);
    EXPECT_EQ(Settings().GetCurrentUser(), -1);
    // Ends when CreateUser returns -1 for a full list. Equal names are accepted, so the name alone
    // never stops the loop.
    while (Settings().CreateUser("Cook") >= 0) {
    }
    EXPECT_EQ(Settings().GetNumUsers(), TSettings::kMostUsers);
}

TEST_F(Progress, SoundFollowsThePlayer) {
    TSoundManager* sounds = TSoundManager::GetInstance();
    Settings().CreateUser("Ada");
    Settings().StoreSoundLevels(0.4567f, 0);
    Settings().CreateUser("Ben");
    // A new player starts with the defaults 0.9 and 0.75, not with the levels Ada has just stored.
    EXPECT_FLOAT_EQ(sounds->GetVolume(0), 0.9f);
    EXPECT_FLOAT_EQ(sounds->GetVolume(1), 0.75f);
    Settings().SetMuted(true);
    Settings().HearSoundLevels(0.5f, 0.5f); // the options screen opens
    // While the player is muted, trying out levels must not make a sound.
    EXPECT_EQ(sounds->GetVolume(0), 0);
    Settings().SetCurrentUser(0);
    // Levels are kept in whole thousandths and cut, not rounded: 0.4567 becomes 456. Ben's muting
    // does not follow to Ada, and her music level of 0 is heard as 0.01.
    EXPECT_FLOAT_EQ(sounds->GetVolume(0), 0.456f);
    EXPECT_FLOAT_EQ(sounds->GetVolume(1), 0.01f);

    // Cutting could lose a thousandth whenever level / 1000 has no exact float and lands just
    // below its value. Then each visit to the options screen would turn the sound down a little.
    for (int level = 0; level <= 1000; level += 3) { // to the options screen and back
        Settings().mPrefs.SetInt("soundlevel", level, 0);
        Settings().StoreSoundLevels(Settings().GetSoundLevel(), -1);
        ASSERT_EQ(Settings().mPrefs.GetInt("soundlevel", -1, 0), level);
    }
}

TEST_F(Progress, TimesRunAndStand) {
    TUtils&    utils = *TUtils::GetInstance();
    const auto tick = [&](int timer) { return utils.mTimer[timer].GetTickTime(); };
    gNow += 3000;
    utils.UpdateTimers();
    // Three seconds have passed, but one tick is limited to a tenth of a second, so a long frame
    // does not make the game jump.
    EXPECT_FLOAT_EQ(tick(TUtils::kGameTime), 0.1f);

    utils.SetGamePause(true);
    const uint32_t then = utils.mTimer[1].GetClock()->GetTime();
    gNow += 50;
    utils.UpdateTimers();
    // The pause stops timers 1 and 8, while these run on and see the full 50 ms.
    for (const int timer : {0, 2, 4, 7}) EXPECT_FLOAT_EQ(tick(timer), 0.05f) << timer;
    EXPECT_EQ(tick(1), 0);
    EXPECT_TRUE(utils.mTimer[8].GetClock()->IsPaused());

    // The program goes into the background and comes back: what stood still stands.
    const uint32_t menu = utils.mTimer[0].GetClock()->GetTime();
    utils.SetAway(true);
    gNow += 5000;
    utils.SetAway(false);
    EXPECT_EQ(utils.mTimer[0].GetClock()->GetTime(), menu);
    gNow += 20;
    EXPECT_EQ(utils.mTimer[0].GetClock()->GetTime(), menu + 20);
    // Coming back must not wake a timer that the game pause still holds.
    EXPECT_EQ(utils.mTimer[1].GetClock()->GetTime(), then);
    utils.SetGamePause(false);
    gNow += 20;
    // Since the pause began 50 + 5000 + 20 + 20 = 5090 ms have gone by, but just the last 20
    // count.
    EXPECT_EQ(utils.mTimer[1].GetClock()->GetTime(), then + 20);
}

TEST_F(Progress, EveryPartHasItsScreen) {
    TScript* script = TPlatform::GetInstance()->GetScript();
    // Stands in for the real function and notes the script it is asked for, so no screen is really
    // opened.
    script->DoLuaString("function SwapToModal(name) screen = name end");
    // Runs a step and returns the script it has opened, or "none" if it has opened nothing. The
    // value is reset each time, so an earlier step cannot answer for a later one.
    const auto after = [&](auto step) {
        script->SetGlobalString("screen", "none");
        step();
        script->DoLuaString("length = 0"); // texts run in order
        lua_getglobal(script->GetState(), "screen");
        return script->PopString().to_string();
    };
    TUtils&    utils = *TUtils::GetInstance();
    const auto load = [&](int part) {
        utils.SetLoadPart(part);
        utils.LuaLoader();
    };
    const auto miniGame = [&](unsigned level) {
        Data().SetCurrLevelNum(level);
        utils.ToMiniGame();
    };
    const auto next = [&](unsigned level) {
        Data().SetCurrLevelNum(level);
        utils.PrepareLoadGame();
    };
    // Without what may come between, straight on to the restaurant
    EXPECT_EQ(after([&] { miniGame(4); }), "scripts/pirate_ship/ps_game_loop.lua");
    // The shop's, the minigame's and the comic's scripts do not exist yet, so each way skips them.
    // Level 14 is in world 2, hence the log ride.
    EXPECT_EQ(after([&] { next(14); }), "scripts/log_ride/lr_game_loop.lua");
    EXPECT_EQ(after([&] { ShowCutscene(2); }), "scripts/chooserestaurant.lua");
    for (const char* screen :
         {"minigame_flip_the_plate/fp_loop", "minigame_hog/hog_loop", "minigame_up_in_the_air/ua_loop",
          "minigame_stacker/stacker_loop", "sh_shop_loop", "chooserestaurant", "comics/comic2/scene1"})
        mServices.GetFolder().Write("assets/scripts/" + std::string(screen) + ".lua", "");
    // The files were written after the engine had started; without a new scan they would still
    // count as missing.
    TFile::ScanForResources();

    // The levels with a minigame's tutorial
    EXPECT_EQ(after([&] { miniGame(4); }), "scripts/minigame_flip_the_plate/fp_loop.lua");
    EXPECT_EQ(after([&] { miniGame(6); }), "scripts/minigame_hog/hog_loop.lua");
    EXPECT_EQ(after([&] { miniGame(12); }), "scripts/minigame_up_in_the_air/ua_loop.lua");
    EXPECT_EQ(after([&] { miniGame(23); }), "scripts/minigame_stacker/stacker_loop.lua");

    // Level 3 has no shop before it, level 4 has one, and level 11 is the first of a new world,
    // where the restaurant is chosen.
    EXPECT_EQ(after([&] { next(3); }), "scripts/pirate_ship/ps_game_loop.lua");
    EXPECT_EQ(after([&] { next(4); }), "scripts/sh_shop_loop.lua");
    EXPECT_EQ(after([&] { next(11); }), "scripts/chooserestaurant.lua");
    // The level is still 11 from the step before, so the restaurant is that of world 2.
    EXPECT_EQ(after([&] { load(TUtils::kPartRestaurant); }), "scripts/log_ride/lr_game_loop.lua");
    // Here 14 is a part and not a level, and it opens nothing.
    EXPECT_EQ(after([&] { load(14); }), "none");
    EXPECT_EQ(after([&] { ShowCutscene(2); }), "scripts/comics/comic2/scene1.lua");
    EXPECT_EQ(Data().GetBlock().comicShown[2], 1);
    EXPECT_EQ(after([&] { ShowCutscene(-1); }), "scripts/chooserestaurant.lua");
}

TEST_F(Progress, ThePauseScreenOpensOverWhatIsPlayed) {
    TScript* script = TPlatform::GetInstance()->GetScript();
    // Counts the calls instead of opening a window, so the name of the top window stays in the
    // test's hands.
    script->DoLuaString("opened = 0 function DoModal(name) opened = opened + 1 end");
    TUtils& utils = *TUtils::GetInstance();
    auto*   game = new TModalWindow;
    TWindowManager::GetInstance()->PushModal(game);
    game->SetName("fpminigame");
    utils.OpenPauseScreen(); // the level has not begun
    EXPECT_EQ(script->GetGlobalNumber("opened"), 0);
    utils.SetPauseMenuCanShow(true);
    utils.OpenPauseScreen();
    EXPECT_EQ(script->GetGlobalNumber("opened"), 1);
    // The window on top now passes for the pause screen itself, so a second one must not be opened
    // over it.
    game->SetName("pause");
    utils.OpenPauseScreen();
    EXPECT_EQ(script->GetGlobalNumber("opened"), 1);
}
