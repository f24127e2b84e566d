#pragma once

#include "engine/render/texture.h"

namespace OV51 {

class TTextureData;

// A picture from a file, loaded on first use, or a blank one made by size. The pixels and the GPU's texture
// belong to its TTextureData.
class TSurfaceTexture : public TTexture {
    OV_CLASS(TSurfaceTexture, TTexture)
public:
    TSurfaceTexture();
    ~TSurfaceTexture() override;

    static std::shared_ptr<TSurfaceTexture> Get(const str& name, bool loadNow);
    static std::shared_ptr<TSurfaceTexture> GetMerged(const str& image, const str& mask, bool loadNow);
    static std::shared_ptr<TSurfaceTexture> Create(unsigned width, unsigned height, bool hasAlpha,
                                                   ETextureTypes type, bool unregistered, bool clear,
                                                   const str& name);
    static std::shared_ptr<TSurfaceTexture> InternalNew(const str& name, bool unregistered);

    static constexpr const char* kExtensions[] = {".pvz", ".pvr", ".wbp", ".jpg", ".png", ".jp2"};
    static str Find(const str& name); // the file behind a name, its options kept; empty: none

    // The surface behind any texture: itself, or what a region of a region lies on. Null for other kinds.
    static std::shared_ptr<TSurfaceTexture> FromTexture(const std::shared_ptr<TTexture>& texture);
    static TSurfaceTexture*                 FromTexture(TTexture* texture);

    std::shared_ptr<TSurfaceTexture> GetRef() {
        return std::static_pointer_cast<TSurfaceTexture>(shared_from_this());
    }
    TTextureData* GetData() const { return mData.get(); }
    void          NoLoad() { SetLoadState(kLoaded); } // its owner fills it, no file does

    void Purge() override;
    void Release() override;
    void Restore() override;
    bool Process() override;

    using TTexture::DrawSprite;
    void DrawSprite(const TDrawSpec& spec) override;
    void CopyPixels(int x, int y, const TRect* source, std::shared_ptr<TTexture> destination) override;
    bool Lock(TColor32** pixels, unsigned* pitch, ELockModes mode) override;
    void Unlock() override;
    bool IsLocked() override;
    int  GetWidth() override;
    int  GetHeight() override;
    str  GetName() override;
    bool IsSlow() override;
    bool IsRenderTarget() override;
    bool HasAlpha() override;
    void Clear() override;
    bool Save(const str& fileName, float quality) override;
    bool IsNoRotate() override;
    bool IsSurfaceTexture() override { return true; }
    bool GetUV(float* uv, bool* rotated) override;

    virtual TPoint GetInternalSize(); // of the surface that holds the image
    virtual void   MarkMemoryUsed() {}

private:
    void FixUV();
    bool LoadCoarse();

    std::unique_ptr<TTextureData> mData;
};

} // namespace OV51
