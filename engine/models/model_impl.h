#pragma once

#include "engine/render/model.h"

namespace OV51 {

// A model whose meshes do not move by themselves.
class TModelImpl : public TModel {
    OV_CLASS(TModelImpl, TModel)
public:
    TModelImpl(const str& name, TMeshDataList meshes, const TMat4& modelingMatrix)
        : TModel(name)
        , mMeshes(std::move(meshes))
        , mModelingMatrix(modelingMatrix) {
        SetLoadState(kLoaded);
    }
    static std::shared_ptr<TModelImpl> Create(const str& baseName, const OvProtoBuf::Model& message);
    // Meshes are those that the container has registered before; one that is not there is left out.
    static TMeshDataList ReadMeshDataList(const str& baseName, const OvProtoBuf::Model& message);
    void                 CopyToP3dModel(OvProtoBuf::Model& message) const override;
    bool                 Process() override { return true; }

    void                  Draw(const TMeshDataList& meshes, const TAnimationInstances& animations,
                               const TMat4& world) override;
    TMat4                 GetModelingMatrix() override { return mModelingMatrix; }
    const TMeshDataList&  GetMeshDataList() const override { return mMeshes; }
    const TModelMeshData* GetMeshData(const str& name) const override; // null: none

protected:
    virtual void DrawMesh(const TModelMeshData& mesh);

private:
    TMeshDataList mMeshes;
    TMat4         mModelingMatrix; // kept for those who ask: drawing goes by the world matrix alone
};

} // namespace OV51
