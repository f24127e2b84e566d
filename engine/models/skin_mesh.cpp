/*
 * Bends a mesh on the CPU: each vertex becomes the weighted sum of where up to four bones take its
 * rest position. Create reads a stored skin and hands its parts to Make, which checks them. Pose
 * copies the rest vertices once, finds the skin's bones in the given skeleton, works out their
 * matrices and writes the result into the copy, which Draw sends through the rest mesh. Copy and
 * matrices are shared by all who use the skin, so Pose must come right before its Draw.
 */
#include "engine/models/skin_mesh.h"

#include "engine/core/system.h"
#include "engine/models/container_file.h"
#include "engine/models/p3d_values.h"
#include "engine/models/skeleton.h"

#include <algorithm>

namespace OV51 {

OV_NOT_CREATABLE(TSkinMesh)

std::shared_ptr<TSkinMesh> TSkinMesh::Make(const str& name, std::shared_ptr<TMeshImpl> restMesh,
                                           std::vector<TVertexSkinInfo> influences,
                                           std::vector<TSkinBone>       bones) {
    if (!restMesh) return nullptr; // whoever could not make it has said so
    const auto isWrong = [&](uint16_t bone) { return bone != kNoBone && bone >= bones.size(); };
    const bool wrongBone = std::any_of(influences.begin(), influences.end(), [&](const auto& influence) {
        return std::any_of(influence.bones, influence.bones + 4, isWrong);
    });
    // The number of bones must stay below 65535, since the position just behind the last bone is
    // used too and must differ from kNoBone.
    if (wrongBone || influences.size() != restMesh->GetNumVerts() || bones.size() >= kNoBone) {
        qkWriteDbg(str::getFormatted("Skin %s is left out: influences of %u vertices on %u bones do not fit "
                                     "its %u vertices.",
                                     name, unsigned(influences.size()), unsigned(bones.size()),
                                     restMesh->GetNumVerts()));
        return nullptr;
    }
    // What holds a vertex at rest becomes a bone like any other, the last.
    for (TVertexSkinInfo& influence : influences) {
        // A vertex whose first weight is 0 would be summed from nothing, so it takes the default,
        // kNoBone with weight 1. The next line then turns kNoBone into a real position: with 20
        // bones, 0 to 19 stay and 65535 becomes 20.
        if (influence.weights[0] == 0) influence = {};
        for (uint16_t& bone : influence.bones) bone = std::min(bone, uint16_t(bones.size()));
    }
    std::shared_ptr<TSkinMesh> skin(new TSkinMesh(name));
    skin->mRestMesh = std::move(restMesh);
    skin->mInfluences = std::move(influences);
    skin->mMatrices.resize(bones.size() + 1);
    skin->mBones = std::move(bones);
    return skin;
}

void TSkinMesh::InitializeArrays() {
    // Copied once: posing overwrites only positions and normals, and whatever else a vertex holds
    // stays as copied.
    if (!mPosedVerts.empty() || !mPosedLitVerts.empty()) return;
    if (const TVert* verts = mRestMesh->GetVerts()) mPosedVerts.assign(verts, verts + GetNumVerts());
    if (const TLitVert* verts = mRestMesh->GetLitVerts()) mPosedLitVerts.assign(verts, verts + GetNumVerts());
}

const TVert* TSkinMesh::GetVerts() {
    InitializeArrays();
    return mPosedVerts.empty() ? nullptr : mPosedVerts.data();
}

const TLitVert* TSkinMesh::GetLitVerts() {
    InitializeArrays();
    return mPosedLitVerts.empty() ? nullptr : mPosedLitVerts.data();
}

void TSkinMesh::Draw() {
    if (!mPosedVerts.empty())
        mRestMesh->DrawMesh({mPosedVerts.data(), GetNumVerts()});
    else if (!mPosedLitVerts.empty())
        mRestMesh->DrawMesh({mPosedLitVerts.data(), GetNumVerts()});
    else
        mRestMesh->Draw();
}

// Skeletons that have nothing to do with each other may share a name.
const std::vector<int>& TSkinMesh::BonesIn(const TSkeleton& skeleton) {
    std::vector<int>& positions = mBonePositions[skeleton.GetName()];
    const auto&       bones = skeleton.GetBones();
    // A remembered position counts only while the bone there still bears the name or id. -1 never
    // does, so a skin with a bone that the skeleton lacks is looked up anew at each call.
    const auto        isStill = [&](const TSkinBone& bone, int position) {
        return position >= 0 && position < int(bones.size()) &&
               (bones[size_t(position)].GetName() == bone.name ||
                bones[size_t(position)].GetId() == bone.name);
    };
    if (positions.size() == mBones.size() &&
        std::equal(mBones.begin(), mBones.end(), positions.begin(), isStill))
        return positions;
    positions.clear();
    for (const TSkinBone& bone : mBones) {
        const int byName = skeleton.FindByName(bone.name);
        positions.push_back(byName >= 0 ? byName : skeleton.FindById(bone.name));
    }
    return positions;
}

void TSkinMesh::UpdateSkinMatrices(const TSkeleton& skeleton) {
    const std::vector<int>& positions = BonesIn(skeleton);
    for (size_t i = 0; i < mBones.size(); ++i) {
        TSkinMatrices& matrices = mMatrices[i];
        matrices = {};
        if (positions[i] < 0) continue; // a bone that the skeleton does not have lies as at rest
        // Read from the right: the inverse bind matrix takes a rest point into the bone's own
        // space, and the bone's current matrix takes it from there to where the bone is now.
        matrices.skin =
            skeleton.GetBones()[size_t(positions[i])].GetBoneToSkinMatrix() * mBones[i].inverseBindMatrix;
        // Under uneven scale normals need the inverse transpose: stretching x by 2 halves a
        // normal's x. Transposing also moves the translation out of the last column, so it is not
        // added to normals.
        matrices.normal = matrices.skin.Inverse().Transpose();
    }
}

void TSkinMesh::Pose(const TSkeleton& skeleton) {
    InitializeArrays();
    UpdateSkinMatrices(skeleton);
    for (size_t i = 0; i < mPosedVerts.size(); ++i) PoseTVert(i);
    for (size_t i = 0; i < mPosedLitVerts.size(); ++i) PoseTLitVert(i);
}

void TSkinMesh::PoseTVert(size_t vertex) {
    const TVert&           rest = mRestMesh->GetVerts()[vertex];
    const TVertexSkinInfo& influence = mInfluences[vertex];
    TVec3                  position, normal;
    // Ends at the first weight of 0. Weights are used as they stand: 0.75 at x = 4 and 0.25 at x =
    // 0 give 3.
    for (int i = 0; i < 4 && influence.weights[i] != 0; ++i) {
        const TSkinMatrices& matrices = mMatrices[influence.bones[i]];
        position += influence.weights[i] * (matrices.skin * rest.position);
        // Each bone's normal is brought to length 1 before it is weighted, so that a bone's scale
        // does not change its share.
        normal += influence.weights[i] * (matrices.normal * rest.normal).Normalize();
    }
    mPosedVerts[vertex].position = position;
    mPosedVerts[vertex].normal = normal.Normalize();
}

void TSkinMesh::PoseTLitVert(size_t vertex) {
    const TVec3&           rest = mRestMesh->GetLitVerts()[vertex].position;
    const TVertexSkinInfo& influence = mInfluences[vertex];
    TVec3                  position;
    for (int i = 0; i < 4 && influence.weights[i] != 0; ++i)
        position += influence.weights[i] * (mMatrices[influence.bones[i]].skin * rest);
    mPosedLitVerts[vertex].position = position;
}

// Stored skins

std::shared_ptr<TSkinMesh> TSkinMesh::Create(const str& baseName, const OvProtoBuf::Skin& message) {
    const str  name = message.skinname();
    const auto refuse = [&](const char* why) {
        qkWriteDbg(str::getFormatted("Skin %s is left out: %s.", name, why));
        return nullptr;
    };
    std::vector<TVertexSkinInfo> influences;
    for (const auto& stored : message.vertexskindata()) {
        const int count = stored.boneindices_size();
        if (count > 4 || stored.weights_size() != count)
            return refuse("a vertex has more than four influences, or not a weight for each");
        TVertexSkinInfo& influence = influences.emplace_back();
        for (int i = 0; i < count; ++i) {
            // Checked before the cast, which would turn 65536 into 0. Whether the skin has a bone
            // at that position is left to Make.
            if (stored.boneindices(i) > kNoBone) return refuse("a vertex names a bone that is not there");
            influence.bones[i] = uint16_t(stored.boneindices(i));
            influence.weights[i] = stored.weights(i);
        }
    }
    if (message.bonenames_size() != message.bonematrices_size())
        return refuse("its bones have not a matrix each");
    std::vector<TSkinBone> bones;
    for (int i = 0; i < message.bonenames_size(); ++i) {
        bones.push_back({message.bonenames(i), {}});
        ReadMatFromProto(message.bonematrices(i), bones.back().inverseBindMatrix);
    }
    auto skin =
        Make(name, TMeshImpl::Create(baseName, message.mesh()), std::move(influences), std::move(bones));
    if (skin) TContainerFile::Register(baseName, name, skin);
    return skin;
}

void TSkinMesh::CopyToP3dSkin(OvProtoBuf::Skin& message) const {
    message.set_skinname(GetName().to_string());
    for (const TVertexSkinInfo& influence : mInfluences) {
        auto& stored = *message.add_vertexskindata();
        for (int i = 0; i < 4 && influence.weights[i] != 0; ++i) {
            // The position behind the last bone has a meaning only in memory, so it goes out as
            // kNoBone; Make would refuse the plain number on reading.
            stored.add_boneindices(influence.bones[i] < mBones.size() ? influence.bones[i] : kNoBone);
            stored.add_weights(influence.weights[i]);
        }
    }
    mRestMesh->CopyToP3dMesh(*message.mutable_mesh());
    for (const TSkinBone& bone : mBones) {
        message.add_bonenames(bone.name.to_string());
        WriteMatToProto(bone.inverseBindMatrix, *message.add_bonematrices());
    }
}

} // namespace OV51
