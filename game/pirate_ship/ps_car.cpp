/*
 * Keeps the ids that one car has ordered and mirrors them in its bubble and in the kitchen
 * processor. MakeOrder reports each id to the processor, and SetItem or WithdrawOrders takes it
 * back, so the lists have to change together. AddOrder touches neither mirror, so the orders must
 * be in place before MakeOrder.
 */
#include "game/pirate_ship/ps_car.h"

#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/restaurant/score_system.h"

#include <algorithm>

using namespace OV51;

static sPSItemInfo MakeItem(int id) {
    sPSItemInfo item;
    item.id = id;
    return item;
}

TPSCar::TPSCar()
    : TCar({&TLevelData::customerstotal, &TLevelData::customersserved,
            &TLevelData::customerslostondrivethrough},
           std::make_unique<TCarCloud<TPSItem>>())
    , mOrderCloud(static_cast<TCarCloud<TPSItem>&>(*mCloud)) {}

void TPSCar::AddOrder(int id) {
    if (id && mOrders.size() < kMostOrders) mOrders.push_back(id);
}

void TPSCar::ShowOrders() {
    mOrderCloud.SetOrders(mOrders, [](TPSItem& picture, int id) {
        picture.HideQuality();
        picture.SetItem(MakeItem(id));
    });
}

void TPSCar::MakeOrder() {
    ShowOrders();
    for (const int id : mOrders) TPSKitchenProcessor::GetInstance()->AddOrder(id);
}

void TPSCar::WithdrawOrders() {
    for (const int id : mOrders) TPSKitchenProcessor::GetInstance()->RemoveOrder(id);
    mOrders.clear();
}

sPSItemInfo TPSCar::GetOrdered(size_t index) const {
    // Indexes close up as dishes are served: once the first of three is taken, index 0 gives the
    // former second and index 2 an empty item.
    return GetState() == kWaits && index < mOrders.size() ? MakeItem(mOrders[index]) : sPSItemInfo();
}

bool TPSCar::SetItem(sPSItemInfo item) {
    const auto found = std::find(mOrders.begin(), mOrders.end(), item.id);
    if (!IsWaiting() || found == mOrders.end()) return false;
    // Erases a single entry, so an id ordered twice stays open once.
    mOrders.erase(found);
    ShowOrders();
    TPSKitchenProcessor::GetInstance()->RemoveOrder(item.id);
    const bool drink = item.id == sPSItemInfo::kCola || item.id == sPSItemInfo::kColaWithIce;
    const int  cost = drink                            ? TScoreSystem::kCola
                      : item.id == sPSItemInfo::kSnack ? TScoreSystem::kSnack
                                                       : TScoreSystem::kDish;
    TakeDish(TScoreSystem::GetInstance()->GetCost(cost), item.quality);
    return true;
}
