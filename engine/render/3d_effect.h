#pragma once

#include "engine/render/effect.h"
#include "engine/render/light.h"

namespace OV51 {

// Lit and textured surfaces of models. Its textures repeat: load them with the option "stretch".
class T3dEffect : public TBasicEffect {
    OV_CLASS(T3dEffect, TBasicEffect)
public:
    enum EShadeMode { kShadeFlat = 1, kShadeSmooth = 2 }; // any other is smooth too

    T3dEffect() { T3dEffect::Set3dDefaults(); }
    static std::shared_ptr<TEffect> Create() { return std::make_shared<T3dEffect>(); }
    std::shared_ptr<TEffect>        Clone() const override { return std::make_shared<T3dEffect>(*this); }

    TLighting&       Lighting() { return mLighting; }
    const TLighting& Lighting() const { return mLighting; }
    int              GetShadeMode() const { return mShadeMode; }
    void             SetShadeMode(int mode) { mShadeMode = mode; }

    bool Commit(TRendererImpl* backEnd, TRendererData* renderer) override;
    bool CheckDirty() override;
    void CopyToP3dEffect(OvProtoBuf::Effect& message) const override;
    void SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message) override;

protected:
    TLighting mLighting;

private:
    int       mShadeMode = kShadeSmooth;
    TLighting mCheckedLighting;
    int       mCheckedShadeMode = kShadeSmooth;
};

// The lights of an effect and then those of the scene, as many as there is room for; all others go out.
void CommitLights(TRendererImpl* backEnd, const TRendererData* renderer, const TLighting& lighting,
                  unsigned room);

} // namespace OV51
