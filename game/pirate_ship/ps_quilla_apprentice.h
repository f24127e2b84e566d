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
// stations' requests. She serves nobody.
class TPSQuillaApprentice final : public TPSGameObject, public TApprentice {
public:
    TPSQuillaApprentice();

    int  GetObjectID() const override { return kQuillaApprentice; }
    void Update(float dt) override;
    void SetPosition(const OV51::TVec2& position) override;
    void SetLayer(int layer) override;
    void AddCustomerPlace(TPSGameObject* place) { mOrders.AddCustomerPlace(place); }

    // What the level gives her to know; null: not there
    TPSQuilla*                  mHeroine = nullptr;
    TPSCook*                    mCook = nullptr;
    std::array<TPSColaSt*, 2>   mColaSt{};
    std::array<TPSMainSt*, 2>   mLeftStations{};
    std::array<TPSMainSt*, 3>   mRightStations{};
    std::array<TPSHolderSt*, 2> mHolders{};
    TPSSupplySt *mLeftRawSupply = nullptr, *mRightRawSupply = nullptr, *mBatterSupply = nullptr;

private:
    int         CountFullHands() const override { return mHolds; }
    void        Action();
    bool        ProcessObject(TPSGameObject* object, sPSItemInfo& hand);
    void        PrepareQueue();
    bool        PrepareFor(int code);
    bool        CanBeQueued(TPSGameObject* object) const;
    static bool HasRequest(const TPSGameObject* object);

    TPSOrderBook               mOrders;
    std::deque<TPSGameObject*> mChain;
    TPSGameObject*             mTarget = nullptr;
    TPSItem                    mHand;
    bool                       mHolds = false;
};
