#pragma once

#include <map>
#include <stdexcept>
#include <string>
#include <vector>

namespace Synthesiser {

struct TSourceError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

float ParseNumber(const std::string& text); // "0.5" or "1/3"

// A value that moves over time: "300>1800/0.2>900/0.5" starts at 300, is 1800 after 0.2 s and 900 after
// another 0.5 s. Frequencies move along their logarithm, so that a sweep sounds even.
class TCurve {
public:
    TCurve(float value = 0)
        : mPoints{{0, value}} {}
    explicit TCurve(const std::string& text);

    float At(float seconds) const;
    float SweepAt(float seconds) const;
    bool  IsSet() const { return mPoints.size() > 1 || mPoints[0].value != 0; }
    float Highest() const;
    bool  FollowsNote() const { return mFollowsNote; } // "8x": times the note's frequency

private:
    struct TPoint {
        float time, value;
    };
    std::vector<TPoint> mPoints;
    bool                mFollowsNote = false;
};

// The words "key=value" of a line. Whoever reads the line asks for what it knows; what is left over is a
// mistake in the source.
class TOptions {
public:
    void        Add(const std::string& word);
    float       Number(const char* key, float fallback);
    TCurve      Curve(const char* key, float fallback);
    std::string Text(const char* key, const char* fallback);
    void        CheckAllKnown() const;

private:
    std::map<std::string, std::string> mValues;
};

// One source of sound with its envelope and filters. bundle/sounds/README.md tells what each option does.
struct TLayer {
    enum ESource { kPartials, kString, kWave, kNoise, kCrackle, kBubbles };
    struct TPartial {
        float ratio, level, decay;
    };

    static bool   IsSource(const std::string& word);
    static TLayer Parse(const std::vector<std::string>& words);

    ESource               source = kWave;
    std::vector<TPartial> partials;  // kPartials
    std::vector<float>    harmonics; // kWave

    TCurve level, pitch, lowpass, highpass, bandpass, vowel;
    float  q, drive;
    float  attack, decay, sustain, release; // seconds to silence; decay 0: holds; release 0: rings on
    float  frequency, ratio;                // frequency 0: the note's
    float  reeds, detune;
    float  vibrato, vibratoRate, vibratoDelay, tremolo, tremoloRate;
    float  pick, bright;    // kString
    float  rate, low, high; // kCrackle, kBubbles
};

struct TInstrument {
    std::vector<TLayer> layers;
};

} // namespace Synthesiser
