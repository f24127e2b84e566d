/*
 * Pins the generator's exact output, unseeded and seeded, because one changed or extra draw shifts
 * the numbers after it.
 */
#include "engine/core/random.h"

#include <gtest/gtest.h>

using namespace OV51;

TEST(Random, GivesThePublishedGeneratorsNumbers) {
    TRandom fresh;
    EXPECT_EQ(fresh.Rand32(), 3734551226u);
    EXPECT_EQ(fresh.Rand32(), 2527198112u);
    EXPECT_EQ(fresh.Rand32(), 2434004870u);

    TRandom ranged;
    EXPECT_EQ(ranged.RandRange(1, 100), 87);
    EXPECT_EQ(ranged.RandRange(1, 100), 57);
    // Both ends belong to the range: 1 can come up, and 3 to 3 gives 3.
    EXPECT_EQ(ranged.RandRange(1, 100), 1);
    EXPECT_EQ(ranged.RandRange(3, 3), 3);

    TRandom seeded;
    seeded.Seed(5489);
    uint32_t value = 0;
    for (int i = 0; i < 10000; ++i) value = seeded.Rand32();
    EXPECT_EQ(value, 4123659995u); // std::mt19937's guaranteed ten thousandth
}
