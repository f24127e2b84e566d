/*
 * Turns glyph outlines into horizontal spans of pixels and paints them, either as small rectangles
 * for the renderer or straight into a locked texture. Start chooses the target and the pen,
 * SetColor fills the colour slots, and Draw takes a glyph's spans from those kept or has them
 * scanned. Spans hold slots instead of colours, so one scan serves differently coloured texts.
 * Glyphs for the screen gather in a batch that may reach the renderer only at Stop, which also
 * unlocks a texture.
 */
#include "engine/text/mini_vec_draw.h"

#include "engine/render/effect.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"

#include <utility>

namespace OV51 {

namespace {

constexpr size_t kSpansKept = 256 << 10; // 2 MB
constexpr size_t kGlyphsKept = 8 << 10;
// A span takes 4 vertices, so a full batch has 1024 and its indices fit into 16 bits.
constexpr size_t kBatchSpans = 256; // what the renderer takes in one call
constexpr float  kDepth = 0.1f;

} // namespace

size_t TQkMiniVecDraw::THash::operator()(const TKey& key) const {
    size_t             hash = std::hash<uint64_t>()(key.glyph);
    const TGlyphStyle& style = key.style;
    for (const float value : {style.scaleX, style.scaleY, style.cosine, style.sine, style.outline, style.bold,
                              float(key.x * 4 + key.y)})
        hash = hash * 31 + std::hash<float>()(value);
    return hash;
}

bool TQkMiniVecDraw::Start(float x, float y, const std::shared_ptr<TTexture>& target) {
    // With the same target as before only the pen moves: the lock and the batch live on, and
    // several texts can share them. Another target first has to finish the old one through Stop.
    if (target != mTarget) {
        Stop();
        mTarget = target;
        mDensity = std::exchange(mNextDensity, 1);
        if (mTarget) GetPixelAccess();
    }
    if (!mTarget) mDensity = TRenderer::GetInstance()->GetDensity();
    // At density 2 an x of 10.3 becomes 82 quarter pixels, which is 20.5 pixels of the target.
    mPenX = int(std::lround(x * 4 * mDensity));
    mPenY = int(std::lround(y * 4 * mDensity));
    return true;
}

void TQkMiniVecDraw::SetColor(uint8_t slot, const TColor& color, float alpha) {
    mColors[slot] = TColor32(color);
    mColors[slot].SetAlpha(uint8_t(float(mColors[slot].Alpha()) * std::clamp(alpha, 0.0f, 1.0f)));
}

void TQkMiniVecDraw::Draw(const TGlyphProgram& program, TGlyphStyle style, float right, float down) {
    if (!program.begin) return;
    // Sizes become pixels of the target before the key is built, so the same glyph at another
    // density is kept apart.
    for (float* size : {&style.scaleX, &style.scaleY, &style.outline, &style.bold}) *size *= mDensity;
    const int  x = mPenX + int(std::lround(right * mDensity)), y = mPenY + int(std::lround(down * mDensity));
    // The low two bits are the place within a pixel and belong to the shape; the rest only moves
    // it. 82 gives quarter 2 of pixel 20, and -3 gives quarter 1 of pixel -1.
    const TKey key = {program.id, style, uint8_t(x & 3), uint8_t(y & 3)};
    const auto found = program.id ? mKept.find(key) : mKept.end();
    if (found != mKept.end()) {
        DrawSpans(&mSpans[found->second.first], found->second.count, x >> 2, y >> 2);
        return;
    }

    ++mScanCount;
    // New spans are appended to those kept. They are remembered by index, since the vector may
    // move when it grows.
    const size_t first = mSpans.size();
    mScanner.Scan(program, style, key.x, key.y, &mSpans);
    const size_t                 count = mSpans.size() - first;
    const std::vector<uint32_t>& colors = mScanner.GetOwnColors();
    // A glyph's own colours take over the slots from kFill on. Such a glyph is not kept: its spans
    // alone would later be painted in whatever colours the slots then hold.
    for (size_t i = 0; i < colors.size(); ++i)
        mColors[TGlyphScanner::kFill + i].value = 0xFF000000 | colors[i];
    DrawSpans(mSpans.data() + first, count, x >> 2, y >> 2);

    // Past either limit everything goes at once, this glyph included. This must follow DrawSpans,
    // which still reads the spans.
    if (mSpans.size() > kSpansKept || mKept.size() >= kGlyphsKept) {
        mSpans.clear();
        mKept.clear();
    } else if (program.id && colors.empty()) {
        mKept[key] = {unsigned(first), unsigned(count)};
    } else {
        mSpans.resize(first);
    }
}

void TQkMiniVecDraw::DrawSpans(const TGlyphSpan* spans, size_t count, int x, int y) {
    for (const TGlyphSpan* span = spans; span != spans + count; ++span) {
        TColor32 color = mColors[span->color];
        // Coverage counts in sixteenths: alpha 200 at coverage 8 becomes 100. Spans that end at 0
        // are dropped here, and FlushToPixelBuffer relies on that for its division.
        color.SetAlpha(uint8_t(color.Alpha() * span->coverage / 16));
        if (color.Alpha() == 0) continue;
        if (mTarget)
            FlushToPixelBuffer(*span, x, y, color);
        else
            AddToBatch(*span, x, y, color);
    }
}

void TQkMiniVecDraw::AddToBatch(const TGlyphSpan& span, int x, int y, TColor32 color) {
    const float left = float(x + span.left), right = float(x + span.right), top = float(y + span.row);
    const auto  first = uint16_t(mBatch.size());
    // Spans are in pixels, but the renderer's 2D mode works in units of the density, hence the
    // division.
    for (const TVec2& corner :
         {TVec2(left, top), TVec2(right, top), TVec2(right, top + 1), TVec2(left, top + 1)})
        mBatch.push_back({TVec3(corner / mDensity, kDepth), color, {}});
    for (const int corner : {0, 1, 2, 0, 2, 3}) mBatchIndices.push_back(uint16_t(first + corner));
    if (mBatch.size() >= 4 * kBatchSpans) Flush();
}

void TQkMiniVecDraw::Flush() {
    if (mBatch.empty()) return;
    TRenderer* renderer = TRenderer::GetInstance();
    renderer->GetDefault2dEffect()->SetTexture(nullptr);
    renderer->DrawIndexedVertices(TRenderer::kTriangles, TVertexSet(mBatch.data(), unsigned(mBatch.size())),
                                  mBatchIndices.data(), unsigned(mBatchIndices.size()));
    mBatch.clear();
    mBatchIndices.clear();
}

bool TQkMiniVecDraw::GetPixelAccess() {
    TColor32*  pixels = nullptr;
    unsigned   pitch = 0;
    // The wish to clear is used up even if the lock fails. In that case mPixels stays null and
    // FlushToPixelBuffer drops each span.
    const bool clear = std::exchange(mClear, false);
    if (!mTarget->Lock(&pixels, &pitch, clear ? TTexture::kWriteOnly : TTexture::kReadWrite)) return false;
    mPixels = reinterpret_cast<uint8_t*>(pixels);
    mPitch = size_t(pitch) * sizeof(TColor32);
    mWidth = mTarget->GetWidth();
    mHeight = mTarget->GetHeight();
    mRed = mTarget->IsSlow() ? 2 : 0; // in memory only, a texture keeps the order of picture files
    mBlue = 2 - mRed;
    if (clear) memset(mPixels, 0, mPitch * size_t(mHeight));
    return true;
}

void TQkMiniVecDraw::FlushToPixelBuffer(const TGlyphSpan& span, int x, int y, TColor32 color) {
    const int row = y + span.row, left = std::max(x + span.left, 0), right = std::min(x + span.right, mWidth);
    if (!mPixels || row < 0 || row >= mHeight) return;
    const int alpha = color.Alpha();
    for (int column = left; column < right; ++column) {
        uint8_t* pixel = mPixels + size_t(row) * mPitch + size_t(column) * 4;
        int      old = 255 - alpha, whole = 255;
        if (mMode == kAccumulate) {
            // Example: a pixel of alpha 60 and value 200 takes value 40 at alpha 100. The old
            // colour weighs 60, the new one 100, so the value becomes (12000 + 4000) / 160 = 100
            // and the alpha 160.
            old = std::min<int>(pixel[3], 255 - alpha); // what the new colour leaves of the old one
            whole = old + alpha;
            pixel[3] = uint8_t(std::min(255, pixel[3] + alpha));
        }
        const auto mix = [&](int channel, int value) {
            pixel[channel] = uint8_t((pixel[channel] * old + value * alpha) / whole);
        };
        mix(mRed, color.Red());
        mix(1, color.Green());
        mix(mBlue, color.Blue());
    }
}

void TQkMiniVecDraw::Stop() {
    Flush();
    if (mPixels) {
        mTarget->Unlock();
        mPixels = nullptr;
    }
    mTarget = nullptr;
}

} // namespace OV51
