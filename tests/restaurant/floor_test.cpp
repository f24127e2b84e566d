// The kitchens as the game's own files build them for what the player owns.

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_chili.h"
#include "game/log_ride/lr_cola.h"
#include "game/log_ride/lr_customer_place.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_holder.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_meat_chopper.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_primus.h"
#include "game/log_ride/lr_quilla.h"
#include "game/log_ride/lr_score_sys.h"
#include "game/log_ride/lr_serving.h"
#include "game/log_ride/lr_stove.h"
#include "game/pirate_ship/ps_coffee_st.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/pirate_ship/ps_dish_day_supply_st.h"
#include "game/pirate_ship/ps_holder_st.h"
#include "game/pirate_ship/ps_item_place.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_quilla.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "game/progress/user_data.h"
#include "game/restaurant/level_flags.h"
#include "game/restaurant/waiting_line.h"

#include "engine/files/xml.h"
#include "engine/render/display.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"

#include <gtest/gtest.h>

using namespace OV51;
using Item = sPSItemInfo;

namespace {

// Builds kitchens from a chosen record of upgrades and works them by hand, without the game's main
// loop. Build fills the player's record and only then constructs the level, which reads it.
// Seconds steps the level's objects until a condition holds, and the measuring functions turn that
// time, or a count, into one number where larger is better. The upgrade tables pair a field of the
// record with such a function, and the first test compares the number before and after buying. The
// tests share the one TUserData instance, so each sets up the progress it relies on.
class Floor : public testing::Test {
protected:
    Floor()
        : mGame(BundleFolder()) {
        mGame.LoadConfig();
        mScore.Init();
    }

    // A kitchen without tables, with what is needed to cook and with what `prepare` adds
    template <class Level, class Prepare>
    static std::unique_ptr<Level> Build(int world, Prepare prepare) {
        // The order matters: the world is overridden after the level number is set, and the record
        // is emptied before the basic machines and the additions of `prepare` go in. The level is
        // constructed last, when the record is complete.
        TUserData& progress = *TUserData::GetInstance();
        progress.SetCurrLevelNum(1);
        progress.mWorld = world;
        progress.mLevelElem = nullptr;
        TResourceManager::SetWorld(progress.GetWorld());
        TLevelData& owned = progress.mLevel = {};
        owned.upgmeatst1 = owned.upggarnishst1 = owned.upgvegetprod1 = owned.upgfruit1 = 1;
        owned.upgyoghurt1 = 1;
        prepare(owned);
        return std::make_unique<Level>();
    }

    TGameDriver           mGame;
    // Declared after the driver, so it is created after it and destroyed before it. It is already
    // in force when the constructor's body loads the configuration.
    const TGLContextScope mContext; // pictures are loaded, as the game does inside a frame
    TLRScoreSys           mScore;
};

// All of a kind that stand on a floor
template <class T, class Level>
std::vector<T*> FindAll(const Level& level) {
    // Keeps the order of the level's list and also finds classes derived from T. The pointers
    // belong to the level and are good only while it lives.
    std::vector<T*> found;
    for (const auto& object : level.GetObjects())
        if (T* each = dynamic_cast<T*>(object.get())) found.push_back(each);
    return found;
}

template <class T, class Level>
double Count(const Level& level) {
    // A double, so that Count can stand in an upgrade table as a function of the type that `worth`
    // asks for.
    return double(FindAll<T>(level).size());
}

// How long the kitchen works until something is so
template <class Level, class Condition>
double Seconds(const Level& level, Condition reached) {
    // The condition is asked before each frame, so something already true costs 0 seconds, and
    // something true after three frames costs 0.15. What never happens ends at about 120 seconds
    // and doesn't hang the test. Only the level's own objects are updated here.
    constexpr double kFrame = 0.05, kLongest = 120;
    double           seconds = 0;
    for (; !reached() && seconds < kLongest; seconds += kFrame)
        for (const auto& object : level.GetObjects()) object->Update(float(kFrame));
    return seconds;
}

// What an upgrade is for, as a number that it makes larger
template <class Level>
struct TUpgrade {
    const char* what;
    // A pointer to the field, through which the test writes the level of the upgrade into a fresh
    // record.
    int TLevelData::*owned;
    // The upgrade is measured at this value and at the next one. With 1 here, a kitchen that owns
    // 1 is compared with one that owns 2.
    int              before;
    // Larger must mean better, so functions that measure a wait return it negated, while those
    // that measure how long something lasts return it as it is.
    double (*worth)(const Level&);
    std::vector<int> worlds{};                   // none: everywhere
    void (*prepare)(TLevelData&) = [](auto&) {}; // what the shop wants to have been bought first
};

// A guest has eaten a snack and goes. How long does Quilla need to clear the table, and does she hold the plate then?
template <class Table, class Quilla, class Level, class Guest>
std::pair<double, bool> ClearTable(const Level& level, std::unique_ptr<Guest> guest, const auto& serve,
                                   const auto& holdsPlate) {
    // This table isn't among the level's objects, so Seconds doesn't update it. The condition
    // below does that, once before each frame.
    Table        table;
    // The guest moves into the table, so a plain pointer is kept to go on asking for its state.
    Guest* const eater = guest.get();
    table.SetNumber(1);
    table.SetControlPoint({18, 34});
    table.Init(6, 1);
    eater->Init();
    table.SetCustomer(std::move(guest));
    eater->SetState(kGuestOrdered);
    EXPECT_TRUE(serve(*eater));
    Seconds(level, [&] {
        table.Update(0.05f);
        return eater->GetState() == kGuestPays;
    });
    eater->DecreaseMood(10);
    Quilla& quilla = *FindAll<Quilla>(level).at(0);
    // The two calls are one condition: Quilla is sent to the table only if there are dishes on it.
    EXPECT_TRUE(table.HasDirtyDishes() && quilla.AddObject(&table));
    // The clock starts when she gets the job, so the time the guest spent eating isn't counted.
    const double seconds = Seconds(level, [&] { return quilla.CountTasks() == 0; });
    EXPECT_FALSE(table.HasDirtyDishes());
    // Asked at the moment her last task is done: a plate in her hands now means that it did not
    // fly to the bin.
    return {seconds, holdsPlate(quilla)};
}

// Raises the flag by hand and waits until the kitchen lowers it again. The time isn't negated,
// because longer help is better.
template <class Level>
double HelpOnce(const Level& level) {
    TLevelData& record = TUserData::GetInstance()->mLevel;
    record.apprenticeWorking = true;
    return Seconds(level, [&] { return !record.apprenticeWorking; });
}

// The log ride and the four after it

bool IsServed(const TLRLevel& level) { // the cook has made something
    // Her work can end on a burner or on a serving place, so both are looked at. Comparing with >=
    // also accepts burners in states beyond kCooked.
    const auto burners = FindAll<TLRPrimus>(level);
    const auto servings = FindAll<TLRServing>(level);
    return std::any_of(burners.begin(), burners.end(),
                       [](const TLRPrimus* burner) { return burner->GetState() >= TLRCooker::kCooked; }) ||
           std::any_of(servings.begin(), servings.end(),
                       [](const TLRServing* place) { return place->GetProductType() != kProductNone; });
}

// Presses the first active button that has a product and leaves the rest alone. The answer is the
// negated wait until something is served.
double AskCook(const TLRLevel& level) {
    for (TLRTrigger* button : FindAll<TLRTrigger>(level))
        if (button->Active() && button->GetProductType()) {
            button->Interact();
            return -Seconds(level, [&] { return IsServed(level); });
        }
    // Without a failure here the 0 would look like the best result of all, since real waits are
    // negative.
    ADD_FAILURE() << "she takes no orders";
    return 0;
}

// Lets the cook finish first and starts a new clock then. It stops when no burner is in the state
// kCooked and no serving place has its quality left.
double KeepFresh(const TLRLevel& level) {
    AskCook(level);
    const auto burners = FindAll<TLRPrimus>(level);
    const auto servings = FindAll<TLRServing>(level);
    return Seconds(level, [&] {
        return std::none_of(burners.begin(), burners.end(),
                            [](const TLRPrimus* each) { return each->GetState() == TLRCooker::kCooked; }) &&
               std::none_of(servings.begin(), servings.end(),
                            [](const TLRServing* each) { return each->IsQuality(); });
    });
}

double Fry(const TLRLevel& level) {
    TLRStove&          stove = *FindAll<TLRStove>(level).at(0);
    // The set is ordered by the enum's values, so the same raw product is picked each time and the
    // two kitchens of a comparison fry the same thing.
    std::set<eProduct> products;
    stove.GetWorkProducts(products);
    const auto raw =
        std::find_if(products.begin(), products.end(), [&](eProduct each) { return stove.IsRawType(each); });
    EXPECT_TRUE(stove.Run(*raw));
    return -Seconds(level, [&] { return stove.GetState() == TLRCooker::kCooked; });
}

// Fry leaves the stove in the state kCooked, so the clock here runs from that moment until the
// stove is in a different state.
double KeepWarm(const TLRLevel& level) {
    Fry(level);
    return Seconds(level, [&] { return FindAll<TLRStove>(level)[0]->GetState() != TLRCooker::kCooked; });
}

// Nothing is pressed: in a new kitchen the machines start by themselves, and the wait ends when
// one of them holds the drink.
double Pour(const TLRLevel& level, eProduct drink) {
    return -Seconds(level, [&] {
        const auto machines = FindAll<TLRStation>(level);
        return std::any_of(machines.begin(), machines.end(),
                           [&](const TLRStation* each) { return each->GetProductType() == drink; });
    });
}

double Chop(const TLRLevel& level) {
    TLRMeatChopper& chopper = *FindAll<TLRMeatChopper>(level).at(0);
    EXPECT_TRUE(chopper.Run(kProductMeatRaw));
    // Waits for meat in the bowl, not for the chopper's own state, so the way from one to the
    // other is included.
    return -Seconds(level, [&] { return !FindAll<TLRMincedMeat>(level).at(0)->IsEmpty(); });
}

// Takes until the bowl refuses. Each success is one portion, so a bowl that gives three portions
// returns 3.
double EmptyBowl(const TLRLevel& level) {
    Chop(level);
    int portions = 0;
    while (FindAll<TLRMincedMeat>(level)[0]->Take()) ++portions;
    return portions;
}

// Counts both kinds of place, as IsServed looks at both.
double CountCooksPlaces(const TLRLevel& level) {
    return Count<TLRPrimus>(level) + Count<TLRServing>(level);
}

std::pair<double, bool> ClearTable(const TLRLevel& level) {
    auto guest = std::make_unique<TLRCustomer>();
    guest->mOrder = kProductSnack;
    // The explicit template arguments choose the general ClearTable above; only the way of serving
    // and the question about the plate are the log ride's own.
    return ClearTable<TLRCustomerPlace, TLRQuilla>(
        level, std::move(guest),
        [](TLRCustomer& each) {
            TLRDish snack;
            snack.AddToOrder(kProductSnack);
            return each.PutCustomerOrder(snack);
        },
        [](const TLRQuilla& quilla) { return quilla.HaveDirtyItems(); });
}

// Each row gives the name, the field, the level owned before and the measure, then where needed
// the worlds and the preparation. One field may have several rows: upgquilla going from 1 to 2 is
// judged by the plate in her hands, and from 2 to 3 by her time.
const TUpgrade<TLRLevel> kLogRideUpgrades[] = {
    {"dishes that fly to the bin", &TLevelData::upgquilla, 1,
     [](const TLRLevel& level) { return double(!ClearTable(level).second); }},
    {"a faster Quilla", &TLevelData::upgquilla, 2,
     [](const TLRLevel& level) { return -ClearTable(level).first; }},
    {"the helper's time, when she first comes", &TLevelData::upgapprentice, 0, HelpOnce<TLRLevel>},
    {"a faster cook", &TLevelData::upgyolvie, 1, AskCook},
    {"a second place for her", &TLevelData::upgvegetplace, 0, CountCooksPlaces},
    {"her fresh box",
     &TLevelData::upgmcfreshbox,
     0,
     KeepFresh,
     {},
     [](TLevelData& owned) { owned.upgyolvie = 2; }},
    {"a faster stove", &TLevelData::upgmeatst1, 1, Fry},
    {"a second stove", &TLevelData::upgmeatst2, 0, Count<TLRStove, TLRLevel>},
    {"a third stove", &TLevelData::upgmeatst3, 0, Count<TLRStove, TLRLevel>},
    {"safe flames",
     &TLevelData::upgstovesafeflames,
     0,
     KeepWarm,
     {},
     [](TLevelData& owned) { owned.upgmeatst1 = 2; }},
    {"better coffee", &TLevelData::upgcoffee, 1,
     [](const TLRLevel& level) { return Pour(level, kProductCoffee); }},
    {"two taps", &TLevelData::upgcola, 0, Count<TLRCola, TLRLevel>},
    {"faster taps", &TLevelData::upgcola, 1, [](const TLRLevel& level) { return Pour(level, kProductCola); }},
    {"a shelf", &TLevelData::upgheater, 0, Count<TLRHolder, TLRLevel>},
    {"a second shelf", &TLevelData::upgheater, 1, Count<TLRHolder, TLRLevel>},
    {"more chili", &TLevelData::upgchili, 1,
     [](const TLRLevel& level) {
         return -Seconds(level, [&] { return FindAll<TLRChili>(level).at(0)->IsCharged(); });
     }},
    {"a better jukebox", &TLevelData::upgjukebox, 1,
     [](const TLRLevel& level) {
         return -Seconds(level,
                         [&] { return FindAll<TLRJukeBox>(level).at(0)->GetState() == TLRJukeBox::kReady; });
     }},
    {"a faster chopper", &TLevelData::upgmeatchopper, 1, Chop, {2, 5}},
    {"a larger bowl", &TLevelData::upgmeatplace, 1, EmptyBowl, {2, 5}},
};

// The pirate ship

double AskPirateCook(const TPSLevel& level) {
    // Empties the supply of kCenterProduct1 and times how long it takes until the first place has
    // an item. An id of 0 stands for an empty place.
    for (TPSSupplySt* supply : FindAll<TPSSupplySt>(level))
        if (supply->GetItem().id == Item::kCenterProduct1) supply->SetItem({});
    return -Seconds(level, [&] { return FindAll<TPSItemPlace>(level).at(0)->GetItem().id != 0; });
}

// Starts its clock when the salad lies there and stops it when the quality has fallen to 0.
double KeepPirateSalad(const TPSLevel& level) {
    AskPirateCook(level);
    return Seconds(level, [&] { return FindAll<TPSItemPlace>(level)[0]->GetItem().quality == 0; });
}

// SetItem both asks and acts: a station that accepts the food starts with it, and the search ends
// there, so just one station is filled. The kitchen must have a station that takes `raw`.
TPSMainSt& StartFire(const TPSLevel& level, int raw) {
    const auto stations = FindAll<TPSMainSt>(level);
    return **std::find_if(stations.begin(), stations.end(),
                          [raw](TPSMainSt* station) { return station->SetItem({.id = raw}); });
}

double FryPirateFood(const TPSLevel& level, int raw) {
    TPSMainSt& station = StartFire(level, raw);
    return -Seconds(level, [&] { return station.GetState() == TPSMainSt::kCooked; });
}

double KeepPirateFood(const TPSLevel& level, int raw) {
    TPSMainSt& station = StartFire(level, raw);
    // This wait only brings the food to kCooked, and its result is dropped. What counts is how
    // long the station then stays in that state.
    Seconds(level, [&] { return station.GetState() == TPSMainSt::kCooked; });
    return Seconds(level, [&] { return station.GetState() != TPSMainSt::kCooked; });
}

double WaitForTool(const TPSLevel& level, int raw) {
    TPSMainSt& station = StartFire(level, raw);
    // Again the first wait is only the way there. The measure is how long the operation stays
    // pending, and a longer time for the player is the better one.
    Seconds(level, [&] { return station.IsOperationPending(); });
    return Seconds(level, [&] { return !station.IsOperationPending(); });
}

// `worth` is a plain function pointer and can't carry a value along, so the food is bound as a
// template argument. Each pair of measure and food becomes a function of its own.
template <double (*measure)(const TPSLevel&, int), int raw>
double With(const TPSLevel& level) {
    return measure(level, raw);
}

// Needs no station, but the kitchen built for the measurement is still alive meanwhile. The mood
// is lowered by 8 first, which leaves the coffee room to raise it; the mood afterwards is the
// result. The guest ordered cola and must accept the coffee all the same.
double DrinkCoffee(const TPSLevel&) {
    TPSCustomer guest;
    guest.mOrderId = Item::kCola;
    guest.Init();
    guest.SetState(kGuestOrdered);
    guest.DecreaseMood(8);
    EXPECT_TRUE(guest.SetItem({.id = Item::kCoffee}));
    return guest.GetMood();
}

double PourPirateCola(const TPSLevel& level) {
    TPSColaSt& tap = *FindAll<TPSColaSt>(level).at(0);
    // Emptied first, so that the wait covers a whole filling and not what is left of one.
    tap.SetItem({});
    return -Seconds(level, [&] { return tap.GetState() == TPSColaSt::kReady; });
}

std::pair<double, bool> ClearTable(const TPSLevel& level) {
    auto guest = std::make_unique<TPSCustomer>();
    guest->mOrderId = Item::kSnack;
    return ClearTable<TPSCustomerPlace, TPSQuilla>(
        level, std::move(guest), [](TPSCustomer& each) { return each.SetItem({.id = Item::kSnack}); },
        [](TPSQuilla& quilla) { return quilla.HasItem(Item::kDirtyPlate); });
}

// None of these rows names worlds or a preparation, as the kitchen is built for world 1 only. The
// raw food chooses the station: kRawLeft goes to a fryer, kRawRight to a grill. So safe flames and
// better baskets can share a field and still be measured apart.
const TUpgrade<TPSLevel> kPirateUpgrades[] = {
    {"dishes that fly to the bin", &TLevelData::upgquilla, 1,
     [](const TPSLevel& level) { return double(!ClearTable(level).second); }},
    {"a faster Quilla", &TLevelData::upgquilla, 2,
     [](const TPSLevel& level) { return -ClearTable(level).first; }},
    {"a faster cook", &TLevelData::upgyolvie, 1, AskPirateCook},
    {"a second place for her", &TLevelData::upgvegetplace, 0, Count<TPSItemPlace, TPSLevel>},
    {"her fresh box", &TLevelData::upgmcfreshbox, 0, KeepPirateSalad},
    {"a faster fryer", &TLevelData::upggarnishst1, 1, With<FryPirateFood, Item::kRawLeft>},
    {"a second fryer", &TLevelData::upggarnishst2, 0, Count<TPSMainSt, TPSLevel>},
    {"a faster grill", &TLevelData::upgmeatst1, 1, With<FryPirateFood, Item::kRawRight>},
    {"a second grill", &TLevelData::upgmeatst2, 0, Count<TPSMainSt, TPSLevel>},
    {"a third grill", &TLevelData::upgmeatst3, 0, Count<TPSMainSt, TPSLevel>},
    {"safe flames", &TLevelData::upgstovesafeflames, 0, With<KeepPirateFood, Item::kRawRight>},
    {"better fryers' baskets", &TLevelData::upgstovesafeflames, 0, With<WaitForTool, Item::kRawLeft>},
    {"better pans", &TLevelData::upgmrbakeware, 0, With<WaitForTool, Item::kRawRight>},
    {"a coffee machine", &TLevelData::upgcoffee, 0, Count<TPSCoffeeSt, TPSLevel>},
    {"better coffee", &TLevelData::upgcoffee, 1, DrinkCoffee},
    {"two taps", &TLevelData::upgcola, 0, Count<TPSColaSt, TPSLevel>},
    {"faster taps", &TLevelData::upgcola, 1, PourPirateCola},
    {"a shelf", &TLevelData::upgheater, 0, Count<TPSHolderSt, TPSLevel>},
    {"a second shelf", &TLevelData::upgheater, 1, Count<TPSHolderSt, TPSLevel>},
};

} // namespace

TEST_F(Floor, EachUpgradeIsWorthItsMoney) {
    // The last argument is a null pointer that only carries the type of the level; it is never
    // followed.
    const auto check = [](const auto& upgrade, int world, auto* level) {
        using TLevel = std::remove_pointer_t<decltype(level)>;
        // Builds a new kitchen for each measurement, so nothing cooked or poured in one reaches
        // the other.
        const auto measure = [&](int owned) {
            const auto floor = Build<TLevel>(world, [&](TLevelData& record) {
                upgrade.prepare(record);
                // Written after the preparation, so the measured field has the last word.
                record.*upgrade.owned = owned;
            });
            return upgrade.worth(*floor);
        };
        // Strictly greater, so an upgrade that changes nothing fails too. If a wait went from 5
        // seconds to 3, the values would be -3 and -5, and the test would pass.
        EXPECT_GT(measure(upgrade.before + 1), measure(upgrade.before))
            << upgrade.what << " in world " << world;
    };
    for (const auto& upgrade : kPirateUpgrades) check(upgrade, 1, static_cast<TPSLevel*>(nullptr));
    for (int world = 2; world <= 6; ++world)
        for (const auto& upgrade : kLogRideUpgrades)
            if (upgrade.worlds.empty() ||
                std::find(upgrade.worlds.begin(), upgrade.worlds.end(), world) != upgrade.worlds.end())
                check(upgrade, world, static_cast<TLRLevel*>(nullptr));
}

TEST_F(Floor, ALevelLendsAndNeverTakesAway) {
    // The larger of the two wins while the flag is in range: owned 2 with flag 1 stays 2, owned 1
    // with flag 2 becomes 2. The flags 3, -1 and the empty one change nothing.
    const struct {
        int         owned;
        const char* flag;
        int         then;
    } kCases[] = {{2, "1", 2}, {1, "2", 2}, {0, "1", 1}, {0, "3", 0}, {0, "-1", 0}, {1, "", 1}};
    TUserData& progress = *TUserData::GetInstance();
    for (const auto& [owned, flag, then] : kCases) {
        TiXmlElement level("level");
        level.SetAttribute("is_coffee", flag);
        progress.mLevelElem = &level;
        progress.mLevel.upgcoffee = owned;
        InitLevelRecord();
        EXPECT_EQ(progress.mLevel.upgcoffee, then) << owned << " and " << flag;
    }
    // The elements died with their rounds of the loop, so progress goes back to level 1 for
    // whatever comes next.
    progress.SetCurrLevelNum(1);
}

TEST_F(Floor, AnEveningBeginsWithWhatTheOneBeforeHad) {
    TUserData& progress = *TUserData::GetInstance();
    // In the first row level 15 has no chili of its own and gets the 2 from before, and the
    // apprentice is ready. Level 11 takes nothing over and keeps its 1. In the last row the chili
    // comes over, but without an apprentice nobody is ready.
    const struct {
        int  level, chili, bell; // owned there already
        int  points;             // for the apprentice
        int  thenChili;
        bool thenReady;
    } kCases[] = {{15, 0, 0, 10, 2, true},
                  {15, 1, 10, 10, 2, true},
                  {11, 1, 10, 10, 1, false},
                  {15, 1, 10, TLevelData::kNoApprentice, 2, false}};
    for (const auto& [level, chili, bell, points, thenChili, thenReady] : kCases) {
        // For level 15 this is index 14. It is a reference into the player's real progress, so
        // what is written here is what InitLevelRecord finds.
        TLevelData& before = progress.GetBlock().levels[size_t(level - 1)];
        before.upgchili = 2;
        // Upgrades may come over, but not the evening's results: the new record must still say 0
        // guests served.
        before.customersserved = 9;
        before.apprenticeNeeded = before.apprenticeCollected = 30; // nobody rang
        progress.SetCurrLevelNum(unsigned(level));
        TiXmlElement element("level");
        element.SetAttribute("apprentice_points", points);
        progress.mLevelElem = &element;
        progress.mLevel.upgchili = chili;
        progress.mLevel.apprenticeCollected = bell;
        progress.mLevel.customersserved = 0;
        InitLevelRecord();
        EXPECT_EQ(progress.mLevel.upgchili, thenChili) << level;
        // Ready means that the points collected are as many as this level asks for, here 10, and
        // not the 30 of the evening before.
        EXPECT_EQ(progress.mLevel.apprenticeCollected, thenReady ? 10 : 0) << level;
        EXPECT_EQ(progress.mLevel.customersserved, 0) << level;
        // Clears the stored record, or the next row would start with this one's leftovers.
        before = {};
    }
    progress.SetCurrLevelNum(1);
}

// The first object that a finger hits is meant.
TEST_F(Floor, AFingerReachesTablesFirstAndTheLineLast) {
    TUserData& progress = *TUserData::GetInstance();
    progress.SetCurrLevelNum(10);
    progress.mLevel.upgheater = 2;
    const TPSLevel level;
    const auto&    objects = level.GetObjects();
    const auto     tables = FindAll<TPSCustomerPlace>(level);
    ASSERT_GT(tables.size(), 1u);
    // Tables fill the front of the list with their numbers counting down: with six tables, object
    // 0 is number 6 and object 5 is number 1.
    for (size_t i = 0; i < tables.size(); ++i) {
        EXPECT_EQ(objects[i].get(), tables[i]);
        EXPECT_EQ(tables[i]->GetNumber(), int(tables.size() - i));
    }
    EXPECT_TRUE(dynamic_cast<TPSCustomerQueue*>(objects.back().get()));
    // Two shelves are owned, and the one found first stands where the file puts the second.
    const auto shelves = FindAll<TPSHolderSt>(level);
    EXPECT_EQ(TVec2(shelves.at(0)->GetPosition()),
              XmlVec2(TPSStation::FindElement("o_food_holder_st.xml", "food_holder_st_2"), "pos"));
}

// There is one portion. Whoever orders it has it promised, and nobody else's order has to do with that.
TEST_F(Floor, APortionIsPromisedToOneGuest) {
    const auto     level = Build<TLRLevel>(2, [](TLevelData& owned) {
        owned.dishday1type = 7;
        owned.dishday1count = 1;
    });
    const TLROrder burger{kProductCutlet, kProductBreadForMeat}, meat(kProductMeat);
    // Makes a guest who has already ordered, with a wish of their own and the dish of the day to
    // take instead if a portion is free.
    const auto     order = [](const TLROrder& own, const TLROrder& ofTheDay) {
        auto guest = std::make_unique<TLRCustomer>();
        guest->mOrder = own;
        guest->mDishDayOrder = ofTheDay;
        guest->Init();
        guest->SetState(kGuestOrdered);
        return guest;
    };
    TLRDish dish;
    // Takes the portion out to see that it is the burger, then puts one back, so the stock is 1
    // again for what follows.
    FindAll<TLRDishOfTheDay>(*level).at(0)->GetItem(dish);
    ASSERT_TRUE(dish.Compare(burger));
    FindAll<TLRDishOfTheDay>(*level)[0]->AddDishes(dish, 1);

    const auto first = order(meat, burger);
    EXPECT_TRUE(first->GetOrder().Compare(burger));
    // The only portion is promised to the first guest, so this one falls back on meat.
    EXPECT_TRUE(order(meat, burger)->GetOrder().Compare(meat));
    // This guest wanted a burger anyway. Serving it must not use up the promise made to the first,
    // as the next line checks.
    EXPECT_TRUE(order(burger, {})->PutCustomerOrder(dish));
    EXPECT_FALSE(level->CanChangeOrder()) << "that one had none promised";
    // Leaving angry gives the promise back, so the portion can be offered again.
    first->SetState(kGuestLeavesAngry);
    EXPECT_TRUE(level->CanChangeOrder());

    const auto served = order(meat, burger);
    EXPECT_FALSE(level->CanChangeOrder());
    EXPECT_TRUE(served->PutCustomerOrder(dish));
    served->SetState(kGuestPays);
    served->SetState(kGuestLeavesHappy);
    // The promise is already gone, so this call has nothing to free. It must not count below zero:
    // after it exactly one reservation succeeds and the second fails.
    level->FreeDishOfTheDay(); // once too often
    EXPECT_TRUE(level->ReserveDishOfTheDay());
    EXPECT_FALSE(level->ReserveDishOfTheDay());
}

TEST_F(Floor, APortionOnThePirateShipIsPromisedUntilItIsServed) {
    const auto    level = Build<TPSLevel>(1, [](TLevelData& owned) {
        owned.dishday1type = Item::kBatteredProduct;
        owned.dishday1count = 1;
    });
    // A dish on a plate has the sum of both ids as its own.
    constexpr int kDish = Item::kBatteredProduct + Item::kPlate;
    const auto    order = [](int own, int ofTheDay) {
        auto guest = std::make_unique<TPSCustomer>();
        guest->mOrderId = own;
        guest->mDishDayId = ofTheDay;
        guest->Init();
        guest->SetState(kGuestOrdered);
        // Fifty steps of 0.01 make half a second.
        for (int i = 0; i < 50; ++i) guest->Update(0.01f); // its cloud is there
        return guest;
    };
    // Declared in one statement but made from left to right, so the first guest gets the promise
    // and the second keeps the cola. The third names no dish of the day and orders the same food
    // directly.
    const auto first = order(Item::kCola, kDish), second = order(Item::kCola, kDish), third = order(kDish, 0);
    EXPECT_EQ(first->GetItem().id, kDish);
    EXPECT_EQ(second->GetItem().id, Item::kCola);
    EXPECT_TRUE(third->SetItem({.id = kDish}));
    EXPECT_FALSE(level->CanChangeOrder());
    // Here the promise ends with the serving itself; the guest doesn't have to leave first.
    EXPECT_TRUE(first->SetItem({.id = kDish}));
    EXPECT_TRUE(level->CanChangeOrder());
    FindAll<TPSDishDaySupplySt>(*level).at(0)->SetItem({}); // Quilla has taken it
    // Nobody holds a promise now, but the supply is empty, so there is nothing to reserve.
    EXPECT_FALSE(level->ReserveDishOfTheDay());
}

// Many have a second meal, which the timetable does not name. These evenings have no ice, and two of them no cola.
TEST_F(Floor, WhoEatsTwiceOrdersWhatThereIs) {
    for (const unsigned number : {22u, 31u, 42u}) {
        int orders = 0;
        // Second meals are left to chance, so each evening is built eight times and its orders are
        // added up.
        for (int i = 0; i < 8; ++i) {
            TUserData::GetInstance()->SetCurrLevelNum(number);
            const TLRLevel level;
            level.GetLine().ForceCustomer(10);
            for (int place = 0; place < level.GetLine().GetLength(); ++place) {
                const TGuestGroup* group = level.GetLine().GetGroup(place);
                // Places in the line may be empty.
                if (!group) continue;
                for (const TGuest* guest : group->GetGuests())
                    for (const eProduct product :
                         static_cast<const TLRCustomer*>(guest)->mSecondOrder.GetProducts()) {
                        ++orders;
                        // The qualified call asks the base class for the product and passes over
                        // any override. A source that is also a button counts only while it is
                        // active, since otherwise nobody could get the product from it.
                        const auto isSource = [&](const TLRSource* each) {
                            const auto* button = dynamic_cast<const TLRTrigger*>(each);
                            return each->TLRSource::GetProductType() == product &&
                                   (!button || button->Active());
                        };
                        const auto isMachine = [&](const TLRStation* each) {
                            return each->IsProductType(product);
                        };
                        const auto sources = FindAll<TLRSource>(level);
                        const auto machines = FindAll<TLRStation>(level);
                        EXPECT_TRUE(std::any_of(sources.begin(), sources.end(), isSource) ||
                                    std::any_of(machines.begin(), machines.end(), isMachine))
                            << product << " in level " << number;
                    }
            }
        }
        // Without a single second order the checks above would never run, and the test would pass
        // for nothing.
        EXPECT_GT(orders, 0) << number;
    }
}
