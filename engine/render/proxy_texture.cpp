/*
 * Lets a rectangle of a larger surface texture pass for a texture of its own. Create accepts only
 * a backing surface that has a size, and registers the proxy under its name. Drawing moves the
 * wanted part into the rectangle and leaves the rest to the backing texture, while sizes and
 * texture coordinates are worked out from the stored rectangle and its rotation.
 */
#include "engine/render/proxy_texture.h"

#include "engine/files/asset_manager.h"
#include "engine/render/draw_spec.h"
#include "engine/render/surface_texture.h"

namespace OV51 {

OV_NOT_CREATABLE(TProxyTexture)

std::shared_ptr<TProxyTexture> TProxyTexture::Create(const str& name, const TRect& source,
                                                     const std::shared_ptr<TTexture>& backing, bool rotated) {
    // This check must come before the cast to a surface texture.
    if (!backing || !backing->IsSurfaceTexture()) return nullptr;
    const TPoint size = static_cast<TSurfaceTexture&>(*backing).GetInternalSize();
    if (size.x == 0 || size.y == 0) return nullptr;

    auto proxy = std::make_shared<TProxyTexture>();
    proxy->mNoRotate = Flags(name).find("norotate") >= 0;
    proxy->mBacking = backing;
    proxy->mSource = source;
    proxy->mRotated = rotated;
    proxy->mName = name;
    if (TAssetManager* assets = TAssetManager::GetInstance()) assets->AddAsset(name, proxy, true);
    proxy->SetLoadState(kLoaded);
    return proxy;
}

void TProxyTexture::DrawSprite(const TDrawSpec& spec) {
    TDrawSpec whole = spec;
    if (spec.flags & TDrawSpec::kUseSourceRect) {
        TRect& part = whole.sourceRect;
        // Callers count in the upright frame, so the axes are exchanged before the offset is
        // added. With a rotated source at 100, 50, the part 5, 2, 15, 8 becomes 2, 5, 8, 15 and
        // then 102, 55, 108, 65.
        if (mRotated) part = {part.top, part.left, part.bottom, part.right};
        part = {part.left + mSource.left, part.top + mSource.top, part.right + mSource.left,
                part.bottom + mSource.top};
    } else {
        whole.sourceRect = mSource;
    }
    // Set even if the caller gave no part, so that the backing texture is told to draw only this
    // region.
    whole.flags |= TDrawSpec::kUseSourceRect;
    if (mRotated) whole.flags |= TDrawSpec::kSourceRotated;
    mBacking->DrawSprite(whole);
}

int TProxyTexture::GetWidth() {
    return mRotated ? mSource.Height() : mSource.Width();
}
int TProxyTexture::GetHeight() {
    return mRotated ? mSource.Width() : mSource.Height();
}

// Only the rotation is added; the source rectangle goes on without the shift that DrawSprite
// makes.
void TProxyTexture::GetRenderVerts(const TDrawSpec& spec, TVec2* corners, TVec2* uv) {
    TDrawSpec turned = spec;
    if (mRotated) turned.flags |= TDrawSpec::kSourceRotated;
    TTexture::GetRenderVerts(turned, corners, uv);
}

// Gives left, top, width and height as fractions of the surface: 64, 0, 128, 32 on one of 256 by
// 256 gives 0.25, 0, 0.25, 0.125. Either pointer may be null.
bool TProxyTexture::GetUV(float* uv, bool* rotated) {
    if (uv) { // another window may have brought another surface
        const TPoint size = static_cast<TSurfaceTexture&>(*mBacking).GetInternalSize();
        const float  u = 1 / float(std::max(size.x, 1)), v = 1 / float(std::max(size.y, 1));
        uv[0] = float(mSource.left) * u;
        uv[1] = float(mSource.top) * v;
        uv[2] = float(mSource.Width()) * u;
        uv[3] = float(mSource.Height()) * v;
    }
    if (rotated) *rotated = mRotated;
    return true;
}

} // namespace OV51
