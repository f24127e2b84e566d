/*
 * Reads the text that describes one layer of an instrument. TLayer::Parse sorts the words into
 * partials, a wave form and options, and TOptions hands the options out as numbers or as curves
 * over time. Reading an option removes it, so what is left at the end must be a mistake in the
 * source. Bad text ends in a TSourceError.
 */
#include "tools/synthesiser/recipe.h"

#include <algorithm>
#include <cmath>
#include <sstream>

namespace Synthesiser {

namespace {

const std::map<std::string, TLayer::ESource> kSources = {
    {"partials", TLayer::kPartials}, {"string", TLayer::kString},   {"wave", TLayer::kWave},
    {"noise", TLayer::kNoise},       {"crackle", TLayer::kCrackle}, {"bubbles", TLayer::kBubbles}};

const std::string kVowels = "uoaei"; // from dark to bright; a vowel is its position here

// An empty text gives no parts and a separator at the very end adds none, but two in a row give an
// empty part between them.
std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream       stream(text);
    for (std::string part; std::getline(stream, part, separator);) parts.push_back(part);
    return parts;
}

// The harmonics of the plain wave forms, or those that the source lists: "1,.5,.3"
std::vector<float> ParseHarmonics(const std::string& text) {
    std::vector<float> harmonics;
    // Digits, dots and commas alone make a list; anything else, a minus sign included, is taken
    // for the name of a wave form.
    if (text.find_first_not_of("0123456789.,") == std::string::npos) {
        for (const std::string& level : Split(text, ',')) harmonics.push_back(ParseNumber(level));
        return harmonics;
    }
    const bool isOdd = text == "square" || text == "triangle";
    if (text != "sine" && text != "saw" && !isOdd) throw TSourceError("no such wave: " + text);
    for (int n = 1; n <= (text == "sine" ? 1 : 120); ++n) {
        const float sign = text == "triangle" && n % 4 == 3 ? -1.0f : 1.0f;
        const float level = text == "triangle" ? sign / float(n * n) : 1 / float(n);
        // Even harmonics are stored as zeros, because the position tells the number. A square
        // gives 1, 0, 1/3, 0, 1/5 and a triangle 1, 0, -1/9, 0, 1/25.
        harmonics.push_back(isOdd && n % 2 == 0 ? 0 : level);
    }
    return harmonics;
}

} // namespace

float ParseNumber(const std::string& text) {
    size_t      used = 0;
    const auto  slash = text.find('/');
    const float number = [&] {
        try {
            return std::stof(text.substr(0, slash), &used);
        } catch (const std::exception&) {
            // stof throws on text without a number and on one too large for a float; both become
            // the error that main reports.
            throw TSourceError("not a number: " + text);
        }
    }();
    // The number must reach up to the slash or the end, so "3x" is refused.
    if (used != std::min(slash, text.size())) throw TSourceError("not a number: " + text);
    // The right side is read first: "3/2" is 1.5, but "8/4/2" is 8 / (4 / 2) = 4.
    return slash == std::string::npos ? number : number / ParseNumber(text.substr(slash + 1));
}

TCurve::TCurve(const std::string& text) {
    float time = 0;
    for (std::string point : Split(text, '>')) {
        const auto slash = point.find('/');
        // Behind the slash stands the time since the previous point, so "1>.5/.1>0/.3" has points
        // at 0, 0.1 and 0.4 seconds. A value in a curve therefore cannot be a fraction.
        if (slash != std::string::npos) time += ParseNumber(point.substr(slash + 1));
        point = point.substr(0, slash);
        if (!point.empty() && point.back() == 'x') {
            // One x on any point marks the whole curve.
            mFollowsNote = true;
            point.pop_back();
        }
        // A single vowel letter stands for its position: "a>i/.5" moves from 2 to 4 in half a
        // second.
        const auto vowel = point.size() == 1 ? kVowels.find(point) : std::string::npos;
        mPoints.push_back({time, vowel != std::string::npos ? float(vowel) : ParseNumber(point)});
    }
    if (mPoints.empty()) throw TSourceError("a value is missing");
}

float TCurve::At(float seconds) const {
    for (size_t i = 1; i < mPoints.size(); ++i) {
        const TPoint &from = mPoints[i - 1], &to = mPoints[i];
        // Strictly less, so that two points at the same time make a jump: "1>0/.1>1" falls to 0
        // and is back at 1 from 0.1 seconds on, without dividing by the zero between them. After
        // the last point its value holds.
        if (seconds < to.time) {
            return from.value + (to.value - from.value) * (seconds - from.time) / (to.time - from.time);
        }
    }
    return mPoints.back().value;
}

float TCurve::SweepAt(float seconds) const {
    for (size_t i = 1; i < mPoints.size(); ++i) {
        const TPoint &from = mPoints[i - 1], &to = mPoints[i];
        if (seconds < to.time) {
            // Equal times give equal ratios, as the ear hears pitch: halfway from 100 to 400 is
            // 200, where At gives 250. Both values must be above zero.
            return from.value *
                   std::pow(to.value / from.value, (seconds - from.time) / (to.time - from.time));
        }
    }
    return mPoints.back().value;
}

float TCurve::Highest() const {
    float highest = mPoints[0].value;
    // The points are enough, since neither At nor SweepAt rises above the two ends of a stretch.
    for (const TPoint& point : mPoints) highest = std::max(highest, point.value);
    return highest;
}

void TOptions::Add(const std::string& word) {
    const auto equals = word.find('=');
    // If an option is given twice, the last one counts.
    mValues[word.substr(0, equals)] = equals == std::string::npos ? "1" : word.substr(equals + 1);
}

std::string TOptions::Text(const char* key, const char* fallback) {
    const auto found = mValues.find(key);
    if (found == mValues.end()) return fallback;
    std::string text = found->second;
    // Taking the value out is what lets CheckAllKnown find leftovers; a second read of the same
    // key would get the fallback.
    mValues.erase(found);
    return text;
}

float TOptions::Number(const char* key, float fallback) {
    const std::string text = Text(key, "");
    return text.empty() ? fallback : ParseNumber(text);
}

TCurve TOptions::Curve(const char* key, float fallback) {
    const std::string text = Text(key, "");
    return text.empty() ? TCurve(fallback) : TCurve(text);
}

void TOptions::CheckAllKnown() const {
    if (!mValues.empty()) throw TSourceError("unknown option: " + mValues.begin()->first);
}

bool TLayer::IsSource(const std::string& word) {
    return kSources.count(word) != 0;
}

TLayer TLayer::Parse(const std::vector<std::string>& words) {
    TLayer layer;
    // at() throws something other than TSourceError for an unknown word, so ask IsSource first.
    layer.source = kSources.at(words[0]);

    TOptions options;
    for (size_t i = 1; i < words.size(); ++i) {
        if (words[i].find('=') != std::string::npos) {
            options.Add(words[i]);
        } else if (layer.source == kPartials) {
            const std::vector<std::string> parts = Split(words[i], ':');
            if (parts.size() != 3) throw TSourceError("a partial is ratio:level:decay, not " + words[i]);
            // Each part may be a fraction: "3/2:.5:1" has the ratio 1.5.
            layer.partials.push_back({ParseNumber(parts[0]), ParseNumber(parts[1]), ParseNumber(parts[2])});
        } else if (layer.source == kWave) {
            layer.harmonics = ParseHarmonics(words[i]);
        } else {
            throw TSourceError("unknown word: " + words[i]);
        }
    }
    if (layer.source == kPartials && layer.partials.empty()) throw TSourceError("no partials");
    if (layer.source == kWave && layer.harmonics.empty()) throw TSourceError("a wave needs its form");

    layer.level = options.Curve("level", 1);
    layer.pitch = options.Curve("pitch", 0);
    layer.lowpass = options.Curve("lowpass", 0);
    layer.highpass = options.Curve("highpass", 0);
    layer.bandpass = options.Curve("bandpass", 0);
    // The fallback is -1 because 0 is already a vowel, u.
    layer.vowel = options.Curve("vowel", -1);
    layer.q = options.Number("q", 0.7f);
    layer.drive = options.Number("drive", 0);
    layer.attack = options.Number("attack", 0.002f);
    layer.decay = options.Number("decay", layer.source == kString ? 2.0f : 0.0f);
    layer.sustain = options.Number("sustain", 0);
    // Needs decay and sustain, so they are read before it. A string with its usual decay of 2 and
    // no sustain gets release 0; noise without a decay gets 0.12.
    const bool ringsOn = layer.source == kPartials || (layer.decay > 0 && layer.sustain == 0);
    layer.release = options.Number("release", ringsOn ? 0 : 0.12f);
    layer.frequency = options.Number("frequency", 0);
    layer.ratio = options.Number("ratio", 1);
    layer.reeds = options.Number("reeds", 1);
    layer.detune = options.Number("detune", 0);
    layer.vibrato = options.Number("vibrato", 0);
    layer.vibratoRate = options.Number("vibrato_rate", 5.5f);
    layer.vibratoDelay = options.Number("vibrato_delay", 0.15f);
    layer.tremolo = options.Number("tremolo", 0);
    layer.tremoloRate = options.Number("tremolo_rate", 5);
    layer.pick = options.Number("pick", 0.2f);
    layer.bright = options.Number("bright", 0.4f);
    layer.rate = options.Number("rate", 20);
    layer.low = options.Number("low", 300);
    layer.high = options.Number("high", 900);
    // Must stay behind the last read: an option fetched after it would be reported as unknown.
    options.CheckAllKnown();
    return layer;
}

} // namespace Synthesiser
