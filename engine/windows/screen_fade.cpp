/*
 * Draws the present view into a texture and then lays that texture over later frames with falling
 * alpha. Keep makes the picture, each Draw takes a step, and End drops it. An empty mLastFrame
 * marks a picture that has not been drawn yet.
 */
#include "engine/windows/screen_fade.h"

#include "engine/core/platform.h"
#include "engine/render/display.h"
#include "engine/render/renderer.h"
#include "engine/render/surface_texture.h"
#include "engine/render/texture_data.h"

#include <algorithm>

namespace OV51 {

namespace {
constexpr float    kFadeMs = 200;
constexpr uint32_t kLongestFrame = 34; // the next screen's first frames load its pictures
} // namespace

void TScreenFade::Keep(int width, int height, const std::function<void()>& draw) {
    if (mPicture && !mLastFrame) return; // nothing was to be seen since
    const TGLContextScope context;
    TRenderer*            renderer = TRenderer::GetInstance();
    const float           density = renderer->GetDensity(); // or all would turn soft as it begins to fade
    const auto getPixels = [&](int length) { return unsigned(std::lround(float(length) * density)); };
    const auto picture = TSurfaceTexture::Create(getPixels(width), getPixels(height), false,
                                                 TTexture::kRenderTarget, false, true, "");
    if (!picture) return;
    picture->GetData()->mDensity = density;
    if (!renderer->BeginRenderTarget(picture)) return;
    draw();
    renderer->EndRenderTarget();
    mPicture = picture;
    mAlpha = 1;
    // The clock starts at the first Draw, which shows the picture at full alpha.
    mLastFrame.reset();
}

void TScreenFade::Draw() {
    if (!mPicture) return;
    const uint32_t now = TPlatform::GetTime();
    // A step counts at most 34 ms: a frame of 100 ms takes 0.17 off the alpha, not 0.5, so the
    // fade needs at least six steps after the first Draw.
    if (mLastFrame) mAlpha -= float(std::min(now - *mLastFrame, kLongestFrame)) / kFadeMs;
    mLastFrame = now;
    if (mAlpha <= 0) return End();
    TBegin2d in2d;
    mPicture->DrawSprite(float(mPicture->GetWidth()) / 2, float(mPicture->GetHeight()) / 2, mAlpha);
}

} // namespace OV51
