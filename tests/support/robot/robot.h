#pragma once

#include "tests/support/game_driver.h"
#include "tests/support/robot/restaurant_view.h"

#include <random>

// Plays a level as a person does: it looks, decides, and touches the screen, one touch after another.
//
//   TRobot robot(game, TRobot::kGood);
//   while (...) robot.Play(1);                                           a second of the game
//
// It does one job at a time: serve what is ready, take money, clear tables, cook what is wanted. Of those that are open it
// takes the one that brings most for the way.
class TRobot {
public:
    struct TSkill {
        const char* name;
        double      pause;     // seconds between two touches; 0: it never touches anything
        double      wrongTaps; // share of them that hit something else
        bool plansAhead;       // cooks before it is asked, carries two things, and taps on while Quilla walks
    };
    static constexpr TSkill kGood{"good", 0.4, 0, true};
    static constexpr TSkill kOrdinary{"ordinary", 0.9, 0.1, false};
    static constexpr TSkill kIdle{"idle", 0, 0, false};

    TRobot(TGameDriver& game, const TSkill& skill)
        : mGame(game)
        , mSkill(skill) {}

    void Play(double seconds);

    bool mTalks = false; // says what it does

private:
    using TView = TRestaurantView;
    struct TJob {
        std::string    name;
        TView::TThings taps;
        double         worth = 0;
    };

    void Act();
    bool SeatGuests();
    TJob ChooseJob();
    void Consider(TJob job);

    // Each considers its jobs
    void Serve();
    void TakeMoneyAndClear();
    void Cook();
    void Tidy();

    // Taps that bring a dish together in one hand that already holds some of it; empty with `possible` false: not yet
    bool   Gather(const TView::TWish& wish, const TView::TFoods& held, TView::TThings& taps);
    double GetTime(const TView::TThings& taps) const;

    bool Tap(const TView::TThing& thing);
    bool IsTaken(const TView::TThing& thing) const;
    void Say(const std::string& text) const;

    TGameDriver&           mGame;
    const TSkill           mSkill;
    std::mt19937           mChance{5};
    double                 mWait = 0;
    std::unique_ptr<TView> mView; // of this moment

    TJob                       mJob, mJobBefore; // what is being tapped or walked, and so spoken for
    size_t                     mTapped = 0;      // of mJob
    std::vector<TView::TFoods> mHands;           // when Quilla has done what she was told
    TJob                       mBest;
    double                     mBestRate = 0;
};
