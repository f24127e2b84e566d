/*
 * Filters sound in place with a two-pole filter whose low and band parts come out of one step. The
 * public methods each call Tune once and then Run for each sample, and differ in which part they
 * keep. The state outlives the call, so a sound may come in blocks, but each channel needs its own
 * filter.
 */
#include "tools/synthesiser/filter.h"

#include "tools/synthesiser/voice.h"

#include <algorithm>
#include <cmath>

namespace Synthesiser {

void TFilter::Tune(float frequency, float q) {
    // The tangent grows without bound towards half the sample rate, so the frequency stops short
    // of it.
    const float g = std::tan(3.14159265f * std::clamp(frequency, 15.0f, kRate * 0.45f) / kRate);
    mK = 1 / q;
    mA1 = 1 / (1 + g * (g + mK));
    mA2 = g * mA1;
    mA3 = g * mA2;
}

void TFilter::Run(float input) {
    const float v3 = input - mState2;
    mBand = mA1 * mState1 + mA2 * v3;
    mLow = mState2 + mA2 * mState1 + mA3 * v3;
    mState1 = 2 * mBand - mState1;
    mState2 = 2 * mLow - mState2;
}

void TFilter::LowPass(float* samples, int count, float frequency, float q) {
    Tune(frequency, q);
    for (int i = 0; i < count; ++i) {
        Run(samples[i]);
        samples[i] = mLow;
    }
}

void TFilter::HighPass(float* samples, int count, float frequency, float q) {
    Tune(frequency, q);
    for (int i = 0; i < count; ++i) {
        Run(samples[i]);
        // What is neither low nor band is high.
        samples[i] -= mK * mBand + mLow;
    }
}

void TFilter::BandPass(float* samples, int count, float frequency, float q) {
    Tune(frequency, q);
    for (int i = 0; i < count; ++i) {
        Run(samples[i]);
        samples[i] = mK * mBand;
    }
}

void TVowel::Run(float* samples, int count, float vowel) {
    constexpr float kFormants[5][3] = {
        {330, 800, 2300}, {480, 880, 2500}, {760, 1250, 2600}, {480, 1850, 2600}, {290, 2250, 3000}};
    constexpr float kLevels[3] = {1, 0.55f, 0.25f};
    constexpr int   kMost = 64;

    // Stopping at 3 keeps index + 1 inside the table; vowel 4 is then row 3 with part 1. Vowel 1.5
    // puts the first formant at 620, midway between 480 and 760.
    const int   index = std::clamp(int(vowel), 0, 3);
    const float part = std::clamp(vowel - float(index), 0.0f, 1.0f);
    float       sum[kMost] = {}, formant[kMost];
    count = std::min(count, kMost);
    for (int n = 0; n < 3; ++n) {
        std::copy_n(samples, count, formant);
        const float frequency = kFormants[index][n] + (kFormants[index + 1][n] - kFormants[index][n]) * part;
        mFormants[n].BandPass(formant, count, frequency, 5 + 2 * float(n));
        for (int i = 0; i < count; ++i) sum[i] += formant[i] * kLevels[n];
    }
    std::copy_n(sum, count, samples);
}

} // namespace Synthesiser
