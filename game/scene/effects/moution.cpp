/*
 * Shows a ghost that stays in place while its alpha and scale sink. The constructor places it and
 * enters it in the pool; Update() lowers both values until the ghost is finished.
 */
#include "game/scene/effects/moution.h"

#include "engine/render/effect.h"
#include "game/data/resource_manager.h"
#include "game/scene/effects/effect_time.h"
#include "game/scene/storage.h"

using namespace OV51;

cFxMoution::cFxMoution(const str& texture, const TVec2& position, float angle, float fadeSpeed,
                       float shrinkSpeed, const str& name, float scale)
    : mSprite(1900, TResourceManager::GetInstance()->GetTexture(texture))
    , mPosition(position)
    , mAngle(angle)
    , mFadeSpeed(fadeSpeed)
    , mShrinkSpeed(shrinkSpeed)
    , mScale(scale) {
    mSprite->SetName(name);
    mSprite->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
    Place();
    TStorage<cFxMoution>::Add(this);
}

void cFxMoution::Update() {
    const float tick = GetEffectTick();
    // The fade is linear: a speed of 4 takes alpha from 1 to 0 in 0.25 seconds.
    mAlpha = std::max(mAlpha - mFadeSpeed * tick, 0.0f);
    mScale = std::max(mScale - mShrinkSpeed * tick, 0.0f);
    Place();
    // Alpha alone ends the ghost, whatever its scale, so the fade speed must be above 0.
    if (mAlpha <= 0) TStorage<cFxMoution>::Finish(this);
}

void cFxMoution::Place() {
    mSprite->Place(mPosition, mScale, mAngle);
    mSprite->mSpec.alpha = mAlpha;
}
