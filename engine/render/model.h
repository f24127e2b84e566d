#pragma once

#include "engine/core/matrix.h"
#include "engine/core/str.h"
#include "engine/files/asset.h"

#include <memory>
#include <vector>

namespace OvProtoBuf {
class Model;
}

namespace OV51 {

class T3dAnimationInstance;
class TEffect;
class TMesh;

// A set of meshes that are drawn together, each with an effect of its own. Comes from a 3D container, which keeps
// it; main thread only. Far sides are hidden by depth, which settings.xml switches off for the game
// ("DepthBufferDisable", read once at start): a program that shows models runs with it at 0.
class TModel : public TAsset {
    OV_CLASS(TModel, TAsset)
public:
    struct TModelMeshData {
        std::shared_ptr<TMesh>   mesh;
        str                      boneNodeId;   // the bone that a rigid mesh goes with; empty: none
        std::shared_ptr<TEffect> effect;       // none: the one before it
        bool                     flag = false; // stored with the mesh; drawing does not look at it
    };
    using TMeshDataList = std::vector<TModelMeshData>;
    using TAnimationInstances = std::vector<std::shared_ptr<T3dAnimationInstance>>;

    explicit TModel(const str& name)
        : mName(name) {}

    const str&    GetName() const { return mName; }
    virtual TMat4 GetModelingMatrix() = 0;
    // Draws these meshes, the model's own list or one that somebody has changed, posed by the animations.
    virtual void  Draw(const TMeshDataList& meshes, const TAnimationInstances& animations,
                       const TMat4& world) = 0;
    virtual TMat4 GetBoneMatrix(const str& /*bone*/, const TAnimationInstances&) { return TMat4(); }
    virtual const TMeshDataList&  GetMeshDataList() const = 0;
    virtual const TModelMeshData* GetMeshData(const str& name) const = 0;
    virtual void                  CopyToP3dModel(OvProtoBuf::Model& message) const = 0;

private:
    str mName;
};

} // namespace OV51
