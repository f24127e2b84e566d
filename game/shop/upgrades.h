#pragma once

#include "engine/core/str.h"
#include "game/data/level_data.h"

class TiXmlElement;

// What the shop can sell, by number: how it looks in the world that is played, what it costs there and what it changes.
// Prices and places are the world's own, for the story and for experts:
//
//   <shop ...>                                              "config/{world}/shop.xml", "shop_expert.xml"
//     <coffee cost="600" hint_label="shop_coffee" pos_x="790" pos_y="282" layer="165"/>     named by the tag
class TSHUpgrades {
public:
    enum EUpgrade {
        kQuillaSpeed = 0,
        kCookSpeed = 1,
        kCoffeeSpeed = 2,
        kCookPlace = 3,
        kFryer = 4,
        kFryerSpeed = 5,
        kSecondStove = 6,
        kThirdStove = 7,
        kStoveSpeed = 8,
        kCounters = 9, // never sold
        kJukebox = 10,
        kChili = 11,
        kCoffee = 12,
        kFloor = 13, // a choice of the next two, as are those below
        kWall = 16,
        kKitchenFloor = 19,
        kCarpet = 22,
        kChiliSpeed = 25,
        kJukeboxSpeed = 26,
        kGrinderSpeed = 27,
        kGrinderBowl = 28,
        kSecondWarmer = 29,
        kApprenticeTime = 30,
        kWarmer = 31,
        kFreshPlates = 32, // never sold
        kFreshBox = 33,
        kSafeFlames = 34,
        kSafeGrill = 35, // never sold
        kQuillaJuggles = 36,
        kSecondTap = 37,
        kDecoration1 = 38, // choices too
        kDecoration2 = 41,
        kDecoration3 = 44,
        kTapSpeed = 47,
        kCount = 48 // also: none
    };
    static constexpr int kNotForSale = 99999;

    struct TPictures { // their names; "" shows nothing
        OV51::str base, preview, bought;
        OV51::str icon, darkIcon;
    };
    static TPictures   GetPictures(int upgrade);
    static const char* GetTag(int upgrade);
    static bool        IsDecorative(int upgrade);
    static bool        IsCookSpeedLater(); // in this world she first gets a second place

    static const TiXmlElement* GetShopFile(); // its root, or null
    static const TiXmlElement* FindElement(int upgrade);
    static int                 GetCost(int upgrade); // kNotForSale also for what the file lacks

    static void      Apply(int upgrade, TLevelUpgrades& owned);
    static bool      IsStepTo(int upgrade, const TLevelUpgrades& before, const TLevelUpgrades& after);
    static OV51::str GetMetricName(int upgrade);
};
