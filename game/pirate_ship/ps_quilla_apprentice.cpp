/*
 * Picks work for the apprentice from the kitchen's open orders and carries it out stop by stop.
 * With no target and an empty mChain, PrepareQueue plans a run of supplies that ends at a station,
 * then adds the stations that wait for an operation. Update moves one stop at a time from mChain
 * into mTarget and sends her there; Action trades items with it and clears the target. A refused
 * exchange, or a next stop that is no longer ready, empties the chain, so she plans afresh from
 * the orders of that moment.
 */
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
    // The second value grows with y: 1.1 at y 200, 1.4 at y 700.
    PlaceBody(position, 1.1f + 0.0006f * (position.y - 200));
    for (int hand : {0, 1}) mHands[size_t(hand)].SetPosition(GetHandPlace(hand));
}

void TPSQuillaApprentice::SetLayer(int layer) {
    TPSGameObject::SetLayer(layer);
    LayerBody(layer - 6); // Quilla on the same floor is in front
    for (TPSItem& hand : mHands) hand.SetLayer(layer - 5);
}

void TPSQuillaApprentice::Update(float dt) {
    if (!UpdateApprentice(dt, mTarget || !mChain.empty(), mLocked)) return;
    if (mTarget) {
        Action();
    } else if (!mChain.empty()) {
        // The stop leaves mChain before she sets out, so in Action mChain.front() is the stop
        // after this one.
        mTarget = mChain.front();
        mChain.pop_front();
        CalcPath(mTarget->GetControlPoint());
    } else if (HasTime()) {
        PrepareQueue();
    }
}

bool TPSQuillaApprentice::HasRequest(const TPSGameObject* object) {
    // The cast holds only because the ID is compared first.
    return object->GetObjectID() == kMainSt && static_cast<const TPSMainSt*>(object)->IsOperationPending();
}

void TPSQuillaApprentice::Action() {
    const auto ready = [](TPSGameObject* object) { return object->IsAIReady() || HasRequest(object); };
    if (!mChain.empty() && !ready(mChain.front())) { // somebody was faster: what for should she fetch it?
        mChain.clear();
        mTarget = nullptr;
        return;
    }
    THands hands{GetItem(0), GetItem(1)};
    if (!ready(mTarget))
        hands[0] = {};
    else if (!ProcessObject(mTarget, hands))
        mChain.clear();
    mTarget = nullptr;
    // Full slots move to the front in unchanged order: ids {0, 12, 0} become {12, 0, 0}. ShowHands
    // relies on it, since it reads mHolds off the first slot alone.
    std::stable_partition(hands.begin(), hands.end(), [](const sPSItemInfo& hand) { return hand.id != 0; });
    ShowHands(hands);
    SetState(kStanding);
    // The position is the same, but the hands' places are asked for again now that what she holds
    // has changed.
    SetPosition(mPosition);
}

bool TPSQuillaApprentice::ProcessObject(TPSGameObject* object, THands& hands) {
    // The raw food that a guest waits for is what a station shall see first.
    const auto isWanted = [this](const sPSItemInfo& hand) { return mOrders.OrdersContainRawItem(hand.id); };
    if (const auto wanted = std::find_if(hands.begin(), hands.end(), isWanted); wanted != hands.end())
        std::swap(hands[0], *wanted);

    // The object is offered both hands first; only when it declines does she try to take its item.
    if (object->AquireQuillaItem(hands[0], hands[1], false)) return true;
    if (!TPSHands(mOrders, false).TakeItem({&hands[0], &hands[1], &hands[2]}, object->GetItem()))
        return false;
    if (hands[2].id != 0) std::swap(hands[1], hands[2]); // what she has come for, not what nobody wanted
    // Empties a station she has taken from. A TPSSupplySt ignores the argument and keeps its own
    // item.
    object->SetItem({});
    TAudioManager::Play("audio/sfx/game/quilla_take");
    return true;
}

// Only the first two slots are shown, so an item left in the third is gone.
void TPSQuillaApprentice::ShowHands(const THands& hands) {
    for (size_t i = 0; i < mHands.size(); ++i) {
        mHands[i].SetItem({});
        mHands[i].SetItem(hands[i]);
    }
    mHolds = hands[0].id != 0;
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

    // The first code that can be planned ends the loop, so the next dish is chosen from a fresh
    // list.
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
    // All or nothing: mChain is touched only when a free station and the supplies exist.
    // kBatteredProduct gives mRightRawSupply, mBatterSupply, then the first free left station; if
    // mBatterSupply is null, the answer is false and PrepareQueue tries the next code.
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
