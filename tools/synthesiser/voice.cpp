/*
 * Renders one note of an instrument to samples. PlayVoice lets each layer add itself to one
 * buffer; within a layer, a source makes the raw sound in steps of kStep samples, which then pass
 * the filters, the drive and the envelope in that order. Pitch, cutoffs and level are worked out
 * once per step, the envelope for each sample. A layer ends once it has stayed quiet for a while
 * or has reached kLongest. Random numbers are seeded from the note, so the same note comes out the
 * same each time.
 */
#include "tools/synthesiser/voice.h"

#include "tools/synthesiser/filter.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <memory>

namespace Synthesiser {

namespace {

constexpr int   kStep = 32;         // samples between two looks at the slow controls
constexpr float kSilence = 0.0001f; // -80 dB
constexpr float kLongest = 12;      // seconds
constexpr float kHighestPartial = 15000;
constexpr float kPi = 3.14159265f;

class TChance {
public:
    // The 1 keeps seed 0 from giving state 0, which the shifts in Next could never leave.
    explicit TChance(uint32_t seed)
        : mState(seed * 2654435761u + 1) {}
    float Next() { // -1 to 1
        mState ^= mState << 13;
        mState ^= mState >> 17;
        mState ^= mState << 5;
        return float(int32_t(mState)) / 2147483648.0f;
    }
    float Between(float low, float high) { return low * std::pow(high / low, Next() * 0.5f + 0.5f); }

private:
    uint32_t mState;
};

// exp(-6.9078) is 0.001, which is -60 dB, spread here over the samples of that time. The lower
// limit of 1 ms keeps a time of 0 from dividing by zero.
float FallOver(float seconds) { // the factor a sample that takes a level down by 60 dB in that time
    return std::exp(-6.9078f / (std::max(seconds, 0.001f) * kRate));
}

// What makes the raw sound of a layer. Relative frequency: 1 is the note's own.
class TSource {
public:
    virtual ~TSource() = default;
    // Adds to what the buffer holds and goes on where the last call stopped. AddLayer passes the
    // frequency in hertz, with bend and vibrato already in it.
    virtual void Add(float* samples, int count, float frequency) = 0;
};

class TPartials : public TSource {
public:
    TPartials(const TLayer& layer, float frequency) {
        // Decays shrink with the root of the frequency: at four times 261.6 Hz they are half as
        // long. The clamp holds the factor between about 0.26 and 2.1.
        const float higherDiesSooner = std::sqrt(261.6f / std::clamp(frequency, 60.0f, 4000.0f));
        for (const TLayer::TPartial& partial : layer.partials) {
            if (partial.ratio * frequency > kHighestPartial) continue;
            mPartials.push_back(
                {partial.ratio, partial.level, FallOver(partial.decay * higherDiesSooner), 0});
        }
    }
    void Add(float* samples, int count, float frequency) override {
        for (TPartial& partial : mPartials) {
            const float step = partial.ratio * frequency / kRate;
            for (int i = 0; i < count; ++i) {
                samples[i] += std::sin(2 * kPi * partial.phase) * partial.level;
                partial.level *= partial.fall;
                partial.phase += step;
                partial.phase -= std::floor(partial.phase);
            }
        }
    }

private:
    struct TPartial {
        float ratio, level, fall, phase;
    };
    std::vector<TPartial> mPartials;
};

// Reeds or pipes that are tuned a little apart read one cycle of the wave, which holds only the harmonics
// that fit under the highest frequency the note reaches.
class TWave : public TSource {
public:
    // The cycle has one sample more than kSize, which repeats the first, so that Add can
    // interpolate at the end without wrapping around.
    TWave(const TLayer& layer, float highestFrequency, TChance& chance)
        : mCycle(kSize + 1) {
        for (size_t n = 1; n <= layer.harmonics.size(); ++n) {
            const float level = layer.harmonics[n - 1];
            // Harmonics that are too high would fold back as false tones. If the note reaches 4000
            // Hz, the third at 12000 stays and the fourth at 16000 goes. The first is exempt from
            // this limit.
            if (level == 0 || (n > 1 && float(n) * highestFrequency > kHighestPartial)) continue;
            // A rotating pointer gives the sines of a whole cycle for two multiplications each.
            const double step = 2 * 3.141592653589793 * double(n) / kSize;
            const double turnX = std::cos(step), turnY = std::sin(step);
            double       x = 1, y = 0;
            for (float& sample : mCycle) {
                sample += level * float(y);
                const double next = x * turnX - y * turnY;
                y = x * turnY + y * turnX;
                x = next;
            }
        }
        const int reeds = std::max(1, int(layer.reeds));
        for (int i = 0; i < reeds; ++i) {
            // Runs from -1 to 1, so three reeds lie at -detune, 0 and +detune cents. A single reed
            // stays in tune.
            const float spread = reeds > 1 ? 2 * float(i) / float(reeds - 1) - 1 : 0;
            mReeds.push_back({std::exp2(spread * layer.detune / 1200), i ? chance.Next() * 0.5f + 0.5f : 0});
        }
        // Reeds out of step add up by power rather than by amplitude, so this keeps the loudness
        // about even whatever their number.
        mLevel = 1 / std::sqrt(float(reeds));
    }
    void Add(float* samples, int count, float frequency) override {
        for (TReed& reed : mReeds) {
            const float step = reed.ratio * frequency / kRate;
            for (int i = 0; i < count; ++i) {
                const float position = reed.phase * kSize;
                const int   index = int(position);
                const float part = position - float(index);
                samples[i] +=
                    mLevel * (mCycle[size_t(index)] * (1 - part) + mCycle[size_t(index) + 1] * part);
                reed.phase += step;
                reed.phase -= std::floor(reed.phase);
            }
        }
    }

private:
    static constexpr int kSize = 1024;
    struct TReed {
        float ratio, phase;
    };
    std::vector<float> mCycle;
    std::vector<TReed> mReeds;
    float              mLevel;
};

// A string as a delay line that loses its brightness each time round (Karplus and Strong's way).
class TString : public TSource {
public:
    TString(const TLayer& layer, float frequency, float force, TChance& chance) {
        const float bright = std::clamp(layer.bright * (0.6f + 0.4f * force), 0.0f, 1.0f);
        mDamping = 0.5f - 0.42f * bright;
        const float period = kRate / frequency - mDamping; // the damping itself takes that long
        // The line holds whole samples only; rest, from 0.3 to 1.3, is left to the tuning filter.
        // A period of 100.5 gives length 100, rest 0.5 and mTuning 1/3.
        const int   length = int(period - 0.3f);
        const float rest = period - float(length);
        mTuning = (1 - rest) / (1 + rest);
        // The loss for one round, not for one sample: the sound goes round frequency times a
        // second and falls by 60 dB in decay seconds.
        mLoss = std::exp(-6.9078f / (layer.decay * frequency));

        // A finger draws the string into a triangle; a harder one adds a scratch.
        mLine.resize(size_t(length));
        float mean = 0;
        for (int i = 0; i < length; ++i) {
            const float place = float(i) / float(length);
            const float triangle = place < layer.pick ? place / layer.pick : (1 - place) / (1 - layer.pick);
            mLine[size_t(i)] = triangle * 1.6f + chance.Next() * bright * 0.5f;
            mean += mLine[size_t(i)] / float(length);
        }
        // A constant offset would pass the averaging in Add untouched and go round with the sound.
        for (float& sample : mLine) sample -= mean;
    }
    // The pitch lies in the length of the line, which is fixed at the start, so bends and vibrato
    // don't reach a string.
    void Add(float* samples, int count, float) override {
        for (int i = 0; i < count; ++i) {
            const float out = mLine[mPosition];
            samples[i] += out;
            const float damped = (out * (1 - mDamping) + mLast * mDamping) * mLoss;
            mLast = out;
            // An all-pass filter: it delays by the missing fraction of a sample without making any
            // frequency louder or softer.
            const float tuned = mTuning * (damped - mTunedOut) + mTunedIn;
            mTunedIn = damped;
            mTunedOut = tuned;
            mLine[mPosition] = tuned;
            mPosition = (mPosition + 1) % mLine.size();
        }
    }

private:
    std::vector<float> mLine;
    size_t             mPosition = 0;
    float              mDamping, mTuning, mLoss;
    float              mLast = 0, mTunedIn = 0, mTunedOut = 0;
};

class TNoise : public TSource {
public:
    explicit TNoise(TChance& chance)
        : mChance(chance) {}
    void Add(float* samples, int count, float) override {
        for (int i = 0; i < count; ++i) samples[i] += mChance.Next();
    }

private:
    // The generator belongs to AddLayer, which declares it before the source, so it outlives this
    // reference.
    TChance& mChance;
};

// Short bursts at random times, as hot fat throws them.
class TCrackle : public TSource {
public:
    TCrackle(const TLayer& layer, TChance& chance)
        : mChance(chance)
        , mLikely(layer.rate / kRate) {}
    void Add(float* samples, int count, float) override {
        for (int i = 0; i < count; ++i) {
            if (mChance.Next() * 0.5f + 0.5f < mLikely) {
                // The cube makes most bursts small: 0.5 gives 0.25, while the most is 2. A new
                // burst adds to what is left of the one before.
                const float size = std::fabs(mChance.Next());
                mLevel += size * size * size * 2;
            }
            samples[i] += mChance.Next() * mLevel;
            mLevel *= 0.985f;
        }
    }

private:
    TChance& mChance;
    float    mLikely;
    float    mLevel = 0;
};

// A bubble in water is a short tone that rises as the bubble comes up.
class TBubbles : public TSource {
public:
    TBubbles(const TLayer& layer, TChance& chance)
        : mChance(chance)
        , mLayer(layer) {}
    void Add(float* samples, int count, float) override {
        for (int i = 0; i < count; ++i) {
            if (mUntilNext-- <= 0) {
                const float frequency = mChance.Between(mLayer.low, mLayer.high);
                const float level = 0.4f + 0.6f * std::fabs(mChance.Next());
                // Low bubbles ring longer: one of 400 Hz takes 0.13 s to fall by 60 dB, one of
                // 4000 Hz only 0.04 s.
                mBubbles.push_back({0, frequency / kRate, 0, level, FallOver(0.03f + 40 / frequency)});
                mUntilNext = int(kRate / mLayer.rate * (1 + 0.9f * mChance.Next()));
            }
            for (TBubble& bubble : mBubbles) {
                bubble.rise = std::min(1.0f, bubble.rise + 0.01f);
                samples[i] += std::sin(2 * kPi * bubble.phase) * bubble.level * bubble.rise;
                bubble.phase += bubble.step;
                bubble.phase -= std::floor(bubble.phase);
                bubble.step *= 1.0003f;
                bubble.level *= bubble.fall;
            }
            // Only the oldest bubble is looked at, so one that fades sooner stays in the list
            // until those before it are gone.
            if (!mBubbles.empty() && mBubbles.front().level < kSilence) mBubbles.erase(mBubbles.begin());
        }
    }

private:
    struct TBubble {
        float phase, step, rise, level, fall;
    };
    TChance&             mChance;
    const TLayer&        mLayer;
    std::vector<TBubble> mBubbles;
    int                  mUntilNext = 0;
};

std::unique_ptr<TSource> CreateSource(const TLayer& layer, float frequency, float force, TChance& chance) {
    // The highest frequency that pitch curve and vibrato reach, in semitones and cents / 100. The
    // wave needs it before the first sample to choose its harmonics.
    const float highest = frequency * std::exp2((layer.pitch.Highest() + layer.vibrato / 100) / 12);
    switch (layer.source) {
    case TLayer::kPartials:
        return std::make_unique<TPartials>(layer, frequency);
    case TLayer::kString:
        return std::make_unique<TString>(layer, frequency, force, chance);
    case TLayer::kWave:
        return std::make_unique<TWave>(layer, highest, chance);
    case TLayer::kNoise:
        return std::make_unique<TNoise>(chance);
    case TLayer::kCrackle:
        return std::make_unique<TCrackle>(layer, chance);
    case TLayer::kBubbles:
        return std::make_unique<TBubbles>(layer, chance);
    }
    return nullptr;
}

// Up along a soft slope, down to the level that is held, and away once the key is let go.
class TEnvelope {
public:
    // Release 0 moves the letting go to kLongest, so the sound is left to end by itself. Decay 0
    // holds the full level, and so does a string, whose decay already works in its delay line.
    TEnvelope(const TLayer& layer, float length)
        : mAttack(std::max(layer.attack, 0.001f))
        , mLetGo(layer.release > 0 ? length : kLongest)
        , mSustain(layer.decay > 0 && layer.source != TLayer::kString ? layer.sustain : 1)
        , mFall(FallOver(layer.decay))
        , mRelease(FallOver(layer.release)) {}

    // Each call takes the falls one sample further, whatever time says. The release works during
    // the attack too, so a note shorter than its attack doesn't reach full level.
    float Next(float time) {
        if (time >= mLetGo) mReleased *= mRelease;
        if (time < mAttack) return mReleased * (0.5f - 0.5f * std::cos(kPi * time / mAttack));
        // The fall starts only after the attack. With sustain 0.4 and mFallen at 0.5, the level is
        // 0.4 + 0.6 * 0.5 = 0.7.
        const float level = mSustain + (1 - mSustain) * mFallen;
        if (mSustain < 1) mFallen *= mFall;
        return mReleased * level;
    }

private:
    const float mAttack, mLetGo, mSustain, mFall, mRelease;
    float       mFallen = 1, mReleased = 1;
};

void AddLayer(const TLayer& layer, float pitch, float length, float force, std::vector<float>* out) {
    const float note = layer.frequency > 0 ? layer.frequency : 440 * std::exp2((pitch - 69) / 12);
    // The ratio moves only the source; cutoffs that follow the note go by note itself.
    const float own = note * layer.ratio;
    // The same pitch and length draw the same random numbers. The source is part of the seed, so
    // that noise and crackle in one instrument draw different ones.
    TChance     chance(uint32_t(pitch * 64) + uint32_t(length * 1000) * 131 + uint32_t(layer.source));
    const auto  source = CreateSource(layer, own, force, chance);
    TEnvelope   envelope(layer, length);
    TFilter     lowpass, highpass, bandpass;
    TVowel      vowel;
    const float loudness = std::pow(force, 1.3f);
    const float softer = std::clamp(0.5f + 0.5f * force, 0.4f, 1.3f); // what is played softly is darker

    const auto cutoff = [&](const TCurve& curve, float time) {
        return curve.SweepAt(time) * (curve.FollowsNote() ? note : 1);
    };
    // The start of the last step that still sounded. Waiting 0.1 s beyond it keeps a short dip, as
    // from the tremolo, from ending the layer.
    float quietSince = 0;
    for (size_t start = 0;; start += kStep) {
        const float time = float(start) / kRate;
        if (time > kLongest || time - quietSince > 0.1f) break;

        float bend = layer.pitch.At(time);
        if (layer.vibrato > 0) {
            // After its delay the vibrato grows in over a quarter of a second.
            const float grown = std::clamp((time - layer.vibratoDelay) * 4, 0.0f, 1.0f);
            bend += grown * layer.vibrato / 100 * std::sin(2 * kPi * layer.vibratoRate * time);
        }
        float samples[kStep] = {};
        source->Add(samples, kStep, own * std::exp2(bend / 12));

        // 0 is a vowel too, so this filter is off only when its curve starts below 0.
        if (layer.vowel.At(0) >= 0) vowel.Run(samples, kStep, layer.vowel.At(time));
        if (layer.lowpass.IsSet())
            lowpass.LowPass(samples, kStep, cutoff(layer.lowpass, time) * softer, layer.q);
        if (layer.highpass.IsSet()) highpass.HighPass(samples, kStep, cutoff(layer.highpass, time), 0.7f);
        if (layer.bandpass.IsSet()) bandpass.BandPass(samples, kStep, cutoff(layer.bandpass, time), layer.q);

        float level = loudness * layer.level.At(time);
        if (layer.tremolo > 0) {
            level *= 1 - layer.tremolo * (0.5f - 0.5f * std::cos(2 * kPi * layer.tremoloRate * time));
        }
        // Layers differ in length: the buffer grows when this one is longer, and what the others
        // left in it stays.
        if (out->size() < start + kStep) out->resize(start + kStep);
        // A slow attack begins close to silence, which must not be taken for the end.
        bool isQuiet = time > layer.attack;
        for (int i = 0; i < kStep; ++i) {
            float sample = samples[i];
            // The drive comes before the envelope, so a fading note keeps its colour. Dividing by
            // tanh(1 + drive) leaves an input of 1 at 1.
            if (layer.drive > 0) sample = std::tanh(sample * (1 + layer.drive)) / std::tanh(1 + layer.drive);
            const float shape = envelope.Next(time + float(i) / kRate);
            sample *= shape * level;
            isQuiet = isQuiet && std::fabs(sample) < kSilence;
            (*out)[start + size_t(i)] += sample;
        }
        // Crackles and bubbles are silent between two of them.
        if (layer.source >= TLayer::kCrackle) isQuiet = envelope.Next(time) < kSilence;
        // For crackles and bubbles the envelope alone has decided, by a comparison that needs
        // these two to stay last in ESource.
        if (!isQuiet) quietSince = time;
    }
}

} // namespace

// The result is as long as the longest layer, and empty for an instrument without layers.
std::vector<float> PlayVoice(const TInstrument& instrument, float pitch, float length, float force) {
    std::vector<float> samples;
    for (const TLayer& layer : instrument.layers) AddLayer(layer, pitch, length, force, &samples);
    return samples;
}

} // namespace Synthesiser
