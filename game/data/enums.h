/*
 * Defines the numbers for products, objects, directions, colours and worlds, with helpers that
 * turn worlds into sets and folder names. Text gets to these values through the FillTags
 * overloads, one for each tagged enum. As the numbers are also stored outside the program, a new
 * value belongs at the end of its enum and an old one keeps its number.
 */
#pragma once

#include "game/data/tags.h"

#include <concepts>

// What the whole game counts by. The numbers stand in saved data, configuration files and tutorials.

enum eProduct {
    kProductNone = 0,
    kProductCoffee = 1,
    kProductCola = 2,
    kProductIce = 3,
    kProductDessert = 4,
    kProductSnack = 5,
    kProductSouseWhite = 6,
    kProductSouseRed = 7,
    // The states of a food have no fixed order: potato runs raw, bad, done from 8 to 10, clam soup
    // raw, done, bad from 19 to 21. No fixed step leads from raw to done.
    kProductPotatoRaw = 8,
    kProductPotatoBad = 9,
    kProductPotato = 10,
    kProductMeatRaw = 11,
    kProductMeatBad = 12,
    kProductMeat = 13,
    kProductCutletRaw = 14,
    kProductCutletBad = 15,
    kProductCutlet = 16,
    kProductBreadForSoup = 17,
    kProductBreadForMeat = 18,
    kProductSoupClamRaw = 19,
    kProductSoupClam = 20,
    kProductSoupClamBad = 21,
    kProductSoupTomatoRaw = 22,
    kProductSoupTomato = 23,
    kProductSoupTomatoBad = 24,
    kProductSpaghettiRaw = 25,
    kProductSpaghettiBad = 26,
    kProductSpaghetti = 27,
    kProductMeatballsRaw = 28,
    kProductMeatballs = 29,
    kProductMeatballsBad = 30,
    kProductBrownEyes = 31,
    kProductGreenEyes = 32,
    kProductSaladGreen = 33,
    kProductSaladRed = 34,
    kProductOrangeJuice = 35,
    kProductGreenJuice = 36,
    kProductHam = 37,
    kProductLettuce = 38,
    kProductTomato = 39,
    kProductWhiteBread = 40,
    kProductBrownBread = 41,
    kProductRice = 42,
    kProductRiceRaw = 43,
    kProductRiceBad = 44,
    kProductDicedPorkRaw = 45,
    kProductDicedPorkBad = 46,
    kProductDicedPork = 47,
    kProductSkewer = 48,
    kProductKebabRaw = 49,
    kProductKebabBad = 50,
    kProductKebab = 51,
    kProductEggRaw = 52,
    kProductEggBad = 53,
    kProductEgg = 54,
    kProductBiscuit = 55,
    kProductBeans1Raw = 56,
    kProductBeans1Bad = 57,
    kProductBeans1 = 58,
    kProductBeans2Raw = 59,
    kProductBeans2Bad = 60,
    kProductBeans2 = 61,
    kProductDirtyPlate = 62,
    kProductDirtyGlass = 63,
};

enum eObjectID {
    kObjectNone = 0,
    kObjectQuilla = 1,
    kObjectApprentice = 2,
    kObjectCustomer = 3,
    kObjectCar = 4,
    kObjectCustomerGroup = 5,
    kObjectCustomerPlace = 6,
    kObjectCarPlace = 7,
    kObjectPhone = 8,
    kObjectJukebox = 9,
    kObjectSource = 10,
    kObjectStation = 11,
    kObjectTrigger = 12,
    kObjectButton = 13,
    // Shares the tag "cola" with kProductCola, which is 2; each enum fills a table of its own.
    kObjectCola = 14,
    kObjectChili = 15,
    kObjectMeatChopper = 16,
    kObjectMincedMeat = 17,
    kObjectStove = 18,
    kObjectGranny = 19,
    kObjectSimpleGranny = 20,
    kObjectPlace = 21,
    kObjectBlender = 22,
    kObjectTrashbin = 23,
    kObjectFoodHolder = 24,
    kObjectDishOfTheDay = 25,
    kObjectGrannyPrimus = 26,
    kObjectHelpCaller = 27,
    kObjectRoom = 28,
    kObjectCustomerQueue = 29,
    kObjectCloud = 30,
    kObjectCarCloud = 31,
    kObjectQualityRequest = 32,
};

// No value stands for none here: a zeroed direction is left.
enum eDirection { kDirectionLeft = 0, kDirectionRight = 1, kDirectionUp = 2, kDirectionDown = 3 };

enum eCustomerColor {
    kColorNone = 0,
    kColorRed = 1,
    kColorGreen = 2,
    kColorBlue = 3,
    kColorYellow = 4,
    kColorPurple = 5,
    kColorTurquoise = 6,
};

enum eBonus { kBonusHearts = 1, kBonusSpeed = 2 };

enum eExitReason { kExitWon = 1, kExitFailed = 2, kExitLeft = 3, kExitRestarted = 4 };

// The fixed type lets it hold any int though no value has a name.
enum eCustomer : int {}; // the type's number in the customer files

// The worlds in the order in which they open. Saved progress, levels and files number them from 1 on.
enum eWorld {
    kWorldPirateShip = 0,
    kWorldLogRide = 1,
    kWorldHauntedHouse = 2,
    kWorldSubmarine = 3,
    kWorldTreeTop = 4,
    kWorldGoldMine = 5,
};
// One more than the last world. It sizes the folder table, where a world without an entry would
// leave a null pointer.
constexpr int kWorldCount = 6;

// Some of them, for tables of what is where
class TWorlds {
public:
    // Sets one bit for each world: log ride and tree top give 1 << 1 | 1 << 4, that is 18. At
    // least one is needed, as a fold over | has no value for an empty list.
    constexpr TWorlds(std::same_as<eWorld> auto... worlds)
        : mBits(((1u << worlds) | ...)) {}
    // 18 >> 4 & 1 is 1, so tree top is in; 18 >> 2 & 1 is 0, so haunted house is not.
    constexpr bool Has(eWorld world) const { return mBits >> world & 1; }

private:
    unsigned mBits;
};

constexpr eWorld GetWorldByNumber(int number) {
    return eWorld(number - 1);
}
OV51::str GetWorldFolder(eWorld world); // "pirate_ship"; empty when there is no such world

void FillTags(TagTable<eProduct>* table);
void FillTags(TagTable<eObjectID>* table);
void FillTags(TagTable<eDirection>* table);
