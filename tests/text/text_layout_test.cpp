/*
 * Tests how marked-up text is divided into lines and runs, placed, shrunk, scrolled and searched
 * for links, all without drawing. The fixture provides a font of squares in which each letter is
 * 10 wide at a line height of 20, so the expected positions can be reckoned by hand. Make lays out
 * a text in that font, and Lines turns the result back into strings for comparison.
 */
#include "engine/files/file.h"
#include "engine/text/mvec_font.h"
#include "engine/text/text_graphic.h"
#include "engine/text/text_layout.h"
#include "engine/text/text_markup.h"
#include "tests/support/temp_folder.h"
#include "tests/text/test_font.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class TextLayout : public testing::Test {
protected:
    TextLayout() {
        mFolder.Write("assets/fonts/squares.mvec", MakeTestFont(U"W abcdefghi<-3"));
        // The default font has one letter more, é, so a text can show when it falls back to this
        // font.
        mFolder.Write("assets/fonts/default.mvec", MakeTestFont(U"W abcdefghi<-3é"));
        TFile::ScanForResources();
    }

    // The lines as they show, their runs divided by bars
    static std::vector<std::string> Lines(const TTextGraphic& graphic) {
        // Runs hold positions among the characters of the whole text, not among its bytes or
        // within their line, and the last position is included.
        const std::u32string     text = GetCharacters(graphic.GetText());
        std::vector<std::string> lines;
        for (const TTextLine& line : graphic.GetLines()) {
            str shown;
            for (const TTextRun& run : line.runs) {
                if (&run != &line.runs[0]) shown += "|";
                for (int i = run.first; i <= run.last; ++i) shown += int(text[size_t(i)]);
            }
            lines.push_back(shown.to_string());
        }
        return lines;
    }
    static TTextGraphic Make(const char* text, unsigned width, unsigned height = 100, unsigned flags = 0) {
        return TTextGraphic(text, width, height, flags, "fonts/squares.mvec", 20, {0, 0, 0, 1});
    }
    using TLines = std::vector<std::string>;

    TTempFolder mFolder;
    TFontData   mFonts;
};

} // namespace

// Seven letters need 70 and the two free pixels, so "abc def" fits a width of 72 but not 71. With
// its hyphen "ab cd" needs 62; at 52 the hyphen has no room, and the break moves back to the
// space. A hyphen that is not used stays hidden but still divides the run.
TEST_F(TextLayout, BreaksLines) {
    // Ten pixels a letter, and one free at each end
    const struct {
        const char* text;
        unsigned    width, flags;
        TLines      lines;
    } cases[] = {
        {"abc def ghi", 72, 0, {"abc def", "ghi"}},
        {"abc def ghi", 71, 0, {"abc", "def", "ghi"}},
        {"abc def ghi", 71, TTextGraphic::kNoWrap, {"abc def ghi"}},
        {"abcdef", 42, 0, {"abcd", "ef"}}, // a long word breaks anywhere
        {"a bc def g", 82, TTextGraphic::kEvenLines, {"a bc", "def g"}},
        {"i abcdefg hi", 82, TTextGraphic::kEvenLines, {"i", "abcdefg", "hi"}}, // no word is broken for it
        {"ab", 3, 0, {"a", "b"}},                                               // one letter a line at least
        {"ab cd\u00ADef", 62, 0, {"ab cd\u00AD", "ef"}},                        // the hyphen shows
        {"ab cd\u00ADef", 52, 0, {"ab", "cd|ef"}},                              // it would not fit there
        {"ab cd\u00ADef", 200, 0, {"ab cd|ef"}},
        {"a<BR>b</p>c\nd", 200, 0, {"a", "b", "c\n", "d"}},
        {"a <b>bc</b> de", 200, 0, {"a |bc| de"}},
        {"a <bold>bc", 200, 0, {"a |bc"}},
        {"a<wobble>b", 200, 0, {"a|b"}},
        {"a \\<3 <3", 200, 0, {"a \\<3 <3"}}, // a '<' that nothing closes is a letter
        {"a<center>b</center>c", 200, 0, {"a", "b", "c"}},
        {"ab <b>cd</b> ef", 52, 0, {"ab |cd", "ef"}},
        {"ab <b>cd ef</b>", 42, 0, {"ab", "cd", "ef"}}, // what the tag began goes on in the next line
    };
    for (const auto& c : cases)
        EXPECT_EQ(Lines(Make(c.text, c.width, 100, c.flags)), c.lines) << c.text << " in " << c.width;
}

TEST_F(TextLayout, PlacesRuns) {
    // é comes from the default font, ж from none, and the line breaks at the soft hyphen.
    const TTextGraphic text =
        Make("aéb<b>c</b>\u0436\\<3<BR pad='4'>ab ab\u00ADab", 62, 100, TTextGraphic::kCenter);
    EXPECT_EQ(Lines(text), (TLines{"a|é|b|c|ж\\<3", "ab ab\u00AD", "ab"}));

    const TTextLine& first = text.GetLines()[0];
    // A line of 20 and the 4 of the break's pad.
    EXPECT_EQ(first.height, 24);
    // The first run also takes in the free pixel on the left and so ends at 11. In the last, the
    // unknown letter and the backslash take no room, which leaves 20 for the two characters after
    // them.
    const int starts[] = {0, 11, 21, 31, 41}, ends[] = {11, 21, 31, 41, 61};
    for (size_t i = 0; i < first.runs.size(); ++i) {
        EXPECT_EQ(first.runs[i].startX, starts[i]) << i;
        EXPECT_EQ(first.runs[i].endX, ends[i]) << i;
        EXPECT_EQ(first.runs[i].bold, i == 3);
        // Only é, which the text's own font lacks, names another font.
        EXPECT_EQ(first.runs[i].homeFont != nullptr, i == 1);
    }
    // The anchor is the middle of the width of 62, and 30.5 is half of the 61 that the runs take.
    EXPECT_EQ(first.anchor, 31);
    EXPECT_EQ(first.offset, -30.5f + 1.5f);

    TRect bounds;
    text.GetTextBounds(&bounds);
    EXPECT_EQ(bounds.top, 0);
    // Three lines, of 24, 20 and 20.
    EXPECT_EQ(bounds.bottom, 64);
}

TEST_F(TextLayout, ShrinksToFit) {
    // Two lines of 20 fit a box of 40; a lower box takes smaller letters, which may then need fewer lines.
    EXPECT_EQ(Make("abc def", 42, 40, TTextGraphic::kAutoShrink).GetLineHeight(), 20u);
    const TTextGraphic shrunk = Make("abc def", 42, 39, TTextGraphic::kAutoShrink);
    // Two lines of 20 are one too high for 39, while two of 19 take 38.
    EXPECT_EQ(shrunk.GetLineHeight(), 19u);
    EXPECT_EQ(shrunk.GetLineCount(), 2);
    // Nothing fits this box, and the shrinking ends at a height of 1 instead of going down to 0.
    EXPECT_EQ(Make("abc def", 4, 1, TTextGraphic::kAutoShrink).GetLineHeight(), 1u);
}

TEST_F(TextLayout, FindsLinksAndScrolls) {
    TTextGraphic text = Make("a<a id='One' color=\"ff0000\">bc</a>d<br><a id=\"Bob's Two\">e", 100, 30);
    // The first letter spans x from 1 to 11 and the link begins after it, so 15 is on the link and
    // 5 beside it. The second line begins at y = 20.
    const TPoint onFirst = {15, 10}, beside = {5, 10}, onSecond = {5, 25};
    EXPECT_EQ(text.Pick(onFirst), "One");
    EXPECT_EQ(text.Pick(beside), "");
    EXPECT_EQ(text.Pick(onSecond), "Bob's Two");
    // Tells whether the link under the pointer has changed: yes on reaching it, no while staying
    // there, and yes again when the pointer leaves, which null stands for.
    EXPECT_TRUE(text.Rollover(&onFirst));
    EXPECT_FALSE(text.Rollover(&onFirst));
    EXPECT_TRUE(text.Rollover(nullptr));

    // Two lines of 20 in a box of 30: only one fits whole, so there is one line to scroll.
    EXPECT_EQ(text.GetMaxScroll(), 1);
    text.mScroll = 1;
    EXPECT_EQ(text.Pick(beside), "Bob's Two");
    // Scrolling counts in lines, so half a line moves the second one up to y = 10, between the two
    // points tried here.
    text.mScroll = 0.5f;
    EXPECT_EQ(text.Pick({5, 9}), "");
    EXPECT_EQ(text.Pick({5, 11}), "Bob's Two");
    // The tags go, but a '<' that nothing closes stays as a letter.
    EXPECT_EQ(TTextGraphic::stripHTMLTags("a<b>c</b> < d"), "ac < d");
}

TEST_F(TextLayout, SurvivesStrangeMarkup) {
    // Opens 200 tags within each other and then closes twice as many, so that the nesting is both
    // very deep and closed more often than it was opened.
    str deep;
    for (int i = 0; i < 100; ++i) deep += "<font size='30'><center>";
    for (int i = 0; i < 200; ++i) deep += "</font></center>";
    const std::string longTag = "<a id='" + std::string(200, 'x') + "'>b";
    // Among these are numbers too large for an integer, one that is no number, an overlong link
    // name, and markup characters standing alone.
    for (const str& text :
         {deep + "a", str(longTag), str("<font size='-99999999999'>a"), str("<font size='99999'>ab c"),
          str("<tab pos='99999999999'>a<tab><cursor>"), str("<outline size='1e30'>a<outline size='nan'>b"),
          str("<"), str("\\"), str("\u00AD"), str("a\u00AD")}) {
        const TTextGraphic graphic(text, 50, 50, 0, "fonts/squares.mvec", 20, {});
        // Even a text with nothing to show must have a line.
        EXPECT_GE(graphic.GetLineCount(), 1) << text.get_utf8();
    }
}
