#pragma once

#include "engine/models/model_impl.h"
#include "engine/models/skeleton.h"

#include <optional>

namespace OV51 {

// A model with a skeleton, posed anew for each draw: skinned meshes bend with it, and rigid ones go with a bone.
class TSkinnedModel : public TModelImpl {
    OV_CLASS(TSkinnedModel, TModelImpl)
public:
    // Takes a copy of the skeleton, so that models made with one pose by themselves. Null: a plain model.
    TSkinnedModel(const str& name, const std::shared_ptr<TSkeleton>& skeleton, TMeshDataList meshes,
                  const TMat4& modelingMatrix);
    static std::shared_ptr<TModelImpl> Create(const str& baseName, const OvProtoBuf::Model& message);
    void                               CopyToP3dModel(OvProtoBuf::Model& message) const override;

    void Draw(const TMeshDataList& meshes, const TAnimationInstances& animations,
              const TMat4& world) override;

    const TSkeleton* GetSkeleton() const { return mSkeleton ? &*mSkeleton : nullptr; }

private:
    void DrawMesh(const TModelMeshData& mesh) override;

    std::optional<TSkeleton> mSkeleton;
};

} // namespace OV51
