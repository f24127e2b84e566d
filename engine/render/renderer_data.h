#pragma once

#include "engine/core/mutex.h"
#include "engine/render/draw_cache.h"
#include "engine/render/effect.h"
#include "engine/render/renderer.h"
#include "engine/render/texture_tracker.h"

#include <functional>
#include <memory>
#include <vector>

namespace OV51 {

// What the renderer remembers, for itself and for the effects that draw through it.
class TRendererData {
public:
    explicit TRendererData(TRendererImpl* backEnd)
        : mDrawCache(backEnd) {}

    // Makes this the texture of the next draws and gives the one to draw with: none for a slow one, and an
    // animation's current frame for the animation.
    std::shared_ptr<TTexture> SetTexture(std::shared_ptr<TTexture> texture);

    void CountFrame();

    TNullTextureTracker mTracker;
    TDrawCache          mDrawCache;
    TMutex              mRenderMutex;

    std::shared_ptr<TTexture>  mTexture;
    std::shared_ptr<TTexture>  mBackingTexture; // the surface behind it
    std::shared_ptr<TTexture>  mCaptureTexture;
    std::shared_ptr<TEffect>   mEffect;
    std::shared_ptr<T2dEffect> mDefault2dEffect = T2dEffect::Create();

    std::vector<TLight> mLights;
    std::vector<TURect> mClipStack;
    std::vector<TRect>  mViewportStack;

    bool mIn2d = false;
    bool mInDraw = false; // a frame or a render target
    bool mInRenderTarget = false;
    bool mViewIs2d = false, mWorldIs2d = false, mProjectionIs2d = false;
    bool mShowFps = false;
    bool mLogTextureSwitches = false;

    // Statistics
    static constexpr unsigned kFrames = 60;
    uint32_t                  mFrameStart[kFrames] = {};
    uint32_t                  mFrameThrash[kFrames] = {};
    unsigned                  mFrame = 0;
    uint32_t                  mLastThrashPass = 0;
    TRenderer::TStatistics    mStatistics;
    std::function<void()>     mOverlay;
    std::function<void()>     mNotice;
};

} // namespace OV51
