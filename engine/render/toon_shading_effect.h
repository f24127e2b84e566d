#pragma once

#include "engine/render/effect.h"
#include "engine/render/light.h"

namespace OV51 {

// Surfaces as in a drawing: light comes in the steps of a ramp, the luminance texture. The back end keeps the ramp
// and draws smooth light, as OpenGL ES 1.1 has nothing to look it up with.
class TToonShadingEffect : public TEffect {
    OV_CLASS(TToonShadingEffect, TEffect)
public:
    TToonShadingEffect() { TEffect::Set3dDefaults(); }
    static std::shared_ptr<TEffect> Create() { return std::make_shared<TToonShadingEffect>(); }
    std::shared_ptr<TEffect> Clone() const override { return std::make_shared<TToonShadingEffect>(*this); }

    TLighting&                Lighting() { return mLighting; } // of its lights, three shine at a time
    std::shared_ptr<TTexture> GetTexture() const override { return mTexture; }
    std::shared_ptr<TTexture> GetLuminanceTexture() const { return mLuminanceTexture; }

    bool Commit(TRendererImpl* backEnd, TRendererData* renderer) override;
    bool CheckDirty() override;
    void CopyToP3dEffect(OvProtoBuf::Effect& message) const override;
    void SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message) override;

private:
    std::shared_ptr<TTexture> mTexture, mLuminanceTexture;
    TLighting                 mLighting, mCheckedLighting;
};

} // namespace OV51
