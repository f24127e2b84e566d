#pragma once

#include "game/pirate_ship/ps_hands.h"
#include "game/pirate_ship/ps_item.h"
#include "game/restaurant/heroine.h"
#include "game/restaurant/task_chain.h"

class TPSCustomer;
class TPSTrashSt;

// Quilla on the pirate ship. She goes to what has been tapped, one thing after the other, and exchanges with it what
// her two hands hold. What cannot be done ends her plans.
//
// The same exchange on copies of her hands touches nothing: so she knows whose orders she will soon bring, and lets
// them blink.
class TPSQuilla final : public TPSGameObject, public THeroine {
public:
    TPSQuilla();

    int  GetObjectID() const override { return kQuilla; }
    void Update(float dt) override;
    void SetPosition(const OV51::TVec2& position) override;
    void SetLayer(int layer) override;
    void FilterApprenticeList(std::list<int>& needed) override;

    bool AddObject(TPSGameObject* object); // tapped; false: a tutorial holds her, and she is busy
    void AddCustomerPlace(TPSGameObject* place) { mOrders.AddCustomerPlace(place); }
    void DropChain(); // she stops where she is

    using TPSGameObject::GetItem;
    sPSItemInfo GetItem(int hand); // 0, 1; any other: nothing
    bool        HasItem(int id);
    int         ItemCount(bool withoutDirty);
    int         CountTasks() const { return mTasks.Count(); } // what she still has to go to

    TPSTrashSt* mTrash = nullptr; // the level's

private:
    struct THands {
        sPSItemInfo first, second;
    };

    int           CountFullHands() const override { return mFullHandCount; }
    bool          IsUseless(TPSGameObject* object); // for sure, whatever happens until she is there
    bool          IsKnown(TPSGameObject* object);   // she goes there last, and once more would be in vain
    bool          IsRefill(TPSGameObject* object);  // she goes there last to empty it, and could fill it anew
    THands        GetHandsAfter(int tasks);         // the first so many
    bool          IsWorthWaiting(TPSGameObject& object); // for what she came for
    void          Action(float dt);
    bool          ProcessObject(TPSGameObject* object, THands& hands, bool onlyAsk);
    static TGifts FindGifts(const TPSCustomer& guest, const THands& hands);
    bool          TakeFrom(TPSGameObject* object, THands& hands, const sPSItemInfo& item, bool onlyAsk);
    bool ExchangeWithHolder(TPSGameObject* holder, THands& hands, const sPSItemInfo& item, bool onlyAsk);
    void ApplyPowerUp(int powerUp);
    void ThrowAway(int dirtyItem);
    void ShowHands(const THands& hands);

    void SetOrdersBlink();
    bool WillServe(const std::vector<int>& orders, const std::vector<THands>& steps) const;

    TPSOrderBook              mOrders;
    TTaskChain<TPSGameObject> mTasks;
    TPSItem                   mFirstHand, mSecondHand;
    int                       mFullHandCount = 0;
};
