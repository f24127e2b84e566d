// From the waiting line to the seats, in both families.

#include "engine/text/text_graphic.h"
#include "tests/restaurant/families.h"

using namespace OV51;

namespace {

// Short words stand in for the hints of the line, so that GetHint() can tell them apart by their
// whole text.
constexpr char kStrings[] = "<Strings><Row><Data>need_1_seat</Data><Data>one</Data></Row>"
                            "<Row><Data>need_2_seats</Data><Data>two</Data></Row>"
                            "<Row><Data>clear_dishes_sit</Data><Data>clear</Data></Row></Strings>";

// So wide that each reaches the middle of who stands beside it
constexpr char kBoxes[] = "<customers_boxes><bbox_stand x1='-42' y1='-50' x2='42' y2='-50' x3='42' y3='0' "
                          "x4='-42' y4='0'/></customers_boxes>";

// Each test runs for both families, on six seats without a colour. Seats 1 and 2, 3 and 4, 5 and 6
// face each other at one table. A test opens a timetable, then presses on a guest, moves over a
// seat and lets go, as a finger would. Seats are named by their number here, so seat 3 is
// mSeats[2].
class Line : public BothFamilies {
protected:
    Line()
        : BothFamilies(
              {{"localization/en/strings.xml", kStrings},
               {"assets/config/c_customers_boxes.xml", kBoxes},
               {"assets/config/pirate_ship/scores.xml", "<scores color='10' penalty='-50' dish='100'/>"}}) {
        AddSeats();
    }
    void AddSeats() {
        for (int i = 0; i < 6; ++i) mFamily->AddSeat(kColorNone);
    }

    // No entry has a time, so nobody waits for the one before, and without a count each guest is a
    // group of his own.
    static std::string Customers(int count, int color = 1) { // all at once; each a group
        std::string lines = "<line1>";
        for (int i = 1; i <= count; ++i)
            lines += "<customer" + std::to_string(i) + " order_1='4' color='" + std::to_string(color) + "'/>";
        return lines + "</line1>";
    }
    // The count of the first entry takes the second guest into the group, though he has another
    // colour.
    static std::string Pair() {
        return "<line1><customer1 count='2' order_1='4' color='1'/><customer2 order_1='4' "
               "color='2'/></line1>";
    }
    // Place 0 is the front of the line. An empty list means that nobody stands there, so check the
    // size before taking a guest from it.
    std::vector<TGuest*> GetGroup(int place = 0) const {
        const TGuestGroup* group = mLine->GetGroup(place);
        return group ? group->GetGuests() : std::vector<TGuest*>();
    }
    void Open(const std::string& timetable) {
        mLine = &OpenLine(timetable);
        RunFloor(1.5); // they are there
    }

    // A guest's place is at the feet, so the finger goes 20 points higher, into the box.
    // OnMouseDown() is given no position: HitLine() has to find the guest first. A miss ends only
    // this helper, not the test that called it.
    void Press(const TGuest* guest) {
        const TVec2 place = guest->GetPlace();
        ASSERT_TRUE(mFamily->HitLine({int(place.x), int(place.y) - 20}));
        mLine->OnMouseDown();
    }
    static constexpr int kFloor = 0;
    // The finger is 3 points beside the seat, at 303 for seat 3, so a guest carried by the finger
    // can never be taken for one who is shown on the seat. The floor, at 1010, lies beyond the
    // last seat.
    void                 MoveOver(int seat) { mLine->OnMouseMove({seat ? 100 * seat + 3 : 1010, 600}); }
    void                 Drag(const TGuest* guest, int seat) {
                        Press(guest);
                        MoveOver(seat);
                        mLine->OnMouseUp();
    }
    // Compares places and not who owns the seat, so it also finds a guest who only tries a seat
    // and has not been put down yet.
    int FindSeat(const TGuest* guest) const { // where it is shown; 0: on none
        for (const TSeat* seat : mFamily->mSeats) {
            const TVec2 way = seat->GetCustomerPosition() - guest->GetPlace();
            if (way.x == 0 && way.y == 0) return seat->GetNumber();
        }
        return 0;
    }
    // Joins all the hints that can be seen, so two at once would read as "onetwo" and fail the
    // comparison.
    static std::string GetHint() {
        std::string hint;
        for (const auto& sprite : TSpriteHolder::GetInstance()->GetChildren())
            if (const auto* text = dynamic_cast<const TSpriteText*>(sprite.get()); text && text->IsVisible())
                for (const char* known : {"one", "two", "clear"})
                    if (text->mText->GetText() == known) hint += known;
        return hint;
    }

    // The line opened last; null until a test has opened one.
    TWaitingLine* mLine = nullptr;
};

INSTANTIATE_FOR_BOTH_FAMILIES(Line);

TEST_P(Line, APairTriesOneTableAfterAnother) {
    Open(Pair());
    ASSERT_EQ(GetGroup().size(), 2u);
    TGuest* const first = GetGroup()[0];
    TGuest* const held = GetGroup()[1]; // the finger may take either
    const TVec2   home = first->GetPlace(), beside = held->GetPlace();
    Press(held);
    // Each step names the seat under the finger, the seats on which the held guest and the other
    // one must be shown, and the hint. Over 3 the held one sits on 3 and the other on 4; over 4 it
    // is the other way round.
    const struct {
        int         over, held, other;
        const char* hint;
    } steps[] = {
        {3, 3, 4, ""},    {4, 4, 3, ""}, // they change places
        {1, 0, 0, "two"},                // who sits behind looks for a seat before the first
        {1, 1, 2, ""},    {6, 6, 5, ""}, {kFloor, 0, 0, ""}, {5, 5, 6, ""}, {kFloor, 0, 0, ""},
    };
    for (const auto& step : steps) {
        MoveOver(step.over);
        EXPECT_EQ(FindSeat(held), step.held) << "over " << step.over;
        EXPECT_EQ(FindSeat(first), step.other) << "over " << step.over;
        EXPECT_EQ(GetHint(), step.hint) << "over " << step.over;
        EXPECT_EQ(held->GetState(), step.held ? kGuestTriesSeat : kGuestWaits);
        const float finger = step.over ? 100.0f * float(step.over) + 3 : 1010;
        // Without a seat the guest hangs exactly at the finger; on a seat he is at the chair, 3
        // points away from it.
        EXPECT_EQ(held->GetPlace().x == finger, step.held == 0);
        RunFloor(0.1);
    }
    // Let go over the floor, both return to the places they had before, and the line keeps them.
    mLine->OnMouseUp();
    EXPECT_EQ(first->GetPlace().y, home.y);
    EXPECT_EQ(first->GetPlace().x, home.x);
    EXPECT_EQ(held->GetPlace().x, beside.x);
    EXPECT_FALSE(mLine->EmptyQueue());

    // Let go over a seat, the pair leaves the line: the held guest gets the seat under the finger
    // and the other the one across.
    Drag(held, 2);
    RunFloor(0.1);
    EXPECT_TRUE(mLine->EmptyQueue());
    EXPECT_EQ(mFamily->mSeats[1]->GetGuest(), held);
    EXPECT_EQ(mFamily->mSeats[0]->GetGuest(), first);
    EXPECT_EQ(held->GetState(), kGuestReads);
}

TEST_P(Line, TheFingerTakesWhomItTouches) {
    Open(Pair());
    for (TGuest* guest : GetGroup()) {
        Press(guest);
        MoveOver(3);
        EXPECT_EQ(FindSeat(guest), 3);
        // Back to the floor before letting go, or the pair would sit down and leave nobody for the
        // second round.
        MoveOver(kFloor);
        mLine->OnMouseUp();
    }
}

TEST_P(Line, WhoDoesNotFitIsToldWhy) {
    enum EThere { kNobody, kGuest, kDishes };
    // Here is seat 3, under the finger, and across is seat 4. One guest needs only the first, so a
    // neighbour does not matter to him. A pair needs both, and is told "two" even when only dishes
    // are in the way.
    const struct {
        bool        pair;
        EThere      here, across;
        const char* hint;
    } cases[] = {
        {false, kNobody, kGuest, ""},    {false, kGuest, kNobody, "one"}, {false, kDishes, kNobody, "clear"},
        {true, kNobody, kNobody, ""},    {true, kNobody, kGuest, "two"},  {true, kGuest, kNobody, "two"},
        {true, kNobody, kDishes, "two"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::string(each.pair ? "a pair" : "one") + ", " + std::to_string(each.here) + ", " +
                     std::to_string(each.across));
        // Whoever sat down or left dishes in the case before would spoil the next one, so each
        // begins in a new restaurant with new seats.
        Reopen();
        AddSeats();
        // Dishes cannot be put on a seat directly: a guest has to be served, eat and be visited
        // again with empty hands. The waits leave time for each stage, and the last check shows
        // whether they still suffice.
        const auto fill = [&](TSeat* seat, EThere there) {
            if (there == kNobody) return;
            seat->SetCustomer(Make(0, kSnack));
            if (there == kGuest) return;
            RunFloor(3.3);
            EXPECT_TRUE(mFamily->Bring(*seat->GetGuest(), kSnack));
            RunFloor(4.2);
            mFamily->Bring(*seat->GetGuest(), kNothing);
            RunFloor(0.5);
            EXPECT_EQ(seat->GetGuest()->GetState(), kGuestLeftDishes);
        };
        fill(mFamily->mSeats[2], each.here);
        fill(mFamily->mSeats[3], each.across);
        Open(each.pair ? Pair() : Customers(1));
        Press(GetGroup()[0]);
        MoveOver(3);
        EXPECT_EQ(GetHint(), each.hint);
        mLine->OnMouseUp();
        EXPECT_EQ(GetHint(), "");
        RunFloor(0.1);
        // An empty hint means that they fitted, and then they must have left the line; with a hint
        // they must still be in it.
        EXPECT_EQ(mLine->EmptyQueue(), *each.hint == 0);
    }
}

TEST_P(Line, APauseTakesThemOutOfTheAir) {
    for (const int over : {kFloor, 3}) {
        Reopen();
        AddSeats();
        Open(Pair());
        TGuest* const held = GetGroup()[1];
        const TVec2   home = held->GetPlace();
        Press(held);
        MoveOver(over);
        if (over) held->IncreaseMood(1, false); // it must not stay seated
        TUtils::GetInstance()->mTimer[TUtils::kGameTime].Pause(true);
        // No time passes between this call and the checks, so LetGo() itself has to put the guest
        // back, from the finger as well as from a seat he was trying.
        mLine->LetGo();
        EXPECT_EQ(held->GetPlace().x, home.x);
        EXPECT_EQ(held->GetState(), kGuestWaits);
        TUtils::GetInstance()->mTimer[TUtils::kGameTime].Pause(false);
        Drag(held, 3); // the next tap counts
        RunFloor(0.1);
        EXPECT_EQ(mFamily->mSeats[2]->GetGuest(), held);
    }
}

TEST_P(Line, ATapIsGreetedOnce) {
    Open(Customers(1));
    TGuest* const guest = GetGroup()[0];
    Press(guest);
    EXPECT_EQ(guest->GetState(), kGuestTouched);
    // The greeting outlasts the finger by a moment and then ends by itself, so the guest waits
    // again a tenth of a second later.
    mLine->OnMouseUp();
    RunFloor(0.1);
    EXPECT_EQ(guest->GetState(), kGuestWaits);
}

TEST_P(Line, WhoWaitsOverATableSitsDownOnceItIsFree) {
    mFamily->mSeats[2]->SetCustomer(Make(0, kSnack));
    Open(Customers(1));
    TGuest* const held = GetGroup()[0];
    Press(held);
    MoveOver(3);
    EXPECT_EQ(GetHint(), "one");
    // With his mood gone the seated guest leaves. The finger does not move meanwhile, so the line
    // has to notice the free seat by itself and take the hint away.
    mFamily->mSeats[2]->GetGuest()->DecreaseMood(10);
    RunFloor(0.5);
    EXPECT_EQ(GetHint(), "");
    mLine->OnMouseUp();
    EXPECT_EQ(mFamily->mSeats[2]->GetGuest(), held);
}

// Either of the two may lose patience first. The pair costs one penalty of 50 but counts as two
// lost customers.
TEST_P(Line, APairLeavesTogether) {
    for (const size_t first : {0, 1}) {
        Open(Pair());
        const int before = Level().levelscore, lost = Level().customerslostonqueue;
        GetGroup()[first]->DecreaseMood(10);
        RunFloor(0.5);
        EXPECT_NE(GetGroup().size(), 2u);
        EXPECT_EQ(Level().levelscore, before - 50) << first;
        EXPECT_EQ(Level().customerslostonqueue, lost + 2) << first;
    }
}

TEST_P(Line, WhoLosesPatienceInTheAirIsGone) {
    Open(Pair());
    TGuest* const held = GetGroup()[0];
    Press(held);
    MoveOver(3);
    held->DecreaseMood(10);
    EXPECT_EQ(held->GetState(), kGuestLeavesLine);
    RunFloor(0.05);
    // The finger is still down after its guest has gone. Moving and letting go must then seat
    // nobody, not even the companion.
    MoveOver(3);
    mLine->OnMouseUp();
    RunFloor(0.5);
    EXPECT_TRUE(mLine->EmptyQueue());
    for (const TSeat* seat : mFamily->mSeats) EXPECT_FALSE(seat->GetGuest());
    // The level stands at 1000 before the penalty of 50.
    EXPECT_EQ(Level().levelscore, 950); // one penalty for both
}

// The line has three places, so two of the five guests have to wait outside until somebody is
// seated.
TEST_P(Line, GroupsMoveUpAndWaitForRoom) {
    Open(Customers(5));
    RunFloor(1);
    for (int place = 0; place < 3; ++place) ASSERT_EQ(GetGroup(place).size(), 1u) << place;
    const TGuest* const first = GetGroup(2)[0];
    EXPECT_EQ(first->GetPlace().y, 400);
    Drag(GetGroup(0)[0], 1);
    // A tenth of a second is enough: the two behind have moved up and the fourth guest already
    // stands at the back.
    RunFloor(0.1);
    EXPECT_EQ(GetGroup(2).size(), 1u) << "the next one has come at once";
    EXPECT_NE(GetGroup(0)[0], GetGroup(1)[0]);
    RunFloor(0.5);
    mLine->ForceCustomer(5); // there is no room; it must not wait for ever
    // Four guests are left for seats 2 to 5. The pause after each lets the others move up to the
    // front, where the next one is taken.
    for (int seat = 2; seat <= 5; ++seat) {
        ASSERT_FALSE(GetGroup(0).empty());
        Drag(GetGroup(0)[0], seat);
        RunFloor(0.6);
    }
    EXPECT_TRUE(mLine->EmptyQueue());
    mLine->ForceCustomer(1); // all have come
    EXPECT_TRUE(mLine->EmptyQueue());
}

// So nobody moves away from a finger, and those who wait longest are seen best.
TEST_P(Line, WhoComesStandsBehind) {
    // The second entry takes the third along as a pair, due after 2 seconds, and the fourth comes
    // 2 seconds after them. So 1.5 seconds show the first alone, and 5 more show all three groups.
    mLine = &OpenLine(
        "<line1><customer1 order_1='4' color='1'/><customer2 count='2' time='2' order_1='4' color='2'/>"
        "<customer3 order_1='4' color='3'/><customer4 time='2' order_1='4' color='4'/></line1>");
    RunFloor(1.5);
    const TGuest* const first = GetGroup()[0];
    EXPECT_EQ(first->GetPlace().y, 700);
    RunFloor(5);
    EXPECT_EQ(first->GetPlace().y, 700);
    ASSERT_EQ(GetGroup(1).size(), 2u);
    // The middle between the two is compared, as neither stands on the place itself; single guests
    // have theirs at 50.
    EXPECT_EQ((GetGroup(1)[0]->GetPlace().x + GetGroup(1)[1]->GetPlace().x) / 2, 60) << "a pair has its own";
    TGuest* const last = GetGroup(2)[0];
    EXPECT_EQ(last->GetPlace().x, 50);
    EXPECT_EQ(last->GetPlace().y, 400);
    // The box reaches 42 points to each side, and at the back of the line half of that, 21. So 20
    // is a hit and 22 a miss.
    const auto isHit = [&](int x) { return mFamily->HitLine({x, 400 - 10}); };
    EXPECT_TRUE(isHit(50 + 20));
    EXPECT_FALSE(isHit(50 + 22)) << "it is half as large there";
    Drag(GetGroup(0)[0], 1);
    RunFloor(0.1);
    EXPECT_EQ(GetGroup(1)[0], last);
    // The places lie at 700, 500 and 400 from front to back, so he has moved up by one.
    EXPECT_EQ(last->GetPlace().y, 500);
}

TEST_P(Line, ALiftedGuestWaitsOn) {
    Open(Customers(2));
    TGuest* const lifted = GetGroup(0)[0];
    TGuest* const left = GetGroup(1)[0];
    const int     before = left->GetMood();
    // Four rounds of 4 seconds, by turns over the floor and over a seat. He is always let go over
    // the floor, so he stays in the line and can be lifted again.
    for (int i = 0; i < 4; ++i) {
        Press(lifted);
        MoveOver(i % 2 ? 3 : kFloor);
        RunFloor(2);
        MoveOver(kFloor);
        mLine->OnMouseUp();
        RunFloor(2);
    }
    EXPECT_LT(left->GetMood(), before - 1);
    // Being in the air or trying a seat neither spares his patience nor costs more of it than
    // standing in the line.
    EXPECT_EQ(lifted->GetMood(), left->GetMood());
}

TEST_P(Line, ALessonKeepsItShut) {
    mLine = &OpenLine(Customers(2));
    mFamily->LockLine(true);
    RunFloor(3);
    EXPECT_TRUE(mLine->EmptyQueue());
    // The lock holds back the timetable, but a guest who is called for still comes.
    mLine->ForceCustomer(1);
    RunFloor(0.5);
    ASSERT_EQ(GetGroup().size(), 1u);
    // Two separate switches keep guests from being picked up. Each is turned off again before the
    // next check, so the last hit shows that neither has left anything behind.
    mLine->SetDenyPickup(true);
    const TVec2 place = GetGroup()[0]->GetPlace();
    EXPECT_FALSE(mFamily->HitLine({int(place.x), int(place.y) - 20}));
    mLine->SetDenyPickup(false);
    mLine->SetLockCustomers(true, 1);
    EXPECT_FALSE(mFamily->HitLine({int(place.x), int(place.y) - 20}));
    mLine->SetLockCustomers(false, 1);
    EXPECT_TRUE(mFamily->HitLine({int(place.x), int(place.y) - 20}));
}

TEST_P(Line, OnlyAnOpenRestaurantLetsGuestsIn) {
    Open(Customers(2));
    EXPECT_FALSE(mLine->EmptyQueue());
    // The same timetable has just filled the line, so only the time that has run out can keep it
    // empty now.
    mLine = &OpenLine(Customers(2));
    TUserData::GetInstance()->mTimeLeft = 0;
    RunFloor(3);
    EXPECT_TRUE(mLine->EmptyQueue());
}

TEST_P(Line, GuestsInTheirColourCountMoreEachTime) {
    TSeat* const seat = mFamily->mSeats[0];
    // Seats a new guest on the same chair each time and returns only the points for the colour, as
    // nothing else happens in between.
    const auto   sit = [&](int color) { // what it brings
        const int before = Level().levelscore;
        seat->SetCustomer(Make(0, kDish, color));
        return Level().levelscore - before;
    };
    EXPECT_EQ(sit(kColorRed), 0); // the chair takes the colour
    EXPECT_EQ(seat->GetColor(), kColorRed);
    // The first red guest only coloured the chair. Each further one counts 10 more than the last,
    // up to 40.
    for (const int points : {10, 20, 30, 40, 40}) EXPECT_EQ(sit(kColorRed), points);
    EXPECT_EQ(sit(kColorBlue), 0);
    EXPECT_EQ(seat->GetColor(), kColorBlue);
    // Another colour begins a new combo at 1 and earns nothing yet; the next blue guest gets the
    // first 10.
    EXPECT_EQ(seat->GetColorCombo(), 1);
    EXPECT_EQ(sit(kColorBlue), 10);
    // Somebody without a colour takes the chair's at the rides, and gives it his on the ship.
    EXPECT_EQ(sit(kColorNone), GetParam() ? 20 : 0);
    EXPECT_EQ(seat->GetColor(), GetParam() ? kColorBlue : kColorNone);
}

} // namespace
