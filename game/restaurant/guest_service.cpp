/*
 * Takes a seated guest from its choice of meal to a cleared table. ChooseMeal fixes the eating
 * state and the price, TakeMeal or TakeDessert enters that state, StartMeal sets up its timer and
 * plate, and EndMeal picks dessert, another order or the bill. Pay books the money and sends the
 * guest off, after which ClearTable can remove the dishes. The mood decides about dessert, further
 * orders and the present, and the score system hears of each delivery, payment and clearing.
 */
#include "game/restaurant/guest.h"

#include "game/audio/audio_manager.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"
#include "game/restaurant/score_system.h"

// What the heroine brings, the meal, the bill and the dishes.

static void Play(const char* sound) {
    TAudioManager::GetInstance()->PlaySoundW(OV51::str("audio/sfx/game/") + sound);
}

// Only a snack, a drink and a dish have a price here; with another state mPrice keeps its former
// value.
void TGuest::ChooseMeal(EGuestState eatState) {
    const TScoreSystem* prices = TScoreSystem::GetInstance();
    mEatState = eatState;
    if (eatState == kGuestEatsSnack) mPrice = prices->GetCost(TScoreSystem::kSnack);
    if (eatState == kGuestDrinks) mPrice = prices->GetCost(TScoreSystem::kCola);
    if (eatState == kGuestEatsDish) mPrice = prices->GetCost(TScoreSystem::kDish);
}

// Returns whether the coffee was accepted; a guest who is just appearing or leaving refuses it.
// One who wants dessert or the bill pays at once instead, so coffee also ends the wait for a
// dessert.
bool TGuest::TakeCoffee() {
    const EGuestState state = GetAccountingState();
    if (state == kGuestAppears || IsLeaving(state)) return false;
    if (state == kGuestWantsDessert || state == kGuestPays) {
        Pay();
        return true;
    }
    DrinkCoffee();
    SetState(kGuestGlad);
    return true;
}

void TGuest::TakeMeal(int quality, int chili) {
    SetOrderBlink(false);
    if (mConfig.fastService > 0) IncreaseMood(0, false);
    TScoreSystem::GetInstance()->AddDeliver(mPlace, quality, false);
    if (quality > 0) IncreaseMood(mConfig.qualityGain, false);
    Play("quilla_bring");

    // Chili replaces the state set by ChooseMeal, 1 with the fast meal and any larger number with
    // the very fast one. It has to happen before SetState, and the choice of sound below reads the
    // result too.
    if (chili > 0) mEatState = chili == 1 ? kGuestEatsChili : kGuestEatsSuperChili;
    SetState(mEatState);
    if (mEatState == kGuestDrinks)
        Play("person_drink");
    else if (mEatState != kGuestEatsDessert)
        Play(chili > 0 ? "person_eat_fast" : "person_eat");
}

void TGuest::TakeDessert() {
    SetOrderBlink(false);
    TScoreSystem::GetInstance()->AddDeliver(mPlace, 0, true);
    Play("quilla_bring");
    Play("person_eat");
    SetState(kGuestEatsDessert);
}

// Expects mState to be one of the six in the table; at() throws for any other.
void TGuest::StartMeal() {
    const std::map<EGuestState, const sTimeInterval*> times = {
        {kGuestEatsDessert, &mConfig.eatDessert}, {kGuestEatsDish, &mConfig.eatDish},
        {kGuestEatsChili, &mConfig.eatChili},     {kGuestEatsSuperChili, &mConfig.eatSuperChili},
        {kGuestEatsSnack, &mConfig.eatSnack},     {kGuestDrinks, &mConfig.drink},
    };
    mCloud->Hide();
    // Has to run before the plate is set going, since Eat gets the duration of this timer and the
    // food then vanishes over the whole meal.
    StartTimer(*times.at(mState));
    if (mState == kGuestEatsDessert || mState == kGuestEatsSnack) {
        mPlate->Put(TGuestPlate::kEmptyPlate);
        const char* food = mState == kGuestEatsDessert ? "dessert01" : "snack_bottom01";
        mLook.SetHandItem(OV51::str("restaurants/{world}/items/") + food);
    } else if (mState != kGuestDrinks) {
        LayOutMeal();
        mPlate->Eat(mTimer.duration);
    }
}

static bool IsAtMeal(EGuestState state) {
    return IsEating(state) || state == kGuestDrinks;
}

// Seconds until the guest is done reading or eating, or infinity if no such end is in sight, as
// with a reader whose order is denied. A working apprentice shortens it: 10 seconds with 4 gone
// and a factor of 2 leave 3.
float TGuest::GetTimeLeft() const {
    const bool reads = mState == kGuestReads && !mDenyOrder;
    if (!reads && !IsAtMeal(mState)) return HUGE_VALF;
    const float haste = !TUserData::GetInstance()->mLevel.apprenticeWorking ? 1
                        : reads                                             ? mConfig.apprenticeRead
                                                                            : mConfig.apprenticeEat;
    return (mTimer.duration - mTimer.elapsed) / haste;
}

// Looks one step ahead: a reader counts as having ordered, and an eater as wanting what EndMeal
// would give it next, except that a repeated order is not foreseen.
EGuestState TGuest::GetWish() const {
    const EGuestState state = GetAccountingState();
    if (state == kGuestReads) return kGuestOrdered;
    if (!IsAtMeal(state)) return state;
    return WillWantDessert() ? kGuestWantsDessert : kGuestPays;
}

bool TGuest::WillWantDessert() const {
    return mWantsDessert && GetMood() >= mConfig.moodForDessert;
}

void TGuest::EndMeal() {
    mLook.SetHandItem("");
    // Reads mState, so it must come before the SetState calls below.
    mPlate->Put(mState == kGuestDrinks ? TGuestPlate::kDirtyGlass : TGuestPlate::kDirtyPlate);
    if (WillWantDessert()) {
        // Cleared first, so that the end of the dessert does not lead to a second one.
        mWantsDessert = false;
        SetState(kGuestWantsDessert);
    } else if (GetMood() > mConfig.moodForMore && OrderAgain()) {
        SetState(kGuestOrdered);
    } else {
        SetState(kGuestPays);
    }
}

// The order matters: Please comes before the tip mood and the present's mood test are read, and
// the present is settled before the guest starts to leave.
void TGuest::Pay() {
    if (mConfig.fastPayment > 0) Please(0); // its leaving is heard
    TScoreSystem::GetInstance()->AddMoney(mPlace, mPrice, GetTipMood());
    ShowPowerUp();
    SetState(kGuestLeavesHappy);
}

// Returns false and changes nothing unless the guest is leaving and a dirty plate or glass stands
// there.
bool TGuest::ClearTable() {
    if (!IsLeaving(mState) || !mPlate->IsDirty()) return false;
    mPlate->Put(TGuestPlate::kNone);
    mPowerUpSign.Hide();
    TScoreSystem::GetInstance()->AddClear(mPlace);
    Play("quilla_clear");
    return true;
}

void TGuest::ShowPowerUp() {
    // Only a real meal is worth a present, and only to somebody who is still content
    if (GetMood() < mConfig.moodForPowerUp || mPlate->GetDishes() != TGuestPlate::kDirtyPlate) mPowerUp = 0;
    if (!mPowerUp) return mPowerUpSign.Hide();
    // A sign that was shown once is neither shown nor counted again.
    if (mPowerUpSign.WasShown()) return;
    mPowerUpSign.Show(mPowerUp, mDepth + 10);
    TStatistics::GetInstance()->PowerupAppeared();
}

// The present lasts until its sign has been shown and Update returns false; before that no time
// runs against it.
void TGuest::UpdatePowerUp(float dt) {
    if (mPowerUp && mPowerUpSign.WasShown() && !mPowerUpSign.Update(dt)) mPowerUp = 0;
}
