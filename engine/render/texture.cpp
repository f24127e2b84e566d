/*
 * Holds what all kinds of texture share: lookup by name, options kept per name, and the geometry
 * of a 2D quad. Get and GetMerged ask the asset cache and leave a miss to TSurfaceTexture. The
 * simple DrawSprite packs its arguments into a TDrawSpec for the virtual overload; a surface's
 * version then calls GetRenderVerts for corners and texture coordinates and passes them to
 * DrawQuad. A null texture and the registration of file extensions complete it.
 */
#include "engine/render/texture.h"

#include "engine/core/platform.h"
#include "engine/files/asset_manager.h"
#include "engine/files/xml.h"
#include "engine/render/draw_spec.h"
#include "engine/render/effect.h"
#include "engine/render/gles/renderer_impl.h"
#include "engine/render/renderer.h"
#include "engine/render/surface_texture.h"
#include "engine/render/tile_atlas.h"

namespace OV51 {

OV_NOT_CREATABLE(TTexture)

std::map<str, str> TTexture::msTextureFlags;
bool               TTexture::mLegacyFlip = false;
int                TTexture::mMaxTextureSize = -1;

std::shared_ptr<TTexture> TTexture::Get(const str& name) {
    if (auto cached = InternalGet(name)) return cached->GetCast<TTexture>();
    return TSurfaceTexture::Get(name, false);
}

std::shared_ptr<TTexture> TTexture::GetMerged(const str& image, const str& mask) {
    // Two keys are tried: "a.jpg.b.png" here, then "a.jpg?mask=b.png" in
    // TSurfaceTexture::GetMerged if both files exist.
    if (auto cached = InternalGet(image + "." + mask)) return cached->GetCast<TTexture>();
    return TSurfaceTexture::GetMerged(image, mask, false);
}

std::shared_ptr<TTexture> TTexture::Create(unsigned width, unsigned height, bool hasAlpha, ETextureTypes type,
                                           const str& name) {
    return TSurfaceTexture::Create(width, height, hasAlpha, type, false, true, name);
}

std::shared_ptr<TAsset> TTexture::InternalGet(const str& name) {
    TAssetManager* assets = TAssetManager::GetInstance();
    // Without an asset manager a lookup is a miss, not an error.
    return assets ? assets->GetAsset(name) : nullptr;
}

int TTexture::GetMaxTextureSize() {
    // An answer of 0 or less is not kept, so the next call asks the renderer again.
    if (mMaxTextureSize <= 0) mMaxTextureSize = TRendererImpl::GetMaxTextureSize();
    return mMaxTextureSize;
}

void TTexture::ReadTextureFlagsFile() {
    // Emptied first, so a file that does not load leaves no options behind. If a name comes twice,
    // the later entry wins.
    msTextureFlags.clear();
    TiXmlDocument document;
    if (!LoadXml(&document, "::assets/textureflags.xml") || !document.RootElement()) return;
    for (auto* entry = document.RootElement()->FirstChildElement(); entry;
         entry = entry->NextSiblingElement())
        msTextureFlags[XmlAttribute(entry, "name")] = XmlAttribute(entry, "flags");
}

str TTexture::AddFlagsFromFile(const str& name, const str& key) {
    const auto flags = msTextureFlags.find(key);
    return flags == msTextureFlags.end() ? name : AddFlags(name, flags->second);
}

void TTexture::DrawSprite(float x, float y, float alpha, float scale, float angle, unsigned flags) {
    if (!TRenderer::GetInstance()->In2d()) return;
    TDrawSpec spec({x, y}, alpha, scale, flags);
    if (TPlatform::IsEnabled(TPlatform::kFixDrawSprite)) spec.blendMode = 0;
    spec.matrix.Rotate(angle);
    DrawSprite(spec);
}

void TTexture::GetRenderVerts(const TDrawSpec& spec, TVec2* corners, TVec2* uv) {
    const bool rotated = (spec.flags & TDrawSpec::kSourceRotated) != 0;
    TRect      source{0, 0, GetWidth(), GetHeight()};
    // The full size is needed for the texture coordinates before width and height shrink to the
    // source: in a 200 x 100 picture, the source (50, 0) to (100, 50) gives uv (0.25, 0) and (0.5,
    // 0.5).
    float      width = float(source.right), height = float(source.bottom);
    if (uv) uv[0] = {0, 0}, uv[1] = {1, 1};
    if (spec.flags & TDrawSpec::kUseSourceRect) {
        source = spec.sourceRect;
        if (uv) {
            uv[0] = {float(source.left) / width, float(source.top) / height};
            uv[1] = {float(source.right) / width, float(source.bottom) / height};
        }
        width = float(source.Width());
        height = float(source.Height());
        if (rotated) std::swap(width, height);
    }

    const bool  registered = (spec.flags & TDrawSpec::kUseRegistrationPoint) != 0;
    // Centred by default: 100 x 50 spans (-50, -25) to (50, 25). With the registration point (10,
    // 20) it spans (-10, -20) to (90, 30), so that point lies on the origin.
    const TVec2 origin = registered ? -spec.registrationPoint : TVec2(-width / 2, -height / 2);
    const TVec2 around[] = {{0, 0}, {width, 0}, {width, height}, {0, height}};
    // Corner i keeps its place in the texture. When rotated, the list shifts by one, so the
    // texture's top left goes to the quad's top right: a quarter turn clockwise.
    for (int i = 0; i < 4; ++i) corners[i] = origin + around[(i + rotated) % 4];

    const auto flip = [&](uint32_t flag, float TVec2::*axis) {
        if (!(spec.flags & flag)) return;
        // Swapping opposite corners mirrors the picture within the same bounds. Negating mirrors
        // it about the origin, so a quad from -10 to 90 moves to -90 to 10. For a centred quad
        // both give the same.
        if (mLegacyFlip || (spec.flags & TDrawSpec::kFlipInPlace)) {
            std::swap(corners[0].*axis, corners[2].*axis);
            std::swap(corners[1].*axis, corners[3].*axis);
        } else {
            for (int i = 0; i < 4; ++i) corners[i].*axis = -(corners[i].*axis);
        }
    };
    flip(TDrawSpec::kFlipVertical, &TVec2::y);
    flip(TDrawSpec::kFlipHorizontal, &TVec2::x);
    // The matrix comes last, so that flips follow the picture's own axes and not the turned ones.
    for (int i = 0; i < 4; ++i) corners[i] = corners[i] * spec.matrix;
}

// Corners are in the viewport's coordinates, the clipping rectangle in the target's.
static bool IsClippedAway(const TVec2* corners) {
    const TURect clip = TRenderer::GetInstance()->GetClippingRectangle();
    // An empty clipping rectangle counts as no clipping.
    if (clip.left >= clip.right || clip.top >= clip.bottom) return false;
    const TRect viewport = TRenderer::GetInstance()->GetViewport();
    // The bounding box stands for the quad, so a turned quad may be kept although it lies wholly
    // outside.
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return left > float(clip.right - viewport.left) || right < float(clip.left - viewport.left) ||
           top > float(clip.bottom - viewport.top) || bottom < float(clip.top - viewport.top);
}

void TTexture::DrawQuad(const std::shared_ptr<TTexture>& texture, const TDrawSpec& spec, const TVec2* corners,
                        const TVec2* uv) {
    // Asked once, at the first quad; a later change of the setting has no effect.
    static const bool culling = TPlatform::IsEnabled(TPlatform::kSoftwareTextureCulling);
    if (culling && IsClippedAway(corners)) return;
    TRenderer* renderer = TRenderer::GetInstance();
    const auto effect = renderer->GetDefault2dEffect();
    // The effect is the renderer's default one, so a blend mode set for this quad is put back
    // after the draw. The texture is left set.
    const int  before = effect->GetBlendMode();
    const bool ownMode = spec.blendMode != TDrawSpec::kCurrentBlendMode;
    effect->SetTexture(texture);
    if (ownMode) effect->SetBlendMode(spec.blendMode);
    TTransformedLitVert verts[4];
    CreateVertsFromRect(verts, corners, uv, spec.alpha, spec.tint);
    // The fan makes the triangles 0-1-2 and 0-2-3, so the corners must go round the quad in order.
    renderer->DrawVertices(TRenderer::kTriangleFan, TVertexSet(verts, 4));
    if (ownMode && before != TDrawSpec::kCurrentBlendMode) effect->SetBlendMode(before);
}

namespace {

// IsKindOf agrees to every class, but IsSurfaceTexture and IsProxyTexture keep the base's false,
// so TSurfaceTexture::FromTexture gives null for it.
class TNullTexture : public TTexture {
public:
    const char* GetTypeName() const override { return "TNullTexture"; }
    bool        IsKindOf(TClassId) const override { return true; }

    using TTexture::DrawSprite;
    void DrawSprite(const TDrawSpec&) override {}
    void CopyPixels(int, int, const TRect*, std::shared_ptr<TTexture>) override {}
    bool Lock(TColor32**, unsigned*, ELockModes) override { return false; }
    void Unlock() override {}
    int  GetWidth() override { return 0; }
    int  GetHeight() override { return 0; }
    str  GetName() override { return str(); }
    bool IsSlow() override { return false; }
    bool IsRenderTarget() override { return false; }
    bool HasAlpha() override { return false; }
    void Clear() override {}
    bool Save(const str&, float) override { return false; }
    bool IsNoRotate() override { return true; }
    bool GetUV(float*, bool*) override { return false; }
};

} // namespace

std::shared_ptr<TTexture> GetInvalidTexture() {
    static const std::shared_ptr<TTexture> texture = std::make_shared<TNullTexture>();
    return texture;
}

void RegisterTextureAssets() {
    // An extension added to kExtensions is registered here and found by Find, but LoadPicture
    // treats a kind it does not know as PNG.
    for (const char* extension : TSurfaceTexture::kExtensions)
        TAssetManager::RegisterFactory(extension + 1, &TTexture::Get); // without the dot
    TAssetManager::RegisterFactory("tal", &TTileAtlas::Get);
}

} // namespace OV51
