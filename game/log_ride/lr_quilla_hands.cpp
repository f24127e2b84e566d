// What Quilla does with her two hands at each kind of object. Where a thing may go is the cooking manager's to say.

#include "game/audio/audio_manager.h"
#include "game/log_ride/lr_blender.h"
#include "game/log_ride/lr_car.h"
#include "game/log_ride/lr_car_place.h"
#include "game/log_ride/lr_chili.h"
#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_customer_place.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_help_caller.h"
#include "game/log_ride/lr_holder.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_quilla.h"
#include "game/log_ride/lr_station.h"
#include "game/log_ride/lr_trashbin.h"
#include "game/log_ride/lr_trigger.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/scene/effects/fly_image.h"

#include <algorithm>

using namespace OV51;

static void PlayTake() {
    TAudioManager::Play("audio/sfx/game/quilla_take");
}

// The dishes are changed in place. Callers pass copies, either to take them over once the product
// is really taken or just to learn whether it would fit.
static bool PerformAction(TLRDish& first, TLRDish& second, eProduct product) {
    return TLRCookingManager::GetInstance()->PerformAction(first, second, product, false);
}

// Sends the object to the deed for its kind and tidies the hands afterwards. In a preview the
// hands given are still changed, which is how one previewed step leads to the next, but the object
// stays as it is.
bool TLRQuilla::ProcessObject(TLRObject* object, THands& hands) {
    if (object->IsObjectID(kObjectJukebox)) {
        // Returns before UpdateDishes below, which would draw the dishes again that
        // SetState(kTuning) has just put away. A preview counts as not done, because her hands
        // gain nothing here.
        if (hands.preview || !static_cast<TLRJukeBox*>(object)->Interact()) return false;
        SetState(kTuning);
        return true;
    }
    // Acting on anything else ends the tuning, and SetState then brings her dishes back into view.
    if (!hands.preview && GetState() == kTuning) SetState(kStanding);

    bool done = false;
    if (object->IsObjectID(kObjectHelpCaller)) {
        auto* caller = static_cast<TLRHelpCaller*>(object);
        // The visit counts as done even if the caller was not ready, so it does not go down as a
        // failure.
        if (!hands.preview && caller->GetState() == TLRHelpCaller::kReady) caller->Call();
        done = true;
    } else if (object->IsObjectID(kObjectTrigger)) {
        if (!hands.preview) static_cast<TLRTrigger*>(object)->Interact();
        done = true;
    } else if (object->IsObjectID(kObjectChili)) {
        done = AddChili(object, hands);
    } else if (object->IsObjectID(kObjectStation)) {
        done = ProcessStation(static_cast<TLRStation*>(object), hands);
    } else if (object->IsObjectID(kObjectSource) || object->IsObjectID(kObjectMincedMeat)) {
        done = TakeProduct(object, hands);
    } else if (object->IsObjectID(kObjectCustomerPlace)) {
        done = ProcessCustomer(static_cast<TLRCustomerPlace*>(object), hands);
    } else if (object->IsObjectID(kObjectCarPlace)) {
        done = ServeCar(object, hands);
    } else if (object->IsObjectID(kObjectTrashbin)) {
        auto* bin = static_cast<TLRTrashbin*>(object);
        done = hands.preview ? bin->WouldTake(hands.first, hands.second)
                             : bin->PutItems(hands.first, hands.second);
    } else if (object->IsObjectID(kObjectFoodHolder)) {
        done = UseHolder(static_cast<TLRHolder*>(object), hands);
    } else if (object->IsObjectID(kObjectDishOfTheDay)) {
        done = TakeDishOfTheDay(static_cast<TLRDishOfTheDay*>(object), hands);
    }
    if (hands.preview) {
        // The preview needs the same rule as UpdateDishes, a single thing in the first hand, or
        // the steps after it would start from other hands than the real ones.
        if (hands.first.IsEmpty()) std::swap(hands.first, hands.second);
    } else {
        UpdateDishes();
    }
    return done;
}

bool TLRQuilla::IsWorthWaiting(const TLRObject& object) const {
    const TLRObject::TComing coming = object.GetComing();
    // An infinite time means that nothing is on its way. Past this check a customer place must
    // have a guest and a car place a car, as both are used directly below.
    if (coming.seconds == HUGE_VALF || TLRTutorialManager::IsCookingFrozen()) return false;
    // A copy, since the trials below empty and fill the hands.
    THands hands = mHands;
    if (object.IsObjectID(kObjectCustomerPlace)) {
        const TLRCustomer& guest = *static_cast<const TLRCustomerPlace&>(object).GetCustomer();
        return THeroine::IsWorthWaiting(guest, FindGifts(guest, hands));
    }
    if (object.IsObjectID(kObjectCarPlace)) {
        const auto& orders = static_cast<const TLRCarPlace&>(object).GetCar()->GetOrders();
        return std::any_of(orders.begin(), orders.end(), [&](const TLROrder& order) {
            return hands.first.Compare(order) || hands.second.Compare(order);
        });
    }
    if (object.IsObjectID(kObjectChili)) return CanTakeChili(hands.first) || CanTakeChili(hands.second);
    // Raw food goes in before the ready product comes out, so its hand is emptied in the copy
    // first. With two full hands, one of them raw, she can still wait for the product; if no
    // product is coming, the wait is for the station to take the raw food.
    if (object.IsObjectID(kObjectStation))
        if (TLRDish* raw = FindRaw(static_cast<const TLRStation&>(object), hands)) {
            *raw = {};
            if (coming.product == kProductNone) return true;
        }
    return coming.product != kProductNone && PerformAction(hands.first, hands.second, coming.product);
}

// Counts coffees over both hands, so one in each gives two, and notes whether either hand holds
// what the guest wishes for. A wish for dessert is compared with the dessert and not with the
// guest's order.
THeroine::TGifts TLRQuilla::FindGifts(const TLRCustomer& guest, const THands& hands) {
    const EGuestState wish = guest.GetWish();
    const TLROrder    dish = wish == kGuestWantsDessert ? TLROrder(kProductDessert) : guest.mOrder;
    TGifts            gifts;
    for (const TLRDish* hand : {&hands.first, &hands.second}) {
        gifts.coffees += hand->Compare(kProductCoffee);
        gifts.isWishThere |= WaitsForFood(wish) && hand->Compare(dish);
    }
    return gifts;
}

bool TLRQuilla::AddChili(TLRObject* object, THands& hands) {
    auto* chili = static_cast<TLRChili*>(object);
    if (!chili->IsCharged()) return false;
    for (TLRDish* dish : {&hands.first, &hands.second})
        if (CanTakeChili(*dish) && (hands.preview || chili->Take())) {
            dish->mChili = true;
            if (!hands.preview) PlayTake();
            return true;
        }
    return false;
}

// A dish must hold at least one product of the second set, none of the first, and no chili yet.
// Cutlet with rice qualifies; cutlet with a snack does not, nor does an empty hand, which holds
// nothing from either set.
bool TLRQuilla::CanTakeChili(const TLRDish& dish) {
    static const std::set<eProduct> kNever = {kProductCola,      kProductIce,    kProductDessert,
                                              kProductSnack,     kProductCoffee, kProductDirtyPlate,
                                              kProductDirtyGlass};
    static const std::set<eProduct> kSpicy = {
        kProductSouseWhite, kProductSouseRed,   kProductPotato,    kProductMeat,       kProductCutlet,
        kProductSoupClam,   kProductSoupTomato, kProductSpaghetti, kProductMeatballs,  kProductBrownEyes,
        kProductGreenEyes,  kProductSaladGreen, kProductSaladRed,  kProductWhiteBread, kProductBrownBread,
        kProductRice,       kProductDicedPork,  kProductKebab};
    const auto holds = [&](const std::set<eProduct>& products) {
        return std::any_of(products.begin(), products.end(),
                           [&](eProduct product) { return dish.FindProduct(product); });
    };
    return !dish.mChili && !holds(kNever) && holds(kSpicy);
}

// From a supply, a helper cook's table or the bowl of minced meat.
bool TLRQuilla::TakeProduct(TLRObject* object, THands& hands) {
    auto* bowl = object->IsObjectID(kObjectMincedMeat) ? static_cast<TLRMincedMeat*>(object) : nullptr;
    // Exactly one of the two pointers is set, and the lines below use that to choose between bowl
    // and source.
    auto* source = bowl ? nullptr : static_cast<TLRSource*>(object);
    const eProduct product = !bowl             ? source->GetProductType()
                             : bowl->IsEmpty() ? kProductNone
                                               : bowl->GetProductType();
    // The result is tried on copies and written back at the end, so if the product does not fit or
    // the take yields something else, her hands stay as they were.
    TLRDish        first = hands.first, second = hands.second;
    if (product == kProductNone || !PerformAction(first, second, product)) return false;
    if (!hands.preview) {
        // Asked before the take, while the product is still there.
        const bool quality = source && source->IsQuality();
        if ((bowl ? bowl->Take() : source->Take()) != product) return false;
        if (quality) {
            // The hand whose dish differs from before is the one that received the product, and it
            // gets the quality point.
            if (!first.Compare(hands.first)) ++first.mQuality;
            if (!second.Compare(hands.second)) ++second.mQuality;
        }
        PlayTake();
    }
    hands.first = first;
    hands.second = second;
    return true;
}

// Just a dish of one single product counts as raw: a lone cutlet may go in, a cutlet with rice may
// not. The pointer leads into the hands given, so the caller can empty that very hand.
TLRDish* TLRQuilla::FindRaw(const TLRStation& station, THands& hands) {
    for (TLRDish* hand : {&hands.first, &hands.second})
        if (hand->mList.size() == 1 && station.IsRawType(hand->mList[0])) return hand;
    return nullptr;
}

// What is raw in a hand goes in, and what was ready comes out, in one visit.
bool TLRQuilla::ProcessStation(TLRStation* station, THands& hands) {
    bool done = false;
    if (!station->IsWork()) {
        if (TLRDish* const raw = FindRaw(*station, hands)) {
            // Kept as a copy because the ready product may land in the hand that has just been
            // emptied. The copy then serves to start the station, or to put the food back if the
            // exchange fails.
            const TLRDish food = *raw;
            *raw = {};
            // An empty station can take the food right away; a filled one must first be cleared,
            // and for that the freed hand may be needed.
            done = station->IsEmpty() || TakeFromStation(station, hands);
            if (!done)
                *raw = food;
            else if (!hands.preview)
                station->Run(food.mList[0]);
        } else if (!hands.preview && station->IsEmpty() && station->IsRawType(kProductNone)) {
            // A machine without raw food is started by the visit itself. A preview does not
            // foresee this, as nothing changes in her hands.
            done = station->Run(kProductNone);
        }
    }
    if (hands.preview) return done || TakeFromStation(station, hands); // what came out is still in there
    station->Update(0);                                                // what needs no time is ready at once
    // The take stands on the left so that it is tried even when done is already true; the other
    // way round, food that needs no time would stay in the station.
    return TakeFromStation(station, hands) || done;
}

bool TLRQuilla::TakeFromStation(TLRStation* station, THands& hands) {
    if (station->IsWork() || station->IsEmpty()) return false;
    const int      quality = station->IsQuality();
    const eProduct product = station->GetProductType();
    TLRDish        first = hands.first, second = hands.second;
    if (!PerformAction(first, second, product)) return false;
    if (!hands.preview) {
        if (station->Take() != product) return false;
        // The new quality is the old one plus 0 or 1: a dish with 1 that receives a quality
        // product ends with 2. It is counted from the hand as it was before, whatever the
        // combining did to the number.
        if (!first.Compare(hands.first))
            first.mQuality = hands.first.mQuality + quality;
        else if (!second.Compare(hands.second))
            second.mQuality = hands.second.mQuality + quality;
        PlayTake();
    }
    hands.first = first;
    hands.second = second;
    return true;
}

// Needs a free hand even when the dirty item flies straight to the bin, in a preview as well as in
// earnest.
bool TLRQuilla::ClearTable(TLRCustomerPlace* table, THands& hands) {
    TLRDish* const hand = hands.first.IsEmpty()    ? &hands.first
                          : hands.second.IsEmpty() ? &hands.second
                                                   : nullptr;
    if (!hand) return false;
    if (hands.preview) {
        // A plate stands for either dirty item here, since it is enough to know that the hand will
        // be taken. If dirt goes to the bin, the hand stays free for the next step.
        if (!mDirtyToTrash) hand->SetOrder(kProductDirtyPlate);
        return true;
    }
    TLRDish dirty;
    dirty.SetOrder(table->GetDirtyItem());
    if (dirty.IsEmpty()) return false;
    if (mDirtyToTrash && mTrashbin) {
        new cFxFlyPlate(dirty.FindProduct(kProductDirtyPlate) ? "restaurants/{world}/items/dirty_plate"
                                                              : "restaurants/{world}/items/dirty_glass01",
                        GetPosition(), mTrashbin->GetPosition() + TVec2(0, -50));
        // PutItems wants two dishes, so an empty one fills the second place and her own hands are
        // not involved.
        TLRDish nothing;
        mTrashbin->PutItems(dirty, nothing);
    } else {
        *hand = dirty;
    }
    return true;
}

bool TLRQuilla::ProcessCustomer(TLRCustomerPlace* table, THands& hands) {
    // Nothing else happens at a table until it is cleared; serving there takes another visit.
    if (table->HaveDirtyItem()) return ClearTable(table, hands);

    const auto find = [&](const TLROrder& order) -> TLRDish* {
        return hands.first.Compare(order)    ? &hands.first
               : hands.second.Compare(order) ? &hands.second
                                             : nullptr;
    };
    // Dessert comes before money and orders. Without one in her hands the visit goes on to the
    // other cases.
    if (table->IsNeedDessert())
        if (TLRDish* dessert = find({kProductDessert})) {
            if (!hands.preview) table->PutCustomerOrder(*dessert);
            *dessert = {};
            return true;
        }
    if (hands.preview) {
        // Collecting money needs no hands, so the preview reports success and leaves them
        // unchanged.
        if (table->IsNeedGetMoney()) return true;
        const TLRCustomer* guest = table->GetCustomer();
        if (!guest || !WaitsForFood(guest->GetState())) return false;
        TLRDish* dish = guest->GetOrder().IsEmpty() ? nullptr : find(guest->GetOrder());
        if (dish) *dish = {};
        // The hand is emptied in the preview, so a later guest with the same order is not promised
        // a dish that will be gone by then.
        return dish != nullptr;
    }
    if (table->IsNeedGetMoney()) {
        table->PutCustomerOrder(TLRDish()); // her hands are not asked
        return true;
    }
    if (table->GetCustomer() && table->GetCustomer()->GetState() == kGuestPoses) {
        table->GetCustomer()->PhotoShot();
        return true;
    }
    // The table decides which dish it accepts, and the visit ends with the first one. Two dishes
    // for the same guest therefore need two visits, which is why a table may be tapped again.
    for (TLRDish* hand : {&hands.first, &hands.second})
        if (table->PutCustomerOrder(*hand)) {
            *hand = {};
            return true;
        }
    return false;
}

bool TLRQuilla::ServeCar(TLRObject* window, THands& hands) {
    TLRCar* car = static_cast<TLRCarPlace*>(window)->GetCar();
    if (!car) return false;
    if (hands.preview) {
        // Works on a copy from which each matched order is removed. With one order for rice and
        // rice in both hands, just the first hand is emptied.
        std::vector<TLROrder> orders = car->IsWaiting() ? car->GetOrders() : std::vector<TLROrder>();
        const auto            takes = [&](const TLRDish& dish) {
            // Coffee needs no matching order; it is enough that the car waits.
            if (dish.Compare({kProductCoffee})) return car->IsWaiting();
            const auto order = std::find_if(orders.begin(), orders.end(),
                                                       [&](const TLROrder& each) { return each.Compare(dish); });
            if (order == orders.end()) return false;
            orders.erase(order);
            return true;
        };
        bool isServed = false;
        for (TLRDish* hand : {&hands.first, &hands.second})
            if (!hand->IsEmpty() && takes(*hand)) {
                *hand = {};
                isServed = true;
            }
        return isServed;
    }
    // Unlike at a table, both hands are served in one visit. The flag holds UpdateDishes back
    // until the loop is through.
    mServesCar = true;
    int served = 0;
    for (TLRDish* hand : {&hands.first, &hands.second})
        if (!hand->IsEmpty() && car->PutCustomerOrder(*hand)) {
            *hand = {};
            ++served;
        }
    mServesCar = false;
    return served > 0;
}

bool TLRQuilla::UseHolder(TLRHolder* holder, THands& hands) {
    // An empty holder gets one dish, from the first hand if that has any, otherwise from the
    // second. With both hands empty the visit fails.
    if (holder->IsEmpty()) {
        TLRDish* const hand = !hands.first.IsEmpty()    ? &hands.first
                              : !hands.second.IsEmpty() ? &hands.second
                                                        : nullptr;
        if (!hand) return false;
        if (!hands.preview) holder->PutItem(*hand);
        *hand = {};
        return true;
    }
    const TLRDish parked = holder->GetDish();
    TLRDish       first = hands.first, second = hands.second, scrap;
    // Combining with a dish in hand is tried first, then a free hand, and last an exchange, so two
    // full hands still get something done.
    if (TLRCookingManager::GetInstance()->PerformAction(first, second, parked)) {
        // If the first hand is unchanged after the trial, the second must be the one that received
        // the dish.
        TLRDish& taker = first.Compare(hands.first) ? hands.second : hands.first;
        if (taker.IsEmpty())
            taker = parked; // with its spice and its quality, which a merged dish would lose
        else
            taker = &taker == &hands.first ? first : second;
    } else if (hands.first.IsEmpty() || hands.second.IsEmpty()) {
        (hands.first.IsEmpty() ? hands.first : hands.second) = parked;
    } else { // they change places
        if (!hands.preview) {
            // Emptied before the first hand's dish goes in. What comes out lands in scrap, since
            // parked already holds it.
            holder->GetItem(scrap);
            holder->PutItem(hands.first);
        }
        // The hands move up: with A and B in hand and C parked, she leaves with B and C, and A
        // stays in the holder.
        hands.first = hands.second;
        hands.second = parked;
        return true;
    }
    if (!hands.preview) {
        holder->GetItem(scrap);
        PlayTake();
    }
    return true;
}

bool TLRQuilla::TakeDishOfTheDay(TLRDishOfTheDay* counter, THands& hands) {
    if (counter->IsEmpty()) return false;
    // Combining is tried on the hands themselves; if it does not work, the dish goes whole into a
    // free hand, and without one the visit fails.
    if (!TLRCookingManager::GetInstance()->PerformAction(hands.first, hands.second, counter->GetDish())) {
        TLRDish* const free = hands.first.IsEmpty()    ? &hands.first
                              : hands.second.IsEmpty() ? &hands.second
                                                       : nullptr;
        if (!free) return false;
        *free = counter->GetDish();
    }
    if (!hands.preview) {
        // Her hands have the dish already, so the portion taken off the counter is dropped here.
        TLRDish portion;
        counter->GetItem(portion);
        PlayTake();
    }
    return true;
}
