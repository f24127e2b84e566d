/*
 * Turns the text source of a sound into a list of timed notes. The constructor first reads the
 * files, which fills the tables of instruments, tracks, patterns and sections, and only then plays
 * the sections in their order. The tracks of a section run word by word from the same start,
 * mStart, which moves on when they are done. Positions stay in beats until a note is made, where
 * tempo and swing turn them into seconds. Mistakes are thrown as TSourceError, and file and line
 * or section and track are added on the way up.
 */
#include "tools/synthesiser/score.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>

namespace Synthesiser {

namespace {

// Lengths like 1/3 don't add up exactly in floats, so positions are compared with this much play.
constexpr float kTolerance = 0.001f; // beats

// Semitones above the root. The order counts: Pitches takes the second entry for step 3 of the
// chord, the third for step 5 and the fourth, if there is one, for step 7.
const std::map<std::string, std::vector<int>> kChordKinds = {
    {"", {0, 4, 7}},          {"m", {0, 3, 7}},        {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
    {"maj7", {0, 4, 7, 11}},  {"6", {0, 4, 7, 9}},     {"m6", {0, 3, 7, 9}}, {"dim", {0, 3, 6, 9}},
    {"m7b5", {0, 3, 6, 10}},  {"aug", {0, 4, 8}},      {"sus4", {0, 5, 7}},  {"9", {0, 4, 10, 14}},
    {"7sus4", {0, 5, 7, 10}}, {"add9", {0, 4, 7, 14}}, {"5", {0, 7, 12}}};

// Reads a note's name, "c", "f#" or "bb", from a position on.
int ParseNoteName(const std::string& text, size_t* position) {
    constexpr int kNames[7] = {9, 11, 0, 2, 4, 5, 7};
    const char    name = char(std::tolower(*position < text.size() ? text[*position] : 0));
    if (name < 'a' || name > 'g') throw TSourceError("not a note: " + text);
    int pitch = kNames[name - 'a'];
    // The first letter is taken already, so in "bb" the second b is a flat: 11 - 1 = 10. The
    // result may leave 0 to 11: "cb" gives -1, which puts cb5 right below c5.
    for (++*position; *position < text.size(); ++*position) {
        if (text[*position] == '#') {
            ++pitch;
        } else if (text[*position] == 'b') {
            --pitch;
        } else {
            break;
        }
    }
    return pitch;
}

// Moves a pitch by octaves into the twelve semitones from low on. std::fmod keeps the sign of its
// first argument, hence the second round: for low 55 and pitch 0, -55 leaves -7, plus 12 is 5, and
// the result is 60.
float FoldUpFrom(float low, float pitch) {
    return low + std::fmod(std::fmod(pitch - low, 12.0f) + 12, 12.0f);
}

} // namespace

TScore::TScore(const std::string& name, const std::vector<std::string>& fileNames) {
    for (const std::string& fileName : fileNames) ReadFile(name, fileName);
    if (mSections.empty()) throw TSourceError("there is no sound " + name);
    if (mOrder.empty()) mOrder.push_back("");
    for (const std::string& section : mOrder) PlaySection(section);
    length = TimeOf(mStart);
    if (notes.empty()) throw TSourceError("no notes in " + name);
}

void TScore::ReadFile(const std::string& name, const std::string& fileName) {
    std::ifstream file(fileName);
    if (!file) throw TSourceError("can't open " + fileName);
    bool isOurs = true;
    int  number = 0;
    for (std::string line; std::getline(file, line);) {
        ++number;
        std::istringstream stream(line);
        TWords             words;
        for (std::string word; stream >> word && word[0] != '#';) words.push_back(word);
        if (words.empty()) continue;
        if (words[0] == "sound") isOurs = words.size() > 1 && words[1] == name;
        if (!isOurs) continue;
        try {
            ReadLine(words);
        } catch (const TSourceError& error) {
            throw TSourceError(fileName + ":" + std::to_string(number) + ": " + error.what());
        }
    }
}

// The order of the tests matters. The branches after the check for a second word use words[1]
// without asking again. Names of tracks are tried last, so a track that is called like a keyword
// can't be given notes.
void TScore::ReadLine(const TWords& words) {
    const std::string& first = words[0];
    TOptions           options;
    const auto         readOptions = [&](size_t from) {
        for (size_t i = from; i < words.size(); ++i) options.Add(words[i]);
    };
    if (TLayer::IsSource(first)) {
        if (mInstrument.empty()) throw TSourceError("a source outside an instrument");
        instruments[mInstrument].layers.push_back(TLayer::Parse(words));
    } else if (first == "chords") {
        ReadChords(words);
    } else if (first == "play") {
        mOrder.insert(mOrder.end(), words.begin() + 1, words.end());
    } else if (words.size() < 2) {
        throw TSourceError("'" + first + "' alone says nothing");
    } else if (first == "instrument") {
        mInstrument = words[1];
        instruments[mInstrument] = {};
    } else if (first == "sound") {
        readOptions(2);
        mTempo = options.Number("tempo", 60);
        mBar = options.Number("bar", 4);
        mSwing = options.Number("swing", 0.5f);
        mShift = options.Number("shift", 0);
        isLoop = options.Number("loop", 0) != 0;
        // The defaults of loudness and room depend on isLoop, so loop has to be read before them.
        loudness = options.Number("loudness", isLoop ? -20.0f : -17.0f);
        room = options.Number("room", isLoop ? 1.3f : 0.5f);
        options.Number("vary", 0); // the game's to read, in its table of sounds
        options.Number("rest", 0);
        options.CheckAllKnown();
        // Marks the sound as found: the constructor takes a lack of sections to mean that there is
        // no such sound.
        mSections[""];
    } else if (first == "track") {
        if (words.size() < 3) throw TSourceError("a track needs a name and an instrument");
        readOptions(3);
        TTrack track;
        track.instrument = words[2];
        track.level = options.Number("level", 1);
        track.pan = options.Number("pan", 0);
        track.reverb = options.Number("reverb", 0.15f);
        track.low = options.Number("low", 55);
        track.gate = options.Number("gate", 0.95f);
        track.strum = options.Number("strum", 0);
        track.loose = options.Number("loose", 0.004f);
        options.CheckAllKnown();
        mTracks[words[1]] = track;
    } else if (first == "pattern") {
        // Kept as written and expanded only when a line is played, so a pattern may use one that
        // is defined further down.
        mPatterns[words[1]] = TWords(words.begin() + 2, words.end());
    } else if (first == "section") {
        ReadSection(words);
    } else if (mTracks.count(first) || instruments.count(first)) {
        // An instrument's name serves as a track too, made on first use. Its low is the 48 of
        // TTrack, not the 55 of a track line.
        if (!mTracks.count(first)) mTracks[first] = {.instrument = first, .reverb = 0.1f, .loose = 0};
        TWords& line = mSections[mSection].lines[first];
        if (mFresh.insert(mSection + " " + first).second) line.clear(); // not what "like" brought along
        line.insert(line.end(), words.begin() + 1, words.end());
    } else {
        throw TSourceError("unknown word: " + first);
    }
}

void TScore::ReadSection(const TWords& words) {
    TOptions options;
    for (size_t i = 2; i < words.size(); ++i) options.Add(words[i]);
    mSection = words[1];
    TSection          section;
    const std::string model = options.Text("like", "");
    if (!model.empty()) {
        if (!mSections.count(model)) throw TSourceError("no section " + model);
        // A copy of the model as far as it has been read; lines added to the model later don't
        // reach this section.
        section = mSections[model];
    }
    // Both build on the model: shift=3 on a model with shift 2 gives 5, and levels multiply.
    section.shift += options.Number("shift", 0);
    section.level *= options.Number("level", 1);
    options.CheckAllKnown();
    mSections[mSection] = section;
}

TScore::TChord TScore::ParseChord(const std::string& text) {
    TChord     chord;
    size_t     position = 0;
    const auto slash = text.find('/');
    chord.root = chord.bass = ParseNoteName(text, &position);
    const auto kind =
        kChordKinds.find(text.substr(position, slash == std::string::npos ? slash : slash - position));
    if (kind == kChordKinds.end()) throw TSourceError("no such chord: " + text);
    chord.tones = kind->second;
    if (slash != std::string::npos) {
        position = slash + 1;
        chord.bass = ParseNoteName(text, &position);
    }
    return chord;
}

// "G | Am D7 |": the chords of a bar share it evenly.
void TScore::ReadChords(const TWords& words) {
    TSection& section = mSections[mSection];
    if (mFresh.insert(mSection + " chords").second) {
        section.chords.clear();
        section.beats = 0;
    }
    std::vector<TChord> bar;
    // Runs one past the last word, so that the last bar is closed even without a "|" behind it.
    for (size_t i = 1; i <= words.size(); ++i) {
        if (i < words.size() && words[i] != "|") {
            bar.push_back(ParseChord(words[i]));
            continue;
        }
        if (bar.empty()) continue;
        for (size_t n = 0; n < bar.size(); ++n) {
            // In bars of 4, "G | Am D7 |" puts G on beat 0, Am on 4 and D7 on 6. Beats grow along
            // the list, which the search in Pitches relies on.
            bar[n].beat = section.beats + mBar * float(n) / float(bar.size());
            section.chords.push_back(bar[n]);
        }
        section.beats += mBar;
        bar.clear();
    }
}

// Swing gives the first half of a beat the share mSwing of its time and the second half the rest;
// whole beats stay in place. With swing 0.6 at tempo 120, beat 2.5 becomes 2.6 and lies at 1.3 s.
// Swing 0.5 changes nothing.
float TScore::TimeOf(float beat) const {
    const float whole = std::floor(beat), part = beat - whole;
    const float swung = part < 0.5f ? part * 2 * mSwing : mSwing + (part - 0.5f) * 2 * (1 - mSwing);
    return (whole + swung) * 60 / mTempo;
}

void TScore::PlaySection(const std::string& name) {
    const auto found = mSections.find(name);
    if (found == mSections.end()) throw TSourceError("no section " + name);
    const TSection& section = found->second;
    float           beats = section.beats;
    for (const auto& [track, words] : section.lines) {
        try {
            PlayLine(track, section, &beats);
        } catch (const TSourceError& error) {
            throw TSourceError("section '" + name + "', " + track + ": " + error.what());
        }
    }
    mStart += beats;
}

TScore::TWords TScore::Expand(const TWords& words) const {
    TWords expanded;
    for (const std::string& word : words) {
        const auto pattern = mPatterns.find(word);
        if (pattern == mPatterns.end()) {
            expanded.push_back(word);
        } else {
            const TWords inner = Expand(pattern->second);
            expanded.insert(expanded.end(), inner.begin(), inner.end());
        }
    }
    return expanded;
}

// A line that starts with "=" repeats up to the section's end, and what follows "end" is played
// once in the last bar. With 16 beats in bars of 4, "= a b end c" repeats a and b up to beat 12
// and then plays c.
void TScore::PlayLine(const std::string& trackName, const TSection& section, float* sectionBeats) {
    const TTrack& track = mTracks.at(trackName);
    TWords        words = Expand(section.lines.at(trackName));
    const bool    repeats = !words.empty() && words[0] == "=";
    if (repeats) words.erase(words.begin());
    const auto   end = repeats ? std::find(words.begin(), words.end(), "end") : words.end();
    // Copied before the erase below, which drops these words and makes the iterator end invalid.
    const TWords last(end == words.end() ? end : end + 1, words.end()); // the section's last bar
    words.erase(end, words.end());
    if (words.empty()) return;
    const float until = section.beats - (last.empty() ? 0 : mBar);

    // Octave and length carry over from note to note, but start afresh here, so a line doesn't
    // inherit them from the track played before it.
    mOctave = 5;
    float      beat = 0, beats = 1;
    int        bar = 1;
    const auto play = [&](const TWords& line) {
        for (const std::string& word : line) {
            // The address tells the repeated words from the last bar, which has to play beyond
            // until. A repeat may stop in the middle of its words, but a note begun before that
            // point keeps its full length.
            if (repeats && &line == &words && beat > until - kTolerance) break;
            if (word == "|") {
                // The distance to the nearest multiple of a bar: with bars of 4, beat 7 is 1 away
                // from 8 and fails, while two whole bars before one "|" pass.
                const float off = std::fabs(beat - std::round(beat / mBar) * mBar);
                if (off > kTolerance) {
                    throw TSourceError("bar " + std::to_string(bar) + " ends at beat " +
                                       std::to_string(beat));
                }
                ++bar;
                continue;
            }
            const auto colon = word.find(':');
            const auto lengthEnd = word.find_first_of("!?", colon);
            if (colon != std::string::npos)
                beats = ParseNumber(word.substr(colon + 1, lengthEnd - colon - 1));
            PlayNote(word, track, section, beat, beats);
            beat += beats;
        }
    };
    do {
        const float before = beat;
        play(words);
        // A pass that takes no time would repeat forever.
        if (repeats && beat <= before && until > 0) throw TSourceError("nothing to repeat");
    } while (repeats && beat < until - kTolerance);
    play(last);

    if (section.beats == 0) {
        *sectionBeats = std::max(*sectionBeats, beat);
    } else if (beat > section.beats + kTolerance) {
        throw TSourceError("longer than its chords by " + std::to_string(beat - section.beats) + " beats");
    }
}

void TScore::PlayNote(const std::string& text, const TTrack& track, const TSection& section, float beat,
                      float beats) {
    const std::string name = text.substr(0, text.find_first_of(":!?"));
    float             force = section.level;
    // Only the last character counts, so the mark has to follow the length, as in "c5:2!".
    if (text.back() == '!') force *= 1.3f;
    if (text.back() == '?') force *= 0.7f;
    if (name == "r") return;
    // Who plays by heart leans on the first beat and steps lightly between the beats.
    if (std::fabs(std::remainder(beat, mBar)) < kTolerance) force *= 1.08f;
    // std::remainder measures from the nearest multiple, so beat 2.9999 is 0.0001 off and counts
    // as on the beat.
    if (std::fabs(std::remainder(beat, 1.0f)) > kTolerance) force *= 0.92f;

    const float start = TimeOf(mStart + beat);
    const float length = (TimeOf(mStart + beat + beats) - start) * track.gate;
    float       delay = 0;
    for (const float pitch : Pitches(name, track, section, beat)) {
        // The state starts from a fixed number, so the same source gives the same notes each time.
        // The upper 24 bits are the better ones of such a generator and fit a float exactly;
        // chance runs from 0 to just under 1.
        mRandom = mRandom * 1664525 + 1013904223;
        const float chance = float(mRandom >> 8) / float(1 << 24);
        // The note points into mTracks, so it must not outlive the score. Timing and force share
        // one chance: 0.5 leaves the force as it is, 0 takes 6% off.
        notes.push_back(
            {&track, start + delay + track.loose * chance, length, pitch, force * (0.94f + 0.12f * chance)});
        delay += track.strum;
    }
}

// "e5", "c4+e+g", a tone of the chord like "5", all of it "*", or "x" for what has one pitch only
std::vector<float> TScore::Pitches(const std::string& text, const TTrack& track, const TSection& section,
                                   float beat) {
    // Returned before the shifts are added, so transposing leaves it alone.
    if (text == "x") return {60};
    const TChord* chord = nullptr;
    for (const TChord& next : section.chords) {
        if (next.beat <= beat + kTolerance) chord = &next;
    }

    std::vector<float> pitches;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, '+');) {
        float octaves = 0;
        for (; !part.empty() && (part.back() == ',' || part.back() == '\''); part.pop_back()) {
            octaves += part.back() == ',' ? -12.0f : 12.0f;
        }
        if (part == "*" || (!part.empty() && std::isdigit(part[0]))) {
            if (!chord) throw TSourceError("there is no chord for " + text);
            if (part == "*") {
                for (const int tone : chord->tones) {
                    // Each tone is folded by itself, which gives the inversion that fits: C major
                    // from 55 on is 55, 60 and 64 once sorted.
                    pitches.push_back(FoldUpFrom(track.low, float(chord->root + tone)) + octaves);
                }
                std::sort(pitches.begin(), pitches.end());
                // A root right above its seventh grates; the bass has it anyway.
                for (size_t i = 1; i < pitches.size(); ++i) {
                    // The i-- makes the loop look at the same place again after the erase. Doubles
                    // go too, such as the octave in the chord "5", which folds onto the root.
                    if (pitches[i] - pitches[i - 1] < 1.5f) pitches.erase(pitches.begin() + long(i--));
                }
                continue;
            }
            // Steps count from 1 and go on past the octave: "10" gives number 9, which is step 2
            // one octave up.
            const int   number = int(ParseNumber(part)) - 1;
            const int   step = number % 7;
            const auto& tones = chord->tones;
            const int   intervals[7] = {
                  0, 2, tones[1], 5, tones.size() > 2 ? tones[2] : 7, 9, tones.size() > 3 ? tones[3] : 12};
            // Only the root is folded here, so higher steps may lie more than an octave above low,
            // unlike with "*". Over "C/g" with low 55, "1" is 55, while "3" builds on 60 and is
            // 64.
            const float root = FoldUpFrom(track.low, float(step == 0 ? chord->bass : chord->root));
            pitches.push_back(root + float(intervals[step] + number / 7 * 12) + octaves);
        } else {
            size_t    position = 0;
            const int name = ParseNoteName(part, &position);
            // An octave stays in force for the notes after it in the line; c5 is 0 + 12 * 6 = 72.
            if (position < part.size()) mOctave = int(ParseNumber(part.substr(position)));
            pitches.push_back(float(name + 12 * (mOctave + 1)) + octaves);
        }
    }
    // Added after the folding, so a shifted chord moves as a whole and may leave the octave above
    // low.
    for (float& pitch : pitches) pitch += section.shift + mShift;
    return pitches;
}

} // namespace Synthesiser
