/*
 * Turns many small triangle draws into few back end calls by copying their vertices into one
 * buffer. Texture coordinates are adjusted as soon as vertices are copied, while the back end
 * still holds the texture they were drawn with, so a flush need only send the buffer. What cannot
 * join a batch flushes it first and is then drawn directly, which keeps the order of drawing.
 */
#include "engine/render/draw_cache.h"

#include "engine/render/gles/renderer_impl.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "engine/render/texture_tracker.h"

#include <cstring>

namespace OV51 {

void TDrawCache::CheckBuffer() {
    if (!mVerts.empty()) return;
    mVerts.resize(kVertexBytes);
    mIndices.reserve(kMaxIndices);
}

void TDrawCache::StartDrawing() const {
    TTextureTracker::GetInstance()->StartDrawing(mBackEnd->GetTexture());
}

void TDrawCache::Flush() {
    if (!mCount) return;
    const TVertexSet batch(mType, mVerts.data(), mCount);
    mCount = 0;
    StartDrawing();
    if (mIndexed)
        mBackEnd->DrawIndexedVertices(TRenderer::kTriangles, batch, mIndices.data(),
                                      unsigned(mIndices.size()));
    else
        mBackEnd->DrawVertices(TRenderer::kTriangles, batch);
    mIndices.clear();
}

// The first two entries of uv are an offset, the last two a scale: with offset 0.25 and scale 0.5,
// a coordinate of 1 becomes 1 * 0.5 + 0.25 = 0.75. Vertices must pass through here just once, or
// they would be scaled again.
void TDrawCache::FixUV(TVertexSet::EVertexType type, uint8_t* verts, unsigned count) const {
    float       uv[4];
    const auto& texture = mBackEnd->GetTexture();
    if (!texture || !texture->GetUV(uv, nullptr)) return;
    const unsigned size = TVertexSet::GetVertexSize(type);
    verts += TVertexSet::GetUVOffset(type);
    for (; count; --count, verts += size) {
        TVec2* at = reinterpret_cast<TVec2*>(verts);
        *at = {at->x * uv[2] + uv[0], at->y * uv[3] + uv[1]};
    }
}

// Room for vertices at the end of the batch, which is flushed first when they do not belong to it.
uint8_t* TDrawCache::Append(TVertexSet::EVertexType type, unsigned count, bool indexed) {
    CheckBuffer();
    const unsigned size = TVertexSet::GetVertexSize(type);
    // Must come before the type and kind are overwritten, as Flush draws the old batch by them.
    // 1365 quads of 6 vertices take 8190 of the 8192 places, so the next quad flushes.
    if (type != mType || indexed != mIndexed || (mCount + count) * size > kVertexBytes) Flush();
    mType = type;
    mIndexed = indexed;
    uint8_t* verts = mVerts.data() + mCount * size;
    mCount += count;
    return verts;
}

void TDrawCache::DrawQuad(const TTransformedLitVert* corners) {
    auto* verts = reinterpret_cast<TTransformedLitVert*>(Append(TVertexSet::kTransformedLitVert, 6, false));
    std::memcpy(verts, corners, 4 * sizeof *verts);
    // Only the four corners are adjusted; the copies below inherit the result. Filled from the
    // back, 0 1 2 3 becomes 0 1 2 0 2 3, and corner 3 is moved before its place is overwritten.
    FixUV(TVertexSet::kTransformedLitVert, reinterpret_cast<uint8_t*>(verts), 4);
    verts[5] = verts[3];
    verts[4] = verts[2];
    verts[3] = verts[0];
}

void TDrawCache::DrawVertices(int drawType, const TVertexSet& verts) {
    if (drawType == TRenderer::kTriangleFan && verts.GetCount() == 4 &&
        verts.GetType() == TVertexSet::kTransformedLitVert)
        DrawQuad(static_cast<const TTransformedLitVert*>(verts.GetData()));
    else
        DrawIndexedVertices(drawType, verts, nullptr, 0);
}

void TDrawCache::DrawIndexedVertices(int drawType, const TVertexSet& verts, const uint16_t* indices,
                                     unsigned count) {
    const unsigned bytes = verts.GetCount() * TVertexSet::GetVertexSize(verts.GetType());
    if (drawType != TRenderer::kTriangles || verts.GetType() == TVertexSet::kVbo || bytes > kVertexBytes ||
        count > kMaxIndices) {
        DrawNow(drawType, verts, indices, count);
        return;
    }
    if (!verts.GetCount() || (indices && !count)) return;
    // Has to precede Append, which counts the new vertices before they are copied: a flush after
    // it would draw places not yet filled.
    if (mIndices.size() + count > kMaxIndices) Flush();
    uint8_t*       copy = Append(verts.GetType(), verts.GetCount(), indices != nullptr);
    const unsigned first = mCount - verts.GetCount();
    // The caller's indices start at its own first vertex. With 4 vertices already in the batch,
    // index 2 becomes 6.
    for (unsigned i = 0; i < count; ++i) mIndices.push_back(uint16_t(indices[i] + first));
    std::memcpy(copy, verts.GetData(), bytes);
    FixUV(verts.GetType(), copy, verts.GetCount());
}

// What cannot be batched: everything but triangle lists, and lists that are larger than a whole batch.
void TDrawCache::DrawNow(int drawType, const TVertexSet& verts, const uint16_t* indices, unsigned count) {
    Flush();
    StartDrawing();
    const auto& texture = mBackEnd->GetTexture();
    if (verts.GetType() == TVertexSet::kVbo || !texture || !texture->GetUV(nullptr, nullptr)) {
        mBackEnd->DrawIndexedVertices(drawType, verts, indices, count);
        return;
    }
    const auto* data = static_cast<const uint8_t*>(verts.GetData());
    // The caller's vertices are const, so the adjustment is made on a copy.
    mScratch.assign(data, data + verts.GetCount() * TVertexSet::GetVertexSize(verts.GetType()));
    FixUV(verts.GetType(), mScratch.data(), verts.GetCount());
    mBackEnd->DrawIndexedVertices(drawType, TVertexSet(verts, mScratch.data()), indices, count);
}

} // namespace OV51
