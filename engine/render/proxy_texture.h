#pragma once

#include "engine/render/texture.h"

namespace OV51 {

// A region of another texture, such as one frame of an atlas. It keeps the whole texture alive.
class TProxyTexture : public TTexture {
    OV_CLASS(TProxyTexture, TTexture)
public:
    // The rectangle is the area as stored: of a rotated frame, the rotated one. Null without a surface to look at.
    static std::shared_ptr<TProxyTexture> Create(const str& name, const TRect& source,
                                                 const std::shared_ptr<TTexture>& backing, bool rotated);

    const std::shared_ptr<TTexture>& GetBackingTexture() const { return mBacking; }

    using TTexture::DrawSprite;
    void DrawSprite(const TDrawSpec& spec) override;
    void CopyPixels(int, int, const TRect*, std::shared_ptr<TTexture>) override {}
    bool Lock(TColor32**, unsigned*, ELockModes) override { return false; }
    void Unlock() override {}
    int  GetWidth() override;
    int  GetHeight() override;
    str  GetName() override { return mName; }
    bool IsSlow() override { return mBacking->IsSlow(); }
    bool IsRenderTarget() override { return mBacking->IsRenderTarget(); }
    bool HasAlpha() override { return mBacking->HasAlpha(); }
    void Clear() override {}
    bool Save(const str&, float) override { return false; }
    void GetRenderVerts(const TDrawSpec& spec, TVec2* corners, TVec2* uv) override;
    bool IsRotated() override { return mRotated; }
    bool IsNoRotate() override { return mNoRotate; }
    bool IsProxyTexture() override { return true; }
    bool GetUV(float* uv, bool* rotated) override;

    virtual TPoint GetInternalSize() { return {}; }
    virtual void   MarkMemoryUsed() {}

private:
    std::shared_ptr<TTexture> mBacking;
    TRect                     mSource;
    bool                      mRotated = false;
    bool                      mNoRotate = false;
    str                       mName;
};

} // namespace OV51
