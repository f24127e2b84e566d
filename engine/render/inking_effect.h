#pragma once

#include "engine/render/3d_effect.h"
#include "engine/render/silhouette.h"

namespace OV51 {

// The outline of a mesh, and nothing else of it: usually the next pass of the effect that draws the mesh. Meshes
// without normals have none.
class TInkingEffect : public T3dEffect {
    OV_CLASS(TInkingEffect, T3dEffect)
public:
    static std::shared_ptr<TEffect> Create() { return std::make_shared<TInkingEffect>(); }
    std::shared_ptr<TEffect>        Clone() const override { return std::make_shared<TInkingEffect>(*this); }

    bool Commit(TRendererImpl* backEnd, TRendererData* renderer) override;
    void Draw(TRendererData* renderer, int drawType, const TVertexSet& verts, const uint16_t* indices,
              unsigned count) override;
    void CopyToP3dEffect(OvProtoBuf::Effect& message) const override;
    void SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message) override;

    TColor mColor{0, 0, 0, 1};
    float  mWidth = 3; // pixels

private:
    TSilhouette mSilhouette;
};

} // namespace OV51
