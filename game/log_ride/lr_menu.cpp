/*
 * Turns a world and a number into the products of one order. Each world has a table of its own,
 * and a row's position is its number, so a new row belongs at the end: put in the middle, it would
 * renumber all that follow. GetMenuOrder chooses the table and Find checks the number against its
 * length. Within a row the sequence of products means nothing, as TLROrder holds a set. The tables
 * are filled during program start, so initializers of globals in other source files must not count
 * on them.
 */
#include "game/log_ride/lr_menu.h"

// Short, to be read like a menu
static constexpr eProduct Cola = kProductCola;
static constexpr eProduct Ice = kProductIce;
static constexpr eProduct Dessert = kProductDessert;
static constexpr eProduct Snack = kProductSnack;
static constexpr eProduct SouseWhite = kProductSouseWhite;
static constexpr eProduct SouseRed = kProductSouseRed;
static constexpr eProduct Potato = kProductPotato;
static constexpr eProduct Meat = kProductMeat;
static constexpr eProduct Cutlet = kProductCutlet;
static constexpr eProduct BreadForSoup = kProductBreadForSoup;
static constexpr eProduct BreadForMeat = kProductBreadForMeat;
static constexpr eProduct SoupClam = kProductSoupClam;
static constexpr eProduct SoupTomato = kProductSoupTomato;
static constexpr eProduct Spaghetti = kProductSpaghetti;
static constexpr eProduct Meatballs = kProductMeatballs;
static constexpr eProduct BrownEyes = kProductBrownEyes;
static constexpr eProduct GreenEyes = kProductGreenEyes;
static constexpr eProduct SaladGreen = kProductSaladGreen;
static constexpr eProduct SaladRed = kProductSaladRed;
static constexpr eProduct OrangeJuice = kProductOrangeJuice;
static constexpr eProduct GreenJuice = kProductGreenJuice;
static constexpr eProduct Ham = kProductHam;
static constexpr eProduct Lettuce = kProductLettuce;
static constexpr eProduct Tomato = kProductTomato;
static constexpr eProduct WhiteBread = kProductWhiteBread;
static constexpr eProduct BrownBread = kProductBrownBread;
static constexpr eProduct Rice = kProductRice;
static constexpr eProduct DicedPork = kProductDicedPork;
static constexpr eProduct Kebab = kProductKebab;
static constexpr eProduct Egg = kProductEgg;
static constexpr eProduct Biscuit = kProductBiscuit;
static constexpr eProduct Beans1 = kProductBeans1;
static constexpr eProduct Beans2 = kProductBeans2;

// Numbers 1 to 25. Main dishes mostly come in threes, plain, with white and with red sauce: 11 is
// a potato, 12 and 13 are the same with a sauce.
static const TLROrder kLogRide[] = {
    {Dessert},
    {Cola},
    {Cola, Ice},
    {Snack},
    {BreadForSoup, SoupClam},
    {BreadForSoup, SoupClam, SouseWhite},
    {BreadForSoup, SoupClam, SouseRed},
    {BreadForSoup, SoupTomato},
    {BreadForSoup, SoupTomato, SouseWhite},
    {BreadForSoup, SoupTomato, SouseRed},
    {Potato},
    {Potato, SouseWhite},
    {Potato, SouseRed},
    {Meat},
    {Meat, SouseWhite},
    {Meat, SouseRed},
    {BreadForMeat, Cutlet},
    {BreadForMeat, Cutlet, SouseWhite},
    {BreadForMeat, Cutlet, SouseRed},
    {Potato, Meat},
    {BreadForMeat, Cutlet, Potato},
    {Meat, SouseWhite, Potato},
    {Meat, SouseRed, Potato},
    {BreadForMeat, Cutlet, Potato, SouseWhite},
    {BreadForMeat, Cutlet, Potato, SouseRed},
};

// Numbers 1 to 17. Meatballs come with a pair of eyes in each of their rows, and sauce only where
// there is spaghetti: 10 is meatballs with brown eyes, 14 adds spaghetti and white sauce.
static const TLROrder kHauntedHouse[] = {
    {Dessert},
    {Cola},
    {Cola, Ice},
    {Snack},
    {SaladGreen},
    {SaladRed},
    {Spaghetti},
    {Spaghetti, SouseWhite},
    {Spaghetti, SouseRed},
    {Meatballs, BrownEyes},
    {Meatballs, GreenEyes},
    {Meatballs, BrownEyes, Spaghetti},
    {Meatballs, GreenEyes, Spaghetti},
    {Spaghetti, SouseWhite, Meatballs, BrownEyes},
    {Spaghetti, SouseWhite, Meatballs, GreenEyes},
    {Spaghetti, SouseRed, Meatballs, BrownEyes},
    {Spaghetti, SouseRed, Meatballs, GreenEyes},
};

// Numbers 1 to 17, but here 1 is the cola and the dessert comes last. The sandwiches are 5 to 16:
// six for each bread, three for each filling, then plain, lettuce or tomato. Brown bread with ham
// and tomato is 5 + 6 + 3 + 2 = 16.
static const TLROrder kSubmarine[] = {
    {Cola},
    {Cola, Ice},
    {OrangeJuice},
    {GreenJuice},
    {WhiteBread, Meat},
    {WhiteBread, Meat, Lettuce},
    {WhiteBread, Meat, Tomato},
    {WhiteBread, Ham},
    {WhiteBread, Ham, Lettuce},
    {WhiteBread, Ham, Tomato},
    {BrownBread, Meat},
    {BrownBread, Meat, Lettuce},
    {BrownBread, Meat, Tomato},
    {BrownBread, Ham},
    {BrownBread, Ham, Lettuce},
    {BrownBread, Ham, Tomato},
    {Dessert},
};

// Numbers 1 to 27. From 7 on, each group of three is plain, white sauce, red sauce; the seventh
// group, rice with kebab, starts at 7 + 6 * 3 = 25.
static const TLROrder kTreeTop[] = {
    {Dessert},
    {Cola},
    {Cola, Ice},
    {Snack},
    {SaladGreen},
    {SaladRed},
    {Rice},
    {Rice, SouseWhite},
    {Rice, SouseRed},
    {Meat},
    {Meat, SouseWhite},
    {Meat, SouseRed},
    {DicedPork},
    {DicedPork, SouseWhite},
    {DicedPork, SouseRed},
    {Kebab},
    {Kebab, SouseWhite},
    {Kebab, SouseRed},
    {Rice, Meat},
    {Rice, Meat, SouseWhite},
    {Rice, Meat, SouseRed},
    {Rice, DicedPork},
    {Rice, DicedPork, SouseWhite},
    {Rice, DicedPork, SouseRed},
    {Rice, Kebab},
    {Rice, Kebab, SouseWhite},
    {Rice, Kebab, SouseRed},
};

// Numbers 1 to 30. Sauce and biscuit go together here: no row has one without the other. From 7 on
// the groups of three are plain, biscuit with white sauce, biscuit with red sauce, so 30 is the
// second beans with egg, biscuit and red sauce.
static const TLROrder kGoldMine[] = {
    {Dessert},
    {Cola},
    {Cola, Ice},
    {Snack},
    {Biscuit, SouseWhite},
    {Biscuit, SouseRed},
    {Beans1},
    {Beans1, Biscuit, SouseWhite},
    {Beans1, Biscuit, SouseRed},
    {Beans2},
    {Beans2, Biscuit, SouseWhite},
    {Beans2, Biscuit, SouseRed},
    {Meat},
    {Meat, Biscuit, SouseWhite},
    {Meat, Biscuit, SouseRed},
    {Beans1, Meat},
    {Beans1, Meat, Biscuit, SouseWhite},
    {Beans1, Meat, Biscuit, SouseRed},
    {Beans2, Meat},
    {Beans2, Meat, Biscuit, SouseWhite},
    {Beans2, Meat, Biscuit, SouseRed},
    {Egg},
    {Egg, Biscuit, SouseWhite},
    {Egg, Biscuit, SouseRed},
    {Beans1, Egg},
    {Beans1, Egg, Biscuit, SouseWhite},
    {Beans1, Egg, Biscuit, SouseRed},
    {Beans2, Egg},
    {Beans2, Egg, Biscuit, SouseWhite},
    {Beans2, Egg, Biscuit, SouseRed},
};

// The array comes by reference so that its length is deduced, and a longer table needs no change
// here.
template <size_t count>
static TLROrder Find(const TLROrder (&menu)[count], int code) {
    // Testing code >= 1 first keeps negative numbers out of the cast. In the submarine 17 reads
    // menu[16], the dessert, while 0 and 18 give an empty order.
    return code >= 1 && size_t(code) <= count ? menu[code - 1] : TLROrder();
}

// The order is returned by value, so a caller can remove products from it without touching the
// table. No row is empty, so IsEmpty on the result tells that nothing was found.
TLROrder GetMenuOrder(eWorld world, int code) {
    switch (world) {
    case kWorldLogRide:
        return Find(kLogRide, code);
    case kWorldHauntedHouse:
        return Find(kHauntedHouse, code);
    case kWorldSubmarine:
        return Find(kSubmarine, code);
    case kWorldTreeTop:
        return Find(kTreeTop, code);
    case kWorldGoldMine:
        return Find(kGoldMine, code);
    default:
        return {};
    }
}
