/*
 * Moves the objects of a floor, finds the one the finger means and lights what an order needs.
 * FindTarget sets two things: mTarget, which UseTarget acts on and which must not be null there,
 * and mOrderTarget, whose order is lit. UpdateHighlights relights only when those orders differ
 * from mLitOrders. LockAll holds the whole floor for a tutorial, and the other unlock methods free
 * single objects from it.
 */
#include "game/log_ride/lr_level.h"

#include "game/audio/audio_manager.h"
#include "game/log_ride/lr_apprentice.h"
#include "game/log_ride/lr_button.h"
#include "game/log_ride/lr_car.h"
#include "game/log_ride/lr_car_place.h"
#include "game/log_ride/lr_cooker.h"
#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_customer_place.h"
#include "game/log_ride/lr_customer_queue.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_quilla.h"
#include "game/log_ride/lr_source.h"
#include "game/log_ride/lr_station.h"
#include "game/log_ride/lr_trashbin.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/restaurant/place_holder.h"
#include "game/scene/effects/fly_image.h"

using namespace OV51;

TLRLevel::TLRLevel()
    : mTutorial(std::make_unique<TLRTutorialManager>())
    , mCooking(std::make_unique<TLRCookingManager>())
    , mNeighbours(std::make_unique<TLRPlaceHolder>()) {
    BuildFloor();
}

// Defined here because the header only declares the classes held by unique_ptr, and deleting them
// needs the full types.
TLRLevel::~TLRLevel() = default;

void TLRLevel::UpdateFloor(float dt) {
    mTutorial->Update(dt);
    for (const auto& object : mObjects) object->Update(dt);
    // The places have already had their dt in the loop above, so 0 lets them look again without
    // time passing twice.
    for (TLRCustomerPlace* place : mPlaces) place->Update(0); // sees what the others have done
    if (mJukeBox) UpdateJukeBox();
}

void TLRLevel::UpdateJukeBox() {
    if (mJukeBox->GetState() == TLRJukeBox::kTuned) {
        JukeBoxIncMood();
        mJukeBox->SetState(TLRJukeBox::kPlaying);
        mQuilla->SetState(TLRQuilla::kStanding);
    }
    // Back in kReady the box loads the whole tuning time, so a tuning broken off starts from the
    // beginning. A box tuned in this same call is already playing and is not touched.
    if (mJukeBox->GetState() == TLRJukeBox::kTuning && mQuilla->GetState() != TLRQuilla::kTuning)
        mJukeBox->SetState(TLRJukeBox::kReady); // she was called away
}

void TLRLevel::JukeBoxIncMood() {
    mQueue->JukeBoxIncMood();
    TAudioManager::Play("audio/sfx/game/person_mood_up");
}

void TLRLevel::ActivateBonus(eBonus bonus) {
    TAudioManager::Play("audio/sfx/game/quilla_take_power_up");
    if (bonus == kBonusSpeed) mQuilla->SpeedUp();
    if (bonus == kBonusHearts) mQuilla->HeartUp();
}

bool TLRLevel::IsWorkLeft() const {
    return mQuilla->HaveDirtyItems() || !TStorage<cFxFlyPlate>::Empty();
}

void TLRLevel::HighLightBin(bool on) {
    if (mQuilla->mTrashbin) mQuilla->mTrashbin->HighLight(on);
}

int TLRLevel::GetDishOfTheDayCount() const {
    return mDishOfTheDay ? mDishOfTheDay->GetPortions() : 0;
}

// The finger

TLRObject* TLRLevel::FindBubble(const TPoint& point) const {
    return TLevelOf::FindBubble(mPlaces, mCarPlace, point);
}

void TLRLevel::FindTarget(const TPoint& point) {
    mTarget = nullptr;
    // The highest layer wins, and among equals the first in mObjects. With hits on layers 5, 8 and
    // 8 the second one is taken.
    for (const auto& object : mObjects)
        if (object->HitTest(point) && (!mTarget || object->GetLayer() > mTarget->GetLayer()))
            mTarget = object.get();
    // Only a tap on nothing forgets whose order is lit. A tap on a source or a station keeps it,
    // so the lights stay on while the order is being gathered.
    if (!mTarget) mOrderTarget = nullptr;
    for (TLRCustomerPlace* place : mPlaces)
        if (place->HitTest(point)) mOrderTarget = place;
    // From here on later checks override earlier ones: the car replaces a guest's place, the music
    // box replaces only mTarget, and a bubble replaces both targets.
    if (mCarPlace->GetCar() && mCarPlace->HitTest(point)) mOrderTarget = mCarPlace;
    if (mJukeBox && mJukeBox->HitTest(point)) mTarget = mJukeBox; // it stands among the guests
    if (TLRObject* asking = FindBubble(point)) mTarget = mOrderTarget = asking;
    // What still cooks has nothing to give: whoever taps it answers what it asks for.
    const auto* cooker = dynamic_cast<TLRCooker*>(mTarget);
    // The cast gives null for another kind of object and for no target at all, so both pass by
    // here.
    if (cooker && cooker->IsWork() && cooker->GetRequestState() == TLRCooker::kRequestOpen)
        mTarget = &cooker->GetAnswer();
}

// The queue and the buttons act at once and never enter Quilla's chain. Anything else must be
// unlocked and not deserted, and the result is then whether Quilla accepts it.
bool TLRLevel::UseTarget() {
    if (mTarget == mQueue) {
        mQueue->OnMouseDown();
        return true;
    }
    if (mTarget->GetObjectID() == kObjectButton) {
        static_cast<TLRButton*>(mTarget)->Click();
        return true;
    }
    // A car place without a car and a seat without a guest would give her a walk for nothing.
    const bool isDeserted = mTarget == mCarPlace ? !mCarPlace->GetCar() : IsFreeSeat(mTarget);
    return !mTarget->IsLocked() && !isDeserted && mQuilla->AddObject(mTarget);
}

void TLRLevel::DropChain() {
    mQuilla->DropChain();
}

void TLRLevel::DrawAreas() {
    for (const auto& object : mObjects) object->DrawTouchAreas();
}

// What an order needs is lit while the finger was last on whoever has ordered it.

std::vector<TLROrder> TLRLevel::GetTargetOrders() const {
    if (!mOrderTarget) return {};
    if (mOrderTarget == mCarPlace) {
        const TLRCar* car = mCarPlace->GetCar();
        return car && car->GetState() == TLRCar::kWaits ? car->GetOrders() : std::vector<TLROrder>();
    }
    // The cast relies on mOrderTarget being either the car place, handled above, or the place of a
    // guest.
    const TLRCustomer* guest = static_cast<const TLRCustomerPlace*>(mOrderTarget)->GetCustomer();
    return guest && WaitsForFood(guest->GetState()) ? std::vector{guest->GetOrder()}
                                                    : std::vector<TLROrder>();
}

void TLRLevel::UpdateHighlights() {
    const std::vector<TLROrder> orders = GetTargetOrders();
    const auto                  isSame = [](const TLROrder& a, const TLROrder& b) { return a.Compare(b); };
    // The lengths are compared too, so an order added or gone also counts as a change. Equal lists
    // leave the lights as they are.
    if (std::equal(orders.begin(), orders.end(), mLitOrders.begin(), mLitOrders.end(), isSame)) return;
    // Cleared once before the loop, because the lights of several orders add up and one order must
    // not put out those of another.
    ResetHighLight();
    for (const TLROrder& order : orders) HighLightOrder(order);
    mLitOrders = orders;
}

void TLRLevel::ResetHighLight() {
    for (const auto& object : mObjects)
        for (const eObjectID id : {kObjectSource, kObjectStation, kObjectDishOfTheDay, kObjectMincedMeat})
            if (object->IsObjectID(id)) object->HighLight(false);
}

TLROrder TLRLevel::HighLightSources(const TLROrder& order) {
    TLROrder missing;
    for (const eProduct product : order.GetProducts()) {
        // Only the first source of a product is lit, and a product without a source goes into the
        // result.
        const auto source = std::find_if(mObjects.begin(), mObjects.end(), [&](const auto& object) {
            return object->IsObjectID(kObjectSource) &&
                   static_cast<const TLRSource&>(*object).GetProductType() == product;
        });
        if (source == mObjects.end())
            missing.AddToOrder(product);
        else
            (*source)->HighLight(true);
    }
    return missing;
}

// Works in two passes. Products with a source of their own are lit first, and the rest is turned
// into what has to be fetched for it and looked up again. What still has no source is then sought
// at the stations and the minced meat.
void TLRLevel::HighLightOrder(const TLROrder& order) {
    TLROrder raw;
    ConvertToRaw(raw, HighLightSources(order));
    const TLROrder missing = HighLightSources(raw);
    const auto     isMissing = [&](auto makes) {
        return std::any_of(missing.GetProducts().begin(), missing.GetProducts().end(), makes);
    };
    for (const auto& object : mObjects) {
        // An object can answer to several IDs, so stoves and primuses have to be excluded by name
        // from the stations.
        if (object->IsObjectID(kObjectStation) && !object->IsObjectID(kObjectStove) &&
            !object->IsObjectID(kObjectGrannyPrimus)) {
            const auto& station = static_cast<const TLRStation&>(*object);
            if (isMissing([&](eProduct product) { return station.IsProductType(product); }))
                object->HighLight(true);
        } else if (object->IsObjectID(kObjectMincedMeat)) {
            if (missing.FindProduct(static_cast<const TLRMincedMeat&>(*object).GetProductType()))
                object->HighLight(true);
        } else if (object->IsObjectID(kObjectDishOfTheDay)) {
            const auto& counter = static_cast<const TLRDishOfTheDay&>(*object);
            // Compared with the whole order and not with what is missing: the counter is lit only
            // if the order contains all of its dish.
            if (!counter.IsEmpty() && order.Contain(counter.GetOrder())) object->HighLight(true);
        }
    }
}

// Lights the room while some order contains the dish of the day. Without such a counter, or with
// an empty one, the light goes out.
void TLRLevel::OrdersChanged() {
    const bool isWanted =
        mDishOfTheDay && !mDishOfTheDay->IsEmpty() && mCooking->ContainOrder(mDishOfTheDay->GetOrder());
    for (const auto& object : mObjects)
        if (object->IsObjectID(kObjectRoom)) object->HighLight(isWanted);
}

// The tutorials

void TLRLevel::LockAll() {
    SetAllLocked(true);
}

void TLRLevel::UnlockAll() {
    SetAllLocked(false);
}

// One flag drives the objects, the clock, the guests and the queue, so UnlockAll takes back all
// that LockAll did. The methods that unlock single objects leave the clock and the guests stopped.
void TLRLevel::SetAllLocked(bool locked) {
    for (const auto& object : mObjects) object->SetLocked(locked);
    SetClockStopped(locked);
    SetCustomersDenyDecreaseMood(locked);
    SetCustomersDenyOrder(locked);
    SetDenyCustomersPickup(locked);
}

void TLRLevel::SetDenyCustomersPickup(bool deny) {
    mQueue->SetDenyPickup(deny);
}

void TLRLevel::UnlockSource(eProduct product) {
    for (const auto& object : mObjects)
        if (object->IsObjectID(kObjectSource) &&
            static_cast<const TLRSource&>(*object).GetProductType() == product)
            object->SetLocked(false);
}

void TLRLevel::UnlockStation(eProduct product) {
    for (const auto& object : mObjects)
        if (object->IsObjectID(kObjectStation) &&
            static_cast<const TLRStation&>(*object).IsProductType(product))
            object->SetLocked(false);
}

void TLRLevel::UnlockObjectID(eObjectID id, unsigned number) {
    unsigned count = 0;
    // The count rises only for objects with this ID. With three of them, number 2 frees the
    // second, 0 frees all and 4 frees none.
    for (const auto& object : mObjects)
        if (object->IsObjectID(id) && (++count == number || number == 0)) object->SetLocked(false);
}

void TLRLevel::UnlockPlace(unsigned index, bool onlyIfEmpty, bool onlyIfOccupied) {
    if (index >= mPlaces.size()) return;
    const bool isOccupied = mPlaces[index]->GetCustomer() != nullptr;
    // Equal flags mean no condition. With onlyIfEmpty alone, a taken place compares true with
    // false and stays locked, while an empty one compares false with false and is freed.
    if (onlyIfEmpty == onlyIfOccupied || isOccupied == onlyIfOccupied) mPlaces[index]->SetLocked(false);
}
