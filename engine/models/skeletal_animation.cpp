/*
 * Keeps key tracks for bones and answers where a bone stands at a given time. Both fresh and
 * stored animations pass through Make, which checks the tracks and derives the frame count;
 * sampling then indexes the keys without further tests. Create and CopyToP3dAnimation translate to
 * and from messages, and Create registers what Make has accepted.
 */
#include "engine/models/skeletal_animation.h"

#include "engine/core/system.h"
#include "engine/models/container_file.h"
#include "engine/models/p3d_values.h"

#include <algorithm>

namespace OV51 {

OV_NOT_CREATABLE(T3dAnimation)
OV_NOT_CREATABLE(TSkeletalAnimation)

std::shared_ptr<TSkeletalAnimation>
TSkeletalAnimation::Make(const str& name, std::vector<TAnimationChannel> channels, float seconds) {
    // One faulty channel refuses the whole animation. Sampling depends on this: it subtracts 1
    // from the number of rotations and uses the same positions for translations and scales. An
    // animation without channels passes.
    for (const TAnimationChannel& channel : channels) {
        const size_t keys = channel.rotations.size();
        if (keys && channel.translations.size() == keys && channel.scales.size() == keys) continue;
        qkWriteDbg(str::getFormatted("Animation %s is left out: %u rotations, %u translations and %u scales "
                                     "for %s.",
                                     name, unsigned(keys), unsigned(channel.translations.size()),
                                     unsigned(channel.scales.size()), channel.boneName));
        return nullptr;
    }
    std::shared_ptr<TSkeletalAnimation> animation(new TSkeletalAnimation(name));
    const auto                          moving = std::find_if(channels.begin(), channels.end(),
                                                              [](const auto& channel) { return channel.rotations.size() > 1; });
    // Channels with a single key stand still and say nothing about the pace, so the first with
    // more decides. When there is none the count is 0, the pace is 0 too, and each bone stays at
    // its first key.
    animation->mNumFrames = moving == channels.end() ? 0 : int(moving->rotations.size());
    animation->mChannels = std::move(channels);
    animation->mDuration = seconds;
    animation->SetLoadState(kLoaded);
    return animation;
}

bool TSkeletalAnimation::GetBoneAtTime(const str& boneId, float seconds, TQuat* rotation, TVec3* translation,
                                       TVec3* scale) const {
    const auto channel = std::find_if(mChannels.begin(), mChannels.end(),
                                      [&](const auto& candidate) { return candidate.boneName == boneId; });
    // The results are left untouched here, so the caller must not use them after false.
    if (channel == mChannels.end()) return false;

    // Without a length, time times pace is no number: that is the first key then.
    const float  last = float(channel->rotations.size() - 1);
    // With 5 keys over 2 seconds the pace is 2.5 keys a second. At 1 second wanted is 2.5, so keys
    // 2 and 3 are mixed half and half; at 1.8 seconds it is 4.5, which is cut to the last key, 4.
    const float  wanted = std::max(std::min(seconds, mDuration), 0.0f) * GetFPS();
    // The limit is the channel's own last key, as channels may have fewer keys than the frame
    // count. The comparison is false for what is no number, which is how such a value ends up as 0
    // before it is turned into an index.
    const float  frame = wanted > 0 ? std::min(wanted, last) : 0;
    const size_t from = size_t(frame), to = std::min(from + 1, size_t(last));
    const float  part = frame - float(from);
    const auto   between = [&](const std::vector<TVec3>& keys) {
        return keys[from] * (1 - part) + keys[to] * part;
    };
    *rotation = from == to ? channel->rotations[from]
                           : TQuat::Slerp(channel->rotations[from], channel->rotations[to], part);
    *translation = between(channel->translations);
    *scale = between(channel->scales);
    return true;
}

std::shared_ptr<TSkeletalAnimation> TSkeletalAnimation::Create(const str&                           baseName,
                                                               const OvProtoBuf::SkeletalAnimation& message) {
    std::vector<TAnimationChannel> channels;
    // The three kinds of key are read separately and may differ in number at this point; Make
    // compares them afterwards.
    for (const auto& stored : message.channels()) {
        TAnimationChannel& channel = channels.emplace_back();
        channel.boneName = stored.bonename();
        for (const auto& key : stored.rotations())
            ReadVecFromProto(key.components(), channel.rotations.emplace_back());
        for (const auto& key : stored.translations())
            ReadVecFromProto(key, channel.translations.emplace_back());
        for (const auto& key : stored.scales()) ReadVecFromProto(key, channel.scales.emplace_back());
    }
    auto animation = Make(message.animname(), std::move(channels), message.duration());
    if (animation) TContainerFile::Register(baseName, animation->GetName(), animation);
    return animation;
}

// The frame count is not stored, because Make works it out again from the channels.
void TSkeletalAnimation::CopyToP3dAnimation(OvProtoBuf::SkeletalAnimation& message) const {
    message.set_animname(GetName().to_string());
    message.set_duration(mDuration);
    for (const TAnimationChannel& channel : mChannels) {
        auto& stored = *message.add_channels();
        stored.set_bonename(channel.boneName.to_string());
        for (const TQuat& key : channel.rotations)
            WriteVecToProto(key, *stored.add_rotations()->mutable_components());
        for (const TVec3& key : channel.translations) WriteVecToProto(key, *stored.add_translations());
        for (const TVec3& key : channel.scales) WriteVecToProto(key, *stored.add_scales());
    }
}

} // namespace OV51
