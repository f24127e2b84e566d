/*
 * Moves a sprite along the channels of a curve file, relative to a start point. The constructor
 * already places the sprite, so it never shows unplaced before the first frame. Advance() moves
 * the curve by the effect tick and places the sprite again.
 */
#include "game/scene/effects/curve_effect.h"

#include "game/data/resource_manager.h"
#include "game/scene/effects/effect_time.h"

#include <numbers>

using namespace OV51;

TCurveEffect::TCurveEffect(std::shared_ptr<TSprite> sprite, const TPath& path, const str& curveFile)
    : mPath(path)
    , mSprite(std::move(sprite))
    , mCurve(TResourceManager::GetInstance()->GetBSet(curveFile)) {
    mCurve.Start(false);
    Place();
}

bool TCurveEffect::Advance() {
    mCurve.Advance(GetEffectTick());
    Place();
    return !mCurve.IsComplete();
}

void TCurveEffect::Place() {
    const float side = mPath.mirrored ? -1 : 1;
    // The flip comes before the turn: mirrored, with no turn, a pos_x of 10 lands 10 left of the
    // start.
    const float x = side * mCurve.getValue("pos_x", mCurve.getValue("posX", 0));
    const float y = mCurve.getValue("pos_y", mCurve.getValue("posY", 0));
    const TVec2 onWay = mPath.start + mPath.toGoal * mCurve.getValue("way", 0);
    const float cosine = std::cos(mPath.turn), sine = std::sin(mPath.turn);
    mSprite->Place(onWay + TVec2(x * cosine - y * sine, x * sine + y * cosine), mCurve.getValue("scale", 1),
                   side * mCurve.getValue("angle", 0) * std::numbers::pi_v<float> / 180);
    // Curve values outside the range are cut, so 1.2 becomes 1.
    mSprite->mSpec.alpha = std::clamp(mCurve.getValue("alpha", 1), 0.0f, 1.0f);
}
