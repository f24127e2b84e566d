/*
 * Fills a kitchen with its objects, each at the level that the player owns. A table names for each
 * object its worlds, its config file, the upgrade that gives its level and the function that makes
 * it. The constructor goes through the table once, keeps what fits the current world and level,
 * and adds the customers' seats at the end.
 */
#include "game/shop/lr_shop_level.h"

#include "game/data/xml_values.h"
#include "game/log_ride/lr_customer_place.h"
#include "game/log_ride/lr_meat_chopper.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_source.h"
#include "game/log_ride/lr_trashbin.h"
#include "game/progress/user_data.h"
#include "game/restaurant/restaurant_level.h"

using namespace OV51;
using L = TLevelUpgrades;

template <class T>
static std::unique_ptr<TLRObject> MakeObject() {
    // Returns the base class, so that makers of different classes fit the one function pointer
    // type in the table.
    return std::make_unique<T>();
}

// Rows with this set apply to all five worlds; a world added here also gets their ice, snacks,
// desserts, sauces and trash bin.
static constexpr TWorlds kKitchens{kWorldLogRide, kWorldHauntedHouse, kWorldSubmarine, kWorldTreeTop,
                                   kWorldGoldMine};

// What stands there; its level is what the player owns of it. Without a value it is always there.
static constexpr struct {
    TWorlds     worlds;
    const char* file;
    // Points to a member of TLevelUpgrades, not to a value, so the table can be constant and the
    // level is read when the objects are made. Rows may share one: the meatballs and both kinds of
    // eyes follow upgmeatprod1.
    int L::*owned = nullptr;
    // The usual class, so that only rows with another one have to name their maker.
    std::unique_ptr<TLRObject> (*make)() = &MakeObject<TLRSource>;
} kObjects[] = {
    {kKitchens, "o_ice", &L::upgyoghurt2},
    {kKitchens, "o_snack_bottom", &L::upgdonut},
    {kKitchens, "o_dessert", &L::upgdessert},
    {kKitchens, "o_souse_1", &L::upgsouse1},
    {kKitchens, "o_souse_2", &L::upgsouse2},
    {kWorldLogRide, "o_potato", &L::upggarnishprod1},
    {kWorldHauntedHouse, "o_spaghetti", &L::upggarnishprod1},
    {kWorldTreeTop, "o_rice", &L::upggarnishprod1},
    {kWorldGoldMine, "o_egg", &L::upggarnishprod1},
    {kWorldSubmarine, "o_breadbin1", &L::upggarnishprod1},
    {kWorldSubmarine, "o_breadbin2", &L::upggarnishprod2},
    {{kWorldLogRide, kWorldSubmarine, kWorldTreeTop, kWorldGoldMine}, "o_meat", &L::upgmeatprod1},
    {kWorldSubmarine, "o_ham", &L::upgmeatprod2},
    {kWorldHauntedHouse, "o_meatballs", &L::upgmeatprod1},
    {kWorldHauntedHouse, "o_brown_eyes", &L::upgmeatprod1},
    {kWorldHauntedHouse, "o_pink_eyes", &L::upgmeatprod1},
    {kWorldTreeTop, "o_batter", &L::upgmeatprod1},
    {kWorldSubmarine, "o_greenbin1", &L::upgvegetprod1},
    {kWorldSubmarine, "o_greenbin2", &L::upgvegetprod2},
    {kWorldLogRide, "o_breadbin1"},
    {kWorldLogRide, "o_breadbin2"},
    {kWorldGoldMine, "o_breadbin"},
    {{kWorldLogRide, kWorldTreeTop}, "o_meat_chopper", nullptr, &MakeObject<TLRMeatChopper>},
    {{kWorldLogRide, kWorldTreeTop}, "o_minced_meat", nullptr, &MakeObject<TLRMincedMeat>},
    {kKitchens, "o_trashbin", nullptr, &MakeObject<TLRTrashbin>},
};

TLRSHLevel::TLRSHLevel() {
    const TUserData* progress = TUserData::GetInstance();
    for (const auto& [worlds, file, owned, make] : kObjects) {
        // With 2 in upgdessert, the element level2 of o_dessert.xml is used; objects without an
        // upgrade use level1.
        const int           level = owned ? progress->mPrevLevel.*owned : 1;
        const TiXmlElement* root = FindConfig(str::getFormatted("config/{world}/%s.xml", file));
        const TiXmlElement* element = XmlChild(root, str::getFormatted("level%d", level));
        // The world has to be checked as well as the level, since one upgrade stands for different
        // things: upggarnishprod1 is the potato in one world and the rice in another. A level
        // without an element in the file leaves the object out.
        if (!worlds.Has(progress->GetWorld()) || !element) continue;
        mObjects.push_back(make());
        // Init gets the element of the level and the root of the file; the position is then set
        // from the same level's element.
        mObjects.back()->Init(element, root);
        mObjects.back()->SetupPos(element);
    }
    // The seats follow the table's objects in mObjects, which takes them over.
    for (auto& table : MakeSeats<TLRCustomerPlace>(progress->mPrevLevelElem))
        mObjects.push_back(std::move(table));
}
