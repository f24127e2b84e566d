/*
 * Draws a model whose meshes follow a skeleton of its own. Draw first poses that skeleton from the
 * animations, and DrawMesh then hands each mesh to it; without a skeleton both fall back to the
 * plain model.
 */
#include "engine/models/skinned_model.h"

#include "engine/models/container_file.h"
#include "engine/models/p3d_values.h"

namespace OV51 {

OV_NOT_CREATABLE(TSkinnedModel)

TSkinnedModel::TSkinnedModel(const str& name, const std::shared_ptr<TSkeleton>& skeleton,
                             TMeshDataList meshes, const TMat4& modelingMatrix)
    : TModelImpl(name, std::move(meshes), modelingMatrix) {
    if (skeleton) mSkeleton = *skeleton;
}

void TSkinnedModel::Draw(const TMeshDataList& meshes, const TAnimationInstances& animations,
                         const TMat4& world) {
    // Both steps must be over before the base draws, as DrawMesh uses the finished bone matrices.
    if (mSkeleton) {
        mSkeleton->SetToAnimatedState(animations);
        mSkeleton->UpdateBoneMatrices();
    }
    TModelImpl::Draw(meshes, animations, world);
}

void TSkinnedModel::DrawMesh(const TModelMeshData& mesh) {
    if (mSkeleton)
        mSkeleton->Draw(mesh.mesh, mesh.boneNodeId);
    else
        TModelImpl::DrawMesh(mesh);
}

std::shared_ptr<TModelImpl> TSkinnedModel::Create(const str& baseName, const OvProtoBuf::Model& message) {
    // A message without a skeleton gives a plain TModelImpl; one whose skeleton is refused gives
    // no model, and nothing is registered.
    if (!message.has_skeleton()) return TModelImpl::Create(baseName, message);
    const auto skeleton = TSkeleton::Create(message.skeleton());
    if (!skeleton) return nullptr;
    TMat4 matrix;
    ReadMatFromProto(message.modelingmatrix(), matrix);
    auto model = std::make_shared<TSkinnedModel>(message.modelname(), skeleton,
                                                 ReadMeshDataList(baseName, message), matrix);
    TContainerFile::Register(baseName, model->GetName(), model);
    return model;
}

void TSkinnedModel::CopyToP3dModel(OvProtoBuf::Model& message) const {
    // Only with a skeleton: mutable_skeleton alone would make has_skeleton true when the message
    // is read again.
    if (mSkeleton) mSkeleton->CopyToP3dSkeleton(*message.mutable_skeleton());
    TModelImpl::CopyToP3dModel(message);
}

} // namespace OV51
