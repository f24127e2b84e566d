/*
 * Keeps render state as plain values and sends it to the back end on Commit, a derived effect's
 * share before that of its base. Draw hands vertices to the renderer's draw cache, so they may
 * reach the back end later than the call. The rest stores an effect and its chain of next passes
 * as nested protobuf messages and rebuilds them, with a class handling its own part of a message
 * before passing it on to its base.
 */
#include "engine/render/effect.h"

#include "engine/core/system.h"
#include "engine/render/3d_effect.h"
#include "engine/render/draw_cache.h"
#include "engine/render/effect.pb.h"
#include "engine/render/gles/renderer_impl.h"
#include "engine/render/inking_effect.h"
#include "engine/render/protobuf_utility.h"
#include "engine/render/renderer_data.h"
#include "engine/render/texture.h"
#include "engine/render/toon_shading_effect.h"

namespace OV51 {

OV_NOT_CREATABLE(TEffect)
OV_NOT_CREATABLE(TBasicEffect)
OV_NOT_CREATABLE(T2dEffect)

void TEffect::SetBlendMode(int mode) {
    mState.blendMode = mode;
    // The old threshold is not remembered: going back to a blend mode that uses alpha leaves the
    // test off until somebody sets it again.
    if (mode == kBlendOpaque || mode == kBlendReplace) mState.alphaTest = 0;
}

void TEffect::SetNextPass(std::shared_ptr<TEffect> pass) {
    // The comparison has to come before the move. The flag accumulates, so replacing a pass and
    // putting the old one back still counts as a change at the next check.
    mNextPassChanged |= pass != mNextPass;
    mNextPass = std::move(pass);
}

void TEffect::Set3dDefaults() {
    mState.cullMode = kCullCounterClockwise;
    mState.depthTest = mState.depthWrite = true;
}

bool TEffect::Commit(TRendererImpl* backEnd, TRendererData*) {
    backEnd->SetBlendMode(mState.blendMode);
    backEnd->SetColorWrite(mState.colorWrite);
    backEnd->SetAlphaWrite(mState.alphaWrite);
    backEnd->SetAlphaTest(mState.alphaTest);
    backEnd->SetCullMode(mState.cullMode);
    backEnd->SetZBufferTest(mState.depthTest);
    backEnd->SetZBufferWrite(mState.depthWrite);
    return true;
}

void TEffect::Draw(TRendererData* renderer, int drawType, const TVertexSet& verts, const uint16_t* indices,
                   unsigned count) {
    if (indices)
        renderer->mDrawCache.DrawIndexedVertices(drawType, verts, indices, count);
    else
        renderer->mDrawCache.DrawVertices(drawType, verts);
}

// A drawer that sets a mode for its own picture and puts the old one back has changed nothing for the next
// picture of its kind. Comparing, where a flag would only remember that somebody wrote, keeps a row of such
// pictures in one batch.
bool TEffect::CheckDirty() {
    if (mNextPassChanged || !(mState == mCheckedState)) {
        mCheckedState = mState;
        mNextPassChanged = false;
        return true;
    }
    // Reached only when this effect itself is unchanged. If both have changed, the pass is not
    // asked, keeps its change pending and reports it at a later check.
    return mNextPass && mNextPass->CheckDirty();
}

void TBasicEffect::Set3dDefaults() {
    // Lets coordinates outside 0 to 1 tile the picture instead of stretching its edge.
    mState.textureMapModeU = mState.textureMapModeV = kRepeat;
    TEffect::Set3dDefaults();
}

bool TBasicEffect::Commit(TRendererImpl* backEnd, TRendererData* renderer) {
    backEnd->SetFilteringMode(mState.filteringMode);
    backEnd->SetTextureMapMode(mState.textureMapModeU, mState.textureMapModeV);
    return TEffect::Commit(backEnd, renderer);
}

// 3D containers

namespace {

using TStoredAbstract = OvProtoBuf::AbstractEffect;
using TStoredBasic = OvProtoBuf::BasicEffect;

} // namespace

std::shared_ptr<TTexture> TEffect::FindTexture(const str& containerName, const str& name) {
    // Containers may come from anywhere: they name pictures of the bundle, not any file of the machine.
    if (name.find("::") >= 0 || ("/" + name).find("/../") >= 0) return nullptr;
    const int  slash = containerName.find("/", str::kReverse);
    const str  folder = slash < 0 ? str() : containerName.substr(0, slash);
    // For the container "models/hero.p3d" and the name "skin", this tries "models/skin" and then
    // "skin".
    const auto beside = TTexture::Get(folder + "/" + name);
    return beside ? beside : TTexture::Get(name);
}

std::shared_ptr<TEffect> TEffect::Create(const str& containerName, const OvProtoBuf::Effect& message) {
    std::shared_ptr<TEffect> effect;
    // The order matters, from the most derived kind to the base: a stored 2D effect also carries
    // the basic and abstract parts, so testing for those first would build the wrong class.
    if (message.has_inkingeffect())
        effect = TInkingEffect::Create();
    else if (message.has_toonshadingeffect())
        effect = TToonShadingEffect::Create();
    else if (message.has_effect3d())
        effect = T3dEffect::Create();
    else if (message.has_effect2d())
        effect = T2dEffect::Create();
    else if (message.has_basiceffect())
        qkWriteDbg("An un-subclassed TBasicEffect was found in the p3d file.  TBasicEffects cannot be "
                   "instantiated.");
    else if (message.has_abstracteffect())
        effect = std::make_shared<TEffect>();
    if (effect) effect->SerializeFromP3d(containerName, message);
    return effect;
}

void TEffect::SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message) {
    const TStoredAbstract& stored = message.abstracteffect();
    // The alpha write and alpha test are not in the message and keep the values they have. The
    // blend mode is assigned directly, so SetBlendMode's change to the alpha test does not happen
    // here.
    mState.depthWrite = stored.zbufferwrite();
    mState.depthTest = stored.zbuffertest();
    mState.colorWrite = stored.colorwrite();
    mState.blendMode = ModeFromProto(stored.blendmode(), kBlendNormal);
    mState.cullMode = ModeFromProto(stored.cullmode(), kCullNone);
    // Create calls this method again for the nested message, so one call builds the whole chain.
    if (message.has_nextpass()) SetNextPass(Create(containerName, message.nextpass()));
}

void TEffect::CopyToP3dEffect(OvProtoBuf::Effect& message) const {
    TStoredAbstract& stored = *message.mutable_abstracteffect();
    stored.set_zbufferwrite(mState.depthWrite);
    stored.set_zbuffertest(mState.depthTest);
    stored.set_colorwrite(mState.colorWrite);
    stored.set_blendmode(
        TStoredAbstract::BlendMode(ModeToProto(mState.blendMode, kBlendNormal, kBlendMultiplicative)));
    stored.set_cullmode(
        TStoredAbstract::CullMode(ModeToProto(mState.cullMode, kCullNone, kCullCounterClockwise)));
    // Recurses through the chain, which must therefore end: a pass that led back to this effect
    // would never stop.
    if (mNextPass) mNextPass->CopyToP3dEffect(*message.mutable_nextpass());
}

void TBasicEffect::SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message) {
    const TStoredBasic& stored = message.basiceffect();
    mState.filteringMode = ModeFromProto(stored.filteringmode(), kNearest);
    mState.textureMapModeU = ModeFromProto(stored.texturemapmodeu(), kClamp);
    mState.textureMapModeV = ModeFromProto(stored.texturemapmodev(), kClamp);
    // Without a stored name the present texture stays; with a name that is not found it becomes
    // null.
    if (stored.has_texturename()) mTexture = FindTexture(containerName, stored.texturename());
    TEffect::SerializeFromP3d(containerName, message);
}

void TBasicEffect::CopyToP3dEffect(OvProtoBuf::Effect& message) const {
    const auto mapMode = [](int mode) {
        return TStoredBasic::TextureMapMode(ModeToProto(mode, kClamp, kMirroredRepeat));
    };
    TStoredBasic& stored = *message.mutable_basiceffect();
    stored.set_filteringmode(
        TStoredBasic::FilteringMode(ModeToProto(mState.filteringMode, kNearest, kLinear)));
    stored.set_texturemapmodeu(mapMode(mState.textureMapModeU));
    stored.set_texturemapmodev(mapMode(mState.textureMapModeV));
    if (mTexture) stored.set_texturename(mTexture->GetName().to_string());
    TEffect::CopyToP3dEffect(message);
}

void T2dEffect::CopyToP3dEffect(OvProtoBuf::Effect& message) const {
    // Merely asking for the mutable part marks it as present, and that mark is how Create
    // recognises a 2D effect.
    message.mutable_effect2d();
    TBasicEffect::CopyToP3dEffect(message);
}

} // namespace OV51
