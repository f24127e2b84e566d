// The minigames as they are in the bundle: lessons are played to their end, and no finger breaks a game.

#include "engine/script/game_state.h"
#include "game/minigames/mg_tutorial.h"
#include "game/progress/metrics.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"
#include "tests/support/robot/minigame_player.h"
#include "tests/support/robot/minigame_view.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// The loop is also out of reach while a pause covers it, so a caller must know whether it waits
// for an end or for a window.
bool IsOver() { // the board after the game covers it
    return !TMinigameView::FindLoop();
}

const TGameDriver::TOptions kFast{.msPerFrame = 40, .fast = true};

class MinigameLesson : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Levels, MinigameLesson, testing::Values(4, 6, 12, 23)); // whose games give them

TEST_P(MinigameLesson, IsPlayedToItsEnd) {
    constexpr int kLongest = 300;
    TGameDriver   game(BundleFolder(), kFast);
    ASSERT_TRUE(OpenMinigame(game, GetParam()));
    // The lesson must be unfinished at the start, or hasLearnt would become true with nothing
    // learnt.
    ASSERT_FALSE(TZVMgTutorial::GetInstance()->IsOver());
    TMinigamePlayer player(game, TMinigamePlayer::kOrdinary);
    bool            hasLearnt = false;
    // The limit turns a lesson that gets stuck into a failed expectation instead of a test that
    // never returns.
    for (int second = 0; !IsOver() && second < kLongest; ++second) {
        player.Play(1);
        // Asked after each second of play and kept once true, so that the end of the lesson is
        // noted whatever is answered later.
        hasLearnt |= TZVMgTutorial::GetInstance()->IsOver();
    }
    EXPECT_TRUE(IsOver());
    EXPECT_TRUE(hasLearnt);
    EXPECT_EQ(game.Quit(), 0);
}

TEST_P(MinigameLesson, IsPassedOverOrWaitedFor) {
    constexpr int kLongest = 300;
    TGameDriver   game(BundleFolder(), kFast);
    ASSERT_TRUE(OpenMinigame(game, GetParam()));
    const auto isLearnt = [] { return TZVMgTutorial::GetInstance()->IsOver(); };
    // At most 40 skips with half a second after each, which gives the lesson 20 seconds to run
    // through its steps.
    for (int step = 0; step < 40 && !isLearnt(); ++step) {
        game.RunLua("MgSkipTutorialStep(true)");
        game.RunSeconds(0.5);
    }
    EXPECT_TRUE(isLearnt());
    EXPECT_TRUE(game.RunUntil([] { return TMinigameView::FindLoop()->GetLevel()->IsPlaying(); }));

    ASSERT_TRUE(OpenMinigame(game, GetParam())); // anew
    EXPECT_FALSE(isLearnt());
    // No finger touches the screen in this second round. Time alone has to bring the game to its
    // end, and the step in the message shows where a lesson got stuck.
    EXPECT_TRUE(game.RunUntil(&IsOver, kLongest))
        << "stands at step " << TZVMgTutorial::GetInstance()->GetStep();
    EXPECT_EQ(game.Quit(), 0);
}

// Hears what the statistics record.
struct TRecorder : TGameStateHandler {
    // The handler keeps a reference, so the string must outlive it. The test declares its string
    // before the driver, and it is therefore destroyed after the driver.
    explicit TRecorder(std::string* records)
        : mRecords(*records) {}
    bool SetState(const char*, const char* value) override {
        mRecords += std::string(value) + " ";
        return false;
    }
    std::string& mRecords;
};

// Boards, clocks and the way out, in each of the four games
class MinigameScreen : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Levels, MinigameScreen, testing::Values(5, 8, 13, 27));

TEST_P(MinigameScreen, StandsWhileItIsPausedAndEndsOnce) {
    std::string records;
    TGameDriver game(BundleFolder(), kFast);
    ASSERT_TRUE(OpenMinigame(game, GetParam()));
    // The level is looked up anew at each call. FindLoop() gives null while a window covers the
    // game, so this may be called only while IsOver() is false.
    const auto        level = [] { return TMinigameView::FindLoop()->GetLevel(); };
    const std::string lua = TMinigameView::FindLoop()->GetGame().luaName,
                      name = TMinigameView::FindLoop()->GetGame().name;
    ASSERT_TRUE(game.RunUntil([&] { return level()->IsPlaying(); }));
    game.RunSeconds(2);

    // This pointer is kept for the time of the pause, when level() cannot be asked.
    const TZVMgLevel* paused = level();
    game.Tap(974, 46);
    game.RunFrames(2);
    ASSERT_TRUE(IsOver()); // the pause covers it
    const float left = paused->GetTimeLeft();
    game.RunSeconds(3);
    EXPECT_EQ(paused->GetTimeLeft(), left);
    game.RunLua("CloseWindow()");
    game.RunSeconds(1);
    // One second of play takes one second off the clock. The tolerance of 0.2 equals five frames
    // of 40 ms.
    EXPECT_NEAR(paused->GetTimeLeft(), left - 1, 0.2);

    // The script functions carry the game's own prefix, so one test body serves all four games.
    game.RunLua(lua + "ResetLevel()");
    game.RunSeconds(1.5);
    ASSERT_TRUE(game.IsOn(name + "_start_board"));
    game.RunLua("Hide" + lua + "StartPanel(0)");
    ASSERT_TRUE(game.RunUntil([] { return !IsOver(); }));
    // The clock must still be full when the start panel gives way to the game; what was used up
    // before the reset must not count.
    EXPECT_EQ(level()->GetTimeLeft(), level()->GetLevelTime());
    // Registered just before the timers are stopped, so that the records do not hold what the
    // earlier steps reported.
    TGameState::RegisterHandler(new TRecorder(&records));
    TMetrics::StopTimers();
    EXPECT_TRUE(records.find("minigame") != records.npos && records.find("story") == records.npos) << records;

    level()->CheatContinue(0);
    ASSERT_TRUE(game.RunUntilOn(name + "_fail_board"));
    game.RunSeconds(1);
    game.RunLua("CloseWindow()"); // there is one only
    game.RunFrames(5);
    // One CloseWindow() has to uncover the game again. A second board beneath the first would
    // leave IsOver() true.
    EXPECT_FALSE(IsOver());
    EXPECT_EQ(game.Quit(), 0);
}

class WildMinigame : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Levels, WildMinigame, testing::Values(5, 8, 13, 27));

TEST_P(WildMinigame, BreaksNothing) {
    constexpr int kTouches = 300, kLongest = 300;
    TGameDriver   game(BundleFolder(), kFast);
    ASSERT_TRUE(OpenMinigame(game, GetParam()));
    // The seed is the level, so a run that fails can be repeated with the same touches.
    std::mt19937 chance{unsigned(GetParam())};
    const auto   choose = [&](int below) { return std::uniform_int_distribution<int>(0, below - 1)(chance); };
    const auto   choosePlace = [&]() -> TPoint {
        const auto                   view = TMinigameView::Make();
        const TMinigameView::TPlaces places = !view       ? TMinigameView::TPlaces()
                                                : choose(3) ? view->GetRight(0)
                                                            : view->GetWrong();
        // With no places to aim at, or one time in three, the touch lands anywhere with x from 0
        // to 1023 and y from 110 to 767. If both kinds of places exist, 4 in 9 touches aim at a
        // right one and 2 in 9 at a wrong one.
        if (places.empty() || choose(3) == 0) return {choose(1024), 110 + choose(658)}; // below the pause
        return places[size_t(choose(int(places.size())))];
    };
    for (int touch = 0; touch < kTouches && !IsOver(); ++touch) {
        const TPoint from = choosePlace(), to = choosePlace();
        const int    finger = choose(2);
        game.Press(from.x, from.y, finger);
        // This may be no frame at all, so that a press and its release reach the game between the
        // same two frames.
        game.RunFrames(choose(3));
        if (choose(3) == 0) game.Move(to.x, to.y, finger);
        game.Release(finger);
        game.RunFrames(choose(6));
        // About five times in 300 touches. The window is closed afterwards because one left over
        // the game would make IsOver() true and end the loop early.
        if (choose(60) == 0) { // and away, and back
            game.SetActive(false);
            game.RunFrames(2);
            game.SetActive(true);
            game.RunFrames(10);
            game.RunLua("CloseWindow()");
            game.RunFrames(2);
        }
    }
    // The fingers are gone now, and the game still has to finish by its own clock.
    EXPECT_TRUE(game.RunUntil(&IsOver, kLongest));
    EXPECT_EQ(game.Quit(), 0);
}

} // namespace
