#pragma once

#include "engine/core/color.h"
#include "game/scene/effects/curve_effect.h"

// The small pictures that rise, burst and fade around guests and machines. Each is made with `new`, lives in the pool of
// its class (storage.h) and runs on the game's timer until its curve ends.

class TZVFXHippieHeart final : public TPooledCurveEffect<TZVFXHippieHeart> {
public:
    TZVFXHippieHeart(const OV51::TVec2& position, const OV51::str& curveFile);
};

// A sign of noise, or a heart, that leaves a guest to the left (side) or to the right.
class TZVFXNoise final : public TPooledCurveEffect<TZVFXNoise> {
public:
    TZVFXNoise(const OV51::TVec2& position, bool side, bool heart, float dx, float dy);
};

// Its path is turned by the angle in radians: a few of them burst in all directions.
class TZVFXSnowflake final : public TPooledCurveEffect<TZVFXSnowflake> {
public:
    TZVFXSnowflake(const OV51::TVec2& position, float angle);
};

class TZVFXParticle final : public TPooledCurveEffect<TZVFXParticle> {
public:
    TZVFXParticle(const OV51::TVec2& position, const OV51::str& texture, const OV51::str& curveFile);
};

class TZVFXColoredParticle final : public TPooledCurveEffect<TZVFXColoredParticle> {
public:
    TZVFXColoredParticle(const OV51::TVec2& position, const OV51::str& texture, const OV51::str& curveFile,
                         const OV51::TColor& color, int layer);
};

// Rises from the jukebox, whose place on the screen stands in "config/curves/fx_note.xml".
class TZVFXNote final : public TPooledCurveEffect<TZVFXNote> {
public:
    TZVFXNote();
};

class TZVFXEvilNote final : public TPooledCurveEffect<TZVFXEvilNote> {
public:
    explicit TZVFXEvilNote(const OV51::TVec2& position);
};

class TZVFXStar final : public TPooledCurveEffect<TZVFXStar> {
public:
    explicit TZVFXStar(const OV51::TVec2& position);
};
