#pragma once

#include "game/pirate_ship/ps_hands.h"
#include "game/pirate_ship/ps_item.h"
#include "game/restaurant/apprentice.h"

#include <array>
#include <deque>

class TPSColaSt;
class TPSCook;
class TPSHolderSt;
class TPSMainSt;
class TPSQuilla;
class TPSSupplySt;

// The apprentice on the pirate ship: she brings to the stations what open orders lack, starts the cola and answers the
// stations' requests. She serves nobody. What she cannot put down anywhere stays in her two hands until she needs one
// of them.
class TPSQuillaApprentice final : public TPSGameObject, public TApprentice {
public:
    TPSQuillaApprentice();

    int  GetObjectID() const override { return kQuillaApprentice; }
    void Update(float dt) override;
    void SetPosition(const OV51::TVec2& position) override;
    void SetLayer(int layer) override;
    void AddCustomerPlace(TPSGameObject* place) { mOrders.AddCustomerPlace(place); }

    using TPSGameObject::GetItem;
    sPSItemInfo GetItem(int hand) { // 0, 1; any other: nothing
        return hand == 0 || hand == 1 ? mHands[size_t(hand)].GetItem() : sPSItemInfo();
    }

    // What the level gives her to know; null: not there
    TPSQuilla*                  mHeroine = nullptr;
    TPSCook*                    mCook = nullptr;
    std::array<TPSColaSt*, 2>   mColaSt{};
    std::array<TPSMainSt*, 2>   mLeftStations{};
    std::array<TPSMainSt*, 3>   mRightStations{};
    std::array<TPSHolderSt*, 2> mHolders{};
    TPSSupplySt *mLeftRawSupply = nullptr, *mRightRawSupply = nullptr, *mBatterSupply = nullptr;

private:
    using THands = std::array<sPSItemInfo, 3>; // and what she takes when both are full

    int         CountFullHands() const override { return mHolds; }
    void        Action();
    bool        ProcessObject(TPSGameObject* object, THands& hands);
    void        ShowHands(const THands& hands);
    void        PrepareQueue();
    bool        PrepareFor(int code);
    bool        CanBeQueued(TPSGameObject* object) const;
    static bool HasRequest(const TPSGameObject* object);

    TPSOrderBook               mOrders;
    std::deque<TPSGameObject*> mChain;
    TPSGameObject*             mTarget = nullptr;
    std::array<TPSItem, 2>     mHands;
    bool                       mHolds = false; // something; her pictures don't tell how much
};
