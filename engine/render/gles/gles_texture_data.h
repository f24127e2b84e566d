#pragma once

#include "engine/render/texture_data.h"

#include <vector>

namespace OV51 {

struct TColor;

// A surface texture's pixels on OpenGL ES 1.1: one GL texture with sides of powers of two, or, when slow, a block
// of memory. Used by the thread that holds the GL context; all GL state goes through that thread's TGlStateCache.
class TGLESTextureData : public TTextureData {
public:
    TGLESTextureData() = default;
    ~TGLESTextureData() override;

    void Release() override {}
    void Restore() override; // drops the GL texture when the file will give a new one
    bool FillSurface(unsigned width, unsigned height, const TColor32* pixels) override;
    bool CreateTexture(unsigned width, unsigned height,
                       bool clear) override; // format by option or configuration
    bool CreateTexture(unsigned width, unsigned height, bool clear, uint32_t format, uint32_t type);
    void CopyPixels(int x, int y, const TRect* source, std::shared_ptr<TTexture> destination) override;
    void Clear() override;
    bool Lock(TColor32** pixels, unsigned* pitch, TTexture::ELockModes mode) override;
    void Unlock() override;
    bool PvrLoadImage(const str& name, const str& maskName) override;
    bool WebpLoadImage(const str& name, bool sixteenBit) override;
    void FillRect(int left, int top, int right, int bottom, const TColor& color); // replaces, alpha included

    // Filters and wrapping take effect when the state cache next draws with the texture
    void SetFilteringMode(int mode);      // 0 nearest, 1 linear
    void SetTextureMapMode(int u, int v); // 0 clamp, 1 repeat
    void SetTexParameter(uint32_t name, int value);

    // For the state cache
    // Sends the parameters that GL has not heard of; not smooth: nearest
    void        UpdateTextureSettings(bool smooth);
    void        BindTexture();
    static void UnbindTexture();
    void        SetMostRecentTexture();

    uint32_t GetGLTexture() const { return mTexture; } // 0 for a slow texture
    bool     IsSlow() const { return Has(kSlow); }
    bool     IsOpaque() const { return mFormat == 0x1907; } // GL_RGB: whatever is drawn into it

    // How the pixels lie on the GPU
    enum ELayout {
        kLayout4444 = 0,
        kLayout5551 = 1,
        kLayout8888 = 2,
        kLayout565 = 3,
        kLayoutPvrtcRgba2 = 4,
        kLayoutPvrtcRgb2 = 5,
        kLayoutPvrtcRgba4 = 6,
        kLayoutPvrtcRgb4 = 7,
        kLayoutOther = 8,
    };
    ELayout GetLayout() const { return mLayout; }

private:
    bool CreateStorage(); // cleared, unless a file is to fill it
    void DeleteTexture();
    void Upload(int x, int y, unsigned width, unsigned height, const TColor32* pixels, size_t pitch);
    void DrawOntoTarget(int x, int y, const TRect& source, const TRect& clip, int targetHeight, bool upwards);
    void RemoveFromLRUCache();
    TColor32* SlowRow(int y) { return &mSlowMemory[size_t(y) * mInternalWidth]; }

    static constexpr int32_t kUnset = int32_t(0xEEEEEEEE);

    uint32_t mTexture = 0;
    int32_t  mWanted[4] = {kUnset, kUnset, kUnset, kUnset}; // mag filter, min filter, wrap s, wrap t
    int32_t  mApplied[4] = {kUnset, kUnset, kUnset, kUnset};
    std::vector<TColor32> mSlowMemory; // internal width x internal height
    std::vector<TColor32> mLockBuffer; // red, green, blue, alpha in memory
    TTexture::ELockModes  mLockMode = TTexture::kReadWrite;
    ELayout               mLayout = kLayout8888;
    uint32_t              mFormat = 0x1908, mType = 0x1401; // GL_RGBA, GL_UNSIGNED_BYTE

    TGLESTextureData*        mNewer = nullptr;
    TGLESTextureData*        mOlder = nullptr;
    static TGLESTextureData* msOldestTexture;
    static TGLESTextureData* msMostRecentTexture;
};

} // namespace OV51
