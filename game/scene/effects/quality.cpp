/*
 * Shows a heart over a turning circle and lets the circle beat on request. Position, size, angle
 * and scale are kept in the object, and Place() carries them to both sprites after a change.
 */
#include "game/scene/effects/quality.h"

#include "game/data/resource_manager.h"
#include "game/scene/effects/effect_time.h"
#include "game/scene/storage.h"

#include <numbers>

using namespace OV51;

cFxQuality::cFxQuality(float size)
    : mHeart(1, TResourceManager::GetInstance()->GetTexture("restaurants/common/quality_heart"))
    , mCircle(0, TResourceManager::GetInstance()->GetTexture("restaurants/common/quality_circle"))
    , mSize(size) {
    SetVisible(false);
    TStorage<cFxQuality>::Add(this);
}

void cFxQuality::SetVisible(bool visible) {
    mHeart->SetVisible(visible);
    mCircle->SetVisible(visible);
    // Hiding also brings the circle back to its normal size, while its angle stays, so the next
    // showing starts at rest.
    if (visible) return;
    mPulse = 0;
    mScale = 1;
    Place();
}

void cFxQuality::SetLayer(int layer) {
    mCircle.SetLayer(layer);
    mHeart.SetLayer(layer + 1);
}

void cFxQuality::SetPosition(const TVec2& position) {
    mPosition = position;
    Place();
}

void cFxQuality::Update() {
    constexpr float kTurn = 1.2f, kBeat = 0.5f; // radians, and parts of its size, in a second
    constexpr float kSmallest = 0.9f, kLargest = 1.1f;
    // A hidden mark does not turn or beat.
    if (!mCircle->IsVisible()) return;
    const float tick = GetEffectTick();
    mAngle = std::fmod(mAngle + kTurn * tick, 2 * std::numbers::pi_v<float>);
    mScale = std::clamp(mScale + float(mPulse) * kBeat * tick, kSmallest, kLargest);
    // Equality works here because clamp returns the bound itself. From 1 the circle grows to 1.1
    // in 0.2 seconds, then shrinks to 0.9 in 0.4. With a pulse of 0 the scale stays at 1 and
    // neither line applies.
    if (mScale == kLargest) mPulse = -1;
    if (mScale == kSmallest) mPulse = 1;
    Place();
}

void cFxQuality::Place() {
    mHeart->Place(mPosition, mSize);
    mCircle->Place(mPosition, mScale * mSize, mAngle);
}
