/*
 * Runs one place in the air as a small state machine. StartShow sends a product from mLaunch up to
 * mShow, where Update counts down its show time and then lets it fall until the place is idle
 * again. Lock takes a picked one out of this cycle; it stays collected, without any timer, until
 * StartHide or RunEffect leads it back to idle.
 */
#include "game/minigames/ua_object.h"

#include "engine/render/effect.h"
#include "game/data/resource_manager.h"
#include "game/minigames/minigame.h"

using namespace OV51;

static constexpr float kFallDepth = 850;

str TZVUaObject::GetPicture(const str& product) {
    return kUpInTheAir.GetFile("{world}/products/") + product;
}

TInScene<> TZVUaObject::MakeShadow() {
    TInScene<> shadow(99, TResourceManager::GetInstance()->GetTexture(kUpInTheAir.GetFile("{world}/shadow")));
    shadow->mSpec.alpha = 0.2f;
    return shadow;
}

TZVUaObject::TZVUaObject(const TVec2& launch, const TVec2& show, const Poly& outline)
    : mLaunch(launch)
    , mShow(show)
    , mOutline(outline)
    , mSprite(100)
    , mHighlight(101)
    , mShadow(MakeShadow()) {
    mHighlight->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
    mHighlight->mSpec.alpha = 0.2f;
    BecomeIdle();
}

void TZVUaObject::SetPosition(const TVec2& position) {
    mPosition = position;
    mSprite->SetPosition(position);
    mHighlight->SetPosition(position);
    mShadow->SetPosition(position + kShadowOffset);
}

void TZVUaObject::SetVisible(bool visible) {
    mSprite->SetVisible(visible);
    mShadow->SetVisible(visible);
    // The highlight goes off either way, since only HitTest may light it.
    mHighlight->SetVisible(false);
}

void TZVUaObject::BecomeIdle() {
    mState = kIdle;
    SetVisible(false);
    SetPosition(mLaunch);
}

// Up and down

void TZVUaObject::StartShow(int product, const str& name, float showTime) {
    mState = kRising;
    mProduct = product;
    mTexture = GetPicture(name);
    mShowTime = showTime;
    const auto texture = TResourceManager::GetInstance()->GetTexture(mTexture);
    mSprite->SetTexture(texture);
    mHighlight->SetTexture(texture);
    SetPosition(mLaunch);
    SetVisible(true);
}

void TZVUaObject::StartHide() {
    constexpr float kStartSpeed = 600;
    // Rising, idle, resting and already falling ones ignore the call, so a fall never starts
    // twice. A collected one falls unseen, because Lock has hidden it.
    if (mState != kShown && mState != kCollected) return;
    mState = kFalling;
    mFallSpeed = kStartSpeed;
}

bool TZVUaObject::MoveTo(const TVec2& target, float step) {
    SetPosition(Math::StepTowards(mPosition, target, step));
    // Exact equality ends a movement, so StepTowards has to finish on the target itself.
    return mPosition == target;
}

void TZVUaObject::Update(float dt) {
    constexpr float kRiseTime = 0.35f, kGravity = 2000;
    switch (mState) {
    case kRising:
        // The speed comes from the distance, so every place takes 0.35 s to rise: 700 pixels go at
        // 2000 a second.
        if (MoveTo(mShow, (mShow - mLaunch).Length() / kRiseTime * dt)) mState = kShown;
        break;
    case kShown:
        mShowTime -= dt;
        if (mShowTime <= 0) StartHide();
        break;
    case kFalling:
        // From 600 pixels a second and growing, the 850 pixels from mShow take about 0.67 s.
        mFallSpeed += kGravity * dt;
        if (MoveTo(mShow + TVec2(0, kFallDepth), mFallSpeed * dt)) BecomeIdle();
        break;
    case kResting:
        mRest -= dt;
        if (mRest <= 0) BecomeIdle();
        break;
    case kIdle:
    case kCollected:
        break;
    }
}

// Picked

bool TZVUaObject::HitTest(const TPoint& point) {
    const TVec2 onProduct = TVec2(float(point.x), float(point.y)) - mPosition;
    // The visibility test matters for a collected product that is falling: its state would allow a
    // pick, but it is hidden.
    const bool  hit = CanBePicked() && mSprite->IsVisible() && Math::PointInPolygon(onProduct, mOutline);
    mHighlight->SetVisible(hit);
    return hit;
}

void TZVUaObject::Lock() {
    mState = kCollected;
    SetVisible(false);
}

void TZVUaObject::RunEffect() {
    constexpr float kRestTime = 0.4f;
    mState = kResting;
    mRest = kRestTime;
}
