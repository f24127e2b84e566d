/*
 * Walks the heroine through a chain of tapped objects and has her act at each. AddObject filters a
 * tap and queues it; Update then walks the path, acts at the target or takes the next task, one of
 * these per call. The deed itself is done by ProcessObject, which changes mHands, and the pictures
 * in her hands and the blinking orders follow from those. The same call with a preview copy of the
 * hands plays the queue ahead, so taps can be judged and orders lit before she arrives.
 */
#include "game/log_ride/lr_quilla.h"

#include "game/data/poly.h"
#include "game/log_ride/lr_car.h"
#include "game/log_ride/lr_car_place.h"
#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_customer_place.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_help_caller.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_station.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/progress/user_data.h"
#include "game/restaurant/refused_tap.h"

#include <algorithm>
#include <set>

using namespace OV51;

TLRQuilla::TLRQuilla() {
    InitPathPoints();
    InitHeroine();
    const bool inSubmarine = TUserData::GetInstance()->GetWorld() == kWorldSubmarine;
    SetPosition(CalcNetToScreen({inSubmarine ? 26 : 23, 15}));
    SetState(kStanding);
    mOnOrders = TLRCookingManager::GetInstance()->mOrdersChanged.Listen(
        new MethodDelegate0(this, &TLRQuilla::UpdateOrdersBlink));
}

void TLRQuilla::SetPosition(const TVec2& position) {
    TLRObject::SetPosition(position);
    PlaceBody(position);
    mFirstVisual.SetPosition(GetHandPlace(0));
    mSecondVisual.SetPosition(GetHandPlace(1));
}

void TLRQuilla::SetLayer(int layer) {
    TLRObject::SetLayer(layer);
    LayerBody(layer);
    mFirstVisual.SetLayer(layer + 1);
    mSecondVisual.SetLayer(layer + 1);
}

void TLRQuilla::SetState(int state) {
    // The old state has to be read before the base class overwrites it, or leaving the tuning
    // could not be noticed.
    const bool tuned = GetState() == kTuning;
    THeroine::SetState(state);
    if (state == kTuning) { // her hands are busy; the dishes come back afterwards
        // Cleared at the start of the tuning, so that a tap made from then on, and no earlier one,
        // lets Update go on to the next task.
        mCalledAway = false;
        mFirstVisual.Setup(TLRDish());
        mSecondVisual.Setup(TLRDish());
    } else if (tuned) {
        UpdateDishes();
        // Setting the same position again puts the dish pictures at the hand places of the new
        // state.
        SetPosition(GetPosition());
    }
}

void TLRQuilla::Update(float dt) {
    UpdateHeroine(dt);
    UpdateOrdersBlink(); // whoever has come or wishes something new
    if (!mPath.empty()) {
        Move(dt);
    } else if (mTasks.GetTarget()) {
        // The path is empty and a target is set, so she has arrived. Action is called again on
        // each update while she waits there.
        Action(dt);
    } else if (GetState() == kTuning && !mCalledAway) {
        return; // what she was told before waits until the music plays
    } else if (TLRObject* next = mTasks.TakeNext()) {
        SnapToCell();
        CalcPath(next->GetControlPoint());
    }
}

void TLRQuilla::Action(float dt) {
    TLRObject* const target = mTasks.GetTarget();
    // Waiting leaves the target in place and the hands untouched; the next update asks again with
    // the time then left.
    if (IsWorthWaiting(*target) && mTasks.WaitAtTarget(target->GetComing().seconds, dt)) return;
    if (ProcessObject(target, mHands)) {
        // Meat in the bin is no step towards a meal.
        if (!target->IsObjectID(kObjectTrashbin)) TLRTutorialManager::Report(kQuillaHasActed);
    } else {
        mTasks.FailTarget();
        const TVec2 place = target->GetPosition();
        new cRefusedTap({int(place.x), int(place.y)});
        // The hint is for an object that had something to give. With two full hands at an empty
        // station, the refused tap is all that is shown.
        if (CountFullHands() == 2 && CanTakeFrom(*target)) ShowFullHandsFeedback();
    }
    mTasks.EndTarget();
    if (GetState() != kTuning) SetState(kStanding);
    SetPosition(GetPosition());
    UpdateOrdersBlink();
}

// True also when the tap adds nothing because she is already going there. False means she is
// locked and busy, or that the visit would surely be in vain.
bool TLRQuilla::AddObject(TLRObject* object) {
    if (IsLocked() && mTasks.GetTarget()) return false;
    if (IsKnown(object)) return true;
    if (IsUseless(object)) return false;
    const TGuest* guest = object->IsObjectID(kObjectCustomerPlace)
                              ? static_cast<TLRCustomerPlace*>(object)->GetCustomer()
                              : nullptr;
    mTasks.Add(object, guest ? guest->GetState() == kGuestPoses : IsRefill(object));
    mCalledAway = true;
    UpdateOrdersBlink();
    return true;
}

// Holds for a machine that needs no raw food and stands exactly once at the end of the chain. That
// visit must find it working, filled or already visited earlier in the chain; on an idle, empty
// one the first visit itself starts it, so a second tap is no refill.
bool TLRQuilla::IsRefill(const TLRObject* object) const {
    if (mTasks.CountAtEnd(object) != 1 || !object->IsObjectID(kObjectStation)) return false;
    const auto* machine = static_cast<const TLRStation*>(object);
    if (!machine->IsRawType(kProductNone) || machine->IsAutorun()) return false;
    const bool isStartedBefore = mTasks.Count(object) > 1; // on her way
    return isStartedBefore || machine->IsWork() || !machine->IsEmpty();
}

bool TLRQuilla::IsKnown(TLRObject* object) {
    const int times = mTasks.CountAtEnd(object);
    if (times == 0 || IsRefill(object)) return false;
    if (!object->IsObjectID(kObjectCustomerPlace)) {
        // A second tap in a row on one of these is swallowed. Other kinds, such as a source, may
        // be queued again, for instance to fill both hands.
        const eObjectID onceOnly[] = {kObjectStation, kObjectTrashbin, kObjectChili,
                                      kObjectJukebox, kObjectCarPlace, kObjectHelpCaller};
        return std::any_of(std::begin(onceOnly), std::end(onceOnly),
                           [&](eObjectID id) { return object->IsObjectID(id); });
    }
    const TLRCustomer* guest = static_cast<TLRCustomerPlace*>(object)->GetCustomer();
    THands             hands = mHands; // when she gets there
    hands.preview = true;
    // The visits at the end are left out of the preview: with five tasks, two of them at this
    // table, the first three are played through and show what she will hold on arrival.
    int before = mTasks.Count() - times;
    mTasks.ForEach([&](TLRObject* each) {
        if (before-- > 0) ProcessObject(each, hands);
    });
    return !guest || times >= CountVisits(*guest, FindGifts(*guest, hands));
}

bool TLRQuilla::IsUseless(TLRObject* object) {
    if (object->IsObjectID(kObjectJukebox))
        return static_cast<const TLRJukeBox*>(object)->GetState() == TLRJukeBox::kPlaying;
    if (object->IsObjectID(kObjectHelpCaller))
        return static_cast<const TLRHelpCaller*>(object)->GetState() != TLRHelpCaller::kReady;
    THands hands = mHands; // and what they will be when she gets there
    hands.preview = true;
    // The object itself is in the set from the start, so a chain that already contains it counts
    // as unsure, just like one that visits anything twice.
    std::set<const TLRObject*> visited{object};
    bool                       isSure = true; // a second visit finds what the first has left
    mTasks.ForEach([&](TLRObject* each) {
        // The order of the conditions matters: once something is unsure or a step fails in the
        // preview, the later steps are no longer played and the tap is accepted.
        isSure = isSure && visited.insert(each).second && ProcessObject(each, hands);
    });
    if (!isSure) return false;
    if (object->IsObjectID(kObjectTrashbin)) return hands.first.IsEmpty() && hands.second.IsEmpty();
    if (object->IsObjectID(kObjectCustomerPlace)) {
        // Clearing a table needs a free hand, so with both full this visit would fail; the hint is
        // given at the tap already.
        const bool full = !hands.first.IsEmpty() && !hands.second.IsEmpty();
        if (!full || !static_cast<TLRCustomerPlace*>(object)->HaveDirtyItem()) return false;
        ShowFullHandsFeedback();
        return true;
    }
    if (!object->IsObjectID(kObjectStation)) return false;
    const auto& station = static_cast<const TLRStation&>(*object);
    // An idle, empty station that wants raw food is useless if neither hand will hold any. While
    // it works or is filled, the tap stands, since there may be something to take by then.
    return station.IsEmpty() && !station.IsWork() && !station.IsRawType(kProductNone) &&
           !FindRaw(station, hands);
}

// Looks at the object alone and not at her hands, which lets Action tell full hands from an empty
// supply.
bool TLRQuilla::CanTakeFrom(const TLRObject& object) const {
    if (object.IsObjectID(kObjectSource)) return true;
    if (object.IsObjectID(kObjectMincedMeat)) return !static_cast<const TLRMincedMeat&>(object).IsEmpty();
    if (object.IsObjectID(kObjectDishOfTheDay)) return !static_cast<const TLRDishOfTheDay&>(object).IsEmpty();
    if (object.IsObjectID(kObjectCustomerPlace))
        return static_cast<const TLRCustomerPlace&>(object).HaveDirtyItem();
    if (!object.IsObjectID(kObjectStation)) return false;
    const auto& station = static_cast<const TLRStation&>(object);
    return !station.IsEmpty() && !station.IsWork();
}

void TLRQuilla::AddCustomerPlace(TLRObject* seat) {
    if (seat) mSeats.push_back(seat);
}

void TLRQuilla::DropChain() {
    mTasks.DropWaiting();
    mTasks.EndTarget();
    StopWalking();
    SetPosition(GetPosition());
    UpdateOrdersBlink();
}

void TLRQuilla::UpdateOrdersBlink() {
    // All blinking is put out first and then lit again, so an order that no dish fits any more
    // goes dark. A seat that is no customer place is taken for a car window, so mSeats must hold
    // just these two kinds.
    for (TLRObject* seat : mSeats) {
        if (seat->IsObjectID(kObjectCustomerPlace)) {
            if (TLRCustomer* guest = static_cast<TLRCustomerPlace*>(seat)->GetCustomer())
                guest->SetOrderBlink(false);
        } else if (TLRCar* car = static_cast<TLRCarPlace*>(seat)->GetCar()) {
            car->SetOrderBlink(false);
        }
    }
    THands hands = mHands;
    hands.preview = true;
    Blink(hands.first);
    Blink(hands.second);
    // Hands are compared after each step and not just at the end: a dish taken in step one and
    // served in step two is seen in between.
    mTasks.ForEach([&](TLRObject* object) {
        ProcessObject(object, hands);
        Blink(hands.first);
        Blink(hands.second);
    });
}

void TLRQuilla::Blink(const TLRDish& dish) {
    if (dish.IsEmpty()) return;
    for (TLRObject* seat : mSeats) {
        if (seat->IsObjectID(kObjectCustomerPlace)) {
            TLRCustomer* guest = static_cast<TLRCustomerPlace*>(seat)->GetCustomer();
            if (guest && WaitsForFood(guest->GetState()) && guest->GetOrder().Compare(dish))
                guest->SetOrderBlink(true);
        } else if (TLRCar* car = static_cast<TLRCarPlace*>(seat)->GetCar();
                   car && car->GetState() == TCar::kWaits) {
            const auto& orders = car->GetOrders();
            if (std::any_of(orders.begin(), orders.end(),
                            [&](const TLROrder& order) { return order.Compare(dish); }))
                car->SetOrderBlink(true);
        }
    }
}

// A single thing is always in the first hand.
void TLRQuilla::UpdateDishes() {
    // ServeCar walks over both hands by pointer. A swap in the midst of it would move the second
    // dish into the hand already passed, and it would not be served.
    if (mServesCar) return;
    if (mHands.first.IsEmpty()) std::swap(mHands.first, mHands.second);
    mFirstVisual.Setup(mHands.first);
    mSecondVisual.Setup(mHands.second);
}

void TLRQuilla::SpeedUp() {
    StartPowerUp(kSpeed);
    TLRTutorialManager::Report(kPresentIsTaken);
}

void TLRQuilla::HeartUp() {
    StartPowerUp(kHearts);
    TLRLevel::GetInstance()->ChangeCustomersMood(4, false);
}

bool TLRQuilla::HaveDirtyItems() const {
    const auto dirty = [](const TLRDish& dish) {
        return dish.Compare({kProductDirtyPlate}) || dish.Compare({kProductDirtyGlass});
    };
    return dirty(mHands.first) || dirty(mHands.second);
}

// Takes out whatever either hand holds: with rice in one hand, an order of rice and cutlet is left
// with the cutlet.
void TLRQuilla::FilterProducts(TLROrder& order) const {
    for (const TLRDish* hand : {&mHands.first, &mHands.second})
        for (const eProduct product : hand->GetProducts()) order.Remove(product);
}
