#pragma once

#include "tools/synthesiser/recipe.h"

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

namespace Synthesiser {

struct TTrack {
    std::string instrument;
    float       level = 1, pan = 0, reverb = 0;
    float       low = 48;             // where the tones of chords lie
    float       gate = 0.95f;         // how much of its length a note sounds
    float       strum = 0, loose = 0; // seconds between a chord's notes; seconds off the beat
};

struct TNote {
    const TTrack* track;
    float         time, length; // seconds
    float         pitch;        // as MIDI counts them
    float         force;        // 1 is normal
};

// One sound or piece of music as its source describes it: the notes in time and what plays them.
// bundle/sounds/README.md describes the language.
class TScore {
public:
    // Reads what stands before the first sound of each file, and the sound of this name.
    TScore(const std::string& name, const std::vector<std::string>& fileNames);

    std::vector<TNote>                 notes;
    std::map<std::string, TInstrument> instruments;
    float                              length = 0; // seconds, without what rings on
    bool                               isLoop = false;
    float                              loudness = 0;
    float                              room = 0; // seconds that it rings

private:
    using TWords = std::vector<std::string>;
    struct TChord {
        float            beat = 0;
        int              root = 0, bass = 0;
        std::vector<int> tones; // above the root
    };
    struct TSection {
        std::vector<TChord>           chords;
        float                         beats = 0; // 0: as long as its longest track
        std::map<std::string, TWords> lines;
        float                         shift = 0, level = 1;
    };

    void   ReadFile(const std::string& name, const std::string& fileName);
    void   ReadLine(const TWords& words);
    void   ReadSection(const TWords& words);
    void   ReadChords(const TWords& words);
    void   PlaySection(const std::string& name);
    void   PlayLine(const std::string& trackName, const TSection& section, float* sectionBeats);
    void   PlayNote(const std::string& text, const TTrack& track, const TSection& section, float beat,
                    float beats);
    TWords Expand(const TWords& words) const;
    std::vector<float> Pitches(const std::string& text, const TTrack& track, const TSection& section,
                               float beat);
    static TChord      ParseChord(const std::string& text);
    float              TimeOf(float beat) const;

    std::map<std::string, TTrack>   mTracks;
    std::map<std::string, TWords>   mPatterns;
    std::map<std::string, TSection> mSections;
    std::string                     mInstrument, mSection; // being read
    TWords                          mOrder;
    std::set<std::string>           mFresh; // lines that are written anew in their section
    float                           mTempo = 60, mBar = 4, mSwing = 0.5f, mShift = 0;
    float                           mStart = 0; // beats before the section being played
    int                             mOctave = 5;
    uint32_t                        mRandom = 1;
};

} // namespace Synthesiser
