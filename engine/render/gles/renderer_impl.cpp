/*
 * Turns the engine's drawing commands into OpenGL ES 1.1 calls. Setters for blending, masks,
 * matrices, viewport and clipping note what is wanted in the current TGlStateCache, and GL hears
 * of it when something is next cleared or drawn; ambient light, materials and lights go to GL at
 * once. A draw fetches the data of the current texture, fills in the wanted state for its vertex
 * type, drops work that cannot show, and puts the per-draw settings back. The current render
 * target decides sizes, the direction of y and the winding of faces, so choose it before setting
 * what depends on it.
 */
#include "engine/render/gles/renderer_impl.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/render/display.h"
#include "engine/render/effect.h"
#include "engine/render/gles/gl_draw.h"
#include "engine/render/gles/gl_state_cache.h"
#include "engine/render/gles/gles_texture_data.h"
#include "engine/render/gles/plain_pictures.h"
#include "engine/render/light.h"
#include "engine/render/renderer.h"
#include "engine/render/surface_texture.h"
#include "engine/render/vbo.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace OV51 {

namespace {

using TCache = TGlStateCache;

// The factors count only while on is true; SetBlendMode does not pass them on otherwise.
struct TBlending {
    bool   on;
    GLenum source, destination;
};

// Indexed by the blend mode's number, so the rows must stay in the order of those values. Additive
// alpha, for example, gives source * alpha + destination, which leaves the destination untouched
// where alpha is 0.
constexpr TBlending kBlendings[] = {
    {true, GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA}, // kBlendNormal
    {false, GL_ONE, GL_ZERO},                     // kBlendOpaque
    {true, GL_SRC_ALPHA, GL_ONE},                 // kBlendAdditiveAlpha
    {true, GL_ZERO, GL_ONE_MINUS_SRC_COLOR},      // kBlendSubtractive
    {true, GL_ZERO, GL_SRC_COLOR},                // kBlendMultiplicative
    {true, GL_ONE, GL_ZERO},                      // kBlendReplace
    {true, GL_ONE, GL_ONE},                       // kBlendAdditive
};

// Loads the surface before asking for its data. Null means that the texture is no surface texture,
// and callers then skip their work or draw untextured. The cast relies on each surface's data
// having been made by this back end.
TGLESTextureData* DataOf(const std::shared_ptr<TTexture>& texture) {
    TSurfaceTexture* surface = TSurfaceTexture::FromTexture(texture.get());
    if (!surface) return nullptr;
    surface->LoadOnDemand();
    return static_cast<TGLESTextureData*>(surface->GetData());
}

// glClear obeys the scissor and the write masks, so both are opened for the call. Afterwards just
// the wanted state is put back; GL itself follows at the next synchronization.
void Clear(GLbitfield what) {
    TCache*    cache = TCache::Current();
    const auto before = cache->mWanted;
    cache->mWanted.capabilities[TCache::kScissorTest] = false;
    cache->mWanted.colorWrite = cache->mWanted.alphaWrite = cache->mWanted.depthWrite = true;
    cache->SynchronizeOvAndGlStates();
    glClear(what);
    cache->mWanted = before;
}

} // namespace

// The option is read once, so depth stays on or off for the life of the renderer.
TRendererImpl::TRendererImpl()
    : mDepthDisabled(TPlatform::IsEnabled(TPlatform::kDepthBufferDisable)) {}

TRendererImpl::~TRendererImpl() = default;

int TRendererImpl::GetMaxTextureSize() {
    // Stays 0 if GL cannot answer, as without a context.
    GLint size = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &size);
    return size;
}

// Frames and targets

bool TRendererImpl::BeginDraw() {
    // Set anew for each frame, because FillRect leaves its own clear colour behind in GL.
    glClearColor(0, 0, 0, 1);
    Clear(GL_COLOR_BUFFER_BIT | (mDepthDisabled ? 0 : GL_DEPTH_BUFFER_BIT));
    DrawSurroundings();
    return true;
}

// The picture is centred, so the rest of the window is two equal strips, beside it or above and below.
void TRendererImpl::DrawSurroundings() const {
    const TDisplay* display = TDisplay::GetInstance();
    const TRect     area = display ? display->GetPictureArea() : TRect();
    const TPoint    size = GetRenderTargetDims();
    // With no margin at the left or the top, the picture fills the window and there is nothing to
    // paint.
    if (area.IsEmpty() || (area.left <= 0 && area.top <= 0)) return;
    const bool beside = area.left > area.top;
    // The margin converted from window pixels to the picture's own: a left margin of 100 beside a
    // picture 800 wide that is drawn at 400 gives 50.
    const int  width = beside ? area.left * size.x / area.Width() : area.top * size.y / area.Height();
    const int  outer = width + 2; // what is rounded away would stay black
    const int  length = beside ? size.x : size.y, across = beside ? size.y : size.x;
    // Lets one piece of code serve both cases: from and to run along the axis on which the strips
    // lie, and the other axis is covered in full.
    const auto getRect = [=](int from, int to) {
        return beside ? TRect{from, 0, to, across} : TRect{0, from, across, to};
    };

    TCache*              cache = TCache::Current();
    const TCache::TState before = cache->mWanted;
    // Starts from nothing, so that blending, lighting or depth testing left over from earlier
    // drawing cannot touch the strips.
    cache->mWanted.capabilities.reset();
    for (const auto capability : {TCache::kVertexArray, TCache::kColorArray, TCache::kScissorTest})
        cache->mWanted.capabilities[capability] = true;
    cache->mWanted.texture = nullptr;
    // The same rectangle serves as viewport and projection, so a unit remains a pixel and the
    // strips lie at coordinates below 0 and beyond length. Here y runs upwards, as in GL's window,
    // which makes the first strip the left or the lower one.
    const TRect all = getRect(-outer, length + outer);
    cache->mViewports.push_back(all);
    cache->PushOrtho(float(all.left), float(all.right), float(all.top), float(all.bottom), -1, 1);
    cache->mModelViews.push_back(TMat4::IDENTITY);
    for (const bool first : {true, false}) {
        // Each strip reaches one unit into the picture and the scissor cuts it off at the edge.
        // With length 400 and outer 52, the strips span -52 to 1 and 399 to 452, and show from -52
        // to 0 and from 400 to 452.
        const TRect side = first ? getRect(-outer, 1) : getRect(length - 1, length + outer);
        const auto  left = float(side.left), top = float(side.top), right = float(side.right),
                   bottom = float(side.bottom);
        // The near colour touches the picture on both sides, so the second strip runs the other
        // way.
        const TColor32 from = first ? mFar : mNear, to = first ? mNear : mFar;
        const TLitVert verts[] = {{{left, top, 0}, from, {}},
                                  {{right, top, 0}, beside ? to : from, {}},
                                  {{left, bottom, 0}, beside ? from : to, {}},
                                  {{right, bottom, 0}, to, {}}};
        // To the very pixel where the picture begins
        cache->mScissors.push_back(first ? getRect(-outer, 0) : getRect(length, length + outer));
        cache->SetVerts({verts, 4});
        GL::DrawMesh(GL_TRIANGLE_STRIP, 4, nullptr, 0);
        cache->mScissors.pop_back();
    }
    cache->ClearVerts();
    cache->mModelViews.pop_back();
    cache->mProjections.pop_back();
    cache->mViewports.pop_back();
    cache->mWanted = before;
}

void TRendererImpl::ClearZBuffer() {
    // Goes through Clear, so it works even while depth writing is switched off.
    if (!mDepthDisabled) Clear(GL_DEPTH_BUFFER_BIT);
}

bool TRendererImpl::BeginRenderTarget(const std::shared_ptr<TTexture>& texture) {
    TGLESTextureData* data = DataOf(texture);
    // On failure nothing here has changed, and EndRenderTarget must not be called.
    if (!data || !TCache::Current()->PushRenderTarget(data)) return false;
    mRenderTarget = texture;
    mTargetHasDepth = false;
    // Must follow the change of mRenderTarget, which decides whether y is turned.
    ApplyProjection();
    return true;
}

void TRendererImpl::EndRenderTarget() {
    TCache::Current()->PopRenderTarget();
    mRenderTarget = nullptr;
    // A pass that switched colour writing off must not leave the window unpainted.
    SetColorWrite(true);
    ApplyProjection();
}

TPoint TRendererImpl::GetRenderTargetDims() const {
    if (mRenderTarget) return {mRenderTarget->GetWidth(), mRenderTarget->GetHeight()};
    const TDisplay* display = TDisplay::GetInstance();
    if (!display) return {};
    const TPlatform::TDisplayMode mode = display->GetDisplayMode();
    return {mode.deviceWidth, mode.deviceHeight};
}

float TRendererImpl::GetDensity() const {
    if (const TGLESTextureData* target = DataOf(mRenderTarget)) return target->mDensity;
    const TDisplay* display = TDisplay::GetInstance();
    return display ? display->GetPictureScale() : 1;
}

TVec2 TRendererImpl::GetPixelSize() const {
    return TCache::Current()->GetPixelSize();
}

// What effects set

void TRendererImpl::SetTexture(const std::shared_ptr<TTexture>& texture) {
    // Shares ownership, so the texture lives at least until another is set. GL learns of it at the
    // draw; the filter and wrap setters below act on it at once, so they come after this.
    if (mTexture != texture) mTexture = texture;
}

void TRendererImpl::SetBlendMode(int mode) {
    // An unknown mode leaves the blending as it was.
    if (mode < 0 || mode >= int(std::size(kBlendings))) return;
    const TBlending& blending = kBlendings[mode];
    auto&            want = TCache::Current()->mWanted;
    want.capabilities[TCache::kBlend] = blending.on;
    if (!blending.on) return;
    want.blendSource = blending.source;
    want.blendDestination = blending.destination;
}

void TRendererImpl::SetColorWrite(bool on) {
    TCache::Current()->mWanted.colorWrite = on;
}

void TRendererImpl::SetAlphaWrite(bool on) {
    TCache::Current()->mWanted.alphaWrite = on;
}

void TRendererImpl::SetAlphaTest(uint8_t reference) {
    auto& want = TCache::Current()->mWanted;
    want.capabilities[TCache::kAlphaTest] = reference != 0;
    if (!reference) return;
    // GL wants 0 to 1: a reference of 128 becomes about 0.502.
    want.alphaReference = reference / 255.0f;
    static bool warned = false;
    if (!std::exchange(warned, true))
        qkWriteDbg("WARNING: Alpha testing requested.  Alpha testing is slow on older iPhone hardware.");
}

// Reads mRenderTarget at the moment of the call, so set the mode after the target is chosen.
// kCullClockwise gives GL_CCW as the front for the window and GL_CW for a texture.
void TRendererImpl::SetCullMode(int mode) {
    auto& want = TCache::Current()->mWanted;
    want.capabilities[TCache::kCullFace] = mode != TEffect::kCullNone;
    // A texture is drawn upside down to GL's mind, which turns every face round.
    const bool counterClockwise = (mode == TEffect::kCullClockwise) != (mRenderTarget != nullptr);
    want.frontFace = counterClockwise ? GL_CCW : GL_CW;
}

void TRendererImpl::SetZBufferTest(bool on) {
    // Without a depth buffer the request is dropped, which also keeps draws from attaching depth
    // to a target.
    if (!mDepthDisabled) TCache::Current()->mWanted.capabilities[TCache::kDepthTest] = on;
}

void TRendererImpl::SetZBufferWrite(bool on) {
    if (!mDepthDisabled) TCache::Current()->mWanted.depthWrite = on;
}

void TRendererImpl::SetTextureMapMode(int u, int v) {
    // The setting is stored with the texture, not the renderer, and so holds for its later draws
    // too.
    if (TGLESTextureData* data = DataOf(mTexture)) data->SetTextureMapMode(u, v);
}

void TRendererImpl::SetFilteringMode(int mode) {
    if (TGLESTextureData* data = DataOf(mTexture)) data->SetFilteringMode(mode);
}

void TRendererImpl::SetShadeMode(bool flat) {
    // Takes effect on lit vertices alone; DrawIndexedVertices ignores it for the other types.
    mFlat = flat;
}

void TRendererImpl::SetAmbientColor(const TColor& color) {
    // GL reads four floats from this address, so red, green, blue and alpha must follow one
    // another in TColor.
    glLightModelfv(GL_LIGHT_MODEL_AMBIENT, &color.red);
}

void TRendererImpl::SetMaterial(const TMaterial& material) {
    // OpenGL ES 1.1 accepts no other face than GL_FRONT_AND_BACK.
    glMaterialfv(GL_FRONT_AND_BACK, GL_DIFFUSE, &material.diffuse.red);
    glMaterialfv(GL_FRONT_AND_BACK, GL_AMBIENT, &material.ambient.red);
    glMaterialfv(GL_FRONT_AND_BACK, GL_SPECULAR, &material.specular.red);
    glMaterialfv(GL_FRONT_AND_BACK, GL_EMISSION, &material.emission.red);
    glMaterialf(GL_FRONT_AND_BACK, GL_SHININESS,
                std::clamp(material.power, 0.0f, 128.0f)); // all that GL takes
}

// Null switches the light off. GL converts the position at the call, so the view matrix must be
// set first, and the lights set again when it changes.
void TRendererImpl::SetLight(unsigned index, const TLight* light) {
    if (index >= kLights) return;
    const GLenum name = GL_LIGHT0 + index;
    (light && light->enabled ? glEnable : glDisable)(name);
    if (!light) return;
    glLightfv(name, GL_AMBIENT, &light->ambient.red);
    glLightfv(name, GL_DIFFUSE, &light->diffuse.red);
    glLightfv(name, GL_SPECULAR, &light->specular.red);

    const bool  directional = light->type == TLight::kDirectional;
    // A fourth component of 0 tells GL that this is a direction, 1 that it is a place.
    const TVec4 position = directional ? TVec4(light->direction, 0) : TVec4(light->position, 1);
    if (light->type < TLight::kDirectional || light->type > TLight::kSpot) {
        qkWriteDbg(str::getFormatted("ERROR: Illegal light type (%d) given to SetLight.", light->type));
        return;
    }
    // GL moves a light by the matrix of the moment. Lights stand in the world, whatever was drawn before.
    TCache::Current()->LoadModelView(mView);
    glLightfv(name, GL_POSITION, &position.x);
    // GL does not attenuate directional lights, so the rest would have no effect.
    if (directional) return;
    // GL turns this by the current matrix as well, so it too must come after LoadModelView.
    if (light->type == TLight::kSpot) glLightfv(name, GL_SPOT_DIRECTION, &light->direction.x);
    glLightf(name, GL_CONSTANT_ATTENUATION, light->attenuation[0]);
    glLightf(name, GL_LINEAR_ATTENUATION, light->attenuation[1]);
    glLightf(name, GL_QUADRATIC_ATTENUATION, light->attenuation[2]);
}

// Matrices, viewport and clipping

void TRendererImpl::SetWorldMatrix(const TMat4& matrix) {
    mWorld = matrix;
    // Vectors are rows, so world is applied before view. The top of the stack is replaced, not
    // pushed.
    TCache::Current()->mModelViews.back() = mWorld * mView;
}

void TRendererImpl::SetViewMatrix(const TMat4& matrix) {
    mView = matrix;
    TCache::Current()->mModelViews.back() = mWorld * mView;
}

void TRendererImpl::SetProjectionMatrix(const TMat4& matrix) {
    // Kept unturned, so that it can be applied again whenever the target changes.
    mProjection = matrix;
    ApplyProjection();
}

// GL draws from the bottom row up, and a texture's bottom row is the picture's first: there, y must be turned.
void TRendererImpl::ApplyProjection() {
    TMat4 matrix = mProjection;
    // With row vectors, the y column makes up the resulting y; negating it turns 0.5 into -0.5.
    if (mRenderTarget)
        for (TVec4& row : matrix.m) row.y = -row.y;
    TCache::Current()->mProjections.back() = matrix;
}

TMat4 TRendererImpl::PixelProjection(float near, float far) const {
    const TPoint size = GetRenderTargetDims();
    const TRect& v = mViewport;
    TMat4        matrix;
    // One unit is one pixel, counted from the viewport's corner, with y downwards. ToWindow cuts
    // the viewport to the target, so the same part is cut here: from -10 to 100 on a target 80
    // wide, x runs from 10 to 90, which is 80 units on 80 pixels.
    matrix.Orthogonal(float(std::max(-v.left, 0)), float(std::min(v.right, size.x) - v.left),
                      float(std::min(v.bottom, size.y) - v.top), float(std::max(-v.top, 0)), near, far);
    return matrix;
}

void TRendererImpl::SetOrthogonalProjection(float near, float far) {
    // Uses mViewport, so set the viewport first.
    SetProjectionMatrix(PixelProjection(near, far));
}

void TRendererImpl::PushOrthographicProjection(bool ofViewport) {
    const TPoint size = ofViewport ? TPoint{mViewport.Width(), mViewport.Height()} : GetRenderTargetDims();
    const float  width = float(size.x), height = float(size.y);
    // This bypasses ApplyProjection, so y is turned for a target by swapping bottom and top.
    TCache::Current()->PushOrtho(0, width, mRenderTarget ? 0 : height, mRenderTarget ? height : 0, -1, 1);
}

void TRendererImpl::PopOrthographicProjection() {
    auto& projections = TCache::Current()->mProjections;
    // The lowest entry stays, since ApplyProjection writes to the back of the stack.
    if (projections.size() > 1) projections.pop_back();
}

TRect TRendererImpl::ToWindow(const TRect& rect) const {
    const TPoint size = GetRenderTargetDims();
    TRect        r;
    r.Intersect(rect, {0, 0, size.x, size.y});
    // Rectangles wholly outside come out with size 0 rather than a negative one, which GL would
    // reject.
    r.right = std::max(r.left, r.right);
    r.bottom = std::max(r.top, r.bottom);
    // The window counts rows from the bottom: at a height of 480, rows 10 to 110 become 370 to
    // 470.
    return mRenderTarget ? r : TRect{r.left, size.y - r.bottom, r.right, size.y - r.top};
}

void TRendererImpl::SetViewport(const TRect& rect) {
    // Kept uncut, because PixelProjection needs to know how far it sticks out.
    mViewport = rect;
    TCache::Current()->mViewports.back() = ToWindow(rect);
}

void TRendererImpl::SetClipRectangle(const TURect& rect) {
    // Kept with y downwards, so that FillRect can intersect it with its own rectangle.
    mClip = {rect.left, rect.top, rect.right, rect.bottom};
    const TPoint size = GetRenderTargetDims();
    TCache*      cache = TCache::Current();
    cache->mScissors.back() = ToWindow(mClip);
    // A clip that covers the whole target needs no test.
    cache->mWanted.capabilities[TCache::kScissorTest] =
        mClip.left > 0 || mClip.right < size.x || mClip.top > 0 || mClip.bottom < size.y;
}

// Drawing

bool TRendererImpl::UnitsArePixels() const {
    const TCache* cache = TCache::Current();
    // An exact comparison with near 0 and far 1. Any other projection merely keeps its smoothing,
    // so a wrong no costs time, not looks.
    return cache->mProjections.size() == 1 && mProjection == PixelProjection(0, 1) &&
           cache->mModelViews.back() == TMat4::IDENTITY && cache->GetPixelSize() == TVec2(1, 1);
}

// The pixels stay the same; see plain_pictures.h.
void TRendererImpl::LeaveOutWhatCannotShow(int drawType, const TVertexSet& verts, bool indexed) const {
    auto& want = TCache::Current()->mWanted;
    if (!want.texture) return;
    // The cheap tests come first, so the vertices are walked through just when the rest already
    // fits.
    want.smooth = drawType != TRenderer::kTriangles || indexed || !UnitsArePixels() ||
                  !GL::ShowsTexelsAsPixels(verts, want.texture->InternalSize());
    want.colored = !GL::IsWhite(verts);
    if (want.colored) return;
    // One constant white stands in for the array, and must be set, as GL would otherwise use
    // whatever colour was current.
    want.capabilities[TCache::kColorArray] = false;
    want.color = TColor32(255, 255, 255, 255);
    // White on an opaque texture has alpha 1, so blending would give source * 1 + destination * 0,
    // the source itself.
    if (want.texture->IsOpaque() && want.blendSource == GL_SRC_ALPHA &&
        want.blendDestination == GL_ONE_MINUS_SRC_ALPHA)
        want.capabilities[TCache::kBlend] = false;
}

// 2D drawing goes without, so a target gets its depth only when something asks for it.
void TRendererImpl::AddDepthToTarget() {
    TCache::Current()->AttachDepth();
    // Cleared on the first use after BeginRenderTarget, since new depth storage holds undefined
    // values. Later draws keep the depth that earlier ones wrote.
    if (!std::exchange(mTargetHasDepth, true)) ClearZBuffer();
}

void TRendererImpl::DrawIndexedVertices(int drawType, const TVertexSet& verts, const uint16_t* indices,
                                        unsigned count) {
    if (drawType < TRenderer::kPoints || drawType > TRenderer::kTriangleFan) {
        qkWriteDbg(str::getFormatted(
            "Warning: Illegal type(%d) provided for DrawType in DrawVertices. Aborting DrawVertices.\n",
            drawType));
        return;
    }
    if (!verts.GetCount()) return;
    // Types other than points and lines are passed on by number, so their values must equal GL's
    // own, up to GL_TRIANGLE_FAN.
    const GLenum mode = drawType == TRenderer::kPoints  ? GL_POINTS
                        : drawType == TRenderer::kLines ? GL_LINES
                                                        : GLenum(drawType);
    const auto   type = verts.GetType();
    TCache*      cache = TCache::Current();
    auto&        want = cache->mWanted;
    const bool   preScaled = type == TVertexSet::kPreScaledLitVert;

    want.texture = DataOf(mTexture);
    want.capabilities[TCache::kVertexArray] = want.capabilities[TCache::kTexCoordArray] = true;
    const bool lit = type == TVertexSet::kVert;
    want.capabilities[TCache::kNormalArray] = want.capabilities[TCache::kLighting] = lit;
    want.capabilities[TCache::kNormalize] = lit; // models are scaled, and their normals with them
    want.flat = lit && mFlat;
    if (mRenderTarget && want.capabilities[TCache::kDepthTest]) AddDepthToTarget();
    // Lit vertices take their colour from material and lights, and those in a buffer share the
    // single one set below.
    want.capabilities[TCache::kColorArray] = type != TVertexSet::kVert && type != TVertexSet::kVbo;
    if (type == TVertexSet::kVbo) want.color = verts.GetColor();
    // Blending belongs to SetBlendMode and must outlast this draw, though LeaveOutWhatCannotShow
    // may switch it off.
    const bool blend = want.capabilities[TCache::kBlend];
    LeaveOutWhatCannotShow(drawType, verts, indices != nullptr);
    // These vertices are already in pixels of the target, so viewport, projection and model view
    // are replaced for this one draw. The scissor still applies.
    if (preScaled) {
        const TPoint size = GetRenderTargetDims();
        cache->mViewports.push_back(ToWindow({0, 0, size.x, size.y}));
        PushOrthographicProjection(false);
        cache->mModelViews.push_back(TMat4::IDENTITY);
    }
    cache->SetVerts(verts);
    GL::DrawMesh(mode, verts.GetCount(), indices, count);
    if (preScaled) {
        cache->mViewports.pop_back();
        PopOrthographicProjection();
        cache->mModelViews.pop_back();
    }
    // Back to the defaults that other users of the cache count on. Dropping the texture keeps the
    // cache from pointing to data that may be gone by the next draw.
    want.capabilities[TCache::kLighting] = want.capabilities[TCache::kNormalize] = want.flat = false;
    want.capabilities[TCache::kBlend] = blend;
    want.smooth = want.colored = true;
    want.texture = nullptr;
    cache->ClearVerts();
    // While a buffer is bound, GL takes vertex pointers for offsets into it, which would spoil the
    // next draw from plain memory.
    TVbo::UnbindVbo();
}

void TRendererImpl::FillRect(const TRect& rect, const TColor& color,
                             const std::shared_ptr<TTexture>& texture) {
    if (texture) {
        if (TGLESTextureData* data = DataOf(texture))
            data->FillRect(rect.left, rect.top, rect.right, rect.bottom, color);
        // Returns even if the texture has no data, so a failed fill does not land on the current
        // target.
        return;
    }
    // Clearing replaces the pixels, as a fill must, and the scissor keeps it to the rectangle.
    TRect clipped;
    clipped.Intersect(rect, mClip);
    if (clipped.IsEmpty()) return;
    TCache*    cache = TCache::Current();
    const bool scissor = cache->mWanted.capabilities[TCache::kScissorTest];
    cache->mWanted.capabilities[TCache::kScissorTest] = true;
    cache->mScissors.push_back(ToWindow(clipped));
    // Must come before glClear, which needs the scissor in force, and before the pop that takes it
    // away again.
    cache->SynchronizeOvAndGlStates();
    glClearColor(color.red, color.green, color.blue, color.alpha);
    glClear(GL_COLOR_BUFFER_BIT);
    cache->mScissors.pop_back();
    cache->mWanted.capabilities[TCache::kScissorTest] = scissor;
}

void TRendererImpl::CopyFrameTo(const std::shared_ptr<TTexture>& texture) {
    const TDisplay*   display = TDisplay::GetInstance();
    TGLESTextureData* data = DataOf(texture);
    if (!display || !data) return;
    const TRect&          area = display->GetPictureArea();
    std::vector<TColor32> frame(size_t(area.Width()) * size_t(area.Height()));
    // Rows are packed without gaps, the picture's width apart, which the indexing below relies on.
    GL::ReadPixelsIntoSubImage(area.left, area.top, area.Width(), area.Height(), area.Width(), frame.data());

    // GL's rows begin at the bottom, and the window may show the picture in another size.
    const int             width = texture->GetWidth(), height = texture->GetHeight();
    std::vector<TColor32> pixels;
    pixels.reserve(size_t(width) * size_t(height));
    for (int y = 0; y < height; ++y) {
        // Takes the nearest row at or below the exact place. For 100 rows out of 200, y = 0 reads
        // row 198 and y = 99 reads row 0; the result stays below the picture's height.
        const TColor32* row =
            &frame[size_t((height - 1 - y) * area.Height() / height) * size_t(area.Width())];
        for (int x = 0; x < width; ++x) pixels.push_back(row[x * area.Width() / width]);
    }
    data->FillSurface(unsigned(width), unsigned(height), pixels.data());
}

} // namespace OV51
