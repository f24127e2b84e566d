// What the tutorials ask of the pirate ship's level and forbid in it.

#include "game/pirate_ship/ps_car.h"
#include "game/pirate_ship/ps_car_place.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_cook.h"
#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/pirate_ship/ps_dish_day_supply_st.h"
#include "game/pirate_ship/ps_item_place.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_quilla.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "game/pirate_ship/ps_trash_st.h"
#include "game/progress/user_data.h"

// The null test here is what lets the setters below name objects that the player has not bought.
void TPSLevel::Lock(TPSGameObject* object, bool lock) {
    if (object) object->mLocked = lock;
}

template <class Condition>
void TPSLevel::LockTables(bool lock, Condition hasSuchGuest) {
    // The guest is tested at the moment of the call, but the lock stays on the table. Unlocking by
    // a state therefore reaches only tables whose guest is in that state by then, and an empty
    // table is passed over either way.
    for (TPSCustomerPlace* place : mPlaces)
        if (const TPSCustomer* guest = place->GetCustomer(); guest && hasSuchGuest(*guest)) Lock(place, lock);
}

template <class Condition>
bool TPSLevel::HasGuest(Condition isSuch) const {
    // An empty table never counts, so with nobody seated the answer is false. The questions below
    // that negate it are then answered by true.
    return std::any_of(mPlaces.begin(), mPlaces.end(), [&](const TPSCustomerPlace* place) {
        const TPSCustomer* guest = place->GetCustomer();
        return guest && isSuch(*guest);
    });
}

static auto InState(EGuestState state) {
    // The state is captured by value, because the lambda outlives this call.
    return [state](const TPSCustomer& guest) { return guest.GetState() == state; };
}

// Locks

void TPSLevel::SetLockAll(bool lock) {
    // Reaches tables, queue, car place and trash alike, but not mApprentice, which is kept outside
    // mObjects. Each object has a single flag and the last call wins, so a lesson can lock all and
    // then free single objects.
    for (const auto& object : mObjects) Lock(object.get(), lock);
}
void TPSLevel::SetLockCustomerPlaces(bool lock, int count) {
    // A count above the number of tables is cut down to it; zero or less locks nothing.
    for (int i = 0; i < std::min(count, int(mPlaces.size())); ++i) Lock(mPlaces[size_t(i)], lock);
}
void TPSLevel::SetLockCustomerQueue(bool lock) {
    Lock(mQueue, lock);
}
void TPSLevel::SetLockCustomersInQueue(bool lock, int count) {
    mQueue->SetLockCustomers(lock, count);
}
void TPSLevel::SetLockCustomers(bool lock) {
    LockTables(lock, [](const TPSCustomer&) { return true; });
    // The window is locked whether or not a car stands there, unlike the tables, which need a
    // guest.
    Lock(mCarPlace, lock);
}
void TPSLevel::SetLockPayingCustomers(bool lock) {
    LockTables(lock, InState(kGuestPays));
}
void TPSLevel::SetLockEatingCustomers(bool lock) {
    LockTables(lock, InState(kGuestEatsDish));
}
void TPSLevel::SetLockDirtyPlates(bool lock) {
    // Dirty plates still count as a guest: the table keeps its customer in the state
    // kGuestLeftDishes.
    LockTables(lock, InState(kGuestLeftDishes));
}
void TPSLevel::SetLockQuilla(bool lock) {
    Lock(mQuilla, lock);
}
void TPSLevel::SetLockTakePizza(bool lock) {
    Lock(mItemPlace[0], lock);
}
void TPSLevel::SetLockCookPizza(bool lock) {
    Lock(mCenterSupply[0], lock);
}
void TPSLevel::SetLockRawMeat(bool lock) {
    Lock(mRightSupply[0], lock);
}
void TPSLevel::SetLockRawRice(bool lock) {
    Lock(mLeftSupply[0], lock);
}
void TPSLevel::SetLockBatter(bool lock) {
    Lock(mBatterSupply, lock);
}
void TPSLevel::SetLockLeftSt(bool lock) {
    // Index 0 is the slot of the first station and not the first one present. If only the second
    // has been bought, this is null and nothing is locked.
    Lock(mMainLeft[0], lock);
}
void TPSLevel::SetLockRightSt(bool lock) {
    Lock(mMainRight[0], lock);
}
void TPSLevel::SetLockTrashbin(bool lock) {
    Lock(mTrash, lock);
}
void TPSLevel::SetLockCola(bool lock) {
    Lock(mColaSt[0], lock);
}
void TPSLevel::SetLockIce(bool lock) {
    Lock(mIceSupply, lock);
}
void TPSLevel::SetLockDessert(bool lock) {
    Lock(mDessertSupply, lock);
}
void TPSLevel::SetLockDishDay(bool lock) {
    Lock(mDishDayCounter, lock);
}

// What is not to happen meanwhile

void TPSLevel::SetLeftStDenyOverCook(bool deny) {
    if (mMainLeft[0]) mMainLeft[0]->SetDenyOverCook(deny);
}
void TPSLevel::SetRightStDenyOverCook(bool deny) {
    if (mMainRight[0]) mMainRight[0]->SetDenyOverCook(deny);
}
void TPSLevel::SetLeftStDenyLoseHeart(bool deny) {
    if (mMainLeft[0]) mMainLeft[0]->SetDenyLoseHeart(deny);
}
void TPSLevel::SetRightStDenyLoseHeart(bool deny) {
    if (mMainRight[0]) mMainRight[0]->SetDenyLoseHeart(deny);
}
void TPSLevel::SetDenyGrandmaHearts(bool deny) {
    // No null test is needed, since BuildFloor adds a cook to every level.
    mCook->SetDenyGrandmaHearts(deny);
}
void TPSLevel::SetDessertCustomerWantDessert(bool want) {
    for (const TPSCustomerPlace* place : mPlaces) {
        TPSCustomer* guest = place->GetCustomer();
        // Touches only guests who sit at a table now and whose current order is the dessert. Those
        // who come later need another call.
        if (guest && guest->GetItem().id == sPSItemInfo::kDessert) guest->mKeepDessertWish = want;
    }
}
void TPSLevel::RemovePlanks() {
    mCarPlace->RemovePlanks();
}

// Questions

bool TPSLevel::IsCustomerQueueEmpty() const {
    return mQueue->EmptyQueue();
}
bool TPSLevel::IsCustomerGrabbed() const {
    return mQueue->CustomerGrabbed();
}
bool TPSLevel::IsCustomerColorMatch() const {
    // A combo of 1 is no match yet; 2 is the first value that answers true.
    return std::any_of(mPlaces.begin(), mPlaces.end(),
                       [](const TPSCustomerPlace* place) { return place->GetColorCombo() > 1; });
}
bool TPSLevel::IsCustomerSitting() const {
    return HasGuest([](const TPSCustomer&) { return true; });
}
bool TPSLevel::IsRequestingPhoto() const {
    return HasGuest(InState(kGuestPoses));
}
bool TPSLevel::CelebrityPowerUp() const {
    return HasGuest([](const TPSCustomer& guest) { return guest.GetPresent() != 0; });
}
bool TPSLevel::CustomersFinishedEating() const {
    // Also true when the tables are empty or the guests still wait for food, so it says something
    // only once a dish has been served.
    return !HasGuest(InState(kGuestEatsDish));
}
bool TPSLevel::CustomersPayed() const {
    // Looks at the two states only. A guest who has not begun to eat does not make it false.
    return CustomersFinishedEating() && !HasGuest(InState(kGuestPays));
}
bool TPSLevel::CustomersGone() const {
    // Guests who left only dishes count as gone. The queue and the car are not looked at.
    return !HasGuest([](const TPSCustomer& guest) { return guest.GetState() != kGuestLeftDishes; });
}
bool TPSLevel::IsItemOrdered(int id) const {
    return std::any_of(mPlaces.begin(), mPlaces.end(),
                       [id](TPSCustomerPlace* place) { return place->GetItem().id == id; });
}
bool TPSLevel::IsYolvieCooking() const {
    return mCook->GetState() == TPSCook::kWorking;
}
bool TPSLevel::IsPizzaReady() const {
    return mItemPlace[0]->GetItem().id != sPSItemInfo::kNothing;
}
bool TPSLevel::IsMeatReady() const {
    // Holds only during kCooked; as soon as the food starts to overcook, the answer is false
    // again.
    return mMainRight[0] && mMainRight[0]->GetState() == TPSMainSt::kCooked;
}
bool TPSLevel::IsRiceReady() const {
    return mMainLeft[0] && mMainLeft[0]->GetState() == TPSMainSt::kCooked;
}
bool TPSLevel::IsLeftOperationRequested() const {
    return mMainLeft[0] && mMainLeft[0]->IsOperationPending();
}
bool TPSLevel::IsRightOperationRequested() const {
    return mMainRight[0] && mMainRight[0]->IsOperationPending();
}
bool TPSLevel::IsMainLeftEmpty() const {
    // False may mean an occupied station or none at all.
    return mMainLeft[0] && mMainLeft[0]->GetItem().id == sPSItemInfo::kNothing;
}
bool TPSLevel::IsMainRightEmpty() const {
    return mMainRight[0] && mMainRight[0]->GetItem().id == sPSItemInfo::kNothing;
}
bool TPSLevel::IsColaPreparing() const {
    return mColaSt[0] && mColaSt[0]->GetState() == TPSColaSt::kFilling;
}
bool TPSLevel::IsColaReady() const {
    return mColaSt[0] && mColaSt[0]->GetState() == TPSColaSt::kReady;
}
bool TPSLevel::IsIceTaken() const {
    // Judged by the finished drink in Quilla's hands: ice counts as taken once she holds cola with
    // ice.
    return mQuilla->HasItem(sPSItemInfo::kColaWithIce);
}
bool TPSLevel::IsRawRight2Taken() const {
    return mQuilla->HasItem(sPSItemInfo::kBattered);
}
int TPSLevel::ItemsQuillaHas_Count(bool ignoreDirty) const {
    return mQuilla->ItemCount(ignoreDirty);
}
bool TPSLevel::IsCarAppeared() const {
    const TPSCar* car = mQueue->GetCar();
    // A car that exists in any state other than kWaits does not count as appeared.
    return car && car->GetState() == TPSCar::kWaits;
}
bool TPSLevel::IsCustomerSpawnRequiredLvl1() const {
    // Goes by the remaining time alone, not by the queue; at exactly 16 it is still false.
    return TUserData::GetInstance()->mTimeLeft < 16;
}
