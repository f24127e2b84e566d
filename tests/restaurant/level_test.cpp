// An evening in a restaurant from the map to the next one, with every way out, played as a player does.

#include "engine/core/platform.h"
#include "engine/script/game_state.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/flow/utils.h"
#include "game/log_ride/lr_level.h"
#include "game/pirate_ship/ps_item_info.h"
#include "game/pirate_ship/ps_level.h"
#include "game/progress/data_container.h"
#include "game/progress/user_data.h"
#include "game/restaurant/score_system.h"
#include "game/scene/effects/fly_text.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Drives the game by taps, frames and Lua calls and checks what an evening leaves behind in the
// player's progress, the score and the windows. The fixture starts at the main menu with a user;
// Open goes on to a start board and Play through it into the running level. From there the tests
// win, miss the goal, leave, pause or serve a guest to the end. Levels up to 10 use the windows
// with ps_, later ones those with lr_, so 1 and 11 stand for the two families. The state handler
// counts into gRecords, which outlives a single test and must be cleared.
std::map<std::string, int> gRecords; // how often each was written

class TRecordCounter : public TGameStateHandler {
    bool SetState(const char* name, const char* value) override {
        // A value seen for the first time starts at zero, so the first write makes it 1.
        if (std::string(name) == "begin-status") ++gRecords[value];
        return false;
    }
};

class Restaurant : public testing::Test {
protected:
    // The driver is a member with its own initializer, so it already runs when this body begins.
    // Checks in here must be EXPECT, because ASSERT returns from its function and does not compile
    // in a constructor.
    Restaurant() {
        gRecords.clear();
        TGameState::RegisterHandler(new TRecordCounter);
        EXPECT_TRUE(game.RunUntilOn("mainmenu"));
        game.RunFrames(10);
        game.RunLua("CreateUser('Ben')");
        for (const char* lesson : {"lesson_general", "lesson_lr_soup_begin"}) // he has cooked before
            cDataContainer::GetInstance()->SetInt(lesson, 1);
    }

    static TModalWindow* Top() { return TWindowManager::GetInstance()->GetTopModalWindow(); }
    // Looks the window up anew at every check, since another board may have come to the top
    // meanwhile. A failed ASSERT leaves only this function; the calling test goes on.
    void                 Tap(const char* name) { // as soon as it can be
        TWindow* window = nullptr;
        ASSERT_TRUE(game.RunUntil(
            [&] {
                window = Top() ? Top()->GetChildWindow(name) : nullptr;
                return window && window->HasFlag(TWindow::kVisible);
            },
            10))
            << name;
        game.RunFrames(40); // boards come to rest
        // Read only after the rest above, or the tap would aim at a place the button is still
        // moving through. The middle is taken, so edges at 100 and 300 give 200.
        const TRect rect = window->GetDeviceWindowRect();
        game.Tap((rect.left + rect.right) / 2, (rect.top + rect.bottom) / 2);
        game.RunFrames(3);
    }
    // Level 10 is the last that waits for ps_start_board; 11 already waits for lr_start_board.
    void Open(int level) {
        game.RunLua("SetCurrLevelNum(" + std::to_string(level) + ") SetLoadPart(2) LuaLoader()");
        ASSERT_TRUE(game.RunUntilOn(level <= 10 ? "ps_start_board" : "lr_start_board"));
    }
    void Play(int level) { // up to the first guest
        Open(level);
        Tap(level <= 10 ? "ps_start" : "lr_start");
        ASSERT_TRUE(game.RunUntilOn(level <= 10 ? "ps_level" : "lr_level"));
        game.RunSeconds(4);
    }

    TUserData&  Progress() { return *TUserData::GetInstance(); }
    TGameDriver game{BundleFolder(), {.fast = true}};
};

} // namespace

TEST_F(Restaurant, LeadsFromTheMapToTheNextLevel) {
    game.RunLua("SwapToModal('scripts/chooserestaurant.lua')");
    ASSERT_TRUE(game.RunUntilOn("map"));
    Tap("play");
    Tap("ps_start");
    ASSERT_TRUE(game.RunUntilOn("ps_level"));
    game.RunLua("PS_SkipTutorial()"); // the clock waits for it
    game.RunSeconds(2);
    // Shows that the clock runs, which the comparison after the change of level needs in order to
    // mean anything.
    EXPECT_LT(Progress().mTimeLeft, Progress().mLevelTime);
    game.RunLua("CheatKey('W')");
    Tap("next");
    ASSERT_TRUE(game.RunUntilOn("ps_start_board"));
    EXPECT_EQ(Progress().GetCurrLevelNum(), 2);
    // The new evening must begin with a full clock and no points, while the score of the old one
    // has moved to mPrevLevel.
    EXPECT_EQ(Progress().mTimeLeft, Progress().mLevelTime);
    EXPECT_EQ(Progress().mLevel.levelscore, 0);
    Progress().Load(); // what the first level has brought is kept
    EXPECT_EQ(Progress().GetBlock().levels[1].levelhighscore, Progress().mPrevLevel.levelscore);
    // Without this the comparison of the high score could pass with zero on both sides.
    EXPECT_GT(Progress().mPrevLevel.levelscore, 0);
    EXPECT_EQ(Progress().GetHighLevelNum(), 2);
}

TEST_F(Restaurant, AnEveningEndsOnce) {
    for (const int level : {1, 11}) {
        // The counts of level 1 would otherwise be added to those of level 11, and the checks for
        // 1 would find 2.
        gRecords.clear();
        Play(level);
        game.RunLua("CheatKey('E')");
        game.RunSeconds(3);
        EXPECT_EQ(gRecords["Complete_Level"], 1);
        EXPECT_EQ(gRecords["LevelCompleteStory"], 1);
        // Gives both families one name: where PS_HideWinPanel is nil, it takes the function of LR.
        game.RunLua("PS_HideWinPanel = PS_HideWinPanel or LR_HideWinPanel PS_HideWinPanel()");
        game.RunFrames(5);
        game.RunLua("PS_HideWinPanel()"); // a second tap
        game.RunSeconds(3);
        // Two calls may move on by one level only: from 1 to 2, not to 3.
        EXPECT_EQ(Progress().GetCurrLevelNum(), level + 1);
        // Otherwise the function kept from level 1 would be found again in the pass for level 11,
        // and that of LR would never be tried.
        game.RunLua("PS_HideWinPanel = nil");
    }
}

TEST_F(Restaurant, TheSameLevelComesAgainWhenTheGoalWasMissed) {
    Open(1);
    Tap("ps_start");
    // One point below the goal is the closest miss there is.
    Progress().mLevel.levelscore = Progress().mGoal - 1;
    Progress().mTimeLeft = 0.1f; // before anybody comes
    Tap("ps_tryagain");
    ASSERT_TRUE(game.RunUntilOn("ps_start_board"));
    EXPECT_EQ(Progress().GetCurrLevelNum(), 1);
    EXPECT_EQ(Progress().mTimeLeft, Progress().mLevelTime);
    // Reading a key that was never written yields zero, so this holds just when no completion was
    // recorded.
    EXPECT_EQ(gRecords["Complete_Level"], 0);
}

TEST_F(Restaurant, CanBeLeftAtAnyMoment) {
    const struct { const char *way, *screen; } ways[] = {{"ToMap", "map"}, {"ToMainMenu", "mainmenu"}};
    Progress().SetHighLevelNum(11, true, false); // or the map would select a level that was reached
    for (const int level : {1, 11}) {
        const std::string family = level == 1 ? "PS_" : "LR_";
        for (const auto& [way, screen] : ways) {
            const std::string leave = family + way + "()";
            // While it brightens
            game.RunLua("SetCurrLevelNum(" + std::to_string(level) + ") SetLoadPart(2) LuaLoader()");
            // Few enough frames that the level is left while it is still coming up, before its
            // start board is waited for.
            game.RunFrames(12);
            game.RunLua(leave);
            ASSERT_TRUE(game.RunUntilOn(screen)) << leave;
            // With a guest in the air; twice
            Play(level);
            // The same place in the line from which the test with one guest picks him up.
            game.Press(70, 640);
            game.RunFrames(3);
            game.Move(400, 500);
            game.RunFrames(3);
            game.RunLua(leave);
            game.RunFrames(5);
            // The way out was already asked for five frames ago. Neither a repeated call nor a
            // reset or a next level in the same breath may change where it leads or which level is
            // current.
            game.RunLua(leave + " " + family + "ResetLevel(true) " + family + "NextLevel()");
            ASSERT_TRUE(game.RunUntilOn(screen)) << leave;
            // The finger is lifted only after the level has gone, so its end must not need the
            // level any more.
            game.Release();
            EXPECT_EQ(Progress().GetCurrLevelNum(), level);
            // A level or score system that survived would be met by the next pass of the loop.
            EXPECT_FALSE(TPSLevel::GetInstance() || TLRLevel::GetInstance() || TScoreSystem::GetInstance());
            EXPECT_EQ(game.AskLua("CheatKey"), "nil");
        }
    }
    Play(2);
    // Quits in the middle of a running level and expects the exit code zero.
    EXPECT_EQ(game.Quit(), 0); // the window is closed
}

TEST_F(Restaurant, StandsStillWhileItIsPaused) {
    Play(1);
    Tap("ps_pause");
    const float left = Progress().mTimeLeft;
    game.RunSeconds(1);
    EXPECT_EQ(Progress().mTimeLeft, left);
    Tap("resume");
    game.RunSeconds(1);
    // A full second has run, and half of it is left as slack: from 100 the clock must fall below
    // 99.5.
    EXPECT_LT(Progress().mTimeLeft, left - 0.5f);
    game.SetActive(false); // the player turns to something else
    // No frame is run between the loss of focus and this check, so the pause must be up by the
    // time SetActive returns.
    EXPECT_TRUE(game.IsOn("pause")) << "drawn before the frames stop";
    game.RunFrames(20);
    game.SetActive(true);
    EXPECT_TRUE(game.RunUntilOn("pause"));
    Tap("start_over");
    ASSERT_TRUE(game.RunUntilOn("ps_start_board"));
    EXPECT_EQ(Progress().mTimeLeft, Progress().mLevelTime);
}

// One guest from the line to the empty table. Time is up from the start, and each step alone holds the door open.
TEST_F(Restaurant, ClosesOnlyWhenAllIsOver) {
    Play(1);
    TPSLevel*  level = TPSLevel::GetInstance();
    // Every step goes through here: the condition must come true within the limit, and at that
    // moment the level must still be open although the clock stands at zero.
    const auto waitFor = [&](auto condition) {
        ASSERT_TRUE(game.RunUntil(condition, 30));
        EXPECT_FALSE(level->Finished());
    };
    // Screen positions in the layout of level 1; they have to follow when its furniture moves.
    constexpr TPoint kLine{70, 640}, kSeat{240, 580}, kSalad{332, 305}, kCooksPlace{432, 176}, kBin{70, 185};
    const auto       tap = [this](const TPoint& point) { game.Tap(point.x, point.y); };

    Progress().mTimeLeft = 0;
    waitFor([&] { return !level->IsCustomerQueueEmpty(); });
    game.Press(kLine.x, kLine.y);
    game.RunFrames(3);
    game.Press(600, 500, 1); // another finger takes the guest from nobody's hand
    game.Move(620, 500, 1);
    game.RunFrames(3);
    game.Release(1);
    // Without a finger number this goes on with the first press, which must still be holding the
    // guest after the other finger has come and gone.
    game.Move(kSeat.x, kSeat.y);
    game.RunFrames(3);
    game.Release();
    waitFor([&] { return level->IsCustomerQueueEmpty() && level->IsCustomerSitting(); });
    waitFor([&] { return level->IsItemOrdered(sPSItemInfo::kCenterProduct1 + sPSItemInfo::kPlate); });
    tap(kSalad);
    // The tap on the cook's place has to wait for this, or there would be nothing to fetch.
    waitFor([&] { return level->IsPizzaReady(); });
    tap(kCooksPlace);
    tap(kSeat);
    // Sees the meal begin before the payment is awaited, so that eating is covered as a step of
    // its own.
    waitFor([&] { return !level->CustomersFinishedEating(); });
    waitFor([&] { return level->IsItemOrdered(sPSItemInfo::kPayment); });
    tap(kSeat);
    waitFor([&] { return level->CustomersGone(); }); // but for the dishes
    tap(kSeat);
    waitFor([&] { return !level->IsCustomerSitting() && level->ItemsQuillaHas_Count(false) == 1; });
    // Gives everything else time to end, so that what she holds is the one reason left for staying
    // open.
    game.RunSeconds(4);
    EXPECT_FALSE(level->Finished()); // only the dishes in her hand are left
    EXPECT_GT(Progress().mLevel.levelscore, 0);
    tap(kBin);
    EXPECT_TRUE(game.RunUntilOn("ps_fail_board"));
}

TEST_F(Restaurant, WaitsForTheLastPointsToLand) {
    Open(1);
    Tap("ps_start"); // before anybody comes
    ASSERT_TRUE(game.RunUntilOn("ps_level"));
    const TPSLevel* level = TPSLevel::GetInstance();
    EXPECT_FALSE(level->Finished());
    Progress().mTimeLeft = 0;
    // With no guest about, the clock alone decides, and it does so at once, without a frame in
    // between.
    EXPECT_TRUE(level->Finished());
    // The pointer is not kept: that the text exists is enough to hold the level open.
    new TZVFlyText(900, "+10", {}, "config/curves/fx_message.xml", {200, 200});
    EXPECT_FALSE(level->Finished());
}
