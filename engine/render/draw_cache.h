#pragma once

#include "engine/render/vertex_set.h"

#include <vector>

namespace OV51 {

class TRendererImpl;

// Collects triangles that share texture and state and draws them in one call, so that the hundreds of pictures of
// a frame become a few calls. On the way it moves texture coordinates into the part of the surface that the
// texture uses. A batch is drawn with the state that the back end holds at the flush: flush before changing any.
class TDrawCache {
public:
    explicit TDrawCache(TRendererImpl* backEnd)
        : mBackEnd(backEnd) {}

    void CheckBuffer(); // makes the buffers; the first draw does so too
    void Flush();
    void DrawVertices(int drawType, const TVertexSet& verts);
    // Null indices: the vertices in their own order
    void DrawIndexedVertices(int drawType, const TVertexSet& verts, const uint16_t* indices, unsigned count);

    static constexpr unsigned kVertexBytes = 8192 * sizeof(TTransformedLitVert);
    static constexpr unsigned kMaxIndices = 65535;

private:
    void     DrawQuad(const TTransformedLitVert* corners);
    void     DrawNow(int drawType, const TVertexSet& verts, const uint16_t* indices, unsigned count);
    uint8_t* Append(TVertexSet::EVertexType type, unsigned count, bool indexed);
    void     FixUV(TVertexSet::EVertexType type, uint8_t* verts, unsigned count) const;
    void     StartDrawing() const;

    TRendererImpl*          mBackEnd;
    TVertexSet::EVertexType mType = TVertexSet::kNone; // of the batch
    bool                    mIndexed = false;
    unsigned                mCount = 0; // of vertices in the batch
    std::vector<uint8_t>    mVerts;
    std::vector<uint16_t>   mIndices;
    std::vector<uint8_t>    mScratch;
};

} // namespace OV51
