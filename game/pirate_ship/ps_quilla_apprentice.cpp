#include "game/pirate_ship/ps_quilla_apprentice.h"

#include "game/audio/audio_manager.h"
#include "game/data/poly.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_cook.h"
#include "game/pirate_ship/ps_holder_st.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_quilla.h"
#include "game/pirate_ship/ps_supply_st.h"

#include <algorithm>

using namespace OV51;

static constexpr TPoint kHome{69, 36}, kWaitingCell{61, 36};

TPSQuillaApprentice::TPSQuillaApprentice()
    : TApprentice(kHome) {
    InitPathPoints();
    InitApprentice("layers");
    SetPosition(CalcNetToScreen(kHome));
    SetState(kStanding);
}

void TPSQuillaApprentice::SetPosition(const TVec2& position) {
    TPSGameObject::SetPosition(position);
    PlaceBody(position, 1.1f + 0.0006f * (position.y - 200));
    mHand.SetPosition(GetHandPlace(0));
}

void TPSQuillaApprentice::SetLayer(int layer) {
    TPSGameObject::SetLayer(layer);
    LayerBody(layer - 6); // Quilla on the same floor is in front
    mHand.SetLayer(layer - 5);
}

void TPSQuillaApprentice::Update(float dt) {
    if (!UpdateApprentice(dt, mTarget || !mChain.empty(), mLocked)) return;
    if (mTarget) {
        Action();
    } else if (!mChain.empty()) {
        mTarget = mChain.front();
        mChain.pop_front();
        CalcPath(mTarget->GetControlPoint());
    } else if (HasTime()) {
        PrepareQueue();
    }
}

bool TPSQuillaApprentice::HasRequest(const TPSGameObject* object) {
    return object->GetObjectID() == kMainSt && static_cast<const TPSMainSt*>(object)->IsOperationPending();
}

void TPSQuillaApprentice::Action() {
    const auto ready = [](TPSGameObject* object) { return object->IsAIReady() || HasRequest(object); };
    if (!mChain.empty() && !ready(mChain.front())) { // somebody was faster: what for should she fetch it?
        mChain.clear();
        mTarget = nullptr;
        return;
    }
    sPSItemInfo hand = mHand.GetItem();
    if (!ready(mTarget))
        hand = {};
    else if (!ProcessObject(mTarget, hand))
        mChain.clear();
    mTarget = nullptr;
    mHand.SetItem({});
    mHand.SetItem(hand);
    mHolds = hand.id != 0;
    SetState(kStanding);
    SetPosition(mPosition);
}

bool TPSQuillaApprentice::ProcessObject(TPSGameObject* object, sPSItemInfo& hand) {
    sPSItemInfo other;
    if (object->AquireQuillaItem(hand, other, false)) return true;
    if (!TPSHands(mOrders, false).TakeItem({&hand, &other}, object->GetItem()) || other.id) return false;
    object->SetItem({});
    TAudioManager::Play("audio/sfx/game/quilla_take");
    return true;
}

bool TPSQuillaApprentice::CanBeQueued(TPSGameObject* object) const {
    return object && object != mTarget && object->IsAIReady() &&
           std::find(mChain.begin(), mChain.end(), object) == mChain.end();
}

void TPSQuillaApprentice::PrepareQueue() {
    std::list<int> needed;
    TPSKitchenProcessor::GetInstance()->DumpOrders(needed);
    const auto leaveOut = [&](const auto& makers) { // what somebody makes or carries already
        for (TPSGameObject* maker : makers)
            if (maker) maker->FilterApprenticeList(needed);
    };
    leaveOut(mLeftStations);
    leaveOut(mRightStations);
    leaveOut(mColaSt);
    leaveOut(mHolders);
    leaveOut(std::initializer_list<TPSGameObject*>{mCook, mHeroine});

    for (const int code : needed)
        if (PrepareFor(code)) break;
    const auto answer = [&](const auto& stations) {
        for (TPSMainSt* station : stations)
            if (station && station->IsOperationPending()) mChain.push_back(station);
    };
    answer(mLeftStations);
    answer(mRightStations);
    if (mChain.empty()) CalcPath(kWaitingCell);
}

bool TPSQuillaApprentice::PrepareFor(int code) {
    const auto plan = [&](const auto& stations, std::initializer_list<TPSGameObject*> supplies) {
        const auto station = std::find_if(stations.begin(), stations.end(),
                                          [this](TPSGameObject* each) { return CanBeQueued(each); });
        if (station == stations.end() ||
            std::find(supplies.begin(), supplies.end(), nullptr) != supplies.end())
            return false;
        mChain.insert(mChain.end(), supplies);
        mChain.push_back(*station);
        return true;
    };
    switch (code) {
    case sPSItemInfo::kCola:
    case sPSItemInfo::kColaWithIce:
        return plan(mColaSt, {});
    case sPSItemInfo::kLeftProduct:
        return plan(mLeftStations, {mLeftRawSupply});
    case sPSItemInfo::kRightProduct:
        return plan(mRightStations, {mRightRawSupply});
    case sPSItemInfo::kBatteredProduct:
        return plan(mLeftStations, {mRightRawSupply, mBatterSupply});
    default:
        return false;
    }
}
