#pragma once

#include "engine/core/singleton.h"
#include "engine/core/str.h"

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

namespace OV51 {

// The outline of one glyph: a program of moves, lines, curves and colours. It cannot be read past its font.
struct TGlyphProgram {
    const uint8_t* begin = nullptr;
    const uint8_t* end = nullptr;
    uint64_t       id =
        0; // tells it apart from every other glyph of this run of the program; 0: keep no pixels of it
};

// One font of outlines, read from an ".mvec" image that it keeps. Measures are in font units, y grows downward
// from the baseline. Glyphs are addressed by index; an index outside the font measures 0 and has no outline.
class TMvecFont {
public:
    explicit TMvecFont(const str& image); // what is no font gives one without glyphs

    int           GetGlyphCount() const { return int(mGlyphs.size()); }
    int           GetGlyphIndex(unsigned codePoint) const; // -1: the font lacks it
    TGlyphProgram GetGlyphData(int index) const;
    float         GetGlyphAdvance(int index) const;
    float         GetGlyphMinX(int index) const;
    float         GetGlyphMaxX(int index) const;
    float         GetGlyphScaleY(int index) const; // below 1 for a glyph that must be squeezed into the line

    // The height of a line: leading above, ascent, descent, leading below
    float GetAscent() const { return mAscent; }
    float GetDescent() const { return mDescent; }
    float GetLeading(bool above) const;
    float GetLinePercent() const; // the part of the line that ascent and descent take

    bool  GetForceBold() const { return false; }
    float GetBoldScale() const { return 1; }

private:
    struct TGlyph {
        unsigned codePoint;
        float    minX, maxX, top, bottom, advance;
        uint32_t program; // offset in the image
        float    scaleY;
    };
    const TGlyph* Glyph(int index) const;
    void          Measure();

    str                 mImage;
    uint64_t            mId;
    std::vector<TGlyph> mGlyphs; // by code point
    float               mAscent = 0, mDescent = 0;
};

// The fonts in use, each read once. Main thread only.
class TFontData : public Singleton<TFontData> {
public:
    // The font of a file name; when there is none the default font, and at last the built-in one.
    std::shared_ptr<const TMvecFont> GetMvec(const str& name);

private:
    std::map<str, std::shared_ptr<const TMvecFont>> mFonts;
};

} // namespace OV51
