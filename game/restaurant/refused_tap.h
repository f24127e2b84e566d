#pragma once

#include "game/scene/effects/curve_effect.h"

// A small cross that shakes its head under the finger, with a sound: nothing can be done here. No level waits for it.
class cRefusedTap final : public TPooledCurveEffect<cRefusedTap> {
public:
    explicit cRefusedTap(const OV51::TPoint& finger);
};
