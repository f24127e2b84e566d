// The main menu from the program's start on: it waits for the configuration and then builds itself up.

#include "game/flow/utils.h"
#include "game/progress/user_data.h"
#include "tests/support/folders.h"
#include "tests/support/main_menu.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class MainMenu : public testing::Test {
protected:
    // False for a window that does not exist yet as well as for one without the flag, so it can be
    // asked before the menu has been built.
    static bool Has(const char* name, unsigned flag) {
        const TWindow* window = FindOnTop(name);
        return window && window->HasFlag(flag);
    }
    // From its first picture until the buttons work
    double TimeArrival() {
        // Counts 0.02 seconds for each frame. A menu that never gets ready ends the loop at 5
        // seconds, which the callers' check for about 2 then refuses. The buttons' holder has to
        // stay visible all the way.
        double seconds = 0;
        for (; !IsMainMenuReady() && seconds < 5; seconds += 0.02) {
            EXPECT_TRUE(Has("play_buttons_holder", TWindow::kVisible)) << seconds;
            game.RunFrames();
        }
        return seconds;
    }

    TGameDriver game{BundleFolder(), {.fast = true}};
};

} // namespace

TEST_F(MainMenu, OpensTheLoadingScreenOnceAndThenBuildsItselfUp) {
    int loaders = 0;
    for (bool before = false; !Has("play_buttons_holder", TWindow::kVisible) && loaders < 3;
         game.RunFrames()) {
        const bool now = game.IsOn("start_loader");
        // Counts appearances, not frames: off, on, on, off makes 1, while off, on, off, on makes
        // 2. Three are enough to stop the loop.
        loaders += now && !before;
        before = now;
    }
    EXPECT_EQ(loaders, 1);
    EXPECT_NEAR(TimeArrival(), 2, 0.1);

    game.RunLua("CreateUser('Ben') SwapToModal('scripts/chooserestaurant.lua')");
    ASSERT_TRUE(game.RunUntilOn("map"));
    game.RunFrames(5);
    game.RunLua("SwapToModal('scripts/mainmenu.lua')");
    // On the way back the loading screen must not show up in a single frame.
    while (!game.IsOn("mainmenu")) {
        EXPECT_FALSE(game.IsOn("start_loader"));
        game.RunFrames();
    }
    EXPECT_NEAR(TimeArrival(), 2, 0.1);
}

TEST_F(MainMenu, GoesToTheMapOfTheChosenMode) {
    ASSERT_TRUE(WaitForMainMenu(game));
    game.RunLua("CreateUser('Ben')");
    // Modes 1 to 3 lead to the map, for example 3 to game mode 1 with load part 4. 0 and 4 lie
    // just outside and must leave the 0 and 4 set before each case untouched.
    const struct {
        int mode, expectedMode, expectedPart;
    } cases[] = {{0, 0, 4}, {4, 0, 4}, {1, 0, 2}, {2, 1, 2}, {3, 1, 4}};
    for (const auto& [mode, expectedMode, expectedPart] : cases) {
        game.RunLua("SetCurrentGameMode(0) SetLoadPart(4)");
        for (auto& block : TUserData::GetInstance()->mBlocks) block.highLevel = 1;
        game.RunLua("SetGameMode(" + std::to_string(mode) + ")");
        game.RunFrames(5);
        EXPECT_EQ(game.IsOn("map"), mode >= 1 && mode <= 3) << mode;
        EXPECT_EQ(TUserData::GetInstance()->mGameMode, expectedMode) << mode;
        EXPECT_EQ(TUtils::GetInstance()->GetLoadPart(), expectedPart) << mode;
        // Leaves the map again, or the next case would find the one opened here.
        game.RunLua("SwapToModal('scripts/mainmenu.lua')");
        game.RunFrames(5);
    }
}

TEST_F(MainMenu, DevelopersOpenLevelsByKeyAndButton) {
    ASSERT_TRUE(WaitForMainMenu(game));
    TUserData* progress = TUserData::GetInstance();
    const auto getHighest = [&] {
        return std::pair(progress->mBlocks[0].highLevel, progress->mBlocks[1].highLevel);
    };
    game.RunLua("CreateUser('Ben') SwapCheatMode()");
    EXPECT_EQ(getHighest(), std::pair(1, 1));
    game.RunLua("SwapCheatMode()");
    EXPECT_EQ(getHighest(), std::pair(30, 30));

    TWindow* menu = TWindowManager::GetInstance()->GetFocus();
    ASSERT_TRUE(menu);
    // The key counts as handled even while it does nothing, so the levels are what tells whether
    // it worked.
    EXPECT_TRUE(menu->OnKeyDown('O', 0)); // not for players
    EXPECT_EQ(getHighest(), std::pair(30, 30));
    TPlatform::SetConfig(TPlatform::kCheatMode, "1");
    menu->OnKeyDown('O', 0);
    EXPECT_EQ(getHighest(), std::pair(50, 50));
    EXPECT_EQ(progress->mBlocks[0].worldShown[3], 1);
    // The setting is not part of this fixture's game, so it is put back for the tests that follow.
    TPlatform::SetConfig(TPlatform::kCheatMode, "0");
}
