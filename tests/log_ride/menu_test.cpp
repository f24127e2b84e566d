// The menus and recipes that the game is played with

#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_menu.h"

#include "engine/files/xml.h"
#include "tests/support/folders.h"

#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

using namespace OV51;

namespace {

using TProducts = std::vector<eProduct>;

// Each test gets its own fixture for each world, with the recipes read straight from the bundle
// and no game driver. mRecipes is declared before mManager, so it outlives the manager that was
// initialised from it.
class Menu : public testing::TestWithParam<eWorld> {
protected:
    Menu() {
        std::ifstream     file(BundleFolder() + "/assets/config/" + GetWorldFolder(GetParam()).get_utf8() +
                               "/recipes.xml");
        std::stringstream text;
        text << file.rdbuf();
        EXPECT_TRUE(ParseXml(&mRecipes, text.str().c_str()));
        mManager.Init(mRecipes.RootElement());
    }

    TiXmlDocument     mRecipes;
    TLRCookingManager mManager;
};

TEST_P(Menu, EachOrderIsMadeByHandInEveryWayThatTheRecipeAllows) {
    const auto isLast = [](eProduct p) { // on top of what is there already
        return p == kProductIce || p == kProductSouseWhite || p == kProductSouseRed;
    };
    int code = 1;
    // Codes are tried from 1 up to the first empty order, so a gap in the numbering would end the
    // walk.
    for (TLROrder order; !(order = GetMenuOrder(GetParam(), code)).IsEmpty(); ++code) {
        TProducts products(order.GetProducts().begin(), order.GetProducts().end());
        do {
            // False sorts before true, so only arrangements with ice and souse at the end pass:
            // bread, cutlet, souse is played; bread, souse, cutlet is not. In a do-while, continue
            // jumps to the condition, so the next permutation is still made.
            if (!std::is_sorted(products.begin(), products.end(),
                                [&](eProduct a, eProduct b) { return isLast(a) < isLast(b); }))
                continue;
            mManager.Init(mRecipes.RootElement());
            mManager.AddOrder(order);
            TLRDish first, second;
            for (const eProduct product : products) {
                EXPECT_TRUE(mManager.PerformAction(first, second, product, true)) << code << ' ' << product;
                // A product may end up in either hand. A dish that is alone in the second one
                // moves to the first, where the check after the loop looks for the finished order.
                if (first.IsEmpty()) std::swap(first, second);
            }
            EXPECT_TRUE(first.Compare(order) && second.IsEmpty()) << code;
        } while (std::next_permutation(products.begin(), products.end()));
    }
    // By now code is one past the last order, so at least ten orders must have been found.
    EXPECT_GT(code, 10);
}

TEST_P(Menu, WhatAKitchenGivesCanBeCarried) {
    static const std::map<eWorld, TProducts> kGiven = {
        // raw, burnt, from the machines; what is ordered is tested above
        {kWorldLogRide,
         {kProductPotatoRaw, kProductPotatoBad, kProductMeatRaw, kProductMeatBad, kProductCutletRaw,
          kProductCutletBad, kProductSoupClam, kProductSoupClamBad, kProductSoupTomato, kProductSoupTomatoBad,
          kProductBreadForMeat, kProductBreadForSoup}},
        {kWorldHauntedHouse,
         {kProductSpaghettiRaw, kProductSpaghettiBad, kProductMeatballsRaw, kProductMeatballs,
          kProductMeatballsBad, kProductBrownEyes, kProductGreenEyes}},
        {kWorldSubmarine,
         {kProductMeatRaw, kProductMeat, kProductMeatBad, kProductHam, kProductLettuce, kProductTomato,
          kProductWhiteBread, kProductBrownBread}},
        {kWorldTreeTop,
         {kProductRiceRaw, kProductRiceBad, kProductMeatRaw, kProductMeatBad, kProductDicedPorkRaw,
          kProductDicedPorkBad, kProductSkewer, kProductKebabRaw, kProductKebabBad}},
        {kWorldGoldMine,
         {kProductEggRaw, kProductEggBad, kProductMeatRaw, kProductMeatBad, kProductBeans1, kProductBeans1Bad,
          kProductBeans2, kProductBeans2Bad, kProductBiscuit}},
    };
    // at() throws for a world without an entry, so a world added to the Values below needs one
    // here too.
    TProducts given = kGiven.at(GetParam());
    given.insert(given.end(), {kProductCoffee, kProductCola, kProductDessert});
    for (const eProduct product : given) {
        // Both hands are empty for each product, so no earlier dish can get in its way.
        TLRDish first, second;
        EXPECT_TRUE(mManager.PerformAction(first, second, product, false)) << product;
    }
}

INSTANTIATE_TEST_SUITE_P(Worlds, Menu,
                         testing::Values(kWorldLogRide, kWorldHauntedHouse, kWorldSubmarine, kWorldTreeTop,
                                         kWorldGoldMine));

} // namespace
