/*
 * Runs a small state machine for a cloud and the icon in it: hidden, fading in, shown, fading out.
 * Show and Hide choose the next state, and Update moves the alpha and ends each fade, so without
 * regular updates a fade stays where it is. Progress and icon texture are set from outside and do
 * not depend on the state.
 */
#include "game/log_ride/lr_quality_request.h"

#include "engine/render/animated_sprite.h"
#include "game/data/bezier_function_union.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"

using namespace OV51;

TLRQualityRequest::TLRQualityRequest()
    : mIcon(mPictures.Add(TSprite::Create(0), 1))
    , mCloud(mPictures.Add(TAnimatedSprite::Create(0)))
    , mBlink(TResourceManager::GetInstance()->GetBezierUnion("config/curves/fx_blink.xml")) {
    mCloud->SetTexture(TResourceManager::GetInstance()->GetAnimTexture("progress/cloud_progress"));
    SetState(kHidden);
}

TLRQualityRequest::~TLRQualityRequest() = default;

void TLRQualityRequest::Show() {
    // A fade out is turned round from the alpha it has reached, because entering kFadingIn leaves
    // mAlpha alone.
    if (mState == kHidden || mState == kFadingOut) SetState(kFadingIn);
}

void TLRQualityRequest::Hide(bool now) {
    if (mState == kFadingIn || mState == kShown) SetState(now ? kHidden : kFadingOut);
}

void TLRQualityRequest::SetProgress(float progress) {
    SetAnimProgress(mCloud, progress);
}

void TLRQualityRequest::SetObjectTexture(const std::shared_ptr<TTexture>& texture) {
    mIcon->SetTexture(texture);
}

void TLRQualityRequest::SetState(eState state) {
    mState = state;
    mIcon->SetVisible(state != kHidden);
    mCloud->SetVisible(state != kHidden);
    if (state == kHidden) {
        // The beat may have stopped at any size, and the next fade in does not set the scale, so
        // it is put back here.
        SetSpriteScale(mIcon, 1);
        SetAlpha(0);
    } else if (state == kShown) {
        SetAlpha(1);
        mBlink->Start(true);
    }
}

void TLRQualityRequest::SetAlpha(float alpha) {
    mAlpha = alpha;
    mIcon->mSpec.alpha = mCloud->mSpec.alpha = alpha;
}

void TLRQualityRequest::Update(float dt) {
    constexpr float kFadeSpeed = 2; // in half a second
    if (mState == kShown) {
        mBlink->Advance(dt);
        SetSpriteScale(mIcon, mBlink->getValue("scale", 1));
    } else if (mState == kFadingIn) {
        SetAlpha(std::min(mAlpha + kFadeSpeed * dt, 1.0f));
        // The exact comparison works because min returns 1.0f itself once the sum goes past it;
        // the fade out relies on max in the same way.
        if (mAlpha == 1) SetState(kShown);
    } else if (mState == kFadingOut) {
        SetAlpha(std::max(mAlpha - kFadeSpeed * dt, 0.0f));
        if (mAlpha == 0) SetState(kHidden);
    }
}
