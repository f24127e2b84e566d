/*
 * Ties a guest to the kitchen, the level and the lessons. MakeOrder settles what it wants and
 * hands the same order to the cloud and the cooking manager; PutCustomerOrder judges a dish by the
 * guest's state and takes the order back when it is served. A dish of the day is reserved from the
 * level and has to be given back, which FreeDishDayOrder does. OnState turns the guest's states
 * into reports for the lessons and counts those who leave happy.
 */
#include "game/log_ride/lr_customer.h"

#include "game/data/random.h"
#include "game/log_ride/lr_cloud.h"
#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_guest_plate.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/progress/user_data.h"

using namespace OV51;

TLRCustomer::TLRCustomer()
    : TGuest({.typeWithoutMasks = kGuestBigEater,
              .powerUpByChairX = true,
              .noiseUp = 30,
              .noiseDown = 30,
              .heartScatter = 30},
             std::make_unique<TLRCloud>(), std::make_unique<TLRGuestPlate>())
    , mOrderCloud(static_cast<TLRCloud&>(*mCloud))
    , mDishes(static_cast<TLRGuestPlate&>(*mPlate)) {}

TLRCustomer::~TLRCustomer() {
    // A guest that goes before it is served must not keep its reservation.
    FreeDishDayOrder();
}

void TLRCustomer::SetPosition(const TVec2& position) {
    TLRObject::SetPosition(position);
    TGuest::SetPosition(position);
}

void TLRCustomer::SetLayer(int layer) {
    TLRObject::SetLayer(layer);
    TGuest::SetLayer(layer);
}

void TLRCustomer::DrawTouchAreas() {
    if (IsTouchable()) DrawBBox(GetTouchPlace(), GetTouchArea());
}

// Its order

void TLRCustomer::MakeOrder() {
    // Comes first, because the cloud, the manager and the kind of meal all have to see the final
    // mOrder.
    ChangeOrder();
    mOrderCloud.SetItem(mOrder);
    TLRCookingManager::GetInstance()->AddOrder(mOrder);

    // Compares whole orders: cola alone or with ice is a drink, but cola beside a dish falls
    // through to kGuestEatsDish.
    const auto is = [this](const TLROrder& order) { return mOrder.Compare(order); };
    if (is(kProductSnack))
        ChooseMeal(kGuestEatsSnack);
    else if (is(kProductCola) || is({kProductCola, kProductIce}) || is(kProductOrangeJuice) ||
             is(kProductGreenJuice))
        ChooseMeal(kGuestDrinks);
    else
        ChooseMeal(is(kProductDessert) ? kGuestEatsDessert : kGuestEatsDish);
}

void TLRCustomer::ChangeOrder() {
    TLRLevel* level = TLRLevel::GetInstance();
    if (mDishDayOrder.IsEmpty() || mReserved || !level || !level->CanChangeOrder()) return;
    // The reservation may be refused; then the guest keeps its usual order and mReserved stays
    // false, so it has nothing to give back.
    mReserved = level->ReserveDishOfTheDay();
    if (mReserved) mOrder = mDishDayOrder;
}

void TLRCustomer::FreeDishDayOrder() {
    // The exchange clears the flag first, so serving, withdrawing and destroying the guest may all
    // call this and the level gets the dish back once. The level may already be gone.
    if (std::exchange(mReserved, false) && TLRLevel::GetInstance())
        TLRLevel::GetInstance()->FreeDishOfTheDay();
}

void TLRCustomer::WithdrawOrder() {
    // Finds the order by comparison, so mOrder must still be the one that was added.
    TLRCookingManager::GetInstance()->RemoveOrder(mOrder);
    FreeDishDayOrder();
}

bool TLRCustomer::OrderAgain() {
    // A negative number means not yet decided, so chance is asked once per guest. A student who
    // draws 2 may order twice more, a big eater once, others not at all.
    if (mMealsLeft < 0) {
        mMealsLeft = GetCustomerType() == kGuestBigEater ? 1 : 0;
        if (GetCustomerType() == kGuestStudent) mMealsLeft = cRandom::RandRange(1, 2);
    }
    if (!mMealsLeft || mSecondOrder.IsEmpty()) return false;
    --mMealsLeft;
    mOrder = mSecondOrder;
    return true;
}

void TLRCustomer::LayOutMeal() {
    mDishes.PutMeal(mOrder);
}

// Static, because GetOrder returns it by reference.
static const TLROrder kDessert = kProductDessert;

const TLROrder& TLRCustomer::GetOrder() const {
    return GetState() == kGuestWantsDessert ? kDessert : mOrder;
}

void TLRCustomer::WishDessert() {
    mOrderCloud.SetItem(kDessert);
}

void TLRCustomer::WishPhoto(bool wish) {
    mOrderCloud.SetPhotoMode(wish);
    if (wish) {
        mOrderCloud.Show();
    } else {
        // Clears the order as well, so the cloud no longer reports what was wanted before the
        // photo.
        mOrderCloud.SetItem(TLROrder());
        mOrderCloud.Hide();
    }
}

// Quilla

bool TLRCustomer::PutCustomerOrder(const TLRDish& dish) {
    // Coffee is no part of an order, so it is offered before the state is looked at.
    if (dish.Compare(kProductCoffee)) return TakeCoffee();
    switch (GetAccountingState()) {
    case kGuestWantsDessert:
        if (dish.Compare(kDessert)) {
            TakeDessert();
            return true;
        }
        // Any dish other than the dessert makes the guest pay, just as in kGuestPays.
        [[fallthrough]]; // it was only a wish
    case kGuestPays:
        Pay();
        return true;
    case kGuestOrdered:
        // A wrong dish is refused with the order still open.
        if (!dish.Compare(mOrder)) return false;
        FreeDishDayOrder();
        TLRCookingManager::GetInstance()->RemoveOrder(mOrder);
        TakeMeal(dish.mQuality, dish.mChili);
        TLRTutorialManager::Report(kGuestIsServed);
        return true;
    default:
        return false;
    }
}

TLROrder TLRCustomer::GetDirtyItem() {
    // Read before the table is cleared, as the dishes are what the caller gets; an empty order
    // tells it that nothing was cleared.
    const TLROrder dishes = mDishes.GetOrder();
    if (!ClearTable()) return {};
    if (GetPresent()) TLRLevel::GetInstance()->ActivateBonus(eBonus(GetPresent()));
    return dishes;
}

void TLRCustomer::PhotoShot() {
    // The lesson hears only of a photo taken while the guest poses.
    if (GetState() != kGuestPoses) return;
    TGuest::PhotoShot();
    TLRTutorialManager::Report(kPhotoIsTaken);
}

// Students count as mood 0 and big eaters as the best, however they really feel; for other guests
// the mood itself decides.
int TLRCustomer::GetTipMood() const {
    switch (GetCustomerType()) {
    case kGuestStudent:
        return 0;
    case kGuestBigEater:
        return TMood::kBest;
    default:
        return GetMood();
    }
}

// The lessons

bool TLRCustomer::MayLoseMood() const {
    // A lesson can only hold the mood; it cannot make a guest lose it when the base says no.
    return TGuest::MayLoseMood() && !TLRTutorialManager::TakesCare(kMoodStays);
}

void TLRCustomer::OnState(EGuestState state) {
    switch (state) {
    case kGuestReads:
        TLRTutorialManager::Report(kGuestSitsDown);
        break;
    case kGuestOrdered:
        TLRTutorialManager::Report(kGuestHasOrdered);
        break;
    case kGuestEatsDish:
        TLRTutorialManager::Report(kGuestEats);
        break;
    case kGuestPoses:
        TLRTutorialManager::Report(kStarPoses);
        break;
    case kGuestPays:
        // Of all presents only the speed bonus is reported.
        if (GetPresent() == kBonusSpeed) TLRTutorialManager::Report(kPresentIsThere);
        break;
    case kGuestLeavesHappy:
        ++TUserData::GetInstance()->mLevel.customersserved;
        break;
    default:
        break;
    }
}
