/*
 * Draws the outline of a mesh as flat triangles measured in pixels. Commit sets up one plain
 * colour, then Draw has the silhouette built from the mesh's vertices and passes it to the draw
 * cache under matrices of its own. The colour and the width also travel to and from the messages
 * of the 3D containers.
 */
#include "engine/render/inking_effect.h"

#include "engine/render/effect.pb.h"
#include "engine/render/gles/renderer_impl.h"
#include "engine/render/protobuf_utility.h"
#include "engine/render/renderer_data.h"

namespace OV51 {

OV_NOT_CREATABLE(TInkingEffect)

bool TInkingEffect::Commit(TRendererImpl* backEnd, TRendererData* renderer) {
    // Material and ambient light all take the ink colour, and the scene's ambient colour is
    // replaced.
    mLighting.material = {mColor, mColor, mColor, mColor, 0};
    mLighting.ambientColor = mColor;
    mLighting.useAmbientColor = true;
    T3dEffect::Commit(backEnd, renderer);
    backEnd->SetShadeMode(true);
    // Without culling, the winding of the outline's triangles does not matter.
    backEnd->SetCullMode(kCullNone);
    return true;
}

void TInkingEffect::Draw(TRendererData* data, int, const TVertexSet& verts, const uint16_t* indices,
                         unsigned count) {
    // The cast below holds for this vertex type only, so others draw nothing.
    if (verts.GetType() != TVertexSet::kVert) return;
    TRenderer*  renderer = TRenderer::GetInstance();
    const auto& outline = mSilhouette.Build(static_cast<const TVert*>(verts.GetData()), verts.GetCount(),
                                            indices, count, mWidth, mColor);
    if (outline.empty()) return;

    TMat4 world, view, projection, pixels;
    renderer->GetWorldMatrix(&world);
    renderer->GetViewMatrix(&view);
    renderer->GetProjectionMatrix(&projection);
    const TRect viewport = renderer->GetViewport();
    pixels.Orthogonal(0, float(viewport.Width()), float(viewport.Height()), 0, 0, 1);
    renderer->SetWorldMatrix(TMat4::IDENTITY);
    renderer->SetViewMatrix(TMat4::IDENTITY);
    renderer->SetProjectionMatrix(pixels);
    data->mDrawCache.DrawVertices(TRenderer::kTriangles, {outline.data(), unsigned(outline.size())});
    // Each setter flushes first, so an outline still in the cache is drawn with the pixel matrices
    // before the old ones return.
    renderer->SetWorldMatrix(world);
    renderer->SetViewMatrix(view);
    renderer->SetProjectionMatrix(projection);
}

void TInkingEffect::SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message) {
    T3dEffect::SerializeFromP3d(containerName, message);
    ReadColorFromProto(message.inkingeffect().inkcolor(), mColor);
    mWidth = message.inkingeffect().inkwidth();
}

void TInkingEffect::CopyToP3dEffect(OvProtoBuf::Effect& message) const {
    T3dEffect::CopyToP3dEffect(message);
    WriteColorToProto(mColor, *message.mutable_inkingeffect()->mutable_inkcolor());
    message.mutable_inkingeffect()->set_inkwidth(mWidth);
}

} // namespace OV51
