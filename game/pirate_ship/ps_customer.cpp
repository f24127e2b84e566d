/*
 * Joins a general restaurant guest to the ship's exchange of items: order, payment, dirty dishes
 * and photo wish all become item ids that the heroine reads with GetItem and answers with SetItem.
 * MakeOrder settles the order, shows it in the bubble and picks the kind of meal; a matching dish
 * in SetItem takes the order off the kitchen's list and starts the meal. GetItem and SetItem both
 * go by the accounting state, so a change to one state usually concerns both.
 */
#include "game/pirate_ship/ps_customer.h"

#include "game/data/random.h"
#include "game/pirate_ship/ps_cloud.h"
#include "game/pirate_ship/ps_guest_plate.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_level.h"

using namespace OV51;

// The bubble and the plate are handed to TGuest, which owns them. Bases are built before members,
// so mCloud and mPlate are already filled when the two references are bound, and the casts fit
// because exactly these types are created here.
TPSCustomer::TPSCustomer()
    : TGuest({.bigEaterSize = 1.28f, .powerUpWaits = true, .posersMeet = true, .noiseDown = 45},
             std::make_unique<TPSCloud>(false), std::make_unique<TPSGuestPlate>())
    , mOrderCloud(static_cast<TPSCloud&>(*mCloud))
    , mDishes(static_cast<TPSGuestPlate&>(*mPlate)) {}

TPSCustomer::~TPSCustomer() = default;

// Both bases keep a place of their own, so each must be told; this holds for layer, scale and
// colour too.
void TPSCustomer::SetPosition(const TVec2& position) {
    TPSGameObject::SetPosition(position);
    TGuest::SetPosition(position);
}

void TPSCustomer::SetLayer(int layer) {
    TPSGameObject::SetLayer(layer);
    TGuest::SetLayer(layer);
}

void TPSCustomer::SetScale(float scale) {
    TPSGameObject::SetScale(scale);
    TGuest::SetScale(scale);
}

void TPSCustomer::SetColor(int color) {
    TPSGameObject::SetColor(color);
    TGuest::SetColor(color);
}

void TPSCustomer::DrawTouchAreas() {
    if (IsTouchable()) DrawBBox(GetTouchPlace(), GetTouchArea());
}

// Its order

void TPSCustomer::ShowWish(int id) {
    sPSItemInfo wish;
    wish.id = id;
    mOrderCloud.SetItem({}); // it takes nothing new while it shows something
    mOrderCloud.SetItem(wish);
}

void TPSCustomer::MakeOrder() {
    // This must come first, as it may replace mOrderId, which the bubble, the kitchen and the
    // choice of meal then use.
    ChangeOrder();
    ShowWish(mOrderId);
    if (!std::exchange(mOrderRegistered, true)) TPSKitchenProcessor::GetInstance()->AddOrder(mOrderId);

    switch (mOrderId) {
    case sPSItemInfo::kSnack:
        ChooseMeal(kGuestEatsSnack);
        break;
    case sPSItemInfo::kCola:
    case sPSItemInfo::kColaWithIce:
        ChooseMeal(kGuestDrinks);
        break;
    case sPSItemInfo::kDessert:
        ChooseMeal(kGuestEatsDessert);
        break;
    default:
        ChooseMeal(kGuestEatsDish);
    }
}

void TPSCustomer::ChangeOrder() {
    TPSLevel* level = TPSLevel::GetInstance();
    // A reservation already held ends it here, so one guest cannot hold two portions. If the level
    // has none left to reserve, the guest keeps its own order.
    if (!mDishDayId || mReserved || !level || !level->CanChangeOrder()) return;
    mReserved = level->ReserveDishOfTheDay();
    if (mReserved) mOrderId = mDishDayId;
}

void TPSCustomer::WithdrawOrder() {
    if (!mDoubleOrdered) TPSKitchenProcessor::GetInstance()->RemoveOrder(mOrderId);
}

bool TPSCustomer::OrderAgain() {
    // Only a big eater gets as far as the exchange, which sets the flag on the first call; a
    // second call returns false and leaves the order alone.
    if (GetCustomerType() != kGuestBigEater || std::exchange(mDoubleOrdered, true)) return false;
    const int orders[] = {sPSItemInfo::kCenterProduct1, sPSItemInfo::kSnack, sPSItemInfo::kCola};
    mOrderId = orders[cRandom::RandRange(0, 2)];
    return true;
}

void TPSCustomer::LayOutMeal() {
    mDishes.PutMeal(mOrderId);
}

void TPSCustomer::WishPhoto(bool wish) {
    if (wish) {
        ShowWish(sPSItemInfo::kPhoto);
        mOrderCloud.Show();
    } else {
        mOrderCloud.SetItem({});
        mOrderCloud.Hide();
    }
}

// The heroine

bool TPSCustomer::SetItem(sPSItemInfo item) {
    if (item.id == sPSItemInfo::kCoffee) return TakeCoffee();
    const EGuestState state = GetAccountingState();
    switch (state) {
    case kGuestOrdered: {
        constexpr int kAllComponents = 10 * sPSItemInfo::kSauce1; // what lies above is no food
        // Without the test for zero, empty hands would match a guest that has no order. The dish
        // must equal the order in all its parts; half a dish is refused.
        if (!mOrderId || mOrderId != item.id % kAllComponents) return false;
        if (std::exchange(mReserved, false)) TPSLevel::GetInstance()->FreeDishOfTheDay();
        TPSKitchenProcessor::GetInstance()->RemoveOrder(mOrderId);
        TakeMeal(item.quality, item.chili);
        return true;
    }
    case kGuestWantsDessert:
        if (item.id == sPSItemInfo::kDessert) {
            TakeDessert();
            return true;
        }
        [[fallthrough]]; // it was only a wish
    case kGuestPays:
        Pay();
        return true;
    case kGuestPoses:
        // The photo is taken with empty hands only, and even then the answer is false, since the
        // guest has neither taken nor paid anything.
        if (!item.id) PhotoShot();
        return false;
    default: {
        // Read before the table is cleared, as the answer depends on it: with a present the table
        // is cleared as well, but the result is false.
        const bool present = GetPresent() != 0;
        if (item.id || !ClearTable()) return false;
        SetState(kGuestGone);
        return !present;
    }
    }
}

sPSItemInfo TPSCustomer::GetItem() {
    const EGuestState state = GetAccountingState();
    if (state == kGuestPoses) return mOrderCloud.GetItem();
    sPSItemInfo item;
    if (state == kGuestOrdered) item.id = mOrderId; // before its bubble has faded in, too
    if (state == kGuestWantsDessert) item.id = sPSItemInfo::kDessert;
    if (state == kGuestPays) item.id = sPSItemInfo::kPayment;
    // Dishes are offered only by a guest that is leaving or gone from a dirty table; one that left
    // angry adds no present.
    if (IsLeaving(state) && mPlate->IsDirty()) {
        item.id = mDishes.GetItemId();
        if (state != kGuestLeavesAngry) item.powerUp = GetPresent();
    }
    return item;
}
