#pragma once

#include "engine/core/color.h"
#include "engine/core/singleton.h"
#include "engine/render/vertex_set.h"
#include "engine/text/glyph_scanner.h"

#include <memory>
#include <unordered_map>

namespace OV51 {

class TTexture;

// Draws glyphs, smoothed, on the screen or into a texture's pixels. Each shape is scanned once and then kept as
// spans of pixels, whatever its colours. Main thread only.
//
//   draw->Start(x, y, target);
//   draw->SetColor(TGlyphScanner::kFill, color, alpha);
//   draw->Draw(font.GetGlyphData(index), style, 0, 0);
//   draw->Stop();
class TQkMiniVecDraw : public Singleton<TQkMiniVecDraw> {
public:
    // How a pixel of a texture takes a colour that covers it in part
    enum ETextureMode {
        kBlend,      // over what is there; the texture's own alpha stays
        kAccumulate, // beside what is there: for a transparent texture that shall be drawn later
    };

    // Puts the pen on a pixel, or a part of one. Without a target the glyphs go to the screen or the current render
    // target, in 2D mode. A texture stays locked until Stop or the start of another one.
    bool Start(float x, float y, const std::shared_ptr<TTexture>& target);
    void SetTextureMode(ETextureMode mode) { mMode = mode; }
    // The next texture begins as transparent black. A fine one has "density" pixels, each way, for each that is named
    // here; the screen tells its own density.
    void ClearNextTarget(float density) {
        mClear = true;
        mNextDensity = density;
    }
    void SetColor(uint8_t slot, const TColor& color, float alpha); // slots are TGlyphScanner::EColors
    void Draw(const TGlyphProgram& program, TGlyphStyle style, float right,
              float down); // quarter pixels from the pen
    void Stop();

    // For benchmarks and tests
    unsigned GetScanCount() const { return mScanCount; } // glyphs that were not among those kept

private:
    struct TKey {
        uint64_t    glyph;
        TGlyphStyle style;
        uint8_t     x, y;
        bool        operator==(const TKey&) const = default;
    };
    struct THash {
        size_t operator()(const TKey& key) const;
    };
    struct TKept {
        unsigned first, count;
    };

    void DrawSpans(const TGlyphSpan* spans, size_t count, int x, int y);
    void AddToBatch(const TGlyphSpan& span, int x, int y, TColor32 color);
    void Flush();
    void FlushToPixelBuffer(const TGlyphSpan& span, int x, int y, TColor32 color);
    bool GetPixelAccess();

    TGlyphScanner                          mScanner;
    std::vector<TGlyphSpan>                mSpans; // those kept, then those of a glyph being drawn
    std::unordered_map<TKey, TKept, THash> mKept;
    unsigned                               mScanCount = 0;
    TColor32                               mColors[256];
    float                                  mDensity = 1, mNextDensity = 1;
    int                                    mPenX = 0, mPenY = 0; // quarter pixels of the target
    std::vector<TTransformedLitVert>       mBatch;
    std::vector<uint16_t>                  mBatchIndices;

    std::shared_ptr<TTexture> mTarget;
    uint8_t*                  mPixels = nullptr; // null: the texture could not be locked
    int                       mWidth = 0, mHeight = 0;
    size_t                    mPitch = 0;          // bytes
    int                       mRed = 0, mBlue = 2; // where they stand within a pixel
    ETextureMode              mMode = kBlend;
    bool                      mClear = false;
};

} // namespace OV51
