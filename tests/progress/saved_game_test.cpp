// The whole program, ended and started again: what the player has set is still there.

#include "engine/files/file.h"
#include "engine/sound/sound_manager.h"
#include "engine/storage/database.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/progress/user_data.h"
#include "tests/support/folders.h"
#include "tests/support/main_menu.h"
#include "tests/support/robot/evening.h"
#include "tests/support/robot/minigame_player.h"
#include "tests/support/robot/minigame_view.h"

#include <gtest/gtest.h>

#include <csignal>

using namespace OV51;

namespace {

// The player's data outlive a run of the program, and so do they the process that a test kills.
class SavedGame : public testing::Test {
protected:
    // The folder's name goes into the environment, where a child process finds it and uses the
    // same folder instead of making its own. mkdtemp writes the final name over the X's, so it
    // needs a string that can be changed.
    SavedGame() {
        const char* given = std::getenv("SAVED_GAME_FOLDER");
        std::string folder = std::filesystem::temp_directory_path() / "saved-game-XXXXXX";
        mFolder = given ? given : mkdtemp(folder.data());
        mOwned = !given;
        setenv("SAVED_GAME_FOLDER", mFolder.c_str(), 1);
        Start();
    }
    // The game ends before its folder is removed. Just the process that made the folder deletes
    // it, and the variable is cleared so that the next test gets a folder of its own.
    ~SavedGame() override {
        mGame.reset();
        if (!mOwned) return;
        unsetenv("SAVED_GAME_FOLDER");
        std::filesystem::remove_all(mFolder);
    }
    void Start() {
        // Assigning alone would build the new game while the old one still lives, on the same data
        // and the same singletons.
        mGame.reset();
        mGame = std::make_unique<TGameDriver>(BundleFolder(),
                                              TGameDriver::TOptions{.dataFolder = mFolder, .fast = true});
        EXPECT_TRUE(WaitForMainMenu(*mGame));
        mGame->RunFrames(10);
    }

    void Tap(const char* name) {
        const TWindow* window = FindOnTop(name);
        // A failed assertion leaves Tap but not its caller, so the test goes on with its next
        // line.
        ASSERT_TRUE(window) << name;
        const TRect rect = window->GetDeviceWindowRect();
        mGame->Tap((rect.left + rect.right) / 2, (rect.top + rect.bottom) / 2);
        mGame->RunFrames(10);
    }
    void MakePlayerWithQuietMusic() {
        Tap("players"); // there is nobody yet, so it asks for a name
        mGame->Type("Zoë\n");
        mGame->RunFrames(10);
        Tap("done");
        Tap("options");
        Tap("musiclevelslider"); // to its middle
        Tap("done");
    }
    void ExpectPlayerWithQuietMusic() {
        EXPECT_EQ(mGame->AskLua("GetUserName(GetCurrentUser())"), "Zoë");
        EXPECT_NEAR(TSoundManager::GetInstance()->GetVolume(1), 0.5f, 0.02f);
        // The other level was not touched and must still be the default, so the slider has moved
        // the music alone.
        EXPECT_FLOAT_EQ(TSoundManager::GetInstance()->GetVolume(0), 0.9f);
    }

    std::string                  mFolder;
    bool                         mOwned;
    std::unique_ptr<TGameDriver> mGame;
};

} // namespace

TEST_F(SavedGame, IsThereAfterTheEnd) {
    MakePlayerWithQuietMusic();
    TUserData::GetInstance()->SetCurrLevelNum(7);
    // The test asks for no save after choosing level 7, so it must have reached the disk by the
    // time Quit returns.
    EXPECT_EQ(mGame->Quit(), 0);
    Start();
    ExpectPlayerWithQuietMusic();
    EXPECT_EQ(TUserData::GetInstance()->GetCurrLevelNum(), 7);
    EXPECT_NE(TUserData::GetInstance()->mLevelElem, nullptr); // the configuration came after the progress
}

TEST_F(SavedGame, IsThereAfterTheProcessWasKilled) {
    // In this style the child starts the test program anew and runs this test from its beginning,
    // constructor included. That is why the folder has to come from the environment.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    // Parent and child work on the same folder, so the parent's game is closed before the child
    // opens it.
    mGame.reset();
    // SIGKILL cannot be caught and runs no destructors. What the parent finds afterwards was
    // therefore written while the child was still playing, not at its end.
    EXPECT_EXIT(
        {
            Start();
            MakePlayerWithQuietMusic();
            raise(SIGKILL);
        },
        testing::KilledBySignal(SIGKILL), "");
    Start();
    ExpectPlayerWithQuietMusic();
}

// The player closes the game on the board that praises him.
TEST_F(SavedGame, AWonEveningHasOpenedTheNextOne) {
    // Level 5 is in the same world as 4 and shows the machine of stage 2 again. Level 11 opens a
    // new world: a comic comes first, and the new restaurant has no machine yet.
    const struct {
        int  level, coffee; // the next evening's machine, which was bought before this one
        bool comic;
    } kEvenings[] = {{4, 2, false}, {10, 0, true}};
    for (const auto& [level, coffee, comic] : kEvenings) {
        SCOPED_TRACE(level);
        OpenLevel(*mGame, level, [] { TUserData::GetInstance()->mLevel.upgcoffee = 2; });
        mGame->RunLua("CheatKey('W')");
        ASSERT_TRUE(mGame->RunUntil([] { return FindOnTop("next"); }));
        // The button is on the screen but has not been tapped, so opening the next level cannot
        // depend on it.
        mGame->Quit();
        Start();
        EXPECT_EQ(TUserData::GetInstance()->GetHighLevelNum(), level + 1);
        mGame->RunLua("SwapToModal('scripts/chooserestaurant.lua')");
        ASSERT_TRUE(mGame->RunUntil([] { return FindOnTop("play"); }));
        mGame->RunLua("SetCurrLevelNum(" + std::to_string(level + 1) + ") SetDifficulty(0)");
        if (comic) {
            ASSERT_TRUE(mGame->RunUntil([] { return FindOnTop("skip"); }));
            mGame->RunFrames(20);
            Tap("skip");
        }
        ASSERT_TRUE(mGame->RunUntil([] { return FindOnTop("cash") || FindOnTop("lr_start"); }))
            << "he comes to the shop, or to a new restaurant";
        EXPECT_EQ(TUserData::GetInstance()->GetCurrLevelNum(), level + 1);
        EXPECT_EQ(TUserData::GetInstance()->mLevel.upgcoffee, coffee);
    }
}

// The disk fills during an evening, or on the way to one.
TEST_F(SavedGame, ThatFailsIsToldOnceOnTheWayToTheNextEvening) {
    // Goes through a connection of its own, past the running game. A trigger is part of the
    // database file, so the game meets it at its next insert.
    const auto change = [](const char* sql) {
        TDatabase database;
        ASSERT_TRUE(database.Open(TFile::TranslateResource("user:prefsdb.dat", false)) && database.Run(sql));
    };
    // Waits for the button, taps it and tells whether the notice came up. The notice is closed
    // again, since it would lie over the windows the test looks for next.
    const auto isToldAt = [&](const char* button) {
        EXPECT_TRUE(mGame->RunUntil([&] { return FindOnTop(button); })) << button;
        mGame->RunSeconds(1.5);
        Tap(button);
        if (!FindOnTop("done")) return false;
        EXPECT_EQ(mGame->AskLua("gQuestion.text"), "save_impossible");
        Tap("done");
        return true;
    };
    // Makes inserts into pref fail, so storing breaks off as it would on a full disk, while
    // reading still works.
    constexpr char kFill[] =
        "CREATE TRIGGER full BEFORE INSERT ON pref BEGIN SELECT RAISE(ABORT, 'full'); END";
    OpenLevel(*mGame, 1);
    change(kFill);
    mGame->RunLua("CheatKey('W')");
    EXPECT_TRUE(isToldAt("next"));
    // The failure lasts, but the player has been told at the button before and is not told again.
    EXPECT_FALSE(isToldAt("ps_start"));
    ASSERT_TRUE(mGame->RunUntilOn("ps_level"));
    change("DROP TRIGGER full");
    mGame->RunLua("CheatKey('W')");
    // Storing works again, so there is nothing to tell. This success also ends the earlier
    // failure, and the next one, on the way to level 11, is reported anew.
    EXPECT_FALSE(isToldAt("next"));
    ASSERT_TRUE(mGame->RunUntilOn("ps_start_board"));
    change(kFill);
    ASSERT_TRUE(OpenRestaurant(*mGame, 11));
    EXPECT_TRUE(isToldAt("lr_start"));
    EXPECT_TRUE(mGame->RunUntilOn("lr_level"));
}

// As soon as the board comes up, whatever becomes of the game then
TEST_F(SavedGame, WhatAMinigameBroughtIsKept) {
    constexpr int kLevel = 5;
    ASSERT_TRUE(OpenMinigame(*mGame, kLevel));
    TMinigameView::FindLoop()->GetLevel()->CheatContinue(2);
    ASSERT_TRUE(mGame->RunUntil([] { return FindOnTop("go_on"); }));
    // Quits with the board still up and "go_on" not tapped, so the 2 must already have been stored
    // for level 5.
    mGame->Quit();
    Start();
    EXPECT_EQ(TUserData::GetInstance()->GetBlock().levels[kLevel].dishday1count, 2);
}

TEST_F(SavedGame, TimeStandsWhileThePlayerIsAway) {
    TUtils*        utils = TUtils::GetInstance();
    const uint32_t before = utils->mTimer[TUtils::kMenuTime].GetClock()->GetTime();
    mGame->SetActive(false);
    mGame->RunSeconds(5);
    mGame->SetActive(true);
    // The 100 ms leave room for frames around the change; the 5 seconds away would go far beyond
    // them. The last check shows that the clock runs again and has not just stopped for good.
    EXPECT_LT(utils->mTimer[TUtils::kMenuTime].GetClock()->GetTime(), before + 100);
    mGame->RunSeconds(1);
    EXPECT_GT(utils->mTimer[TUtils::kMenuTime].GetClock()->GetTime(), before + 900);
}
