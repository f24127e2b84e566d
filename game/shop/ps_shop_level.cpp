/*
 * Furnishes the shop's background with the pirate ship's own stations, as the player owned them on
 * the evening before. The base constructor has already placed the general pictures when this one
 * fills mObjects, which owns everything created here.
 */
#include "game/shop/ps_shop_level.h"

#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "game/pirate_ship/ps_trash_st.h"
#include "game/progress/user_data.h"
#include "game/restaurant/restaurant_level.h"

// Adds nothing if the supply is not owned or its element is not found.
void TPSSHLevel::AddSupply(int owned, const char* name) {
    const TiXmlElement* element = owned ? TPSStation::FindElement("o_supply_st.xml", name) : nullptr;
    if (element) mObjects.push_back(std::make_unique<TPSSupplySt>(element));
}

TPSSHLevel::TPSSHLevel() {
    const TUserData*  progress = TUserData::GetInstance();
    const TLevelData& owned = progress->mPrevLevel;
    mObjects.push_back(std::make_unique<TPSTrashSt>());
    // Each nonzero field counts as one grill, and the total is part of the number: two grills
    // become 201 and 202.
    const int grills = (owned.upgmeatst1 != 0) + (owned.upgmeatst2 != 0) + (owned.upgmeatst3 != 0);
    for (int i = 1; i <= grills; ++i) // they are not for sale
        mObjects.push_back(std::make_unique<TPSMainSt>(100 * grills + i, false));
    AddSupply(1, "batter_1");
    AddSupply(owned.upgdonut, "snack_bottom");
    AddSupply(owned.upgyoghurt2, "cola_ice01");
    AddSupply(owned.upgdessert, "dessert");
    AddSupply(owned.upgvegetprod1, "raw_center_1");
    AddSupply(owned.upgvegetprod2, "raw_center_2");
    AddSupply(owned.upggarnishprod1, "raw_left_1");
    AddSupply(owned.upggarnishprod2, "raw_left_2");
    AddSupply(owned.upggarnishprod3, "raw_left_3");
    AddSupply(owned.upgmeatprod1, "raw_right_1");
    AddSupply(owned.upgmeatprod2, "raw_right_2");
    AddSupply(owned.upgmeatprod3, "raw_right_3");
    // With the second one owned, a pair replaces the single stand. Both parts depend on upgsouse1,
    // so without it neither appears.
    if (owned.upgsouse2) {
        AddSupply(owned.upgsouse1, "souse_1");
        AddSupply(owned.upgsouse1, "souse_2");
    } else {
        AddSupply(owned.upgsouse1, "souse_1_single");
    }
    for (auto& table : MakeSeats<TPSCustomerPlace>(progress->mPrevLevelElem))
        mObjects.push_back(std::move(table));
}
