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
    return std::make_unique<T>();
}

// What stands there, by the worlds' numbers; its level is what the player owns of it. Without a value it is always there.
static constexpr struct {
    const char* worlds;
    const char* file;
    int L::*owned = nullptr;
    std::unique_ptr<TLRObject> (*make)() = &MakeObject<TLRSource>;
} kObjects[] = {
    {"23456", "o_ice", &L::upgyoghurt2},
    {"23456", "o_snack_bottom", &L::upgdonut},
    {"23456", "o_dessert", &L::upgdessert},
    {"23456", "o_souse_1", &L::upgsouse1},
    {"23456", "o_souse_2", &L::upgsouse2},
    {"2", "o_potato", &L::upggarnishprod1},
    {"3", "o_spaghetti", &L::upggarnishprod1},
    {"5", "o_rice", &L::upggarnishprod1},
    {"6", "o_egg", &L::upggarnishprod1},
    {"4", "o_breadbin1", &L::upggarnishprod1},
    {"4", "o_breadbin2", &L::upggarnishprod2},
    {"2456", "o_meat", &L::upgmeatprod1},
    {"4", "o_ham", &L::upgmeatprod2},
    {"3", "o_meatballs", &L::upgmeatprod1},
    {"3", "o_brown_eyes", &L::upgmeatprod1},
    {"3", "o_pink_eyes", &L::upgmeatprod1},
    {"5", "o_batter", &L::upgmeatprod1},
    {"4", "o_greenbin1", &L::upgvegetprod1},
    {"4", "o_greenbin2", &L::upgvegetprod2},
    {"2", "o_breadbin1"},
    {"2", "o_breadbin2"},
    {"6", "o_breadbin"},
    {"25", "o_meat_chopper", nullptr, &MakeObject<TLRMeatChopper>},
    {"25", "o_minced_meat", nullptr, &MakeObject<TLRMincedMeat>},
    {"23456", "o_trashbin", nullptr, &MakeObject<TLRTrashbin>},
};

TLRSHLevel::TLRSHLevel() {
    const TUserData* progress = TUserData::GetInstance();
    const char       world = char('0' + progress->mWorld);
    for (const auto& [worlds, file, owned, make] : kObjects) {
        const int           level = owned ? progress->mPrevLevel.*owned : 1;
        const TiXmlElement* root = FindConfig(str::getFormatted("config/{world}/%s.xml", file));
        const TiXmlElement* element = XmlChild(root, str::getFormatted("level%d", level));
        if (!std::strchr(worlds, world) || !element) continue;
        mObjects.push_back(make());
        mObjects.back()->Init(element, root);
        mObjects.back()->SetupPos(element);
    }
    for (auto& table : MakeSeats<TLRCustomerPlace>(progress->mPrevLevelElem))
        mObjects.push_back(std::move(table));
}
