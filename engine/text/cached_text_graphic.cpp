/*
 * Draws a text into a texture and shows that as a sprite for as long as revision, scroll, clip,
 * scale and density stay the same. Draw builds this key, leaves turned texts and plain textures to
 * the base class, has RenderToCache renew a stale picture, and puts the result on the screen or,
 * through RenderCacheToTexture, into a render target. A static set of the living instances lets
 * ReleaseCaches drop their textures together; it has no lock, so texts must be made, drawn and
 * destroyed on one thread.
 */
#include "engine/text/cached_text_graphic.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/render/draw_spec.h"
#include "engine/render/renderer.h"
#include "engine/render/surface_texture.h"
#include "engine/text/mini_vec_draw.h"

#include <bit>

namespace OV51 {

static constexpr float kSizes = 4; // that a text is drawn in between one scale and the next whole one

std::set<TCachedTextGraphic*> TCachedTextGraphic::mAllInstances;

TCachedTextGraphic::TCachedTextGraphic(const str& text, unsigned width, unsigned height, unsigned flags,
                                       const str& font, unsigned lineHeight, const TColor& color)
    : TTextGraphic(text, width, height, flags, font, lineHeight, color) {
    SetAlphaBlend();
    mAllInstances.insert(this);
}

TCachedTextGraphic::~TCachedTextGraphic() {
    // Without this ReleaseCaches would write through a dangling pointer.
    mAllInstances.erase(this);
}

void TCachedTextGraphic::ReleaseCaches() {
    // The key stays as it is; the null texture alone makes the next Draw render again.
    for (TCachedTextGraphic* graphic : mAllInstances) graphic->mCache = nullptr;
}

// The game's places lie between a finer window's pixels, and smoothing would undo what those are for.
static void StandOnPixels(TMat3* matrix) {
    // Sets the scale to one texel per pixel and rounds the place to whole pixels: with a pixel
    // size of 0.5, 10.3 becomes round(20.6) * 0.5 = 10.5.
    const TVec2 pixel = TRenderer::GetInstance()->GetPixelSize();
    matrix->m[0].x = pixel.x;
    matrix->m[1].y = pixel.y;
    matrix->m[2].x = std::round(matrix->m[2].x / pixel.x) * pixel.x;
    matrix->m[2].y = std::round(matrix->m[2].y / pixel.y) * pixel.y;
}

void TCachedTextGraphic::Draw(const TVec2& position, unsigned clipBottom, float scale, float alpha,
                              const std::shared_ptr<TTexture>& target) {
    // Put this way round, the test turns away NaN as well as zero and negative scales.
    if (!(scale > 0)) return;
    // A growing text is drawn at a few sizes only, and the picture shrunk to the one asked for.
    const auto  getWhole = [this](float size) { return unsigned(std::ceil(float(mHeight) * size)); };
    // Only a text that the clip leaves whole may stretch: 40 high at scale 1.5, it needs a
    // clipBottom of at least 60. Targets are left out because RenderCacheToTexture draws the
    // picture unscaled.
    const bool  stretches = scale != 1 && !target && clipBottom >= getWhole(scale);
    // Rounded up to the next quarter, so the picture is never enlarged: scale 1.1 is drawn at
    // ceil(4.4) / 4 = 1.25 and shown at 1.1 / 1.25 = 0.88 of that.
    const float drawn = stretches ? std::ceil(scale * kSizes) / kSizes : scale;
    const float stretch = scale / drawn;
    const float density = target ? 1 : TRenderer::GetInstance()->GetDensity();
    // A stretched text takes its full height at the drawn size as its clip, so that the key stays
    // equal from one quarter step to the next while the scale grows.
    const TKey  key = {mRevision, mScroll, stretches ? getWhole(drawn) : clipBottom, drawn, density};
    const bool  turned = std::abs(GetAngleOfRotation()) >= 0.001f, valid = mCache && mKey == key;
    // The pixels of a render target cannot be written, only drawn on; those of others only written.
    if (turned || (target && !target->IsRenderTarget())) {
        TTextGraphic::Draw(position, clipBottom, scale, alpha, target);
        return;
    }
    if (!valid) RenderToCache(key);
    // Without a texture nothing appears this time, and the next Draw tries again.
    if (!mCache) return;
    const auto getAnchor = [this](unsigned length, unsigned middle, unsigned end) {
        return float(mFlags & middle ? length / 2 : mFlags & end ? length : 0);
    };
    const TVec2 anchor(getAnchor(mWidth, kCenter, kRight), getAnchor(mHeight, kMiddle, kBottom));
    // The anchor stays put while the picture shrinks around it: for a centred text 100 wide, an
    // origin of -10 and a stretch of 0.88, the corner lies at 50 - 60 * 0.88 = -2.8 from the
    // position.
    const TVec2 corner = position + anchor + (mOrigin - anchor) * stretch;
    if (target) return RenderCacheToTexture(corner, alpha, target);
    TDrawSpec spec(corner, alpha, stretch / density, TDrawSpec::kUseRegistrationPoint);
    if (TPlatform::IsEnabled(TPlatform::kFixDrawSprite)) spec.blendMode = 0;
    // Not for a stretched picture, whose scale in the matrix would be overwritten.
    if (density != 1 && stretch == 1) StandOnPixels(&spec.matrix);
    mCache->DrawSprite(spec);
}

// The box and, for an enlarged text, all that grows beyond it.
TRect TCachedTextGraphic::GetArea(float scale) const {
    // At least 2 by 2, so that an empty box still gives a texture a size.
    TRect area{0, 0, int(std::max(mWidth, 2u)), int(std::max(mHeight, 2u))};
    if (scale <= 1) return area;
    TRect text;
    GetTextBounds(&text, scale);
    const int margin = int(scale * float(GetLineHeight()) / 4); // for outlines and slanted letters
    area.left = std::min(area.left, text.left - margin);
    area.top = std::min(area.top, text.top - margin);
    area.right = std::max(area.right, text.right + margin);
    area.bottom = std::max(area.bottom, text.bottom + margin);
    return area;
}

void TCachedTextGraphic::RenderToCache(const TKey& key) {
    const TRect area = GetArea(key.scale);
    const auto  getPixels = [&](int length) { return int(std::ceil(float(length) * key.density)); };
    const int   width = getPixels(area.Width()), height = getPixels(area.Height());
    // A larger texture than needed is kept, so the sprite can have unused space to the right and
    // below.
    if (!mCache || mCache->GetWidth() < width || mCache->GetHeight() < height) {
        const unsigned cacheWidth = std::bit_ceil(unsigned(width)),
                       cacheHeight = std::bit_ceil(unsigned(height));
        if (int(std::max(cacheWidth, cacheHeight)) > TTexture::GetMaxTextureSize())
            qkWriteDbg(
                str::getFormatted("TCachedTextGraphic needs a larger cache (%dx%d) than device can create.  "
                                  "Not yet implemented.",
                                  cacheWidth, cacheHeight));
        mCache =
            TSurfaceTexture::Create(cacheWidth, cacheHeight, true, TTexture::kTransient, true, false, "");
        if (!mCache) return;
    }
    TQkMiniVecDraw* draw = TQkMiniVecDraw::GetInstance();
    draw->ClearNextTarget(key.density);
    draw->Start(0, 0, mCache);
    mOrigin = TVec2(float(area.left), float(area.top));
    // Shifted by the origin, so that a left edge of -10 lands on column 0. Alpha is 1 here and
    // applied when the sprite is drawn, so a fading text needs no new picture.
    TTextGraphic::Draw(-mOrigin, key.clipBottom, key.scale, 1, mCache);
    mKey = key;
}

void TCachedTextGraphic::RenderCacheToTexture(const TVec2& position, float alpha,
                                              const std::shared_ptr<TTexture>& target) {
    TRenderer* renderer = TRenderer::GetInstance();
    if (!renderer->BeginRenderTarget(target)) {
        qkWriteDbg("Failed to lock destination texture in TCachedTextGraphic::RenderCacheToTexture");
        return;
    }
    {
        // The block destroys this object before EndRenderTarget is called.
        TBegin2d begin2d;
        mCache->DrawSprite(TDrawSpec(position, alpha, 1, TDrawSpec::kUseRegistrationPoint));
    }
    renderer->EndRenderTarget();
}

} // namespace OV51
