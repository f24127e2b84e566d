#pragma once

#include "engine/core/color.h"
#include "engine/core/matrix.h"
#include "engine/core/rect.h"
#include "engine/render/gles/raw_memory_cache.h"
#include "engine/render/vertex_set.h"

#include <GLES/gl.h>

#include <bitset>
#include <memory>
#include <vector>

namespace OV51 {

class TFrameBuffer;
class TGLESTextureData;

// The state of the graphics library, as the engine wants it and as it is. Whoever draws writes what it wants into
// the plain fields below, puts back what others rely on, and calls SynchronizeOvAndGlStates just before the draw:
// that sends the differences. Nobody else changes any of this state in GL.
//
// Each thread that draws has a cache of its own, made on first use with the GL context current.
class TGlStateCache {
public:
    enum ECapability {
        kVertexArray,
        kTexCoordArray,
        kColorArray,
        kNormalArray, // client states
        kBlend,
        kScissorTest,
        kDepthTest,
        kAlphaTest,
        kPointSmooth,
        kLineSmooth,
        kLighting,
        kCullFace,
        kSampleCoverage,
        kSampleAlphaToOne,
        kSampleAlphaToCoverage,
        kMultisample,
        kPolygonOffsetFill,
        kRescaleNormal,
        kNormalize,
        kColorLogicOp,
        kDither,
        kStencilTest,
        kColorMaterial,
        kCapabilityCount
    };
    struct TState {
        std::bitset<kCapabilityCount> capabilities;
        TGLESTextureData*             texture = nullptr; // none: untextured
        bool                          smooth = true;  // off: nearest, whatever the texture's own filters are
        bool                          colored = true; // off: textures are drawn as they are
        bool                          flat = false;   // one colour a face
        TColor32                      color;
        GLuint                        arrayBuffer = 0;
        GLenum                        blendSource = GL_ONE, blendDestination = GL_ZERO;
        bool                          colorWrite = true, alphaWrite = true, depthWrite = true;
        GLenum                        frontFace = GL_CCW;
        float                         alphaReference = 0; // pixels pass from here on
    };

    static TGlStateCache* Current();
    static void           Release(); // the calling thread's, when its context goes
    ~TGlStateCache();

    void SynchronizeOvAndGlStates();
    void
    LoadModelView(const TMat4& matrix); // at once, for what GL moves by it; the next draw has its own again
    TVec2 GetPixelSize() const;         // of the target, in the viewport's units

    // Call when texture data die: a later one may get their address.
    static void ForgetTexture(const TGLESTextureData* data);

    void PushOrtho(float left, float right, float bottom, float top, float near,
                   float far); // onto mProjections
    void SetVerts(const TVertexSet& verts);
    void ClearVerts();

    // Drawing goes into the texture from here on; none: the display. False when it cannot be drawn into (one line,
    // nothing pushed).
    bool PushRenderTarget(TGLESTextureData* data);
    void PopRenderTarget();
    void AttachDepth(); // to the texture that is drawn into

    TState          mWanted;
    TRawMemoryCache mScratch;

    // The last entry of each is what is wanted; there is always one. Rectangles are in GL's window coordinates,
    // from the bottom left corner; in a texture that is its first row.
    std::vector<TMat4> mProjections, mModelViews;
    std::vector<TRect> mViewports, mScissors;

private:
    TGlStateCache();
    void  UpdateCapabilities();
    void  UpdateTexture();
    bool  UpdateRenderTarget();
    void  UpdateVertexDataStreams();
    TRect ToTarget(const TRect& rect) const;

    struct TStreams {
        const uint8_t* position = nullptr;
        const uint8_t* uv = nullptr;
        const uint8_t* color = nullptr;
        const uint8_t* normal = nullptr;
        int            stride = 0;
        unsigned       count = 0; // of the colours, which GL needs in another order
    };

    struct TArray { // as GL has it: an address means something together with the buffer that was bound
        const uint8_t* data = nullptr;
        int            stride = 0;
        GLuint         buffer = 0;

        bool operator==(const TArray&) const = default;
    };

    std::vector<TGLESTextureData*> mRenderTargets;

    TState                        mGl;
    TMat4                         mGlProjection, mGlModelView;
    TRect                         mGlViewport, mGlScissor;
    bool                          mGlTexturing = false;
    TStreams                      mStreams;
    TArray                        mGlPositions, mGlUVs, mGlNormals, mGlColors;
    std::vector<uint8_t>          mColorArray;
    std::unique_ptr<TFrameBuffer> mFrameBuffer;
};

} // namespace OV51
