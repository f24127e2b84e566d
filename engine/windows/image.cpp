/*
 * Loads pictures by name and draws them from a window's corner, for the picture window and for
 * others that share these helpers. TImage's Init sets the texture and scale first, since
 * SizeToPicture works from them.
 */
#include "engine/windows/image.h"

#include "engine/files/asset_manager.h"
#include "engine/render/draw_spec.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"

namespace OV51 {

OV_DYNAMIC_CREATE(TImage, TWindow)

std::shared_ptr<TTexture> LoadPicture(const str& name) {
    // An empty name gives null without asking the assets, and DrawPicture draws nothing for null.
    TAssetManager* assets = name.empty() ? nullptr : TAssetManager::GetInstance();
    return assets ? GetCast<TTexture>(assets->LoadAsset(name)) : nullptr;
}

float ReadScale(const TWindowStyle& style) {
    // Clamped while still a double, so the float gets at most 1000 either way; negative scales
    // pass.
    return float(std::clamp(style.GetNumber("scale", 1), -1000.0, 1000.0));
}

void DrawPicture(const std::shared_ptr<TTexture>& texture, float scale, float alpha, const TColor& tint,
                 unsigned flags, const TPoint& at) {
    if (!texture) return;
    TDrawSpec spec({float(at.x), float(at.y)}, alpha, scale,
                   flags | TDrawSpec::kUseRegistrationPoint | TDrawSpec::kFlipInPlace);
    spec.tint = tint;
    texture->DrawSprite(spec);
}

void TImage::Init(TWindowStyle& style) {
    TWindow::Init(style);
    mAlpha = float(style.GetNumber("alpha", 1));
    // Only the two mirror bits are let through from the style.
    mDrawFlags = unsigned(style.GetInt("flags")) & (TDrawSpec::kFlipHorizontal | TDrawSpec::kFlipVertical);
    mTint = style.GetColor("tint", mTint);
    SetTexture(LoadPicture(style.GetString("image")), ReadScale(style));
    SizeToPicture(style, mTexture, mScale);
}

void TImage::SetTexture(std::shared_ptr<TTexture> texture, float scale) {
    mTexture = std::move(texture);
    mScale = scale;
}

void TImage::Draw() {
    TBegin2d in2d;
    DrawPicture(mTexture, mScale, mAlpha, mTint, mDrawFlags);
}

} // namespace OV51
