#pragma once

#include "game/foundation/effects/curve_effect.h"

// A message that flies over the scene: white, outlined, in the round font. Its place is the middle of its box.
class TZVFlyText final : public TCurveEffect {
public:
    TZVFlyText(int layer, const OV51::str& text, const OV51::TVec2& start, const OV51::str& curveFile,
               const OV51::TVec2& box);
    void Update();
};
