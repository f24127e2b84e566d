/*
 * Keeps a shadow copy of fixed-function GL state for each thread, so that a draw sends GL just
 * what differs from the last one. Callers write their wishes into mWanted, the matrix and
 * rectangle stacks and, through SetVerts, the vertex streams; SynchronizeOvAndGlStates compares
 * these with the mGl members and makes the calls. The constructor brings both sides into agreement
 * by reading GL or setting it. Render targets form a stack of their own, whose null entries stand
 * for the display. Rectangles are in the game's units until ToTarget turns them into the target's
 * pixels.
 */
#include "engine/render/gles/gl_state_cache.h"

#include "engine/core/system.h"
#include "engine/render/display.h"
#include "engine/render/gles/frame_buffer.h"
#include "engine/render/gles/gl_draw.h"
#include "engine/render/gles/gles_texture_data.h"
#include "engine/render/vbo.h"

#include <algorithm>
#include <cmath>

namespace OV51 {

namespace {

// Indexed by ECapability, so both lists must keep the same order: kBlend is 4 and finds GL_BLEND
// here.
constexpr GLenum kCapabilityEnums[TGlStateCache::kCapabilityCount] = {
    GL_VERTEX_ARRAY,
    GL_TEXTURE_COORD_ARRAY,
    GL_COLOR_ARRAY,
    GL_NORMAL_ARRAY,
    GL_BLEND,
    GL_SCISSOR_TEST,
    GL_DEPTH_TEST,
    GL_ALPHA_TEST,
    GL_POINT_SMOOTH,
    GL_LINE_SMOOTH,
    GL_LIGHTING,
    GL_CULL_FACE,
    GL_SAMPLE_COVERAGE,
    GL_SAMPLE_ALPHA_TO_ONE,
    GL_SAMPLE_ALPHA_TO_COVERAGE,
    GL_MULTISAMPLE,
    GL_POLYGON_OFFSET_FILL,
    GL_RESCALE_NORMAL,
    GL_NORMALIZE,
    GL_COLOR_LOGIC_OP,
    GL_DITHER,
    GL_STENCIL_TEST,
    GL_COLOR_MATERIAL,
};

// The four vertex arrays lead the enumeration, values 0 to 3, as GL switches them through other
// functions than the rest.
constexpr bool IsClientState(int capability) {
    return capability <= TGlStateCache::kNormalArray;
}

thread_local std::unique_ptr<TGlStateCache> sInstance;

// Records the wanted value and tells whether GL has yet to hear of it. A caller that gets true
// must make the GL call, or record and library drift apart.
template <class T>
bool Take(T* gl, const T& wanted) {
    if (*gl == wanted) return false;
    *gl = wanted;
    return true;
}

TMat4 ReadMatrix(GLenum name) {
    TMat4 matrix;
    glGetFloatv(name, &matrix.m[0].x);
    return matrix;
}

TRect ReadRect(GLenum name) {
    GLint r[4] = {};
    glGetIntegerv(name, r);
    return {r[0], r[1], r[0] + r[2], r[1] + r[3]};
}

// Built for row vectors, so the translation is in the last row. With left 0 and right 480, x = 480
// gives 480 * 2 / 480 - 1 = 1, the right edge of clip space. Opposite sides must differ, as their
// distances are divisors.
TMat4 Ortho(float left, float right, float bottom, float top, float near, float far) {
    const float width = right - left, height = top - bottom, depth = far - near;
    return {{2 / width, 0, 0, 0},
            {0, 2 / height, 0, 0},
            {0, 0, -2 / depth, 0},
            {-(right + left) / width, -(top + bottom) / height, -(far + near) / depth, 1}};
}

void LoadMatrix(GLenum mode, const TMat4& matrix) {
    glMatrixMode(mode);
    // Our rows are points' images under row vectors, which is how GL's columns lie in memory.
    glLoadMatrixf(&matrix.m[0].x);
}

} // namespace

TGlStateCache* TGlStateCache::Current() {
    if (!sInstance) sInstance.reset(new TGlStateCache);
    return sInstance.get();
}

void TGlStateCache::Release() {
    sInstance.reset();
}

// The first entry of mRenderTargets is the display. Capabilities, colour, buffer and blending are
// read from GL; the rest is set to the defaults of TState, so that mGl is true from the start.
TGlStateCache::TGlStateCache()
    : mRenderTargets{nullptr}
    , mFrameBuffer(std::make_unique<TFrameBuffer>()) {
    // Rows of pictures follow one another without gaps.
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);

    for (int i = 0; i < kCapabilityCount; ++i) mGl.capabilities[i] = glIsEnabled(kCapabilityEnums[i]);
    mGlTexturing = glIsEnabled(GL_TEXTURE_2D);
    GLfloat color[4] = {};
    glGetFloatv(GL_CURRENT_COLOR, color);
    mGl.color = TColor{color[0], color[1], color[2], color[3]};
    GLint value = 0;
    glGetIntegerv(GL_ARRAY_BUFFER_BINDING, &value);
    mGl.arrayBuffer = GLuint(value);
    glGetIntegerv(GL_BLEND_SRC, &value);
    mGl.blendSource = GLenum(value);
    glGetIntegerv(GL_BLEND_DST, &value);
    mGl.blendDestination = GLenum(value);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glDepthMask(GL_TRUE);
    glFrontFace(GL_CCW);
    glShadeModel(GL_SMOOTH);
    glAlphaFunc(GL_GEQUAL, 0);
    glTexEnvi(GL_TEXTURE_ENV, GL_TEXTURE_ENV_MODE, GL_MODULATE);
    mWanted = mGl;

    mProjections = {mGlProjection = ReadMatrix(GL_PROJECTION_MATRIX)};
    mModelViews = {mGlModelView = ReadMatrix(GL_MODELVIEW_MATRIX)};
    mViewports = {mGlViewport = ReadRect(GL_VIEWPORT)};
    mScissors = {mGlScissor = ReadRect(GL_SCISSOR_BOX)};
}

TGlStateCache::~TGlStateCache() = default;

void TGlStateCache::ForgetTexture(const TGLESTextureData* data) {
    if (!sInstance) return;
    if (sInstance->mWanted.texture == data) sInstance->mWanted.texture = nullptr;
    if (sInstance->mGl.texture == data) {
        // GL unbinds a texture that is deleted, but keeps on texturing.
        sInstance->mGl.texture = nullptr;
        if (Take(&sInstance->mGlTexturing, false)) glDisable(GL_TEXTURE_2D);
    }
    // Dead targets turn into the display instead of being erased, so the pops still to come match
    // their pushes.
    std::replace(sInstance->mRenderTargets.begin(), sInstance->mRenderTargets.end(),
                 const_cast<TGLESTextureData*>(data), static_cast<TGLESTextureData*>(nullptr));
    sInstance->mFrameBuffer->Forget(data);
}

// The target is tried at once, so that a texture that cannot be drawn into is reported here. After
// false the entry is gone again and the caller must not pop.
bool TGlStateCache::PushRenderTarget(TGLESTextureData* data) {
    mRenderTargets.push_back(data);
    if (UpdateRenderTarget()) return true;
    mRenderTargets.pop_back();
    return false;
}

void TGlStateCache::PopRenderTarget() {
    if (mRenderTargets.size() > 1) mRenderTargets.pop_back();
}

void TGlStateCache::AttachDepth() {
    if (UpdateRenderTarget()) mFrameBuffer->AttachDepth();
}

// GL leaves the result undefined when a texture is sampled while it is drawn into, so the target
// is unbound first.
bool TGlStateCache::UpdateRenderTarget() {
    TGLESTextureData* target = mRenderTargets.back();
    if (target && mGl.texture == target) {
        TGLESTextureData::UnbindTexture();
        mGl.texture = nullptr;
    }
    return mFrameBuffer->SetRenderTarget(target);
}

// On the display, the picture may be drawn larger or smaller than the game thinks; a target may be finer, too.
TRect TGlStateCache::ToTarget(const TRect& r) const {
    TRect  area;
    TPoint inGame;
    if (const TGLESTextureData* target = mRenderTargets.back()) {
        area = {0, 0, int(target->mWidth), int(target->mHeight)};
        inGame = target->GetSize();
    } else if (const TDisplay* display = TDisplay::GetInstance()) {
        const TPlatform::TDisplayMode mode = display->GetDisplayMode();
        area = display->GetPictureArea();
        inGame = {mode.deviceWidth, mode.deviceHeight};
    }
    // Without a display, or with an empty size to divide by, the rectangle passes unscaled.
    if (inGame.x <= 0 || inGame.y <= 0) return r;
    // To the nearest pixel, where the edges of pictures land too; a half goes down, as with them.
    const auto scale = [](int v, int pixels, int units) {
        // 1 unit at 3 pixels for 2 units is 1.5, and 1.5 + 0.4999 rounds down to 1; 1.6 would give
        // 2. The product is a double, so that it cannot overflow an int.
        return int(std::floor(double(v) * pixels / units + 0.4999));
    };
    const auto x = [&](int v) { return area.left + scale(v, area.Width(), inGame.x); };
    const auto y = [&](int v) { return area.top + scale(v, area.Height(), inGame.y); };
    // Edges are scaled, not widths, so rectangles that touch in the game's units still touch in
    // pixels.
    return {x(r.left), y(r.top), x(r.right), y(r.bottom)};
}

// A viewport 480 units wide on 960 pixels gives 0.5. An area that shrinks to nothing counts as one
// pixel, which keeps the division finite.
TVec2 TGlStateCache::GetPixelSize() const {
    const TRect &wanted = mViewports.back(), onTarget = ToTarget(wanted);
    return {float(wanted.Width()) / float(std::max(onTarget.Width(), 1)),
            float(wanted.Height()) / float(std::max(onTarget.Height(), 1))};
}

// The order matters: the gl...Pointer calls tie an array to the buffer bound at that moment, so
// the buffer goes first, and UpdateRenderTarget may unbind a texture, so UpdateTexture follows it.
void TGlStateCache::SynchronizeOvAndGlStates() {
    const TState& want = mWanted;
    if (Take(&mGl.arrayBuffer, want.arrayBuffer)) glBindBuffer(GL_ARRAY_BUFFER, want.arrayBuffer);
    UpdateCapabilities();
    UpdateRenderTarget();
    UpdateTexture();
    UpdateVertexDataStreams();

    if (Take(&mGl.color, want.color))
        glColor4ub(want.color.Red(), want.color.Green(), want.color.Blue(), want.color.Alpha());
    if (mGl.colorWrite != want.colorWrite || mGl.alphaWrite != want.alphaWrite) {
        glColorMask(want.colorWrite, want.colorWrite, want.colorWrite, want.alphaWrite);
        mGl.colorWrite = want.colorWrite;
        mGl.alphaWrite = want.alphaWrite;
    }
    if (Take(&mGl.depthWrite, want.depthWrite)) glDepthMask(want.depthWrite);
    if (Take(&mGl.frontFace, want.frontFace)) glFrontFace(want.frontFace);
    if (Take(&mGl.flat, want.flat)) glShadeModel(want.flat ? GL_FLAT : GL_SMOOTH);
    if (Take(&mGl.alphaReference, want.alphaReference)) glAlphaFunc(GL_GEQUAL, want.alphaReference);
    if (Take(&mGlProjection, mProjections.back())) LoadMatrix(GL_PROJECTION, mGlProjection);
    LoadModelView(mModelViews.back());

    const auto set = [](void(GL_APIENTRY * function)(GLint, GLint, GLsizei, GLsizei), const TRect& r) {
        function(r.left, r.top, std::max(r.Width(), 0), std::max(r.Height(), 0));
    };
    // Compared in pixels, so a target of another scale gets a new viewport though the stack is
    // unchanged. Scissor and blend function wait until their capability is wanted; the records
    // stay old till then, and the difference is found later.
    if (Take(&mGlViewport, ToTarget(mViewports.back()))) set(glViewport, mGlViewport);
    if (want.capabilities[kScissorTest] && Take(&mGlScissor, ToTarget(mScissors.back())))
        set(glScissor, mGlScissor);
    if (want.capabilities[kBlend] &&
        (mGl.blendSource != want.blendSource || mGl.blendDestination != want.blendDestination)) {
        glBlendFunc(want.blendSource, want.blendDestination);
        mGl.blendSource = want.blendSource;
        mGl.blendDestination = want.blendDestination;
    }
}

void TGlStateCache::LoadModelView(const TMat4& matrix) {
    if (Take(&mGlModelView, matrix)) LoadMatrix(GL_MODELVIEW, mGlModelView);
}

void TGlStateCache::UpdateCapabilities() {
    const auto changed = mGl.capabilities ^ mWanted.capabilities;
    if (changed.none()) return;
    for (int i = 0; i < kCapabilityCount; ++i) {
        if (!changed[i]) continue;
        const bool on = mWanted.capabilities[i];
        if (IsClientState(i))
            (on ? glEnableClientState : glDisableClientState)(kCapabilityEnums[i]);
        else
            (on ? glEnable : glDisable)(kCapabilityEnums[i]);
    }
    mGl.capabilities = mWanted.capabilities;
}

// Binding comes first, since filters and wraps go to the bound texture. The list of recently used
// textures is shared by all threads, and only thread 0 reorders it here. Without a texture the
// environment mode waits, as it has no effect.
void TGlStateCache::UpdateTexture() {
    TGLESTextureData* texture = mWanted.texture;
    const bool        bind = Take(&mGl.texture, texture);
    if (bind && !texture) TGLESTextureData::UnbindTexture();
    if (bind && texture) {
        if (qkThreadId() == 0) texture->SetMostRecentTexture();
        texture->BindTexture();
    }
    if (texture) texture->UpdateTextureSettings(mWanted.smooth);
    if (texture && Take(&mGl.colored, mWanted.colored))
        glTexEnvi(GL_TEXTURE_ENV, GL_TEXTURE_ENV_MODE, mWanted.colored ? GL_MODULATE : GL_REPLACE);
    if (Take(&mGlTexturing, texture != nullptr)) (texture ? glEnable : glDisable)(GL_TEXTURE_2D);
}

// Pointers are sent just for enabled arrays. The buffer is part of the comparison: offset 0 in
// buffer 5 is not offset 0 in buffer 6.
void TGlStateCache::UpdateVertexDataStreams() {
    const auto& on = mWanted.capabilities;
    const auto  stream = [this](const uint8_t* data) {
        return TArray{data, mStreams.stride, mGl.arrayBuffer};
    };
    if (on[kVertexArray] && Take(&mGlPositions, stream(mStreams.position)))
        glVertexPointer(3, GL_FLOAT, mStreams.stride, mStreams.position);
    if (on[kTexCoordArray] && Take(&mGlUVs, stream(mStreams.uv)))
        glTexCoordPointer(2, GL_FLOAT, mStreams.stride, mStreams.uv);
    if (on[kNormalArray] && Take(&mGlNormals, stream(mStreams.normal)))
        glNormalPointer(GL_FLOAT, mStreams.stride, mStreams.normal);
    if (on[kColorArray] && mStreams.color) {
        // Converted anew at each call, as the colours behind an unchanged address may be new. The
        // pointer is sent again only when the vector's storage has moved.
        GL::MakeColorArray(mStreams.color, unsigned(mStreams.stride), mStreams.count, &mColorArray);
        if (Take(&mGlColors, TArray{mColorArray.data(), 0, 0}))
            glColorPointer(4, GL_UNSIGNED_BYTE, 0, mColorArray.data());
    }
}

void TGlStateCache::PushOrtho(float left, float right, float bottom, float top, float near, float far) {
    mProjections.push_back(Ortho(left, right, bottom, top, near, far));
}

void TGlStateCache::ClearVerts() {
    mStreams = {};
}

// Keeps addresses, not copies: the vertices must live until the draw. Which arrays are enabled is
// left to the caller's mWanted.capabilities. An empty set still chooses the buffer but leaves the
// streams null.
void TGlStateCache::SetVerts(const TVertexSet& verts) {
    mStreams = {};
    if (verts.GetVbo())
        verts.GetVbo()->BindVbo();
    else
        TVbo::UnbindVbo();
    if (!verts.GetCount()) return;

    // Offsets into the buffer take the place of addresses when there is one.
    const auto* base = static_cast<const uint8_t*>(verts.GetData());
    mStreams.stride = int(TVertexSet::GetVertexSize(verts.GetType()));
    mStreams.count = verts.GetCount();
    mStreams.position = base;
    mStreams.uv = base + TVertexSet::GetUVOffset(verts.GetType());
    switch (verts.GetType()) {
    case TVertexSet::kVert:
        mStreams.normal = base + offsetof(TVert, normal);
        break;
    case TVertexSet::kLitVert:
    case TVertexSet::kTransformedLitVert:
        mStreams.color = base + offsetof(TLitVert, color);
        break;
    case TVertexSet::kPreScaledLitVert:
        mStreams.color = base + offsetof(TPreScaledTransformedLitVert, color);
        break;
    default:
        break;
    }
}

} // namespace OV51
