/*
 * Writes scores as text, reads them into notes and mixes some of them into samples. The tests of
 * reading compare times, pitches and messages; the tests of mixing measure the wave itself, at the
 * seam of a loop and at its beginning, end and peaks.
 */
#include "tests/support/temp_folder.h"
#include "tools/synthesiser/mixer.h"
#include "tools/synthesiser/voice.h"

#include <gtest/gtest.h>

namespace Synthesiser {

class SynthesiserTest : public testing::Test {
protected:
    TScore Read(const std::string& text) {
        mFolder.Write("score.txt", "instrument pipe\n wave sine\ninstrument drum\n noise decay=0.1\n" + text);
        return TScore("tune", {"score.txt"});
    }
    // Empty when the score is read without an error, so a mistake that goes unnoticed fails the
    // search for its message.
    std::string Complaint(const std::string& text) {
        try {
            Read(text);
        } catch (const TSourceError& error) {
            return error.what();
        }
        return "";
    }

    OV51::TTempFolder mFolder;
};

// At tempo 120 a beat lasts half a second and a bar of two beats one second. Over F the pattern
// plays root and fifth, 53 and 60, and over G7 55 and 62. Section B takes the chords of A two
// semitones higher, so * sounds all of G at or above 48: 50, 55 and 59. The rest after it still
// counts, which makes four seconds. The nonsense in the other sound does no harm, as only "tune"
// is asked for.
TEST_F(SynthesiserTest, ScoresSayWhatIsPlayedWhen) {
    const TScore                         score = Read("sound other\n nonsense\n"
                                                                              "sound tune tempo=120 bar=2\n"
                                                                              "track low pipe low=48 gate=1 loose=0\n"
                                                                              "pattern oom 1:1 5:1\n"
                                                                              "section A\n chords F | G7\n low = oom\n"
                                                                              "section B like=A shift=2\n low *:2 r:2\n"
                                                                              "play A B\n");
    std::vector<std::pair<float, float>> notes;
    for (const TNote& note : score.notes) notes.emplace_back(note.time, note.pitch);
    const std::vector<std::pair<float, float>> expected = {{0, 53}, {0.5f, 60}, {1, 55}, {1.5f, 62},
                                                           {2, 50}, {2, 55},    {2, 59}};
    EXPECT_EQ(notes, expected);
    EXPECT_FLOAT_EQ(score.length, 4);
}

// What stands before "end" repeats through the two bars of C, giving four times 48, and the rest
// fills the last bar with the fifth of F, 60. The second A starts over and ends in the same way.
TEST_F(SynthesiserTest, ARepeatedLineHasALastBarOfItsOwn) {
    const TScore       score = Read("sound tune bar=2\n track low pipe low=48\n"
                                          "section A\n chords C | C | F\n low = 1:1 end 5:2\nplay A A\n");
    std::vector<float> pitches;
    for (const TNote& note : score.notes) pitches.push_back(note.pitch);
    EXPECT_EQ(pitches, (std::vector<float>{48, 48, 48, 48, 60, 48, 48, 48, 48, 60}));
}

TEST_F(SynthesiserTest, MistakesAreNamedWithTheirPlace) {
    const struct {
        const char *text, *complaint;
    } cases[] = {
        {"sound tune\n pipe c5:1 d | e\n", "pipe: bar 1 ends at beat 2"},
        {"sound tune\n pipe c5:1 h\n", "not a note: h"},
        {"sound tune\n flute c5\n", "score.txt:6: unknown word: flute"},
        {"instrument horn\n wave saw lowpas=200\n", "score.txt:6: unknown option: lowpas"},
        {"sound tune\n chords C | Hm\n", "not a note: Hm"},
        {"sound tune\n chords C\n pipe c5:5\n", "longer than its chords"},
        {"sound another\n pipe c5\n", "there is no sound tune"},
    };
    for (const auto& [text, complaint] : cases)
        EXPECT_NE(Complaint(text).find(complaint), std::string::npos) << Complaint(text);
}

// The last note rings over the end of the loop. Its sound must go on at the start, in level and in phase.
TEST_F(SynthesiserTest, ALoopHasNoSeam) {
    // At tempo 60 the rest and the note take half a second each, so the loop is one second long.
    const TStereo loop = Mix(Read("instrument bell\n partials 1:1:3\n"
                                  "sound tune tempo=60 loop room=1\n bell r:0.5 c5:0.5\n"));
    ASSERT_EQ(loop.Length(), size_t(kRate));
    // The second difference: near zero where the wave runs on smoothly, large at a jump or a kink.
    // The index wraps, so samples on both sides of the seam can be compared.
    const auto bend = [&](size_t i) { // of the wave around a sample
        const auto at = [&](size_t n) { return loop.left[n % loop.Length()]; };
        return std::fabs(at(i) - 2 * at(i + 1) + at(i + 2));
    };
    float usual = 0;
    for (size_t i = 30000; i < 40000; ++i) usual = std::max(usual, bend(i));
    // The score has a rest here, so any sound must come from the note ringing over the end.
    // Without this, a silent start could pass the check of the seam.
    EXPECT_GT(std::fabs(loop.left[100]) + std::fabs(loop.left[120]), 0.01f);
    for (size_t i = loop.Length() - 3; i < loop.Length() + 3; ++i) EXPECT_LE(bend(i), usual * 1.1f);
}

// The peak must lie between 0.5 and 0.8, so the sound is neither lost nor near the limit of 1,
// even with the accented x! in the middle.
TEST_F(SynthesiserTest, SoundsBeginAndEndInSilenceAndNeverClip) {
    const TStereo sound = Mix(Read("sound tune loudness=0\n drum x:0.1 x!:0.1 x:0.1\n"));
    EXPECT_EQ(sound.left.front(), 0);
    EXPECT_EQ(sound.right.back(), 0);
    EXPECT_LT(sound.Length(), size_t(kRate));
    const auto [lowest, highest] = std::minmax_element(sound.left.begin(), sound.left.end());
    EXPECT_GT(*highest, 0.5f);
    EXPECT_LT(std::max(-*lowest, *highest), 0.8f);
}

} // namespace Synthesiser
