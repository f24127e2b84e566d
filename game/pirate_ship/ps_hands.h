#pragma once

#include "game/pirate_ship/ps_item_info.h"

#include <vector>

class TPSGameObject;

// The rules of putting a dish together in one's hands: what goes with what, and what somebody at the tables or in the car is
// waiting for. The heroine and the apprentice each ask one.
class TPSOrderBook {
public:
    void AddCustomerPlace(TPSGameObject* place); // a table or the cars' window; null: nothing

    bool        ItemIsOrdered(int id) const;         // all of it is part of an open order
    bool        OrdersContainRawItem(int raw) const; // one needs what is made of it
    static bool ExactSameRawMaterials(int product, int raw);
    static bool Stackable(const sPSItemInfo& base, const sPSItemInfo& add);

    const std::vector<TPSGameObject*>& GetPlaces() const { return mPlaces; }

private:
    static bool DoCheckItemIsOrdered(int order, int id);

    std::vector<TPSGameObject*> mPlaces;
};

// Takes an item into one of the hands, onto what is there if that makes sense: first of all into a dish that somebody has
// ordered. False: it does not fit, and nothing has changed.
class TPSHands {
public:
    TPSHands(const TPSOrderBook& orders, bool dirtyToTrash)
        : mOrders(orders)
        , mDirtyToTrash(dirtyToTrash) {}

    bool TakeItem(const std::vector<sPSItemInfo*>& hands, sPSItemInfo item) const;

private:
    bool TakeCola(const std::vector<sPSItemInfo*>& hands, const sPSItemInfo& cola) const;
    bool TakeGlass(const std::vector<sPSItemInfo*>& hands) const;
    bool TakeComponent(const std::vector<sPSItemInfo*>& hands, sPSItemInfo item) const;

    const TPSOrderBook& mOrders;
    const bool          mDirtyToTrash;
};
