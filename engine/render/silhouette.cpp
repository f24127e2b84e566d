/*
 * Builds the outline of a mesh as thick lines in viewport pixels. Each vertex gets a number whose
 * sign tells whether it faces the eye; where that sign changes along two edges of a triangle, the
 * crossings are joined by a line, which is projected and widened into two triangles. The matrices
 * are read from the renderer on each call, so they must be set beforehand.
 */
#include "engine/render/silhouette.h"

#include "engine/render/renderer.h"

#include <cmath>

namespace OV51 {

const std::vector<TTransformedLitVert>& TSilhouette::Build(const TVert* verts, unsigned count,
                                                           const uint16_t* indices, unsigned indexCount,
                                                           float width, const TColor& color) {
    const TRenderer* renderer = TRenderer::GetInstance();
    TMat4            world, view, projection;
    renderer->GetWorldMatrix(&world);
    renderer->GetViewMatrix(&view);
    renderer->GetProjectionMatrix(&projection);
    const TRect viewport = renderer->GetViewport();
    mTransform = world * view * projection;
    mHalfViewport = TVec2(float(viewport.Width()), float(viewport.Height())) * 0.5f;
    mWidth = width;
    mColor = color;
    mVerts.clear();

    // The eye is the origin of view space, taken back into the mesh's own space, so positions and
    // normals can be used untransformed.
    const TVec3 eye = TVec3() * (world * view).Inverse();
    mDotProducts.resize(count);
    for (unsigned i = 0; i < count; ++i) {
        TVec3 toVertex = verts[i].position - eye;
        mDotProducts[i] = DotProduct(toVertex.Normalize(), verts[i].normal);
    }

    const unsigned corners = indices ? indexCount : count;
    for (unsigned i = 0; i + 2 < corners; i += 3) {
        TVec3 crossings[3];
        int   found = 0;
        for (unsigned edge = 0; edge < 3; ++edge) {
            const unsigned first = i + edge, second = i + (edge + 1) % 3;
            const unsigned a = indices ? indices[first] : first, b = indices ? indices[second] : second;
            const float    atA = mDotProducts[a], atB = mDotProducts[b];
            // Zero counts as turned away. Past this test one value is below zero, so the sum is
            // never zero.
            if ((atA >= 0) == (atB >= 0)) continue;
            const float sum = std::abs(atA) + std::abs(atB);
            // The point where the value would be zero: with -0.2 at a and 0.6 at b, it is 0.75 of
            // a and 0.25 of b.
            crossings[found++] =
                verts[a].position * (std::abs(atB) / sum) + verts[b].position * (std::abs(atA) / sum);
        }
        if (found == 2) MakeEdge(crossings[0], crossings[1]);
    }
    return mVerts;
}

void TSilhouette::MakeEdge(const TVec3& from, const TVec3& to) {
    TVec3 ends[2];
    for (int i = 0; i < 2; ++i) {
        const TVec4 point = TVec4(i ? to : from, 1) * mTransform;
        if (point.w <= 0) return; // behind the eye, where there is no place on the screen
        // From -1..1 to pixels, with y turned downwards: in a viewport 800 wide, 0.5 becomes 600.
        ends[i] = {(point.x / point.w + 1) * mHalfViewport.x, (1 - point.y / point.w) * mHalfViewport.y,
                   point.z / point.w};
    }
    TVec2 along = TVec2(ends[1]) - TVec2(ends[0]);
    along.Normalize();
    const TVec3 aside = TVec3(-along.y, along.x, 0) * (mWidth * 0.5f);
    const TVec3 corners[] = {ends[0] - aside, ends[0] + aside, ends[1] + aside,
                             ends[1] + aside, ends[1] - aside, ends[0] - aside};
    for (const TVec3& corner : corners) mVerts.push_back({corner, mColor, {}});
}

} // namespace OV51
