// A child with both hands on the screen breaks nothing.

#include "tests/support/folders.h"
#include "tests/support/robot/wild_player.h"

#include <gtest/gtest.h>

namespace {

// 3,000 touches in a full restaurant of each family. For many more: play_levels -wild.
constexpr int kChildren = 3, kTouches = 1000;

struct TChild {
    int      level;
    unsigned chance;
};

void PrintTo(const TChild& child, std::ostream* out) {
    *out << "level " << child.level << ", child " << child.chance;
}

std::vector<TChild> GetChildren() {
    std::vector<TChild> children;
    for (int chance = 1; chance <= kChildren; ++chance)
        for (const int level : {10, 20}) children.push_back({level, unsigned(chance)});
    return children;
}

class WildPlayer : public testing::TestWithParam<TChild> {};
INSTANTIATE_TEST_SUITE_P(Children, WildPlayer, testing::ValuesIn(GetChildren()));

TEST_P(WildPlayer, BreaksNothing) {
    TGameDriver game(BundleFolder(), {.fast = true});
    TWildPlayer player(game, GetParam().chance);
    for (int touches = 0; touches < kTouches;) {
        const int done = player.PlayEvening(GetParam().level, kTouches - touches);
        ASSERT_GT(done, 0);
        touches += done;
        ASSERT_EQ(player.GetFaults(), "");
    }
    EXPECT_EQ(game.Quit(), 0);
}

} // namespace
