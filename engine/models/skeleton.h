#pragma once

#include "engine/models/quat.h"
#include "engine/render/model.h"

#include <map>
#include <memory>
#include <vector>

namespace OvProtoBuf {
class Skeleton;
class Skeleton_Bone;
} // namespace OvProtoBuf

namespace OV51 {

class TMesh;

// One bone: where it stands at rest, and where it stands now. Its matrices take points as columns, with the
// translation in the last column, as containers store them; the renderer gets them transposed.
class TBone {
public:
    static constexpr uint32_t kNoParent = 0xFFFFFFFF;

    TBone(const str& name, const str& id, uint32_t parent, const TMat4& bindMatrix)
        : mName(name)
        , mId(id)
        , mParent(parent)
        , mBindMatrix(bindMatrix) {
        SetToBindMatrix();
    }

    void         SetToBindMatrix(); // lies as at rest, from the next update on
    void         Animate(const TQuat& rotation, const TVec3& translation, const TVec3& scale);
    void         UpdateMatrix(const TBone* parent); // null for a root
    const TMat4& GetBoneToSkinMatrix() const { return mWorldMatrix; }

    const str& GetName() const { return mName; }
    const str& GetId() const { return mId; } // by which animations and attached meshes know it
    uint32_t   GetParent() const { return mParent; }
    void       SetP3dBone(OvProtoBuf::Skeleton_Bone& message) const;

private:
    str      mName, mId;
    uint32_t mParent;
    TMat4    mBindMatrix; // from the parent, at rest
    TMat4    mWorldMatrix;
    TQuat    mRotation;
    TVec3    mTranslation, mScale;
};

// The bones of a model, parents before their children. Each model has its own, which it poses anew for every draw.
class TSkeleton {
public:
    // Null, with one line, when a parent does not come before its child.
    static std::shared_ptr<TSkeleton> Make(const str& name, std::vector<TBone> bones);
    static std::shared_ptr<TSkeleton> Create(const OvProtoBuf::Skeleton& message);
    void                              CopyToP3dSkeleton(OvProtoBuf::Skeleton& message) const;

    // Mixes what the animations say for each bone. A bone that none of them moves lies at rest.
    void SetToAnimatedState(const TModel::TAnimationInstances& animations);
    void UpdateBoneMatrices();

    // Draws a mesh of the model: a rigid one with the bone of this id, a skinned one in the pose of the skeleton
    void Draw(const std::shared_ptr<TMesh>& mesh, const str& boneId) const;

    const str&                GetName() const { return mName; }
    const std::vector<TBone>& GetBones() const { return mBones; }
    int                       FindByName(const str& name) const; // -1: none
    int                       FindById(const str& id) const;

private:
    TSkeleton() = default;

    str                mName;
    std::vector<TBone> mBones;
    std::map<str, int> mByName, mById;
};

} // namespace OV51
