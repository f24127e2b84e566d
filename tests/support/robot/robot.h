#pragma once

#include "tests/support/game_driver.h"
#include "tests/support/robot/restaurant_view.h"

#include <map>
#include <random>
#include <set>

// Plays a level as a person does: it looks, decides, and touches the screen, one touch after another.
//
//   TRobot robot(game, TRobot::kGood);
//   while (...) robot.Play(1);                                           a second of the game
//
// It does one job after another: serve what is ready, take money, clear tables, cook what is wanted. Of those that are open it
// takes the one that brings most for the way, and a good player looks a few jobs ahead.
class TRobot {
public:
    struct TSkill {
        const char* name;
        double      pause;      // seconds between two touches; 0: it never touches anything
        double      wrongTaps;  // share of them that hit something else
        bool        plansAhead; // cooks before it is asked, carries two things, taps on while Quilla walks
        double      forgets;    // share of the recipes that it stops at half
    };
    static constexpr TSkill kGood{"good", 0.4, 0, true, 0};
    static constexpr TSkill kOrdinary{"ordinary", 0.9, 0.1, false, 0};
    static constexpr TSkill kSlow{"slow", 2, 0.03, false, 0.05}; // but careful
    static constexpr TSkill kBeginner{"beginner", 2, 0.1, false, 0.2};
    static constexpr TSkill kIdle{"idle", 0, 0, false, 0};

    TRobot(TGameDriver& game, const TSkill& skill, unsigned chance = 1)
        : mGame(game)
        , mSkill(skill)
        , mChance(chance) {}

    void Play(double seconds);

    bool mTalks = false; // says what it does

private:
    using TView = TRestaurantView;
    enum EScore { kNothing, kDelivers, kCashes, kClears }; // the same again is worth more each time
    struct TJob {
        std::string         name = {};
        TView::TThings      taps = {};
        double              worth = 0;
        int                 freeHands = 0;    // that it needs
        int                 fullHands = 0;    // more of them afterwards; -2: none any more
        int                 cooks = 0;        // this food, or none
        std::vector<EScore> scores = {};      // one after another
        const TGuest*       treats = nullptr; // to coffee
        bool                stays = false;    // until it is done; called away she would break off
    };
    struct TCombo {
        EScore kind = kNothing;
        int    length = 0;

        double Raise(const TJob& job); // the points that it brings on top
    };

    void Act();
    bool SeatGuests();
    TJob ChooseJob();

    // Each finds jobs
    void Serve();
    void TakeMoneyAndClear();
    void Cheer();
    void Cook();
    void CookAhead(const std::vector<TView::TStock>& stock, const TView::TThings& taken);
    void Tidy();

    // The best way to go on: what the jobs bring in the time that they take
    struct TPlan {
        double rate = 0;
        size_t first = 0;
    };
    void Plan(size_t depth, std::vector<size_t>& chosen, OV51::TPoint at, int full, TCombo combo,
              double worth, double time, TPlan& best) const;

    // Adds the taps that bring a dish together in a hand that already holds some of it; false: not all of it is there
    bool   Gather(const TView::TWish& wish, const TView::TFoods& held, TView::TThings& taps) const;
    double GetTime(OV51::TPoint from, const TView::TThings& taps) const;

    void Tap(const TView::TThing& thing);
    bool IsTaken(const TView::TThing& thing) const;
    void Say(const std::string& text) const;
    void Wonder();

    TGameDriver&           mGame;
    const TSkill           mSkill;
    std::mt19937           mChance;
    double                 mClock = 0, mWait = 0; // seconds since it began, until the next touch
    double                 mWondered = 0;
    std::unique_ptr<TView> mView; // of this moment

    TView::TThing              mPressed; // by the finger, so long ago
    double                     mSincePressed = 0;
    TCombo                     mCombo;
    std::set<const TGuest*>    mTreated;
    TJob                       mJob, mJobBefore; // what is being tapped or walked, and so spoken for
    size_t                     mTapped = 0;      // of mJob
    int                        mFullAfter = 0;   // hands, when Quilla has done what she was told
    std::vector<TView::TFoods> mHands;           // then
    std::vector<TJob>          mJobs;            // open now
    std::map<int, int>         mWished;          // how often each food was
};
