#pragma once

#include "engine/core/color.h"
#include "game/foundation/effects/curve_effect.h"

// The small pictures that rise, burst and fade around the guests and machines. Each is made with `new`, enters the pool of
// its class (storage.h) and is gone with the end of its curve.

class TZVFXHippieHeart final : public TCurveEffect {
public:
    TZVFXHippieHeart(const OV51::TVec2& position, const OV51::str& curveFile);
    void Update();
};

// A sign of noise, or a heart, that leaves a guest to the left (side) or to the right.
class TZVFXNoise final : public TCurveEffect {
public:
    TZVFXNoise(const OV51::TVec2& position, bool side, bool heart, float dx, float dy);
    void Update();
};

// Its path is turned by the angle in radians: a few of them burst in all directions.
class TZVFXSnowflake final : public TCurveEffect {
public:
    TZVFXSnowflake(const OV51::TVec2& position, float angle);
    void Update();
};

class TZVFXParticle final : public TCurveEffect {
public:
    TZVFXParticle(const OV51::TVec2& position, const OV51::str& texture, const OV51::str& curveFile);
    void Update();
};

class TZVFXColoredParticle final : public TCurveEffect {
public:
    TZVFXColoredParticle(const OV51::TVec2& position, const OV51::str& texture, const OV51::str& curveFile,
                         const OV51::TColor& color, int layer);
    void Update();
};

// Rises from the jukebox, whose place stands in "config/curves/fx_note.xml".
class TZVFXNote final : public TCurveEffect {
public:
    TZVFXNote();
    void Update();
};

class TZVFXEvilNote final : public TCurveEffect {
public:
    explicit TZVFXEvilNote(const OV51::TVec2& position);
    void Update();
};

class TZVFXStar final : public TCurveEffect {
public:
    explicit TZVFXStar(const OV51::TVec2& position);
    void Update();
};
