#pragma once

#include "engine/core/color.h"
#include "engine/core/matrix.h"
#include "engine/core/rect.h"

namespace OV51 {

// How one picture is drawn: a plain value that a sprite tree hands down from parent to child and at last to the
// texture, which turns it into a quad.
struct TDrawSpec {
    enum EFlags : uint32_t {
        kFlipHorizontal = 1,
        kFlipVertical = 2,
        kUseSourceRect = 4,        // its size replaces the picture's
        kUseRegistrationPoint = 8, // else the picture is centred on the origin
        kFlipInPlace = 16,         // flips mirror inside the picture's own rectangle, not about the origin
        kSourceRotated = 32,       // the source rectangle holds the picture turned by a quarter
    };
    static constexpr int kCurrentBlendMode = -1;

    TMat3    matrix;            // row 2 holds the position
    TVec2    registrationPoint; // the pixel of the picture that lands on the origin
    TColor   tint{1, 1, 1, 1};  // red, green and blue are multiplied in; the opacity is alpha's alone
    float    alpha = 1;         // at 0 nothing is drawn
    TRect    sourceRect;        // in texels
    uint32_t flags = 0;
    int32_t  blendMode = kCurrentBlendMode; // a TEffect::EBlendMode

    TDrawSpec() = default;
    explicit TDrawSpec(const TVec2& position, float alpha = 1, float scale = 1, uint32_t flags = 0);

    // This one as a child of the parent's: transforms and opacities multiply, a flipped parent flips each child
    // about the child's own origin, and the parent's blend mode holds where the child names none.
    TDrawSpec GetRelative(const TDrawSpec& parent) const;
};

} // namespace OV51
