// A child with both hands on the screen breaks nothing.

#include "tests/support/robot/wild_player.h"

#include <gtest/gtest.h>

TEST(WildPlayer, BreaksNothing) {
    for (const int level : {10, 20}) {
        TGameDriver::TOptions options;
        options.fast = true;
        TGameDriver game(BUNDLE_FOLDER, options);
        TWildPlayer player(game, 1);
        EXPECT_EQ(player.PlayEvening(level, 100), 100);
        EXPECT_EQ(player.GetFaults(), "");
        EXPECT_EQ(game.Quit(), 0);
    }
}
