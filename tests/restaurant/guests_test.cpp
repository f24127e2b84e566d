// The life of a guest, which is the same in both families: each test runs with the guests of the log ride and with those of
// the pirate ship.

#include "game/restaurant/guest_pictures.h"
#include "tests/restaurant/families.h"

using namespace OV51;

namespace {

// Takes guests from the line to the cleared table by passing time and by the heroine's visits, and
// checks at each station their state, their mood and what the level has counted. Seat leads a new
// guest to the state a test begins with, Run lets time pass for the guests handed to it and for no
// others, and mFamily brings things, clears tables and knows whether an order is open. Score and
// counters are shared by the guests of one test, so what an earlier one cost is still in them when
// a later one is checked.
class Guests : public BothFamilies {
protected:
    // One who sits and does this
    std::unique_ptr<TGuest> Seat(EGuestState state, int type = 0, EThing order = kDish) {
        // Only the sitting down is forced. The later states are reached as in play, so that order,
        // mood and waiting time fit them: the menu is read, the order given, the thing brought and
        // eaten up.
        auto guest = Make(type, order);
        Run(*guest, 0.25);
        guest->SetState(kGuestReads);
        if (state == kGuestReads) return guest;
        Run(*guest, 3.1);
        Run(*guest, 0.25); // its cloud is there
        EXPECT_EQ(guest->GetState(), kGuestOrdered);
        if (state == kGuestOrdered) return guest;
        // Written either way, so that the end of the meal depends on the state asked for: with the
        // wish the guest goes on to kGuestWantsDessert, without it to kGuestPays.
        guest->mWantsDessert = state == kGuestWantsDessert;
        EXPECT_TRUE(mFamily->Bring(*guest, order));
        // For kGuestEatsDish the bringing is enough. What follows the meal needs the time below,
        // as a dish takes 6 seconds.
        if (state == guest->GetState()) return guest;
        Run(*guest, 6.25);
        EXPECT_EQ(guest->GetState(), state);
        return guest;
    }
    static void Run(std::initializer_list<TGuest*> guests, double seconds) {
        // A 64th is exact in binary, so the sum of the frames does not drift. The loop rounds up
        // to whole frames: 0.25 seconds are 16 of them, 0.1 seconds are 7, which makes 0.109375.
        constexpr float kFrame = 1 / 64.0f;
        // The guests take turns within each frame, so that those who act on each other live
        // through the same time side by side.
        for (double t = 0; t < seconds; t += kFrame)
            for (TGuest* guest : guests) guest->Update(kFrame);
    }
    static void Run(TGuest& guest, double seconds) { Run({&guest}, seconds); }
};

INSTANTIATE_FOR_BOTH_FAMILIES(Guests);

TEST_P(Guests, PatienceIsATenthOfAnEveningForEachHeart) {
    const auto waits = Make();
    // In the line a heart lasts 5 seconds: one is gone after 5.3, the tenth after 50.3. Leaving
    // costs 50 points, here and again at the table below.
    Run(*waits, 5 + 0.3);
    EXPECT_EQ(waits->GetMood(), 9);
    Run(*waits, 45);
    EXPECT_EQ(waits->GetState(), kGuestLeavesLine);
    EXPECT_EQ(Level().levelscore, 950);
    Run(*waits, 0.25);
    EXPECT_EQ(waits->GetState(), kGuestGone);

    const auto seated = Seat(kGuestOrdered);
    EXPECT_TRUE(mFamily->IsOrderOpen());
    // At the table a heart lasts 10 seconds. What the guest has already waited inside Seat counts
    // too, so the tenth heart goes a little before these waits add up to 100.
    Run(*seated, 99);
    EXPECT_EQ(seated->GetMood(), 1);
    Run(*seated, 0.75);
    EXPECT_EQ(seated->GetState(), kGuestLeavesAngry);
    EXPECT_FALSE(mFamily->IsOrderOpen());
    EXPECT_EQ(Level().levelscore, 900);
    EXPECT_EQ(Level().customerslostonqueue, 1);
    EXPECT_EQ(Level().customerslostontable, 1);
    EXPECT_EQ(Level().customerstotal, 2);
}

TEST_P(Guests, WhatIsBroughtIsTakenOrRefused) {
    // A refused thing leaves the state as it was. Coffee is taken in each of these states but the
    // meal's, and empty hands, which are kNothing, only count where a wish can be declined or
    // money collected.
    const struct {
        EGuestState state;
        EThing      thing;
        bool        taken;
        EGuestState then;
    } cases[] = {
        {kGuestReads, kDish, false, kGuestReads},
        {kGuestReads, kNothing, false, kGuestReads},
        {kGuestReads, kCoffee, true, kGuestGlad},
        {kGuestOrdered, kDish, true, kGuestEatsDish},
        {kGuestOrdered, kOtherDish, false, kGuestOrdered},
        {kGuestOrdered, kNothing, false, kGuestOrdered},
        {kGuestOrdered, kCoffee, true, kGuestGlad},
        {kGuestEatsDish, kDish, false, kGuestEatsDish},
        {kGuestWantsDessert, kDessert, true, kGuestEatsDessert},
        {kGuestWantsDessert, kNothing, true, kGuestLeavesHappy}, // it was only a wish
        {kGuestWantsDessert, kCoffee, true, kGuestLeavesHappy},
        {kGuestPays, kNothing, true, kGuestLeavesHappy},
        {kGuestPays, kCoffee, true, kGuestLeavesHappy},
    };
    for (const auto& each : cases) {
        const auto guest = Seat(each.state);
        EXPECT_EQ(mFamily->Bring(*guest, each.thing), each.taken) << each.state << " gets " << each.thing;
        EXPECT_EQ(guest->GetState(), each.then) << each.state << " gets " << each.thing;
    }

    const auto leaves = Seat(kGuestPays);
    // Taking the money with empty hands is what starts the leaving.
    mFamily->Bring(*leaves, kNothing);
    EXPECT_FALSE(mFamily->Bring(*leaves, kCoffee)); // it would stay for ever
    EXPECT_EQ(leaves->GetState(), kGuestLeavesHappy);
}

TEST_P(Guests, AReactionInterruptsNothing) {
    const auto guest = Seat(kGuestOrdered);
    // The reaction to the coffee lies over the order: GetState shows the reaction,
    // GetAccountingState the state beneath. The 8 seconds before it and the 2 after it add up to
    // more than the 10 a heart lasts; had the wait begun anew, the mood would still be 10.
    Run(*guest, 8);
    mFamily->Bring(*guest, kCoffee);
    EXPECT_EQ(guest->GetAccountingState(), kGuestOrdered);
    Run(*guest, 0.1);
    EXPECT_EQ(guest->GetState(), kGuestOrdered);
    EXPECT_TRUE(mFamily->IsOrderOpen());
    Run(*guest, 2);
    EXPECT_EQ(guest->GetMood(), 9); // the old wait has gone on

    mFamily->Bring(*guest, kCoffee);
    EXPECT_EQ(guest->GetState(), kGuestGlad);
    // The dish is taken in the midst of the reaction, as if the guest still showed its order.
    EXPECT_TRUE(mFamily->Bring(*guest, kDish));
    EXPECT_EQ(guest->GetState(), kGuestEatsDish);
    EXPECT_FALSE(mFamily->IsOrderOpen());

    // Leaving out of a reaction, it takes its order along too
    const auto angry = Seat(kGuestOrdered);
    angry->SetState(kGuestAnnoyed);
    // Ten hearts at once empty the mood, and the guest leaves within the call, without any time
    // passing.
    angry->DecreaseMood(10);
    EXPECT_EQ(angry->GetState(), kGuestLeavesAngry);
    EXPECT_FALSE(mFamily->IsOrderOpen());
}

TEST_P(Guests, TheTableWaitsToBeCleared) {
    const struct {
        EThing order;
        double eats;
        int    price;
    } cases[] = {{kDish, 6, 100}, {kCola, 2, 20}, {kSnack, 4, 10}};
    for (const auto& each : cases) {
        const auto guest = Seat(kGuestOrdered, 0, each.order);
        mFamily->Bring(*guest, each.order);
        // Nothing can be cleared while the guest still eats.
        EXPECT_FALSE(mFamily->Clear(*guest));
        Run(*guest, each.eats + 0.1);
        EXPECT_EQ(guest->GetState(), kGuestPays);
        const int before = Level().levelscore;
        mFamily->Bring(*guest, kNothing);
        EXPECT_EQ((Level().levelscore - before) % each.price, 0); // a combo multiplies it
        // A difference of 0 would pass the check above as well, so this one proves that something
        // was paid.
        EXPECT_GT(Level().levelscore, before);
        // Time to walk out. The dishes stay behind and keep the guest in being until they are
        // cleared; the second Clear finds nothing more to take.
        Run(*guest, 5);
        EXPECT_EQ(guest->GetState(), kGuestLeftDishes);
        EXPECT_TRUE(mFamily->Clear(*guest));
        EXPECT_FALSE(mFamily->Clear(*guest));
        Run(*guest, 0.1);
        EXPECT_EQ(guest->GetState(), kGuestGone);
    }
}

TEST_P(Guests, SomeWantMore) {
    const auto content = Seat(kGuestWantsDessert);
    // A wish that nobody fulfils lapses within these 8 seconds and costs no heart.
    Run(*content, 8.1);
    EXPECT_EQ(content->GetState(), kGuestPays);
    EXPECT_EQ(content->GetMood(), 10);

    const auto cross = Seat(kGuestOrdered);
    // Set by hand, since Seat returns from kGuestOrdered before it touches the wish. With six
    // hearts lost the guest pays nevertheless.
    cross->mWantsDessert = true;
    cross->DecreaseMood(6);
    mFamily->Bring(*cross, kDish);
    Run(*cross, 6.1);
    EXPECT_EQ(cross->GetState(), kGuestPays);

    // The first dish is eaten up and a second order follows, unless the mood is too low: with
    // seven hearts lost the next one pays at once.
    const auto bigEater = Seat(kGuestEatsDish, kGuestBigEater);
    Run(*bigEater, 6.1);
    EXPECT_EQ(bigEater->GetState(), kGuestOrdered);
    const auto unhappy = Seat(kGuestEatsDish, kGuestBigEater);
    unhappy->DecreaseMood(7);
    Run(*unhappy, 6.1);
    EXPECT_EQ(unhappy->GetState(), kGuestPays);
}

TEST_P(Guests, MoodRisesWithGoodServiceAndNotBeyondTen) {
    const auto quick = Seat(kGuestOrdered, 1);
    // From 10 down to 5, and the quick dish gives one back. Nine more would make 15, which is cut
    // to 10.
    quick->DecreaseMood(5);
    mFamily->Bring(*quick, kDish);
    EXPECT_EQ(quick->GetMood(), 6);
    quick->IncreaseMood(9, true);
    EXPECT_EQ(quick->GetMood(), 10);

    const auto slow = Seat(kGuestOrdered, 1);
    // After 5.5 seconds the service no longer earns a heart, though the wait has not cost one yet.
    Run(*slow, 5.5);
    slow->DecreaseMood(5);
    mFamily->Bring(*slow, kDish);
    EXPECT_EQ(slow->GetMood(), 5);

    slow->mDenyDecreaseMood = true;
    slow->DecreaseMood(5);
    EXPECT_EQ(slow->GetMood(), 5);
}

TEST_P(Guests, APauseStopsThem) {
    const auto guest = Seat(kGuestReads);
    TUtils::GetInstance()->mTimer[TUtils::kGameTime].Pause(true);
    Run(*guest, 20);
    // Not only time stands still: a change of state that is asked for during the pause is dropped
    // too.
    guest->SetState(kGuestOrdered);
    EXPECT_EQ(guest->GetState(), kGuestReads);
    const auto late = Make(); // it must not stand in the line for ever
    TUtils::GetInstance()->mTimer[TUtils::kGameTime].Pause(false);
    Run(*late, 0.3);
    EXPECT_EQ(late->GetState(), kGuestWaits);
}

TEST_P(Guests, NeighboursAreDisturbedOrCharmed) {
    for (const int type : {int(kGuestWithPhone), int(kGuestCharmer)}) {
        const auto up = Seat(kGuestOrdered), noisy = Seat(kGuestOrdered, type), down = Seat(kGuestOrdered, 1);
        noisy->SetNeighbourUp(up.get());
        noisy->SetNeighbourDown(down.get());
        // Down to 7, so that a gain of two still shows below the limit of ten. The charmer leaves
        // both at 9; the phone takes one heart from the upper guest and none from the lower, who
        // is of type 1.
        for (TGuest* guest : {up.get(), down.get()}) guest->DecreaseMood(3);
        // Only the noisy one gets this time. The neighbours' own patience does not run, so a
        // change in their mood comes from the noise alone.
        Run(*noisy, 4);
        EXPECT_EQ(noisy->GetState(), kGuestNoisy);
        const bool charms = type == kGuestCharmer;
        EXPECT_EQ(up->GetState(), charms ? kGuestCharmed : kGuestAnnoyed);
        EXPECT_EQ(down->GetState(), charms ? kGuestCharmed : kGuestOrdered); // who does not mind
        Run({up.get(), down.get()}, 0.1);
        EXPECT_EQ(up->GetMood(), charms ? 9 : 6);
        EXPECT_EQ(down->GetMood(), charms ? 9 : 7);
        Run(*noisy, 2.1);
        EXPECT_EQ(noisy->GetState(), kGuestOrdered);
    }
}

TEST_P(Guests, BothPosersGoBackHoweverThePhotoEnds) {
    const struct {
        const char*                           how;
        std::function<void(TGuest*, TGuest*)> end;
        int                                   mood;
    } cases[] = {
        {"by itself",
         [](TGuest* star, TGuest* fan) {
             Run({star, fan}, 5.1);
         },
         5},
        {"the heroine takes it", [](TGuest* star, TGuest*) { star->PhotoShot(); }, 7},
        {"of the other one", [](TGuest*, TGuest* fan) { fan->PhotoShot(); }, 7},
        {"the star is called away", [](TGuest* star, TGuest*) { star->SetState(kGuestLeavesAngry); }, 5},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.how);
        const auto star = Seat(kGuestReads, kGuestCelebrity), fan = Seat(kGuestReads);
        star->SetNeighbourDown(fan.get());
        fan->SetNeighbourUp(star.get());
        fan->SetLeftDir(true);
        // Keeps both at their menus, so that neither orders before the photo begins.
        star->mDenyOrder = fan->mDenyOrder = true;
        fan->DecreaseMood(5);
        Run({star.get(), fan.get()}, 1.1);
        ASSERT_EQ(star->GetState(), kGuestPoses);
        ASSERT_EQ(fan->GetState(), kGuestPoses);
        // The fan came with 5 hearts. In spite of these three it ends with 5 when no picture is
        // taken and with 7 when one is, whichever of the two was tapped.
        fan->DecreaseMood(3);
        star->mDenyOrder = fan->mDenyOrder = false;
        each.end(star.get(), fan.get());
        // The star is free at once, while the fan is given a few frames to notice.
        EXPECT_NE(star->GetState(), kGuestPoses);
        Run(*fan, 0.1);
        EXPECT_NE(fan->GetState(), kGuestPoses);
        EXPECT_EQ(fan->GetMood(), each.mood);
    }

    auto       star = Seat(kGuestReads, kGuestCelebrity);
    const auto fan = Seat(kGuestReads);
    star->SetNeighbourDown(fan.get());
    fan->SetNeighbourUp(star.get());
    Run({star.get(), fan.get()}, 1.1);
    ASSERT_EQ(fan->GetState(), kGuestPoses);
    // The star is destroyed in the middle of the photo. The fan must be back at its menu without
    // any update, and neither a late PhotoShot nor ten more seconds may lead it to the neighbour
    // that is gone.
    star.reset();
    EXPECT_EQ(fan->GetState(), kGuestReads);
    fan->PhotoShot();
    Run(*fan, 10);
}

TEST_P(Guests, APresentNeedsAMealAndAGoodMood) {
    const struct {
        EThing order;
        int    loses;
        double waits; // for the heroine to take the money
        // GetParam() is false for the pirate ship, so the last case expects the present there and
        // not on the log ride, where nine seconds of waiting lose it.
        bool   there;
    } cases[] = {
        {kDish, 0, 0, true},
        {kDish, 6, 0, false},
        {kCola, 0, 0, false},
        {kDish, 0, 9, !GetParam()}, // on the pirate ship it waits
    };
    for (const auto& each : cases) {
        const auto star = Seat(kGuestOrdered, kGuestCelebrity, each.order);
        star->mPowerUp = kBonusHearts;
        star->DecreaseMood(each.loses);
        mFamily->Bring(*star, each.order);
        Run(*star, 6.1 + each.waits);
        mFamily->Bring(*star, kNothing);
        EXPECT_EQ(star->mPowerUp != 0, each.there) << each.order << " after " << each.waits;
    }
}

TEST_P(Guests, AFingerFindsThemWhereTheyStand) {
    const auto guest = Make();
    guest->SetPosition({100, 200});
    EXPECT_FALSE(guest->HitTest({100, 180})); // it has not come yet
    Run(*guest, 0.3);
    EXPECT_TRUE(guest->HitTest({100, 180}));
    EXPECT_EQ(guest->GetState(), kGuestTouched);
    // HitTest is more than a question: a hit sets kGuestTouched, and a miss afterwards releases
    // the guest. The next update then puts it back to waiting.
    EXPECT_FALSE(guest->HitTest({120, 180}));
    EXPECT_EQ(guest->GetState(), kGuestReleased);
    Run(*guest, 0.1);
    EXPECT_EQ(guest->GetState(), kGuestWaits);
}

TEST_P(Guests, ReadOnWhileALessonForbidsToOrder) {
    const auto guest = Seat(kGuestReads);
    guest->mDenyOrder = true;
    Run(*guest, 10);
    EXPECT_EQ(guest->GetState(), kGuestReads);
    guest->mDenyOrder = false;
    // Four frames are enough, because the reading time has run on while the order was forbidden
    // and does not begin anew.
    Run(*guest, 0.05);
    EXPECT_EQ(guest->GetState(), kGuestOrdered) << "the menu has been read";
}

TEST_P(Guests, EachTypeReadsItsOwnElement) {
    TGuestConfig config;
    config.Load(9);
    EXPECT_EQ(config.grumbleDelay, 7);
    EXPECT_EQ(config.read.maximum, 2);
    EXPECT_EQ(config.sitWait.minimum, 10); // for each point
    EXPECT_EQ(config.moodForDessert, 5);
    // Types count from 0 and their folders from 1.
    EXPECT_EQ(GetGuestFolder(9), "customers/10/");
}

} // namespace
