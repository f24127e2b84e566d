/*
 * Makes textures from picture files or blank ones by size, shares them through the asset manager
 * and gives access to their pixels. Get and GetMerged return a texture that may still be empty;
 * Process has TTextureData read the file, and FixUV then notes how much of the surface the image
 * covers. Drawing and copying call LoadOnDemand first and give up unless the state is kLoaded,
 * which Create sets itself. A successful Lock holds the renderer's mutex until Unlock, so the two
 * must come in pairs.
 */
#include "engine/render/surface_texture.h"

#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/render/draw_spec.h"
#include "engine/render/images/image_files.h"
#include "engine/render/proxy_texture.h"
#include "engine/render/renderer.h"
#include "engine/render/texture_data.h"

namespace OV51 {

OV_NOT_CREATABLE(TSurfaceTexture)

TSurfaceTexture::TSurfaceTexture()
    : mData(TTextureData::NewTextureData()) {}

TSurfaceTexture::~TSurfaceTexture() {
    // A texture dropped while locked would otherwise leave the render mutex held. Create leaves
    // mName empty, and InternalNew files nameless textures under their address, so that entry must
    // go before a new texture can get the same address.
    Unlock();
    TAssetManager* assets = TAssetManager::GetInstance();
    if (assets && mData->mName.empty()) assets->RemoveAsset(TTextureData::RawTextureHandle(this));
}

str TSurfaceTexture::Find(const str& name) {
    // The order of kExtensions is the order of preference: for "ui/button?565" with button.pvr and
    // button.png on disk, the answer is "ui/button.pvr?565". A name that is a file already comes
    // back unchanged if its last four characters are a known extension, else the answer is empty.
    const str base = BaseName(name);
    if (TFile::Exists(base)) {
        for (const char* extension : kExtensions)
            if (base.substr(-4) == extension) return name;
        return str();
    }
    for (const char* extension : kExtensions)
        if (TFile::Exists(base + extension)) return base + extension + Flags(name);
    return str();
}

std::shared_ptr<TSurfaceTexture> TSurfaceTexture::Get(const str& name, bool loadNow) {
    if (Find(name).empty()) return nullptr;
    if (auto cached = InternalGet(name)) return cached->GetCast<TSurfaceTexture>();

    // The cache key stays the name as the caller wrote it; options from the flags file go into
    // mName only.
    const str  loadName = AddFlagsFromFile(name, BaseName(name));
    const bool unshared = Flags(loadName).find("noqueue") >= 0;
    auto       texture = InternalNew(name, unshared);
    texture->mData->mName = loadName;
    // Lets LoadPicture set kAlpha by what the picture holds, unless an alpha option decides it
    // first.
    texture->mData->Set(TTextureData::kAutoAlpha);
    if (!unshared) texture->QueueToLoad(loadNow);
    return loadNow && texture->GetLoadState() == kFailed ? nullptr : texture;
}

std::shared_ptr<TSurfaceTexture> TSurfaceTexture::GetMerged(const str& image, const str& mask, bool loadNow) {
    if (Find(image).empty() || Find(mask).empty()) return nullptr;
    // For "a.jpg" and "b.png" the key is "a.jpg?mask=b.png", and the flags file is searched for
    // this whole key, not for the image alone.
    const str key = image + "?mask=" + mask;
    if (auto cached = InternalGet(key)) return cached->GetCast<TSurfaceTexture>();

    auto texture = InternalNew(key, false);
    texture->mData->mName = AddFlagsFromFile(image, key);
    texture->mData->mMaskName = mask;
    texture->mData->Set(TTextureData::kAlpha);
    if (loadNow) texture->LoadOnDemand();
    return loadNow && texture->GetLoadState() == kFailed ? nullptr : texture;
}

std::shared_ptr<TSurfaceTexture> TSurfaceTexture::Create(unsigned width, unsigned height, bool hasAlpha,
                                                         ETextureTypes type, bool unregistered, bool clear,
                                                         const str& name) {
    // Indexed by ETextureTypes, so the entries must stay in that enum's order:
    // kTransientNotRestored is 5 and takes the last one.
    static const uint32_t kFlagsOfType[] = {0,
                                            TTextureData::kRenderTarget,
                                            TTextureData::kTransient,
                                            TTextureData::kSlow,
                                            TTextureData::kNoRestore,
                                            TTextureData::kTransient | TTextureData::kNoRestore};
    auto                  texture = InternalNew(name, unregistered);
    texture->mData->Set(TTextureData::kAlpha, hasAlpha);
    texture->mData->Set(TTextureData::kCreated | kFlagsOfType[type]);
    if (!texture->mData->CreateTexture(width, height, clear)) return nullptr;
    texture->FixUV();
    texture->MarkMemoryUsed();
    // DrawSprite, Lock and others refuse any state but kLoaded, and here no file load would bring
    // it about.
    texture->NoLoad();
    return texture;
}

std::shared_ptr<TSurfaceTexture> TSurfaceTexture::InternalNew(const str& name, bool unregistered) {
    auto           texture = std::make_shared<TSurfaceTexture>();
    TAssetManager* assets = TAssetManager::GetInstance();
    if (assets && !unregistered)
        assets->AddAsset(name.empty() ? TTextureData::RawTextureHandle(texture.get()) : name, texture, false);
    return texture;
}

TSurfaceTexture* TSurfaceTexture::FromTexture(TTexture* texture) {
    // A region can lie on another region, so the loop goes down until it meets null or something
    // that is no proxy. The pointer returned owns nothing; the overload below gives a share in the
    // surface itself.
    while (texture && texture->IsProxyTexture())
        texture = static_cast<TProxyTexture*>(texture)->GetBackingTexture().get();
    return texture && texture->IsSurfaceTexture() ? static_cast<TSurfaceTexture*>(texture) : nullptr;
}

std::shared_ptr<TSurfaceTexture> TSurfaceTexture::FromTexture(const std::shared_ptr<TTexture>& texture) {
    TSurfaceTexture* surface = FromTexture(texture.get());
    return surface ? surface->GetRef() : nullptr;
}

bool TSurfaceTexture::Process() {
    if (!mData->LoadFile(mData->mName, mData->mMaskName)) {
        // One that was made before its file is looked for stays as blank as it was.
        if (!mData->Has(TTextureData::kCreated)) mData->mWidth = mData->mHeight = 0;
        return false;
    }
    FixUV();
    MarkMemoryUsed();
    return true;
}

// Who reads and writes pixels counts them as the game counts its units.
bool TSurfaceTexture::LoadCoarse() {
    if (mData->mDensity == 1 || mData->Has(TTextureData::kCreated)) return true;
    // An @2x picture has density 2: its 200 x 100 pixels count as 100 x 50 units. kCoarse makes
    // LoadFinePicture decline, so the reload takes the ordinary file, where a pixel is a unit.
    // Waiting draws go out before their surface is replaced.
    TRenderer::GetInstance()->Flush();
    mData->Set(TTextureData::kCoarse);
    return Process();
}

void TSurfaceTexture::FixUV() {
    TTextureData& data = *mData;
    const bool    smaller = data.mWidth != data.mInternalWidth || data.mHeight != data.mInternalHeight;
    data.Set(TTextureData::kUVFixed, smaller);
    if (!smaller) return;
    // An image of 100 x 60 on a surface of 128 x 64 gets the scales 0.78125 and 0.9375.
    data.mUV[2] = float(data.mWidth) / float(data.mInternalWidth);
    data.mUV[3] = float(data.mHeight) / float(data.mInternalHeight);
}

bool TSurfaceTexture::GetUV(float* uv, bool* rotated) {
    // On false neither output is written. Both pointers may be null.
    if (!mData->Has(TTextureData::kUVFixed)) return false;
    if (rotated) *rotated = false;
    if (uv) std::copy_n(mData->mUV, 4, uv);
    return true;
}

void TSurfaceTexture::Purge() {
    if (mData->Has(TTextureData::kCreated | TTextureData::kLocked)) return;
    auto fresh = TTextureData::NewTextureData();
    fresh->mName = mData->mName;
    fresh->mMaskName = mData->mMaskName;
    // Get, GetMerged and LoadCoarse set these flags outside LoadFile, so they must be carried
    // over. Options such as slow or stretch are read from mName again at the next load.
    fresh->mFlags = mData->mFlags & (TTextureData::kAlpha | TTextureData::kAutoAlpha | TTextureData::kCoarse);
    mData = std::move(fresh);
    SetLoadState(kNotLoaded);
}

void TSurfaceTexture::Release() {
    mData->Release();
}

void TSurfaceTexture::Restore() {
    mData->Restore();
    if (mData->ComesFromFile()) QueueToLoad(false);
}

void TSurfaceTexture::DrawSprite(const TDrawSpec& spec) {
    LoadOnDemand();
    if (GetLoadState() != kLoaded || !TRenderer::GetInstance()->In2d() || IsSlow() || spec.alpha == 0) return;
    TVec2 corners[4], uv[2];
    GetRenderVerts(spec, corners, uv);
    DrawQuad(GetRef(), spec, corners, uv);
}

void TSurfaceTexture::CopyPixels(int x, int y, const TRect* source, std::shared_ptr<TTexture> destination) {
    LoadOnDemand();
    if (GetLoadState() != kLoaded) return;
    TRenderer* renderer = TRenderer::GetInstance();
    // Keeps the copy apart from a Lock on another thread, which holds this mutex until Unlock.
    TLock      lock(renderer->GetRenderMutex());
    if (renderer->InDraw() && qkThreadId() == 0) return;
    if (!LoadCoarse()) return;

    TRect area = source ? *source : TRect{0, 0, GetWidth(), GetHeight()};
    area.Intersect(area, {0, 0, GetWidth(), GetHeight()});
    // With x = -10, a source that starts at 0 starts at 10 instead and lands at x = 0. The
    // subtraction must come before x is reset.
    if (x < 0) area.left -= x, x = 0;
    if (y < 0) area.top -= y, y = 0;
    if (destination) {
        destination = FromTexture(destination);
        if (!destination || !static_cast<TSurfaceTexture&>(*destination).LoadCoarse()) return;
        // A destination 100 wide with x = 80 has room for 20, so a source from 0 to 50 ends at 20.
        area.right = std::min(area.right, area.left + destination->GetWidth() - x);
        area.bottom = std::min(area.bottom, area.top + destination->GetHeight() - y);
    }
    if (!area.IsEmpty()) mData->CopyPixels(x, y, &area, destination);
}

void TSurfaceTexture::Clear() {
    LoadOnDemand();
    if (GetLoadState() != kLoaded) return;
    TRenderer*   renderer = TRenderer::GetInstance();
    // The internal size takes in the padding beyond the image. A render target is cleared by a
    // draw; other surfaces are cleared directly, so waiting draws must go out first.
    const TPoint size = mData->InternalSize();
    if (IsRenderTarget()) {
        renderer->FillRect(TRect{0, 0, size.x, size.y}, TColor(), GetRef());
    } else {
        renderer->Flush();
        mData->Clear();
    }
}

// Locked pixels come in the texture's own order; files are written from TColor32.
static TPicture ToPicture(const TColor32* pixels, unsigned pitch, int width, int height, bool redFirst) {
    TPicture picture;
    picture.Allocate(uint64_t(width), uint64_t(height));
    for (unsigned y = 0; y < picture.height; ++y)
        for (unsigned x = 0; x < picture.width; ++x) {
            // pitch can exceed width: with 128 and 100, row 2 starts at pixel 256, not 200. Read
            // as a TColor32, a pixel in GL's order shows its red as blue, hence the swap.
            const TColor32 c = pixels[size_t(y) * pitch + x];
            picture.Row(y)[x] = redFirst ? TColor32(c.Blue(), c.Green(), c.Red(), c.Alpha()) : c;
        }
    return picture;
}

bool TSurfaceTexture::Save(const str& fileName, float quality) {
    // Lock takes this mutex a second time on the same thread, so the mutex has to permit that.
    TLock lock(TRenderer::GetInstance()->GetRenderMutex());
    LoadOnDemand();
    const bool jpeg = fileName.find(".jpg") >= 0;
    if (!jpeg && fileName.find(".png") < 0) {
        qkWriteDbg("TSurfaceTexture::Save only supports .jpg and .png files");
        return false;
    }
    TColor32* pixels;
    unsigned  pitch;
    if (!Lock(&pixels, &pitch, kReadOnly)) return false;
    const TPicture picture = ToPicture(pixels, pitch, GetWidth(), GetHeight(), !IsSlow());
    Unlock();
    return jpeg ? EzJpegSaveImage(fileName, quality, picture) : EzPngSaveImage(fileName, picture);
}

bool TSurfaceTexture::Lock(TColor32** pixels, unsigned* pitch, ELockModes mode) {
    if (IsLocked()) return false;
    // Other threads start no load here; for them the texture must be loaded already.
    if (qkThreadId() == 0) LoadOnDemand();
    if (GetLoadState() != kLoaded || (IsRenderTarget() && mode != kReadOnly)) return false;
    TRenderer* renderer = TRenderer::GetInstance();
    TMutex&    mutex = renderer->GetRenderMutex();
    mutex.Lock();
    if (mode != kReadOnly) renderer->Flush(); // what is drawn already shows the old pixels
    // LoadCoarse may reload the picture, so it runs under the mutex and before any pointer is
    // given out. On success the mutex stays locked for Unlock to release.
    if (LoadCoarse() && mData->Lock(pixels, pitch, mode)) {
        mData->Set(TTextureData::kLocked);
        return true;
    }
    mutex.Unlock();
    return false;
}

void TSurfaceTexture::Unlock() {
    // Doing nothing when unlocked lets the destructor call this unconditionally. Below, the pixels
    // go back through mData before the mutex lets other threads in.
    if (!IsLocked()) return;
    mData->Set(TTextureData::kLocked, false);
    mData->Unlock();
    TRenderer::GetInstance()->GetRenderMutex().Unlock();
}

int TSurfaceTexture::GetWidth() {
    if (mData->mWidth == 0) LoadOnDemand();
    return mData->GetSize().x;
}

int TSurfaceTexture::GetHeight() {
    if (mData->mHeight == 0) LoadOnDemand();
    return mData->GetSize().y;
}

bool TSurfaceTexture::IsSlow() {
    // Loading can decide this: the slow option is read then, and AdmitSize may turn an oversized
    // picture slow.
    LoadOnDemand();
    return mData->Has(TTextureData::kSlow);
}

bool TSurfaceTexture::HasAlpha() {
    LoadOnDemand();
    return mData->Has(TTextureData::kAlpha);
}

TPoint TSurfaceTexture::GetInternalSize() {
    LoadOnDemand();
    const TPoint size = mData->InternalSize();
    // In units, with fractions cut off: 255 pixels at density 2 give 127, where GetSize would
    // round to 128.
    return {int(float(size.x) / mData->mDensity), int(float(size.y) / mData->mDensity)};
}

str TSurfaceTexture::GetName() {
    return mData->mName;
}
bool TSurfaceTexture::IsLocked() {
    return mData->Has(TTextureData::kLocked);
}
bool TSurfaceTexture::IsRenderTarget() {
    return mData->Has(TTextureData::kRenderTarget);
}
bool TSurfaceTexture::IsNoRotate() {
    return mData->Has(TTextureData::kNoRotate);
}

} // namespace OV51
