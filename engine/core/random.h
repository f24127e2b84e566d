#pragma once

#include <cstdint>

namespace OV51 {

// The published MT19937 generator. Two that nobody seeded give the same numbers.
class TRandom {
public:
    TRandom();

    void     Seed(uint32_t seed);
    void     SeedArray(const uint32_t* words, int count);
    uint32_t Rand32();
    int      RandRange(int low, int high); // both ends included
    float    RandFloat();                  // 0 up to, never reaching, 1

private:
    static constexpr int kWords = 624;

    uint32_t mState[kWords];
    int      mIndex = kWords + 1;
};

} // namespace OV51
