#pragma once

#include "game/scene/effects/curve_effect.h"

// A check mark that falls off its object: the heroine has given up going there. No level waits for it.
class cDroppedMark final : public TPooledCurveEffect<cDroppedMark> {
public:
    explicit cDroppedMark(const OV51::TVec2& place);
};
