#pragma once

#include <vector>

// What a hand, a place or an order holds; everybody has his own copy. All zero: nothing.
//
// Ids below 100 are things by themselves. From 100 up an id is a dish: a plate and its components added up, one decimal
// digit for each kind, so that kPlate + kLeftProduct + kSauce2 is 2001100.
struct sPSItemInfo {
    enum EId {
        kNothing = 0,
        kPayment = 1, // of a guest who is ready to pay; nobody can hold it
        kDirtyGlass = 2,
        kDirtyPlate = 3,
        kSnack = 4,
        kCola = 5,
        kColaWithIce = 6,
        kCoffee = 7,
        kDessert = 9,
        kEmptyGlass = 10,
        kRawLeft = 12,  // for the deep fryer
        kRawRight = 15, // for the grill
        kBattered = 16, // kRawRight in batter, for the deep fryer again
        kBurntLeft = 19,
        kBurntRight = 22,
        kBurntBattered = 23,
        kPhoto = 36,
        kSalt = 50,
        kPepper = 51,
        kStrainer = 52,
        kPaddle = 53,

        kPlate = 100,
        kLeftProduct = 1000,
        kRightProduct = 10000,
        kBatteredProduct = 20000,
        kCenterProduct1 = 100000,
        kCenterProduct2 = 200000,
        kSauce1 = 1000000,
        kSauce2 = 2000000,
    };
    enum EPowerUp { kNoPowerUp = 0, kHearts = 1, kSpeed = 2 };

    int  chili = 0;           // 1, 2: hotter
    bool fromStation = false; // taken from a station while it was just right
    int  id = kNothing;
    int  powerUp = kNoPowerUp;
    int  quality = 0; // stars, 5 at most

    void AddQuality(int amount); // a negative one lowers it
    bool isDirty() const { return id == kDirtyGlass || id == kDirtyPlate; }
    bool operator==(const sPSItemInfo&) const = default;
};

// A dish's components in the order sauce, centre, right, left; never the plate. Things by themselves have none, unless
// they are asked for.
enum EPSComponents {
    kPSFoods = 0,
    kPSSauces = 1,
    kPSColas = 2,      // with ice or without
    kPSSideDishes = 4, // snack and dessert
};
std::vector<int> GetPSComponents(int id, unsigned with);
