#pragma once

#include "game/scene/effects/curve_effect.h"

// A message that flies over the scene in the round font, in the middle of a box. The start is the box's upper left corner.
class TZVFlyText final : public TPooledCurveEffect<TZVFlyText> {
public:
    TZVFlyText(int layer, const OV51::str& text, const OV51::TVec2& start, const OV51::str& curveFile,
               const OV51::TVec2& box);
};
