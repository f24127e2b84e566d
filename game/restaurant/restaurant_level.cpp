/*
 * Runs the level frame by frame and turns touches into actions. Update lets the derived floor
 * work, counts the clock down and announces the goals; the mouse handlers look for a target and
 * use it or refuse the tap. Time and score are read from TUserData, where TScoreSystem changes the
 * score. The constructor leaves mLine null, so it must be set before the first frame, touch or
 * call of Finished.
 */
#include "game/restaurant/restaurant_level.h"

#include "engine/core/platform.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"
#include "game/restaurant/level_flags.h"
#include "game/restaurant/refused_tap.h"
#include "game/restaurant/seat.h"
#include "game/restaurant/waiting_line.h"
#include "game/scene/effects/fly_text.h"
#include "game/scene/effects/particles.h"
#include "game/scene/storage.h"

using namespace OV51;

namespace {

template <class... Effects>
bool AreOver() {
    // A single live effect of one of the listed types makes this false.
    return (TStorage<Effects>::Empty() && ...);
}

void Announce(const char* label, const char* sound) {
    const str text = TPlatform::GetInstance()->GetStringTable()->GetString(label);
    new TZVFlyText(1000, text, {512, 334}, "config/curves/fx_message.xml", {300, 200});
    TAudioManager::Play(sound);
}

} // namespace

TRestaurantLevel::TRestaurantLevel()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("DirectorDecreaseMood", this, &TRestaurantLevel::DirectorDecreaseMood);
    TUserData* progress = TUserData::GetInstance();
    progress->Save(); // before the level lends anything
    TStatistics* statistics = TStatistics::GetInstance();
    statistics->ClearData();
    statistics->SetLevelNumber(progress->GetCurrLevelNum());
    statistics->SetDishDayFromStart(progress->mLevel.dishday1count);
    InitLevelRecord();
    // mCursor begins as kNoCursor, so ShowCursor doesn't skip this as no change.
    ShowCursor(kArrow);
}

TRestaurantLevel::~TRestaurantLevel() {
    TShortLived::Clear();
}

// A frame

void TRestaurantLevel::Update(float dt) {
    if (dt == 0) return;
    TUserData* progress = TUserData::GetInstance();
    UpdateHighlights();
    if (mLine->EmptyQueue() && progress->mLevel.apprenticeWorking && progress->mTimeLeft > 0)
        mLine->ForceCustomer(1); // or there would be nothing to prepare for
    ShowDishesLeft();
    UpdateFloor(dt);
    TShortLived::Update();
    UpdateCursor();
    if (!mClockStopped && progress->mTimeLeft > 0) {
        // Stops at exactly 0, which the next line relies on: with 0.01 left and a dt of 0.03 the
        // time becomes 0 and the sound plays, and the test above keeps the following frames out.
        progress->mTimeLeft = std::max(progress->mTimeLeft - dt, 0.0f);
        if (progress->mTimeLeft == 0) TAudioManager::Play("audio/sfx/game/closing_time");
    }
    ShowGoals();
}

bool TRestaurantLevel::Finished() const {
    if (mForceFinish) return true;
    // A seat with dirty dishes still has its guest set, so the level can't end before it is
    // cleared. HasGuests differs in this: it leaves such seats out.
    const bool isEmpty =
        mLine->EmptyQueue() && !mLine->HasCar() &&
        std::all_of(mSeats.begin(), mSeats.end(), [](const TSeat* seat) { return !seat->GetGuest(); });
    return TUserData::GetInstance()->mTimeLeft <= 0 && isEmpty && !IsWorkLeft() &&
           AreOver<TZVFlyText, TZVFXNote, TZVFXHippieHeart, TZVFXEvilNote, TZVFXNoise, TZVFXSnowflake,
                   TZVFXStar, TZVFXColoredParticle, TZVFXParticle>();
}

bool TRestaurantLevel::HasGuests() const {
    return !mLine->EmptyQueue() || mLine->HasCar() ||
           std::any_of(mSeats.begin(), mSeats.end(),
                       [](const TSeat* seat) { return seat->GetGuest() && !seat->HasDirtyDishes(); });
}

// After closing time they alone may hold the evening open, for as long as nobody notices.
void TRestaurantLevel::ShowDishesLeft() {
    const bool isLast = TUserData::GetInstance()->mTimeLeft <= 0 && !HasGuests();
    // Runs for all seats in each frame, with false too, so a highlight goes out as soon as its
    // reason is gone.
    for (TSeat* seat : mSeats) seat->HighLightDishes(isLast && seat->HasDirtyDishes());
    HighLightBin(isLast && IsWorkLeft());
}

void TRestaurantLevel::ShowGoals() {
    const TUserData* progress = TUserData::GetInstance();
    const int        score = progress->mLevel.levelscore;
    // The higher goal is tested first and marks both as shown, so a score that leaps past the two
    // at once gets one message. The flags also keep a message from coming back when a penalty
    // pulls the score under the goal and it is reached anew.
    if (!mExpertShown && score >= progress->mExpertGoal) {
        mExpertShown = mGoalShown = true;
        Announce("expert_achieved", "audio/sfx/game_interface/expert");
    }
    if (!mGoalShown && score >= progress->mGoal) {
        mGoalShown = true;
        Announce("goal_achieved", "audio/sfx/game_interface/goal");
    }
}

void TRestaurantLevel::DrawTouchAreas() {
    if (mShowTouchAreas) DrawAreas();
}

// Touches

void TRestaurantLevel::OnMouseMove(const TPoint& point) {
    mLine->OnMouseMove(point);
    // While a customer is held no new target is looked for, and the old one stays as it is.
    if (!mLine->CustomerGrabbed()) FindTarget(point);
    UpdateCursor();
}

void TRestaurantLevel::OnMouseDown(const TPoint& point) {
    // A touch can come without a move before it, so the target is first brought up to date for
    // this point.
    OnMouseMove(point);
    if (HasTarget() && UseTarget())
        TAudioManager::Play("audio/sfx/game/noted");
    else
        new cRefusedTap(point);
    UpdateCursor();
}

void TRestaurantLevel::OnMouseUp() {
    mLine->OnMouseUp();
    UpdateCursor();
}

void TRestaurantLevel::UpdateCursor() {
    // The first that holds wins: a customer in hand goes before one under the finger, and that
    // before a target.
    ShowCursor(mLine->CustomerGrabbed() ? kGrab
               : mLine->CustomerOver()  ? kOpen
               : HasTarget()            ? kClick
                                        : kArrow);
}

void TRestaurantLevel::ShowCursor(ECursor cursor) {
    // Indexed by ECursor, so the order has to stay the same as there.
    static constexpr const char* kPictures[] = {"", "cursor/arrow", "cursor/click", "cursor/open",
                                                "cursor/grab"};
    if (cursor == mCursor) return;
    mCursor = cursor;
    TPlatform::GetInstance()->SetCursor(TResourceManager::GetInstance()->GetCursor(kPictures[cursor]),
                                        {1, 1});
}

// Guests

void TRestaurantLevel::ForceNextCustomer(int count) {
    mLine->ForceCustomer(count);
}

void TRestaurantLevel::SetCustomersDenyDecreaseMood(bool deny) {
    ForEachGuest([deny](TGuest& guest) { guest.mDenyDecreaseMood = deny; });
    mLine->SetCustomersDenyDecreaseMood(deny);
}

void TRestaurantLevel::SetCustomersDenyOrder(bool deny) {
    ForEachGuest([deny](TGuest& guest) { guest.mDenyOrder = deny; });
    mLine->SetCustomersDenyOrder(deny);
}

void TRestaurantLevel::ChangeCustomersMood(int delta, bool alsoWaiting) {
    ForEachGuest([delta](TGuest& guest) {
        if (IsLeaving(guest.GetState())) return;
        // DecreaseMood gets the amount without its sign: a delta of -2 is passed as 2.
        if (delta > 0)
            guest.IncreaseMood(delta, false);
        else
            guest.DecreaseMood(-delta);
    });
    if (alsoWaiting) mLine->ChangeCustomersMood(delta);
}

void TRestaurantLevel::DirectorDecreaseMood() {
    ChangeCustomersMood(-2, false);
}

// With three portions and two promised this succeeds and makes it three; the next call fails until
// one is freed.
bool TRestaurantLevel::ReserveDishOfTheDay() {
    if (!CanChangeOrder()) return false;
    ++mReserved;
    return true;
}

void TRestaurantLevel::FreeDishOfTheDay() {
    // Held at 0, or a surplus call would leave room for more promises than there are portions.
    mReserved = std::max(mReserved - 1, 0);
}
