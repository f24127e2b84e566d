#pragma once

#include "engine/core/color.h"
#include "engine/core/matrix.h"
#include "engine/core/mutex.h"
#include "engine/core/rect.h"
#include "engine/core/singleton.h"
#include "engine/core/str.h"
#include "engine/render/light.h"
#include "engine/render/vertex_set.h"

#include <functional>
#include <memory>
#include <vector>

namespace OV51 {

class T2dEffect;
class TEffect;
class TRendererData;
class TRendererImpl;
class TTexture;

// Draws everything. A frame lies between BeginDraw and EndDraw, a picture drawn into a texture between
// BeginRenderTarget and EndRenderTarget, and all drawing inside either between Begin2d and End2d:
//
//   if (renderer->BeginDraw()) {
//       renderer->Begin2d();
//       texture->DrawSprite(TDrawSpec({100, 50}));
//       renderer->End2d();
//       renderer->EndDraw(true);
//   }
//
// Models are drawn outside 2D mode, with an effect and matrices of one's own:
//
//       renderer->SetProjectionMatrix(...), SetViewMatrix(...), SetEffect(effect);
//       renderer->DrawIndexedVertices(TRenderer::kTriangles, verts, indices, count);
//
// In 2D mode, coordinates are pixels from the viewport's top left corner, y downwards. What is drawn with one texture and
// one state goes to the graphics library in one call; draw in that order where you can.
//
// Drawing belongs to the main thread. The render mutex is held for the whole of a frame, so another thread
// that locks a texture waits for its end. Misuse gives one line and does nothing.
class TRenderer : public Singleton<TRenderer> {
public:
    enum EDrawType {
        kPoints = 1,
        kLines = 2,
        kLineStrip = 3,
        kTriangles = 4,
        kTriangleStrip = 5,
        kTriangleFan = 6
    };

    TRenderer();
    ~TRenderer();

    // Frames and render targets
    bool BeginDraw();
    void EndDraw(bool present);
    bool BeginRenderTarget(const std::shared_ptr<TTexture>& texture); // false: nothing has changed
    void EndRenderTarget();
    bool RenderTargetIsScreen() const;
    bool InDraw() const;
    bool Begin2d();
    void End2d();
    bool In2d() const;

    // Drawing
    void                       SetEffect(const std::shared_ptr<TEffect>& effect); // ignored in 2D mode
    std::shared_ptr<T2dEffect> GetDefault2dEffect() const;
    void                       DrawVertices(int drawType, const TVertexSet& verts);
    void DrawIndexedVertices(int drawType, const TVertexSet& verts, const uint16_t* indices, unsigned count);
    void FillRect(const TURect& rect, const TColor& color, const std::shared_ptr<TTexture>& target = nullptr);
    void ClearZBuffer(float);
    // Beside the picture, where the window has other proportions: the colour next to it and that of the window's edge
    void SetSurroundings(const TColor& near, const TColor& far);
    void Flush(); // draws what is still batched

    // Viewport and clipping; the outermost of each stays. Viewports are in pixels of the target, and so are
    // clipping rectangles, whatever the viewport.
    TRect  GetViewport() const;
    void   SetViewport(const TRect& rect);
    void   PushViewport(const TRect& rect);
    void   PopViewport();
    void   PushClippingRectangle(const TURect& rect);
    void   PopClippingRectangle();
    TURect GetClippingRectangle() const;

    // The units of all these are the game's. A large window has more pixels, and what is drawn anew for it can use them.
    float GetDensity() const;   // pixels of the target for each unit, each way
    TVec2 GetPixelSize() const; // exactly, in units of this viewport, whose edges always lie on whole pixels

    // Matrices; Begin2d sets its own again
    void SetViewMatrix(const TMat4& matrix);
    void SetWorldMatrix(const TMat4& matrix);
    void SetProjectionMatrix(const TMat4& matrix);
    void GetViewMatrix(TMat4* out) const;
    void GetWorldMatrix(TMat4* out) const;
    void GetProjectionMatrix(TMat4* out) const;

    // Light for everything that is lit, after the lights of each effect. The back end takes four in all.
    void                       SetLights(std::vector<TLight> lights);
    const std::vector<TLight>& GetLights() const;
    TColor                     GetAmbientColor() const { return {0, 0, 0, -1}; }

    // "fps" shows the statistics over each frame, "textureswitches" writes a line for each change of texture, and
    // "initcache" makes the buffers of the next draws now.
    void SetOption(const str& name, const str& value);

    // The next presented frame is copied into this texture. Only a surface as large as the game's screen is taken.
    void                      SetCaptureTexture(const std::shared_ptr<TTexture>& texture);
    std::shared_ptr<TTexture> GetCaptureTexture() const;

    // Of the last 60 frames
    struct TStatistics {
        float    framesPerSecond = 0;
        uint32_t lastFrameMs = 0;
        float    averageThrash = 0; // bytes of textures uploaded in a frame
        uint32_t maximumThrash = 0;
    };
    const TStatistics& GetStatistics() const;
    void               SetOverlay(std::function<void()> draw); // shows them; called in 2D mode
    void               SetNotice(std::function<void()> draw);  // over every frame; called in 2D mode

    TMutex&        GetRenderMutex();
    TRendererImpl* GetBackEnd() const { return mImpl.get(); }

private:
    std::unique_ptr<TRendererImpl> mImpl;
    std::unique_ptr<TRendererData> mData;
};

// Ends the 2D mode that it has begun.
class TBegin2d {
public:
    TBegin2d()
        : mBegun(TRenderer::GetInstance()->Begin2d()) {}
    ~TBegin2d() { Done(); }
    TBegin2d(const TBegin2d&) = delete;
    TBegin2d& operator=(const TBegin2d&) = delete;

    void Done() {
        if (mBegun) TRenderer::GetInstance()->End2d();
        mBegun = false;
    }

private:
    bool mBegun;
};

} // namespace OV51
