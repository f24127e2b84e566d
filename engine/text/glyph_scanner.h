#pragma once

#include "engine/text/mvec_font.h"

#include <vector>

namespace OV51 {

// What gives a glyph its shape on the screen.
struct TGlyphStyle {
    float scaleX = 1, scaleY = 1; // quarter pixels in a font unit
    float cosine = 1, sine = 0;
    float outline = 0, bold = 0; // widths of the strokes around the edges, in pixels
    bool  italic = false;

    bool operator==(const TGlyphStyle&) const = default;
};

// Neighbouring pixels of one row that one colour covers alike; (0, 0) is the pixel of the pen.
struct TGlyphSpan {
    int16_t left, right; // the right one is the first behind it
    int16_t row;
    uint8_t color;    // see TGlyphScanner::EColors
    uint8_t coverage; // 1 to 16 sixteenths
};

// Turns the outline program of a glyph into spans of pixels, each pixel sampled at 4 by 4 places. An outline is
// filled by the even-odd rule; strokes lie below the fill, the wide one below the bold one.
class TGlyphScanner {
public:
    enum EColors { kNone = 0, kFill = 1, kOutlineStroke = 255 };

    // Adds the glyph's spans; x and y are the pen's place within its pixel in quarters, 0 to 3.
    void Scan(const TGlyphProgram& program, const TGlyphStyle& style, int x, int y,
              std::vector<TGlyphSpan>* spans);

    // The colours that the glyph scanned last brought along, 0xRRGGBB, from kFill on; none for a plain glyph.
    const std::vector<uint32_t>& GetOwnColors() const { return mOwnColors; }

private:
    static constexpr int kLayers = 4; // outline, bold, and the two that a glyph can fill

    struct TPoint2 {
        float x, y; // quarter pixels
    };
    struct TEdge {
        int     firstRow, lastRow; // quarter rows
        float   x, step; // where it crosses the middle of the current row, and how far it moves a row
        int8_t  direction;
        uint8_t color, layer;
    };
    struct TRowCoverage {            // of one colour in the current row of pixels
        std::vector<int8_t> changes; // by column
        uint8_t             color = kNone;
        int                 first = 0, last = -1;
    };

    void    ReadProgram(const TGlyphProgram& program);
    TPoint2 Transform(TPoint2 p) const;
    void    AddEdge(TPoint2 from, TPoint2 to);
    void    SetEdge(TPoint2 from, TPoint2 to, uint8_t color, int layer);
    void    SetEdgeOutline(TPoint2 from, TPoint2 to, float width, uint8_t color, int layer);
    void    ScanRow();
    void    HLineBatch(uint8_t color, int first, int last);
    void    HLineBatchFlush(int row, std::vector<TGlyphSpan>* spans);

    TGlyphStyle               mStyle;
    int                       mPenX = 0, mPenY = 0;
    int                       mFillLayer = 0;
    uint8_t                   mFillColor = kNone;
    std::vector<uint32_t>     mOwnColors;
    std::vector<TEdge>        mEdges;  // by first row once all are there
    std::vector<TEdge>        mActive; // those that meet the current row, from left to right
    std::vector<TRowCoverage> mCoverage;
};

} // namespace OV51
