#include "tools/synthesiser/mixer.h"

#include "tools/synthesiser/filter.h"
#include "tools/synthesiser/voice.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Synthesiser {

namespace {

constexpr int   kLead = 200;          // samples of silence that let the encoder meet a hard start
constexpr float kNoteLoudness = -15;  // dB
constexpr float kHighestPeak = 0.79f; // -2 dB: the decoder may overshoot a little
constexpr float kSharpest = 15; // dB that an effect's peak may stand above its loudness: many play at once

// Eight echoes that feed each other, each a little darker than before.
class TRoom {
public:
    explicit TRoom(float ringSeconds) {
        constexpr std::array<int, 8> kLengths = {1123, 1289, 1447, 1613, 1787, 1951, 2129, 2311};
        for (size_t i = 0; i < mEchoes.size(); ++i) {
            mEchoes[i].line.resize(size_t(kLengths[i]));
            mEchoes[i].loss = std::pow(0.001f, float(kLengths[i]) / (ringSeconds * kRate));
        }
    }

    void Add(const TStereo& in, TStereo* out) {
        for (size_t n = 0; n < in.Length(); ++n) {
            std::array<float, 8> heard;
            for (size_t i = 0; i < 8; ++i) {
                TEcho& echo = mEchoes[i];
                echo.dark += 0.55f * (echo.line[echo.position] - echo.dark);
                heard[i] = echo.dark * echo.loss;
            }
            if (out) {
                out->left[n] += 0.35f * (heard[0] - heard[2] + heard[4] - heard[6]);
                out->right[n] += 0.35f * (heard[1] - heard[3] + heard[5] - heard[7]);
            }
            for (size_t half = 1; half < 8; half *= 2) { // mixes all with all and keeps their energy
                for (size_t i = 0; i < 8; ++i) {
                    if (i & half) continue;
                    const float a = heard[i], b = heard[i | half];
                    heard[i] = (a + b) * 0.70710678f;
                    heard[i | half] = (a - b) * 0.70710678f;
                }
            }
            for (size_t i = 0; i < 8; ++i) {
                TEcho& echo = mEchoes[i];
                echo.line[echo.position] = heard[i] + (i % 2 ? in.right[n] : in.left[n]);
                echo.position = (echo.position + 1) % echo.line.size();
            }
        }
    }

private:
    struct TEcho {
        std::vector<float> line;
        size_t             position = 0;
        float              loss = 0, dark = 0;
    };
    std::array<TEcho, 8> mEchoes;
};

// How loud an ear finds it, in dB: the mean of the parts that are not quiet, or for a short sound its loudest
// fifth of a second. High tones count for more and very low ones for nothing.
float MeasureLoudness(const TStereo& sound, bool isLoop) {
    std::vector<float> power(sound.Length());
    for (const std::vector<float>* channel : {&sound.left, &sound.right}) {
        std::vector<float> weighted = *channel, high = *channel;
        TFilter            shelf, low;
        shelf.HighPass(high.data(), int(high.size()), 1500, 0.7f);
        for (size_t i = 0; i < high.size(); ++i) weighted[i] += 0.58f * high[i];
        low.HighPass(weighted.data(), int(weighted.size()), 60, 0.6f);
        for (size_t i = 0; i < high.size(); ++i) power[i] += weighted[i] * weighted[i];
    }

    const size_t       window = size_t(kRate * (isLoop ? 0.4f : 0.2f));
    std::vector<float> levels;
    for (size_t start = 0; start < power.size(); start += window / 4) {
        double sum = 0;
        for (size_t i = start; i < std::min(start + window, power.size()); ++i) sum += power[i];
        levels.push_back(float(sum / double(window)));
    }
    const float loudest = *std::max_element(levels.begin(), levels.end());
    if (!isLoop) return 10 * std::log10(loudest + 1e-12f);
    double sum = 0;
    int    count = 0;
    for (const float level : levels) {
        if (level < loudest * 0.01f) continue;
        sum += level;
        ++count;
    }
    return 10 * std::log10(float(sum / count) + 1e-12f);
}

// Makes all instruments equally loud, so that a track's level alone tells how far it stands in front.
float EvenOut(const TInstrument& instrument) {
    TStereo note;
    note.left = note.right = PlayVoice(instrument, 60, 0.4f, 1);
    return std::pow(10.0f, (kNoteLoudness - MeasureLoudness(note, false)) / 20);
}

// Rounds off the few peaks that stand out. It works sample by sample, so a loop stays one.
float SoftenPeak(float sample, float highest) {
    const float knee = 0.63f * highest, size = std::fabs(sample);
    if (size <= knee) return sample;
    return std::copysign(knee + (highest - knee) * std::tanh((size - knee) / (highest - knee)), sample);
}

// Cuts off the silence behind a sound and lets its last hundredth of a second fade.
void TrimEnd(TStereo* sound) {
    size_t end = sound->Length();
    while (end > 0 && std::max(std::fabs(sound->left[end - 1]), std::fabs(sound->right[end - 1])) < 0.0006f)
        --end;
    const size_t fade = size_t(kRate / 50);
    end = std::min(sound->Length(), end + fade);
    sound->left.resize(end);
    sound->right.resize(end);
    for (size_t i = 0; i < std::min(fade, end); ++i) {
        const float level = float(i) / float(fade);
        sound->left[end - 1 - i] *= level;
        sound->right[end - 1 - i] *= level;
    }
}

} // namespace

TStereo Mix(const TScore& score) {
    const size_t length = size_t(std::lround((score.length + (score.isLoop ? 0 : score.room + 4)) * kRate));
    TStereo      sound(length), toRoom(length);
    std::map<std::string, float> gains;
    for (const TNote& note : score.notes) {
        const std::string& name = note.track->instrument;
        const auto         instrument = score.instruments.find(name);
        if (instrument == score.instruments.end()) throw TSourceError("no instrument " + name);
        if (!gains.count(name)) gains[name] = EvenOut(instrument->second);
        const std::vector<float> samples = PlayVoice(instrument->second, note.pitch, note.length, note.force);

        const float  angle = (note.track->pan + 1) * 0.78539816f;
        const float  level = note.track->level * gains[name];
        const float  left = std::cos(angle) * level, right = std::sin(angle) * level;
        const float  reverb = note.track->reverb;
        const size_t start = size_t(note.time * kRate) + (score.isLoop ? 0 : kLead);
        for (size_t i = 0; i < samples.size(); ++i) {
            size_t at = start + i;
            if (at >= length) {
                if (!score.isLoop) break;
                at %= length;
            }
            sound.left[at] += samples[i] * left;
            sound.right[at] += samples[i] * right;
            toRoom.left[at] += samples[i] * left * reverb;
            toRoom.right[at] += samples[i] * right * reverb;
        }
    }

    TFilter lowLeft, lowRight; // low notes in a room are only a rumble
    lowLeft.HighPass(toRoom.left.data(), int(length), 180, 0.7f);
    lowRight.HighPass(toRoom.right.data(), int(length), 180, 0.7f);
    TRoom room(score.room);
    if (score.isLoop) room.Add(toRoom, nullptr); // the room still rings from the last time round
    room.Add(toRoom, &sound);

    const float gain = std::pow(10.0f, (score.loudness - MeasureLoudness(sound, score.isLoop)) / 20);
    const float highest = score.isLoop
                              ? kHighestPeak
                              : std::min(kHighestPeak, std::pow(10.0f, (score.loudness + kSharpest) / 20));
    for (std::vector<float>* channel : {&sound.left, &sound.right}) {
        for (float& sample : *channel) sample = SoftenPeak(sample * gain, highest);
    }
    if (!score.isLoop) TrimEnd(&sound);
    return sound;
}

} // namespace Synthesiser
