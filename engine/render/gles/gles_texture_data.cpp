/*
 * Holds a texture's pixels either in a GL texture or, when kSlow is set, in mSlowMemory, and moves
 * them between files, callers and the screen. Loaders decode a picture, CreateTexture picks the
 * format and makes the storage, and FillSurface and Upload pack the pixels into that format. Lock
 * and CopyPixels choose their way by where the pixels lie. The thread's TGlStateCache binds a
 * texture and sends its filters and wraps before it is used, so the setters here merely note
 * values. Textures in use are also linked in a list from oldest to most recent.
 */
#include "engine/render/gles/gles_texture_data.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/render/display.h"
#include "engine/render/gles/gl_draw.h"
#include "engine/render/gles/gl_state_cache.h"
#include "engine/render/gles/raw_memory_cache.h"
#include "engine/render/images/image_files.h"
#include "engine/render/images/pvr_texture.h"
#include "engine/render/renderer.h"
#include "engine/render/surface_texture.h"

#include <GLES/glext.h>

#include <bit>

namespace OV51 {

TGLESTextureData* TGLESTextureData::msOldestTexture = nullptr;
TGLESTextureData* TGLESTextureData::msMostRecentTexture = nullptr;

std::unique_ptr<TTextureData> TTextureData::NewTextureData() {
    return std::make_unique<TGLESTextureData>();
}

namespace {

// Makes a texture the bound one for a scope.
class TBound {
public:
    // The synchronisation binds the texture and sends its parameters, so the glTex calls that
    // follow reach it. The destructor just puts the wish back; GL keeps the texture bound until
    // the next synchronisation.
    explicit TBound(TGLESTextureData* data)
        : mCache(TGlStateCache::Current())
        , mBefore(mCache->mWanted.texture) {
        mCache->mWanted.texture = data;
        mCache->SynchronizeOvAndGlStates();
    }
    ~TBound() { mCache->mWanted.texture = mBefore; }

private:
    TGlStateCache*    mCache;
    TGLESTextureData* mBefore;
};

unsigned PixelBytes(GLenum format, GLenum type) {
    if (type != GL_UNSIGNED_BYTE) return 2;
    return format == GL_RGBA ? 4 : 3;
}

// An opaque picture may hold anything in its alpha, and still get a format that has some.
void PackRow(const TColor32* from, unsigned count, GLenum format, GLenum type, bool opaque, uint8_t* to) {
    // ORed into the alpha: 0 | 255 gives 15 after >> 4 and 1 after >> 7, while a solid of 0 leaves
    // the pixel's own alpha.
    const uint8_t solid = opaque ? 255 : 0;
    const auto    each16 = [&](auto pack) {
        for (unsigned i = 0; i < count; ++i) {
            const uint16_t value = uint16_t(pack(from[i]));
            memcpy(to + 2 * i, &value, 2);
        }
    };
    switch (type) {
    case GL_UNSIGNED_SHORT_5_6_5:
        // 255, 128, 0 becomes 31 << 11 | 32 << 5 | 0 = 0xFC00.
        return each16([](TColor32 c) { return c.Red() >> 3 << 11 | c.Green() >> 2 << 5 | c.Blue() >> 3; });
    case GL_UNSIGNED_SHORT_5_5_5_1:
        return each16([=](TColor32 c) {
            return c.Red() >> 3 << 11 | c.Green() >> 3 << 6 | c.Blue() >> 3 << 1 | (c.Alpha() | solid) >> 7;
        });
    case GL_UNSIGNED_SHORT_4_4_4_4:
        return each16([=](TColor32 c) {
            return c.Red() >> 4 << 12 | c.Green() >> 4 << 8 | c.Blue() >> 4 << 4 | (c.Alpha() | solid) >> 4;
        });
    }
    const unsigned bytes = PixelBytes(format, type);
    for (unsigned i = 0; i < count; ++i, to += bytes) {
        to[0] = from[i].Red();
        to[1] = from[i].Green();
        to[2] = from[i].Blue();
        if (bytes == 4) to[3] = from[i].Alpha();
    }
}

// The pixel format that the name's options or the configuration ask for
GLenum WantedType(const str& name) {
    static const struct {
        const char* name;
        GLenum      type;
    } kFormats[] = {{"4444", GL_UNSIGNED_SHORT_4_4_4_4},
                    {"5551", GL_UNSIGNED_SHORT_5_5_5_1},
                    {"565", GL_UNSIGNED_SHORT_5_6_5},
                    {"8888", GL_UNSIGNED_BYTE}};
    const auto find = [](const str& option) -> GLenum {
        for (const auto& format : kFormats)
            if (option == format.name) return format.type;
        return 0;
    };
    // Options start after a question mark and are parted by commas or more question marks; the
    // first known one wins. In "a?x,4444" start is 1 and end 3, so "x" is tried and skipped; then
    // start is 3, end is -1 and the rest, "4444", matches.
    for (int start = name.find('?'); start >= 0;) {
        const int end = name.find_first_of(",?", start + 1);
        if (const GLenum type = find(name.substr(start + 1, end < 0 ? -1 : end - start - 1))) return type;
        start = end;
    }
    const GLenum type = find(TPlatform::GetConfig(TPlatform::kDefaultPixelFormat, "8888"));
    return type ? type : GL_UNSIGNED_BYTE;
}

// Large pictures would be half empty if they had to have sides of powers of two, as the standard wants it.
bool TakesAnySize() {
    // Asked once and kept for the whole run, so the first call needs a current context.
    static const bool any = [] {
        const auto* extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
        return extensions && std::strstr(extensions, "GL_OES_texture_npot");
    }();
    return any;
}

} // namespace

TGLESTextureData::~TGLESTextureData() {
    RemoveFromLRUCache();
    DeleteTexture();
}

// The cache forgets the texture before GL deletes it, so that its record agrees with GL's own
// unbinding. Without a display no GL call is made and just the name is dropped. mSlowMemory is
// left alone.
void TGLESTextureData::DeleteTexture() {
    if (mTexture && TDisplay::GetInstance()) {
        const TGLContextScope context;
        TGlStateCache::ForgetTexture(this);
        glDeleteTextures(1, &mTexture);
    }
    mTexture = 0;
    // The parameters went with the GL texture; kUnset makes the next UpdateTextureSettings send
    // all four to its successor.
    std::fill_n(mApplied, 4, kUnset);
}

void TGLESTextureData::Restore() {
    if (ComesFromFile()) DeleteTexture();
}

bool TGLESTextureData::CreateTexture(unsigned width, unsigned height, bool clear) {
    return CreateTexture(width, height, clear, GL_RGBA, WantedType(mName));
}

bool TGLESTextureData::CreateTexture(unsigned width, unsigned height, bool clear, uint32_t format,
                                     uint32_t type) {
    DeleteTexture();
    mSlowMemory.clear();
    // Multiplied in 64 bits: 65536 x 65536 would wrap to 0 in 32 and pass.
    if (width == 0 || height == 0 || uint64_t(width) * height > TPicture::kMaxPixels) return false;
    const unsigned largest = unsigned(TTexture::GetMaxTextureSize());
    // A picture beyond GL's limit lives in main memory from here on; nothing in this method clears
    // kSlow again.
    if (width > largest || height > largest) Set(kSlow);
    mWidth = mInternalWidth = width;
    mHeight = mInternalHeight = height;
    if (Has(kSlow)) {
        mFormat = GL_RGBA;
        mType = GL_UNSIGNED_BYTE;
        mLayout = kLayout8888;
        mSlowMemory.resize(size_t(width) * height);
        return true;
    }

    // The library takes no other pairs: 5-6-5 has no room for alpha, and the other short formats always have some.
    if (type == GL_UNSIGNED_SHORT_5_6_5) Set(kAlpha, false);
    if (type == GL_UNSIGNED_BYTE || type == GL_UNSIGNED_SHORT_5_6_5) format = Has(kAlpha) ? GL_RGBA : GL_RGB;
    mFormat = format;
    mType = type;
    mLayout = type == GL_UNSIGNED_SHORT_4_4_4_4   ? kLayout4444
              : type == GL_UNSIGNED_SHORT_5_5_5_1 ? kLayout5551
              : type == GL_UNSIGNED_SHORT_5_6_5   ? kLayout565
                                                  : kLayout8888;
    // 100 x 60 becomes 128 x 64, and 2 becomes 4. The image keeps its own size in mWidth and
    // mHeight, while texture coordinates are counted in the internal size.
    if (mDensity == 1 || !TakesAnySize()) {
        mInternalWidth = std::bit_ceil(std::max(width, 4u));
        mInternalHeight = std::bit_ceil(std::max(height, 4u));
    }
    glGenTextures(1, &mTexture);
    // Noted before CreateStorage binds the texture and thereby sends them. GL's own default for
    // shrinking wants mipmaps, and as only level 0 is uploaded the texture would be incomplete.
    SetFilteringMode(1);
    SetTextureMapMode(0, 0);
    if (!CreateStorage()) return false;
    // A short format may have alpha bits though the texture has no kAlpha. Zeroed storage leaves
    // them transparent; FillRect sets them.
    if (clear && !Has(kAlpha)) FillRect(0, 0, int(width), int(height), TColor{0, 0, 0, 1});
    return true;
}

bool TGLESTextureData::CreateStorage() {
    auto* const cache = &TGlStateCache::Current()->mScratch;
    uint8_t*    pixels = nullptr; // a picture from a file fills all that is ever seen of its surface
    if (!ComesFromFile()) {
        const size_t bytes = size_t(mInternalWidth) * mInternalHeight * PixelBytes(mFormat, mType);
        pixels = cache->LockCache(bytes);
        memset(pixels, 0, bytes);
    }
    TBound bound(this);
    // Old errors are emptied out, so that the one asked for after glTexImage2D is its own.
    while (glGetError() != GL_NO_ERROR) {
    }
    glTexImage2D(GL_TEXTURE_2D, 0, GLint(mFormat), GLsizei(mInternalWidth), GLsizei(mInternalHeight), 0,
                 mFormat, mType, pixels);
    cache->UnlockCache();
    const GLenum error = glGetError();
    if (error != GL_NO_ERROR)
        qkWriteDbg(str::getFormatted("ERROR: No texture of %d x %d for %s: 0x%04X", mInternalWidth,
                                     mInternalHeight, mName, error));
    return error == GL_NO_ERROR;
}

void TGLESTextureData::Clear() {
    if (Has(kSlow))
        std::fill(mSlowMemory.begin(), mSlowMemory.end(), TColor32());
    else if (mTexture)
        FillRect(0, 0, int(mInternalWidth), int(mInternalHeight), TColor());
}

// The pixels must lie width to a row without gaps; a picture larger than the surface is refused
// before anything is written.
bool TGLESTextureData::FillSurface(unsigned width, unsigned height, const TColor32* pixels) {
    if (width > mInternalWidth || height > mInternalHeight) return false;
    if (Has(kSlow))
        for (unsigned y = 0; y < height; ++y) std::copy_n(pixels + size_t(y) * width, width, SlowRow(int(y)));
    else
        Upload(0, 0, width, height, pixels, width);
    return true;
}

// Converts to the texture's own format on the way, as the library takes no other. Where the image ends before the
// surface does, its last pixels are repeated once, so that smooth scaling finds no foreign colour at the edge.
void TGLESTextureData::Upload(int x, int y, unsigned width, unsigned height, const TColor32* pixels,
                              size_t pitch) {
    // An image 100 wide in a surface of 128 goes up with 101 columns; a part that ends at column
    // 60 gets no extra one. Width and height must be at least 1, as width - 1 and height - 1 are
    // taken below.
    const unsigned columns = width + (unsigned(x) + width == mWidth && mWidth < mInternalWidth);
    const unsigned rows = height + (unsigned(y) + height == mHeight && mHeight < mInternalHeight);
    const size_t   pixelBytes = PixelBytes(mFormat, mType), rowBytes = columns * pixelBytes;
    auto* const    cache = &TGlStateCache::Current()->mScratch;
    uint8_t*       packed = cache->LockCache(rowBytes * rows);
    for (unsigned row = 0; row < rows; ++row) {
        uint8_t* to = packed + row * rowBytes;
        // A row beyond the last reads the last again. With a pitch of 0, as FillRect passes it,
        // each row reads the same pixels.
        PackRow(pixels + std::min(row, height - 1) * pitch, width, mFormat, mType, !Has(kAlpha), to);
        if (columns > width) memcpy(to + width * pixelBytes, to + (width - 1) * pixelBytes, pixelBytes);
    }
    TBound bound(this);
    // Rows are packed tightly: 101 pixels of three bytes make 303, which GL's default alignment of
    // 4 would take for 304.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, GLsizei(columns), GLsizei(rows), mFormat, mType, packed);
    cache->UnlockCache();
}

bool TGLESTextureData::PvrLoadImage(const str& name, const str& maskName) {
    TPVRTexture pvr;
    if (!TPVRTexture::LoadFromFile(name, maskName, &pvr)) return false;
    const TPicture& picture = pvr.picture;
    if (!AdmitSize(picture.width, picture.height)) {
        qkWriteDbg(str::getFormatted(
            "Textures (%s) larger than TTexture::GetMaxTextureSize() (%d) must be declared as 'slow'", name,
            TTexture::GetMaxTextureSize()));
        return false;
    }
    Set(kAlpha, picture.hasAlpha);
    const GLenum type = pvr.format == TPVRTexture::k4444   ? GL_UNSIGNED_SHORT_4_4_4_4
                        : pvr.format == TPVRTexture::k5551 ? GL_UNSIGNED_SHORT_5_5_5_1
                        : pvr.format == TPVRTexture::k565  ? GL_UNSIGNED_SHORT_5_6_5
                                                           : GL_UNSIGNED_BYTE;
    if (!CreateTexture(picture.width, picture.height, false, GL_RGBA, type) ||
        !FillSurface(picture.width, picture.height, picture.pixels.data()))
        return false;
    // The surface was made and filled at the picture's full size, and only then does the image
    // shrink to its real one. Set earlier, these would be overwritten by CreateTexture.
    mWidth = pvr.realWidth;
    mHeight = pvr.realHeight;
    // The pixels were uploaded decoded, as GL_UNSIGNED_BYTE; mLayout alone tells the compressed
    // layout of the file.
    if (pvr.format == TPVRTexture::kPvrtc2) mLayout = picture.hasAlpha ? kLayoutPvrtcRgba2 : kLayoutPvrtcRgb2;
    if (pvr.format == TPVRTexture::kPvrtc4) mLayout = picture.hasAlpha ? kLayoutPvrtcRgba4 : kLayoutPvrtcRgb4;
    return true;
}

bool TGLESTextureData::WebpLoadImage(const str& name, bool sixteenBit) {
    TPicture picture;
    if (!EzWebpLoadImage(name, &picture) || !AdmitSize(picture.width, picture.height)) return false;
    StretchIfAsked(&picture);
    Set(kAlpha, picture.hasAlpha);
    // With sixteen bits, 4-4-4-4 keeps some of the alpha, and a picture without any gets the finer
    // colours of 5-6-5.
    const GLenum type = !sixteenBit        ? GL_UNSIGNED_BYTE
                        : picture.hasAlpha ? GL_UNSIGNED_SHORT_4_4_4_4
                                           : GL_UNSIGNED_SHORT_5_6_5;
    return CreateTexture(picture.width, picture.height, false, GL_RGBA, type) &&
           FillSurface(picture.width, picture.height, picture.pixels.data());
}

// Hands out mSlowMemory itself, or a buffer that Unlock uploads. The pitch counts pixels, not
// bytes, and is the internal width: row y begins at pixels + y * pitch. A write-only lock does not
// fetch the old contents, and Unlock uploads the whole image, so such a caller must write every
// pixel of it.
bool TGLESTextureData::Lock(TColor32** pixels, unsigned* pitch, TTexture::ELockModes mode) {
    if (!pixels || !pitch) {
        qkWriteDbg("ERROR: Called Lock() with NULL data or pitch.");
        return false;
    }
    if (Has(kSlow)) {
        *pixels = mSlowMemory.data();
    } else {
        mLockBuffer.resize(size_t(mInternalWidth) * mInternalHeight);
        if (mode != TTexture::kWriteOnly) {
            auto* cache = TGlStateCache::Current();
            // GL ES has no call to fetch a texture's image, so the texture becomes the render
            // target and is read from there. Its first row is the target's lowest, so rows arrive
            // in order. A failed push leaves nothing to pop.
            if (!cache->PushRenderTarget(this)) return false;
            cache->SynchronizeOvAndGlStates();
            glReadPixels(0, 0, GLsizei(mInternalWidth), GLsizei(mInternalHeight), GL_RGBA, GL_UNSIGNED_BYTE,
                         mLockBuffer.data());
            cache->PopRenderTarget();
        }
        *pixels = mLockBuffer.data();
    }
    *pitch = mInternalWidth;
    mLockMode = mode;
    return true;
}

void TGLESTextureData::Unlock() {
    if (mLockMode != TTexture::kReadOnly) {
        std::vector<TColor32>& changed = Has(kSlow) ? mSlowMemory : mLockBuffer;
        if (!Has(kAlpha))
            for (TColor32& pixel : changed) pixel.SetAlpha(255);
        if (!Has(kSlow)) {
            // glReadPixels put red into the first byte, where TColor32 has blue; the two change
            // places so that PackRow finds them.
            for (TColor32& c : changed) c = TColor32(c.Blue(), c.Green(), c.Red(), c.Alpha());
            Upload(0, 0, mWidth, mHeight, changed.data(), mInternalWidth);
        }
    }
    mLockBuffer = {};
}

// Clips to the image, so a caller cannot address the padding. One row is enough: for Upload a
// pitch of 0 repeats it, and slow memory gets it copied row by row.
void TGLESTextureData::FillRect(int left, int top, int right, int bottom, const TColor& color) {
    TRect area;
    area.Intersect({left, top, right, bottom}, {0, 0, int(mWidth), int(mHeight)});
    if (area.IsEmpty()) return;
    TColor32 pixel(color);
    if (!Has(kAlpha)) pixel.SetAlpha(255);
    const std::vector<TColor32> row(size_t(area.Width()), pixel);
    if (!Has(kSlow))
        return Upload(area.left, area.top, unsigned(area.Width()), unsigned(area.Height()), row.data(), 0);
    for (int y = area.top; y < area.bottom; ++y) std::copy(row.begin(), row.end(), SlowRow(y) + area.left);
}

// The source is clipped first; then the way is chosen by whether source and destination lie in
// slow memory or in GL. No destination means the screen.
void TGLESTextureData::CopyPixels(int x, int y, const TRect* source, std::shared_ptr<TTexture> destination) {
    TRect area = source ? *source : TRect{0, 0, int(mWidth), int(mHeight)};
    area.Intersect(area, {0, 0, int(mWidth), int(mHeight)});
    if (area.IsEmpty()) return;
    const unsigned width = unsigned(area.Width()), height = unsigned(area.Height());
    auto*          cache = TGlStateCache::Current();

    if (!destination) {
        if (Has(kSlow)) {
            const auto onGpu =
                TSurfaceTexture::Create(width, height, Has(kAlpha), TTexture::kPlain, true, false, "");
            // If the helper were slow as well, its own copy to the screen would come here again
            // and never end.
            if (!onGpu || onGpu->IsSlow()) return;
            CopyPixels(0, 0, &area, onGpu);
            onGpu->GetData()->CopyPixels(x, y, nullptr, nullptr);
            return;
        }
        const TPlatform::TDisplayMode mode = TDisplay::GetInstance()->GetDisplayMode();
        const TURect                  clip = TRenderer::GetInstance()->GetClippingRectangle();
        cache->PushRenderTarget(nullptr);
        DrawOntoTarget(x, y, area, {clip.left, clip.top, clip.right, clip.bottom}, mode.deviceHeight, true);
        cache->PopRenderTarget();
        return;
    }

    TSurfaceTexture* surface = TSurfaceTexture::FromTexture(destination.get());
    if (!surface) return;
    auto* to = static_cast<TGLESTextureData*>(surface->GetData());
    TRect target;
    target.Intersect({x, y, x + int(width), y + int(height)}, {0, 0, int(to->mWidth), int(to->mHeight)});
    if (target.IsEmpty()) return;
    // What the clipping cut off at the left and top is skipped in the source too: at x = -10
    // target.left is 0 and area.left grows by 10.
    area.left += target.left - x;
    area.top += target.top - y;

    if (Has(kSlow) && to->Has(kSlow)) {
        // The write masks are applied by hand here, as GL applies them when DrawOntoTarget draws:
        // with just alphaWrite off the mask is 0x00FFFFFF and the old alpha stays.
        const uint32_t mask =
            (cache->mWanted.colorWrite ? 0x00FFFFFFu : 0) | (cache->mWanted.alphaWrite ? 0xFF000000u : 0);
        // From the far end when a texture is copied downwards onto itself.
        const bool backwards = to == this && target.top > area.top;
        for (int i = 0; i < target.Height(); ++i) {
            const int                   row = backwards ? target.Height() - 1 - i : i;
            const TColor32*             first = SlowRow(area.top + row) + area.left;
            // The row is copied out first, so that a shift sideways within the same row does not
            // read pixels already overwritten.
            const std::vector<TColor32> pixels(first, first + target.Width());
            TColor32*                   out = to->SlowRow(target.top + row) + target.left;
            for (TColor32 pixel : pixels) {
                out->value = (out->value & ~mask) | (pixel.value & mask);
                ++out;
            }
        }
    } else if (Has(kSlow)) {
        to->Upload(target.left, target.top, unsigned(target.Width()), unsigned(target.Height()),
                   SlowRow(area.top) + area.left, mInternalWidth);
    } else if (to->Has(kSlow)) {
        if (!cache->PushRenderTarget(this)) return;
        GL::ReadPixelsIntoSubImage(area.left, area.top, target.Width(), target.Height(),
                                   int(to->mInternalWidth), to->SlowRow(target.top) + target.left);
        cache->PopRenderTarget();
    } else {
        if (!cache->PushRenderTarget(to)) return;
        area.right = area.left + target.Width();
        area.bottom = area.top + target.Height();
        DrawOntoTarget(target.left, target.top, area, target, int(to->mHeight), false);
        cache->PopRenderTarget();
    }
}

// Replaces a rectangle of the current target. A texture's first row is GL's lowest, the screen's is its highest.
void TGLESTextureData::DrawOntoTarget(int x, int y, const TRect& source, const TRect& clip, int targetHeight,
                                      bool upwards) {
    TRect visible;
    visible.Intersect({x, y, x + source.Width(), y + source.Height()}, clip);
    if (visible.IsEmpty()) return;

    auto*                       cache = TGlStateCache::Current();
    const TGlStateCache::TState before = cache->mWanted;
    const int                   width = std::max(visible.right, clip.right);
    cache->mViewports.push_back({0, 0, width, targetHeight});
    // For the screen, bottom is targetHeight and top 0, so y = 0 lands on 1, the upper edge; for a
    // texture y = 0 lands on -1, its first row.
    cache->PushOrtho(0, float(width), upwards ? float(targetHeight) : 0, upwards ? 0 : float(targetHeight),
                     -1, 1);
    cache->mModelViews.push_back(TMat4::IDENTITY);
    // No blending, tests or scissor: the pixels are replaced, and visible has done the clipping.
    // The write masks stay as the caller set them.
    cache->mWanted.capabilities.reset();
    cache->mWanted.texture = this;
    cache->mWanted.color = TColor32(255, 255, 255, 255);
    // Nearest, so that each pixel is copied unmixed. Both settings stay with the texture, so
    // whoever draws it smoothly later must set them again.
    SetFilteringMode(0);
    SetTextureMapMode(0, 0);
    // Coordinates run over the internal size: the right edge of an image 100 wide in 128 is at 100
    // / 128 = 0.78125.
    const float u = 1 / float(mInternalWidth), v = 1 / float(mInternalHeight);
    const int   left = source.left + visible.left - x, top = source.top + visible.top - y;
    GL::DrawTexturedRect(short(visible.left), short(visible.top), short(visible.right), short(visible.bottom),
                         float(left) * u, float(top) * v, float(left + visible.Width()) * u,
                         float(top + visible.Height()) * v);
    cache->mWanted = before;
    cache->mModelViews.pop_back();
    cache->mProjections.pop_back();
    cache->mViewports.pop_back();
}

void TGLESTextureData::SetFilteringMode(int mode) {
    if (mode != 0 && mode != 1) return;
    SetTexParameter(GL_TEXTURE_MAG_FILTER, mode ? GL_LINEAR : GL_NEAREST);
    SetTexParameter(GL_TEXTURE_MIN_FILTER, mode ? GL_LINEAR : GL_NEAREST);
}

// 0 clamps, 1 repeats, 2 mirrors. An axis with another value keeps its mode, so one can be set
// alone.
void TGLESTextureData::SetTextureMapMode(int u, int v) {
    static const int kWraps[] = {GL_CLAMP_TO_EDGE, GL_REPEAT, GL_MIRRORED_REPEAT_OES};
    if (u >= 0 && u <= 2) SetTexParameter(GL_TEXTURE_WRAP_S, kWraps[u]);
    if (v >= 0 && v <= 2) SetTexParameter(GL_TEXTURE_WRAP_T, kWraps[v]);
}

// The four names follow one another in GL, from GL_TEXTURE_MAG_FILTER as 0 to GL_TEXTURE_WRAP_T as
// 3, which gives the index. Others are logged and dropped.
void TGLESTextureData::SetTexParameter(uint32_t name, int value) {
    if (name < GL_TEXTURE_MAG_FILTER || name > GL_TEXTURE_WRAP_T)
        qkWriteDbg(str::getFormatted("Illegal enum %d requested in GlTexParamToIdx", name));
    else
        mWanted[name - GL_TEXTURE_MAG_FILTER] = value;
}

// The texture must be bound, as UpdateTexture sees to. With smooth off, nearest replaces both
// filters for now; mWanted keeps its own, which return when smooth is on again.
void TGLESTextureData::UpdateTextureSettings(bool smooth) {
    for (int i = 0; i < 4; ++i) {
        const bool filter = i < 2;
        const int  wanted = filter && !smooth ? GL_NEAREST : mWanted[i];
        if (std::exchange(mApplied[i], wanted) != wanted)
            glTexParameteri(GL_TEXTURE_2D, GLenum(GL_TEXTURE_MAG_FILTER + i), wanted);
    }
}

// Goes past the cache's record, so callers must keep mGl.texture in step, as TGlStateCache does.
void TGLESTextureData::BindTexture() {
    glBindTexture(GL_TEXTURE_2D, mTexture);
}
void TGLESTextureData::UnbindTexture() {
    glBindTexture(GL_TEXTURE_2D, 0);
}

// Moves the texture to the newest end. Unlinking it first clears mNewer and mOlder; without an
// older one the list was empty, and it becomes the oldest as well.
void TGLESTextureData::SetMostRecentTexture() {
    if (msMostRecentTexture == this) return;
    RemoveFromLRUCache();
    mOlder = msMostRecentTexture;
    (mOlder ? mOlder->mNewer : msOldestTexture) = this;
    msMostRecentTexture = this;
}

void TGLESTextureData::RemoveFromLRUCache() {
    // Without a newer neighbour, and not itself the newest, it is not in the list; going on would
    // overwrite the list's ends with null.
    if (!mNewer && msMostRecentTexture != this) return;
    (mNewer ? mNewer->mOlder : msMostRecentTexture) = mOlder;
    (mOlder ? mOlder->mNewer : msOldestTexture) = mNewer;
    mNewer = mOlder = nullptr;
}

} // namespace OV51
