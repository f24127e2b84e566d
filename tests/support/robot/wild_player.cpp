/*
 * Pelts a level with random taps and drags and checks that the game keeps its rules meanwhile.
 * PlayEvening alternates bursts of Touch with a rest and a few seconds of the sensible robot.
 * Touch takes its places from ChoosePlace and lets time pass through Run, which calls CheckHands
 * after each frame; CheckRest looks at the state once the tasks are done. CheckHands compares with
 * the counts of the call before, so these must be reset when frames have run without it. Breaches
 * are gathered as text by Report and do not stop the play.
 */
#include "tests/support/robot/wild_player.h"

#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_object.h"
#include "game/pirate_ship/ps_game_object.h"
#include "game/pirate_ship/ps_item_info.h"
#include "game/pirate_ship/ps_level.h"
#include "game/progress/user_data.h"
#include "game/restaurant/seat.h"
#include "game/restaurant/waiting_line.h"
#include "tests/support/robot/evening.h"

using namespace OV51;

namespace {

// A common form for the objects of both kinds of level, so that the checks need not ask which one
// is running. place is in pixels, cell is the object's control point; takesFood is false only for
// kObjectSource and kSupplySt.
struct TThing {
    TVec2  place;
    TPoint cell;
    bool   isQuilla, isLocked, takesFood;
};

// Copies of this moment, to be fetched anew after each frame. Without a level of either kind the
// list is empty.
std::vector<TThing> Look() {
    std::vector<TThing> things;
    if (TLRLevel* level = TLRLevel::GetInstance()) {
        for (const auto& object : level->GetObjects())
            things.push_back({object->GetPosition(), object->GetControlPoint(),
                              object->IsObjectID(kObjectQuilla), object->IsLocked(),
                              !object->IsObjectID(kObjectSource)});
    } else if (TPSLevel* ship = TPSLevel::GetInstance()) {
        for (const auto& object : ship->GetObjects())
            things.push_back({object->GetPosition(), object->GetControlPoint(),
                              object->GetObjectID() == TPSGameObject::kQuilla, object->mLocked,
                              object->GetObjectID() != TPSGameObject::kSupplySt});
    }
    return things;
}

// Needs an open level, because it uses the view without asking for null; PlayEvening calls it only
// after IsInLevel.
std::string Describe() { // who and what is left
    const auto  view = TRestaurantView::Make();
    std::string text = "window " + TWindowManager::GetInstance()->GetTopModalWindow()->GetName().to_string() +
                       ", tasks " + std::to_string(view->CountTasks()) + ", in her hands";
    for (const auto& hand : view->GetHands())
        for (const int food : hand) text += " " + std::to_string(food);
    text += ", guests' states";
    for (const TSeat* seat : view->GetSeats())
        if (const TGuest* guest = seat->GetGuest()) text += " " + std::to_string(guest->GetState());
    return text + (view->GetLine().EmptyQueue() ? "" : ", somebody in the line");
}

bool IsInLevel() { // and not at the board after it
    return TGameDriver::IsOn("ps_level") || TGameDriver::IsOn("lr_level");
}

// Everything stands there, at least in its simplest form.
void BuyAll() {
    TLevelData&          owned = TUserData::GetInstance()->mLevel;
    static constexpr int TLevelData::*kThings[] = {
        &TLevelData::upgcoffee,       &TLevelData::upgdonut,      &TLevelData::upgyoghurt1,
        &TLevelData::upgyoghurt2,     &TLevelData::upgdessert,    &TLevelData::upggarnishst1,
        &TLevelData::upggarnishst2,   &TLevelData::upgmeatst1,    &TLevelData::upgmeatst2,
        &TLevelData::upgmeatst3,      &TLevelData::upgvegetplace, &TLevelData::upgfruit1,
        &TLevelData::upgfruit2,       &TLevelData::upgvegetprod1, &TLevelData::upgvegetprod2,
        &TLevelData::upggarnishprod1, &TLevelData::upgmeatprod1,  &TLevelData::upgsouse1,
        &TLevelData::upgsouse2,       &TLevelData::upgchili,      &TLevelData::upgjukebox,
        &TLevelData::upgcola};
    // Raises what is missing to 1 and leaves a higher stage alone: 0 becomes 1, 3 stays 3.
    for (int TLevelData::*thing : kThings) owned.*thing = std::max(owned.*thing, 1);
    owned.upgheater = 2;
    owned.dishday1type =
        TUserData::GetInstance()->GetWorld() == kWorldPirateShip ? sPSItemInfo::kLeftProduct : 1;
    owned.dishday1count = 6;
}

} // namespace

void TWildPlayer::Report(const std::string& fault) {
    mFaults += "level " + std::to_string(TUserData::GetInstance()->GetCurrLevelNum()) + ", " +
               std::to_string(int(TUserData::GetInstance()->mTimeLeft)) + " s left: " + fault + "\n";
}

// With 100 touches the bursts are 40, 40 and 20, each followed by a rest and the robot's turn,
// unless the evening ends before. Returns the touches really made.
int TWildPlayer::PlayEvening(int level, int touches) {
    OpenLevel(mGame, level, BuyAll);
    TRobot robot(mGame, TRobot::kGood);
    int    done = 0;
    while (done < touches && IsInLevel() && TUserData::GetInstance()->mTimeLeft > 0) {
        SkipLessons(mGame);
        // Asked before each touch, as the evening may end within a burst and the rest would hit
        // another window.
        for (int i = 0; i < 40 && done < touches && IsInLevel(); ++i, ++done) Touch();
        CheckRest();
        robot.Play(6);
        // CheckRest and the robot have run frames that CheckHands did not see. No count is below
        // 0, so its next call only takes new counts and reports nothing.
        mFoodInHands = 0;
    }
    // Cuts the remaining time to a second at most, so that the closing phase begins soon; less
    // than that is kept.
    TUserData::GetInstance()->mTimeLeft = std::min(TUserData::GetInstance()->mTimeLeft, 1.0f);
    constexpr int kLongest = 240; // nobody waits longer
    for (int second = 0; IsInLevel() && second < kLongest; ++second) robot.Play(1);
    if (IsInLevel()) Report("the evening does not end; " + Describe());
    return done;
}

void TWildPlayer::Touch() {
    const TPoint from = ChoosePlace();
    // One touch in four is a drag. It passes a point halfway, with a frame after the press and
    // after that point, so that the game sees the finger travel.
    if (Choose(4) == 0) {
        const TPoint to = ChoosePlace();
        mGame.Press(from.x, from.y);
        Run(1);
        mGame.Move((from.x + to.x) / 2, (from.y + to.y) / 2);
        Run(1);
        mGame.Move(to.x, to.y);
        Run(Choose(3));
    } else {
        mGame.Press(from.x, from.y);
        Run(Choose(2));
    }
    mGame.Release();
    // Mostly 0 to 2 frames until the next touch, but after one in twelve a pause of 60, in which
    // more of the queued tasks can be carried out.
    Run(Choose(12) == 0 ? 60 : Choose(3));
}

TPoint TWildPlayer::ChoosePlace() {
    static constexpr int kRight = 1023, kBottom = 670; // the buttons of the window lie below
    // Scatters around the place and keeps the result on the playing field: with away 15 the shift
    // is -15 to 14, so x 1020 may give 1034, which becomes 1023.
    const auto           near = [this](const TVec2& place, int away) {
        return TPoint{std::clamp(int(place.x) + Choose(2 * away) - away, 0, kRight),
                      std::clamp(int(place.y) + Choose(2 * away) - away, 0, kBottom)};
    };
    const auto view = TRestaurantView::Make();
    // Of ten draws, 0 and 1 aim at the waiting line, 2 and 3 at a seat, 4 to 8 at an object, 9
    // anywhere. A draw that finds no target falls through to the next kind.
    const int  kind = Choose(10);
    if (view && kind < 2) {
        const TGuestGroup* group = view->GetLine().GetGroup(Choose(view->GetLine().GetLength()));
        if (group && !group->GetGuests().empty()) {
            const TGuest& guest = *group->GetGuests().front();
            return near(guest.GetTouchPlace() + guest.GetTouchArea().GetCenter(), 15);
        }
    }
    if (view && kind < 4)
        return near(view->GetSeats()[size_t(Choose(int(view->GetSeats().size())))]->GetCustomerPosition(),
                    30);
    const std::vector<TThing> things = Look();
    if (!things.empty() && kind < 9) return near(things[size_t(Choose(int(things.size())))].place, 40);
    return {Choose(kRight), Choose(kBottom)};
}

// Goes frame by frame, so that CheckHands compares neighbouring frames and catches Quilla still
// close to where the food went.
void TWildPlayer::Run(int frames) {
    for (; frames > 0; --frames) {
        mGame.RunFrames();
        CheckHands();
    }
}

// Food leaves her hands only where somebody or something takes it, and at a table only if it was wanted there.
void TWildPlayer::CheckHands() {
    const auto view = TRestaurantView::Make();
    if (!view) return;
    size_t food = 0, wishes = 0;
    for (const auto& hand : view->GetHands()) food += hand.size();
    for (const auto& wish : view->GetWishes()) wishes += wish.foods.size();
    // A served guest lowers both counts: food 2 to 1 with wishes 5 to 4 is in order. If the wishes
    // stay at 5, something that takes food must be near.
    if (food < mFoodInHands && wishes >= mWishes) {
        const std::vector<TThing> things = Look();
        const auto                quilla =
            std::find_if(things.begin(), things.end(), [](const TThing& thing) { return thing.isQuilla; });
        // Her cell comes from her pixels, 16 to a cell: (200, 330) is cell 12, 20, so a taker must
        // lie in columns 11 to 13 and rows 19 to 21.
        const TPoint cell{int(quilla->place.x) / 16, int(quilla->place.y) / 16};
        if (std::none_of(things.begin(), things.end(), [&](const TThing& thing) {
                return thing.takesFood && std::abs(thing.cell.x - cell.x) < 2 &&
                       std::abs(thing.cell.y - cell.y) < 2;
            }))
            Report("food vanished from her hands at cell " + std::to_string(cell.x) + " " +
                   std::to_string(cell.y));
    }
    // Stored after a report too, so that one loss is reported once and not again at each frame.
    mFoodInHands = food;
    mWishes = wishes;
}

void TWildPlayer::CheckRest() {
    constexpr double kLongestQueue = 300;
    // A level that has ended counts as idle, so that the close of the evening is not taken for a
    // task left undone.
    const auto       isIdle = [] {
        const auto view = TRestaurantView::Make();
        return !view || !IsInLevel() || view->CountTasks() == 0;
    };
    if (!mGame.RunUntil(isIdle, kLongestQueue)) Report("she does not finish what she was asked to do");
    const std::vector<TThing> things = Look();
    // Looked at only after the wait, since a lock may rightly be held while she is still at work.
    if (std::any_of(things.begin(), things.end(), [](const TThing& thing) { return thing.isLocked; }))
        Report("something is locked");
}
