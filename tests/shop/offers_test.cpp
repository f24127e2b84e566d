/*
 * Checks which upgrades the shop offers before an evening, what cash is left and how purchases are
 * kept. Shop and level files held in memory feed TRestaurantServices; the tests write earnings and
 * owned things into the records of TUserData, and SetCurrLevelNum makes the chosen evening from
 * them. A TSHOffers built after that works out its row and the cash. Buy changes mLevel at once,
 * but the change lasts beyond the visit only after SaveChanges. The last test uses the game's own
 * files instead and walks through both modes.
 */
#include "game/log_ride/lr_menu.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/progress/user_data.h"
#include "game/shop/offers.h"
#include "tests/support/folders.h"
#include "tests/support/restaurant_services.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <optional>

using namespace OV51;
using U = TSHUpgrades;

namespace {

// A shop file for all worlds: everything costs the same, save what a test says. All evenings have an apprentice, and
// their guests order cola and burgers.
std::map<std::string, std::string> ShopFiles(const std::map<int, int>& costs) {
    // An upgrade missing from the map costs 100, so tests can count purchases by the hundred.
    // U::kNotForSale is written into the cost attribute like a price.
    std::string shop = "<shop>";
    for (int upgrade = 0; upgrade < U::kCount; ++upgrade) {
        const auto cost = costs.find(upgrade);
        shop += str::getFormatted("<%s cost=\"%d\"/>", U::GetTag(upgrade),
                                  cost == costs.end() ? 100 : cost->second)
                    .get_utf8();
    }
    std::map<std::string, std::string> files;
    for (const char* world :
         {"pirate_ship", "log_ride", "haunted_house", "submarine", "tree_top", "gold_mine"})
        files[std::string("assets/config/") + world + "/shop.xml"] = shop + "</shop>";
    std::string levels = "<levels>";
    for (int level = 1; level <= TUserData::kLevelsInWorld; ++level)
        levels += "<level apprentice_points='40'><line1><customer1 color='1' order_1='2'/>"
                  "<customer2 color='1' order_1='17'/></line1></level>";
    for (const char* pack : {"pack1", "pack2"})
        files[std::string("assets/config/levels/version1/") + pack + ".xml"] = levels + "</levels>";
    return files;
}

// A player before a level, who has earned that much on the one before.
class ShopOffers : public testing::Test {
protected:
    // Services are made on the first call or when prices are given; a later call without prices
    // keeps the earlier ones. The block is cleared here, so whatever a test wants owned must be
    // written after Open.
    void Open(int level, int earned = 10000, const std::map<int, int>& costs = {}) {
        if (!mServices || !costs.empty()) mServices.emplace(ShopFiles(costs));
        TUserData& progress = *TUserData::GetInstance();
        progress.GetBlock() = {};
        Record(level - 1).levelhighscore = earned;
        progress.SetCurrLevelNum(unsigned(level));
    }
    static TLevelData& Record(int level) {
        return TUserData::GetInstance()->GetBlock().levels[size_t(level)];
    }
    // Choosing the same level again lets the current evening take over records that were changed
    // after Open had chosen it.
    static void Reload() {
        TUserData& progress = *TUserData::GetInstance();
        progress.SetCurrLevelNum(unsigned(progress.GetCurrLevelNum()));
    }
    static std::vector<int> GetIds(const TSHOffers& offers) {
        std::vector<int> ids;
        for (const auto& offer : offers.GetOffers()) ids.push_back(offer.upgrade);
        return ids;
    }
    static bool IsOffered(const TSHOffers& offers, int upgrade) {
        const std::vector<int> ids = GetIds(offers);
        return std::find(ids.begin(), ids.end(), upgrade) != ids.end();
    }

    std::optional<TRestaurantServices> mServices;
};

const std::map<int, int> kNoGrinder = {{U::kGrinderSpeed, U::kNotForSale}, {U::kGrinderBowl, U::kNotForSale}};

} // namespace

// The expected row is complete and in order, so one more offer fails it too. The chopper and the
// meat place are owned, yet nothing is charged for them.
TEST_F(ShopOffers, BeginWithTheFirstStepOfEachChain) {
    Open(2, 10000, kNoGrinder);
    Record(1).upgmeatchopper = Record(1).upgmeatplace = 1;
    Reload();
    const TSHOffers offers;
    EXPECT_EQ(GetIds(offers), (std::vector{36, 1, 3, 37, 11, 10, 12, 31, 4, 19, 22, 13, 16, 38, 41, 44}));
    EXPECT_FALSE(offers.HasNew());
    EXPECT_EQ(offers.GetCash(), 10000);
}

// Each case names an upgrade that must be on sale, one that must not, and how many purchases the
// record stands for. With upgquilla at 3 these are two, so 10000 - 2 * 100 = 9800 is left.
TEST_F(ShopOffers, FollowWhatIsOwned) {
    struct TCase {
        int                              level;
        std::function<void(TLevelData&)> own; // on the evening before, but not on the one before that
        int                              offered, notOffered, paid;
        bool                             isNew;
    };
    // Level 5 lies in the first world, 15 in the second, where other machines are sold. Three
    // stoves at 1 count as two purchases, since the first is not charged; at 2 their common speed
    // makes it three.
    const TCase cases[] = {
        {5, [](auto& r) { r.upgquilla = 2; }, U::kQuillaSpeed, U::kQuillaJuggles, 1, true},
        {5, [](auto& r) { r.upgquilla = 3; }, U::kCookSpeed, U::kQuillaSpeed, 2, false},
        {5, [](auto& r) { r.upgvegetplace = 1; }, U::kFreshBox, U::kCookPlace, 1, true},
        {5, [](auto& r) { r.upgyolvie = 2; }, U::kCookPlace, U::kFreshBox, 1, false},
        {5, [](auto& r) { r.upgcola = 1; }, U::kTapSpeed, U::kSecondTap, 1, false},
        {5, [](auto& r) { r.upgcoffee = 1; }, U::kCoffeeSpeed, U::kCoffee, 1, true},
        {5, [](auto& r) { r.upgheater = 2; }, U::kCoffee, U::kSecondWarmer, 2, false},
        {5, [](auto& r) { r.upggarnishst2 = 1; }, U::kFryerSpeed, U::kFryer, 1, true},
        {5, [](auto& r) { r.upggarnishst2 = 2; }, U::kSafeFlames, U::kSecondStove, 2, true},
        {5, [](auto& r) { r.upgfloor = 2; }, U::kWall, U::kFloor, 1, false},
        {15, [](auto&) {}, U::kCookPlace, U::kCookSpeed, 0, false}, // one by one there
        {15, [](auto& r) { r.upgvegetplace = 1; }, U::kCookSpeed, U::kCookPlace, 1, false},
        {15, [](auto& r) { r.upgmeatst2 = 1; }, U::kThirdStove, U::kSecondStove, 1, true},
        {15, [](auto& r) { r.upgmeatst1 = r.upgmeatst2 = r.upgmeatst3 = 1; }, U::kStoveSpeed, U::kFryer, 2,
         true},
        {15, [](auto& r) { r.upgmeatst1 = r.upgmeatst2 = r.upgmeatst3 = 2; }, U::kSafeFlames, U::kStoveSpeed,
         3, true},
        {15, [](auto& r) { r.upgmeatchopper = 1; }, U::kGrinderSpeed, U::kGrinderBowl, 0, true},
        {15, [](auto& r) { r.apprenticeNeeded = 40; }, U::kApprenticeTime, U::kCookSpeed, 0, true},
        {14, [](auto& r) { r.apprenticeNeeded = 40; }, U::kCookPlace, U::kApprenticeTime, 0, false},
    };
    for (size_t i = 0; i < std::size(cases); ++i) {
        SCOPED_TRACE(i);
        const TCase& test = cases[i];
        Open(test.level);
        // Must stand between Open, which would wipe the record, and Reload, which takes it over
        // into the current evening.
        test.own(Record(test.level - 1));
        Reload();
        const TSHOffers offers;
        EXPECT_TRUE(IsOffered(offers, test.offered));
        EXPECT_FALSE(IsOffered(offers, test.notOffered));
        EXPECT_EQ(offers.GetCash(), 10000 - 100 * test.paid);
        EXPECT_EQ(offers.HasNew(), test.isNew);
        EXPECT_TRUE(!test.isNew || offers.GetOffers()[0].upgrade == test.offered)
            << "what is new stands first";
    }
}

// With upgquilla at 3 both steps are paid, 1000 for juggles and 2000 for speed, which leaves 7000.
// The coffee machine is owned but not for sale and adds nothing.
TEST_F(ShopOffers, ChargeNeitherWhatIsGivenNorWhatIsNotSold) {
    Open(5, 10000, {{U::kQuillaJuggles, 1000}, {U::kQuillaSpeed, 2000}, {U::kCoffee, U::kNotForSale}});
    Record(4).upgquilla = 3;
    Record(4).upgcoffee = 1;
    Reload();
    EXPECT_EQ(TSHOffers().GetCash(), 7000);
    // No Reload is needed, as each new TSHOffers counts the cash from the records afresh. Steps
    // that record 11 holds as well are not charged, so the 3000 are back.
    Record(11).upgquilla = 3; // what a world begins with was not bought
    EXPECT_EQ(TSHOffers().GetCash(), 10000);
    // With 1 in record 11 the two later steps are charged again: 3000 against earnings of 0, and
    // the cash stops at 0 instead of -3000.
    Record(4).levelhighscore = 0;
    Record(11).upgquilla = 1;
    EXPECT_EQ(TSHOffers().GetCash(), 0) << "nobody has debts";

    // The services and their prices stay, and stoves cost the usual 100. Two further stoves and
    // one speed for all three make 300.
    Open(15);
    Record(14).upgmeatst1 = Record(14).upgmeatst2 = Record(14).upgmeatst3 = 2;
    Record(21).upgmeatst1 = 1; // a stove is given there, not its speed
    Reload();
    EXPECT_EQ(TSHOffers().GetCash(), 9700);
}

// Coffee takes 300 of the 500. The 200 left are too little for the floor at 250 and just enough
// for the one at 200. kFloor itself is the group, which cannot be bought, though its price of 100
// would be covered.
TEST_F(ShopOffers, BuyOnceAndKeepIt) {
    Open(4, 500, {{U::kCoffee, 300}, {U::kFloor, 100}, {U::kFloor + 1, 250}, {U::kFloor + 2, 200}});
    TUserData& progress = *TUserData::GetInstance();
    {
        // The scope is part of the test: the visit has to be destroyed before mLevel is looked at
        // again, because ending it without SaveChanges takes the purchases back.
        TSHOffers visit;
        EXPECT_TRUE(visit.Buy(U::kCoffee));
        EXPECT_FALSE(visit.Buy(U::kCoffee)) << "once";
        EXPECT_FALSE(visit.Buy(U::kFloor)) << "only what it leads to";
        EXPECT_FALSE(visit.Buy(U::kFloor + 1)) << "dearer than the group it is in";
        EXPECT_FALSE(visit.Buy(U::kCount));
        EXPECT_TRUE(visit.Buy(U::kFloor + 2)) << "the last coin";
        EXPECT_EQ(visit.GetCash(), 0);
        EXPECT_EQ(progress.mLevel.upgcoffee, 1);
    }
    EXPECT_EQ(progress.mLevel.upgcoffee, 0) << "left without going on";
    {
        TSHOffers visit;
        EXPECT_EQ(visit.GetCash(), 500);
        EXPECT_TRUE(visit.Buy(U::kCoffee));
        visit.SaveChanges();
    }
    progress.Load();
    EXPECT_EQ(progress.mLevel.upgcoffee, 1);
    {
        const TSHOffers again; // before the same evening
        EXPECT_EQ(again.GetCash(), 200);
        EXPECT_FALSE(IsOffered(again, U::kCoffee));
        EXPECT_FALSE(IsOffered(again, U::kCoffeeSpeed)) << "only after an evening with it";
    }
    // Evening 4 has no earnings in its record, so moving on adds nothing and the cash is still 500
    // - 300 = 200.
    progress.SetCurrLevelNum(5);
    const TSHOffers next;
    EXPECT_EQ(next.GetCash(), 200);
    EXPECT_TRUE(IsOffered(next, U::kCoffeeSpeed));
}

// Apply asks about neither price nor offer. It sets a value instead of adding to it, so stove
// speed applied twice leaves 2, not 3.
TEST(ShopUpgrades, ChangeWhatTheyName) {
    TLevelUpgrades owned;
    owned.upgmeatst1 = owned.upgmeatst2 = owned.upgmeatst3 = 1;
    U::Apply(U::kStoveSpeed, owned);
    U::Apply(U::kStoveSpeed, owned);
    EXPECT_EQ((std::array{owned.upgmeatst1, owned.upgmeatst2, owned.upgmeatst3}), (std::array{2, 2, 2}));
    owned.upggarnishst1 = 1;
    U::Apply(U::kFryerSpeed, owned);
    EXPECT_EQ((std::array{owned.upggarnishst1, owned.upggarnishst2}), (std::array{2, 1}));
    U::Apply(U::kQuillaSpeed, owned);
    EXPECT_EQ(owned.upgquilla, 3);
    // The value is set even where it is lower than the present one: 3 falls back to 2. The order
    // of steps is up to the caller.
    U::Apply(U::kQuillaJuggles, owned);
    EXPECT_EQ(owned.upgquilla, 2);
    // The distance from the first id of a decoration group is the value that is stored, here 2.
    U::Apply(U::kDecoration1 + 2, owned);
    EXPECT_EQ(owned.upginterior01, 2);
}

// The game's own evenings and prices

namespace {

// Keys are paths relative to the bundle, the same form that ShopFiles uses. Calling rfind with
// position 0 asks whether the name begins with the word.
std::map<std::string, std::string> ReadBundleFiles() {
    std::map<std::string, std::string> files;
    const std::filesystem::path        bundle = BundleFolder();
    for (const auto& entry : std::filesystem::recursive_directory_iterator(bundle / "assets/config")) {
        const std::string name = entry.path().filename();
        if (name.rfind("shop", 0) != 0 && name.rfind("pack", 0) != 0) continue;
        std::ifstream file(entry.path());
        files[entry.path().lexically_relative(bundle)] = {std::istreambuf_iterator<char>(file), {}};
    }
    return files;
}

// What guests and cars order on the evening that is chosen: on the pirate ship items, elsewhere products
std::set<int> GetOrders() {
    // World and mLevelElem are those of the chosen evening, so SetCurrLevelNum has to be called
    // before this function.
    const TUserData& progress = *TUserData::GetInstance();
    std::set<int>    orders;
    const auto       add = [&](int code) {
        if (progress.GetWorld() == kWorldPirateShip) {
            for (const int item : GetPSComponents(TPSCustomerQueue::GetItemOfCode(code), kPSColas))
                orders.insert(item);
        } else {
            const TLROrder order = GetMenuOrder(progress.GetWorld(), code);
            orders.insert(order.GetProducts().begin(), order.GetProducts().end());
        }
    };
    TTimetable timetable;
    timetable.LoadGuests(progress.mLevelElem);
    // Reads exactly four orders of each guest, so the container must hold at least four; those of
    // cars are read to the end.
    for (const auto& guest : timetable.GetEntries()) std::for_each_n(guest.orders.begin(), 4, add);
    timetable.LoadCars(progress.mLevelElem);
    for (const auto& car : timetable.GetEntries()) std::for_each(car.orders.begin(), car.orders.end(), add);
    return orders;
}

using Item = sPSItemInfo;

const std::set<int> kFromTheStove = {kProductPotato,    kProductMeat,      kProductCutlet,
                                     kProductSpaghetti, kProductMeatballs, kProductRice,
                                     kProductDicedPork, kProductKebab,     kProductEgg};

// What machines make. All others, and Quilla herself, have to do with every guest.
const struct {
    // An empty set means that the upgrades have no use in that place, since any_of finds nothing
    // in it: the fryer may not be sold away from the ship, nor a second stove on it.
    std::vector<int> upgrades;
    std::set<int>    onTheShip, elsewhere;
} kMachines[] = {
    {{U::kFryer, U::kFryerSpeed}, {Item::kLeftProduct, Item::kBatteredProduct}, {}},
    {{U::kSecondStove, U::kThirdStove, U::kStoveSpeed}, {}, kFromTheStove},
    {{U::kSafeFlames}, {Item::kLeftProduct, Item::kBatteredProduct, Item::kRightProduct}, kFromTheStove},
    {{U::kSecondTap, U::kTapSpeed}, {Item::kCola, Item::kColaWithIce}, {kProductCola}},
    {{U::kGrinderSpeed, U::kGrinderBowl}, {}, {kProductCutlet, kProductDicedPork, kProductKebab}},
    {{U::kCookSpeed, U::kCookPlace, U::kFreshBox},
     {Item::kCenterProduct1, Item::kCenterProduct2},
     {kProductSoupClam, kProductSoupTomato, kProductSaladGreen, kProductSaladRed, kProductOrangeJuice,
      kProductGreenJuice, kProductBeans1, kProductBeans2}},
};

} // namespace

TEST(ShopEvenings, SellNothingThatTheyHaveNoUseFor) {
    const TRestaurantServices services(ReadBundleFiles());
    TUserData&                progress = *TUserData::GetInstance();
    std::set<int>             offered;
    for (const int mode : {TUserData::kStory, TUserData::kExpert})
        for (int level = 2; level <= TUserData::kLevels; ++level)
            for (const int owned : {0, 1, 2}) {
                // The mode comes first, as it decides which block is written. Then the owned
                // fields of the evening before are filled, and choosing the evening comes last
                // because it reads them. The values 0, 1 and 2 meet the chains at different steps.
                progress.SetGameMode(mode);
                TLevelData& before = progress.GetBlock().levels[size_t(level - 1)];
                for (const auto& field : TLevelData::GetSavedFields())
                    if (field.isOwned) before.*field.field = owned;
                progress.SetCurrLevelNum(unsigned(level));
                if (progress.mLevelInWorld == 1) continue; // no shop comes before it

                const TSHOffers     offers;
                const std::set<int> orders = GetOrders();
                ASSERT_FALSE(orders.empty());
                // Demands something only of useless upgrades: they may be neither in the row,
                // alone or within a group, nor have the look kBefore. A useful one may be missing,
                // for example because it is owned already.
                const auto check = [&](int upgrade, bool isUsed) {
                    const auto& row = offers.GetOffers();
                    const bool  isSold = std::any_of(row.begin(), row.end(),
                                                     [&](const auto& offer) { return offer.Has(upgrade); });
                    if (isSold) offered.insert(upgrade);
                    EXPECT_TRUE(isUsed || (!isSold && offers.GetLook(upgrade) != TSHOffers::kBefore))
                        << U::GetTag(upgrade) << " before evening " << level;
                };
                for (const auto& [upgrades, onTheShip, elsewhere] : kMachines)
                    for (const int upgrade : upgrades) {
                        const auto& made = progress.mWorld == 1 ? onTheShip : elsewhere;
                        check(upgrade, std::any_of(made.begin(), made.end(),
                                                   [&](int each) { return orders.count(each) != 0; }));
                    }
                // Looks at the record of the coming evening, not of the one before, since the
                // apprentice must be there on that evening.
                check(U::kApprenticeTime, progress.GetBlock().levels[size_t(level)].apprenticeNeeded !=
                                              TLevelData::kNoApprentice);
            }
    // A shop that sold nothing would pass the checks above, so at least one upgrade of each
    // machine must have been on sale at some time.
    for (const auto& [upgrades, onTheShip, elsewhere] : kMachines)
        EXPECT_TRUE(std::any_of(upgrades.begin(), upgrades.end(),
                                [&](int upgrade) { return offered.count(upgrade) != 0; }))
            << U::GetTag(upgrades[0]) << " is never sold";
    EXPECT_EQ(offered.count(U::kApprenticeTime), 1u);
}
