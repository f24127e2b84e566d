/*
 * Turns the number of an upgrade into its pictures, its price and its effect on what the player
 * owns. Looks and effects come from constant tables in the code, while prices come from the shop
 * file of the current world and game mode. GetPictures starts from the common look and lets a row
 * for the current world replace it; Apply, IsStepTo and GetMetricName share one row of effects.
 * Nothing is stored here between calls, but many answers depend on the world in TUserData, so the
 * same number can give other results after a change of world.
 */
#include "game/shop/upgrades.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/user_data.h"

using namespace OV51;

using L = TLevelUpgrades;
using U = TSHUpgrades;

namespace {

// Pictures lie in "shop/{world}/objects/", those that begin with "room/" or "machines/" are the restaurant's own, and
// "common/" is the same in all worlds; icons likewise in "shop/{world}/icons/". By number.
struct TLook {
    const char *tag, *base, *bought, *icon;
};
// The position of a row is its number in EUpgrade, so rows and enum must change together: row 12
// is "coffee" because kCoffee is 12. A surplus row does not compile, but a lacking one does: it
// leaves null pointers at the end, which the path functions can't turn into strings.
constexpr TLook kLooks[TSHUpgrades::kCount] = {
    {"quilla_speed_up", "common/quilla/upg01", "common/quilla/upg02", "common/quilla/upg02"},
    {"yolvie_speed_up", "yolvie/upg01", "yolvie/upg02", "yolvie/upg02"},
    {"coffee_power_up", "coffee_st/upg02", "coffee_st/upg03", "coffee_st/upg02"},
    {"mc_two_places", "room/center_table_w1", "room/center_table_w2", "main_center/upg02"},
    {"ml_double", "", "main_right/upg02", "main_right/upg02"},
    {"ml_speed_up", "", "main_right/upg03", "main_right/upg03"},
    {"mr_double", "main_right/upg01", "main_right/upg02", "main_right/upg02"},
    {"mr_triple", "main_right/upg02", "main_right/upg03", "main_right/upg03"},
    {"mr_speed_up", "main_right/upg03", "main_right/upg04", "main_right/upg04"},
    {"counters", "", "", ""},
    {"jukebox", "", "jukebox/jukebox01", "jukebox/upg01"},
    {"chili", "", "machines/chili_st/chili_st", "chili_st/upg01"},
    {"coffee", "", "coffee_st/upg02", "coffee_st/upg01"},
    {"floor", "room/floor01", "room/floor01", "interior/floor"},
    {"floor1", "", "room/floor02", "interior/floor01"},
    {"floor2", "", "room/floor03", "interior/floor02"},
    {"wall", "room/wall01", "room/wall01", "interior/wall"},
    {"wall1", "", "room/wall02", "interior/wall01"},
    {"wall2", "", "room/wall03", "interior/wall02"},
    {"floor_kitchen", "", "", "interior/floor_kitchen"},
    {"floor_kitchen1", "", "room/floor_kitchen01", "interior/floor_kitchen01"},
    {"floor_kitchen2", "", "room/floor_kitchen02", "interior/floor_kitchen02"},
    {"floor_decor", "", "", "interior/floor_decor"},
    {"floor_decor1", "", "room/floor_decor01", "interior/floor_decor01"},
    {"floor_decor2", "", "room/floor_decor02", "interior/floor_decor02"},

    {"chili_power_up", "machines/chili_st/chili_st", "machines/chili_st/chili_st02", "chili_st/upg02"},
    {"jukebox_power_up", "jukebox/jukebox01", "jukebox/jukebox02", "jukebox/upg02"},
    {"meat_grinder_speed", "", "", ""},
    {"meat_grinder_plate", "", "", ""},
    {"heater_two_places", "", "food_holder_st/food_holder02", "food_holder_st/upg02"},

    {"apprentice_time", "common/apprentice/upg01", "common/apprentice/upg02", "common/apprentice/upg02"},
    {"heater", "", "food_holder_st/food_holder01", "food_holder_st/upg01"},
    {"mc_fresh_box", "", "", "main_center/upg03"},
    {"mc_heart_keep", "", "fresh_box/fresh_box", "main_center/upg04"},
    {"stove_safe_flames", "main_right/upg04", "main_right/upg05", "main_right/upg05"},

    {"mr_bakeware", "machines/main_right/bakeware01", "machines/main_right/bakeware02",
     "main_right/bakeware"},
    {"quilla_juggler", "common/quilla/upg01", "common/quilla/upg02", "common/quilla/upg01"},
    {"cola_double", "cola_st/cola01", "cola_st/cola02", "cola_st/cola02"},
    {"interior01", "", "", "interior/decor100"},
    {"interior01_1", "", "room/decor101", "interior/decor101"},
    {"interior01_2", "", "room/decor102", "interior/decor102"},
    {"interior02", "", "", "interior/decor200"},
    {"interior02_1", "", "room/decor201", "interior/decor201"},
    {"interior02_2", "", "room/decor202", "interior/decor202"},
    {"interior03", "", "", "interior/decor300"},
    {"interior03_1", "", "room/decor301", "interior/decor301"},
    {"interior03_2", "", "room/decor302", "interior/decor302"},
    {"cola_speed_up", "cola_st/cola02", "cola_st/cola03", "cola_st/cola03"},
};

// Shared by the looks below and by GetMetricName, so adding a world here changes both its pictures
// and the names reported for it.
constexpr TWorlds kBurners{kWorldLogRide, kWorldGoldMine}; // there the cook has them
// Used for the pictures of the two warmers. The grinder's own rows name these worlds one by one,
// since their base pictures differ.
constexpr TWorlds kGrinders{kWorldLogRide, kWorldTreeTop};

// Where worlds differ. The preview is what is to be bought, save for one world's.
constexpr struct {
    // A row replaces base, bought and icon together, so it has to repeat even those that stay the
    // same. An empty string in it shows nothing; it does not fall back to the common look. Only
    // preview may be left out, and null then means the bought picture.
    int         upgrade;
    TWorlds     worlds;
    const char *base, *bought, *icon, *preview = nullptr;
} kOtherLooks[] = {
    {U::kCookPlace, kBurners, "primus/primus01", "primus/primus02", "main_center/upg02"},
    {U::kFryer, kWorldPirateShip, "main_left/upg01", "main_left/upg02", "main_left/upg02"},
    {U::kFryer, kWorldTreeTop, "", "main_right/upg02", "main_right/upg02", "main_left/upg02"},
    {U::kFryer, kBurners, "", "", ""},
    {U::kFryerSpeed, kWorldPirateShip, "main_left/upg02", "main_left/upg03", "main_left/upg03"},
    {U::kFryerSpeed, kWorldTreeTop, "", "main_right/upg03", "main_right/upg03", "main_left/upg03"},
    {U::kFryerSpeed, kBurners, "", "", ""},
    {U::kSecondStove, kWorldPirateShip, "", "", "main_right/upg02"},
    {U::kThirdStove, kWorldPirateShip, "", "", "main_right/upg03"},
    {U::kStoveSpeed, kWorldPirateShip, "", "", "main_right/upg04"},
    {U::kJukebox, kWorldPirateShip, "", "", ""},
    {U::kChili, kWorldPirateShip, "", "", "common/chili_st/upg01"},
    {U::kWall, kWorldTreeTop, "shop/tree_top/interior/wall01", "shop/tree_top/interior/wall01",
     "interior/wall"},
    {U::kWall + 1, kWorldTreeTop, "", "shop/tree_top/interior/wall02", "interior/wall01"},
    {U::kWall + 2, kWorldTreeTop, "", "shop/tree_top/interior/wall03", "interior/wall02"},
    {U::kChiliSpeed, kWorldPirateShip, "", "", "common/chili_st/upg02"},
    {U::kJukeboxSpeed, kWorldPirateShip, "", "", "common/jukebox/upg02"},
    {U::kGrinderSpeed, kWorldLogRide, "", "meat_chopper/chopper_upg02", "meat_chopper/chopper_upg02"},
    {U::kGrinderSpeed, kWorldTreeTop, "meat_chopper/chopper_upg01", "meat_chopper/chopper_upg02",
     "meat_chopper/chopper_upg02"},
    {U::kGrinderBowl, kWorldLogRide, "", "meat_chopper/place_upg02", "meat_chopper/place_upg02"},
    {U::kGrinderBowl, kWorldTreeTop, "meat_chopper/place_upg01", "meat_chopper/place_upg02",
     "meat_chopper/place_upg02"},
    {U::kSecondWarmer, kGrinders, "", "machines/food_holder_st/food_holder02", "food_holder_st/upg02"},
    {U::kSecondWarmer, kWorldGoldMine, "", "food_holder/food_holder02", "food_holder_st/upg02"},
    {U::kWarmer, kGrinders, "", "machines/food_holder_st/food_holder01", "food_holder_st/upg01"},
    {U::kWarmer, kWorldGoldMine, "", "food_holder/food_holder01", "food_holder_st/upg01"},
    {U::kFreshPlates, kWorldPirateShip, "", "machines/main_center/fresh_box01", "main_center/upg03"},
    {U::kSafeFlames, kWorldPirateShip, "main_left/upg03", "main_left/upg04", "main_left/bakeware"},
    {U::kSafeFlames,
     {kWorldHauntedHouse, kWorldSubmarine},
     "main_right/upg04",
     "main_right/upg05",
     "main_right/bakeware"},
    {U::kSafeGrill, kWorldTreeTop, "machines/main_right/bakeware01", "machines/main_right/bakeware02",
     "main_left/bakeware"},
};

enum EChange { kSet, kRaise }; // by one, if it gets no higher than that
// For kSet, "to" is the new value whatever was there before; for kRaise it is the ceiling. Several
// upgrades can be steps on one value: kCoffee takes upgcoffee from 0 to 1, and kCoffeeSpeed then
// takes it from 1 to 2. A number without a row, such as kFloor, changes nothing when applied.
constexpr struct {
    int upgrade;
    // Up to three values change alike; unused places are null. IsStepTo looks only at the first,
    // so the first place must be filled.
    int L::*    values[3];
    EChange     change;
    int         to;
    const char* metric;
} kEffects[] = {
    {U::kQuillaSpeed, {&L::upgquilla}, kSet, 3, "quilla speed"},
    {U::kCookSpeed, {&L::upgyolvie}, kRaise, 2, "grandma speed"},
    {U::kCoffeeSpeed, {&L::upgcoffee}, kRaise, 2, "coffee power-up"},
    {U::kCookPlace, {&L::upgvegetplace}, kRaise, 1, "grandma double place"},
    {U::kFryer, {&L::upggarnishst2}, kRaise, 2, "second fryer"},
    {U::kFryerSpeed, {&L::upggarnishst1, &L::upggarnishst2}, kRaise, 2, "stove speed"},
    {U::kSecondStove, {&L::upgmeatst2}, kRaise, 2, "second stove"},
    {U::kThirdStove, {&L::upgmeatst3}, kRaise, 2, "third stove"},
    {U::kStoveSpeed, {&L::upgmeatst1, &L::upgmeatst2, &L::upgmeatst3}, kRaise, 2, "stove speed"},
    {U::kCounters, {&L::counters}, kRaise, 2, ""},
    {U::kJukebox, {&L::upgjukebox}, kRaise, 2, "jukebox"},
    {U::kChili, {&L::upgchili}, kRaise, 2, "chili"},
    {U::kCoffee, {&L::upgcoffee}, kRaise, 2, "coffee"},
    {U::kFloor + 1, {&L::upgfloor}, kSet, 1, "floor"},
    {U::kFloor + 2, {&L::upgfloor}, kSet, 2, "floor"},
    {U::kWall + 1, {&L::upgwall}, kSet, 1, "wall"},
    {U::kWall + 2, {&L::upgwall}, kSet, 2, "wall"},
    {U::kKitchenFloor + 1, {&L::upgfloorkitchen}, kSet, 1, "kitchen floor"},
    {U::kKitchenFloor + 2, {&L::upgfloorkitchen}, kSet, 2, "kitchen floor"},
    {U::kCarpet + 1, {&L::upgfloordecor}, kSet, 1, "decor floor"},
    {U::kCarpet + 2, {&L::upgfloordecor}, kSet, 2, "decor floor"},
    {U::kChiliSpeed, {&L::upgchili}, kRaise, 2, "chili power-up"},
    {U::kJukeboxSpeed, {&L::upgjukebox}, kRaise, 2, "jukebox power-up"},
    {U::kGrinderSpeed, {&L::upgmeatchopper}, kRaise, 2, "meat grinder speed"},
    {U::kGrinderBowl, {&L::upgmeatplace}, kRaise, 2, "meat grinder capacity"},
    {U::kSecondWarmer, {&L::upgheater}, kRaise, 2, "double heater"},
    {U::kApprenticeTime, {&L::upgapprentice}, kRaise, 1, "helper time"},
    {U::kWarmer, {&L::upgheater}, kRaise, 2, "heater"},
    {U::kFreshPlates, {&L::upgmcfreshbox}, kRaise, 1, ""},
    {U::kFreshBox, {&L::upgmcfreshbox}, kRaise, 1, "fresh box for grandma"},
    {U::kSafeFlames, {&L::upgstovesafeflames}, kRaise, 1, "stove safe flames"},
    {U::kSafeGrill, {&L::upgmrbakeware}, kRaise, 1, ""},
    {U::kQuillaJuggles, {&L::upgquilla}, kSet, 2, "quilla juggler"},
    {U::kSecondTap, {&L::upgcola}, kRaise, 2, "double cola"},
    {U::kDecoration1, {&L::upginterior01}, kRaise, 2, ""},
    {U::kDecoration1 + 1, {&L::upginterior01}, kSet, 1, "interior 1"},
    {U::kDecoration1 + 2, {&L::upginterior01}, kSet, 2, "interior 1"},
    {U::kDecoration2 + 1, {&L::upginterior02}, kSet, 1, "interior 2"},
    {U::kDecoration2 + 2, {&L::upginterior02}, kSet, 2, "interior 2"},
    {U::kDecoration3 + 1, {&L::upginterior03}, kSet, 1, "interior 3"},
    {U::kDecoration3 + 2, {&L::upginterior03}, kSet, 2, "interior 3"},
    {U::kTapSpeed, {&L::upgcola}, kRaise, 2, "cola speed"},
};

// Null for a number without a row, which each caller has to handle.
const auto* FindEffect(int upgrade) {
    const auto found = std::find_if(std::begin(kEffects), std::end(kEffects),
                                    [&](const auto& effect) { return effect.upgrade == upgrade; });
    return found == std::end(kEffects) ? nullptr : &*found;
}

// Searching backwards from position 0 can match only at the very beginning, so the rest of the
// text is not searched.
bool StartsWith(const std::string& text, const char* beginning) {
    return text.rfind(beginning, 0) == 0;
}

// Swaps the short prefix for its real directory; the numbers given to substr are the prefix
// lengths. "room/floor02" becomes "restaurants/{world}/interior/floor02", and "jukebox/upg02",
// which has no known prefix, becomes "shop/{world}/objects/jukebox/upg02". Names that begin with
// "shop/" are full paths already, and an empty name must stay empty, or it would name a directory
// instead of nothing. The "{world}" mark is left in the result.
str GetObjectPath(const std::string& name) {
    if (name.empty() || StartsWith(name, "shop/")) return name;
    if (StartsWith(name, "room/")) return "restaurants/{world}/interior/" + name.substr(5);
    if (StartsWith(name, "machines/")) return "restaurants/{world}/objects/" + name.substr(9);
    if (StartsWith(name, "common/")) return "shop/common/objects/" + name.substr(7);
    return "shop/{world}/objects/" + name;
}

// Of the prefixes only "common/" counts for icons. "coffee_st/upg01" becomes
// "shop/{world}/icons/coffee_st/upg01".
str GetIconPath(const std::string& name) {
    if (name.empty()) return {};
    return StartsWith(name, "common/") ? "shop/common/icons/" + name.substr(7) : "shop/{world}/icons/" + name;
}

// Guards the direct indexing of kLooks. Both -1, which stands for no button under the finger, and
// kCount, which stands for no selection, fail it.
bool IsUpgrade(int upgrade) {
    return upgrade >= 0 && upgrade < TSHUpgrades::kCount;
}

} // namespace

TSHUpgrades::TPictures TSHUpgrades::GetPictures(int upgrade) {
    if (!IsUpgrade(upgrade)) return {};
    TLook        look = kLooks[upgrade];
    const char*  preview = nullptr;
    const eWorld world = TUserData::GetInstance()->GetWorld();
    // The loop runs to the end, so if two rows fitted the same upgrade and world, the later would
    // win. As the table stands, the worlds of one upgrade's rows don't overlap.
    for (const auto& other : kOtherLooks) {
        if (other.upgrade != upgrade || !other.worlds.Has(world)) continue;
        look = {look.tag, other.base, other.bought, other.icon};
        preview = other.preview;
    }
    const str icon = GetIconPath(look.icon);
    // The preview is tested as a pointer, so an empty string would count as a picture of its own.
    // For kFryer in kWorldTreeTop the base is empty, the preview is
    // "shop/{world}/objects/main_left/upg02" and the bought picture ends in "main_right/upg02".
    // The dark icon is the icon's name with "_d" added, and is left empty without an icon.
    return {GetObjectPath(look.base), GetObjectPath(preview ? preview : look.bought),
            GetObjectPath(look.bought), icon, icon.empty() ? icon : icon + "_d"};
}

const char* TSHUpgrades::GetTag(int upgrade) {
    return IsUpgrade(upgrade) ? kLooks[upgrade].tag : "";
}

bool TSHUpgrades::IsDecorative(int upgrade) {
    // Relies on the order of the enum: besides kCounters it takes 13 to 24, from the floors to the
    // last carpet, and 38 to 46, the decorations. A new number put inside these ranges becomes
    // decorative by itself.
    return upgrade == kCounters || (upgrade >= kFloor && upgrade < kChiliSpeed) ||
           (upgrade >= kDecoration1 && upgrade < kTapSpeed);
}

bool TSHUpgrades::IsCookSpeedLater() {
    constexpr TWorlds kThere{kWorldLogRide, kWorldSubmarine, kWorldGoldMine};
    return kThere.Has(TUserData::GetInstance()->GetWorld());
}

const TiXmlElement* TSHUpgrades::GetShopFile() {
    // The mode is read on each call, so prices and places follow a switch between story and expert
    // play.
    const bool forExperts = TUserData::GetInstance()->mGameMode == TUserData::kExpert;
    return FindConfig(forExperts ? "config/{world}/shop_expert.xml" : "config/{world}/shop.xml", "shop");
}

const TiXmlElement* TSHUpgrades::FindElement(int upgrade) {
    return IsUpgrade(upgrade) ? XmlChild(GetShopFile(), kLooks[upgrade].tag) : nullptr;
}

int TSHUpgrades::GetCost(int upgrade) {
    const TiXmlElement* element = FindElement(upgrade);
    // A negative cost counts as 0. An element that can't be found gives kNotForSale, an ordinary
    // large number and no error code, so callers may compare it with the cash as they do any
    // price.
    return element ? std::max(XmlInt(element, "cost"), 0) : kNotForSale;
}

// Changes the values in place, and an upgrade without an effect leaves them alone. A kSet row can
// also lower a value: kFloor + 1 makes upgfloor 1 even when it was 2.
void TSHUpgrades::Apply(int upgrade, TLevelUpgrades& owned) {
    const auto* effect = FindEffect(upgrade);
    if (!effect) return;
    for (int L::*value : effect->values) {
        // The unused places of a row are null member pointers, which must not be applied to the
        // object.
        if (!value) continue;
        if (effect->change == kSet)
            owned.*value = effect->to;
        else if (owned.*value < effect->to)
            ++(owned.*value);
    }
}

// Applied to what was owned before, it gives what is owned after.
bool TSHUpgrades::IsStepTo(int upgrade, const TLevelUpgrades& before, const TLevelUpgrades& after) {
    const auto* effect = FindEffect(upgrade);
    if (!effect) return false;
    // Tried out on a copy, so that the caller's state stays as it was.
    TLevelUpgrades owned = before;
    Apply(upgrade, owned);
    const int L::*value = effect->values[0];
    // The first condition rules out an upgrade that has no effect any more. For kCoffee, going
    // from 0 to 1 is a step; from 2 to 2 is none, because the ceiling leaves the value unchanged,
    // and neither is 0 to 2, because one purchase gives only 1.
    return owned.*value != before.*value && owned.*value == after.*value;
}

str TSHUpgrades::GetMetricName(int upgrade) {
    // In these worlds three upgrades are reported under other names, so this has to come before
    // the table is asked.
    if (kBurners.Has(TUserData::GetInstance()->GetWorld())) {
        if (upgrade == kCookSpeed) return "primus speed";
        if (upgrade == kCookPlace) return "second primus";
        if (upgrade == kFreshBox) return "primus safe flames";
    }
    const auto* effect = FindEffect(upgrade);
    // An empty metric in the table is treated like a missing row: both give "error name".
    return effect && *effect->metric ? effect->metric : "error name";
}
