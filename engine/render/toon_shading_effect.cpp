/*
 * Passes an effect's ramp texture, lights and material to the back end, and exchanges its settings
 * with protobuf messages. Each override does its own part and also calls TEffect's version for the
 * shared state. Of the lighting, this class puts only the ambient colour, its switch and the
 * material into a message, not the lights.
 */
#include "engine/render/toon_shading_effect.h"

#include "engine/render/3d_effect.h"
#include "engine/render/effect.pb.h"
#include "engine/render/gles/renderer_impl.h"
#include "engine/render/protobuf_utility.h"
#include "engine/render/texture.h"

namespace OV51 {

OV_NOT_CREATABLE(TToonShadingEffect)

bool TToonShadingEffect::Commit(TRendererImpl* backEnd, TRendererData* renderer) {
    backEnd->SetToonEffectTexture(mLuminanceTexture);
    CommitLights(backEnd, renderer, mLighting, 3);
    if (mLighting.useAmbientColor) backEnd->SetAmbientColor(mLighting.ambientColor);
    backEnd->SetMaterial(mLighting.material);
    backEnd->SetShadeMode(false);
    return TEffect::Commit(backEnd, renderer);
}

bool TToonShadingEffect::CheckDirty() {
    // Lighting() hands out a plain reference, so changes are found by comparing with the copy from
    // the last call; each is reported once.
    const bool changed = !(mLighting == mCheckedLighting);
    mCheckedLighting = mLighting;
    // TEffect's check stands first so that it runs even when the lighting has changed.
    return TEffect::CheckDirty() || changed;
}

void TToonShadingEffect::SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message) {
    const OvProtoBuf::ToonShadingEffect& stored = message.toonshadingeffect();
    // A name missing from the message leaves the present texture in place; CopyToP3dEffect writes
    // no name for a null texture.
    if (stored.has_texturename()) mTexture = FindTexture(str(), stored.texturename());
    if (stored.has_luminancetexturename())
        mLuminanceTexture = FindTexture(str(), stored.luminancetexturename());
    ReadColorFromProto(stored.ambientcolor(), mLighting.ambientColor);
    ReadMaterialFromProto(stored.material(), mLighting.material);
    mLighting.useAmbientColor = stored.useambientcolor();
    TEffect::SerializeFromP3d(containerName, message);
}

void TToonShadingEffect::CopyToP3dEffect(OvProtoBuf::Effect& message) const {
    OvProtoBuf::ToonShadingEffect& stored = *message.mutable_toonshadingeffect();
    if (mTexture) stored.set_texturename(mTexture->GetName().to_string());
    if (mLuminanceTexture) stored.set_luminancetexturename(mLuminanceTexture->GetName().to_string());
    WriteColorToProto(mLighting.ambientColor, *stored.mutable_ambientcolor());
    WriteMaterialToProto(mLighting.material, *stored.mutable_material());
    stored.set_useambientcolor(mLighting.useAmbientColor);
    TEffect::CopyToP3dEffect(message);
}

} // namespace OV51
