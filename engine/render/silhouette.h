#pragma once

#include "engine/render/vertex_set.h"

#include <vector>

namespace OV51 {

// Finds where the faces of a mesh turn away from the eye and lays a line of pixels there. Whoever draws outlines
// keeps one, so that its buffers serve every frame.
class TSilhouette {
public:
    // A list of triangles in pixels of the viewport, for the renderer's matrices of the moment. It is good until
    // the next call. Null indices: every three vertices are a triangle.
    const std::vector<TTransformedLitVert>& Build(const TVert* verts, unsigned count, const uint16_t* indices,
                                                  unsigned indexCount, float width, const TColor& color);

private:
    void MakeEdge(const TVec3& from, const TVec3& to);

    float                            mWidth = 0;
    TColor32                         mColor;
    TMat4                            mTransform;
    TVec2                            mHalfViewport;
    std::vector<float>               mDotProducts; // below 0: the vertex faces the eye
    std::vector<TTransformedLitVert> mVerts;
};

} // namespace OV51
