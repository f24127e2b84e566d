/*
 * Moves a picture along a quadratic Bezier curve, one step for each call of Fly(), until the
 * distance between its ends is used up. The control point is fixed at the start; stars and ghosts
 * take their place from the same step.
 */
#include "game/minigames/mg_flight.h"

#include "game/data/resource_manager.h"
#include "game/minigames/mg_fx_stars.h"
#include "game/scene/effects/effect_time.h"
#include "game/scene/effects/moution.h"

using namespace OV51;

static constexpr float kGhostPeriod = 0.05f;

// The point that a curve from one end to the other leans to
static TVec2 GetControl(const TVec2& from, const TVec2& to, bool bendsToScene) {
    const TVec2 middle = (from + to) / 2, way = to - from;
    // A third of the way's length to either side: from 100, 400 to 400, 400 the choices are 250,
    // 300 and 250, 500.
    const TVec2 left = middle + TVec2(way.y, -way.x) / 3, right = middle + TVec2(-way.y, way.x) / 3;
    if (!bendsToScene) return way.x < 0 ? left : right; // the lower of the two
    const TVec2 scene(512, 386);
    return (left - scene).Length() < (right - scene).Length() ? left : right;
}

TMgFlight::TMgFlight(const TStyle& style, const str& texture, const TVec2& from, const TVec2& to)
    : mStyle(style)
    , mTexture(texture)
    , mFrom(from)
    , mTo(to)
    , mLength((to - from).Length())
    , mControl(GetControl(from, to, style.bendsToScene))
    , mUntilGhost(kGhostPeriod)
    , mSprite(style.layer, TResourceManager::GetInstance()->GetTexture(texture)) {
    mSprite->SetPosition(from);
    mSprite->SetVisible(false); // until its first frame
    if (!mStyle.hasStars) return;
    mStars = std::make_shared<TVec2>(from);
    for (const char* script : {"fx/mg_star_1.lua", "fx/mg_star_2.lua"}) new TZVMgFxStars(script, 251, mStars);
}

bool TMgFlight::Fly() {
    const float dt = GetEffectTick();
    mTravelled += mStyle.speed * dt;
    // mLength is the straight distance, not the arc's, so 400 pixels at speed 800 take half a
    // second. With equal ends it is 0, and the flight lands here before anything is divided by it.
    if (mTravelled >= mLength) {
        mSprite->SetVisible(false);
        return false;
    }
    const float t = mTravelled / mLength;
    const TVec2 position = mFrom * ((1 - t) * (1 - t)) + mControl * (2 * t * (1 - t)) + mTo * (t * t);
    mAngle += mStyle.spin * dt;
    mSprite->SetVisible(true);
    mSprite->Place(position, 1, mAngle);
    // The stars read this point through a weak pointer, which runs out with the flight.
    if (mStars) *mStars = position;
    LeaveGhost(dt, position);
    return true;
}

void TMgFlight::LeaveGhost(float dt, const TVec2& position) {
    mUntilGhost -= dt;
    if (mStyle.ghostFade == 0 || mUntilGhost > 0) return;
    mUntilGhost = kGhostPeriod;
    new cFxMoution(mTexture, position, mAngle, mStyle.ghostFade, 1, "effect", 1);
}
