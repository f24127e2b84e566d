/*
 * Lets a product that was knocked off the pile fly, spin and fall until it is below the picture.
 * The constructor enters it in TStorage, and each Update moves it by one effect tick and leaves
 * ghosts behind it.
 */
#include "game/minigames/stacker_fx.h"

#include "game/data/resource_manager.h"
#include "game/scene/effects/effect_time.h"
#include "game/scene/effects/moution.h"

using namespace OV51;

static constexpr float kGhostPeriod = 0.05f;

TZVStFxFallImage::TZVStFxFallImage(const str& texture, const TVec2& position, const TVec2& velocity,
                                   float spin)
    : mTexture(texture)
    , mPosition(position)
    , mVelocity(velocity)
    , mSpin(spin)
    , mUntilGhost(kGhostPeriod)
    , mSprite(6000, TResourceManager::GetInstance()->GetTexture(texture)) {
    TStorage<TZVStFxFallImage>::Add(this);
    mSprite->SetPosition(position);
}

void TZVStFxFallImage::Update() {
    constexpr float kGravity = 2000, kFloor = 1000;
    const float     dt = GetEffectTick();
    mPosition += mVelocity * dt;
    mVelocity.y += kGravity * dt;
    mAngle += mSpin * dt;
    mSprite->Place(mPosition, 1, mAngle);
    if (mPosition.y >= kFloor) return TStorage<TZVStFxFallImage>::Finish(this);
    mUntilGhost -= dt;
    if (mUntilGhost > 0) return;
    // The wait starts afresh and carries no remainder over, so one tick leaves one ghost at most,
    // however long it was.
    mUntilGhost = kGhostPeriod;
    new cFxMoution(mTexture, mPosition, mAngle, 10, 1, "effect", 1);
}
