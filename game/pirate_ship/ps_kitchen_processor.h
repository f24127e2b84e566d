#pragma once

#include "engine/core/singleton.h"

#include <list>

// What the guests and the car wait for, component by component, in the order in which it was ordered. The level owns
// it. Nothing is cooked here: the apprentice asks what to prepare, the level if somebody wants the dish of the day.
class TPSKitchenProcessor final : public Singleton<TPSKitchenProcessor> {
public:
    void AddOrder(int id);    // a whole order; sauces and what needs no cooking are left out
    void RemoveOrder(int id); // each component once
    void RemoveItem(int code);
    bool IsInList(int code) const;
    void DumpOrders(std::list<int>& out) const; // appends them all

private:
    std::list<int> mOrders;
};
