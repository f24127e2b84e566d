// The minigames as they are in the bundle: lessons are played to their end, and no finger breaks a game.

#include "game/minigames/mg_tutorial.h"
#include "tests/support/folders.h"
#include "tests/support/robot/minigame_player.h"
#include "tests/support/robot/minigame_view.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

bool IsOver() { // the board after the game covers it
    return !TMinigameView::FindLoop();
}

TGameDriver::TOptions Fast() {
    TGameDriver::TOptions options;
    options.fast = true;
    options.msPerFrame = 40;
    return options;
}

class MinigameLesson : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Levels, MinigameLesson, testing::Values(4, 6, 12, 23)); // whose games give them

TEST_P(MinigameLesson, IsPlayedToItsEnd) {
    constexpr int kLongest = 300;
    TGameDriver   game(BundleFolder(), Fast());
    ASSERT_TRUE(OpenMinigame(game, GetParam()));
    ASSERT_FALSE(TZVMgTutorial::GetInstance()->IsOver());
    TMinigamePlayer player(game, TMinigamePlayer::kOrdinary);
    bool            hasLearnt = false;
    for (int second = 0; !IsOver() && second < kLongest; ++second) {
        player.Play(1);
        hasLearnt |= TZVMgTutorial::GetInstance()->IsOver();
    }
    EXPECT_TRUE(IsOver());
    EXPECT_TRUE(hasLearnt);
    EXPECT_EQ(game.Quit(), 0);
}

class WildMinigame : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Levels, WildMinigame, testing::Values(5, 8, 13, 27));

TEST_P(WildMinigame, BreaksNothing) {
    constexpr int kTouches = 300, kLongest = 300;
    TGameDriver   game(BundleFolder(), Fast());
    ASSERT_TRUE(OpenMinigame(game, GetParam()));
    std::mt19937 chance{unsigned(GetParam())};
    const auto   choose = [&](int below) { return std::uniform_int_distribution<int>(0, below - 1)(chance); };
    const auto   choosePlace = [&]() -> TPoint {
        const auto                   view = TMinigameView::Make();
        const TMinigameView::TPlaces places = !view       ? TMinigameView::TPlaces()
                                                : choose(3) ? view->GetRight(0)
                                                            : view->GetWrong();
        if (places.empty() || choose(3) == 0) return {choose(1024), 110 + choose(658)}; // below the pause
        return places[size_t(choose(int(places.size())))];
    };
    for (int touch = 0; touch < kTouches && !IsOver(); ++touch) {
        const TPoint from = choosePlace(), to = choosePlace();
        const int    finger = choose(2);
        game.Press(from.x, from.y, finger);
        game.RunFrames(choose(3));
        if (choose(3) == 0) game.Move(to.x, to.y, finger);
        game.Release(finger);
        game.RunFrames(choose(6));
        if (choose(60) == 0) { // and away, and back
            game.SetActive(false);
            game.RunFrames(2);
            game.SetActive(true);
            game.RunFrames(10);
            game.RunLua("CloseWindow()");
            game.RunFrames(2);
        }
    }
    EXPECT_TRUE(game.RunUntil(&IsOver, kLongest));
    EXPECT_EQ(game.Quit(), 0);
}

} // namespace
