#pragma once

#include "tests/support/game_driver.h"
#include "tests/support/robot/restaurant_view.h"

#include <random>

// A player who hits out: taps and drags on everything in a restaurant where all has been bought, faster than Quilla can
// follow. Between two outbursts the robot plays sensibly, so that there are guests, dishes and cars to hit.
//
//   TWildPlayer player(game, seed);
//   player.PlayEvening(10, 500);
//   EXPECT_EQ(player.GetFaults(), "");
class TWildPlayer {
public:
    TWildPlayer(TGameDriver& game, unsigned seed)
        : mGame(game)
        , mChance(seed) {}

    // From the board before the level to the one after it; afterwards she only cares for the guests. The number of touches.
    int PlayEvening(int level, int touches);

    const std::string& GetFaults() const { return mFaults; } // one a line

private:
    void Touch();
    void Run(int frames);
    void CheckHands();
    void CheckRest(); // what must be so a while after the last touch
    void Report(const std::string& fault);

    OV51::TPoint ChoosePlace();
    int          Choose(int below) { return std::uniform_int_distribution<int>(0, below - 1)(mChance); }

    TGameDriver& mGame;
    std::mt19937 mChance;
    std::string  mFaults;

    size_t mFoodInHands = 0, mWishes = 0;
};
