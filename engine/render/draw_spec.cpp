/*
 * Builds the specification of one picture and combines it with its parent's.
 */
#include "engine/render/draw_spec.h"

namespace OV51 {

TDrawSpec::TDrawSpec(const TVec2& position, float opacity, float scale, uint32_t flagBits)
    : alpha(opacity)
    , flags(flagBits) {
    if (scale != 1) matrix.Scale(scale);
    matrix.m[2] = {position, 1};
}

TDrawSpec TDrawSpec::GetRelative(const TDrawSpec& parent) const {
    TDrawSpec spec = *this;
    spec.matrix = matrix * parent.matrix;
    spec.alpha = alpha * parent.alpha;
    // Two flips cancel out, so a flipped child of a flipped parent is drawn unflipped; the
    // parent's other flags are not inherited.
    spec.flags = flags ^ (parent.flags & (kFlipHorizontal | kFlipVertical));
    if (blendMode == kCurrentBlendMode) spec.blendMode = parent.blendMode;
    return spec;
}

} // namespace OV51
