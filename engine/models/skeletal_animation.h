#pragma once

#include "engine/models/3d_animation.h"

#include <vector>

namespace OV51 {

// The track of one bone: a key of each kind at even distances over the animation's length.
struct TAnimationChannel {
    str                boneName; // the id of the bone, not its name
    std::vector<TQuat> rotations;
    std::vector<TVec3> translations;
    std::vector<TVec3> scales;
};

// Tracks for the bones of a skeleton, as containers store them.
class TSkeletalAnimation : public T3dAnimation {
    OV_CLASS(TSkeletalAnimation, T3dAnimation)
public:
    // Null, with one line, when a channel has no keys or not as many of each kind.
    static std::shared_ptr<TSkeletalAnimation> Make(const str& name, std::vector<TAnimationChannel> channels,
                                                    float seconds);
    static std::shared_ptr<TSkeletalAnimation> Create(const str&                           baseName,
                                                      const OvProtoBuf::SkeletalAnimation& message);
    void CopyToP3dAnimation(OvProtoBuf::SkeletalAnimation& message) const override;

    bool  Process() override { return true; }
    float GetDuration() const override { return mDuration; }
    int   NumFrames() const { return mNumFrames; } // keys of the first bone that moves; 0: none does
    float GetFPS() const override { return float(mNumFrames) / mDuration; }
    bool  GetBoneAtTime(const str& boneId, float seconds, TQuat* rotation, TVec3* translation,
                        TVec3* scale) const override;

private:
    using T3dAnimation::T3dAnimation;

    std::vector<TAnimationChannel> mChannels;
    float                          mDuration = 0;
    int                            mNumFrames = 0;
};

} // namespace OV51
