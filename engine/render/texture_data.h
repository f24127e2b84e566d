#pragma once

#include "engine/render/texture.h"

namespace OV51 {

struct TPicture;

// The half of a surface texture that the back end supplies: where the image comes from, its sizes and options,
// and the operations on the real surface. Owned by its texture.
class TTextureData {
public:
    enum EFlags : uint32_t {
        kUVFixed = 0x1, // the surface is larger than the image; mUV holds the scale
        kRenderTarget = 0x2,
        kAlpha = 0x4,
        kAutoAlpha = 0x8, // the file decides about alpha
        kMipmap = 0x10,
        kSlow = 0x20, // in memory only
        kTransient = 0x40,
        kNoRestore = 0x80,
        kCreated = 0x200, // made by size: there is no file to load it from
        kLocked = 0x400,
        kNoRotate = 0x800,
        kStretch = 0x1000, // until it fills its surface
        kCoarse = 0x2000,  // one pixel a unit: somebody counts them
    };

    static std::unique_ptr<TTextureData> NewTextureData(); // an empty one of the back end's kind
    static str RawTextureHandle(const TTexture* texture);  // the cache name of an unnamed one

    virtual ~TTextureData() = default;
    TTextureData(const TTextureData&) = delete;
    TTextureData& operator=(const TTextureData&) = delete;

    // Reads the options, finds the file and its mask, decodes and merges them and fills the surface.
    bool LoadFile(const str& name, const str& maskName);

    virtual void Release() = 0;
    virtual void Restore() = 0;
    virtual bool FillSurface(unsigned width, unsigned height, const TColor32* pixels) = 0;
    virtual bool CreateTexture(unsigned width, unsigned height, bool clear) = 0;
    virtual void CopyPixels(int x, int y, const TRect* source, std::shared_ptr<TTexture> destination) = 0;
    virtual void Clear() = 0;
    virtual bool Lock(TColor32** pixels, unsigned* pitch, TTexture::ELockModes mode) = 0;
    virtual void Unlock() = 0;
    virtual void PreLoad() {}
    virtual bool PvrLoadImage(const str& name, const str& maskName) = 0;
    virtual bool WebpLoadImage(const str& name, bool sixteenBit) = 0;

    bool   Has(uint32_t flags) const { return (mFlags & flags) != 0; }
    void   Set(uint32_t flags, bool on = true) { mFlags = on ? mFlags | flags : mFlags & ~flags; }
    TPoint InternalSize() const { return {int32_t(mInternalWidth), int32_t(mInternalHeight)}; }
    TPoint GetSize() const; // in units that the game counts

    str      mName;     // as asked for, with options
    str      mMaskName; // only when somebody asked for this mask
    uint32_t mWidth = 0, mHeight = 0;
    uint32_t mInternalWidth = 0, mInternalHeight = 0;
    float    mDensity = 1;          // pixels of these sizes for each unit that the game counts, each way
    float    mUV[4] = {0, 0, 1, 1}; // offset u, v, scale u, v
    uint32_t mFlags = 0;

    // Whether a file gives the image back after the GPU has lost it.
    bool ComesFromFile() const { return !mName.empty() && !Has(kNoRestore); }

protected:
    TTextureData() = default;

    // Whether a picture of this size can be loaded: one too large for the GPU only as a slow texture, which it
    // becomes by itself when the configuration has "autoslow".
    bool AdmitSize(unsigned width, unsigned height);
    void StretchIfAsked(TPicture* picture) const;

private:
    bool LoadFinePicture(const str& file, TPicture* picture);
    bool LoadPicture(const str& file, const str& mask, bool paletteMask, TPicture* picture);
};

} // namespace OV51
