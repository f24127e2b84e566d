/*
 * Prepares what a level starts with. InitLevelRecord fills the player's level record from three
 * sources in turn: the previous level of the same world, what the level's own element lends, and a
 * minimum for two kitchens. These steps only ever raise an upgrade, so a loan cannot take away
 * something better. GetLevelPlaces is independent of that and reads the seats and their colours.
 */
#include "game/restaurant/level_flags.h"

#include "engine/files/xml.h"
#include "game/data/enums.h"
#include "game/progress/user_data.h"

using namespace OV51;

// Ties an attribute of the level's element to the field it raises, so a new loan needs only a row
// here.
static constexpr struct {
    const char* name;
    int TLevelData::*value;
    int              best; // a larger one is a mistake and counts as none
} kFlags[] = {
    {"is_coffee", &TLevelData::upgcoffee, 2},
    {"is_snack_bottom", &TLevelData::upgdonut, 1},
    {"is_snack_top1", &TLevelData::upgyoghurt1, 1},
    {"is_snack_top2", &TLevelData::upgyoghurt2, 1},
    {"is_dessert", &TLevelData::upgdessert, 1},
    {"is_main_left_st1", &TLevelData::upggarnishst1, 2},
    {"is_main_left_st2", &TLevelData::upggarnishst2, 2},
    {"is_main_right_st1", &TLevelData::upgmeatst1, 2},
    {"is_main_right_st2", &TLevelData::upgmeatst2, 2},
    {"is_mc_item_place", &TLevelData::upgvegetplace, 1},
    {"is_fruit1", &TLevelData::upgfruit1, 1},
    {"is_fruit2", &TLevelData::upgfruit2, 1},
    {"is_mc_prod1", &TLevelData::upgvegetprod1, 1},
    {"is_mc_prod2", &TLevelData::upgvegetprod2, 1},
    {"is_ml_prod1", &TLevelData::upggarnishprod1, 1},
    {"is_ml_prod2", &TLevelData::upggarnishprod2, 1},
    {"is_ml_prod3", &TLevelData::upggarnishprod3, 1},
    {"is_mr_prod1", &TLevelData::upgmeatprod1, 1},
    {"is_mr_prod2", &TLevelData::upgmeatprod2, 1},
    {"is_mr_prod3", &TLevelData::upgmeatprod3, 1},
    {"is_souse1", &TLevelData::upgsouse1, 1},
    {"is_souse2", &TLevelData::upgsouse2, 1},
    {"is_chili", &TLevelData::upgchili, 2},
    {"is_jukebox", &TLevelData::upgjukebox, 2},
    {"is_heater", &TLevelData::upgheater, 2},
    {"is_meat_chopper", &TLevelData::upgmeatchopper, 2},
    {"is_phone", &TLevelData::phone, 1},
    {"is_mc_freshbox", &TLevelData::upgmcfreshbox, 1},
    {"is_ml_bakeware", &TLevelData::upgstovesafeflames, 1},
    {"is_mr_bakeware", &TLevelData::upgmrbakeware, 1},
};

void InitLevelRecord() {
    TUserData*  progress = TUserData::GetInstance();
    TLevelData& level = progress->mLevel;
    // Set before the bell is carried over below, which compares with it and copies it.
    level.apprenticeNeeded = XmlInt(progress->mLevelElem, "apprentice_points", TLevelData::kNoApprentice);
    level.apprenticeCollected = 0;
    level.apprenticeRatio = 0;
    // A world begins anew. What the level itself was left with is for the one after it.
    if (progress->mLevelInWorld > 1) {
        const TLevelData& before = progress->mPrevLevel;
        level.RaiseUpgrades(before);
        // The test for more than 0 keeps a level that needed no points from counting as ready,
        // since 0 collected would reach 0 needed.
        const bool isBellReady =
            before.apprenticeNeeded > 0 && before.apprenticeCollected >= before.apprenticeNeeded;
        // Readiness is carried over, not the points: 25 collected of 20 before, with 30 needed
        // now, starts at 30. If the new level has no apprentice, the count stays 0.
        if (isBellReady && level.apprenticeNeeded != TLevelData::kNoApprentice)
            level.apprenticeCollected = level.apprenticeNeeded;
    }
    for (const auto& [name, value, best] : kFlags) {
        const int lent = XmlInt(progress->mLevelElem, name);
        // A number above the limit is dropped, not cut down: "is_coffee" of 3 changes nothing.
        // Otherwise the better one wins, so an owned 2 stays 2 when 1 is lent.
        if (lent <= best) level.*value = std::max(level.*value, lent);
    }
    // These two kitchens always have a meat grinder; the shop has better ones only for those who own one.
    if (const eWorld world = progress->GetWorld(); world == kWorldLogRide || world == kWorldTreeTop)
        for (int TLevelData::*value : {&TLevelData::upgmeatchopper, &TLevelData::upgmeatplace})
            level.*value = std::max(level.*value, 1);
}

// Gives an empty list when the level is null or has no "places". Child elements are taken in file
// order whatever their name, and those after the sixth are ignored.
std::vector<TLevelPlace> GetLevelPlaces(const TiXmlElement* level) {
    constexpr size_t         kMostPlaces = 6; // three tables
    std::vector<TLevelPlace> places;
    const TiXmlElement*      list = level ? level->FirstChildElement("places") : nullptr;
    const TiXmlElement*      place = list ? list->FirstChildElement() : nullptr;
    for (; place && places.size() < kMostPlaces; place = place->NextSiblingElement()) {
        // The file's types are one higher than the colour numbers, so type 3 becomes colour 2.
        // Results outside the range from red to turquoise become kColorNone, and the place itself
        // is kept.
        const int color = XmlInt(place, "type") - 1;
        places.push_back({{XmlInt(place, "x"), XmlInt(place, "y")},
                          color >= kColorRed && color <= kColorTurquoise ? color : int(kColorNone)});
    }
    return places;
}
