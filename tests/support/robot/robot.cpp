#include "tests/support/robot/robot.h"

#include "game/flow/utils.h"
#include "game/progress/user_data.h"
#include "game/restaurant/seat.h"
#include "game/restaurant/waiting_line.h"

#include <algorithm>
#include <cstdio>

using namespace OV51;

void TRobot::Say(const std::string& text) const {
    if (mTalks) std::printf("%6.1f  %s\n", double(TUserData::GetInstance()->mTimeLeft), text.c_str());
}

void TRobot::Play(double seconds) {
    constexpr double kLook = 0.1;
    for (; seconds > 0 && mGame.IsRunning(); seconds -= kLook) {
        mGame.RunSeconds(kLook);
        mWait -= kLook;
        if (mSkill.pause == 0 || mWait > 0) continue;
        mView = TView::Make();
        if (mView && !TUtils::GetInstance()->mTimer[TUtils::kGameTime].IsPaused()) Act();
    }
}

void TRobot::Act() {
    if (mTapped == mJob.taps.size() && SeatGuests()) return;
    if (mTapped == mJob.taps.size()) {
        const int left = mView->CountTasks();
        if (left > (mSkill.plansAhead ? 1 : 0)) return;
        const TJob next = ChooseJob();
        if (next.taps.empty()) return;
        mJobBefore = left ? std::move(mJob) : TJob();
        mJob = next;
        mTapped = 0;
        Say(mJob.name);
    }
    Tap(mJob.taps[mTapped++]);
    mWait = mSkill.pause;
}

// Touches

static TPoint ToPoint(const TVec2& place) {
    return {int(place.x), int(place.y)};
}

// A point around that place where the finger meets what it wants: the nearest one.
template <class IsRight>
static bool FindPoint(const TVec2& place, TPoint& point, IsRight isRight) {
    constexpr int kStep = 8, kFarthest = 120;
    for (int radius = 0; radius <= kFarthest; radius += kStep)
        for (int y = -radius; y <= radius; y += kStep)
            for (int x = -radius; x <= radius; x += std::abs(y) == radius ? kStep : std::max(2 * radius, 1)) {
                point = ToPoint(place + TVec2(float(x), float(y)));
                if (point.x >= 0 && point.x < 1024 && point.y >= 0 && point.y < 700 && isRight(point))
                    return true;
            }
    return false;
}

bool TRobot::Tap(const TView::TThing& thing) {
    TPoint point;
    if (!FindPoint(thing.place, point, [&](const TPoint& at) { return mView->IsReached(thing, at); })) {
        Say("  cannot reach it");
        return false;
    }
    if (std::bernoulli_distribution(mSkill.wrongTaps)(mChance)) {
        Say("  misses");
        std::uniform_int_distribution<int> way(-100, 100);
        point = {std::clamp(point.x + way(mChance), 0, 1023), std::clamp(point.y + way(mChance), 0, 690)};
    }
    mGame.Tap(point.x, point.y);
    return true;
}

// Guests who wait are carried to a table, best to chairs of their colours.
bool TRobot::SeatGuests() {
    const std::vector<TSeat*>& seats = mView->GetSeats();
    const auto         isFree = [&](size_t seat) { return seat < seats.size() && !seats[seat]->GetGuest(); };
    const TGuestGroup* group = nullptr;
    size_t             best = 0, guest = 0;
    int                bestMatch = -1;
    // The longest waiting stand at the far end.
    for (int place = mView->GetLine().GetLength(); place-- > 0 && !group;) {
        const TGuestGroup* each = mView->GetLine().GetGroup(place);
        if (!each || each->GetGuests().empty() || each->mLocked) continue;
        const std::vector<TGuest*>& guests = each->GetGuests();
        if (std::any_of(guests.begin(), guests.end(),
                        [](const TGuest* who) { return who->GetState() < kGuestWaits; }))
            continue;
        for (size_t seat = 0; seat < seats.size(); ++seat) {
            const size_t partner = seat ^ 1;
            if (!isFree(seat) || (guests.size() > 1 && !isFree(partner))) continue;
            for (size_t who = 0; who < guests.size(); ++who) {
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
                                     for (int place = 0; place < mView->GetLine().GetLength(); ++place)
                          if (const TGuestGroup* each = mView->GetLine().GetGroup(place))
                              for (const TGuest* other : each->GetGuests())
                                  if (other != &grabbed && isGuest(*other, at)) return false;
                      return true;
                                 }) &&
                       FindPoint(seats[best]->GetCustomerPosition(), to, [&](const TPoint& at) {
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
    if (!seats[best]->GetGuest()) Say("  who did not sit down");
    return true;
}

// Jobs

bool TRobot::IsTaken(const TView::TThing& thing) const {
    const auto has = [&](const TJob& job) {
        return std::find(job.taps.begin(), job.taps.end(), thing) != job.taps.end();
    };
    return mView->CountTasks() > 0 && (has(mJob) || has(mJobBefore));
}

double TRobot::GetTime(const TView::TThings& taps) const {
    // The kitchen's aisle and the dining room are joined by a passage in the middle.
    constexpr int    kPassage = 28, kKitchen = 20;
    constexpr double kCellsPerSecond = 15, kEach = 0.15;
    TPoint           from = mJob.taps.empty() ? TPoint{23, 15} : mJob.taps.back().cell;
    double           time = 0.3;
    for (const TView::TThing& thing : taps) {
        if (thing.byFinger) continue;
        const TPoint to = thing.cell;
        const int    across = (from.y < kKitchen) == (to.y < kKitchen)
                                  ? std::abs(from.x - to.x)
                                  : std::abs(from.x - kPassage) + std::abs(to.x - kPassage);
        time += (across + std::abs(from.y - to.y)) / kCellsPerSecond + kEach;
        from = to;
    }
    return std::max(time, double(taps.size()) * mSkill.pause);
}

void TRobot::Consider(TJob job) {
    const double rate = job.worth / GetTime(job.taps);
    if (job.taps.empty() || rate <= mBestRate) return;
    mBestRate = rate;
    mBest = std::move(job);
}

TRobot::TJob TRobot::ChooseJob() {
    mBest = {};
    mBestRate = 0;
    // What she is on her way with ends with empty hands, unless something has gone wrong.
    mHands = mView->CountTasks() ? std::vector<TView::TFoods>(2) : mView->GetHands();
    Serve();
    TakeMoneyAndClear();
    Cook();
    Tidy();
    return mBest;
}

bool TRobot::Gather(const TView::TWish& wish, const TView::TFoods& held, TView::TThings& taps) {
    TView::TFoods open = wish.foods;
    for (const int food : held) {
        const auto part = std::find(open.begin(), open.end(), food);
        if (part == open.end()) return false;
        open.erase(part);
    }
    const std::vector<TView::TStock> stock = mView->GetStock();
    for (const int food : open) {
        const auto found = std::find_if(stock.begin(), stock.end(), [&](const TView::TStock& each) {
            return each.food == food && each.ready &&
                   (each.endless ||
                    (!IsTaken(each.thing) && std::find(taps.begin(), taps.end(), each.thing) == taps.end()));
        });
        if (found == stock.end()) return false;
        taps.push_back(found->thing);
    }
    return true;
}

void TRobot::Serve() {
    const std::vector<TView::TWish> wishes = mView->GetWishes();
    const auto worth = [](const TView::TWish& wish) { return 60.0 + 8 * (10 - wish.mood); };
    const auto isOpen = [&](const TView::TWish& wish) { return !IsTaken(wish.thing); };
    for (size_t hand = 0; hand < 2; ++hand) {
        const TView::TFoods &held = mHands[hand], &other = mHands[1 - hand];
        if (held.empty() && !mHands[0].empty() && !mHands[1].empty()) continue;
        for (const TView::TWish& wish : wishes) {
            TView::TThings taps;
            if (!isOpen(wish) || !Gather(wish, held, taps)) continue;
            TView::TThings one = taps;
            one.push_back(wish.thing);
            Consider({"serves one", one, worth(wish) + 30 * double(held.size())});
            if (!mSkill.plansAhead && other.empty()) continue;
            for (const TView::TWish& second : wishes) {
                TView::TThings both = taps;
                if (&second == &wish || !isOpen(second) || !Gather(second, other, both)) continue;
                both.push_back(wish.thing);
                if (!(second.thing == wish.thing)) both.push_back(second.thing);
                Consider({"serves two", both, worth(wish) + worth(second)});
            }
        }
    }
}

void TRobot::TakeMoneyAndClear() {
    const bool isFull = mView->GetLine().GetGroup(0) != nullptr;
    const bool handFree = mHands[0].empty() || mHands[1].empty(),
               bothFree = mHands[0].empty() && mHands[1].empty();
    TView::TThings dirty;
    for (const TSeat* seat : mView->GetSeats()) {
        const TView::TThing thing = mView->GetThing(*seat);
        const TGuest*       guest = seat->GetGuest();
        if (!guest || IsTaken(thing)) continue;
        if (guest->GetAccountingState() == kGuestPays || guest->GetState() == kGuestPoses)
            Consider({"takes money", {thing}, 40.0 + 6 * (10 - guest->GetMood()) + 20 * isFull});
        if (guest->GetState() == kGuestLeftDishes) dirty.push_back(thing);
    }
    const double worth = isFull ? 50 : 15;
    for (const TView::TThing& table : dirty) {
        if (handFree) Consider({"clears a table", {table, mView->GetBin()}, worth});
        if (bothFree && dirty.size() > 1 && !(table == dirty.front()))
            Consider({"clears two", {dirty.front(), table, mView->GetBin()}, 2 * worth});
    }
}

void TRobot::Cook() {
    const bool handFree = mHands[0].empty() && mHands[1].empty();
    // What is wanted, less what is there or on its way
    std::vector<int> missing;
    for (const TView::TWish& wish : mView->GetWishes())
        missing.insert(missing.end(), wish.foods.begin(), wish.foods.end());
    const std::vector<TView::TStock> stock = mView->GetStock();
    for (const TView::TStock& each : stock) {
        if (each.endless)
            std::erase(missing, each.food);
        else if (const auto found = std::find(missing.begin(), missing.end(), each.food);
                 found != missing.end())
            missing.erase(found);
    }
    for (const TView::TFoods& hand : mHands)
        for (const int food : hand)
            if (const auto found = std::find(missing.begin(), missing.end(), food); found != missing.end())
                missing.erase(found);

    TView::TThings taken;
    for (const TJob* job : {&mJob, &mJobBefore})
        for (const TView::TThing& thing : job->taps)
            if (IsTaken(thing)) taken.push_back(thing);
    for (const int food : missing) {
        const TView::TThings taps = mView->GetPreparation(food, taken);
        if (handFree || taps.size() == 1) Consider({"cooks " + std::to_string(food), taps, 70});
    }
    for (const TView::TThing& request : mView->GetRequests())
        if (!IsTaken(request)) Consider({"sees to a station", {request}, request.byFinger ? 30.0 : 14.0});
    if (handFree)
        for (const TView::TThing& spoilt : mView->GetSpoilt())
            Consider({"throws burnt food away", {spoilt, mView->GetBin()}, 30});
}

// What is in her hands and of no use to anybody
void TRobot::Tidy() {
    for (int hand = 0; hand < 2; ++hand) {
        if (mHands[size_t(hand)].empty() || mView->CountTasks()) continue;
        if (const TView::TThing use = mView->GetUse(hand, {})) Consider({"puts it in", {use}, 40});
        Consider({"throws it away", {mView->GetBin()}, 10});
    }
}
