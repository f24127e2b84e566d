// The pirate ship's kitchen from small files of its own: what each object does with the heroine's hands, and its times.

#include "engine/files/xml.h"
#include "game/pirate_ship/ps_coffee_st.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_cook.h"
#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_dish_day_supply_st.h"
#include "game/pirate_ship/ps_holder_st.h"
#include "game/pirate_ship/ps_item_place.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_plate.h"
#include "game/pirate_ship/ps_quilla.h"
#include "game/pirate_ship/ps_score_sys.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "game/pirate_ship/ps_trash_st.h"
#include "tests/support/restaurant_services.h"

#include <gtest/gtest.h>

using namespace OV51;
using Item = sPSItemInfo;

// Stands outside the unnamed namespace, because GoogleTest finds PrintTo through the namespace of
// the printed type.
static void PrintTo(const sPSItemInfo& item, std::ostream* out) {
    *out << "item " << item.id << " with " << item.quality << " stars";
}

namespace {

// The times that the fryer tests count with. Item 1 is raw meat with 8.2 s, item 2 battered fish
// with 6 s; a request comes after exactly 2 s, because the shortest and longest delay are equal,
// and waits 3 s.
constexpr char kLeft[] = R"(<main_left>
  <common cook_time_item01="8.2" ready_wait_time_item01="5" bad_time_item01="15.2"
          cook_time_item02="6" ready_wait_time_item02="5" bad_time_item02="10" upg_time_decrease="2"
          operation_delay_time_min="2" operation_delay_time_max="2" operation_wait_time="3" upg_operation_wait_time="4"/>
  <bbox_station x1="-10" y1="-10" x2="10" y2="10"/>
  <station101 pos_x="100" pos_y="100"/>
  <station201 pos_x="200" pos_y="100"/>
  <station202 pos_x="300" pos_y="100"/>
</main_left>)";
// The request would come after 9 s, later than the 4 s of cooking, so this station never asks for
// anything. It also has neither a position nor a touch area.
constexpr char kRight[] = R"(<main_right>
  <common cook_time_item01="4" ready_wait_time_item01="5" bad_time_item01="10"
          operation_delay_time_min="9" operation_delay_time_max="9"/>
  <station101/>
</main_right>)";
// The cook starts at x = 0 and moves 100 pixels a second, so the two places are one and two
// seconds away, and putting a dish down takes one more.
constexpr char kCenter[] = R"(<main_center>
  <cook speed="100" setup_time="1" max_num_orders="3" cook_time_item01="2" cook_time_item02="3" apprentice_modifier="2"
        idle_pos="0 0" work_pos="0 0" setup_pos="100 0" quality_decrease_time="20" upg_quality_decrease_time="40"/>
  <item_place201 pos="100 50"/>
  <item_place202 pos="200 50"/>
</main_center>)";
constexpr char kCola[] = "<cola_st><level_1 work_time='3'/></cola_st>";
constexpr char kScores[] = "<scores food_loss='-20'/>";

class Kitchen : public testing::Test {
protected:
    // The score starts at 100 so that points lost at the bin stay visible.
    Kitchen() {
        mScore.Init();
        Level().levelscore = 100;
    }

    static TLevelData& Level() { return TUserData::GetInstance()->mLevel; }

    // 1/64 is exact in a float, so the frames add up without drift. Times are rounded up to whole
    // frames: 0.1 s are 7 frames. The tests therefore keep some distance from each limit.
    static void Run(TPSGameObject& object, float seconds) {
        constexpr float kFrame = 1 / 64.0f;
        for (float t = 0; t < seconds; t += kFrame) object.Update(kFrame);
    }

    // Hands an item over by the usual way, as a task at a supply. The supply is a local, so she
    // has to be finished with it within these frames; without a path she has nowhere to walk.
    static void Give(TPSQuilla& quilla, int id) {
        TiXmlElement element("supply");
        element.SetAttribute("item", id);
        TPSSupplySt supply(&element);
        quilla.AddObject(&supply);
        Run(quilla, 0.1f);
    }

    // The heroine's visit to an object, with one thing in each hand
    struct TVisit {
        bool        done;
        int         left, right;
        // Lets a whole visit be compared with one EXPECT_EQ.
        bool        operator==(const TVisit&) const = default;
        friend void PrintTo(const TVisit& visit, std::ostream* out) {
            *out << (visit.done ? "done, " : "nothing, ") << visit.left << " and " << visit.right;
        }
    };
    // Works on fresh items without stars and returns what has become of them. With onlyAsk the
    // answer and the hands are the same as for a real visit, but the object must stay as it was.
    static TVisit Visit(TPSGameObject& object, int left, int right, bool onlyAsk = false) {
        Item       first{.id = left}, second{.id = right};
        const bool done = object.AquireQuillaItem(first, second, onlyAsk);
        return {done, first.id, second.id};
    }

    // Declared before the score, so the files are there when a test's objects ask for them.
    TRestaurantServices mServices{
        {{"assets/config/pirate_ship/o_main_left.xml", kLeft},
         {"assets/config/pirate_ship/o_main_right.xml", kRight},
         {"assets/config/pirate_ship/o_main_center.xml", kCenter},
         {"assets/config/pirate_ship/o_cola_st.xml", kCola},
         {"assets/config/pirate_ship/o_coffee_st.xml", "<coffee_st fill_time='5'/>"},
         {"assets/config/pirate_ship/o_trashbin.xml", "<trashbin/>"},
         {"assets/config/pirate_ship/scores.xml", kScores}}};
    TPSScoreSys mScore;
};

// The parts come with the largest first, and the plate's 100 is never one of them: 2211100 gives
// 2000000, 200000, 10000 and 1000. The second argument says which kinds are wanted beyond the
// foods, and a drink or side dish appears only when asked for.
TEST_F(Kitchen, ADishIsSplitIntoItsComponents) {
    using Codes = std::vector<int>;
    EXPECT_EQ(GetPSComponents(2211100, kPSSauces), (Codes{2000000, 200000, 10000, 1000}));
    EXPECT_EQ(GetPSComponents(2211100, kPSFoods), (Codes{200000, 10000, 1000}));
    EXPECT_EQ(GetPSComponents(1000100, kPSSauces), Codes{1000000});
    EXPECT_EQ(GetPSComponents(100, kPSSauces), Codes{});
    EXPECT_EQ(GetPSComponents(6, kPSColas), Codes{6});
    EXPECT_EQ(GetPSComponents(9, kPSColas), Codes{});
    EXPECT_EQ(GetPSComponents(9, kPSSideDishes), Codes{9});
}

// One of the two equal orders is removed, so the other still counts. Of 1201100 only 200000 and
// 1000 are listed, not the sauce, and 1000100 adds nothing new. Removing 5, which nobody ordered,
// changes nothing.
TEST_F(Kitchen, OrdersAreKeptOncePerGuest) {
    TPSKitchenProcessor orders;
    for (const int id : {1201100, 1201100, 6, 7, 1000100}) orders.AddOrder(id);
    orders.RemoveOrder(1201100);
    orders.RemoveOrder(5);
    std::list<int> left;
    orders.DumpOrders(left);
    EXPECT_EQ(left, (std::list<int>{200000, 1000, 6}));
    EXPECT_TRUE(orders.IsInList(1000));
    EXPECT_FALSE(orders.IsInList(10000));
}

// A food without a plate gets one, 1000 becoming 1100, and a plated dish may replace another
// plated dish. An empty plate is not shown, and a drink and a dish do not replace each other.
// After a refusal the former item is still there.
TEST_F(Kitchen, AnItemIsShownOverWhatFitsUnderIt) {
    struct {
        int  shown, item;
        bool taken;
        int  then;
    } const cases[] = {
        {0, 1000, true, 1100},     // gets a plate
        {0, 101100, true, 101100}, // has one
        {1100, 10100, true, 10100},
        {0, Item::kPlate, false, 0},
        {Item::kCola, Item::kDessert, false, Item::kCola},
        {Item::kCola, 1100, false, Item::kCola},
        {1100, Item::kCola, false, 1100},
        {1100, 0, true, 0},
    };
    for (const auto& c : cases) {
        TPSItem item;
        item.SetItem({.id = c.shown});
        EXPECT_EQ(item.SetItem({.id = c.item}), c.taken) << c.item << " over " << c.shown;
        EXPECT_EQ(item.GetItem().id, c.then) << c.item << " over " << c.shown;
    }

    TPSItem item;
    item.SetItem({.id = 1201100, .quality = 2});
    // A hidden item reads as empty but is not lost; it comes back with its stars.
    item.SetVisible(false);
    EXPECT_EQ(item.GetItem(), Item());
    item.SetVisible(true);
    EXPECT_EQ(item.GetItem(), (Item{.id = 1201100, .quality = 2}));
}

// The request comes after 2 s and waits 3; ready after 8.2, overcooked from 13.2, burnt after 28.4.
TEST_F(Kitchen, FoodCooksWaitsAndBurns) {
    TPSMainSt station(201, true);
    // Plain raw fish does not belong in the fryer; it needs batter first.
    EXPECT_FALSE(station.SetItem({.id = Item::kRawRight}));
    // Both hands would fit, and the first is used. As this only asks, the station stays empty.
    EXPECT_EQ(Visit(station, Item::kBattered, Item::kRawLeft, true), (TVisit{true, 0, Item::kRawLeft}));
    EXPECT_EQ(station.GetState(), TPSMainSt::kEmpty);
    EXPECT_EQ(Visit(station, Item::kCola, Item::kRawLeft), (TVisit{true, Item::kCola, 0}));

    Run(station, 1.9f);
    EXPECT_EQ(Visit(station, Item::kRawLeft, 0), (TVisit{true, Item::kRawLeft, 0})); // too early: no star
    EXPECT_FALSE(station.IsOperationPending());
    Run(station, 0.3f);
    EXPECT_TRUE(station.IsOperationPending());
    // Asking must not answer the request, however often Quilla plans her way. Only the real visit
    // below does, and it earns a star.
    for (int i = 0; i < 100; ++i) Visit(station, 0, 0, true);
    EXPECT_TRUE(station.IsOperationPending());
    Visit(station, 0, 0);
    EXPECT_FALSE(station.IsOperationPending());
    EXPECT_EQ(station.GetItem(), (Item{.id = Item::kRawLeft, .quality = 1}));

    // 2.2 + 5.9 = 8.1 s is still short of 8.2, and the next 0.2 s pass it.
    Run(station, 5.9f);
    EXPECT_EQ(station.GetState(), TPSMainSt::kCooking);
    Run(station, 0.2f);
    EXPECT_EQ(station.GetItem(), (Item{.fromStation = true, .id = Item::kLeftProduct, .quality = 1}));
    // A finished dish is not exchanged for raw food. False means that the station took nothing and
    // she has to take the dish herself.
    EXPECT_EQ(Visit(station, Item::kRawLeft, 0), (TVisit{false, Item::kRawLeft, 0}));
    // 8.3 + 5 = 13.3 s is past the 13.2 at which overcooking starts, and that costs the star.
    Run(station, 5);
    EXPECT_EQ(station.GetState(), TPSMainSt::kOvercooking);
    EXPECT_EQ(station.GetItem(), Item{.id = Item::kLeftProduct});
    // One dish answers for one entry only, so the second 1000 stays. An overcooked dish still
    // counts.
    std::list<int> needed{1000, 1000, 10000};
    station.FilterApprenticeList(needed);
    EXPECT_EQ(needed, (std::list<int>{1000, 10000}));
    // 28.3 s is just before the end of the 15.2 s of overcooking, and the next 0.3 s go beyond
    // 28.4.
    Run(station, 15);
    EXPECT_EQ(station.GetState(), TPSMainSt::kOvercooking);
    Run(station, 0.3f);
    EXPECT_EQ(station.GetItem(), Item{.id = Item::kBurntLeft});
    EXPECT_EQ(Level().burncount, 1);
    EXPECT_TRUE(station.SetItem({}));
    EXPECT_EQ(station.GetState(), TPSMainSt::kEmpty);
}

// The request runs from 2 s to 5 s. At 5.2 s a visit earns nothing more, and the food is ready
// without a star at its usual time.
TEST_F(Kitchen, AMissedRequestIsOver) {
    TPSMainSt station(101, true);
    station.SetItem({.id = Item::kRawLeft});
    Run(station, 5.2f);
    EXPECT_FALSE(station.IsOperationPending());
    Visit(station, 0, 0);
    EXPECT_EQ(station.GetItem(), Item{.id = Item::kRawLeft});
    Run(station, 3.1f);
    EXPECT_EQ(station.GetItem(), (Item{.fromStation = true, .id = Item::kLeftProduct}));

    // So is one that the end of cooking overtakes.
    TPSMainSt quick(101, true);
    quick.UpgradeBakeware(); // waits until 6 s
    quick.SetItem({.id = Item::kBattered});
    Run(quick, 5.9f);
    EXPECT_TRUE(quick.IsOperationPending());
    Run(quick, 0.2f);
    EXPECT_EQ(quick.GetItem(), (Item{.fromStation = true, .id = Item::kBatteredProduct}));
    EXPECT_FALSE(quick.IsOperationPending());
}

// With the first flag the request waits without end, and the cooking waits with it. Once it is
// answered the food gets ready, and the second flag keeps it from spoiling.
TEST_F(Kitchen, ALessonHoldsTheStation) {
    TPSMainSt station(101, true);
    station.SetDenyLoseHeart(true);
    station.SetDenyOverCook(true);
    station.SetItem({.id = Item::kRawLeft});
    Run(station, 60);
    EXPECT_TRUE(station.IsOperationPending());
    Visit(station, 0, 0);
    Run(station, 60);
    EXPECT_EQ(station.GetItem(), (Item{.fromStation = true, .id = Item::kLeftProduct, .quality = 1}));
    station.SetDenyOverCook(false);
    // One short step is enough, because the waiting time has passed long ago while the flag held
    // the state.
    station.Update(0.01f);
    EXPECT_EQ(station.GetState(), TPSMainSt::kOvercooking);
}

// Only station 202 has the upgrade: 8.2 - 2 = 6.2 s, so at 6.4 s it is ready while 201 still
// cooks. The other upgrade lengthens the wait before overcooking from 5 s to about a minute: the
// dish is good at 65.4 s and no longer at 67.4 s.
TEST_F(Kitchen, UpgradesChangeTheTimes) {
    // Both levels are set before the stations are made.
    Level().upggarnishst2 = 2;
    Level().upgstovesafeflames = 1;
    TPSMainSt better(202, true), plain(201, true);
    for (TPSMainSt* station : {&better, &plain}) {
        station->SetItem({.id = Item::kRawLeft});
        Run(*station, 6.4f);
    }
    EXPECT_EQ(better.GetState(), TPSMainSt::kCooked);
    EXPECT_EQ(plain.GetState(), TPSMainSt::kCooking);
    Run(better, 59);
    EXPECT_EQ(better.GetState(), TPSMainSt::kCooked);
    Run(better, 2);
    EXPECT_EQ(better.GetState(), TPSMainSt::kOvercooking);
}

// An object hands out its item, and SetItem({}) tells it that the heroine has taken it.
TEST_F(Kitchen, WhatIsTakenIsMadeAnew) {
    // The tap fills only when somebody starts it. A visit does that without using her hands, while
    // asking does not, and taking the cola leaves it empty until the next visit.
    TPSColaSt cola(true, "level_1");
    EXPECT_EQ(Visit(cola, 7, 7, true), (TVisit{true, 7, 7}));
    EXPECT_EQ(cola.GetState(), TPSColaSt::kEmpty);
    EXPECT_EQ(Visit(cola, 7, 7), (TVisit{true, 7, 7}));
    // Nothing can be taken while it fills, and the attempt does not disturb the filling.
    EXPECT_FALSE(cola.SetItem({}));
    EXPECT_FALSE(Visit(cola, 0, 0).done);
    Run(cola, 3.1f);
    EXPECT_EQ(cola.GetItem(), Item{.id = Item::kCola});
    EXPECT_FALSE(Visit(cola, 0, 0).done);
    EXPECT_TRUE(cola.SetItem({}));
    EXPECT_EQ(cola.GetState(), TPSColaSt::kEmpty);
    EXPECT_EQ(cola.GetItem(), Item());

    // The coffee machine needs no start. Taking at 4.9 s, too early, does not set it back, so it
    // is ready at 5.1 s; after a real taking it fills again by itself.
    TPSCoffeeSt coffee;
    Run(coffee, 4.9f);
    coffee.SetItem({});
    Run(coffee, 0.2f);
    EXPECT_EQ(coffee.GetItem(), Item{.id = Item::kCoffee});
    coffee.SetItem({});
    EXPECT_EQ(coffee.GetItem(), Item());
    Run(coffee, 5.1f);
    EXPECT_EQ(coffee.GetItem(), Item{.id = Item::kCoffee});
}

// The holder takes the first hand's thing if it is good and otherwise the second's. Dirty dishes
// and a sauce alone are not kept, while a sauce on a dish is. The same answer is expected when she
// only asks, but then nothing may be stored.
TEST_F(Kitchen, TheHolderKeepsOneGoodThing) {
    const struct {
        int    left, right;
        TVisit visit;
        int    kept;
    } cases[] = {
        {Item::kDirtyPlate, 1100, {true, Item::kDirtyPlate, 0}, 1100},
        {1100, 10100, {true, 0, 10100}, 1100},
        {Item::kSauce1, 0, {false, Item::kSauce1, 0}, 0},
        {1001100, 0, {true, 0, 0}, 1001100},
        {0, 0, {false, 0, 0}, 0},
    };
    for (const auto& c : cases) {
        TPSHolderSt holder(nullptr, nullptr);
        EXPECT_EQ(Visit(holder, c.left, c.right, true), c.visit);
        EXPECT_EQ(holder.GetItem(), Item());
        EXPECT_EQ(Visit(holder, c.left, c.right), c.visit);
        EXPECT_EQ(holder.GetItem().id, c.kept);
    }
    TPSHolderSt holder(nullptr, nullptr);
    holder.SetItem({.id = 101100});
    // What is kept is not pushed out by another dish.
    EXPECT_FALSE(Visit(holder, 1100, 0).done);
    std::list<int> needed{100000, 1000, 1000};
    // 101100 contains 100000 and 1000, so one of each is struck out and the second 1000 stays.
    holder.FilterApprenticeList(needed);
    EXPECT_EQ(needed, std::list<int>{1000});
}

// In the last case the cola goes into the holder, the dessert moves up to the first hand and the
// dish comes into the second. Two dirty things cannot be put down there, so she has no hand for
// the kept dish and all stays as it was.
TEST_F(Kitchen, FullHandsChangeWithAHolderOrKeepWhatTheyHave) {
    const struct {
        int left, right, kept, leftAfter, rightAfter, keptAfter;
    } cases[] = {
        {Item::kDirtyPlate, Item::kDirtyPlate, 0, Item::kDirtyPlate, Item::kDirtyPlate, 0},
        {Item::kDirtyPlate, Item::kDirtyGlass, 1100, Item::kDirtyPlate, Item::kDirtyGlass, 1100},
        {Item::kCola, Item::kDessert, 1100, Item::kDessert, 1100, Item::kCola},
    };
    for (const auto& c : cases) {
        TPSQuilla   quilla;
        TPSHolderSt holder(nullptr, nullptr);
        Give(quilla, c.left);
        Give(quilla, c.right);
        holder.SetItem({.id = c.kept});
        // Goes through Quilla's own task and not through Visit, because the exchange takes both
        // her hands and the holder.
        quilla.AddObject(&holder);
        Run(quilla, 0.1f);
        EXPECT_EQ(quilla.GetItem(0).id, c.leftAfter) << c.left << " at " << c.kept;
        EXPECT_EQ(quilla.GetItem(1).id, c.rightAfter) << c.right << " at " << c.kept;
        EXPECT_EQ(holder.GetItem().id, c.keptAfter) << c.kept;
    }
}

// If there is rubbish in her hands, only that goes and good food stays. Without rubbish both hands
// are emptied, and each thing costs 20 points, as burnt food does: a dish and a cola cost 40.
// Dirty plates are free.
TEST_F(Kitchen, TheBinTakesRubbishAloneAndFoodAtAPrice) {
    TPSTrashSt bin;
    const struct {
        int    left, right;
        TVisit visit;
        int    points;
    } cases[] = {
        {Item::kDirtyPlate, 1100, {true, 0, 1100}, 0},
        {1100, 0, {true, 0, 0}, 20},
        {0, 1100, {true, 0, 0}, 20},
        {1100, Item::kCola, {true, 0, 0}, 40},
        {Item::kBurntLeft, Item::kBurntRight, {true, 0, 0}, 40},
        {1100, Item::kBurntLeft, {true, 1100, 0}, 20},
        {0, 0, {false, 0, 0}, 0},
    };
    for (const auto& c : cases) {
        Level().levelscore = 100;
        EXPECT_EQ(Visit(bin, c.left, c.right, true), c.visit);
        // Asking foretells the hands but must not cost anything yet.
        EXPECT_EQ(Level().levelscore, 100);
        EXPECT_EQ(Visit(bin, c.left, c.right), c.visit);
        EXPECT_EQ(Level().levelscore, 100 - c.points);
    }
}

// The supply hands orders on to the cook, and the cook fills the linked places in their order. She
// remembers three orders; a visit for the fourth still succeeds but has no effect.
TEST_F(Kitchen, TheCookWorksOffHerOrders) {
    Level().apprenticeNeeded = TLevelData::kNoApprentice;
    TPSCook      cook;
    TPSItemPlace first(201), second(202);
    cook.mLinkedObjects = {&first, &second};
    TiXmlElement element("raw_center_2");
    element.SetAttribute("item", Item::kCenterProduct2);
    TPSSupplySt supply(&element);
    supply.mLinkedObjects = {&cook};

    EXPECT_TRUE(Visit(supply, 7, 7, true).done);
    // After a mere question she must have nothing to do.
    cook.Update(0.1f);
    EXPECT_EQ(cook.GetState(), TPSCook::kIdle);
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(Visit(supply, 7, 7), (TVisit{true, 7, 7})); // she forgets the fourth

    // The food takes 3 s, so at 2.9 s she is still at work.
    Run(cook, 2.9f);
    EXPECT_EQ(cook.GetState(), TPSCook::kWorking);
    Run(cook, 2.3f); // a second's way and a second to put it down
    EXPECT_EQ(first.GetItem(), (Item{.id = Item::kCenterProduct2, .quality = 1}));
    // Both places are full by now, and she stands waiting with the third dish.
    Run(cook, 60);
    EXPECT_EQ(second.GetItem().id, Item::kCenterProduct2);
    EXPECT_EQ(cook.GetState(), TPSCook::kWaiting);
    std::list<int> needed(4, Item::kCenterProduct2);
    // Two dishes on the places and the third with her cover three of the four entries.
    cook.FilterApprenticeList(needed);
    EXPECT_EQ(needed.size(), 1u);

    second.SetItem({});
    // Two seconds' way and one to put it down make 3 s. At 3.2 s she has just turned back, so she
    // is still beyond x = 100.
    Run(cook, 3.2f); // two seconds away
    EXPECT_EQ(second.GetItem().id, Item::kCenterProduct2);
    EXPECT_EQ(cook.GetPosition().x > 100, true);
    Run(cook, 10);
    EXPECT_EQ(cook.GetState(), TPSCook::kIdle);

    // Only the place is updated here, so its own 20 s run: the star lasts at 19.9 s and is gone at
    // 20.1 s.
    Run(first, 19.9f);
    EXPECT_EQ(first.GetItem().quality, 1);
    Run(first, 0.2f);
    EXPECT_EQ(first.GetItem(), Item{.id = Item::kCenterProduct2});
}

// Her hands are full: something raw goes into one fryer before the other's dish can be taken to its guest.
TEST_F(Kitchen, QuillaKnowsWhatSheWillBringAndTouchesNothing) {
    TPSKitchenProcessor kitchen;
    TPSQuilla           quilla;
    TPSCustomerPlace    tables[2];
    for (const size_t i : {0, 1}) {
        // Guest 0 orders the dish that the fryer will give, guest 1 one that is nowhere in the
        // kitchen. Only the first order may blink.
        auto guest = std::make_unique<TPSCustomer>();
        guest->mOrderId = i == 0 ? 1100 : 10100;
        guest->mDenyDecreaseMood = true; // there is no file that would make it patient
        tables[i].SetCustomer(std::move(guest));
        tables[i].GetCustomer()->SetState(kGuestOrdered);
        Run(*tables[i].GetCustomer(), 0.5f);
        quilla.AddCustomerPlace(&tables[i]);
    }
    TPSMainSt empty(201, true), ready(202, true);
    ready.SetItem({.id = Item::kRawLeft});
    // 8.5 s is past the 8.2 s of cooking and well before overcooking, so the dish stays ready
    // during the test.
    Run(ready, 8.5f);
    Give(quilla, Item::kRawLeft);
    Give(quilla, Item::kDessert);
    ASSERT_EQ(quilla.ItemCount(false), 2);

    // The plan has to go through three steps: the raw meat leaves her hand at the empty fryer, the
    // free hand takes the 1100 from the other one, and this dish suits guest 0. Planning and
    // dropping it a hundred times shows that nothing real is changed or left behind.
    for (int i = 0; i < 100; ++i) {
        for (TPSGameObject* object : std::initializer_list<TPSGameObject*>{&empty, &ready, &tables[0]})
            quilla.AddObject(object);
        quilla.Update(0.01f); // she has not begun
        ASSERT_TRUE(tables[0].GetGuest()->IsOrderBlinking());
        ASSERT_FALSE(tables[1].GetGuest()->IsOrderBlinking());
        quilla.DropChain();
    }
    EXPECT_EQ(quilla.GetItem(0).id, Item::kRawLeft);
    EXPECT_EQ(quilla.GetItem(1).id, Item::kDessert);
    EXPECT_EQ(empty.GetState(), TPSMainSt::kEmpty);
    EXPECT_EQ(ready.GetState(), TPSMainSt::kCooked);
    EXPECT_EQ(tables[0].GetGuest()->GetState(), kGuestOrdered);
    EXPECT_EQ(Level().levelscore, 100);
}

// She comes so many seconds before it is ready, or with her hands full.
TEST_F(Kitchen, QuillaWaitsASecondForWhatSheCameFor) {
    TPSMainSt    fryer(101, true);
    TPSColaSt    tap(true, "level_1");
    TPSCoffeeSt  machine;
    TPSCook      cook;
    TPSItemPlace place(201);
    // The links go both ways: the cook brings to the place, and the place knows whom to ask for
    // what is coming.
    cook.mLinkedObjects = {&place};
    place.mCook = &cook;
    const struct {
        TPSGameObject* object;
        float          time; // that it needs
    } cases[] = {{&fryer, 8.2f}, {&tap, 3}, {&machine, 5}, {&place, 4}};
    for (const auto& each : cases)
        for (const float early : {0.8f, 1.3f, 0.0f}) {
            SCOPED_TRACE(std::to_string(each.object->GetObjectID()) + ", " + std::to_string(early));
            // The 0 in the list of times stands for full hands. She then comes 0.8 s early as
            // well, so only the hands make the difference.
            const bool isFull = early == 0;
            TPSQuilla  quilla;
            if (isFull)
                for (const int id : {Item::kSnack, Item::kDessert}) Give(quilla, id);
            each.object->SetItem({}); // it begins anew
            if (each.object == &fryer) fryer.SetItem({.id = Item::kRawLeft});
            if (each.object == &place) cook.SetItem({.id = Item::kCenterProduct1});
            // The place itself does not count the time of a dish that is still being made; the
            // cook does.
            TPSGameObject& worker = each.object == &place ? cook : *each.object;
            Run(worker, each.time - (isFull ? 0.8f : early));
            quilla.AddObject(each.object);
            bool isWaiting = false;
            // 64 frames are one second: enough for something that is 0.8 s away, not for 1.3 s.
            // Halfway through, at frame 32, the task is still in her list only if she is waiting.
            for (int frame = 0; frame < 64; ++frame) {
                worker.Update(1 / 64.0f);
                quilla.Update(1 / 64.0f);
                isWaiting |= frame == 32 && quilla.CountTasks() == 1;
            }
            EXPECT_EQ(isWaiting, early == 0.8f);
            // Full hands keep their two things. Otherwise she has one item if she waited and none
            // if she left.
            EXPECT_EQ(quilla.ItemCount(false), isFull ? 2 : early == 0.8f);
        }
}

// She is sent there so often and then for a snack, which she must not forget.
TEST_F(Kitchen, ASecondTapIsATaskWhereItFillsAnew) {
    // The order of the places is the index into the table of objects below.
    enum EPlace { kGrill, kFryer, kTap, kCoffee };
    enum EState { kEmpty, kNearlyReady, kReady, kRefilledByAnother };
    const struct {
        EPlace place;
        EState state;
        // A second tap becomes a second task where the place can be set going again: one visit
        // takes the product, the next puts in the raw food she holds or starts the tap. A third
        // adds nothing. Without fitting raw food, or at the coffee machine, which refills itself,
        // one task remains.
        int    held, taps, tasks;
        bool   works; // afterwards
    } cases[] = {
        {kGrill, kReady, Item::kRawRight, 2, 2, true},
        {kGrill, kReady, Item::kRawRight, 3, 2, true},
        {kGrill, kNearlyReady, Item::kRawRight, 2, 2, true},
        {kGrill, kReady, 0, 2, 1, false},
        {kGrill, kReady, Item::kRawLeft, 2, 1, false},
        {kGrill, kEmpty, Item::kRawRight, 2, 1, true},
        {kFryer, kReady, Item::kRawLeft, 2, 2, true},
        {kTap, kReady, 0, 3, 2, true},
        {kTap, kNearlyReady, 0, 2, 2, true},
        {kTap, kEmpty, 0, 2, 1, true},
        {kTap, kRefilledByAnother, 0, 2, 2, true},
        {kCoffee, kReady, 0, 2, 1, true},
    };
    TiXmlElement snackElement("supply");
    snackElement.SetAttribute("item", Item::kSnack);
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        TPSMainSt   grill(101, false), fryer(101, true);
        TPSColaSt   tap(true, "level_1");
        TPSCoffeeSt machine;
        TPSSupplySt snacks(&snackElement);
        TPSQuilla   quilla;
        const struct {
            TPSGameObject& object;
            int            raw;
            float          time;
        } places[] = {
            {grill, Item::kRawRight, 4}, {fryer, Item::kRawLeft, 8.2f}, {tap, 0, 3}, {machine, 0, 5}};
        const auto& [place, raw, time] = places[each.place];
        if (each.held) Give(quilla, each.held);
        if (each.state != kEmpty) {
            place.SetItem({.id = raw});
            // Half a second before or a tenth after it is ready: the grill runs 3.5 s or 4.1 s.
            Run(place, time + (each.state == kNearlyReady ? -0.5f : 0.1f));
        }
        // AddObject answers true even when the tap adds no task.
        for (int count = 0; count < each.taps; ++count) EXPECT_TRUE(quilla.AddObject(&place));
        EXPECT_EQ(quilla.CountTasks(), each.tasks);
        // Raw food that went into the station frees a hand for the snack. If she held something
        // that does not fit, it fills both hands together with the product.
        const bool hasHandLeft = each.works || !each.held;
        if (hasHandLeft) quilla.AddObject(&snacks);
        for (int frame = 0; frame < 64; ++frame) {
            place.Update(1 / 64.0f);
            quilla.Update(1 / 64.0f);
            if (each.state == kRefilledByAnother && place.IsAIReady()) place.SetItem({});
        }
        // Infinite seconds mean that nothing is being made there.
        EXPECT_EQ(place.GetComing().seconds < HUGE_VALF, each.works);
        EXPECT_EQ(quilla.HasItem(Item::kSnack), hasHandLeft);
        EXPECT_EQ(quilla.ItemCount(false), each.state == kEmpty ? 1 : 2);
    }

    TPSColaSt   tap(true, "level_1");
    TPSSupplySt snacks(&snackElement);
    TPSQuilla   quilla;
    // Five taps give four tasks: start the tap, fetch the snack, take the cola, start it again.
    // The last one finds nothing left to do.
    for (TPSGameObject* object : std::initializer_list<TPSGameObject*>{&tap, &snacks, &tap, &tap, &tap})
        quilla.AddObject(object);
    EXPECT_EQ(quilla.CountTasks(), 4) << "it is empty now, but she starts it on her way";
}

// Each taking lowers the quantity by one. At zero the counter offers nothing, and another taking
// must not push the number below zero.
TEST_F(Kitchen, TheDishOfTheDayRunsOut) {
    Level().dishday1type = Item::kBatteredProduct;
    TPSDishDaySupplySt counter(nullptr, nullptr);
    counter.SetItemQuantity(2);
    for (int left = 1; left >= 0; --left) {
        EXPECT_EQ(counter.GetItem(), Item{.id = Item::kBatteredProduct});
        counter.SetItem({});
        EXPECT_EQ(counter.GetItemQuantity(), left);
    }
    EXPECT_EQ(counter.GetItem(), Item());
    counter.SetItem({});
    EXPECT_EQ(counter.GetItemQuantity(), 0);
}

// Station 202 stands at (300, 100) with a box of 10 to each side. 309 is inside, while the right
// edge at 310 is already outside, and 209 belongs to station 201. A locked station answers no tap.
TEST_F(Kitchen, StationsAreTappedWhereTheirFileSays) {
    TPSMainSt station(202, true);
    EXPECT_TRUE(station.HitTest({309, 109}, {}));
    EXPECT_FALSE(station.HitTest({310, 105}, {}));
    EXPECT_FALSE(station.HitTest({209, 105}, {}));
    station.mLocked = true;
    EXPECT_FALSE(station.HitTest({309, 109}, {}));

    TPSMainSt unplaced(101, false); // the file has no touch area
    EXPECT_FALSE(unplaced.HitTest({0, 0}, {}));
}

} // namespace
