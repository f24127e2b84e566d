/*
 * Updates the floor, turns a touch into a target and lights what an order needs. FindTarget
 * records what was touched in mTarget and whose order matters in mOrderTarget. UseTarget then
 * passes mTarget to the queue or to the heroine, while UpdateHighlights reads mOrderTarget to
 * light the sources of its components. The dish of the day is lit from the kitchen's list instead,
 * whatever was touched.
 */
#include "game/pirate_ship/ps_level.h"

#include "game/pirate_ship/ps_car_place.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/pirate_ship/ps_dish_day_supply_st.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_quilla.h"
#include "game/pirate_ship/ps_quilla_apprentice.h"
#include "game/pirate_ship/ps_room01.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "game/pirate_ship/ps_trash_st.h"
#include "game/restaurant/place_holder.h"

using namespace OV51;

TPSLevel::TPSLevel()
    : mKitchen(std::make_unique<TPSKitchenProcessor>())
    , mNeighbours(std::make_unique<TPSPlaceHolder>()) {
    BuildFloor();
}

TPSLevel::~TPSLevel() = default;

void TPSLevel::UpdateFloor(float dt) {
    mApprentice->Update(dt);
    for (const auto& object : mObjects) object->Update(dt);
    // A dt of zero lets the places react without counting any time for this call.
    for (TPSCustomerPlace* place : mPlaces) place->Update(0); // sees what the others have done
}

// Looks at both of the heroine's hands, and only for dirty dishes.
bool TPSLevel::IsWorkLeft() const {
    return mQuilla->GetItem(0).isDirty() || mQuilla->GetItem(1).isDirty();
}

void TPSLevel::HighLightBin(bool on) {
    if (mTrash) mTrash->HighLight(on);
}

int TPSLevel::GetDishOfTheDayCount() const {
    return mDishDayCounter ? mDishDayCounter->GetItemQuantity() : 0;
}

// The finger

TPSGameObject* TPSLevel::FindBubble(const TPoint& point) const {
    return TLevelOf::FindBubble(mPlaces, mCarPlace, point);
}

void TPSLevel::FindTarget(const TPoint& point) {
    const auto isHit = [&](const auto& object) { return object->HitTest(point, TDrawSpec()); };
    const auto target = std::find_if(mObjects.begin(), mObjects.end(), isHit);
    const auto table = std::find_if(mPlaces.begin(), mPlaces.end(), isHit);
    // The first hit in the order of mObjects wins.
    mTarget = target == mObjects.end() ? nullptr : target->get();
    if (isHit(mCarPlace))
        mOrderTarget = mCarPlace;
    else if (table != mPlaces.end())
        mOrderTarget = *table;
    else if (!mTarget)
        mOrderTarget = nullptr;
    // A bubble comes last because it overrides whatever lies beneath it, for both targets.
    if (TPSGameObject* asking = FindBubble(point)) mTarget = mOrderTarget = asking;
}

// Needs a target, as mTarget is dereferenced. The queue handles its touch at once; anything else
// is refused if it is locked, a car place without a car or a free seat, and otherwise goes to the
// heroine, whose answer is returned.
bool TPSLevel::UseTarget() {
    if (mTarget == mQueue) {
        mQueue->OnMouseDown();
        return true;
    }
    const bool isDeserted = mTarget == mCarPlace ? !mCarPlace->GetCar() : IsFreeSeat(mTarget);
    return !mTarget->mLocked && !isDeserted && mQuilla->AddObject(mTarget);
}

void TPSLevel::DropChain() {
    mQuilla->DropChain();
}

void TPSLevel::DrawAreas() {
    for (const auto& object : mObjects) object->DrawTouchAreas();
}

// What an order needs is lit while the finger was last on whoever has ordered it.

void TPSLevel::UpdateHighlights() {
    // Done before the early return below, since the count and the kitchen's list can change while
    // the order target's ids stay the same.
    HighLightDishOfTheDay();
    std::array<int, 3> ids{};
    if (mOrderTarget) ids[0] = mOrderTarget->GetItem().id;
    if (mOrderTarget && mOrderTarget == mCarPlace) {
        ids[1] = mCarPlace->GetItem2().id;
        ids[2] = mCarPlace->GetItem3().id;
    }
    if (ids == mHighlightIds) return;
    // All old ids are switched off before any new one is switched on, because they may share a
    // source: going from 1100 to 2001100, the left supply goes off and must end up lit.
    for (const int id : mHighlightIds) HighLightOrder(id, false);
    for (const int id : ids) HighLightOrder(id, true);
    mHighlightIds = ids;
}

void TPSLevel::HighLightOrder(int id, bool on) {
    // A component has one row for each source it needs, so kBatteredProduct lights both the right
    // supply and the batter. An order of 2021100 lights these two, the left supply and the second
    // sauce. A source that is null is skipped.
    const struct {
        int            component;
        TPSGameObject* source;
    } kSources[] = {
        {sPSItemInfo::kLeftProduct, mLeftSupply[0]},
        {sPSItemInfo::kRightProduct, mRightSupply[0]},
        {sPSItemInfo::kBatteredProduct, mRightSupply[0]},
        {sPSItemInfo::kBatteredProduct, mBatterSupply},
        {sPSItemInfo::kCenterProduct1, mCenterSupply[0]},
        {sPSItemInfo::kCenterProduct2, mCenterSupply[1]},
        {sPSItemInfo::kSauce1, mSauceSupply[0]},
        {sPSItemInfo::kSauce2, mSauceSupply[1]},
        {sPSItemInfo::kSnack, mSnackSupply},
        {sPSItemInfo::kDessert, mDessertSupply},
        {sPSItemInfo::kCola, mColaSt[0]},
        {sPSItemInfo::kColaWithIce, mColaSt[0]},
        {sPSItemInfo::kColaWithIce, mIceSupply},
    };
    for (const int needed : GetPSComponents(id, kPSSauces | kPSColas | kPSSideDishes))
        for (const auto& [component, source] : kSources)
            if (component == needed && source) source->HighLight(on);
}

void TPSLevel::HighLightDishOfTheDay() {
    if (!mDishDayCounter) return;
    mRoom->SetDishOfTheDay(mDishDayCounter->GetItemQuantity());
    // Sauces are left out because the kitchen's list never holds them, and the search for one
    // would fail.
    const std::vector<int> components = GetPSComponents(mDishDayCounter->GetItem().id, kPSFoods);
    // The test for empty is needed because all_of is true for no components, which would light the
    // room without a dish. For 101100, both 100000 and 1000 have to be in the list.
    mRoom->HighLight(!components.empty() &&
                     std::all_of(components.begin(), components.end(),
                                 [this](int component) { return mKitchen->IsInList(component); }));
}
