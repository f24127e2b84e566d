/*
 * Keeps the awaited components in a list, with one entry for each time a component was ordered.
 */
#include "game/pirate_ship/ps_kitchen_processor.h"

#include "game/pirate_ship/ps_item_info.h"

void TPSKitchenProcessor::AddOrder(int id) {
    for (const int code : GetPSComponents(id, kPSColas)) mOrders.push_back(code);
}

// Asks for the same kinds as AddOrder, so that it takes out just what that put in.
void TPSKitchenProcessor::RemoveOrder(int id) {
    for (const int code : GetPSComponents(id, kPSColas)) RemoveItem(code);
}

// Only the first match goes: with 1000 ordered twice, one stays. An absent code changes nothing.
void TPSKitchenProcessor::RemoveItem(int code) {
    const auto found = std::find(mOrders.begin(), mOrders.end(), code);
    if (found != mOrders.end()) mOrders.erase(found);
}

bool TPSKitchenProcessor::IsInList(int code) const {
    return std::find(mOrders.begin(), mOrders.end(), code) != mOrders.end();
}

void TPSKitchenProcessor::DumpOrders(std::list<int>& out) const {
    out.insert(out.end(), mOrders.begin(), mOrders.end());
}
