/*
 * Draws a list of meshes under one world matrix, and reads and writes the model that holds such a
 * list. Reading looks each mesh up by name in the asset manager, so the container's meshes must be
 * registered before its models are created. Entries without a mesh never enter the list that is
 * read, and drawing, searching and writing use the mesh pointer without a test.
 */
#include "engine/models/model_impl.h"

#include "engine/files/asset_manager.h"
#include "engine/models/container_file.h"
#include "engine/models/mesh.h"
#include "engine/models/p3d_values.h"
#include "engine/render/effect.h"
#include "engine/render/renderer.h"

namespace OV51 {

OV_NOT_CREATABLE(TModelImpl)

void TModelImpl::Draw(const TMeshDataList& meshes, const TAnimationInstances&, const TMat4& world) {
    TRenderer* renderer = TRenderer::GetInstance();
    TMat4      before;
    renderer->GetWorldMatrix(&before);
    renderer->SetWorldMatrix(world);
    // Draws the list it is given, which need not be the model's own. A mesh without an effect is
    // drawn with whatever effect is set at that point, which may be that of the mesh before it.
    for (const TModelMeshData& mesh : meshes) {
        if (mesh.effect) renderer->SetEffect(mesh.effect);
        DrawMesh(mesh);
    }
    renderer->SetWorldMatrix(before);
}

// The step that a derived model can replace, while Draw keeps the care of matrices and effects.
void TModelImpl::DrawMesh(const TModelMeshData& mesh) {
    mesh.mesh->Draw();
}

// The first mesh of that name wins. The pointer leads into the model's own list, so it must not
// outlive the model.
const TModel::TModelMeshData* TModelImpl::GetMeshData(const str& name) const {
    for (const TModelMeshData& mesh : mMeshes)
        if (mesh.mesh->GetName() == name) return &mesh;
    return nullptr;
}

std::shared_ptr<TModelImpl> TModelImpl::Create(const str& baseName, const OvProtoBuf::Model& message) {
    TMat4 matrix;
    ReadMatFromProto(message.modelingmatrix(), matrix);
    auto model =
        std::make_shared<TModelImpl>(message.modelname(), ReadMeshDataList(baseName, message), matrix);
    TContainerFile::Register(baseName, model->GetName(), model);
    return model;
}

TModel::TMeshDataList TModelImpl::ReadMeshDataList(const str& baseName, const OvProtoBuf::Model& message) {
    TMeshDataList  meshes;
    TAssetManager* assets = TAssetManager::GetInstance();
    for (const auto& stored : message.meshdata()) {
        const str  name = TContainerFile::NameInside(baseName, stored.meshname());
        const auto mesh = assets ? OV51::GetCast<TMesh>(assets->GetAsset(name)) : nullptr;
        // Skipped before its effect is created. Positions in the list can therefore differ from
        // those in the message.
        if (!mesh) continue;
        auto effect = stored.has_effect() ? TEffect::Create(baseName, stored.effect()) : nullptr;
        meshes.push_back({mesh, stored.bonenodeid(), std::move(effect), stored.meshflag()});
    }
    return meshes;
}

void TModelImpl::CopyToP3dModel(OvProtoBuf::Model& message) const {
    message.set_modelname(GetName().to_string());
    WriteMatToProto(mModelingMatrix, *message.mutable_modelingmatrix());
    for (const TModelMeshData& mesh : mMeshes) {
        auto& stored = *message.add_meshdata();
        stored.set_meshname(mesh.mesh->GetName().to_string());
        stored.set_meshflag(mesh.flag);
        stored.set_bonenodeid(mesh.boneNodeId.to_string());
        if (mesh.effect) mesh.effect->CopyToP3dEffect(*stored.mutable_effect());
    }
}

} // namespace OV51
