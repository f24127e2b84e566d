/*
 * Works out medals from the stored level records each time it is asked, and keeps nothing itself.
 * IsMedalEarned picks a rule, a range of levels and a threshold; CountEvenings applies the rule to
 * the records of both game modes.
 */
#include "game/progress/medals.h"

#include "game/progress/user_data.h"

#include <algorithm>

namespace {

using TRule = bool (*)(const TLevelData&);

bool IsWon(const TLevelData& level) {
    return level.levelhighscore > 0;
}

bool HasStar(const TLevelData& level) {
    return level.expertcollected != 0;
}

bool IsAllServed(const TLevelData& level) {
    // Without any customers the zero losses would prove nothing, hence the check of the total.
    return IsWon(level) && level.customerstotal > 0 && level.customerslostontable == 0 &&
           level.customerslostonqueue == 0 && level.customerslostondrivethrough == 0 && level.carslost == 0;
}

// Levels count from 1, and world 0 means all of them. World 2 starts right after the last level of
// world 1. A level that meets the rule in both modes still counts once, because the two results
// are joined by ||.
int CountEvenings(const TUserData& progress, TRule rule, bool asExpert = false, int world = 0) {
    const int first = world ? (world - 1) * TUserData::kLevelsInWorld + 1 : 1;
    const int last = world ? world * TUserData::kLevelsInWorld : TUserData::kLevels;
    int       count = 0;
    for (int level = first; level <= last; ++level) {
        const auto holds = [&](TUserData::EGameMode mode) {
            return rule(progress.mBlocks[mode].levels[size_t(level)]);
        };
        count += holds(TUserData::kExpert) || (!asExpert && holds(TUserData::kStory));
    }
    return count;
}

} // namespace

bool IsMedalEarned(EMedal medal, const TUserData& progress) {
    constexpr int kAll = TUserData::kLevelsInWorld;
    switch (medal) {
    case kMedalFirstEvening:
        return CountEvenings(progress, IsWon) >= 1;
    case kMedalShip:
    case kMedalLogRide:
    case kMedalHauntedHouse:
        // Turns the medal into its world: kMedalHauntedHouse gives 3 - 1 + 1 = 3. The three medals
        // must therefore stay in a row, in the order of the worlds.
        return CountEvenings(progress, IsWon, false, medal - kMedalShip + 1) == kAll;
    case kMedalAllServed:
        return CountEvenings(progress, IsAllServed) >= 1;
    case kMedalTenStars:
        return CountEvenings(progress, HasStar) >= 10;
    case kMedalThirtyStars:
        return CountEvenings(progress, HasStar) >= 30;
    case kMedalExpertShip:
        return CountEvenings(progress, IsWon, true, 1) == kAll;
    case kMedalExpertFair:
        return CountEvenings(progress, IsWon, true) >= 30;
    default:
        return false;
    }
}
