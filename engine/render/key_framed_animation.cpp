/*
 * Resolves the jumps of a timeline and works out how long it lasts. ProcessFrames needs the
 * complete list of key frames, as a jump may name a later one; it ends by adding up the duration,
 * which is added up again whenever the default frame time changes.
 */
#include "engine/render/key_framed_animation.h"

#include "engine/core/system.h"
#include "engine/render/animated_texture.h"

#include <algorithm>

namespace OV51 {

OV_NOT_CREATABLE(T2dAnimation)
OV_NOT_CREATABLE(TKeyFramedAnimation)

uint32_t T2dAnimation::GetFrameTime(const T2dKeyFrame& keyFrame, int overrideTime) const {
    const bool command = keyFrame.type == T2dKeyFrame::kJump ||
                         keyFrame.type == T2dKeyFrame::kSwitchTimeline || keyFrame.type == T2dKeyFrame::kLua;
    return command ? 0 : GetFrameTime(keyFrame.time, overrideTime);
}

// The override is tried first, then the default: with -2 and an override of 40 the result is 40. A
// pause, -1, comes to 0.
uint32_t T2dAnimation::GetFrameTime(int time, int overrideTime) const {
    if (time == T2dKeyFrame::kDefaultTime) time = overrideTime;
    if (time == T2dKeyFrame::kDefaultTime) return GetDefaultFrameTime();
    return uint32_t(std::max(time, 0));
}

void TKeyFramedAnimation::ProcessFrames() {
    for (T2dKeyFrame& keyFrame : mKeyFrames) {
        // A leading digit marks a target that is an index already.
        const unsigned first = keyFrame.argument[0];
        if (keyFrame.type != T2dKeyFrame::kJump || (first >= '0' && first <= '9')) continue;
        int index = GetKeyFrameByName(keyFrame.argument);
        if (index < 0) {
            qkWriteDbg(str::getFormatted("Frame name not found: %s", keyFrame.argument));
            // An unknown name jumps to the first key frame.
            index = 0;
        }
        // The name stays behind the index: "walk" at index 3 becomes "3;walk".
        keyFrame.argument = str::getFormatted("%d;%s", index, keyFrame.argument);
    }
    CalcDuration();
}

void TKeyFramedAnimation::CalcDuration() {
    uint64_t ms = 0;
    for (const T2dKeyFrame& keyFrame : mKeyFrames)
        if (keyFrame.type == T2dKeyFrame::kShowFrame || keyFrame.type == T2dKeyFrame::kWait)
            ms += GetFrameTime(keyFrame, T2dKeyFrame::kDefaultTime);
    mDuration = float(ms) / 1000;
}

int TKeyFramedAnimation::GetKeyFrameByName(const str& name) const {
    const auto found = std::find_if(mKeyFrames.begin(), mKeyFrames.end(),
                                    [&](const T2dKeyFrame& keyFrame) { return keyFrame.name == name; });
    // Of several key frames with one name, the first is found.
    return found == mKeyFrames.end() ? -1 : int(found - mKeyFrames.begin());
}

void TKeyFramedAnimation::SetDefaultFrameTime(uint32_t ms) {
    mDefaultFrameTime = ms;
    CalcDuration();
}

} // namespace OV51
