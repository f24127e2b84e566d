/*
 * Keeps 624 words of state, renews them as a block and hands them out one at a time, scrambled.
 * Seeding leaves the index at the end, so the next draw renews the block first. The same seed and
 * the same order of calls repeat the same numbers.
 */
#include "engine/core/random.h"

#include <algorithm>

namespace OV51 {

TRandom::TRandom() {
    static constexpr uint32_t kDefaultSeed[] = {0xd4c4cf4b, 0x3e2019a7, 0xe6489797, 0x5746fcb5};
    SeedArray(kDefaultSeed, 4);
}

void TRandom::Seed(uint32_t seed) {
    mState[0] = seed;
    for (int i = 1; i < kWords; ++i)
        mState[i] = 1812433253u * (mState[i - 1] ^ mState[i - 1] >> 30) + uint32_t(i);
    mIndex = kWords;
}

void TRandom::SeedArray(const uint32_t* words, int count) {
    Seed(19650218u);
    if (count < 1) return;

    int        i = 1;
    const auto previous = [&] { return mState[i - 1] ^ mState[i - 1] >> 30; };
    const auto step = [&] {
        if (++i < kWords) return;
        mState[0] = mState[kWords - 1];
        // Word 0 takes the last word's value before i returns to 1, since previous() reads word 0
        // there.
        i = 1;
    };
    for (int k = 0; k < std::max(kWords, count); ++k, step())
        mState[i] = (mState[i] ^ previous() * 1664525u) + words[k % count] + uint32_t(k % count);
    for (int k = 1; k < kWords; ++k, step()) mState[i] = (mState[i] ^ previous() * 1566083941u) - uint32_t(i);
    mState[0] = 0x80000000u;
}

uint32_t TRandom::Rand32() {
    if (mIndex >= kWords) {
        for (int i = 0; i < kWords; ++i) {
            const uint32_t pair = (mState[i] & 0x80000000u) | (mState[(i + 1) % kWords] & 0x7fffffffu);
            // Renewed in place and in ascending order: from i = 227 on, the word 397 places ahead
            // is one already renewed.
            mState[i] = mState[(i + 397) % kWords] ^ pair >> 1 ^ (pair & 1 ? 0x9908b0dfu : 0);
        }
        mIndex = 0;
    }
    uint32_t y = mState[mIndex++];
    y ^= y >> 11;
    y ^= y << 7 & 0x9d2c5680u;
    y ^= y << 15 & 0xefc60000u;
    return y ^ y >> 18;
}

int TRandom::RandRange(int low, int high) {
    // Two draws give 27 and 26 bits, together a 53-bit fraction below 1. For 1 to 6, a fraction of
    // 0.5 gives 1 + 3 = 4.
    const double a = Rand32() >> 5, b = Rand32() >> 6;
    const double part = (a * 67108864.0 + b) / 9007199254740992.0;
    return int(low + static_cast<long long>(part * (double(high) - low + 1)));
}

float TRandom::RandFloat() {
    // A little more than 2^32, or the largest draw would be rounded up to 1.
    return float(Rand32() * (1.0 / 4294967424.0));
}

} // namespace OV51
