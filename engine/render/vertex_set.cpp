/*
 * Describes the vertex layouts by size and texture coordinate offset, and builds the quads of 2D
 * drawing. A TVertexSet only points at its vertices, though the constructor for video memory can
 * upload them first. The matrix form of CreateVertsFromRect moves the corners and leaves filling
 * the vertices to the other form.
 */
#include "engine/render/vertex_set.h"

#include "engine/render/vbo.h"

#include <algorithm>

namespace OV51 {

namespace {

struct TLayout {
    unsigned size, uvOffset;
};

// Indexed by EVertexType, so the rows must keep the order of that enum; the zero row is kNone.
constexpr TLayout kLayouts[] = {
    {sizeof(TVert), offsetof(TVert, uv)},
    {sizeof(TLitVert), offsetof(TLitVert, uv)},
    {sizeof(TTransformedLitVert), offsetof(TTransformedLitVert, uv)},
    {sizeof(TPreScaledTransformedLitVert), offsetof(TPreScaledTransformedLitVert, uv)},
    {sizeof(TVboVertex), offsetof(TVboVertex, uv)},
    {0, 0},
};

// Beside everything else that 2D drawing puts on the screen, which lies between 0 and 1.
constexpr float kQuadDepth = 0.1f;

uint8_t ToByte(float channel) {
    // Clamped before the cast, since converting a float outside the byte's range is undefined. The
    // fraction is cut off: 0.5 gives 127.
    return uint8_t(std::clamp(channel * 255.0f, 0.0f, 255.0f));
}

} // namespace

TVertexSet::TVertexSet(TVbo* vbo, unsigned byteOffset, const TVboVertex* verts, unsigned bytes,
                       const TColor32& color)
    : mType(kVbo)
    , mData(nullptr)
    , mVbo(vbo)
    , mCount(bytes / sizeof(TVboVertex))
    , mColor(color) {
    // A failed upload leaves a count of 0. Without vertices, the buffer's present content is used.
    if (verts && !vbo->AssignRange(byteOffset, verts, bytes)) mCount = 0;
}

unsigned TVertexSet::GetVertexSize(EVertexType type) {
    return kLayouts[type].size;
}

unsigned TVertexSet::GetUVOffset(EVertexType type) {
    return kLayouts[type].uvOffset;
}

void CreateVertsFromRect(const TVec2& position, TTransformedLitVert* out, TVec2* corners,
                         const TVec2* texCorners, const TMat3& matrix, float alpha, const TColor& color) {
    TVec2 moved[4];
    for (int i = 0; i < 4; ++i) {
        // The position is added after the matrix, so a rotation turns the corners about their own
        // origin.
        corners[i] = corners[i] * matrix;
        moved[i] = position + corners[i];
    }
    CreateVertsFromRect(out, moved, texCorners, alpha, color);
}

void CreateVertsFromRect(TTransformedLitVert* out, const TVec2* corners, const TVec2* texCorners, float alpha,
                         const TColor& color) {
    // Opacity comes from the separate alpha; color gives only red, green and blue.
    const TColor32 packed(ToByte(color.red), ToByte(color.green), ToByte(color.blue), ToByte(alpha));
    const TVec2&   a = texCorners[0];
    const TVec2&   b = texCorners[1];
    out[0] = {{corners[0], kQuadDepth}, packed, a};
    // With texture corners (0, 0) and (0.5, 0.25), this vertex gets (0.5, 0) and the last one (0,
    // 0.25).
    out[1] = {{corners[1], kQuadDepth}, packed, {b.x, a.y}};
    out[2] = {{corners[2], kQuadDepth}, packed, b};
    out[3] = {{corners[3], kQuadDepth}, packed, {a.x, b.y}};
}

} // namespace OV51
