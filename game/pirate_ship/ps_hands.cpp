/*
 * Decides what happens when the heroine picks something up: which hand takes it, whether it joins
 * what is there, and what becomes of the id. TPSOrderBook knows the places with their orders and
 * the rules of stacking; TPSHands tries the special cases first and leaves food to TakeComponent.
 * A dish is one number whose decimal digits are its parts, so parts are compared by digit and
 * joined by addition. The hands come as pointers and are changed in place, so a caller who only
 * wants to ask must pass copies.
 */
#include "game/pirate_ship/ps_hands.h"

#include "game/pirate_ship/ps_car_place.h"
#include "game/pirate_ship/ps_game_object.h"

#include <algorithm>

using Info = sPSItemInfo;

// Of what a dish has at most one each; the digits of the id from the top down
struct TDigits {
    // 1020100 gives sauce 1, center 0, right 2 and left 0; the three lowest digits, where the
    // plate is, are left out.
    explicit TDigits(int id)
        : sauce(id / 1000000)
        , center(id / 100000 % 10)
        , right(id / 10000 % 10)
        , left(id / 1000 % 10) {}
    int sauce, center, right, left;
};

void TPSOrderBook::AddCustomerPlace(TPSGameObject* place) {
    // The book keeps the bare pointer and does not own the place, which must outlive it.
    if (place) mPlaces.push_back(place);
}

bool TPSOrderBook::DoCheckItemIsOrdered(int order, int id) {
    // No order matches nothing, not even an id of 0.
    if (order == 0 || order == id) return order != 0;
    const TDigits all(order), some(id);
    // A part that is absent is no obstacle, so an unfinished dish counts as ordered: 100100 suits
    // the order 1100100, but 1100100 does not suit 100100, as its sauce was not asked for.
    const auto    has = [](int wanted, int part) { return part == 0 || part == wanted; };
    return has(all.sauce, some.sauce) && has(all.center, some.center) && has(all.right, some.right) &&
           has(all.left, some.left);
}

bool TPSOrderBook::ItemIsOrdered(int id) const {
    // A bare plate has none of the four parts and would otherwise suit any open order.
    if (id == Info::kPlate) return false;
    return std::any_of(mPlaces.begin(), mPlaces.end(), [id](TPSGameObject* place) {
        if (DoCheckItemIsOrdered(place->GetItem().id, id)) return true;
        if (place->GetObjectID() != TPSGameObject::kCarPlace) return false;
        // The object id is checked just before, which makes this cast valid; a car's window can
        // hold two more orders.
        const auto* window = static_cast<TPSCarPlace*>(place);
        return DoCheckItemIsOrdered(window->GetItem2().id, id) ||
               DoCheckItemIsOrdered(window->GetItem3().id, id);
    });
}

bool TPSOrderBook::ExactSameRawMaterials(int product, int raw) {
    return (product == Info::kLeftProduct && raw == Info::kRawLeft) ||
           (product == Info::kRightProduct && raw == Info::kRawRight) ||
           (product == Info::kBatteredProduct && raw == Info::kBattered);
}

bool TPSOrderBook::OrdersContainRawItem(int raw) const {
    return std::any_of(mPlaces.begin(), mPlaces.end(), [raw](TPSGameObject* place) {
        const std::vector<int> parts = GetPSComponents(place->GetItem().id, kPSFoods);
        return std::any_of(parts.begin(), parts.end(),
                           [raw](int part) { return ExactSameRawMaterials(part, raw); });
    });
}

// A plate holds one sauce at most, and either what the cook has made or something from the left and from the right.
bool TPSOrderBook::Stackable(const Info& base, const Info& add) {
    if (add.chili > 0) {
        // Chili alone cannot lie in an empty hand; it needs food that comes with it.
        if (base.id == 0) return add.id != 0;
        if (base.id > Info::kPlate) {
            if (add.id == 0) return base.chili == 0;
            if (base.id == Info::kPlate + Info::kSauce1 || base.id == Info::kPlate + Info::kSauce2)
                return false;
        }
    } else if (base.id == 0) {
        return true;
    }
    // Drinks, snacks and the like have ids below the plate and can carry nothing more.
    if (base.id < Info::kPlate) return false;
    if (add.id < 2) return true;
    if (add.id < Info::kPlate) return false;
    const TDigits on(base.id), more(add.id);
    // To 1010100, which has a sauce and a right part, a left part of 1000 may be added, but
    // neither another sauce nor a center part.
    return !(more.sauce && on.sauce) && !(more.center && (on.center || on.right || on.left)) &&
           !(more.right && (on.right || on.center)) && !(more.left && (on.left || on.center));
}

static Info MakeColaWithIce(int quality) {
    Info cola;
    cola.id = Info::kColaWithIce;
    cola.quality = quality;
    return cola;
}

// The order of the tests matters: cola and glass first try to join the other and, failing that, go
// on to the search for a free hand. The result is false when nothing was taken, and then the hands
// are unchanged.
bool TPSHands::TakeItem(const std::vector<Info*>& hands, Info item) const {
    if (item.id == Info::kPayment) return true; // it goes straight into the till
    if (item.isDirty() && mDirtyToTrash) return true;
    if (item.id == Info::kCola && TakeCola(hands, item)) return true;
    if (item.id == Info::kEmptyGlass && TakeGlass(hands)) return true;
    // Batter needs a hand with kRawRight and replaces what is in it; it never goes into a free
    // hand.
    if (item.id == Info::kBattered) { // batter goes around what is raw
        for (Info* hand : hands)
            if (hand->id == Info::kRawRight) {
                *hand = item;
                hand->fromStation = false;
                hand->powerUp = Info::kNoPowerUp;
                return true;
            }
        return false;
    }
    // Things that are not stacked take the first free hand whole.
    if (item.id > 1 && item.id < Info::kPlate) {
        const auto free =
            std::find_if(hands.begin(), hands.end(), [](const Info* hand) { return hand->id == 0; });
        if (free == hands.end()) return false;
        item.fromStation = false;
        item.powerUp = Info::kNoPowerUp;
        **free = item;
        return true;
    }
    // An empty plate is not picked up. Chili passes even without food, as it can go onto a dish
    // already held.
    if (item.id <= Info::kPlate && item.chili < 1) return false;
    return TakeComponent(hands, item);
}

// Cola and a glass of ice become one drink when somebody waits for it, or when the hands have no use for the two apart.
bool TPSHands::TakeCola(const std::vector<Info*>& hands, const Info& cola) const {
    // Both functions for drinks read two hands, so the list must have at least two entries.
    Info&      first = *hands[0];
    Info&      second = *hands[1];
    const auto isCola = [](const Info& hand) {
        return hand.id == Info::kCola || hand.id == Info::kColaWithIce;
    };
    Info* glass = nullptr;
    // The first hand's glass is preferred when iced cola is ordered. Without such an order, a
    // glass is filled only if the other hand holds cola, iced cola or, for the first hand, a
    // second glass; a lone glass stays as it is.
    if (first.id == Info::kEmptyGlass && mOrders.ItemIsOrdered(Info::kColaWithIce))
        glass = &first;
    else if (second.id == Info::kEmptyGlass && (mOrders.ItemIsOrdered(Info::kColaWithIce) || isCola(first)))
        glass = &second;
    else if (first.id == Info::kEmptyGlass && (isCola(second) || second.id == Info::kEmptyGlass))
        glass = &first;
    // The glass had no cola in it, so the new drink has the quality of the cola that arrives.
    if (glass) *glass = MakeColaWithIce(cola.quality);
    return glass != nullptr;
}

bool TPSHands::TakeGlass(const std::vector<Info*>& hands) const {
    Info&      first = *hands[0];
    Info&      second = *hands[1];
    const bool iceOrdered = mOrders.ItemIsOrdered(Info::kColaWithIce),
               colaOrdered = mOrders.ItemIsOrdered(Info::kCola);
    Info* cola = nullptr;
    // If only plain cola is ordered, this step is skipped and the cola stays plain, unless the
    // tests below find the other hand occupied by a drink or glass as well.
    if (iceOrdered || !colaOrdered)
        cola = first.id == Info::kCola ? &first : second.id == Info::kCola ? &second : nullptr;
    if (!cola && second.id == Info::kCola &&
        (first.id == Info::kEmptyGlass || first.id == Info::kColaWithIce))
        cola = &second;
    if (!cola && first.id == Info::kCola &&
        (second.id == Info::kCola || second.id == Info::kColaWithIce || second.id == Info::kEmptyGlass))
        cola = &first;
    // Here the cola was in the hand already, and its quality is kept.
    if (cola) *cola = MakeColaWithIce(cola->quality);
    return cola != nullptr;
}

bool TPSHands::TakeComponent(const std::vector<Info*>& hands, Info item) const {
    const int  lowDigits = item.id % 1000;
    const auto plateFor = [&](const Info& hand) {
        return hand.id == 0 && lowDigits == 0 ? int(Info::kPlate) : 0;
    };
    // The hand's own plate is counted already, so 100100 becomes 100000 before it is added to a
    // dish.
    if (lowDigits == Info::kPlate) item.id -= Info::kPlate;
    const auto fits = [&](const Info& hand) { return mOrders.Stackable(hand, item); };

    Info*      taker = nullptr;
    int        plate = 0;
    const auto choose = [&](auto wanted, bool withPlate) {
        for (size_t i = 0; !taker && i < hands.size(); ++i)
            if (fits(*hands[i]) && wanted(*hands[i])) {
                taker = hands[i];
                plate = withPlate ? plateFor(*taker) : 0;
            }
    };
    // First choice is a hand whose dish, with the addition, is still part of an order. With 100100
    // and 10100 in the hands and 1010100 ordered, a sauce of 1000000 goes to the second.
    choose([&](const Info& hand) { return mOrders.ItemIsOrdered(hand.id + item.id + plateFor(hand)); }, true);
    // Next comes a hand whose present content nobody has ordered, so that a dish somebody waits
    // for is not spoiled.
    choose([&](const Info& hand) { return !mOrders.ItemIsOrdered(hand.id + plateFor(hand)); }, true);
    // Last, whichever hand can take it at all.
    choose([](const Info&) { return true; }, false);
    if (!taker) return false;

    // Sauce and the cook's own do not ask whether something came fresh from its station.
    const TDigits on(taker->id);
    const bool    isBase = taker->id == 0 || (on.right == 0 && on.left == 0 && taker->id > Info::kPlate);
    const bool    isFood = item.id >= Info::kLeftProduct && item.id < Info::kSauce1;
    if (isFood) {
        const bool fresh = isBase && (item.id > Info::kCenterProduct2 || item.fromStation);
        const bool empty = taker->id == 0;
        // A further part keeps the dish fresh only if both are; on a base the new part can make it
        // fresh by itself.
        taker->fromStation = (taker->fromStation && item.fromStation) || fresh;
        // The first food sets the quality and later food is added to it; a sauce changes neither
        // quality nor freshness.
        if (empty)
            taker->quality = item.quality;
        else
            taker->AddQuality(item.quality);
    }
    // Chili already on the dish stays as it is.
    if (taker->chili == 0) taker->chili = item.chili;
    // Plain addition works because the hand passed Stackable, so each part falls on a digit that
    // is still 0: 10100 and 1000 make 11100. Into an empty hand the same 1000 comes with a plate
    // and makes 1100.
    taker->id += item.id + plate;
    return true;
}
