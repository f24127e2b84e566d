#include "engine/render/gles/plain_pictures.h"

#include <algorithm>
#include <cmath>

namespace OV51::GL {

namespace {

// Of a pixel. Smoothing would mix in less than a two hundred and fifty-sixth of the neighbour, which no screen shows.
constexpr float kTolerance = 1.0f / 512;

bool IsWhole(float value) {
    const float raised = std::abs(value) + 0.5f;
    return raised < 1e6f && std::abs(raised - float(int(raised)) - 0.5f) < kTolerance;
}

bool HaveSameLength(float a, float b) {
    return std::abs(std::abs(a) - std::abs(b)) < kTolerance;
}

} // namespace

bool ShowsTexelsAsPixels(const TVertexSet& triangles, const TPoint& textureSize) {
    if (triangles.GetType() != TVertexSet::kTransformedLitVert) return false;
    const auto* verts = static_cast<const TTransformedLitVert*>(triangles.GetData());
    const float width = float(textureSize.x), height = float(textureSize.y);
    for (const auto* end = verts + triangles.GetCount(); verts + 3 <= end; verts += 3) {
        const TTransformedLitVert& first = verts[0];
        if (!IsWhole(first.position.x) || !IsWhole(first.position.y) || !IsWhole(first.uv.x * width) ||
            !IsWhole(first.uv.y * height))
            return false;
        // All three sides: two alone could be those of a picture that is sheared.
        for (int i = 0; i < 3; ++i) {
            const TTransformedLitVert &a = verts[i], &b = verts[(i + 1) % 3];
            if (!HaveSameLength(a.position.x - b.position.x, (a.uv.x - b.uv.x) * width) ||
                !HaveSameLength(a.position.y - b.position.y, (a.uv.y - b.uv.y) * height))
                return false;
        }
    }
    return true;
}

bool IsWhite(const TVertexSet& verts) {
    if (verts.GetType() != TVertexSet::kTransformedLitVert) return false;
    const auto* first = static_cast<const TTransformedLitVert*>(verts.GetData());
    return std::all_of(first, first + verts.GetCount(), [](const TTransformedLitVert& vert) {
        return vert.color == TColor32(255, 255, 255, 255);
    });
}

} // namespace OV51::GL
