/*
 * Holds the bones of a skeleton, poses them from weighted animations and draws meshes with the
 * result. Bones lie in one list with parents before their children, which Make enforces and the
 * matrix update relies on. SetToAnimatedState only sets each bone's own pose, so
 * UpdateBoneMatrices must follow before the world matrices show it. Stored skeletons are rebuilt
 * through Make as well.
 */
#include "engine/models/skeleton.h"

#include "engine/core/system.h"
#include "engine/models/3d_animation.h"
#include "engine/models/p3d_values.h"
#include "engine/models/skin_mesh.h"
#include "engine/render/renderer.h"

namespace OV51 {

// Bones

void TBone::SetToBindMatrix() {
    // The mark alone is enough: UpdateMatrix then takes the bind matrix, and the old translation
    // and scale are not read.
    mRotation = TQuat::INVALID;
}

void TBone::Animate(const TQuat& rotation, const TVec3& translation, const TVec3& scale) {
    mRotation = rotation;
    mTranslation = translation;
    mScale = scale;
}

void TBone::UpdateMatrix(const TBone* parent) {
    TMat4 local = mBindMatrix;
    if (!(mRotation == TQuat::INVALID)) {
        mRotation.ToMatrix(&local);
        const float translation[] = {mTranslation.x, mTranslation.y, mTranslation.z};
        // Scaling the columns stretches a point along the bone's own axes before it is turned.
        // With scale (2, 1, 1) and a quarter turn about z, the point (1, 0, 0) goes to (0, 2, 0).
        // ToMatrix has left the last column 0, and the translation fills it.
        for (int i = 0; i < 3; ++i) {
            const TVec4& row = local.m[i];
            local.m[i] = {row.x * mScale.x, row.y * mScale.y, row.z * mScale.z, translation[i]};
        }
    }
    // Points are columns, so the bone's own matrix applies first and the parent's after it. The
    // parent's world matrix must already be up to date.
    mWorldMatrix = parent ? parent->mWorldMatrix * local : local;
}

void TBone::SetP3dBone(OvProtoBuf::Skeleton_Bone& message) const {
    message.set_bonename(mName.to_string());
    message.set_boneid(mId.to_string());
    if (mParent != 0) message.set_parentindex(int32_t(mParent));
    // The bind matrix is stored as a rotation and a translation only; a scale in it is not kept.
    TQuat rotation;
    rotation.FromMatrix(mBindMatrix);
    WriteVecToProto(rotation, *message.mutable_rotation()->mutable_components());
    const TVec4* rows = mBindMatrix.m;
    WriteVecToProto(TVec3(rows[0].w, rows[1].w, rows[2].w), *message.mutable_translation());
}

// Skeletons

std::shared_ptr<TSkeleton> TSkeleton::Make(const str& name, std::vector<TBone> bones) {
    std::shared_ptr<TSkeleton> skeleton(new TSkeleton);
    for (size_t i = 0; i < bones.size(); ++i) {
        const TBone& bone = bones[i];
        // Bone 2 may have parent 0 or 1, but not itself or a later one. This also rules out
        // circles.
        if (bone.GetParent() != TBone::kNoParent && bone.GetParent() >= i) {
            qkWriteDbg(
                str::getFormatted("Skeleton %s is left out: its bone %s has a parent that does not come "
                                  "before it.",
                                  name, bone.GetName()));
            return nullptr;
        }
        // When two bones share a name or an id, the later one is found.
        skeleton->mByName[bone.GetName()] = int(i);
        skeleton->mById[bone.GetId()] = int(i);
    }
    skeleton->mName = name;
    skeleton->mBones = std::move(bones);
    // Gives the bones their world matrices before any animation has run.
    skeleton->UpdateBoneMatrices();
    return skeleton;
}

// Returns the position in the bone list, or -1 when the key is unknown.
static int Find(const std::map<str, int>& positions, const str& key) {
    const auto found = positions.find(key);
    return found == positions.end() ? -1 : found->second;
}

int TSkeleton::FindByName(const str& name) const {
    return Find(mByName, name);
}

int TSkeleton::FindById(const str& id) const {
    return Find(mById, id);
}

void TSkeleton::SetToAnimatedState(const TModel::TAnimationInstances& instances) {
    struct TActive {
        std::shared_ptr<T3dAnimation> animation;
        float                         seconds, weight;
    };
    std::vector<TActive> active;
    for (const auto& instance : instances) {
        auto animation = instance ? instance->GetActive() : nullptr;
        if (!animation) continue;
        // Each instance is updated once, ahead of the bones, and its time is read after that, so
        // all bones are sampled at the same moment.
        instance->Update();
        active.push_back({std::move(animation), instance->GetCurrentAnimTime(), instance->mWeight});
    }

    for (TBone& bone : mBones) {
        TQuat rotation, rotations;
        TVec3 translation, translations, scale, scales;
        float weights = 0;
        for (const auto& [animation, seconds, weight] : active) {
            // An animation without this bone adds no weight, so it does not pull the bone towards
            // anything.
            if (!animation->GetBoneAtTime(bone.GetId(), seconds, &rotation, &translation, &scale)) continue;
            rotations += weight * rotation;
            translations += weight * translation;
            scales += weight * scale;
            weights += weight;
        }
        // Nothing moves the bone, and dividing by the sum would be impossible.
        if (weights == 0) {
            bone.SetToBindMatrix();
        } else {
            rotations.Normalize();
            // The weights are relative. Translations of 0 and 4 with weights 1 and 3 give 12 / 4 =
            // 3, and a lone animation with weight 0.5 still shows its full pose.
            bone.Animate(rotations, translations /= weights, scales /= weights);
        }
    }
}

// A single pass will do, since every parent comes before its children and is finished when they
// need it.
void TSkeleton::UpdateBoneMatrices() {
    for (TBone& bone : mBones)
        bone.UpdateMatrix(bone.GetParent() == TBone::kNoParent ? nullptr : &mBones[bone.GetParent()]);
}

void TSkeleton::Draw(const std::shared_ptr<TMesh>& mesh, const str& boneId) const {
    TRenderer* renderer = TRenderer::GetInstance();
    const int  bone = boneId.empty() ? -1 : FindById(boneId);
    TMat4      world;
    renderer->GetWorldMatrix(&world);
    // Bone matrices have their translation in the last column, hence the transposition before
    // joining the renderer's world matrix. The bone's matrix stands on the left, so it applies
    // first. An empty or unknown id leaves the world matrix as it is.
    if (bone >= 0) renderer->SetWorldMatrix(mBones[size_t(bone)].GetBoneToSkinMatrix().Transpose() * world);
    if (const auto skin = mesh->GetCast<TSkinMesh>()) skin->Pose(*this);
    mesh->Draw();
    if (bone >= 0) renderer->SetWorldMatrix(world);
}

// Stored skeletons

std::shared_ptr<TSkeleton> TSkeleton::Create(const OvProtoBuf::Skeleton& message) {
    std::vector<TBone> bones;
    for (const OvProtoBuf::Skeleton::Bone& stored : message.bones()) {
        TQuat rotation;
        TVec3 translation;
        TMat4 matrix;
        ReadVecFromProto(stored.rotation().components(), rotation);
        ReadVecFromProto(stored.translation(), translation);
        rotation.ToMatrix(&matrix);
        // Written after ToMatrix, which overwrites the whole matrix and sets the last column to 0.
        // A bone stored without a rotation reads as all zeros and so gets the identity.
        matrix.m[0].w = translation.x;
        matrix.m[1].w = translation.y;
        matrix.m[2].w = translation.z;
        bones.emplace_back(stored.bonename(), stored.boneid(), uint32_t(stored.parentindex()), matrix);
    }
    return Make(message.skeletonname(), std::move(bones));
}

void TSkeleton::CopyToP3dSkeleton(OvProtoBuf::Skeleton& message) const {
    message.set_skeletonname(mName.to_string());
    // The order is kept because parents are stored as positions in this list.
    for (const TBone& bone : mBones) bone.SetP3dBone(*message.add_bones());
}

} // namespace OV51
