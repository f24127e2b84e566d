#pragma once

#include "engine/core/singleton.h"
#include "game/log_ride/lr_recipe.h"
#include "game/scene/event.h"

// The rules of the kitchen and the orders that are open. Hands, ask it before you take anything: recipes decide even
// what an empty hand may pick up. The level makes it before all its objects and deletes it after them.
class TLRCookingManager : public Singleton<TLRCookingManager> {
public:
    void Init(const TiXmlElement* root); // of "config/{world}/recipes.xml"; forgets all orders

    void AddOrder(const TLROrder& order);
    void RemoveOrder(const TLROrder& order); // one of those that are equal
    bool FindInOrders(eProduct product) const;
    bool ContainOrder(const TLROrder& order) const; // somebody waits for all of it

    // Each puts something on one of two hands; false: neither can take it, and nothing has changed.
    bool PerformAction(TLRDish& first, TLRDish& second, eProduct product,
                       bool strict); // strict: only what open orders need
    bool PerformAction(TLRDish& first, TLRDish& second,
                       const TLRDish& source); // its products; chili and quality stay behind

    Event0<void> mOrdersChanged;

private:
    using TRecipes = std::set<TLRRecipe>;

    void RebuildPriority();
    bool IsOrder(TLRDish dish, eProduct product) const;
    bool Permit(const TLRDish& dish, eProduct product, const TRecipes& recipes) const;
    bool Merge(TLRDish& dish, const TLRDish& source) const;
    void checkSkewer(TLRDish& dish) const; // diced pork and a skewer become one thing

    std::vector<TLROrder> mOrders;
    TRecipes              mPriority; // those that any order of this level has asked for
    TRecipes              mRecipes;
};
