/*
 * Turns live particles into textured quads and hands them to the renderer in batches. Draw walks
 * the records, works out the frame and offset for an animated texture, and passes each particle to
 * a TBatch, which computes four corners and flushes itself when full. Effect settings apply to a
 * whole call, so pending quads must be flushed before the texture changes and once more at the
 * end. The vertex and index buffers are static, so only one batch may be filling at a time.
 */
#include "engine/particles/particle_renderer.h"

#include "engine/core/platform.h"
#include "engine/render/animated_texture.h"
#include "engine/render/effect.h"
#include "engine/render/renderer.h"
#include "engine/script/lua_value.h"

namespace OV51 {

T2dParticleRenderer::T2dParticleRenderer()
    : mPlainTriangles(TPlatform::GetConfig("brokenindexedverts").to_int() != 0) {}

// The order and widths must match TRecord, since Draw reads the start of each record as one: 2 + 2
// + 1 + 4 + 1 makes 10 floats.
str T2dParticleRenderer::GetLuaInitString() const {
    return "pPosition = Allocate(2);\npUp = Allocate(2);\npScale = Allocate(1);\npColor = Allocate(4);\n"
           "pFrame = Allocate(1);\n";
}

void T2dParticleRenderer::SetTexture(std::shared_ptr<TTexture> texture) {
    mTexture = std::move(texture);
    // Without a texture the quads keep their former size.
    if (mTexture) mQuadSize = {float(mTexture->GetWidth()), float(mTexture->GetHeight())};
}

void T2dParticleRenderer::SetRendererOption(const str& name, const float (&values)[4]) {
    if (name == "blendmode") mBlendMode = LuaToInteger<int>(values[0]);
}

// Quads on their way to the renderer. All systems share the buffer.
struct T2dParticleRenderer::TBatch {
    static constexpr unsigned kQuads = 1024; // in one call

    TBatch(bool plainTriangles, float depth)
        : plainTriangles(plainTriangles)
        , depth(depth) {
        // Built by the first batch and kept for all later ones. The second quad, for example, gets
        // 4, 5, 6 and 5, 7, 6: two triangles that share an edge.
        if (!indices.empty()) return;
        for (unsigned corner = 0; corner < kQuads * 4; corner += 4)
            for (unsigned offset : {0, 1, 2, 1, 3, 2}) indices.push_back(uint16_t(corner + offset));
    }

    void Add(const TRecord& particle, const TVec2& base, const TVec2& quadSize, float alphaFactor) {
        // Each particle adds exactly four vertices, so the count meets the limit without stepping
        // over it.
        if (count == kQuads * 4) Flush();
        // A program may leave anything in a colour.
        const auto channel = [](float value) { return value > 0 ? std::min(value, 1.0f) : 0.0f; };
        TColor32   color(TColor{channel(particle.red), channel(particle.green), channel(particle.blue),
                              channel(particle.alpha)});
        color.SetAlpha(uint8_t(float(color.Alpha()) * alphaFactor));

        const TVec2        center = base + particle.position, up = particle.up;
        const float        width = quadSize.x * particle.scale, height = quadSize.y * particle.scale;
        static const TVec2 kCorners[] = {{0, 0}, {1, 0}, {0, 1}, {1, 1}};
        for (const TVec2& uv : kCorners) {
            const float x = (uv.x - 0.5f) * width, y = (uv.y - 0.5f) * height;
            // Turns the corner so that the quad's top points along up. With up at (0, -1) this is
            // simply the centre plus (x, y). The vector isn't normalised, so its length scales the
            // quad too.
            verts[count++] = {
                {center.x - x * up.y - y * up.x, center.y + x * up.x - y * up.y, depth}, color, uv};
        }
    }

    void Flush() {
        if (!count) return;
        TRenderer*     renderer = TRenderer::GetInstance();
        const unsigned indexCount = count / 4 * 6;
        if (plainTriangles) {
            // Writes out every corner of every triangle, six for each quad instead of four, so
            // that no indices are needed.
            std::vector<TTransformedLitVert> corners;
            for (unsigned i = 0; i < indexCount; ++i) corners.push_back(verts[indices[i]]);
            renderer->DrawVertices(TRenderer::kTriangles, TVertexSet(corners.data(), indexCount));
        } else {
            renderer->DrawIndexedVertices(TRenderer::kTriangles, TVertexSet(verts, count), indices.data(),
                                          indexCount);
        }
        count = 0;
    }

    const bool  plainTriangles;
    const float depth;
    unsigned    count = 0; // of vertices

    static inline TTransformedLitVert   verts[kQuads * 4];
    static inline std::vector<uint16_t> indices;
};

void T2dParticleRenderer::Draw(const TVec3& position, float alpha, const TParticleCollection& particles) {
    const auto effect = TRenderer::GetInstance()->GetDefault2dEffect();
    effect->SetTexture(mTexture);
    effect->SetBlendMode(mBlendMode);

    TBatch       batch(mPlainTriangles, position.z);
    const TVec2  base(position.x - 0.5f, position.y - 0.5f);
    const auto   animated = OV51::GetCast<TAnimatedTexture>(mTexture);
    const TPoint firstPoint = animated ? animated->GetRegistrationPoint(0) : TPoint();
    const TRect  firstRect = animated ? animated->GetFrameRect(0) : TRect();
    TVec2        offset;
    int          frame = -1;

    const auto& live = particles.GetLive();
    for (auto record = live.rbegin(); record != live.rend(); ++record) {
        const auto& particle = *reinterpret_cast<const TRecord*>(*record);
        // The first record always sets its frame, even if it equals the starting -1. After that
        // only a change does, so neighbours with the same frame share a batch.
        if (const int wanted = LuaToInteger<int>(particle.frame);
            animated && (wanted != frame || record == live.rbegin())) {
            // The waiting quads belong to the previous frame's texture and must be drawn before it
            // is replaced.
            batch.Flush();
            frame = wanted;
            animated->SetCurrentFrame(frame);
            effect->SetTexture(animated->GetCurrentFrameTexture());
            // Frames are trimmed: each is moved so that all share the first one's registration point.
            const TPoint point = animated->GetRegistrationPoint(frame);
            mQuadSize = {float(animated->GetWidth()), float(animated->GetHeight())};
            // With a first frame 20 wide and registered at 10, a frame 12 wide and registered at 6
            // is moved by 4 - 4 = 0: both points already lie on the centre.
            offset = {float(firstPoint.x - point.x) + (mQuadSize.x - float(firstRect.Width())) * 0.5f,
                      float(firstPoint.y - point.y) + (mQuadSize.y - float(firstRect.Height())) * 0.5f};
        }
        batch.Add(particle, base + offset * particle.scale, mQuadSize, alpha);
    }
    batch.Flush();
    // The default effect is shared with other 2D drawing, which shouldn't inherit this blend mode.
    effect->SetBlendMode(TEffect::kBlendNormal);
}

} // namespace OV51
