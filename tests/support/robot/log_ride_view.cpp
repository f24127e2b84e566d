/*
 * Answers the robot's questions about a running level by searching its live objects at each call:
 * what guests want, what food is at hand or on its way, and what to click to make more.
 * Preparation is worked out backwards from the food: a cook's button if one makes it, otherwise a
 * free station and, through Fetch, the raw product it needs. Nothing is kept between calls but
 * mChopping, by which Fetch tells GetPreparation that meat must be chopped first.
 */
#include "game/log_ride/lr_button.h"
#include "game/log_ride/lr_car.h"
#include "game/log_ride/lr_car_place.h"
#include "game/log_ride/lr_chili.h"
#include "game/log_ride/lr_customer_place.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_help_caller.h"
#include "game/log_ride/lr_helper_cook.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_menu.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_primus.h"
#include "game/log_ride/lr_quilla.h"
#include "game/log_ride/lr_serving.h"
#include "game/log_ride/lr_stove.h"
#include "game/log_ride/lr_trigger.h"
#include "game/progress/user_data.h"
#include "tests/support/robot/restaurant_view.h"

using namespace OV51;

namespace {

class TLogRideView final : public TRestaurantView {
public:
    explicit TLogRideView(const TLRLevel& level)
        : TRestaurantView(level)
        , mFloor(level)
        , mObjects(level.GetObjects()) {}

    // Tells whether a click at this point would land on the thing. A bubble there comes before
    // everything else; otherwise the object with the highest layer wins, and the first found among
    // equals. The waiting line is passed over, so it does not hide what lies behind it.
    bool IsReached(const TThing& thing, const TPoint& point) const override {
        if (const TLRObject* asking = mFloor.FindBubble(point)) return asking == thing.object;
        const TLRObject* hit = nullptr;
        for (const auto& object : mObjects)
            if (!object->IsObjectID(kObjectCustomerQueue) && object->HitTest(point) &&
                (!hit || object->GetLayer() > hit->GetLayer()))
                hit = object.get();
        return hit == thing.object;
    }

    TThing GetThing(const TSeat& seat) const override {
        // The cast is unchecked, so the seat must be one of this floor's own.
        return See(static_cast<const TLRCustomerPlace*>(&seat));
    }

    // A guest at a table has a wish only after ordering or when wanting dessert, so a table gives
    // at most one. A waiting car gives one for each of its orders, all with the same window and
    // mood.
    std::vector<TWish> GetWishes() const override {
        std::vector<TWish> wishes;
        for (const TLRCustomerPlace* seat : FindAll<TLRCustomerPlace>()) {
            const TLRCustomer* guest = seat->GetCustomer();
            if (!guest) continue;
            const EGuestState state = guest->GetAccountingState();
            if (state == kGuestOrdered) wishes.push_back({See(seat), Split(guest->mOrder), guest->GetMood()});
            if (state == kGuestWantsDessert)
                wishes.push_back({See(seat), {kProductDessert}, guest->GetMood()});
        }
        for (const TLRCarPlace* window : FindAll<TLRCarPlace>())
            if (const TLRCar* car = window->GetCar(); car && car->IsWaiting())
                for (const TLROrder& order : car->GetOrders())
                    wishes.push_back({See(window), Split(order), car->GetMood()});
        return wishes;
    }

    // Lists each food with the thing that holds it. Food that is not ready yet appears as what it
    // will become, so that the robot does not start it a second time.
    std::vector<TStock> GetStock() const override {
        std::vector<TStock> stock;
        for (const auto& object : mObjects) {
            const auto add = [&](int food, bool ready) {
                // Product 0 means nothing there, and is left out.
                if (food) stock.push_back({See(object.get()), food, ready});
            };
            // Buttons are left to the loop at the end, which lists what cooks make for them.
            if (object->IsObjectID(kObjectTrigger)) continue;
            if (const auto* source = dynamic_cast<const TLRSource*>(object.get())) {
                add(source->GetProductType(), true);
            } else if (const auto* station = dynamic_cast<const TLRStation*>(object.get())) {
                // Burnt food is reported by GetSpoilt instead, and the chopper is passed over. A
                // station at work is listed under its result, an idle one under what lies on it.
                if (!station->IsEmpty() && !IsBurnt(*station) && !station->IsObjectID(kObjectMeatChopper))
                    add(station->IsWork() ? station->WhatCook(station->GetProductType())
                                          : station->GetProductType(),
                        !station->IsWork());
            } else if (const auto* bowl = dynamic_cast<const TLRMincedMeat*>(object.get())) {
                if (!bowl->IsEmpty()) add(bowl->GetProductType(), true);
            } else if (const auto* counter = dynamic_cast<const TLRDishOfTheDay*>(object.get())) {
                // A counter with a single product serves as plain stock; one with several is a
                // whole dish and belongs to GetDishOfTheDay.
                if (!counter->IsEmpty() && counter->GetOrder().GetProducts().size() == 1)
                    add(*counter->GetOrder().GetProducts().begin(), true);
            }
        }
        for (const TLRTrigger* button : FindAll<TLRTrigger>()) // what a cook has been asked for
            if (button->Active() && button->GetProductType() && IsComing(button->GetProductType()))
                stock.push_back({See(button), Cooked(button->GetProductType()), false});
        return stock;
    }

    TDish GetDishOfTheDay() const override {
        for (const TLRDishOfTheDay* counter : FindAll<TLRDishOfTheDay>())
            if (!counter->IsEmpty() && counter->GetOrder().GetProducts().size() > 1)
                return {See(counter), Split(counter->GetOrder()), counter->GetPortions()};
        return {};
    }

    // Gives the things to click, in order, to get this food started; empty when nothing can be
    // done now. Things in taken are already spoken for and are not offered again, apart from raw
    // supplies, which Fetch hands out regardless.
    TThings GetPreparation(int food, const TThings& taken) const override {
        // An active button that makes the food settles the matter: the answer is that button, or
        // nothing if a cook already has the order or the button is taken. Stations are tried only
        // when there is no such button.
        for (const TLRTrigger* button : FindAll<TLRTrigger>())
            if (button->Active() && button->GetProductType() && Cooked(button->GetProductType()) == food)
                return IsOrdered(button->GetProductType()) || Has(taken, See(button)) ? TThings()
                                                                                      : TThings{See(button)};
        for (const TLRStation* station : FindAll<TLRStation>()) {
            // The station must be able to make the food, be empty and idle, and not be spoken for.
            // Granny's burner is left out.
            if (!station->IsProductType(eProduct(food)) || !station->IsEmpty() || station->IsWork() ||
                station->IsObjectID(kObjectGrannyPrimus) || Has(taken, See(station)))
                continue;
            const eProduct raw = station->WhatNeed(eProduct(food));
            // This station needs no raw product, so a click on it is enough.
            if (raw == kProductNone) return {See(station)};
            TThings way = Fetch(raw, taken);
            if (way.empty()) continue;
            // When meat has to be chopped first, the way ends at the chopper, and the station is
            // left for a later call once the bowl is filled.
            if (!mChopping) way.push_back(See(station));
            return way;
        }
        return {};
    }

    TFoods GetMenu(int code) const override {
        return Split(GetMenuOrder(TUserData::GetInstance()->GetWorld(), code));
    }

    // Tells whether this stock occupies a place that the other food needs: a station that could
    // make it, or a serving place while a cook has it on order. Any other stock is in nobody's
    // way.
    bool StandsInTheWay(const TStock& stock, int food) const override {
        for (const TLRStation* station : FindAll<TLRStation>())
            if (station == stock.thing.object) return station->IsProductType(eProduct(food));
        for (const TLRServing* place : FindAll<TLRServing>())
            if (place == stock.thing.object) return IsOrdered(eProduct(food));
        return false;
    }

    TThings GetRequests() const override {
        TThings things;
        for (const TLRStove* stove : FindAll<TLRStove>())
            if (stove->GetAnswer().Active()) things.push_back(See(&stove->GetAnswer()));
        for (const TLRPrimus* burner : FindAll<TLRPrimus>())
            if (burner->GetAnswer().Active()) {
                things.push_back(See(&burner->GetAnswer()));
                // Only the burners' answers are marked this way; those of the stoves above are
                // not.
                things.back().byFinger = true;
            }
        return things;
    }

    TThings GetSpoilt() const override {
        TThings things;
        for (const TLRStation* station : FindAll<TLRStation>())
            if (IsBurnt(*station)) things.push_back(See(station));
        return things;
    }

    TThing GetBin() const override {
        for (const auto& object : mObjects)
            if (object->IsObjectID(kObjectTrashbin)) return See(object.get());
        return {};
    }

    TThing GetCoffee() const override {
        for (const TLRStation* station : FindAll<TLRStation>())
            if (!station->IsEmpty() && !station->IsWork() && station->GetProductType() == kProductCoffee)
                return See(station);
        return {};
    }

    // Chili goes on a dish only if none of its foods is in the list below, so a single cola in the
    // order rules it out. Without a charged pot the answer is empty as well.
    TThing GetSpice(const TFoods& dish) const override {
        static const TFoods kNever = {kProductCola, kProductIce, kProductDessert, kProductSnack};
        if (std::find_first_of(dish.begin(), dish.end(), kNever.begin(), kNever.end()) != dish.end())
            return {};
        for (const TLRChili* pot : FindAll<TLRChili>())
            if (pot->IsCharged()) return See(pot);
        return {};
    }

    TThing GetHelp() const override {
        for (const TLRHelpCaller* caller : FindAll<TLRHelpCaller>())
            if (caller->GetState() == TLRHelpCaller::kReady) return See(caller);
        return {};
    }

    TThing GetJukebox() const override {
        for (const TLRJukeBox* box : FindAll<TLRJukeBox>())
            if (box->GetState() == TLRJukeBox::kReady) return See(box);
        return {};
    }

    int CountTasks() const override { // tuning ends when she is called away
        // The comparison adds 1 while she is tuning, so that she counts as busy even with no tasks
        // waiting.
        return GetQuilla().CountTasks() + (GetQuilla().GetState() == TLRQuilla::kTuning);
    }

    std::vector<TFoods> GetHands() const override {
        std::vector<TFoods> hands;
        for (const int hand : {0, 1}) {
            TFoods foods = Split(GetQuilla().GetHand(hand));
            // What cannot be served as it is gets a minus sign: raw food, and every product from
            // the dirty plate's number upwards. The robot still sees that the hand is full, and of
            // what.
            for (int& food : foods)
                if (food >= kProductDirtyPlate || IsRaw(eProduct(food))) food = -food;
            hands.push_back(foods);
        }
        return hands;
    }

    TThing GetUse(int hand, const TThings& taken) const override {
        const TLRDish& dish = GetQuilla().GetHand(hand);
        // A hand that is empty or holds several things has no station to go to.
        if (dish.mList.size() != 1) return {};
        for (const TLRStation* station : FindAll<TLRStation>())
            if (station->IsRawType(dish.mList[0]) && station->IsEmpty() && !station->IsWork() &&
                !Has(taken, See(station)))
                return See(station);
        return {};
    }

private:
    // Turns an object into what the robot works with. Supplies and the bin are endless, as they
    // can be used again and again.
    static TThing See(const TLRObject* object) {
        const bool isSupply = object->GetObjectID() == kObjectSource;
        return {.object = object,
                .place = object->GetPosition(),
                .cell = object->GetControlPoint(),
                .endless = isSupply || object->IsObjectID(kObjectTrashbin)};
    }

    static TFoods Split(const TLROrder& order) {
        TFoods foods(order.GetProducts().begin(), order.GetProducts().end());
        // Sauces and ice come on top.
        std::stable_partition(foods.begin(), foods.end(), [](int food) {
            return food != kProductIce && food != kProductSouseWhite && food != kProductSouseRed;
        });
        return foods;
    }

    template <class T>
    std::vector<const T*> FindAll() const {
        // The pointers belong to the level and keep its order, and objects of derived classes are
        // found too.
        std::vector<const T*> found;
        for (const auto& object : mObjects)
            if (const T* each = dynamic_cast<const T*>(object.get())) found.push_back(each);
        return found;
    }

    static bool IsBurnt(const TLRStation& station) {
        // Stations that are not cookers give null here, and so are never burnt.
        const auto* cooker = dynamic_cast<const TLRCooker*>(&station);
        return cooker && cooker->GetState() == TLRCooker::kBurnt;
    }

    bool IsRaw(eProduct product) const {
        // Raw is whatever some station on this floor accepts, so the same product may count as raw
        // on one floor and not on another.
        for (const TLRStation* station : FindAll<TLRStation>())
            if (station->IsRawType(product)) return true;
        return false;
    }

    int Cooked(eProduct ordered) const { // what becomes of it on a cook's burners
        // The first burner that makes something of it decides. With no such burner the product
        // stays as it was ordered.
        for (const TLRPrimus* burner : FindAll<TLRPrimus>())
            if (const eProduct product = burner->WhatCook(ordered)) return product;
        return ordered;
    }

    bool IsOrdered(eProduct product) const {
        const std::vector<const TLRHelperCook*> cooks = FindAll<TLRHelperCook>();
        return std::any_of(cooks.begin(), cooks.end(),
                           [product](const TLRHelperCook* cook) { return cook->IsOrdered(product); });
    }

    bool IsComing(eProduct product) const { // a cook with nowhere to put it makes nothing more
        const std::vector<const TLRServing*> places = FindAll<TLRServing>();
        return IsOrdered(product) &&
               (places.empty() || std::any_of(places.begin(), places.end(), [](const TLRServing* place) {
                    return !place->GetProductType();
                }));
    }

    // Raw food from the counter or the bowl; an empty bowl asks for the chopper first, and that is all for now.
    TThings Fetch(eProduct raw, const TThings& taken) const {
        // Cleared at each call, also the nested ones, so the flag tells of the latest search
        // alone.
        mChopping = false;
        if (raw == kProductKebabRaw) { // minced meat on a skewer
            TThings way = Fetch(kProductDicedPorkRaw, taken);
            // With the bowl still to be filled, the skewer waits. Fetching it now would also clear
            // mChopping, and the caller would send her on to the stove.
            if (way.empty() || mChopping) return way;
            const TThings skewer = Fetch(kProductSkewer, taken);
            way.insert(way.end(), skewer.begin(), skewer.end());
            return way;
        }
        for (const TLRSource* source : FindAll<TLRSource>())
            if (!dynamic_cast<const TLRTrigger*>(source) && source->GetProductType() == raw)
                return {See(source)};
        for (const TLRMincedMeat* bowl : FindAll<TLRMincedMeat>()) {
            if (bowl->GetProductType() != raw) continue;
            if (!bowl->IsEmpty()) return {See(bowl)};
            // The bowl is empty, so look for an idle chopper that is not taken and a supply that
            // it accepts. If either is missing, the search goes on and may end with nothing.
            for (const TLRStation* chopper : FindAll<TLRStation>())
                if (chopper->IsObjectID(kObjectMeatChopper) && !chopper->IsWork() &&
                    !Has(taken, See(chopper)))
                    for (const TLRSource* source : FindAll<TLRSource>())
                        if (source->GetProductType() && chopper->IsRawType(source->GetProductType())) {
                            mChopping = true;
                            return {See(source), See(chopper)};
                        }
        }
        return {};
    }

    // The level must have her among its objects, since front of an empty list is undefined.
    const TLRQuilla& GetQuilla() const { return *FindAll<TLRQuilla>().front(); }

    // Both refer to the level's own data, so a view must not outlive the level. Make a new one for
    // each look.
    const TLRLevel&                                mFloor;
    const std::vector<std::unique_ptr<TLRObject>>& mObjects;
    // Mutable because Fetch is const. It is valid only right after a call to Fetch, and that is
    // when GetPreparation reads it.
    mutable bool                                   mChopping = false;
};

} // namespace

std::unique_ptr<TRestaurantView> TRestaurantView::MakeLogRide() {
    const TLRLevel* level = TLRLevel::GetInstance();
    // Null when no level of this kind is running, so callers have to check.
    return level ? std::make_unique<TLogRideView>(*level) : nullptr;
}
