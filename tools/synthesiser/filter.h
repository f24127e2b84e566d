#pragma once

namespace Synthesiser {

// A state-variable filter that stays stable while its frequency moves.
class TFilter {
public:
    void LowPass(float* samples, int count, float frequency, float q);
    void HighPass(float* samples, int count, float frequency, float q);
    void BandPass(float* samples, int count, float frequency,
                  float q); // its peak stays at the level of the input

private:
    void Tune(float frequency, float q);
    void Run(float input);

    float mA1 = 0, mA2 = 0, mA3 = 0, mK = 1;
    float mState1 = 0, mState2 = 0;
    float mBand = 0, mLow = 0;
};

// The three resonances of a mouth that sings a vowel: 0 u, 1 o, 2 a, 3 e, 4 i and what lies between.
class TVowel {
public:
    void Run(float* samples, int count, float vowel);

private:
    TFilter mFormants[3];
};

} // namespace Synthesiser
