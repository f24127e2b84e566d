#pragma once

#include "engine/core/color.h"
#include "engine/core/str.h"
#include "engine/text/mvec_font.h"

#include <string>
#include <vector>

namespace OV51 {

class TTextTag;

// What the markup has set up to a place in the text.
struct TTextState {
    struct TFont {
        str    face;
        int    size = 16; // of the line, in pixels
        TColor color;
    };
    enum EAlignment { kAsFlags = -1, kLeft = 0, kCenter = 1, kRight = 2 };

    std::vector<TFont>      fonts; // the innermost one last; never empty
    std::vector<EAlignment> alignments = {kAsFlags};
    bool                    bold = false, italic = false, underline = false;
    str                     linkId;
    TColor                  linkColor;
    float                   outline = 0; // pixels
    TColor                  outlineColor;
    bool                    wide = false; // each letter gets room for its outline
};

// A stretch of a line in one font and style. Characters are numbered through the whole text.
struct TTextRun {
    std::shared_ptr<const TMvecFont> font;
    std::shared_ptr<const TMvecFont> homeFont;     // the one asked for, when it lacks this run's characters
    float                            scale = 0;    // quarter pixels in a font unit
    int                              size = 0;     // pixels
    int                              baseline = 0; // quarter pixels below the line's top
    int                              first = 0, last = -1; // characters, both included
    int                              startX = 0, endX = 0; // pixels from the line's start
    int    tab = 0; // where the next run starts, in quarter pixels; 0: behind this one
    TColor color, linkColor, outlineColor;
    str    linkId;
    float  outline = 0;
    bool   bold = false, italic = false, underline = false, wide = false;
    bool   cursor = false; // a text cursor stands behind the last character

    int   FindGlyph(char32_t character) const;
    float GetWideMargin() const {
        return wide ? 4 * outline : 0;
    } // on each side of a glyph, in quarter pixels
    float GetItalicShift() const { return scale * (italic ? font->GetDescent() : font->GetAscent()) / 3; }
    float GetAdvance(int glyph) const; // quarter pixels from its pen to the next one's
};

struct TTextLine {
    int                   height = 0;   // pixels
    int                   baseline = 0; // quarter pixels
    int                   anchor = 0;   // pixels: the place in the box that the line is aligned to
    float                 offset = 0;   // from there to its first character
    std::vector<TTextRun> runs;
};

// Breaks a marked-up text into lines of runs.
class TTextLayout {
public:
    // wrapWidth: where lines end, when that is before the end of the box
    TTextLayout(const std::u32string& text, unsigned width, unsigned flags, const TTextState::TFont& font,
                unsigned wrapWidth = ~0u);

    std::vector<TTextLine> mLines;
    int                    mTotalHeight = 0;
    int                    mBrokenWords = 0;
    bool                   mOverflow = false; // a line is wider than the box

private:
    struct TLine;
    struct TBreak {               // a place where a line can end
        size_t end = 0, next = 0; // the characters behind the line and at the start of the next one
        bool   hyphen = false;    // the line's last character is a soft hyphen, which shows there
    };
    using TFontPointer = std::shared_ptr<const TMvecFont>;

    void AddLine();
    bool FillLine(TLine* line, const TBreak* cut);   // false: too long, fill it again up to its last break
    bool ApplyTag(TLine* line, const TTextTag& tag); // true: the line ends there
    void AddCharacter(TLine* line, char32_t character, size_t start);
    void OpenRun(TLine* line, size_t start, const TFontPointer& font, const TFontPointer& homeFont);
    void FinishLine(TLine* line, unsigned flags);

    const std::u32string& mText;
    const unsigned        mWidth, mWrapWidth, mFlags;
    const TFontPointer    mFallback;
    size_t                mNext = 0; // character
    TTextState            mState;
};

} // namespace OV51
