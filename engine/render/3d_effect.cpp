/*
 * Adds light, material and shading to the basic effect. Commit hands them to the back end after
 * the base class has set its part, CheckDirty compares them with the copies from its last call,
 * and the two protobuf methods read and write them. The texture option "stretch" is added on
 * loading and removed on saving, so it does not get into the stored name.
 */
#include "engine/render/3d_effect.h"

#include "engine/render/effect.pb.h"
#include "engine/render/gles/renderer_impl.h"
#include "engine/render/protobuf_utility.h"
#include "engine/render/renderer_data.h"
#include "engine/render/texture.h"

namespace OV51 {

OV_NOT_CREATABLE(T3dEffect)

void CommitLights(TRendererImpl* backEnd, const TRendererData* renderer, const TLighting& lighting,
                  unsigned room) {
    // Disabled lights take no slot. With room for 2 and an effect whose lights are on, off and on,
    // slots 0 and 1 are taken and the scene's get none. The slots left over are set to null, or
    // lights of the previous effect would stay on.
    unsigned   slot = 0;
    const auto add = [&](const TLight& light) {
        if (light.enabled && slot < room) backEnd->SetLight(slot++, &light);
    };
    for (const TLight& light : lighting.lights) add(light);
    for (const TLight& light : renderer->mLights) add(light);
    while (slot < TRendererImpl::kLights) backEnd->SetLight(slot++, nullptr);
}

bool T3dEffect::Commit(TRendererImpl* backEnd, TRendererData* renderer) {
    // The result is the base class's alone; light and material are set even if it is false.
    const bool result = TBasicEffect::Commit(backEnd, renderer);
    backEnd->SetMaterial(mLighting.material);
    backEnd->SetShadeMode(mShadeMode == kShadeFlat);
    backEnd->SetAmbientColor(mLighting.useAmbientColor ? mLighting.ambientColor
                                                       : TRenderer::GetInstance()->GetAmbientColor());
    CommitLights(backEnd, renderer, mLighting, TRendererImpl::kLights);
    return result;
}

bool T3dEffect::CheckDirty() {
    const bool changed = !(mLighting == mCheckedLighting) || mShadeMode != mCheckedShadeMode;
    mCheckedLighting = mLighting;
    mCheckedShadeMode = mShadeMode;
    // The base class is asked first because || would skip its check, and whatever that keeps up to
    // date, when changed is already true.
    return TBasicEffect::CheckDirty() || changed;
}

void T3dEffect::SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message) {
    TBasicEffect::SerializeFromP3d(containerName, message);
    const OvProtoBuf::Effect3d& stored = message.effect3d();
    mShadeMode = ModeFromProto(stored.shademode(), kShadeFlat);
    ReadColorFromProto(stored.ambientcolor(), mLighting.ambientColor);
    mLighting.useAmbientColor = stored.useambientcolor();
    ReadMaterialFromProto(stored.material(), mLighting.material);
    // The base class has chosen the texture by its stored name; here it is exchanged for the one
    // that repeats.
    if (const auto texture = GetTexture())
        SetTexture(TTexture::Get(TAsset::AddFlags(texture->GetName(), "stretch")));
}

void T3dEffect::CopyToP3dEffect(OvProtoBuf::Effect& message) const {
    TBasicEffect::CopyToP3dEffect(message);
    // After the base call, so that the name without the option is the one that stays in the
    // message.
    if (const auto texture = GetTexture())
        message.mutable_basiceffect()->set_texturename(
            TAsset::RemoveFlags(texture->GetName(), "stretch").to_string());
    OvProtoBuf::Effect3d& stored = *message.mutable_effect3d();
    stored.set_shademode(OvProtoBuf::Effect3d::ShadeMode(ModeToProto(mShadeMode, kShadeFlat, kShadeSmooth)));
    WriteColorToProto(mLighting.ambientColor, *stored.mutable_ambientcolor());
    stored.set_useambientcolor(mLighting.useAmbientColor);
    WriteMaterialToProto(mLighting.material, *stored.mutable_material());
}

} // namespace OV51
