#pragma once

class TUserData;

// What a cook can be proud of. The records of his evenings tell it, so whoever played before there were medals has earned
// them, too. The medals count from 0, as in the progress and in config/trophy.xml.
enum EMedal {
    kMedalFirstEvening = 0,
    kMedalShip = 1, // all evenings of that restaurant are won
    kMedalLogRide = 2,
    kMedalHauntedHouse = 3,
    kMedalAllServed = 4, // an evening that nobody left unserved
    kMedalTenStars = 5,  // evenings with three stars
    kMedalThirtyStars = 6,
    kMedalExpertShip = 7, // won as an expert
    kMedalExpertFair = 8, // thirty evenings as an expert
    kMedalCount = 9,
};

bool IsMedalEarned(EMedal medal, const TUserData& progress);
