/*
 * Decides what two hands may hold, from the recipes and the open orders. Orders are kept one by
 * one, and each change of them feeds mPriority, the recipes that orders have called for. A product
 * is tried against those recipes first and against all of them only if the caller is not strict. A
 * whole dish goes by the priority recipes alone. Listeners of mOrdersChanged hear when the open
 * orders change in kind.
 */
#include "game/log_ride/lr_cooking_manager.h"

#include "engine/files/xml.h"

void TLRCookingManager::Init(const TiXmlElement* root) {
    // Orders are dropped without raising mOrdersChanged.
    mOrders.clear();
    mPriority.clear();
    mRecipes.clear();
    for (auto* element = root->FirstChildElement("recipe"); element;
         element = element->NextSiblingElement("recipe")) {
        TLRRecipe recipe;
        recipe.Init(element);
        mRecipes.insert(recipe);
    }
}

// Open orders

void TLRCookingManager::AddOrder(const TLROrder& order) {
    // Equal orders are all kept, since each stands for a guest of its own.
    mOrders.push_back(order);
    RebuildPriority();
    mOrdersChanged();
}

void TLRCookingManager::RemoveOrder(const TLROrder& order) {
    const auto find = [&] {
        return std::find_if(mOrders.begin(), mOrders.end(),
                            [&](const TLROrder& open) { return open.Compare(order); });
    };
    // Only one equal order goes. If two guests want the same and one is served, the other's
    // remains and nobody is told, because what is needed is still the same.
    if (const auto found = find(); found != mOrders.end()) mOrders.erase(found);
    if (find() != mOrders.end()) return;
    RebuildPriority();
    mOrdersChanged();
}

bool TLRCookingManager::FindInOrders(eProduct product) const {
    return std::any_of(mOrders.begin(), mOrders.end(),
                       [&](const TLROrder& open) { return open.FindProduct(product); });
}

bool TLRCookingManager::ContainOrder(const TLROrder& order) const {
    return std::any_of(mOrders.begin(), mOrders.end(),
                       [&](const TLROrder& open) { return open.Contain(order); });
}

// Only adds, so recipes of served orders stay until Init. An order that is itself a recipe brings
// in just that one; otherwise all recipes that contain it count.
void TLRCookingManager::RebuildPriority() {
    for (const TLROrder& order : mOrders) {
        bool exact = false;
        for (const TLRRecipe& recipe : mRecipes)
            if (recipe.GetProducts().Compare(order)) {
                mPriority.insert(recipe);
                exact = true;
            }
        if (exact) continue;
        for (const TLRRecipe& recipe : mRecipes)
            if (recipe.GetProducts().Contain(order)) mPriority.insert(recipe);
    }
}

// Hands

bool TLRCookingManager::Permit(const TLRDish& dish, eProduct product, const TRecipes& recipes) const {
    if (dish.FindProduct(product)) return false;
    // The recipe is taken by value because AddProduct changes it: what the dish holds is replayed
    // first, and then the recipe itself says whether the new product may follow.
    return std::any_of(recipes.begin(), recipes.end(), [&](TLRRecipe recipe) {
        if (!recipe.GetProducts().Contain(dish)) return false;
        for (const eProduct done : dish.mList) recipe.AddProduct(done);
        return recipe.AddProduct(product);
    });
}

bool TLRCookingManager::IsOrder(TLRDish dish, eProduct product) const {
    dish.AddToOrder(product);
    return ContainOrder(dish);
}

void TLRCookingManager::checkSkewer(TLRDish& dish) const {
    if (dish.mList.size() != 2 || !dish.Contain({kProductDicedPorkRaw, kProductSkewer})) return;
    dish = {};
    dish.AddToOrder(kProductKebabRaw);
}

bool TLRCookingManager::PerformAction(TLRDish& first, TLRDish& second, eProduct product, bool strict) {
    const eProduct partner = product == kProductDicedPorkRaw ? kProductSkewer
                             : product == kProductSkewer     ? kProductDicedPorkRaw
                                                             : kProductNone;
    // A hand with nothing but the partner takes the product at once, without asking recipes or
    // strict: a skewer and then diced pork become raw kebab.
    if (partner != kProductNone)
        for (TLRDish* dish : {&first, &second})
            if (dish->mList == std::vector{partner}) {
                dish->AddToOrder(product);
                checkSkewer(first);
                checkSkewer(second);
                return true;
            }
    checkSkewer(first);
    checkSkewer(second);

    TLRDish* preferred = &first;
    TLRDish* other = &second;
    // The second hand goes first if the product would not bring the first closer to an open order,
    // while the second is empty or would come closer.
    if (!IsOrder(first, product) && (second.IsEmpty() || IsOrder(second, product)))
        std::swap(preferred, other);
    // Both hands are tried with the priority recipes before either is tried with the rest, so what
    // orders need outweighs the preferred hand.
    for (const TRecipes* recipes : {&mPriority, &mRecipes}) {
        if (strict && recipes == &mRecipes) break;
        for (TLRDish* dish : {preferred, other})
            if (Permit(*dish, product, *recipes)) {
                dish->AddToOrder(product);
                return true;
            }
    }
    return false;
}

bool TLRCookingManager::Merge(TLRDish& dish, const TLRDish& source) const {
    // Works on a copy: if the third product is refused, the two already added are dropped with it
    // and the hand stays as it was.
    TLRDish merged = dish;
    for (const eProduct product : source.mList) {
        if (!Permit(merged, product, mPriority)) return false;
        merged.AddToOrder(product);
    }
    dish = merged;
    checkSkewer(dish);
    return true;
}

bool TLRCookingManager::PerformAction(TLRDish& first, TLRDish& second, const TLRDish& source) {
    // The second hand is asked only when the first refuses; the products are never split between
    // them.
    return Merge(first, source) || Merge(second, source);
}
