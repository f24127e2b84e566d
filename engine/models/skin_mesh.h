#pragma once

#include "engine/core/matrix.h"
#include "engine/models/mesh.h"

#include <map>

namespace OvProtoBuf {
class Skin;
}

namespace OV51 {

class TSkeleton;

// A mesh that bends with the bones of a skeleton. It is posed just before each draw; models that share it pose it
// in turns.
class TSkinMesh : public TMesh {
    OV_CLASS(TSkinMesh, TMesh)
public:
    static constexpr uint16_t kNoBone = 0xFFFF; // holds its vertices where they are at rest

    // The bones that move a vertex, up to the first without weight. Slots are positions in the skin's list.
    struct TVertexSkinInfo {
        uint16_t bones[4] = {kNoBone, kNoBone, kNoBone, kNoBone};
        float    weights[4] = {1, 0, 0, 0};
    };
    struct TSkinBone {
        str   name;              // of the skeleton's bone, or else its id
        TMat4 inverseBindMatrix; // from the mesh to the bone's own space, at rest
    };

    // Null, with one line, when the influences are not one for each vertex or name bones that are not there.
    static std::shared_ptr<TSkinMesh> Make(const str& name, std::shared_ptr<TMeshImpl> restMesh,
                                           std::vector<TVertexSkinInfo> influences,
                                           std::vector<TSkinBone>       bones);
    static std::shared_ptr<TSkinMesh> Create(const str& baseName, const OvProtoBuf::Skin& message);
    void                              CopyToP3dSkin(OvProtoBuf::Skin& message) const;

    void Pose(const TSkeleton& skeleton);
    void Draw() override; // as it was posed last, or else at rest

    const uint16_t* GetIndices() const override { return mRestMesh->GetIndices(); }
    unsigned        GetNumIndices() const override { return mRestMesh->GetNumIndices(); }
    const TVert*    GetVerts() override;
    const TLitVert* GetLitVerts() override;
    unsigned        GetNumVerts() const override { return mRestMesh->GetNumVerts(); }

private:
    struct TSkinMatrices {
        TMat4 skin;   // from the rest pose to the pose
        TMat4 normal; // the same for normals
    };

    using TMesh::TMesh;
    void                    InitializeArrays();
    const std::vector<int>& BonesIn(const TSkeleton& skeleton);
    void                    UpdateSkinMatrices(const TSkeleton& skeleton);
    void                    PoseTVert(size_t vertex);
    void                    PoseTLitVert(size_t vertex);

    std::shared_ptr<TMeshImpl>      mRestMesh;
    std::vector<TVertexSkinInfo>    mInfluences;
    std::vector<TSkinBone>          mBones;
    std::vector<TSkinMatrices>      mMatrices; // one for each bone, and one that leaves all as it is
    std::vector<TVert>              mPosedVerts;
    std::vector<TLitVert>           mPosedLitVerts;
    std::map<str, std::vector<int>> mBonePositions; // by the skeleton's name
};

} // namespace OV51
