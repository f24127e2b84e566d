/*
 * Passes a car's orders on to the cloud that shows them and to the cooking manager. SetOrder only
 * collects; MakeOrder shows and announces them. Each announced order has to be removed from the
 * manager again, singly in PutCustomerOrder or together in WithdrawOrders.
 */
#include "game/log_ride/lr_car.h"

#include "game/log_ride/lr_cooking_manager.h"
#include "game/restaurant/score_system.h"

#include <algorithm>

using namespace OV51;

TLRCar::TLRCar()
    : TCar({&TLevelData::carstotal, &TLevelData::carsserved, &TLevelData::carslost},
           std::make_unique<TCarCloud<TLRDishVisual>>())
    , mOrderCloud(static_cast<TCarCloud<TLRDishVisual>&>(*mCloud)) {}

void TLRCar::SetOrder(const TLROrder& order) {
    // Orders beyond kMostOrders are dropped without notice.
    if (!order.IsEmpty() && mOrders.size() < kMostOrders) mOrders.push_back(order);
}

void TLRCar::ShowOrders() {
    mOrderCloud.SetOrders(mOrders,
                          [](TLRDishVisual& picture, const TLROrder& order) { picture.Setup(order); });
}

void TLRCar::MakeOrder() {
    ShowOrders();
    for (const TLROrder& order : mOrders) TLRCookingManager::GetInstance()->AddOrder(order);
}

void TLRCar::WithdrawOrders() {
    for (const TLROrder& order : mOrders) TLRCookingManager::GetInstance()->RemoveOrder(order);
    mOrders.clear();
}

static int GetPrice(const TLROrder& order) {
    // Cola costs the same with or without ice.
    const bool drink = order.Compare({kProductCola}) || order.Compare({kProductCola, kProductIce});
    return TScoreSystem::GetInstance()->GetCost(drink                            ? TScoreSystem::kCola
                                                : order.Compare({kProductSnack}) ? TScoreSystem::kSnack
                                                                                 : TScoreSystem::kDish);
}

bool TLRCar::PutCustomerOrder(const TLRDish& dish) {
    if (!IsWaiting()) return false;
    // Coffee is accepted from any waiting car without having been ordered, and leaves mOrders as
    // it is.
    if (dish.Compare({kProductCoffee})) {
        DrinkCoffee();
        return true;
    }
    const auto found = std::find_if(mOrders.begin(), mOrders.end(),
                                    [&](const TLROrder& order) { return order.Compare(dish); });
    if (found == mOrders.end()) return false;
    // A copy is needed, as erase destroys the element while the manager and the price still need
    // it.
    const TLROrder order = *found;
    mOrders.erase(found);
    ShowOrders();
    TLRCookingManager::GetInstance()->RemoveOrder(order);
    TakeDish(GetPrice(order), dish.mQuality);
    return true;
}
