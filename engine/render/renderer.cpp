/*
 * Keeps the state of a frame and passes the drawing on to the back end. Drawing happens between
 * BeginDraw and EndDraw, or between BeginRenderTarget and EndRenderTarget, and the render mutex is
 * held from a successful begin to its end. Triangles may wait in the draw cache, so whatever
 * changes the state they depend on flushes first. Three flags remember whether the view, world and
 * projection matrices are still those of 2D drawing, which spares Begin2d from setting them again.
 */
#include "engine/render/renderer.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/render/gles/renderer_impl.h"
#include "engine/render/renderer_data.h"
#include "engine/render/texture.h"
#include "engine/render/texture_tracker.h"

namespace OV51 {

// The data take a plain pointer to the back end, so mImpl must be declared before mData in the
// class.
TRenderer::TRenderer()
    : mImpl(std::make_unique<TRendererImpl>())
    , mData(std::make_unique<TRendererData>(mImpl.get())) {}

TRenderer::~TRenderer() {
    // Runs before the members are destroyed, while the back end still exists.
    TTextureTracker::GetInstance()->Release();
}

// Frames and render targets

bool TRenderer::BeginDraw() {
    if (mData->mInDraw) {
        qkWriteDbg("ERROR: Calling BeginDraw inside of a BeginDraw or BeginRenderTarget block!");
        return false;
    }
    TTextureTracker::GetInstance()->StartFrame();
    mData->mRenderMutex.Lock();
    mData->mInDraw = mImpl->BeginDraw();
    // If the back end cannot begin, the mutex is given back here, as EndDraw would return at its
    // first check.
    if (!mData->mInDraw) mData->mRenderMutex.Unlock();
    if (mData->mLogTextureSwitches) {
        static int frame = 0;
        qkWriteDbg(str::getFormatted("NEW FRAME: %d", frame++));
    }
    return mData->mInDraw;
}

// The overlay and then the notice are drawn while mInDraw is still set, because Begin2d refuses to
// work without it.
void TRenderer::EndDraw(bool present) {
    if (!mData->mInDraw || mData->mInRenderTarget) {
        qkWriteDbg("ERROR: Calling EndDraw without BeginDraw!");
        return;
    }
    mData->CountFrame();
    if (mData->mShowFps && mData->mOverlay) {
        TBegin2d in2d;
        mData->mOverlay();
    }
    if (mData->mNotice) {
        TBegin2d in2d;
        mData->mNotice();
    }
    Flush();
    mData->mInDraw = false;
    mData->mRenderMutex.Unlock();
    // Comes after the flush, so the copy has the whole frame. The exchange empties the slot: one
    // request captures one frame, and waits if this one is not presented.
    if (present && mData->mCaptureTexture) mImpl->CopyFrameTo(std::exchange(mData->mCaptureTexture, nullptr));
}

bool TRenderer::BeginRenderTarget(const std::shared_ptr<TTexture>& texture) {
    Flush();
    // A target sets mInDraw too, so this refuses both a target within a frame and one within
    // another target.
    if (mData->mInDraw) return false;
    mData->mRenderMutex.Lock();
    if (!mImpl->BeginRenderTarget(texture)) {
        mData->mRenderMutex.Unlock();
        return false;
    }
    mData->mInRenderTarget = mData->mInDraw = true;
    const TRect all{0, 0, texture->GetWidth(), texture->GetHeight()};
    PushViewport(all);
    PushClippingRectangle(all);
    mData->mProjectionIs2d = false; // also where the viewport happens to be the same
    mImpl->ClearZBuffer();
    return true;
}

void TRenderer::EndRenderTarget() {
    if (!mData->mInRenderTarget) {
        qkWriteDbg("ERROR: Calling EndRenderTarget without BeginRenderTarget!");
        return;
    }
    // What is still in the cache belongs to the texture and must be drawn before the back end
    // leaves it.
    Flush();
    mImpl->EndRenderTarget();
    mData->mInRenderTarget = mData->mInDraw = false;
    PopViewport();
    PopClippingRectangle();
    mData->mProjectionIs2d = false;
    mData->mRenderMutex.Unlock();
}

bool TRenderer::RenderTargetIsScreen() const {
    return !mData->mInRenderTarget;
}

bool TRenderer::InDraw() const {
    return mData->mInDraw;
}

bool TRenderer::Begin2d() {
    if (mData->mIn2d) {
        qkWriteDbg("Begin2d called when already in Begin2d state");
        return false;
    }
    if (!mData->mInDraw) {
        qkWriteDbg("ERROR: Calling Begin2d outside of a BeginDraw or BeginRenderTarget block!");
        return false;
    }
    // Must come before mIn2d is set, since SetEffect does nothing in 2D mode.
    SetEffect(mData->mDefault2dEffect);
    // Each 2D block starts with the default state, except for the alpha test, which carries over.
    const uint8_t alphaTest = mData->mDefault2dEffect->State().alphaTest;
    mData->mDefault2dEffect->State() = {};
    mData->mDefault2dEffect->State().alphaTest = alphaTest;
    if (!mData->mViewIs2d) SetViewMatrix(TMat4::IDENTITY);
    if (!mData->mWorldIs2d) SetWorldMatrix(TMat4::IDENTITY);
    if (!mData->mProjectionIs2d) {
        Flush();
        mImpl->SetOrthogonalProjection(0, 1);
    }
    // Set last, because the matrix setters above clear these flags.
    mData->mViewIs2d = mData->mWorldIs2d = mData->mProjectionIs2d = true;
    mData->mIn2d = true;
    return true;
}

void TRenderer::End2d() {
    if (!mData->mIn2d) {
        qkWriteDbg("End2d called when not in Begin2d state");
        return;
    }
    if (!mData->mInDraw) qkWriteDbg("ERROR: Calling End2d after EndDraw or EndRenderTarget!");
    // Matrices changed during the block go back to identity; a changed projection is left to the
    // next Begin2d.
    if (!mData->mViewIs2d) SetViewMatrix(TMat4::IDENTITY);
    if (!mData->mWorldIs2d) SetWorldMatrix(TMat4::IDENTITY);
    mData->mIn2d = false;
}

bool TRenderer::In2d() const {
    return mData->mIn2d;
}

// Drawing

void TRenderer::SetEffect(const std::shared_ptr<TEffect>& effect) {
    // Setting the same effect again does not flush, so its draws can go on gathering.
    if (mData->mIn2d || effect == mData->mEffect) return;
    Flush();
    mData->mEffect = effect;
}

std::shared_ptr<T2dEffect> TRenderer::GetDefault2dEffect() const {
    return mData->mDefault2dEffect;
}

void TRenderer::DrawVertices(int drawType, const TVertexSet& verts) {
    DrawIndexedVertices(drawType, verts, nullptr, 0);
}

void TRenderer::DrawIndexedVertices(int drawType, const TVertexSet& verts, const uint16_t* indices,
                                    unsigned count) {
    const auto& effect = mData->mEffect; // that of 2D drawing stays when its mode ends
    // In 3D an effect of the caller's own is needed; the default one left over from 2D does not
    // count.
    if (!mData->mIn2d && (!mData->mInDraw || !effect || effect == mData->mDefault2dEffect)) {
        qkWriteDbg("DrawIndexedVertices called when not in Begin2d or Begin3d state");
        return;
    }
    // Triangles gathered before the effect was changed are drawn apart from those that follow.
    if (effect->CheckDirty()) Flush();
    const bool severalPasses = effect->GetNextPass() != nullptr;
    for (TEffect* pass = effect.get(); pass; pass = pass->GetNextPass().get()) {
        mImpl->SetTexture(mData->SetTexture(pass->GetTexture()));
        if (pass->Commit(mImpl.get(), mData.get())) pass->Draw(mData.get(), drawType, verts, indices, count);
        // Each pass commits its own state, so its triangles must be out before the next one does.
        // A single pass may stay in the cache.
        if (severalPasses) Flush();
    }
}

void TRenderer::Flush() {
    mData->mDrawCache.Flush();
}

void TRenderer::FillRect(const TURect& rect, const TColor& color, const std::shared_ptr<TTexture>& target) {
    Flush();
    if (target && target->IsRenderTarget()) {
        if (BeginRenderTarget(target)) {
            // Without a target, this call fills within the viewport, which BeginRenderTarget has
            // set to the whole texture.
            FillRect(rect, color);
            EndRenderTarget();
        } else {
            qkWriteDbg(
                "Attempt to draw to a render target texture with FillRect, and BeginRenderTarget() failed");
        }
        return;
    }
    TRect area{rect.left, rect.top, rect.right, rect.bottom};
    TRect limits;
    if (target) {
        limits = {0, 0, target->GetWidth(), target->GetHeight()};
    } else {
        const TRect  viewport = GetViewport();
        const TPoint size = mImpl->GetRenderTargetDims();
        // The rectangle counts from the viewport's corner: with a viewport at 100, 50, the area 0,
        // 0, 50, 20 becomes 100, 50, 150, 70. It is then cut to the visible part of the viewport.
        area = {area.left + viewport.left, area.top + viewport.top, area.right + viewport.left,
                area.bottom + viewport.top};
        limits.Intersect(viewport, {0, 0, size.x, size.y});
    }
    area.Intersect(area, limits);
    if (!area.IsEmpty()) mImpl->FillRect(area, color, target);
}

void TRenderer::ClearZBuffer(float) {
    // Waiting triangles still have to be tested against the old depths.
    Flush();
    mImpl->ClearZBuffer();
}

void TRenderer::SetSurroundings(const TColor& near, const TColor& far) {
    mImpl->SetSurroundings(near, far);
}

// Viewport and clipping

TRect TRenderer::GetViewport() const {
    return mImpl->GetViewport();
}

// Replaces the top of the stack. An equal rectangle causes no flush and keeps the 2D projection
// valid.
void TRenderer::SetViewport(const TRect& rect) {
    auto& stack = mData->mViewportStack;
    if (stack.empty() || !(stack.back() == rect)) {
        Flush();
        mData->mProjectionIs2d = false;
        if (stack.empty())
            stack.push_back(rect);
        else
            stack.back() = rect;
    }
    mImpl->SetViewport(rect);
}

void TRenderer::PushViewport(const TRect& rect) {
    // This entry is a placeholder that SetViewport overwrites: with A on the stack, pushing B
    // gives A, A and then A, B.
    mData->mViewportStack.push_back(mImpl->GetViewport());
    SetViewport(rect);
}

void TRenderer::PopViewport() {
    auto& stack = mData->mViewportStack;
    if (stack.size() < 2) return;
    // Writes the entry below over the top one, which makes the flush and the back end follow, and
    // then drops the copy. The bottom entry stays.
    SetViewport(stack[stack.size() - 2]);
    stack.pop_back();
}

void TRenderer::PushClippingRectangle(const TURect& rect) {
    Flush();
    mData->mClipStack.push_back(rect);
    mImpl->SetClipRectangle(rect);
}

void TRenderer::PopClippingRectangle() {
    // The bottom rectangle cannot be popped, so there is one to return to.
    if (mData->mClipStack.size() < 2) return;
    Flush();
    mData->mClipStack.pop_back();
    mImpl->SetClipRectangle(mData->mClipStack.back());
}

TURect TRenderer::GetClippingRectangle() const {
    return mData->mClipStack.empty() ? TURect() : mData->mClipStack.back();
}

float TRenderer::GetDensity() const {
    return mImpl->GetDensity();
}

TVec2 TRenderer::GetPixelSize() const {
    return mImpl->GetPixelSize();
}

// Matrices

void TRenderer::SetViewMatrix(const TMat4& matrix) {
    // Cached triangles were meant for the old matrix. Clearing the flag tells Begin2d and End2d to
    // restore the identity.
    Flush();
    mData->mViewIs2d = false;
    mImpl->SetViewMatrix(matrix);
}

void TRenderer::SetWorldMatrix(const TMat4& matrix) {
    Flush();
    mData->mWorldIs2d = false;
    mImpl->SetWorldMatrix(matrix);
}

void TRenderer::SetProjectionMatrix(const TMat4& matrix) {
    Flush();
    mData->mProjectionIs2d = false;
    mImpl->SetProjectionMatrix(matrix);
}

void TRenderer::GetViewMatrix(TMat4* out) const {
    *out = mImpl->GetViewMatrix();
}

void TRenderer::GetWorldMatrix(TMat4* out) const {
    *out = mImpl->GetWorldMatrix();
}

void TRenderer::GetProjectionMatrix(TMat4* out) const {
    *out = mImpl->GetProjectionMatrix();
}

void TRenderer::SetLights(std::vector<TLight> lights) {
    // Draws made so far keep the lights they were made under.
    Flush();
    mData->mLights = std::move(lights);
}

const std::vector<TLight>& TRenderer::GetLights() const {
    return mData->mLights;
}

// Options and statistics

void TRenderer::SetOption(const str& name, const str& value) {
    // Unknown names are ignored; "initcache" acts at once and does not look at the value.
    if (name == "fps")
        mData->mShowFps = value.to_int() != 0;
    else if (name == "textureswitches")
        mData->mLogTextureSwitches = value.to_int() != 0;
    else if (name == "initcache")
        mData->mDrawCache.CheckBuffer();
}

void TRenderer::SetCaptureTexture(const std::shared_ptr<TTexture>& texture) {
    const TPoint size = mImpl->GetRenderTargetDims();
    if (!texture)
        mData->mCaptureTexture = nullptr;
    else if (texture->IsSurfaceTexture() && TPoint{texture->GetWidth(), texture->GetHeight()} == size)
        mData->mCaptureTexture = texture;
}

std::shared_ptr<TTexture> TRenderer::GetCaptureTexture() const {
    return mData->mCaptureTexture;
}

const TRenderer::TStatistics& TRenderer::GetStatistics() const {
    return mData->mStatistics;
}

// EndDraw calls this only while the "fps" option is on.
void TRenderer::SetOverlay(std::function<void()> draw) {
    mData->mOverlay = std::move(draw);
}

// Called at the end of each frame, after the overlay and so above it, whatever the options say.
void TRenderer::SetNotice(std::function<void()> draw) {
    mData->mNotice = std::move(draw);
}

// A thread that locks this waits until the current frame or render target has ended.
TMutex& TRenderer::GetRenderMutex() {
    return mData->mRenderMutex;
}

} // namespace OV51
