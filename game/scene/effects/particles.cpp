/*
 * Sets up the small effects around guests and machines. Each constructor only picks a texture, a
 * path and a curve file; the pooled base class enters the object in its pool, moves it and
 * finishes it.
 */
#include "game/scene/effects/particles.h"

#include "game/data/resource_manager.h"

using namespace OV51;

// All particles start on this one layer; a class that wants another sets it afterwards.
static std::shared_ptr<TSprite> MakeSprite(const str& texture) {
    constexpr int kLayer = 890; // over guests and kitchen, below messages
    return TSprite::Create(kLayer, TResourceManager::GetInstance()->GetTexture(texture));
}

TZVFXHippieHeart::TZVFXHippieHeart(const TVec2& position, const str& curveFile)
    : TPooledCurveEffect(MakeSprite("customers/hippie_heart"), {position}, curveFile) {}

// The offset is added to the start as it stands. The side flips only the curve's x and angle, so a
// caller who wants the start itself further left must pass a negative dx.
TZVFXNoise::TZVFXNoise(const TVec2& position, bool side, bool heart, float dx, float dy)
    : TPooledCurveEffect(MakeSprite(heart ? "customers/hippie_heart" : "customers/noise"),
                         {position + TVec2(dx, dy), 0, side},
                         heart ? "config/curves/fx_charm.xml" : "config/curves/fx_noise.xml") {}

// The angle turns the path but not the picture: at half of pi an offset of (10, 0) becomes (0,
// 10).
TZVFXSnowflake::TZVFXSnowflake(const TVec2& position, float angle)
    : TPooledCurveEffect(MakeSprite("restaurants/cola_particle"), {position, angle},
                         "config/curves/fx_snowflake.xml") {}

TZVFXParticle::TZVFXParticle(const TVec2& position, const str& texture, const str& curveFile)
    : TPooledCurveEffect(MakeSprite(texture), {position}, curveFile) {}

TZVFXColoredParticle::TZVFXColoredParticle(const TVec2& position, const str& texture, const str& curveFile,
                                           const TColor& color, int layer)
    : TPooledCurveEffect(MakeSprite(texture), {position}, curveFile) {
    // Replaces the layer that MakeSprite gave.
    GetSprite()->SetLayer(layer);
    GetSprite()->mSpec.tint = color;
}

// The path is empty, so the curve's own pos_x and pos_y give the place.
TZVFXNote::TZVFXNote()
    : TPooledCurveEffect(MakeSprite("restaurants/common/note"), {}, "config/curves/fx_note.xml") {}

TZVFXEvilNote::TZVFXEvilNote(const TVec2& position)
    : TPooledCurveEffect(MakeSprite("restaurants/common/evil_note"), {position},
                         "config/curves/fx_evil_note.xml") {}

TZVFXStar::TZVFXStar(const TVec2& position)
    : TPooledCurveEffect(MakeSprite("restaurants/common/items/star"), {position},
                         "config/curves/fx_star.xml") {}
