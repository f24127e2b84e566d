// What the dishes of the five worlds are made of.

#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_order.h"
#include "game/progress/user_data.h"

// Adds to out and clears nothing, so whatever out held before stays. As an order keeps each
// product once, parts shared by two dishes merge: rice with kebab gives raw rice, raw diced pork,
// raw meat, raw kebab and a skewer, and cooked meat beside them would add nothing more.
void TLRLevel::ConvertToRaw(TLROrder& out, const TLROrder& in) const {
    // The lookup goes one step deep. A part found here is not looked up again, which is why the
    // kebab row has to name raw diced pork and raw meat itself.
    static const std::map<eProduct, std::vector<eProduct>> kRaw = {
        {kProductPotato, {kProductPotatoRaw}},
        {kProductMeat, {kProductMeatRaw}},
        {kProductCutlet, {kProductCutletRaw, kProductMeatRaw}},
        {kProductSoupClam, {kProductSoupClamRaw}},
        {kProductSoupTomato, {kProductSoupTomatoRaw}},
        {kProductSpaghetti, {kProductSpaghettiRaw}},
        {kProductMeatballs, {kProductMeatballsRaw}},
        {kProductRice, {kProductRiceRaw}},
        {kProductDicedPork, {kProductMeatRaw, kProductDicedPorkRaw}},
        {kProductKebab, {kProductDicedPorkRaw, kProductMeatRaw, kProductKebabRaw, kProductSkewer}},
        {kProductEgg, {kProductEggRaw}},
        {kProductBeans1, {kProductBeans1Raw}},
        {kProductBeans2, {kProductBeans2Raw}},
    };
    for (const eProduct product : in.GetProducts()) {
        const auto raw = kRaw.find(product);
        // Bread and sauces, for example, have no row and go over unchanged.
        if (raw == kRaw.end())
            out.AddToOrder(product);
        else
            for (const eProduct part : raw->second) out.AddToOrder(part);
    }
}

// Picks row number type, counted from 1, for the current world. For an unknown world or number the
// dish stays as it was, and AddDishOfTheDay relies on that: a still empty dish makes it pass a
// count of 0.
void TLRLevel::ConvetrDishOfTheDay(TLRDish& dish, int type) const {
    using TDish = std::vector<eProduct>; // in the order in which it is put together
    // These row numbers are not the ones of GetMenuOrder: bread with clam soup is 1 here and 5
    // there. A row put in the middle changes the meaning of every later type in that world.
    static const std::map<eWorld, std::vector<TDish>> kDishes = {
        {kWorldLogRide,
         {{kProductBreadForSoup, kProductSoupClam},
          {kProductBreadForSoup, kProductSoupClam, kProductSouseWhite},
          {kProductBreadForSoup, kProductSoupClam, kProductSouseRed},
          {kProductBreadForSoup, kProductSoupTomato},
          {kProductBreadForSoup, kProductSoupTomato, kProductSouseWhite},
          {kProductBreadForSoup, kProductSoupTomato, kProductSouseRed},
          {kProductBreadForMeat, kProductCutlet},
          {kProductBreadForMeat, kProductCutlet, kProductSouseWhite},
          {kProductBreadForMeat, kProductCutlet, kProductSouseRed}}},
        {kWorldHauntedHouse,
         {{kProductMeatballs, kProductGreenEyes},
          {kProductMeatballs, kProductBrownEyes},
          {kProductSpaghetti, kProductSouseRed},
          {kProductSpaghetti, kProductSouseWhite},
          {kProductMeatballs, kProductGreenEyes, kProductSpaghetti},
          {kProductMeatballs, kProductBrownEyes, kProductSpaghetti},
          {kProductMeatballs, kProductGreenEyes, kProductSpaghetti, kProductSouseRed},
          {kProductMeatballs, kProductGreenEyes, kProductSpaghetti, kProductSouseWhite},
          {kProductMeatballs, kProductBrownEyes, kProductSpaghetti, kProductSouseRed},
          {kProductMeatballs, kProductBrownEyes, kProductSpaghetti, kProductSouseWhite}}},
        {kWorldSubmarine,
         {{kProductWhiteBread, kProductMeat},
          {kProductWhiteBread, kProductMeat, kProductLettuce},
          {kProductWhiteBread, kProductMeat, kProductTomato},
          {kProductBrownBread, kProductMeat},
          {kProductBrownBread, kProductMeat, kProductLettuce},
          {kProductBrownBread, kProductMeat, kProductTomato}}},
        {kWorldTreeTop,
         {{kProductRice},
          {kProductMeat},
          {kProductDicedPork},
          {kProductKebab},
          {kProductRice, kProductMeat},
          {kProductRice, kProductMeat, kProductSouseWhite},
          {kProductRice, kProductKebab, kProductSouseRed},
          {kProductRice, kProductDicedPork, kProductSouseWhite},
          {kProductRice, kProductMeat, kProductSouseRed}}},
        {kWorldGoldMine,
         {{kProductBeans1},
          {kProductBeans2},
          {kProductMeat},
          {kProductEgg},
          {kProductBeans1, kProductMeat},
          {kProductBeans1, kProductEgg, kProductBiscuit, kProductSouseWhite},
          {kProductBeans1, kProductMeat, kProductBiscuit, kProductSouseWhite},
          {kProductBeans2, kProductEgg, kProductBiscuit, kProductSouseRed},
          {kProductBeans2, kProductMeat, kProductBiscuit, kProductSouseRed}}},
    };
    const auto world = kDishes.find(TUserData::GetInstance()->GetWorld());
    // Zero must be turned away here, because size_t(0) - 1 would wrap round to a huge index. The
    // lists differ in length: 7 is bread with a cutlet in the log ride, but past the end of the
    // submarine's six rows.
    if (world == kDishes.end() || type < 1 || size_t(type) > world->second.size()) return;
    // Goes through TLRDish::AddToOrder, so mList keeps the order of the row while the set sorts
    // its products.
    for (const eProduct product : world->second[size_t(type) - 1]) dish.AddToOrder(product);
}
