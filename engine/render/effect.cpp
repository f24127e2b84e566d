#include "engine/render/effect.h"

#include "engine/render/draw_cache.h"
#include "engine/render/gles/renderer_impl.h"
#include "engine/render/renderer_data.h"
#include "engine/render/texture.h"

namespace OV51 {

OV_NOT_CREATABLE(TEffect)
OV_NOT_CREATABLE(TBasicEffect)
OV_NOT_CREATABLE(T2dEffect)

void TEffect::SetBlendMode(int mode) {
    mState.blendMode = mode;
    if (mode == kBlendOpaque || mode == kBlendReplace) mState.alphaTest = 0;
}

void TEffect::SetNextPass(std::shared_ptr<TEffect> pass) {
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
    return mNextPass && mNextPass->CheckDirty();
}

void TBasicEffect::Set3dDefaults() {
    mState.textureMapModeU = mState.textureMapModeV = kRepeat;
    TEffect::Set3dDefaults();
}

bool TBasicEffect::Commit(TRendererImpl* backEnd, TRendererData* renderer) {
    backEnd->SetFilteringMode(mState.filteringMode);
    backEnd->SetTextureMapMode(mState.textureMapModeU, mState.textureMapModeV);
    return TEffect::Commit(backEnd, renderer);
}

} // namespace OV51
