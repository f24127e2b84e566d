/*
 * Keeps track of the texture that draws use and gathers figures on the frames drawn. Both write to
 * members that other code reads directly: the current texture with the surface behind it, and the
 * statistics, which are filled from two rings of 60 frames.
 */
#include "engine/render/renderer_data.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/render/animated_texture.h"
#include "engine/render/proxy_texture.h"
#include "engine/render/texture_tracker.h"

#include <algorithm>
#include <numeric>

namespace OV51 {

std::shared_ptr<TTexture> TRendererData::SetTexture(std::shared_ptr<TTexture> texture) {
    if (texture) texture->LoadOnDemand();
    if (texture && texture->IsSlow()) texture = nullptr;
    if (auto animation = GetCast<TAnimatedTexture>(texture)) texture = animation->GetCurrentFrameTexture();
    // The comparison comes after an animation is resolved, so an unchanged frame costs no flush.
    if (texture == mTexture) return texture;

    if (mLogTextureSwitches)
        qkWriteDbg(str::getFormatted("\tTexture switch: %s", texture ? texture->GetName() : str()));
    // Regions of one surface stay in one batch.
    std::shared_ptr<TTexture> backing = texture;
    if (texture && texture->IsProxyTexture())
        backing = std::static_pointer_cast<TProxyTexture>(texture)->GetBackingTexture();
    // What is batched belongs to the old surface and has to go out before the new one is recorded.
    if (backing != mBackingTexture) mDrawCache.Flush();
    mBackingTexture = backing;
    mTexture = texture;
    return texture;
}

void TRendererData::CountFrame() {
    const uint32_t now = TPlatform::GetTime();
    mStatistics.lastFrameMs = now - mFrameStart[(mFrame + kFrames - 1) % kFrames];
    mFrameStart[mFrame] = now;
    mFrameThrash[mFrame] = TTextureTracker::GetInstance()->GetFrameThrash();
    mFrame = (mFrame + 1) % kFrames;
    if (mFrame != 0) return;

    mStatistics.framesPerSecond = 1000.0f * kFrames / float(std::max(now - mFrameStart[0], 1u));
    // At 100 frames a second a round takes about 600 ms, so these two are renewed every second
    // round.
    if (now - mLastThrashPass <= 1000) return;
    mLastThrashPass = now;
    mStatistics.averageThrash = float(std::accumulate(mFrameThrash, mFrameThrash + kFrames, 0.0) / kFrames);
    mStatistics.maximumThrash = *std::max_element(mFrameThrash, mFrameThrash + kFrames);
}

} // namespace OV51
