/*
 * Tests the reading of vector fonts: the measures of a font made for the purpose and of the
 * built-in one, the answers for glyphs that do not exist, and the behaviour on damaged bytes,
 * whose outlines are also run through the glyph scanner.
 */
#include "engine/text/built_in_font.h"
#include "engine/text/glyph_scanner.h"
#include "tests/text/test_font.h"

#include <gtest/gtest.h>

#include <random>

using namespace OV51;

TEST(MvecFont, MeasuresItsGlyphs) {
    const TMvecFont font{str(MakeTestFont(U"Wab"))};
    // The font is sorted by character code, W before a before b, so b has index 2.
    EXPECT_EQ(font.GetGlyphIndex('b'), 2);
    EXPECT_EQ(font.GetGlyphAdvance(2), 10);
    EXPECT_EQ(font.GetAscent() + font.GetDescent(), 16);
    EXPECT_EQ(font.GetLeading(true) + font.GetLeading(false), 4);
    // The index of a missing character, the one just past the last glyph and one far off must all
    // give neutral values.
    for (const int absent : {font.GetGlyphIndex('c'), 3, 1000000}) {
        EXPECT_EQ(font.GetGlyphAdvance(absent), 0);
        EXPECT_EQ(font.GetGlyphScaleY(absent), 1);
        EXPECT_EQ(font.GetGlyphData(absent).begin, nullptr);
    }

    const TMvecFont builtIn(str(reinterpret_cast<const char*>(kBuiltInFont), kBuiltInFontSize));
    EXPECT_EQ(builtIn.GetGlyphCount(), 468);
    EXPECT_EQ(builtIn.GetGlyphScaleY(builtIn.GetGlyphIndex('a')), 1);
    EXPECT_LT(builtIn.GetGlyphScaleY(builtIn.GetGlyphIndex(0xC9)), 1); // É reaches above the line
}

// Fonts may be downloaded, so a damaged one must not lead anywhere beyond its own bytes.
TEST(MvecFont, SurvivesDamage) {
    const std::string image = MakeTestFont(U"Wabc");
    // The fixed seed makes each run damage the same bytes, so a failure can be repeated.
    std::mt19937      random(1);
    TGlyphScanner     scanner;
    for (int i = 0; i < 2000; ++i) {
        // Each fourth round also cuts the font at a random length, which may leave nothing at all;
        // then up to four bytes are overwritten.
        std::string damaged = image.substr(0, i % 4 ? image.size() : random() % image.size());
        for (int j = 0; j < 4 && !damaged.empty(); ++j) damaged[random() % damaged.size()] = char(random());
        const TMvecFont         font{str(damaged)};
        std::vector<TGlyphSpan> spans;
        // A damaged count can claim thousands of glyphs, so no more than four are scanned.
        for (int glyph = 0; glyph < std::min(font.GetGlyphCount(), 4); ++glyph)
            scanner.Scan(font.GetGlyphData(glyph), {4, 4, 1, 0, 1, 1, true}, 0, 0, &spans);
        for (const TGlyphSpan& span : spans) ASSERT_LT(span.left, span.right);
    }
    // The count claims 65535 glyphs but no table follows, so the font has to count as empty.
    EXPECT_EQ(TMvecFont{str("MVC4\xff\xff")}.GetGlyphCount(), 0);
}
