#pragma once

#include "engine/core/color.h"
#include "engine/core/matrix.h"
#include "engine/core/rect.h"
#include "engine/core/str.h"
#include "engine/render/vertex_set.h"

#include <memory>

namespace OV51 {

class TTexture;
struct TLight;
struct TMaterial;

// The renderer's back end on OpenGL ES 1.1. It turns what effects ask for into the wanted state of the thread's
// TGlStateCache, and draws. Viewports and clipping rectangles come from the top left corner of the target.
class TRendererImpl {
public:
    TRendererImpl();
    ~TRendererImpl();
    TRendererImpl(const TRendererImpl&) = delete;
    TRendererImpl& operator=(const TRendererImpl&) = delete;

    // Frames and targets
    bool BeginDraw();
    bool BeginRenderTarget(const std::shared_ptr<TTexture>& texture);
    void EndRenderTarget();
    void SetSurroundings(const TColor& near, const TColor& far) {
        mNear = TColor32(near);
        mFar = TColor32(far);
    }
    TPoint GetRenderTargetDims() const;
    float  GetDensity() const;
    TVec2  GetPixelSize() const;

    // What effects set
    void                             SetTexture(const std::shared_ptr<TTexture>& texture);
    const std::shared_ptr<TTexture>& GetTexture() const { return mTexture; }
    void                             SetBlendMode(int mode);
    void                             SetColorWrite(bool on);
    void                             SetAlphaWrite(bool on);
    void                             SetAlphaTest(uint8_t reference);
    void                             SetCullMode(int mode);
    void                             SetZBufferTest(bool on);
    void                             SetZBufferWrite(bool on);
    void                             SetTextureMapMode(int u, int v);
    void                             SetFilteringMode(int mode);
    void                             SetShadeMode(bool flat);
    void                             SetAmbientColor(const TColor& color);
    void                             SetMaterial(const TMaterial& material);
    void                             SetToonEffectTexture(std::shared_ptr<TTexture> ramp) {
                                    mToonTexture = std::move(ramp); // kept for those who ask; nothing here can draw with it
    }
    void SetLight(unsigned index, const TLight* light); // none: off

    static constexpr unsigned kLights = 4;

    // Matrices, viewport and clipping
    void         SetWorldMatrix(const TMat4& matrix);
    void         SetViewMatrix(const TMat4& matrix);
    void         SetProjectionMatrix(const TMat4& matrix);
    void         SetOrthogonalProjection(float near, float far); // pixels of the viewport, y downwards
    const TMat4& GetWorldMatrix() const { return mWorld; }
    const TMat4& GetViewMatrix() const { return mView; }
    const TMat4& GetProjectionMatrix() const { return mProjection; }
    void         PushOrthographicProjection(bool ofViewport); // its pixels, or else those of the whole target
    void         PopOrthographicProjection();
    void         SetViewport(const TRect& rect);
    TRect        GetViewport() const { return mViewport; }
    void         SetClipRectangle(const TURect& rect);

    // Drawing
    void DrawVertices(int drawType, const TVertexSet& verts) {
        DrawIndexedVertices(drawType, verts, nullptr, 0);
    }
    void DrawIndexedVertices(int drawType, const TVertexSet& verts, const uint16_t* indices, unsigned count);
    void ClearZBuffer();
    void FillRect(const TRect& rect, const TColor& color, const std::shared_ptr<TTexture>& texture);
    void CopyFrameTo(const std::shared_ptr<TTexture>& texture);

    static int GetMaxTextureSize();

private:
    void  LeaveOutWhatCannotShow(int drawType, const TVertexSet& verts, bool indexed) const;
    void  AddDepthToTarget();
    void  DrawSurroundings() const;
    bool  UnitsArePixels() const;
    TMat4 PixelProjection(float near, float far) const;
    void  ApplyProjection();
    TRect ToWindow(const TRect& rect) const; // of GL, from the bottom left corner

    std::shared_ptr<TTexture> mRenderTarget;
    std::shared_ptr<TTexture> mTexture;
    std::shared_ptr<TTexture> mToonTexture;
    TMat4                     mWorld, mView, mProjection;
    TRect                     mViewport;
    TRect                     mClip;
    TColor32                  mNear{0, 0, 0, 255}, mFar{0, 0, 0, 255}; // beside the picture
    bool                      mDepthDisabled;
    bool                      mTargetHasDepth = false;
    bool                      mFlat = false;
};

} // namespace OV51
