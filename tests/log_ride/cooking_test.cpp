/*
 * Feeds the cooking manager a small set of recipes and checks which hand takes a product, when a
 * whole dish may be joined to another, and when a change of the open orders is announced. The
 * fixture reads the recipes first and then attaches a counter to the manager's event.
 * PerformAction changes the dishes it is given, so the tests compare the lists of both hands
 * afterwards, in order.
 */
#include "game/log_ride/lr_cooking_manager.h"

#include "engine/files/xml.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// The cases below rest on these recipes: ice comes only in a second stage, so no dish can begin
// with it, while cutlet and bread share a stage and may come in either order before the red sauce.
// The last recipe has another element between its stages.
constexpr char kRecipes[] = R"(<recipes>
    <recipe><stage product="meat_raw"/></recipe>
    <recipe><stage product="cutlet"/></recipe>
    <recipe><stage product="skewer"/></recipe>
    <recipe><stage product="diced_pork_raw"/></recipe>
    <recipe><stage product="cola"/><stage product="ice"/></recipe>
    <recipe><stage product="cutlet" product2="bread_for_meat"/><stage product="souse_red"/></recipe>
    <recipe><stage product="cutlet" product2="bread_for_meat"/></recipe>
    <recipe><stage product="potato"/> <note/> <stage product="souse_white"/></recipe>
</recipes>)";

using TProducts = std::vector<eProduct>;

TLRDish Dish(const TProducts& products) {
    TLRDish dish;
    for (const eProduct product : products) dish.AddToOrder(product);
    return dish;
}

class Cooking : public testing::Test {
protected:
    Cooking() {
        ReadRecipes();
        // Attached after the recipes are read, so the count starts at 0 whatever Init announces.
        mManager.mOrdersChanged.Add(new MethodDelegate0(this, &Cooking::Count));
    }
    // A function of its own because a fatal assertion returns from where it stands, which
    // GoogleTest allows only in functions returning void and not in a constructor.
    void ReadRecipes() {
        TiXmlDocument document;
        ASSERT_TRUE(ParseXml(&document, kRecipes));
        mManager.Init(document.RootElement());
    }
    void Count() { ++mChanges; }

    TLRCookingManager mManager;
    int               mChanges = 0;
};

constexpr eProduct kBread = kProductBreadForMeat, kCutlet = kProductCutlet, kSauce = kProductSouseRed;

TEST_F(Cooking, AProductGoesToTheHandWhereItBelongs) {
    // Both hands are given before and after, and taken is the answer expected from PerformAction.
    // With strict set, a product is accepted if an open order wants it or if it combines with what
    // is held, as the skewer does with its meat.
    const struct {
        const char* what;
        TLROrder    open; // empty: nobody has ordered
        TProducts   first, second;
        eProduct    product;
        bool        strict, taken;
        TProducts   firstAfter, secondAfter;
    } kCases[] = {
        {"empty hands: the second, and it comes forward later",
         {},
         {},
         {},
         kCutlet,
         false,
         true,
         {},
         {kCutlet}},
        {"no recipe begins with it", {}, {}, {}, kProductIce, false, false, {}, {}},
        {"its stage has not come", {}, {kCutlet}, {kBread}, kSauce, false, false, {kCutlet}, {kBread}},
        {"any order within a stage",
         {},
         {kBread},
         {kProductMeatRaw},
         kCutlet,
         false,
         true,
         {kBread, kCutlet},
         {kProductMeatRaw}},
        {"held already: the other hand", {}, {kCutlet}, {}, kCutlet, false, true, {kCutlet}, {kCutlet}},
        {"held already in both", {}, {kCutlet}, {kCutlet}, kCutlet, false, false, {kCutlet}, {kCutlet}},
        {"it completes the first hand's order",
         {kCutlet, kBread},
         {kCutlet},
         {},
         kBread,
         false,
         true,
         {kCutlet, kBread},
         {}},
        {"it completes the second hand's order",
         {kCutlet, kBread},
         {kProductMeatRaw},
         {kCutlet},
         kBread,
         false,
         true,
         {kProductMeatRaw},
         {kCutlet, kBread}},
        {"strict, and nobody wants it", {}, {kCutlet}, {}, kBread, true, false, {kCutlet}, {}},
        {"strict, and somebody does",
         {kCutlet, kBread},
         {kCutlet},
         {},
         kBread,
         true,
         true,
         {kCutlet, kBread},
         {}},
        {"meat finds its skewer",
         {},
         {},
         {kProductSkewer},
         kProductDicedPorkRaw,
         false,
         true,
         {},
         {kProductKebabRaw}},
        {"a skewer finds its meat",
         {},
         {kProductDicedPorkRaw},
         {},
         kProductSkewer,
         true,
         true,
         {kProductKebabRaw},
         {}},
    };
    for (const auto& test : kCases) {
        SCOPED_TRACE(test.what);
        // Reading the recipes again must also forget the order of the case before. Otherwise the
        // cutlet and bread ordered for the second hand would still be open in the next case, where
        // nobody is supposed to want the bread.
        ReadRecipes();
        if (!test.open.IsEmpty()) mManager.AddOrder(test.open);
        TLRDish first = Dish(test.first), second = Dish(test.second);
        second.mQuality = 1;
        EXPECT_EQ(mManager.PerformAction(first, second, test.product, test.strict), test.taken);
        EXPECT_EQ(first.mList, test.firstAfter);
        EXPECT_EQ(second.mList, test.secondAfter);
        // The second hand starts with quality 1 and loses it only when the meat and the skewer in
        // it become a new product. In each other case the value must stay, even for an empty hand.
        EXPECT_EQ(second.mQuality, test.secondAfter == TProducts{kProductKebabRaw} ? 0 : 1);
    }
}

TEST_F(Cooking, AWholeDishJoinsOnlyWhatIsOrdered) {
    TLRDish       first = Dish({kBread}), second;
    const TLRDish source = Dish({kCutlet, kSauce});
    // The recipes would allow this sandwich, yet it is refused until somebody has ordered it; the
    // same call succeeds below.
    EXPECT_FALSE(mManager.PerformAction(first, second, source));
    mManager.AddOrder({kBread, kCutlet, kSauce});
    first.mQuality = 2;
    EXPECT_TRUE(mManager.PerformAction(first, second, source));
    EXPECT_EQ(first.mList, (TProducts{kBread, kCutlet, kSauce}));
    // The joined dish keeps the quality of the hand it went to.
    EXPECT_EQ(first.mQuality, 2);
}

TEST_F(Cooking, AnOrderIsOpenUntilItsLastGuestHasIt) {
    const TLROrder sandwich(kBread, kCutlet);
    mManager.AddOrder(sandwich);
    mManager.AddOrder(sandwich);
    EXPECT_EQ(mChanges, 2);
    mManager.RemoveOrder(sandwich);
    // Equal orders are counted. Taking away one of two leaves the same products wanted, so nothing
    // is announced; only the last removal raises the count to 3.
    EXPECT_EQ(mChanges, 2);
    EXPECT_TRUE(mManager.FindInOrders(kBread));
    EXPECT_TRUE(mManager.ContainOrder(kCutlet));
    mManager.RemoveOrder(sandwich);
    EXPECT_EQ(mChanges, 3);
    EXPECT_FALSE(mManager.FindInOrders(kBread));
}

} // namespace
