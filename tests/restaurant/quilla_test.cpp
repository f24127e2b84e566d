// Quilla among the tables of both families.

#include "tests/restaurant/families.h"

using namespace OV51;

namespace {

// Checks how Quilla serves guests and works off her tasks, with the same tests for both families
// through mFamily. Seat places a guest and brings him to the wanted state; then Give fills her
// hands, Send stands for a tap on a seat, and RunFloor or Update lets time pass. The outcome is
// read from the guests' states, whose order matters: from kGuestLeavesHappy upwards a guest has
// paid.
class QuillaServes : public BothFamilies {
protected:
    TSeat* Seat(EGuestState state, const TPoint& cell = {23, 15}) { // with a guest who does this
        TSeat* seat = mFamily->AddSeat(kColorNone, cell);
        seat->SetCustomer(Make(0, kSnack));
        // He reads for 3 seconds and eats for 4, so 3.3 and 4.1 end just behind each change. For
        // any other state nothing is done, so only one that a guest has directly after sitting
        // down passes the check below.
        if (state == kGuestPays) {
            RunFloor(3.3);
            EXPECT_TRUE(mFamily->Bring(*seat->GetGuest(), kSnack));
            RunFloor(4.1);
        }
        EXPECT_EQ(seat->GetGuest()->GetState(), state);
        return seat;
    }
};

INSTANTIATE_FOR_BOTH_FAMILIES(QuillaServes);

TEST_P(QuillaServes, MoneyNeedsNoHand) {
    for (const EGuestState mood :
         {kGuestPays, kGuestNoisy}) { // also of one who does something else meanwhile
        SCOPED_TRACE(mood);
        // Each case starts on a fresh floor, or guests and things of the last one would still be
        // there.
        Reopen();
        TSeat* const seat = Seat(kGuestPays);
        mFamily->AddQuilla();
        mFamily->Give(kDish);
        mFamily->Give(kCola);
        RunFloor(0.3);
        ASSERT_TRUE(mFamily->Holds(kDish) && mFamily->Holds(kCola));
        mFamily->Send(seat);
        // Changed after the tap and before she arrives, so she was sent to a paying guest but may
        // find a noisy one.
        seat->GetGuest()->SetState(mood);
        RunFloor(0.1);
        EXPECT_GE(seat->GetGuest()->GetState(), kGuestLeavesHappy);
        // Both hands were full all the time, and taking the money must not cost her either thing.
        EXPECT_TRUE(mFamily->Holds(kDish) && mFamily->Holds(kCola));
    }
}

TEST_P(QuillaServes, AWishCountsBeforeItsBubbleIsThere) {
    TSeat* const  seat = Seat(kGuestReads);
    TGuest* const guest = seat->GetGuest();
    guest->mWantsDessert = true;
    mFamily->AddQuilla();
    mFamily->Give(kSnack);
    const auto serve = [&](EGuestState wish, EGuestState then) {
        // Goes frame by frame, for 320 frames or 5 seconds at most, and stops in the very frame in
        // which the wish appears. A coarser step would give the bubble time to show up.
        for (int frame = 0; frame < 64 * 5 && guest->GetState() != wish; ++frame) mFamily->Update(1 / 64.0f);
        mFamily->Send(seat);
        RunFloor(0.1);
        EXPECT_EQ(guest->GetState(), then);
    };
    serve(kGuestOrdered, kGuestEatsSnack);
    serve(kGuestWantsDessert, kGuestLeftDishes); // without one she takes the money
}

TEST_P(QuillaServes, CoffeeComesFirstAndTheDishWithTheNextVisit) {
    TSeat* const seat = Seat(kGuestReads);
    RunFloor(3.3);
    ASSERT_EQ(seat->GetGuest()->GetState(), kGuestOrdered);
    mFamily->AddQuilla();
    mFamily->Give(kCoffee);
    mFamily->Give(kSnack);
    // Two taps for two visits: the first is used up by the coffee, the second by the snack.
    mFamily->Send(seat);
    mFamily->Send(seat);
    int coffees = 0;
    for (int frame = 0; frame < 64 && seat->GetGuest()->GetState() != kGuestEatsSnack; ++frame) {
        mFamily->Update(1 / 64.0f);
        // Counts the frames in which the coffee is gone but the snack still in her hand. One such
        // frame proves that they were not handed over together.
        coffees += !mFamily->Holds(kCoffee) && mFamily->Holds(kSnack);
    }
    EXPECT_GT(coffees, 0);
    EXPECT_EQ(seat->GetGuest()->GetState(), kGuestEatsSnack);
    EXPECT_FALSE(mFamily->Holds(kCoffee) || mFamily->Holds(kSnack));
}

// Each guest is tapped so often; she stands some way off. Whoever comes after him must not be forgotten.
TEST_P(QuillaServes, ATapTooManyCostsNothing) {
    // Tasks are what must remain of the taps: an ordered snack makes one of two taps, snack and
    // coffee make two of three, and a paying guest keeps two of three.
    const struct {
        EGuestState state;
        EThing      first, second;
        int         taps, tasks;
    } cases[] = {
        {kGuestOrdered, kSnack, kNothing, 2, 1}, {kGuestOrdered, kSnack, kCoffee, 2, 2},
        {kGuestOrdered, kSnack, kCoffee, 3, 2},  {kGuestPays, kNothing, kNothing, 3, 2},
        {kGuestPays, kSnack, kNothing, 3, 2},    {kGuestReads, kCoffee, kNothing, 2, 1},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::to_string(each.state) + " with " + std::to_string(each.first) + " and " +
                     std::to_string(each.second));
        Reopen();
        TSeat* const other = Seat(kGuestPays, {30, 15});
        // A guest who is to have ordered begins by reading and gets there in the next line; Seat
        // itself cannot bring him that far.
        TSeat* const seat = Seat(each.state == kGuestPays ? kGuestPays : kGuestReads, {28, 15});
        if (each.state == kGuestOrdered) RunFloor(3.3);
        ASSERT_EQ(seat->GetGuest()->GetState(), each.state);
        mFamily->AddQuilla();
        // Relies on kNothing being zero, so that an empty hand is skipped.
        for (const EThing thing : {each.first, each.second})
            if (thing) mFamily->Give(thing);
        RunFloor(0.2);
        for (int tap = 0; tap < each.taps; ++tap) mFamily->Send(seat);
        EXPECT_EQ(mFamily->CountTasks(), each.tasks);
        // Sent last, so any superfluous task kept for the first seat would delay this guest beyond
        // the second he is given.
        mFamily->Send(other);
        RunFloor(1);
        EXPECT_GE(other->GetGuest()->GetState(), kGuestLeavesHappy);
        EXPECT_EQ(mFamily->CountTasks(), 0);
    }
}

TEST_P(QuillaServes, SheWaitsASecondForAGuest) {
    constexpr float kMeal = 4, kMenu = 3;
    // The field left is how long the guest still needs when he is tapped. 0.8 lies within her
    // patience and 1.3 beyond it; a reader is worth waiting for only with his snack in her hand,
    // not with empty hands or a cola.
    const struct {
        bool   eats;
        float  left;
        EThing held;
        bool   waits;
    } cases[] = {
        {true, 0.8f, kNothing, true},   {true, 1.3f, kNothing, false}, {false, 0.8f, kSnack, true},
        {false, 0.8f, kNothing, false}, {false, 0.8f, kCola, false},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::string(each.eats ? "eats" : "reads") + " for " + std::to_string(each.left));
        Reopen();
        TSeat* const next = Seat(kGuestPays);
        TSeat* const seat = mFamily->AddSeat(kColorNone);
        mFamily->AddQuilla();
        if (each.held) mFamily->Give(each.held);
        seat->SetCustomer(Make(0, kSnack));
        if (each.eats) {
            RunFloor(kMenu + 0.2f);
            ASSERT_TRUE(mFamily->Bring(*seat->GetGuest(), kSnack));
        }
        // Stops short of the change by the time left: 4 - 0.8 = 3.2 seconds into the meal, or 3 -
        // 0.8 = 2.2 into the menu.
        RunFloor((each.eats ? kMeal : kMenu) - each.left);
        mFamily->Send(seat);
        mFamily->Send(next);
        RunFloor(1.2);
        // 1.2 seconds cover a wait of 0.8 and both visits, so the second guest has paid by now
        // exactly in the cases where she waits.
        EXPECT_EQ(next->GetGuest()->GetState() >= kGuestLeavesHappy, each.waits);
        if (each.waits) {
            // After waiting, the one who ate has paid, while the one who read has only been given
            // his snack.
            EXPECT_EQ(seat->GetGuest()->GetState() >= kGuestLeavesHappy, each.eats);
            EXPECT_FALSE(mFamily->Holds(kSnack));
        }
    }
}

TEST_P(QuillaServes, APhotoThatIsOverCostsOneTap) {
    TSeat* const next = Seat(kGuestPays, {30, 15});
    mFamily->AddSeat(kColorNone);
    TSeat* const star = mFamily->AddSeat(kColorNone, {28, 15});
    TSeat* const friends = mFamily->AddSeat(kColorNone, {28, 15});
    star->SetCustomer(Make(kGuestCelebrity, kSnack));
    friends->SetCustomer(Make(0, kSnack));
    // Called once both are seated, since the star poses for the friends beside him.
    TPlaceHolder::GetInstance()->UpdateCustomerLinks();
    RunFloor(1.2);
    ASSERT_EQ(star->GetGuest()->GetState(), kGuestPoses);
    mFamily->AddQuilla();
    mFamily->Send(star);
    mFamily->Send(next);
    // The photo ends after the tap and before any time has passed, so she arrives at a guest who
    // no longer poses. That visit may be lost, but the one to the next guest may not.
    star->GetGuest()->RestoreOldState();
    RunFloor(1);
    EXPECT_GE(next->GetGuest()->GetState(), kGuestLeavesHappy);
}

TEST_P(QuillaServes, AnOrderBeatsAsSoonAsSheIsToldToBringIt) {
    TSeat* const seat = Seat(kGuestReads, {5, 15});
    RunFloor(3.3);
    mFamily->AddQuilla();
    const TGuest* const guest = seat->GetGuest();
    // Runs 12 frames, less than a fifth of a second, and wants the same answer in each, so the
    // blinking must start with the first frame after the tap.
    const auto          walk = [&](bool blinks) {
        for (int frame = 0; frame < 12; ++frame) {
            mFamily->Update(1 / 64.0f);
            EXPECT_EQ(guest->IsOrderBlinking(), blinks) << frame;
        }
        EXPECT_FALSE(mFamily->Holds(kSnack)) << "so far it is only a plan";
        EXPECT_EQ(guest->GetState(), kGuestOrdered);
    };
    mFamily->Give(kCola, 60);
    mFamily->Send(seat);
    // A cola is not what he ordered, so being sent with it leaves the order still.
    walk(false);
    mFamily->Forget();
    mFamily->Give(kSnack, 60);
    mFamily->Send(seat);
    walk(true);
    // Dropping the plan must also stop the blinking, which the last walk checks.
    mFamily->Forget();
    walk(false);
}

TEST_P(QuillaServes, TenQuickTapsAreDoneInTheirOrder) {
    std::vector<TSeat*> seats;
    // Seats stand 6 cells apart, from 5 to 59, so the order of the taps sends her back and forth
    // across the floor.
    for (int i = 0; i < 10; ++i) seats.push_back(mFamily->AddSeat(kColorNone, {5 + 6 * i, 15}));
    for (TSeat* seat : seats) seat->SetCustomer(Make(0, kSnack));
    RunFloor(3.3);
    // The food comes without her, so all ten reach paying together before she enters.
    for (TSeat* seat : seats) EXPECT_TRUE(mFamily->Bring(*seat->GetGuest(), kSnack));
    RunFloor(4.1);
    mFamily->AddQuilla();
    // Names each seat once and follows neither the row nor the distance, so serving the nearest
    // first would show.
    const std::vector<int> taps = {7, 0, 3, 9, 1, 8, 2, 6, 4, 5};
    for (const int tap : taps) mFamily->Send(seats[size_t(tap)]);

    std::vector<int> paid;
    for (int frame = 0; frame < 64 * 20; ++frame) {
        mFamily->Update(1 / 64.0f);
        // A guest stays in the paid states for many frames, hence the search that enters him only
        // the first time.
        for (int i = 0; i < 10; ++i)
            if (const TGuest* guest = seats[size_t(i)]->GetGuest();
                guest->GetState() >= kGuestLeavesHappy &&
                std::find(paid.begin(), paid.end(), i) == paid.end())
                paid.push_back(i);
    }
    // Compares the whole list, so a guest left out after 20 seconds fails as surely as one served
    // out of turn.
    EXPECT_EQ(paid, taps);
}

} // namespace
