#include "game/pirate_ship/ps_quilla.h"

#include "game/audio/audio_manager.h"
#include "game/data/poly.h"
#include "game/pirate_ship/ps_car.h"
#include "game/pirate_ship/ps_car_place.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_holder_st.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_trash_st.h"
#include "game/restaurant/refused_tap.h"
#include "game/scene/effects/fly_image.h"

#include <algorithm>
#include <set>

using namespace OV51;

TPSQuilla::TPSQuilla() {
    InitPathPoints();
    InitHeroine();
    SetPosition(CalcNetToScreen({23, 15}));
    SetState(kStanding);
}

void TPSQuilla::SetPosition(const TVec2& position) {
    TPSGameObject::SetPosition(position);
    PlaceBody(position);
    mFirstHand.SetPosition(GetHandPlace(0));
    mSecondHand.SetPosition(GetHandPlace(1));
}

void TPSQuilla::SetLayer(int layer) {
    TPSGameObject::SetLayer(layer);
    LayerBody(layer);
    mFirstHand.SetLayer(layer + 1);
    mSecondHand.SetLayer(layer + 1);
}

void TPSQuilla::Update(float dt) {
    UpdateHeroine(dt);
    SetOrdersBlink();
    if (!mPath.empty()) {
        Move(dt);
    } else if (mTasks.GetTarget()) {
        Action(dt);
    } else if (TPSGameObject* next = mTasks.TakeNext()) {
        SnapToCell();
        CalcPath(next->GetControlPoint());
    }
}

bool TPSQuilla::AddObject(TPSGameObject* object) {
    if (mLocked && mTasks.GetTarget()) return false;
    if (IsKnown(object)) return true;
    if (IsUseless(object)) return false;
    const TGuest* guest = object->GetObjectID() == kCustomerPlace
                              ? static_cast<TPSCustomerPlace*>(object)->GetCustomer()
                              : nullptr;
    mTasks.Add(object, guest ? guest->GetState() == kGuestPoses : IsRefill(object));
    return true;
}

bool TPSQuilla::IsKnown(TPSGameObject* object) {
    const int times = mTasks.CountAtEnd(object);
    if (times == 0 || IsRefill(object)) return false;
    const int kind = object->GetObjectID();
    if (kind != kCustomerPlace)
        return kind == kMainSt || kind == kColaSt || kind == kCoffeeSt || kind == kTrashSt ||
               kind == kCarPlace;
    const TPSCustomer* guest = static_cast<TPSCustomerPlace*>(object)->GetCustomer();
    return !guest || times >= CountVisits(*guest, FindGifts(*guest, GetHandsAfter(mTasks.Count() - times)));
}

bool TPSQuilla::IsRefill(TPSGameObject* object) {
    if (mTasks.CountAtEnd(object) != 1) return false;
    const bool isStartedBefore = mTasks.Count(object) > 1; // on her way
    if (object->GetObjectID() == kColaSt)
        return isStartedBefore || static_cast<TPSColaSt*>(object)->GetState() != TPSColaSt::kEmpty;
    if (object->GetObjectID() != kMainSt) return false;
    const auto*  stove = static_cast<TPSMainSt*>(object);
    const THands hands = GetHandsAfter(mTasks.Count() - 1);
    return (isStartedBefore || stove->GetState() != TPSMainSt::kEmpty) &&
           (stove->Cooks(hands.first.id) || stove->Cooks(hands.second.id));
}

TPSQuilla::THands TPSQuilla::GetHandsAfter(int tasks) {
    THands hands{GetItem(0), GetItem(1)};
    mTasks.ForEach([&](TPSGameObject* each) {
        if (tasks-- > 0) ProcessObject(each, hands, true);
    });
    return hands;
}

THeroine::TGifts TPSQuilla::FindGifts(const TPSCustomer& guest, const THands& hands) {
    const EGuestState wish = guest.GetWish();
    const int         dish = wish == kGuestWantsDessert ? int(sPSItemInfo::kDessert) : guest.mOrderId;
    TGifts            gifts;
    for (const sPSItemInfo* hand : {&hands.first, &hands.second}) {
        gifts.coffees += hand->id == sPSItemInfo::kCoffee;
        gifts.isWishThere |= WaitsForFood(wish) && hand->id == dish;
    }
    return gifts;
}

bool TPSQuilla::IsUseless(TPSGameObject* object) {
    const auto isCooking = [](TPSGameObject* each) {
        return each->GetObjectID() == kMainSt &&
               static_cast<TPSMainSt*>(each)->GetState() == TPSMainSt::kCooking;
    };
    THands                         hands{GetItem(0), GetItem(1)}; // and what they will be when she gets there
    std::set<const TPSGameObject*> visited{object};
    bool                           isSure = true; // a second visit finds what the first has left
    mTasks.ForEach([&](TPSGameObject* each) {
        isSure =
            isSure && visited.insert(each).second && !isCooking(each) && ProcessObject(each, hands, true);
    });
    if (!isSure) return false;
    switch (object->GetObjectID()) {
    case kTrashSt:
        return !hands.first.id && !hands.second.id;
    case kCustomerPlace:
        if (!hands.first.id || !hands.second.id || mDirtyToTrash || !object->GetItem().isDirty())
            return false;
        ShowFullHandsFeedback();
        return true;
    case kMainSt:
        return static_cast<TPSMainSt*>(object)->GetState() == TPSMainSt::kEmpty &&
               !object->AquireQuillaItem(hands.first, hands.second, true);
    default:
        return false;
    }
}

void TPSQuilla::DropChain() {
    mTasks.DropWaiting();
    mTasks.EndTarget();
    StopWalking();
    SetPosition(mPosition);
}

bool TPSQuilla::IsWorthWaiting(TPSGameObject& object) {
    const TComing coming = object.GetComing();
    if (coming.seconds == HUGE_VALF) return false;
    THands hands{GetItem(0), GetItem(1)};
    if (object.GetObjectID() == kCustomerPlace) {
        const TPSCustomer& guest = *static_cast<TPSCustomerPlace&>(object).GetCustomer();
        return THeroine::IsWorthWaiting(guest, FindGifts(guest, hands));
    }
    if (object.GetObjectID() == kCarPlace) {
        const auto& window = static_cast<TPSCarPlace&>(object);
        return window.FindItem(hands.first.id) || window.FindItem(hands.second.id);
    }
    return TakeFrom(&object, hands, coming.item, true);
}

void TPSQuilla::Action(float dt) {
    TPSGameObject* const target = mTasks.GetTarget();
    if (IsWorthWaiting(*target) && mTasks.WaitAtTarget(target->GetComing().seconds, dt)) return;
    const sPSItemInfo offered = target->GetItem();
    const bool        isGuest = target->GetObjectID() == kCustomerPlace || target->GetObjectID() == kCarPlace;
    const bool        noHandFree = mFullHandCount == 2 && (isGuest ? offered.isDirty() : offered.id != 0);
    THands            hands{GetItem(0), GetItem(1)};
    if (!ProcessObject(target, hands, false)) {
        mTasks.FailTarget();
        const TVec2 place = target->GetPosition();
        new cRefusedTap({int(place.x), int(place.y)});
        if (noHandFree) ShowFullHandsFeedback();
    }
    mTasks.EndTarget();
    SetState(kStanding);
    SetPosition(mPosition);
}

bool TPSQuilla::ProcessObject(TPSGameObject* object, THands& hands, bool onlyAsk) {
    // The raw food that a guest waits for is what a station shall see first.
    if (mOrders.OrdersContainRawItem(hands.second.id) && !mOrders.OrdersContainRawItem(hands.first.id))
        std::swap(hands.first, hands.second);

    bool done = object->AquireQuillaItem(hands.first, hands.second, onlyAsk);
    if (!done) {
        const sPSItemInfo item = object->GetItem();
        const int         kind = object->GetObjectID();
        const bool        offers = item.id == sPSItemInfo::kPayment || item.isDirty();
        if (kind == kHolderSt)
            done = ExchangeWithHolder(object, hands, item, onlyAsk);
        else if ((kind != kCustomerPlace && kind != kCarPlace) || offers)
            done = TakeFrom(object, hands, item, onlyAsk);
    }
    if (hands.first.id == 0) std::swap(hands.first, hands.second);
    if (!onlyAsk) ShowHands(hands);
    return done;
}

bool TPSQuilla::TakeFrom(TPSGameObject* object, THands& hands, const sPSItemInfo& item, bool onlyAsk) {
    if (hands.first.id == 0) std::swap(hands.first, hands.second);
    if (!TPSHands(mOrders, mDirtyToTrash).TakeItem({&hands.first, &hands.second}, item)) return false;
    if (onlyAsk) return true;
    ApplyPowerUp(item.powerUp);
    object->SetItem({});
    TAudioManager::Play(item.powerUp && item.isDirty() ? "audio/sfx/game/quilla_take_power_up"
                                                       : "audio/sfx/game/quilla_take");
    if (item.isDirty() && mDirtyToTrash) ThrowAway(item.id);
    return true;
}

// Its dish goes onto one that somebody has ordered so, into a free hand, or in exchange for the first hand's.
bool TPSQuilla::ExchangeWithHolder(TPSGameObject* holder, THands& hands, const sPSItemInfo& item,
                                   bool onlyAsk) {
    if (item.id == 0) return false;
    sPSItemInfo part = item;
    if (part.id % 1000 == sPSItemInfo::kPlate) part.id -= sPSItemInfo::kPlate;

    sPSItemInfo* const base = [&]() -> sPSItemInfo* {
        for (sPSItemInfo* hand : {&hands.first, &hands.second})
            if (hand->id && mOrders.Stackable(*hand, part) && mOrders.ItemIsOrdered(hand->id + part.id))
                return hand;
        return nullptr;
    }();
    if (base) {
        base->id += part.id;
    } else if (hands.first.id == 0 || hands.second.id == 0) {
        (hands.first.id == 0 ? hands.first : hands.second) = item;
    } else {
        if (!TPSHolderSt::CanBeKept(hands.first)) return false;
        if (!onlyAsk) holder->SetItem(hands.first);
        hands.first = hands.second;
        hands.second = item;
        return true;
    }
    if (!onlyAsk) holder->SetItem({});
    return true;
}

void TPSQuilla::ApplyPowerUp(int powerUp) {
    if (powerUp == sPSItemInfo::kNoPowerUp) return;
    StartPowerUp(EPowerUp(powerUp));
    if (powerUp != sPSItemInfo::kHearts) return;
    for (TPSGameObject* place : mOrders.GetPlaces())
        if (place->GetObjectID() == kCustomerPlace)
            if (TPSCustomer* guest = static_cast<TPSCustomerPlace*>(place)->GetCustomer())
                guest->IncreaseMood(4, false);
}

void TPSQuilla::ThrowAway(int dirtyItem) {
    if (!mTrash) return;
    sPSItemInfo dirty, nothing;
    dirty.id = dirtyItem;
    mTrash->AquireQuillaItem(dirty, nothing, false);
    new cFxFlyPlate(dirtyItem == sPSItemInfo::kDirtyPlate ? "restaurants/pirate_ship/items/dirty_plate01"
                                                          : "restaurants/pirate_ship/items/dirty_glass01",
                    mPosition, mTrash->GetPosition() + TVec2(0, -50));
}

void TPSQuilla::ShowHands(const THands& hands) {
    const auto show = [](TPSItem& picture, const sPSItemInfo& item) {
        if (picture.GetItem() == item) return;
        picture.SetItem({});
        picture.SetItem(item);
    };
    show(mFirstHand, hands.first);
    show(mSecondHand, hands.second);
    mFullHandCount = (hands.first.id != 0) + (hands.second.id != 0);
}

sPSItemInfo TPSQuilla::GetItem(int hand) {
    return hand == 0 ? mFirstHand.GetItem() : hand == 1 ? mSecondHand.GetItem() : sPSItemInfo();
}

bool TPSQuilla::HasItem(int id) {
    return GetItem(0).id == id || GetItem(1).id == id;
}

int TPSQuilla::ItemCount(bool withoutDirty) {
    int count = 0;
    for (const int hand : {0, 1})
        count += GetItem(hand).id != 0 && !(withoutDirty && GetItem(hand).isDirty());
    return count;
}

void TPSQuilla::FilterApprenticeList(std::list<int>& needed) {
    for (const int hand : {0, 1})
        for (const int code : GetPSComponents(GetItem(hand).id, kPSSauces | kPSColas))
            ExcludeItemFromList(code, needed);
}

// Orders that she brings

static std::vector<int> GetOpenOrders(TPSGameObject* place) {
    if (place->GetObjectID() == TPSGameObject::kCarPlace) {
        const TPSCar* car = static_cast<TPSCarPlace*>(place)->GetCar();
        return car ? car->GetOrders() : std::vector<int>();
    }
    const sPSItemInfo item = place->GetItem();
    return item.id == 0 || item.isDirty() ? std::vector<int>() : std::vector<int>{item.id};
}

void TPSQuilla::SetOrdersBlink() {
    std::vector<THands> steps{{GetItem(0), GetItem(1)}}; // what she holds now and after each visit
    mTasks.ForEach([&](TPSGameObject* object) {
        THands hands = steps.back();
        ProcessObject(object, hands, true);
        steps.push_back(hands);
    });
    for (TPSGameObject* place : mOrders.GetPlaces()) {
        const std::vector<int> orders = GetOpenOrders(place);
        if (orders.empty()) continue;
        const bool blink = WillServe(orders, steps);
        if (place->GetObjectID() == kCarPlace)
            static_cast<TPSCarPlace*>(place)->SetOrderBlink(blink);
        else
            static_cast<TPSCustomerPlace*>(place)->SetOrderBlink(blink);
    }
}

// A dish in her hands counts as brought, until she throws it away or makes another of it before she was at a table.
bool TPSQuilla::WillServe(const std::vector<int>& orders, const std::vector<THands>& steps) const {
    const auto holds = [&](const THands& hands) {
        return std::any_of(orders.begin(), orders.end(),
                           [&](int id) { return id == hands.first.id || id == hands.second.id; });
    };
    const auto changed = [](const sPSItemInfo& before, const sPSItemInfo& after) {
        return after.id > sPSItemInfo::kPlate && after.id != before.id;
    };
    bool   blink = holds(steps[0]), serving = false;
    size_t step = 0;
    mTasks.ForEach([&](TPSGameObject* object) {
        const THands &before = steps[step], &after = steps[step + 1];
        ++step;
        if (object->GetObjectID() == kCustomerPlace && holds(before)) serving = true;
        if (!serving && (object->GetObjectID() == kTrashSt || changed(before.first, after.first) ||
                         changed(before.second, after.second)))
            blink = false;
        blink = blink || holds(after);
    });
    return blink;
}
