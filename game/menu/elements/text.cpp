/*
 * Takes a text through waiting, fading in, standing, fading out and done, going by the time since
 * the start and the sprite's opacity. Update makes at most one change of state a call, so a long
 * frame can delay a stage but skips none. Stop resets time, state and opacity together, as the
 * next run relies on all three.
 */
#include "game/menu/elements/text.h"

#include "engine/core/platform.h"
#include "engine/text/string_table.h"
#include "engine/text/text_sprite.h"
#include "game/menu/elements/section.h"

using namespace OV51;

// An empty text counts as missing, a written 0 does not: it holds as a speed of 0.
static float FirstOf(const str& own, const str& common) {
    constexpr float kUsualSpeed = 5;
    return !own.empty() ? own.to_float() : !common.empty() ? common.to_float() : kUsualSpeed;
}

TCText::TCText(const str& iniPath, const str& name) {
    constexpr unsigned  kHeight = 768, kLineHeight = 10;
    const TSceneSection section(iniPath, name), common(iniPath, "COMMON");

    mStartTime = section.GetFloat("start_time");
    // Counted from the scene's start, not from the text's: 1 and 3 give 4 seconds.
    mEndTime = mStartTime + section.GetFloat("visible_time");
    const str width = section.Get("width");
    mSprite = TTextSprite::Create(width.empty() ? 1024 : unsigned(std::max(width.to_int(), 0)), kHeight, 0,
                                  "", kLineHeight, {0, 0, 0, 1}, 0);
    mSprite->SetText(TPlatform::GetInstance()->GetStringTable()->GetString(section.Get("string")));
    mSprite->mSpec.alpha = 0;
    mSprite->SetPosition(section.GetVec2("position"));
    mSprite->SetFlags(TTextGraphic::kCenter | TTextGraphic::kMiddle);
    mDeep = section.GetFloat("deep");
    mShowSpeed = FirstOf(section.Get("show_speed"), common.Get("text_show_speed"));
    mHideSpeed = FirstOf(section.Get("hide_speed"), common.Get("text_hide_speed"));
}

void TCText::Update(float dt) {
    mElapsed += dt;
    float& alpha = mSprite->mSpec.alpha;
    switch (mState) {
    case kWaiting:
        if (mElapsed >= mStartTime) mState = kFadingIn;
        break;
    case kFadingIn:
        // The clamp lands on exactly 1, which the test below needs. At speed 5 and frames of 0.1
        // seconds the opacity goes 0, 0.5, 1.
        alpha = std::min(alpha + mShowSpeed * dt, 1.0f);
        if (alpha == 1) mState = kShown;
        break;
    case kShown:
        if (mElapsed >= mEndTime) mState = kFadingOut;
        break;
    case kFadingOut:
        alpha = std::max(alpha - mHideSpeed * dt, 0.0f);
        if (alpha == 0) mState = kDone;
        break;
    case kDone:
        break;
    }
}

void TCText::Stop() {
    mElapsed = 0;
    mState = kWaiting;
    mSprite->mSpec.alpha = 0;
}

void TCText::Draw() {
    if (mState != kWaiting) mSprite->Draw(TDrawSpec());
}

float TCText::GetAlpha() const {
    return mSprite->mSpec.alpha;
}
