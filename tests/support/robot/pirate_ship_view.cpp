/*
 * Puts the pirate ship restaurant into the terms of TRestaurantView: who wishes for what, which
 * food is ready or on its way, which touches start more of it and what the hands hold. Each answer
 * is read afresh from the level's object list; the view itself keeps nothing but references, so it
 * must not outlive the level. Objects go out as things through See, and item numbers become lists
 * of foods through Split. GetPreparation and GetUse both choose a station through FindStation, so
 * that they agree on what is free.
 */
#include "game/pirate_ship/ps_car.h"
#include "game/pirate_ship/ps_car_place.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_cook.h"
#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/pirate_ship/ps_dish_day_supply_st.h"
#include "game/pirate_ship/ps_item_place.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_quilla.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "tests/support/robot/restaurant_view.h"

using namespace OV51;
using Item = sPSItemInfo;

namespace {

class TPirateShipView final : public TRestaurantView {
public:
    explicit TPirateShipView(const TPSLevel& level)
        : TRestaurantView(level)
        , mFloor(level)
        , mObjects(level.GetObjects()) {}

    // A bubble under the point takes the touch, whatever lies beneath it. Otherwise the first
    // object in the list that is hit counts, with the customer queue left out. If nothing is hit,
    // only a thing without an object matches.
    bool IsReached(const TThing& thing, const TPoint& point) const override {
        if (const TPSGameObject* asking = mFloor.FindBubble(point)) return asking == thing.object;
        const auto hit = std::find_if(mObjects.begin(), mObjects.end(), [&](const auto& object) {
            return object->GetObjectID() != TPSGameObject::kCustomerQueue &&
                   object->HitTest(point, TDrawSpec());
        });
        return (hit == mObjects.end() ? nullptr : hit->get()) == thing.object;
    }

    // The cast is not checked at run time: the seat must be a TPSCustomerPlace.
    TThing GetThing(const TSeat& seat) const override {
        return See(const_cast<TPSCustomerPlace*>(static_cast<const TPSCustomerPlace*>(&seat)));
    }

    std::vector<TWish> GetWishes() const override {
        std::vector<TWish> wishes;
        for (TPSCustomerPlace* seat : FindAll<TPSCustomerPlace>()) {
            const TPSCustomer* guest = seat->GetCustomer();
            // An empty seat passes for a new guest. Neither test below accepts that state, so the
            // null guest is not touched.
            const EGuestState  state = guest ? guest->GetAccountingState() : kGuestNew;
            // The order is read from the seat's item; numbers up to kDirtyPlate are not taken for
            // one.
            if (state == kGuestOrdered && seat->GetItem().id > Item::kDirtyPlate)
                wishes.push_back({See(seat), Split(seat->GetItem().id), guest->GetMood()});
            if (state == kGuestWantsDessert)
                wishes.push_back({See(seat), {Item::kDessert}, guest->GetMood()});
        }
        // Each order of a waiting car is a wish of its own, so one window may appear several
        // times, with the same mood.
        for (TPSCarPlace* window : FindAll<TPSCarPlace>())
            if (const TPSCar* car = window->GetCar(); car && car->IsWaiting())
                for (const int order : car->GetOrders())
                    wishes.push_back({See(window), Split(order), car->GetMood()});
        return wishes;
    }

    std::vector<TStock> GetStock() const override {
        std::vector<TStock> stock;
        for (const auto& object : mObjects) {
            const int  item = object->GetItem().id;
            // Item 0 is an empty place and adds nothing.
            const auto add = [&](int food, bool ready) {
                if (food) stock.push_back({See(object.get()), food, ready});
            };
            switch (object->GetObjectID()) {
            case TPSGameObject::kSupplySt:
                // These are no food to serve yet: a touch on a centre product's supply only starts
                // it, see GetPreparation, and raw items must go to a station first.
                if (item != Item::kCenterProduct1 && item != Item::kCenterProduct2 && !IsRaw(item))
                    add(item, true);
                break;
            case TPSGameObject::kDishDaySupplySt:
                if (static_cast<TPSDishDaySupplySt*>(object.get())->GetItemQuantity() > 0) add(item, true);
                break;
            case TPSGameObject::kItemPlace:
                add(item, true);
                break;
            case TPSGameObject::kColaSt: {
                const auto state = static_cast<TPSColaSt*>(object.get())->GetState();
                // A cola neither empty nor ready is listed as on its way.
                if (state != TPSColaSt::kEmpty) add(Item::kCola, state == TPSColaSt::kReady);
                break;
            }
            case TPSGameObject::kMainSt: {
                const auto state = static_cast<TPSMainSt*>(object.get())->GetState();
                if (state == TPSMainSt::kEmpty || state == TPSMainSt::kBurnt) break;
                // Raw items are listed as what they will become: kRawLeft on a cooking station
                // gives kLeftProduct, not ready. In any state but cooking, empty or burnt the same
                // entry is ready. Burnt food is left to GetSpoilt.
                add(item == Item::kRawLeft    ? int(Item::kLeftProduct)
                    : item == Item::kRawRight ? int(Item::kRightProduct)
                    : item == Item::kBattered ? int(Item::kBatteredProduct)
                                              : item,
                    state != TPSMainSt::kCooking);
                break;
            }
            default:
                break;
            }
        }
        for (TPSCook* cook : FindAll<TPSCook>()) AddOrdered(*cook, stock);
        return stock;
    }

    // Gives the touches that start one portion, in the order they must be made, or an empty list
    // if that can't be done now. Cola and the centre products need one touch. The left, right and
    // battered products need the raw supply, for the battered one also the batter, and then a
    // station. Other foods have no way here.
    TThings GetPreparation(int food, const TThings& taken) const override {
        if (food == Item::kCenterProduct1 || food == Item::kCenterProduct2 || food == Item::kCola) {
            for (const auto& object : mObjects) {
                const bool starts =
                    food == Item::kCola
                        ? object->GetObjectID() == TPSGameObject::kColaSt &&
                              static_cast<TPSColaSt*>(object.get())->GetState() == TPSColaSt::kEmpty
                        : object->GetObjectID() == TPSGameObject::kSupplySt && object->GetItem().id == food;
                // Things in taken are passed over, so the search goes on to another object that
                // would do as well.
                if (starts && !Has(taken, See(object.get()))) return {See(object.get())};
            }
            return {};
        }
        TThings    taps;
        const int  raw = food == Item::kLeftProduct                                      ? int(Item::kRawLeft)
                         : food == Item::kRightProduct || food == Item::kBatteredProduct ? int(Item::kRawRight)
                                                                                         : 0;
        const auto supply = [&](int item) {
            for (TPSSupplySt* each : FindAll<TPSSupplySt>())
                if (each->GetItem().id == item) taps.push_back(See(each));
        };
        if (!raw) return {};
        supply(raw);
        if (food == Item::kBatteredProduct) supply(Item::kBattered);
        // The station is asked about the item as it will be on arrival: for the battered product
        // that is kBattered, no longer kRawRight.
        const TThing station =
            FindStation(food == Item::kBatteredProduct ? int(Item::kBattered) : raw, taken);
        // One supply touch is expected for the left or right product, two for the battered one.
        // Another count, or no station, gives an empty list.
        if (taps.size() != (food == Item::kBatteredProduct ? 2u : 1u) || !station) return {};
        taps.push_back(station);
        return taps;
    }

    TFoods GetMenu(int code) const override { return Split(TPSCustomerQueue::GetItemOfCode(code)); }

    // True when both foods belong to the same pair, left and battered or the two centre products.
    // A food also stands in its own way if it is in a pair; kRightProduct and kCola are in none.
    bool StandsInTheWay(const TStock& stock, int food) const override {
        const auto isEither = [](int each, int one, int other) { return each == one || each == other; };
        const auto share = [&](int one, int other) {
            return isEither(stock.food, one, other) && isEither(food, one, other);
        };
        return share(Item::kLeftProduct, Item::kBatteredProduct) ||
               share(Item::kCenterProduct1, Item::kCenterProduct2);
    }

    TThings GetRequests() const override {
        TThings things;
        for (TPSMainSt* station : FindAll<TPSMainSt>())
            if (station->IsOperationPending()) things.push_back(See(station));
        return things;
    }

    TThings GetSpoilt() const override {
        TThings things;
        for (TPSMainSt* station : FindAll<TPSMainSt>())
            if (station->GetState() == TPSMainSt::kBurnt) things.push_back(See(station));
        return things;
    }

    TThing GetBin() const override { return FindKind(TPSGameObject::kTrashSt); }

    // A coffee station without an item is passed over, so an empty thing means there is no coffee
    // to take now.
    TThing GetCoffee() const override {
        for (const auto& object : mObjects)
            if (object->GetObjectID() == TPSGameObject::kCoffeeSt && object->GetItem().id)
                return See(object.get());
        return {};
    }

    int CountTasks() const override { return GetQuilla().CountTasks(); }

    std::vector<TFoods> GetHands() const override {
        std::vector<TFoods> hands;
        for (const int hand : {0, 1}) {
            const int item = GetQuilla().GetItem(hand).id;
            // What is no food to serve goes in as one negative number: item 25 gives {-25}, which
            // can't be mistaken for a positive food number. This holds for raw items, for numbers
            // up to 3 and for 19 to 99. An empty hand gives an empty list, so there are always two
            // entries.
            hands.push_back(item == 0                                               ? TFoods()
                            : IsRaw(item) || item <= 3 || (item > 18 && item < 100) ? TFoods{-item}
                                                                                    : Split(item));
        }
        return hands;
    }

    // Only raw items have a use, namely a free station that accepts them; for others the thing is
    // empty.
    TThing GetUse(int hand, const TThings& taken) const override {
        const int item = GetQuilla().GetItem(hand).id;
        return IsRaw(item) ? FindStation(item, taken) : TThing();
    }

private:
    // What hangs over her head: she strikes it off a long list, and with it what lies ready.
    static void AddOrdered(TPSCook& cook, std::vector<TStock>& stock) {
        constexpr int kMany = 10;
        for (const int food : {Item::kCenterProduct1, Item::kCenterProduct2}) {
            // What the cook strikes from ten equal entries is what she knows of. If 7 are left, 3
            // are known; if one of her linked places already holds that food, 2 remain and are
            // listed as not ready. More than ten can't be seen this way.
            std::list<int> list(kMany, food);
            cook.FilterApprenticeList(list);
            size_t known = kMany - list.size();
            for (TPSGameObject* place : cook.mLinkedObjects) known -= place->GetItem().id == food;
            for (; known > 0; --known) stock.push_back({See(&cook), food, false});
        }
    }

    static bool IsRaw(int item) {
        return item == Item::kRawLeft || item == Item::kRawRight || item == Item::kBattered;
    }

    // Turns an item number into its foods: 0 into none, a number below kPlate into itself, and a
    // larger one into its components. Cola with ice is tested first, so it becomes cola and glass
    // whatever its number.
    static TFoods Split(int id) {
        if (id == Item::kColaWithIce) return {Item::kCola, Item::kEmptyGlass};
        if (id < Item::kPlate) return id ? TFoods{id} : TFoods();
        TFoods foods = GetPSComponents(id, kPSSauces);
        std::reverse(foods.begin(), foods.end()); // the sauce last
        return foods;
    }

    // IsReached compares the object pointer, so a thing is good only as long as its object lives.
    // Supplies and the bin are marked endless.
    static TThing See(const TPSGameObject* object) {
        auto*     thing = const_cast<TPSGameObject*>(object);
        const int kind = object->GetObjectID();
        return {.object = object,
                .place = thing->GetPosition(),
                .cell = thing->GetControlPoint(),
                .endless = kind == TPSGameObject::kSupplySt || kind == TPSGameObject::kTrashSt};
    }

    // Keeps the order of the level's list, and finds classes derived from T as well. The pointers
    // still belong to the level.
    template <class T>
    std::vector<T*> FindAll() const {
        std::vector<T*> found;
        for (const auto& object : mObjects)
            if (T* each = dynamic_cast<T*>(object.get())) found.push_back(each);
        return found;
    }

    TThing FindKind(int id) const {
        for (const auto& object : mObjects)
            if (object->GetObjectID() == id) return See(object.get());
        return {};
    }

    TThing FindStation(int raw, const TThings& taken) const {
        for (TPSMainSt* station : FindAll<TPSMainSt>()) {
            Item hand{.id = raw}, other;
            // The station itself decides whether it takes the item. Both items are made anew for
            // each station, so a call that changes them doesn't influence the next.
            if (station->GetState() == TPSMainSt::kEmpty && !Has(taken, See(station)) &&
                station->AquireQuillaItem(hand, other, true))
                return See(station);
        }
        return {};
    }

    // The level must contain a TPSQuilla, as front() on an empty list is undefined. The reference
    // points into the level, not into the temporary list.
    TPSQuilla& GetQuilla() const { return *FindAll<TPSQuilla>().front(); }

    const TPSLevel&                                    mFloor;
    const std::vector<std::unique_ptr<TPSGameObject>>& mObjects;
};

} // namespace

std::unique_ptr<TRestaurantView> TRestaurantView::MakePirateShip() {
    const TPSLevel* level = TPSLevel::GetInstance();
    return level ? std::make_unique<TPirateShipView>(*level) : nullptr;
}
