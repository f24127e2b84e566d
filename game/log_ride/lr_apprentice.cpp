/*
 * Leads the apprentice from job to job. When UpdateApprentice returns true, Update acts on
 * mTarget, or else takes the next object from mQueue and sets out for it, or else has PrepareQueue
 * plan new work. Action deals with the object she has reached through ProcessObject, and mHand
 * carries a product from one stop to the next. Planning takes what open orders want, crosses off
 * what is already under way and queues the stops for one job. Queue and target hold bare pointers
 * into mObjects, so these objects must outlive their entries.
 */
#include "game/log_ride/lr_apprentice.h"

#include "game/data/poly.h"
#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_helper_cook.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_meat_chopper.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_primus.h"
#include "game/log_ride/lr_quilla.h"
#include "game/log_ride/lr_stove.h"
#include "game/progress/user_data.h"

using namespace OV51;

static constexpr TPoint kHome{69, 27}, kWaitingCell{60, 16};

// The list is kept by reference, so objects the level adds later are seen too; it must outlive
// her.
TLRApprentice::TLRApprentice(const std::vector<std::unique_ptr<TLRObject>>& objects)
    : TApprentice(kHome)
    , mObjects(objects) {
    InitPathPoints();
    InitApprentice("helper_layers");
    SetPosition(CalcNetToScreen(kHome));
    SetState(kStanding);
}

void TLRApprentice::SetPosition(const TVec2& position) {
    TLRObject::SetPosition(position);
    PlaceBody(position);
    mHandVisual.SetPosition(GetHandPlace(0));
}

// At layer 100 the body gets 94 and the dish 95, which keeps the dish in front of the body.
void TLRApprentice::SetLayer(int layer) {
    TLRObject::SetLayer(layer);
    LayerBody(layer - 6); // Quilla on the same floor is in front
    mHandVisual.SetLayer(layer - 5);
}

// She waits at kWaitingCell, not at kHome, which is where the constructor places her.
void TLRApprentice::MoveToHome() {
    CalcPath(kWaitingCell);
}

void TLRApprentice::Update(float dt) {
    if (!UpdateApprentice(dt, mTarget || !mQueue.empty(), IsLocked())) {
        // When she is locked and has no path left, she goes to wait. The comparison of cells keeps
        // her from setting out again in each frame once she is there.
        const bool held = IsLocked() && mPath.empty() && TUserData::GetInstance()->mLevel.apprenticeWorking;
        if (held && CalcScreenToNet(GetPosition()) != kWaitingCell) MoveToHome();
        return;
    }
    // One step is made per call: a target chosen below is acted on in a later call, once
    // UpdateApprentice returns true again.
    if (mTarget) {
        Action();
    } else if (!mQueue.empty()) {
        mTarget = mQueue.front();
        mQueue.pop_front();
        CalcPath(mTarget->GetControlPoint());
    } else {
        PrepareQueue();
    }
}

void TLRApprentice::Action() {
    // Later stops build on earlier ones: if a source gives nothing, the station queued behind it
    // has nothing to work on. So the rest of the plan is dropped with the hand's contents, and
    // planning starts afresh.
    if (!ProcessObject(mTarget)) {
        mQueue.clear();
        mHand = {};
    }
    mHandVisual.Setup(mHand);
    mTarget = nullptr;
    SetState(kStanding);
    SetPosition(GetPosition());
}

// PerformAction works on the dish itself, so callers pass a copy and give it to mHand only when
// the product has really been handed over.
bool TLRApprentice::Offer(eProduct product, TLRDish* hand) const {
    TLRDish& only = *hand;
    return TLRCookingManager::GetInstance()->PerformAction(only, only, product, false);
}

bool TLRApprentice::ProcessObject(TLRObject* object) {
    if (object->IsObjectID(kObjectTrigger)) {
        static_cast<TLRTrigger*>(object)->Interact();
        return true;
    }
    // This comes before the station test because a primus may answer to kObjectStation as well,
    // and it needs a click on its answer instead of a product.
    if (object->IsObjectID(kObjectGrannyPrimus)) {
        static_cast<TLRPrimus*>(object)->GetAnswer().Click();
        return true;
    }
    if (object->IsObjectID(kObjectStation)) return ProcessStation(static_cast<TLRStation*>(object));

    TLRDish hand = mHand;
    if (!hand.IsEmpty()) return false;
    if (object->IsObjectID(kObjectSource)) {
        auto*          source = static_cast<TLRSource*>(object);
        const eProduct product = source->GetProductType();
        // The order of the tests matters: Take comes last, so nothing leaves the source that her
        // hand would refuse.
        if (product == kProductNone || !Offer(product, &hand) || source->Take() != product) return false;
    } else if (object->IsObjectID(kObjectMincedMeat)) {
        auto* bowl = static_cast<TLRMincedMeat*>(object);
        if (bowl->IsEmpty() || !Offer(bowl->GetProductType(), &hand) || bowl->Take() == kProductNone)
            return false;
    } else {
        return false;
    }
    mHand = hand;
    return true;
}

// One visit can do two things: start an idle station, then empty a finished one if her hand is
// free. True means that at least one of them worked.
bool TLRApprentice::ProcessStation(TLRStation* station) {
    bool done = false;
    if (station->IsEmpty() && !station->IsWork()) {
        // She starts it with the single product in her hand if it fits. Otherwise it runs only if
        // kProductNone counts as its raw type, and then she keeps what she holds.
        const bool brings = mHand.mList.size() == 1 && station->IsRawType(mHand.mList[0]);
        done = (brings || station->IsRawType(kProductNone)) &&
               station->Run(brings ? mHand.mList[0] : kProductNone);
        if (done && brings) mHand = {};
    }
    // No time passes, but the state is read right after this, so a station that is already done
    // can be emptied in the same visit.
    station->Update(0);
    if (station->IsWork() || station->IsEmpty() || !mHand.IsEmpty()) return done;
    TLRDish        hand;
    const eProduct product = station->GetProductType();
    if (!Offer(product, &hand) || station->Take() != product) return done;
    mHand = hand;
    return true;
}

// What comes next: a request first, then what open orders lack.
void TLRApprentice::PrepareQueue() {
    if (!HasTime() || PrepareRequest()) return;
    TLROrder wishes;
    for (int product = 1; product <= kProductDirtyGlass; ++product)
        if (TLRCookingManager::GetInstance()->FindInOrders(eProduct(product)))
            wishes.AddToOrder(eProduct(product));
    // Filtering comes both before and after the conversion. The first pass keeps her from
    // gathering parts for something already under way; the second crosses off raw products that
    // are themselves on their way.
    FilterProducts(wishes);
    TLROrder raw = wishes;
    TLRLevel::GetInstance()->ConvertToRaw(raw, wishes);
    FilterProducts(raw);
    // The first object that yields a job wins, so the order of mObjects sets the priority.
    for (const auto& object : mObjects)
        if (PrepareFor(object.get(), raw)) return;
    MoveToHome();
}

bool TLRApprentice::PrepareRequest() {
    for (const auto& object : mObjects) {
        if (!object->IsObjectID(kObjectStove) && !object->IsObjectID(kObjectGrannyPrimus)) continue;
        auto* cooker = static_cast<TLRCooker*>(object.get());
        if (cooker->GetRequestState() != TLRCooker::kRequestOpen) continue;
        const bool stove = object->IsObjectID(kObjectStove);
        // ProcessObject clicks the answer of a primus itself, so the primus is queued whole, while
        // a stove's answer is a target of its own.
        mQueue.push_back(stove ? &cooker->GetAnswer() : object.get());
        return true;
    }
    return false;
}

bool TLRApprentice::PrepareFor(TLRObject* object, const TLROrder& raw) {
    if (object->IsObjectID(kObjectTrigger)) {
        auto* trigger = static_cast<TLRTrigger*>(object);
        return trigger->Active() && raw.FindProduct(trigger->GetProductType()) &&
               QueueSource(trigger->GetProductType());
    }
    if (object->IsObjectID(kObjectMincedMeat)) {
        // The bowl is refilled only when it is empty and its product is wanted.
        auto* bowl = static_cast<TLRMincedMeat*>(object);
        return bowl->IsEmpty() && raw.FindProduct(bowl->GetProductType()) && QueueMeatChopper();
    }
    if (!object->IsObjectID(kObjectStation) || object->IsObjectID(kObjectGrannyPrimus)) return false;
    auto* station = static_cast<TLRStation*>(object);
    if (!station->IsEmpty() || station->IsWork()) return false;
    for (const eProduct product : raw.GetProducts()) {
        if (!station->IsProductType(product)) continue;
        const eProduct needs = station->WhatNeed(product);
        // The source goes into the queue ahead of the station, so she arrives with the raw
        // product. A station that needs nothing is queued alone; if the raw product has no source,
        // the next wanted product is tried.
        if (needs != kProductNone && !QueueSource(needs)) continue;
        mQueue.push_back(station);
        return true;
    }
    return false;
}

bool TLRApprentice::QueueSource(eProduct product) {
    for (const auto& object : mObjects) {
        const bool source = object->IsObjectID(kObjectSource) &&
                            static_cast<TLRSource*>(object.get())->GetProductType() == product;
        const auto* bowl =
            object->IsObjectID(kObjectMincedMeat) ? static_cast<TLRMincedMeat*>(object.get()) : nullptr;
        // A bowl counts as a source only while there is something in it.
        if (!source && !(bowl && bowl->GetProductType() == product && !bowl->IsEmpty())) continue;
        mQueue.push_back(object.get());
        return true;
    }
    return false;
}

bool TLRApprentice::QueueMeatChopper() {
    for (const auto& object : mObjects) {
        if (!object->IsObjectID(kObjectMeatChopper) || static_cast<TLRMeatChopper*>(object.get())->IsWork())
            continue;
        QueueSource(kProductMeatRaw);
        mQueue.push_back(object.get());
        return true;
    }
    return false;
}

// Those who may already have a product cross it off, so that she does not make it twice. Quilla
// may be null; the pointers in the two lists may not.
void TLRApprentice::FilterProducts(TLROrder& order) const {
    if (mQuilla) mQuilla->FilterProducts(order);
    for (const TLRHelperCook* cook : mCooks) cook->FilterProducts(order);
    FilterStationProducts(order);
    for (const TLRDishOfTheDay* counter : mCounters) counter->FilterProducts(order);
}

// What lies on a station is on its way, and so is what it becomes.
void TLRApprentice::FilterStationProducts(TLROrder& order) const {
    // The loop runs over a copy because Remove changes the order meanwhile.
    const TLROrder wishes = order;
    for (const eProduct product : wishes.GetProducts())
        for (const auto& object : mObjects) {
            if (!object->IsObjectID(kObjectStation)) continue;
            const auto* station = static_cast<const TLRStation*>(object.get());
            if (station->IsEmpty() || station->GetProductType() != product) continue;
            order.Remove(product);
            // A finished product also crosses off its raw product, and a raw one also crosses off
            // what it will become.
            if (station->IsProductType(product)) order.Remove(station->WhatNeed(product));
            if (station->IsRawType(product)) order.Remove(station->WhatCook(product));
        }
}
