/*
 * Plays the restaurant by touches, at the pace and with the mistakes of a given skill. Play runs
 * the game in short steps and, when the pause is over, makes a new view and lets Act do one thing:
 * carry guests to a table or tap the next thing of the current job. Once a job is tapped out,
 * ChooseJob collects candidates from Serve, TakeMoneyAndClear, Cook, Cheer and Tidy, and Plan
 * finds the one that begins the most rewarding sequence. mJob and mJobBefore reserve what is still
 * to be fetched; mHands and mFullAfter tell what the hands hold or will hold.
 */
#include "tests/support/robot/robot.h"

#include "game/flow/utils.h"
#include "game/progress/user_data.h"
#include "game/restaurant/seat.h"
#include "game/restaurant/waiting_line.h"

#include <algorithm>
#include <cstdio>

using namespace OV51;

static std::string Describe(const TRestaurantView::TFoods& foods) {
    std::string text = " (";
    for (const int food : foods) text += std::to_string(food) + " ";
    return text + ")";
}

void TRobot::Say(const std::string& text) const {
    if (mTalks) std::printf("%6.1f  %s\n", mClock, text.c_str());
}

void TRobot::Play(double seconds) {
    constexpr double kLook = 0.1;
    // Half a step is the tolerance here and for mWait below: 0.1 has no exact binary form, and
    // what is left over after many subtractions must not add or swallow a step.
    for (; seconds > kLook / 2 && mGame.IsRunning(); seconds -= kLook) {
        mGame.RunSeconds(kLook);
        mClock += kLook;
        mWait -= kLook;
        mSincePressed += kLook;
        // A skill whose pause is 0 lets the game run without touching anything. With a pause of
        // 0.4, the fourth look after a touch is the next that may act.
        if (mSkill.pause == 0 || mWait > kLook / 2) continue;
        mView = TView::Make();
        if (mView && !TUtils::GetInstance()->mTimer[TUtils::kGameTime].IsPaused()) Act();
    }
}

void TRobot::Act() {
    if (mTapped == mJob.taps.size() && SeatGuests()) return;
    if (mTapped == mJob.taps.size()) {
        const int left = mView->CountTasks();
        // Who plans ahead chooses the next job while one task is still open, so that Quilla does
        // not stand idle; the others wait until she has done everything. A job that stays must be
        // finished by both before anything follows.
        if (left > (mSkill.plansAhead && !mJob.stays ? 1 : 0)) return;
        const TJob next = ChooseJob();
        if (next.taps.empty()) return Wonder();
        // ChooseJob has to run before this, since it reads mJob for where she will stand and for
        // what is reserved. If a task is still open, the old job is kept so that IsTaken goes on
        // guarding its things.
        mJobBefore = left ? std::move(mJob) : TJob();
        mJob = next;
        mTapped = 0;
        // Half of the taps are dropped, rounded down: of three one remains, of one none. With
        // none, mTapped equals the size again, and the next turn chooses anew.
        if (mJob.cooks && std::bernoulli_distribution(mSkill.forgets)(mChance)) {
            Say("forgets how to cook " + std::to_string(mJob.cooks));
            mJob.taps.resize(mJob.taps.size() / 2);
            mWait = mSkill.pause;
            if (mJob.taps.empty()) return;
        }
        std::string holds;
        for (const TView::TFoods& hand : mView->GetHands()) holds += Describe(hand);
        Say(mJob.name + holds);
    }
    Tap(mJob.taps[mTapped++]);
    mWait = mSkill.pause;
}

// Who waits although nothing can be done for them? It says so when that begins.
void TRobot::Wonder() {
    // Only a line that was really written starts the pause of five seconds, so a look that finds
    // nobody unhappy delays nothing.
    constexpr int    kUnhappy = 5;
    constexpr double kPause = 5;
    if (!mTalks || mClock < mWondered + kPause) return;
    std::string text;
    for (const TView::TWish& wish : mView->GetWishes())
        if (wish.mood < kUnhappy) text += Describe(wish.foods);
    if (text.empty()) return;
    text = "knows nothing to do for who wants" + text + "; there is";
    for (const TView::TStock& each : mView->GetStock())
        if (!each.thing.endless) text += " " + std::to_string(each.food) + (each.ready ? "" : "...");
    Say(text);
    mWondered = mClock;
}

// Touches

static TPoint ToPoint(const TVec2& place) {
    return {int(place.x), int(place.y)};
}

// A point around that place where the finger meets what it wants: the nearest one.
template <class IsRight>
static bool FindPoint(const TVec2& place, TPoint& point, IsRight isRight) {
    constexpr int kStep = 8, kFarthest = 120;
    // The search goes outwards in square rings. At radius 16 the rows -16 and 16 are tried at x =
    // -16, -8, 0, 8 and 16, the rows between them only at both ends, because smaller rings have
    // covered the rest. Up to radius 120 that makes 961 points at most. When none is right, point
    // holds the last one tried and must not be used.
    for (int radius = 0; radius <= kFarthest; radius += kStep)
        for (int y = -radius; y <= radius; y += kStep)
            for (int x = -radius; x <= radius; x += std::abs(y) == radius ? kStep : std::max(2 * radius, 1)) {
                point = ToPoint(place + TVec2(float(x), float(y)));
                if (point.x >= 0 && point.x < 1024 && point.y >= 0 && point.y < 700 && isRight(point))
                    return true;
            }
    return false;
}

void TRobot::Tap(const TView::TThing& thing) {
    // Act has already counted this tap when it gets here, so a thing that cannot be reached is
    // skipped and the job goes on with its next one.
    TPoint point;
    if (!FindPoint(thing.place, point, [&](const TPoint& at) { return mView->IsReached(thing, at); }))
        return Say("  cannot reach it");
    if (std::bernoulli_distribution(mSkill.wrongTaps)(mChance)) {
        Say("  misses");
        std::uniform_int_distribution<int> way(-100, 100);
        point = {std::clamp(point.x + way(mChance), 0, 1023), std::clamp(point.y + way(mChance), 0, 690)};
    }
    mGame.Tap(point.x, point.y);
    if (!thing.byFinger) return;
    // Cook reads both values and does not offer the same station again within five seconds;
    // otherwise it would be pressed again before it had time to answer.
    mPressed = thing; // whoever answers needs a moment
    mSincePressed = 0;
}

// Guests who wait are carried to a table, best to chairs of their colours.
bool TRobot::SeatGuests() {
    // True means that the turn is used up, even if the guest did not sit down in the end. The view
    // is made anew then and may be null, so Act has to return at once. False leaves the view as it
    // was, and a job may follow.
    const std::vector<TSeat*>& seats = mView->GetSeats();
    const auto         isFree = [&](size_t seat) { return seat < seats.size() && !seats[seat]->GetGuest(); };
    const TGuestGroup* group = nullptr;
    size_t             best = 0, guest = 0;
    int                bestMatch = -1;
    size_t             kept = seats.size(); // a chair, and so the one beside it
    // The longest waiting stand in front.
    for (int place = 0; place < mView->GetLine().GetLength() && !group; ++place) {
        const TGuestGroup* each = mView->GetLine().GetGroup(place);
        if (!each || each->GetGuests().empty() || each->mLocked) continue;
        const std::vector<TGuest*>& guests = each->GetGuests();
        if (std::any_of(guests.begin(), guests.end(),
                        [](const TGuest* who) { return who->GetState() < kGuestWaits; }))
            continue;
        for (size_t seat = 0; seat < seats.size(); ++seat) {
            // Chairs 0 and 1 share a table, 2 and 3 the next, and so on. isFree also checks the
            // range, so a last chair without a partner counts as having a taken one.
            const size_t partner = seat ^ 1;
            if (!isFree(seat) || seat == kept || partner == kept) continue;
            if (guests.size() > 1 && !isFree(partner)) continue;
            for (size_t who = 0; who < guests.size(); ++who) {
                // A colour that fits counts twice the chair's combo, so that it outweighs the
                // single point for a half taken table: a lone guest gets 2 for a fitting chair of
                // combo 1, 3 if the neighbour is taken too, and 1 for the taken neighbour alone. A
                // pair is tried both ways round; 1 - who relies on groups of no more than two.
                // Equal matches keep the chair found first.
                int match =
                    seats[seat]->GetColor() == guests[who]->GetColor() ? 2 * seats[seat]->GetColorCombo() : 0;
                if (guests.size() > 1)
                    match += seats[partner]->GetColor() == guests[1 - who]->GetColor()
                                 ? 2 * seats[partner]->GetColorCombo()
                                 : 0;
                else
                    match += !isFree(partner); // whole tables are for pairs
                if (match <= bestMatch) continue;
                bestMatch = match;
                best = seat;
                guest = who;
                group = each;
            }
        }
        // Whoever comes alone would take every chair that becomes free, and a pair would never find two.
        constexpr int kContent = 8;
        // The first free chair is kept for the first discontented pair that finds no table, and
        // the test of the partner above keeps its neighbour too. Groups further back then choose
        // among the other tables. If no chair is free, kept stays at seats.size(), which means
        // none.
        if (!group && guests.size() > 1 && guests[0]->GetMood() < kContent && kept == seats.size())
            for (kept = 0; kept < seats.size() && !isFree(kept);) ++kept;
    }
    if (!group) return false;

    const TGuest& grabbed = *group->GetGuests()[guest];
    const auto    isGuest = [](const TGuest& who, const TPoint& at) {
        return Math::PointInPolygon(TVec2(float(at.x), float(at.y)) - who.GetTouchPlace(),
                                       who.GetTouchArea());
    };
    TPoint     from, to;
    const bool found = FindPoint(grabbed.GetTouchPlace() + grabbed.GetTouchArea().GetCenter(), from,
                                 [&](const TPoint& at) {
                                     if (!isGuest(grabbed, at) || !mView->IsReached({}, at)) return false;
                                     // Whoever stands nearer is in the way.
                                     for (int place = 0; place < mView->GetLine().GetLength(); ++place) {
                                         const TGuestGroup* each = mView->GetLine().GetGroup(place);
                                         if (!each) continue;
                                         for (const TGuest* other : each->GetGuests())
                                             if (other != &grabbed && isGuest(*other, at)) return false;
                                         if (each == group) break;
                                     }
                                     return true;
                                 }) &&
                       FindPoint(seats[best]->GetCustomerPosition(), to, [&](const TPoint& at) {
                           // Where chairs overlap, the first one in the list that is hit must be
                           // the wanted one. The search leaves out the last chair and so yields it
                           // when no other is hit, which keeps the result valid to dereference;
                           // the second test then makes sure that this chair is really hit.
                           return *std::find_if(seats.begin(), seats.end() - 1,
                                                [&](const TSeat* seat) {
                                                    return seat->HitTestBBoxSitting(at);
                                                }) == seats[best] &&
                                  seats[best]->HitTestBBoxSitting(at);
                       });
    if (!found) {
        Say("cannot carry a guest to seat " + std::to_string(best + 1));
        return false;
    }
    Say("seats " + std::to_string(group->GetGuests().size()) + " at " + std::to_string(best + 1) +
        (bestMatch > 1 ? ", same colour" : ""));
    mGame.Drag(from.x, from.y, to.x, to.y, 8);
    mWait = mSkill.pause;
    mView = TView::Make(); // the level may have ended meanwhile
    if (mView && !mView->GetSeats()[best]->GetGuest()) Say("  who did not sit down");
    return true;
}

// Jobs

bool TRobot::IsTaken(const TView::TThing& thing) const {
    const auto has = [&](const TJob& job) {
        return std::find(job.taps.begin(), job.taps.end(), thing) != job.taps.end();
    };
    // Without open tasks both jobs are over, and what they name is free again even though the
    // lists still hold it.
    return mView->CountTasks() > 0 && (has(mJob) || has(mJobBefore));
}

double TRobot::GetTime(TPoint from, const TView::TThings& taps) const {
    // The kitchen's aisle and the dining room are joined by a passage in the middle.
    constexpr int    kPassage = 28, kKitchen = 20;
    constexpr double kCellsPerSecond = 15, kEach = 0.1;
    double           time = 0;
    for (const TView::TThing& thing : taps) {
        if (thing.byFinger) continue;
        const TPoint to = thing.cell;
        // Within one room the way counts as steps across plus steps down; between the rooms it
        // leads over column 28. From (10, 15) to (40, 30) that is 18 + 12 across and 15 down, 45
        // cells or 3 seconds, and 0.1 for the thing itself. Things pressed from afar cost no way,
        // but the total is never less than one pause for each tap.
        const int    across = (from.y < kKitchen) == (to.y < kKitchen)
                                  ? std::abs(from.x - to.x)
                                  : std::abs(from.x - kPassage) + std::abs(to.x - kPassage);
        time += (across + std::abs(from.y - to.y)) / kCellsPerSecond + kEach;
        from = to;
    }
    return std::max(time, double(taps.size()) * mSkill.pause);
}

double TRobot::TCombo::Raise(const TJob& job) {
    static constexpr double kPoints[] = {0, 10, 30, 5};
    constexpr int           kLongest = 6;
    double                  more = 0;
    for (const EScore each : job.scores) {
        // The first of a kind earns nothing extra, the second its points once, the third twice,
        // and from the sixth on it stays at five times: for 10 points 0, 10, 20 and at most 50.
        // Another kind starts again at 1. This changes the combo itself, so Plan tries it on a
        // copy.
        length = each == kind ? std::min(length + 1, kLongest) : 1;
        kind = each;
        more += kPoints[each] * (length - 1);
    }
    return more;
}

TRobot::TJob TRobot::ChooseJob() {
    mJobs.clear();
    mHands = mView->GetHands();
    // While she is still busy, the hands on the screen are not those with which the next job
    // starts. mFullAfter tells how many will be full, and -1 stands for contents that fit no wish,
    // so Serve offers nothing from such a hand.
    if (mView->CountTasks())
        mHands = {mFullAfter > 0 ? TView::TFoods{-1} : TView::TFoods(),
                  mFullAfter > 1 ? TView::TFoods{-1} : TView::TFoods()};
    const int full = !mHands[0].empty() + !mHands[1].empty();
    Serve();
    TakeMoneyAndClear();
    Cook();
    Cheer();
    Tidy();
    // A preparation that is impossible now arrives as a job without taps. It must go before
    // planning, because Plan reads the last tap of each job.
    std::erase_if(mJobs, [](const TJob& job) { return job.taps.empty(); });

    TPlan               best;
    std::vector<size_t> chosen;
    // Who does not plan ahead compares single jobs, the others sequences of up to three. The way
    // starts where the last job ends, or at a fixed cell before the first. The 0.3 seconds at the
    // start keep the divisor in Plan above zero.
    Plan(mSkill.plansAhead ? 3 : 1, chosen, mJob.taps.empty() ? TPoint{23, 15} : mJob.taps.back().cell, full,
         mCombo, 0, 0.3, best);
    if (best.rate <= 0) return {};
    const TJob& job = mJobs[best.first];
    mCombo.Raise(job);
    if (job.treats) mTreated.insert(job.treats);
    // Jobs that empty both hands count -2 even if only one was full, so the sum is held at zero.
    mFullAfter = std::max(full + job.fullHands, 0);
    return job;
}

void TRobot::Plan(size_t depth, std::vector<size_t>& chosen, TPoint at, int full, TCombo combo, double worth,
                  double time, TPlan& best) const {
    constexpr double kFullHand = 1.5; // seconds that it will cost
    if (!chosen.empty()) {
        // Every beginning of a sequence is rated too, so a single good job can beat a longer plan.
        // Worth 60 in 2 seconds gives 30 a second; with one hand left full it is 60 / 3.5, about
        // 17. Only the first job of the best sequence is kept, as the rest is planned anew after
        // it.
        const double rate = worth / (time + kFullHand * full);
        if (rate > best.rate) best = {rate, chosen.front()};
    }
    if (chosen.size() == depth) return;
    for (size_t i = 0; i < mJobs.size(); ++i) {
        const TJob& job = mJobs[i];
        const auto  meets = [&](size_t other) { // in what only one of them can have
            // This also keeps a job from following itself, since it shares its own taps; only a
            // job whose things are all endless may be repeated.
            return std::any_of(job.taps.begin(), job.taps.end(), [&](const TView::TThing& tap) {
                return !tap.endless && std::find(mJobs[other].taps.begin(), mJobs[other].taps.end(), tap) !=
                                           mJobs[other].taps.end();
            });
        };
        // freeHands is what the job needs at its start: with one hand full, a job that needs two
        // is left out.
        if (full + job.freeHands > 2 || std::any_of(chosen.begin(), chosen.end(), meets)) continue;
        chosen.push_back(i);
        TCombo       after = combo;
        const double more = mSkill.plansAhead ? after.Raise(job) : 0;
        Plan(depth, chosen, job.taps.back().byFinger ? at : job.taps.back().cell,
             std::max(full + job.fullHands, 0), after, worth + job.worth + more, time + GetTime(at, job.taps),
             best);
        chosen.pop_back();
    }
}

static bool IsSame(const TRestaurantView::TFoods& one, const TRestaurantView::TFoods& other) {
    return std::is_permutation(one.begin(), one.end(), other.begin(), other.end());
}

// Appends to taps what must still be fetched so that the held food becomes the wished dish. On
// false, taps may already have grown, so callers must throw the list away. Taps that are there on
// entry count as spent: a second dish takes neither the same piece nor more portions than there
// are.
bool TRobot::Gather(const TView::TWish& wish, const TView::TFoods& held, TView::TThings& taps) const {
    TView::TFoods open = wish.foods;
    if (const TView::TDish dish = mView->GetDishOfTheDay();
        held.empty() && IsSame(dish.foods, open) &&
        std::count(taps.begin(), taps.end(), dish.thing) < dish.portions) {
        taps.push_back(dish.thing);
        return true;
    }
    // All that is held must belong to the wish, piece by piece: holding {2} for {1, 2, 2} leaves
    // {1, 2} to fetch, while a single food too many makes the hand useless for this guest.
    for (const int food : held) {
        const auto part = std::find(open.begin(), open.end(), food);
        if (part == open.end()) return false;
        open.erase(part);
    }
    const std::vector<TView::TStock> stock = mView->GetStock();
    for (const int food : open) {
        const auto found = std::find_if(stock.begin(), stock.end(), [&](const TView::TStock& each) {
            return each.food == food && each.ready &&
                   (each.thing.endless ||
                    (!IsTaken(each.thing) && std::find(taps.begin(), taps.end(), each.thing) == taps.end()));
        });
        if (found == stock.end()) return false;
        taps.push_back(found->thing);
    }
    return true;
}

// Two dishes in two hands become one when somebody wants them so.
static bool MixUp(const std::vector<TRestaurantView::TWish>& wishes, const TRestaurantView::TWish& one,
                  const TRestaurantView::TWish& other) {
    const auto meets = [](const TRestaurantView::TWish& wish, const TRestaurantView::TWish& dish) {
        return std::any_of(dish.foods.begin(), dish.foods.end(), [&](int food) {
            return std::find(wish.foods.begin(), wish.foods.end(), food) != wish.foods.end();
        });
    };
    // With the wishes {1}, {2} and {1, 2}, the foods 1 and 2 are not carried together, as they
    // could merge on the way. Two guests who both want {1, 2} are served one by one for the same
    // reason.
    return std::any_of(wishes.begin(), wishes.end(), [&](const TRestaurantView::TWish& wish) {
        return wish.foods.size() > 1 && meets(wish, one) && meets(wish, other);
    });
}

void TRobot::Serve() {
    const std::vector<TView::TWish> wishes = mView->GetWishes();
    // The worth rises as the mood falls: 60 at mood 10, 100 at mood 5.
    const auto worth = [](const TView::TWish& wish) { return 60.0 + 8 * (10 - wish.mood); };
    const auto isOpen = [&](const TView::TWish& wish) { return !IsTaken(wish.thing); };
    for (size_t hand = 0; hand < 2; ++hand) {
        const TView::TFoods &held = mHands[hand], &other = mHands[1 - hand];
        if (hand == 1 && held.empty()) break; // as the first one
        for (const TView::TWish& wish : wishes) {
            TView::TThings taps;
            if (!isOpen(wish) || !Gather(wish, held, taps)) continue;
            TView::TThings      one = taps;
            const TView::TThing spice = mSkill.plansAhead ? mView->GetSpice(wish.foods) : TView::TThing();
            if (spice && !IsTaken(spice)) one.push_back(spice);
            one.push_back(wish.thing);
            // Food already in the hand adds 30 for each piece, because serving it also frees the
            // hand. An empty hand must be free at the start and is empty again at the end, hence 1
            // and 0; a full one needs no free hand and gives 0 and -1.
            const double value = worth(wish) + 30 * double(held.size());
            mJobs.push_back({.name = "serves one",
                             .taps = one,
                             .worth = value,
                             .freeHands = held.empty(),
                             .fullHands = held.empty() - 1,
                             .scores = {kDelivers}});
            if (!mSkill.plansAhead) continue;
            for (const TView::TWish& second : wishes) {
                TView::TThings both = taps;
                if (&second == &wish || !isOpen(second) || MixUp(wishes, wish, second)) continue;
                if (!Gather(second, other, both)) continue;
                both.push_back(wish.thing);
                // Two wishes can belong to the same thing; one tap there is then enough for both
                // dishes.
                if (!(second.thing == wish.thing)) both.push_back(second.thing);
                mJobs.push_back({.name = "serves two",
                                 .taps = both,
                                 .worth = worth(wish) + worth(second),
                                 .freeHands = held.empty() + other.empty(),
                                 .fullHands = -2,
                                 .scores = {kDelivers, kDelivers}});
            }
        }
    }
}

void TRobot::TakeMoneyAndClear() {
    const bool   isFull = mView->GetLine().GetGroup(0) != nullptr;
    // Somebody at the front of the line needs a table, so clearing is worth more than twice as
    // much then.
    const double clear = isFull ? 50 : 20;
    const bool   juggles = TUserData::GetInstance()->mLevel.upgquilla >= 2;
    const int    plate = juggles ? 0 : 1; // of the hands; or it flies to the bin
    const int    hand =                   // that must be free all the same, but on the ship
        juggles && TUserData::GetInstance()->GetWorld() == kWorldPirateShip ? 0 : 1;
    for (const TSeat* seat : mView->GetSeats()) {
        const TView::TThing thing = mView->GetThing(*seat);
        const TGuest*       guest = seat->GetGuest();
        if (!guest || IsTaken(thing)) continue;
        const double money = 40.0 + 6 * (10 - guest->GetMood());
        if (guest->GetState() == kGuestPoses) mJobs.push_back({"takes a photo", {thing}, 40});
        if (guest->GetAccountingState() == kGuestPays) {
            // The values after the taps are worth, free hands needed, change in full hands, the
            // food cooked and the scores. Money from a guest of mood 4 is worth 40 + 36 = 76.
            mJobs.push_back({"takes money", {thing}, money, 0, 0, 0, {kCashes}});
            // The dishes can be taken as soon as the guest has turned to go.
            if (mSkill.plansAhead)
                mJobs.push_back({"takes money and clears",
                                 {thing, thing},
                                 money + clear,
                                 hand,
                                 plate,
                                 0,
                                 {kCashes, kClears}});
        }
        if (guest->GetState() == kGuestLeftDishes) {
            // Who plans ahead keeps the plate in her hand, and Tidy offers the way to the bin as a
            // job of its own, so that something else can come between. For the others that way
            // belongs to the job, unless no plate stays in the hand.
            if (mSkill.plansAhead || !plate)
                mJobs.push_back({"clears a table", {thing}, clear, hand, plate, 0, {kClears}});
            else
                mJobs.push_back({"clears a table", {thing, mView->GetBin()}, clear, 1, 0, 0, {kClears}});
        }
    }
}

// What helps those who must wait
void TRobot::Cheer() {
    int waiting = 0;
    for (int place = 0; place < mView->GetLine().GetLength(); ++place)
        if (const TGuestGroup* group = mView->GetLine().GetGroup(place))
            waiting += int(group->GetGuests().size());
    const TView::TThing help = mView->GetHelp();
    if (help && !IsTaken(help)) mJobs.push_back({"calls the apprentice", {help}, 80});
    const TView::TThing jukebox = mView->GetJukebox();
    if (waiting > 2 && jukebox && !IsTaken(jukebox))
        mJobs.push_back(
            {.name = "tunes the jukebox", .taps = {jukebox}, .worth = 20.0 * waiting, .stays = true});

    // Whoever has left is forgotten: the next guest may lie at the same address.
    const std::vector<TSeat*>& seats = mView->GetSeats();
    // This has to stand before the return for missing coffee, so that the list is cleaned even
    // when no cup is ready.
    std::erase_if(mTreated, [&](const TGuest* guest) {
        return std::none_of(seats.begin(), seats.end(),
                            [&](const TSeat* seat) { return seat->GetGuest() == guest; });
    });
    const TView::TThing coffee = mView->GetCoffee();
    if (!coffee || IsTaken(coffee)) return;
    for (const TSeat* seat : seats) {
        constexpr int       kPatient = 5;
        const TGuest*       guest = seat->GetGuest();
        const TView::TThing thing = mView->GetThing(*seat);
        // A cup is offered from mood 5 down and is then worth 40, rising to 80 at mood 0. The
        // guest enters mTreated only when ChooseJob really takes the job.
        if (guest && guest->GetAccountingState() == kGuestOrdered && guest->GetMood() <= kPatient &&
            !IsTaken(thing) && !mTreated.count(guest)) // one cup each
            mJobs.push_back({.name = "brings coffee",
                             .taps = {coffee, thing},
                             .worth = 8.0 * (10 - guest->GetMood()),
                             .freeHands = 1,
                             .treats = guest});
    }
}

void TRobot::Cook() {
    // What is wanted, less what is there or on its way
    std::vector<int> missing;
    TView::TDish     dish = mView->GetDishOfTheDay();
    // The right side of the condition runs only for wishes that equal the dish, so each of those
    // uses up one portion. With two portions and three such guests, only the foods of the third
    // count as missing.
    for (const TView::TWish& wish : mView->GetWishes())
        if (!IsSame(wish.foods, dish.foods) || dish.portions-- <= 0)
            missing.insert(missing.end(), wish.foods.begin(), wish.foods.end());
    const auto strike = [&](int food) {
        const auto found = std::find(missing.begin(), missing.end(), food);
        if (found != missing.end()) missing.erase(found);
    };
    // Counted before anything is struck off, so that it shows demand and not shortage. It is
    // repeated at each choice of a job, so a wish that stays open weighs more; CookAhead uses the
    // shares.
    for (const int food : missing) ++mWished[food];
    const std::vector<TView::TStock> stock = mView->GetStock();
    for (const TView::TStock& each : stock) {
        // An endless food is never missing, however many want it. Any other piece covers one wish,
        // even while it is still being made, or the same food would be cooked twice.
        if (each.thing.endless)
            std::erase(missing, each.food);
        else
            strike(each.food);
    }
    for (const TView::TFoods& hand : mHands) std::for_each(hand.begin(), hand.end(), strike);

    // What the open jobs are cooking may not show in the stock yet.
    if (mView->CountTasks())
        for (const TJob* job : {&mJob, &mJobBefore}) strike(job->cooks);

    TView::TThings taken;
    for (const TJob* job : {&mJob, &mJobBefore})
        for (const TView::TThing& thing : job->taps)
            if (IsTaken(thing)) taken.push_back(thing);
    const std::vector<TView::TWish> wishes = mView->GetWishes();
    const auto isLeftOver = [&](const TView::TStock& each) { // more of it lies about than anybody wants
        const auto isSame = [&](const TView::TStock& other) { return other.food == each.food; };
        const auto wants = [&](const TView::TWish& wish) {
            return std::find(wish.foods.begin(), wish.foods.end(), each.food) != wish.foods.end();
        };
        // Three pieces of a food that two wishes contain leave one over. A wish counts once here,
        // even if it names the food twice.
        return each.ready && !each.thing.endless && !IsTaken(each.thing) &&
               std::count_if(stock.begin(), stock.end(), isSame) >
                   std::count_if(wishes.begin(), wishes.end(), wants);
    };
    for (const int food : missing) {
        const TView::TThings taps = mView->GetPreparation(food, taken);
        int                  mood = 10; // of who has waited longest for it
        for (const TView::TWish& wish : wishes)
            if (std::find(wish.foods.begin(), wish.foods.end(), food) != wish.foods.end())
                mood = std::min(mood, wish.mood);
        // The guest in the worst mood who wants the food sets the worth: 110 at mood 5.
        // Preparations of more than one tap need a free hand.
        mJobs.push_back(
            {"cooks " + std::to_string(food), taps, 70.0 + 8 * (10 - mood), taps.size() > 1, 0, food});
        const auto leftOver = std::find_if(stock.begin(), stock.end(), [&](const TView::TStock& each) {
            return isLeftOver(each) && mView->StandsInTheWay(each, food);
        });
        // Room is made only when the food cannot be prepared now. What is left over goes to the
        // bin first; only without such a piece does the next step take a needed one into the hand.
        if (taps.empty() && leftOver != stock.end())
            mJobs.push_back({"makes room", {leftOver->thing, mView->GetBin()}, 40, 1, -2});
        // Else all stations may hold one half of a dish and wait for the other.
        const auto half = std::find_if(stock.begin(), stock.end(), [&](const TView::TStock& each) {
            return each.ready && !each.thing.endless && !IsTaken(each.thing) && each.food != food &&
                   mView->StandsInTheWay(each, food);
        });
        if (taps.empty() && leftOver == stock.end() && half != stock.end())
            mJobs.push_back({"takes " + std::to_string(half->food) + " along", {half->thing}, 60, 1, 1});
    }
    if (mSkill.plansAhead && missing.empty()) CookAhead(stock, taken); // or it would block the stove
    for (const TView::TThing& request : mView->GetRequests())
        if (!IsTaken(request) && !(request == mPressed && mSincePressed < 5))
            mJobs.push_back({"sees to a station", {request}, request.byFinger ? 30.0 : 12.0});
    for (const TView::TThing& spoilt : mView->GetSpoilt())
        if (!IsTaken(spoilt))
            mJobs.push_back({"throws burnt food away", {spoilt, mView->GetBin()}, 40, 1, -2});
}

// Somebody reads the menu and will soon order what others have ordered most.
void TRobot::CookAhead(const std::vector<TView::TStock>& stock, const TView::TThings& taken) {
    const std::vector<TSeat*>& seats = mView->GetSeats();
    const auto                 readers = std::count_if(seats.begin(), seats.end(), [](const TSeat* seat) {
        return seat->GetGuest() && seat->GetGuest()->GetAccountingState() == kGuestReads;
    });
    int                        wished = 0;
    for (const auto& [food, times] : mWished) wished += times;
    for (const auto& [food, times] : mWished) {
        const bool isThere =
            std::any_of(stock.begin(), stock.end(),
                        [food = food](const TView::TStock& each) { return each.food == food; });
        // Only foods with at least a quarter of the demand are cooked ahead: of the counts 6, 3
        // and 1, the first two pass, as 24 and 12 reach 10 but 4 does not. With two readers the
        // first is worth 40 * 6 / 10 * 2 = 48. An empty mWished skips the loop, so nothing is
        // divided by zero.
        if (!readers || isThere || 4 * times < wished || mJob.cooks == food) continue; // it would burn
        const TView::TThings taps = mView->GetPreparation(food, taken);
        mJobs.push_back({"cooks ahead " + std::to_string(food), taps, 40.0 * times / wished * double(readers),
                         taps.size() > 1, 0, food});
    }
}

// What is in her hands and of no use to anybody
void TRobot::Tidy() {
    const bool isDirty = mFullAfter > 0 && mView->CountTasks();
    for (int hand = 0; hand < 2; ++hand) {
        const TView::TFoods& held = mHands[size_t(hand)];
        if (held.empty() || (mView->CountTasks() && !isDirty)) continue;
        // The view knows the hands as they are now, so it is asked for a use only when she has
        // nothing left to do.
        const TView::TThing use = mView->CountTasks() ? TView::TThing() : mView->GetUse(hand, {});
        if (use) mJobs.push_back({"puts it in", {use}, 40, 0, -1});
        // What nobody wants is in the way of everything else.
        const std::vector<TView::TWish> wishes = mView->GetWishes();
        const bool                      isWanted =
            held[0] > 0 && std::any_of(wishes.begin(), wishes.end(), [&](const TView::TWish& wish) {
                return std::all_of(held.begin(), held.end(), [&](int food) {
                    return std::find(wish.foods.begin(), wish.foods.end(), food) != wish.foods.end();
                });
            });
        // With both hands full, even wanted food may go, but at 10 it yields to nearly every other
        // job. Unwanted food counts 60, while what is no food, such as a -1, also counts 10.
        const bool blocksHer = !mHands[0].empty() && !mHands[1].empty();
        if (!isWanted || blocksHer)
            mJobs.push_back(
                {"throws it away", {mView->GetBin()}, held[0] < 0 || isWanted ? 10.0 : 60.0, 0, -2});
    }
}
