// A tap is answered in the frame in which the finger comes down: she has been told, or there is nothing to do.

#include "game/progress/user_data.h"
#include "game/restaurant/refused_tap.h"
#include "game/restaurant/seat.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class Taps : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Levels, Taps, testing::Values(3, 13));

TEST_P(Taps, AreAnsweredAtOnce) {
    TGameDriver game(BundleFolder(), {.fast = true});
    OpenLevel(game, GetParam());
    SkipLessons(game);
    game.RunFrames(5);
    const auto view = TRestaurantView::Make();
    ASSERT_TRUE(view);
    // Old crosses are removed first, so the count belongs to this tap alone. Only one frame runs
    // before the finger is lifted: an answer that came later would be missed.
    const auto touch = [&](const TVec2& place) { // crosses
        TStorage<cRefusedTap>::DestroyAll();
        game.Press(int(place.x), int(place.y));
        game.RunFrames(1);
        const int refused = TStorage<cRefusedTap>::GetCount();
        game.Release();
        return refused;
    };
    EXPECT_EQ(touch({420, 440}), 1) << "the floor";
    EXPECT_EQ(touch(view->GetSeats()[2]->GetCustomerPosition()), 1) << "a free seat";
    EXPECT_EQ(view->CountTasks(), 0);
    EXPECT_EQ(touch(view->GetBin().place - TVec2(0, 20)), 1) << "nothing to throw away";
    EXPECT_EQ(view->CountTasks(), 0);
    // The snacks stand elsewhere in the levels after the tenth, so each of the two levels has its
    // own place to tap.
    const TVec2 snacks = GetParam() <= 10 ? TVec2(677, 290) : TVec2(600, 285);
    EXPECT_EQ(touch(snacks), 0);
    EXPECT_EQ(view->CountTasks(), 1);
    // The accepted tap left no cross; after a second there must still be none, so no refusal comes
    // late.
    game.RunSeconds(1);
    EXPECT_TRUE(TStorage<cRefusedTap>::Empty());

    game.Press(420, 440); // a palm rests there
    game.RunFrames(1);
    // The last argument makes this a second finger, while the first is still down on the floor.
    game.Press(int(snacks.x), int(snacks.y), 1);
    game.RunFrames(1);
    EXPECT_GT(view->CountTasks(), 0);
}

} // namespace
