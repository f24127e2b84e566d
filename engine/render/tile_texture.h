#pragma once

#include "engine/render/texture.h"
#include "engine/render/tile_atlas.h"

namespace OV51 {

// A picture of a tile atlas. It draws itself cell by cell at its natural size: a draw specification moves, mirrors
// and colours it, but neither scales nor turns it.
class TTileTexture : public TTexture {
    OV_CLASS(TTileTexture, TTexture)
public:
    static std::shared_ptr<TTileTexture> Create(const str&                              name,
                                                std::shared_ptr<TTileTextureDescriptor> descriptor);
    static std::shared_ptr<TTileTexture> Get(const str& name, bool loadNow);
    static str                           KeyOf(const str& name); // without its extension

    bool Process() override; // loads the pages

    using TTexture::DrawSprite;
    void DrawSprite(const TDrawSpec& spec) override;
    void CopyPixels(int x, int y, const TRect* source,
                    std::shared_ptr<TTexture> destination) override; // always all
    bool Lock(TColor32**, unsigned*, ELockModes) override { return false; }
    void Unlock() override {}
    int  GetWidth() override { return mDescriptor->GetFullWidth(); }
    int  GetHeight() override { return mDescriptor->GetFullHeight(); }
    str  GetName() override { return mName; }
    bool IsSlow() override { return false; }
    bool IsRenderTarget() override { return false; }
    bool HasAlpha() override { return true; }
    void Clear() override {}
    bool Save(const str&, float) override { return false; }
    bool GetUV(float*, bool*) override { return false; }

    virtual TPoint GetInternalSize() { return {}; }

private:
    str                                     mName;
    std::vector<std::shared_ptr<TTexture>>  mPages; // of each cell
    std::shared_ptr<TTileTextureDescriptor> mDescriptor;
};

} // namespace OV51
