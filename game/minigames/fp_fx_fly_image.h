#pragma once

#include "game/minigames/mg_flight.h"

// A dish of a complete serving on its way to the counter.
class TZVFpFxFlyImage final : public TPooledMgFlight<TZVFpFxFlyImage> {
public:
    TZVFpFxFlyImage(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to)
        : TPooledMgFlight({.layer = 250, .hasStars = true}, texture, from, to) {}
};
