/*
 * Steps a screen through a cycle of dark, fade in, play and fade out, one move per call of
 * OnTaskAnimate. The state picks the hook to call: GoOn in the dark, OnBright when the fade in
 * ends, Play while lit, OnDark when the fade out ends. The alpha of the one black sprite is both
 * what is seen and the record of how far a fade has come. Brighten and Darken only set the state,
 * and the next tick carries it on.
 */
#include "game/flow/played_screen.h"

#include "engine/render/effect.h"
#include "engine/render/renderer.h"
#include "engine/render/sprite.h"
#include "engine/render/texture.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/scene/sprite_holder.h"

using namespace OV51;

OV_NOT_CREATABLE(TPlayedScreen)

TPlayedScreen::TPlayedScreen(TGameTime::ETimer fadeTime)
    : mFadeTime(fadeTime) {
    // The holder and the fade count are shared by the screens, so both are emptied here before
    // this screen adds its own.
    TSpriteHolder::GetInstance()->RemoveChildren();
    TUtils::GetInstance()->mFadeCount = 0;
}

TPlayedScreen::~TPlayedScreen() = default;

void TPlayedScreen::Init(TWindowStyle& style) {
    TWindow::Init(style);
    mFade = TSprite::Create(1, TResourceManager::GetInstance()->GetMenuSceneTexture("ui/surfaces/black"));
    mFade->mSpec.matrix.Scale(512, 384);
    mFade->mSpec.matrix.m[2] = {512, 384, 1};
    StartWindowAnimation(0);
    if (TModalWindow* modal = FindParentModal()) modal->SetDefaultFocus(this);
    TWindowManager::GetInstance()->SetFocus(this);
}

bool TPlayedScreen::OnTaskAnimate() {
    TUtils::GetInstance()->UpdateTimers();
    switch (mState) {
    case kBrightening:
        if (!Fade(-1)) break;
        // The state changes before the hook runs, so that an EndPlay() or Darken() called in
        // OnBright stands.
        mState = kPlaying;
        OnBright();
        break;
    case kPlaying:
        Play();
        break;
    case kDarkening:
        if (!Fade(1)) break;
        OnDark();
        [[fallthrough]];
    case kArriving:
        // Set before GoOn, because Brighten() in there must have the last word. A GoOn that leads
        // elsewhere leaves kLeft, and then neither a fade nor a second GoOn follows.
        mState = kLeft;
        GoOn();
        break;
    case kOver:
    case kLeft:
        break;
    }
    return true;
}

bool TPlayedScreen::Fade(float direction) {
    constexpr float kSpeed = 2;
    // A tick of 0.25 moves alpha by 0.5, so a full fade takes two such ticks. A long tick may
    // overshoot, hence the clamp below.
    const float     alpha =
        mFade->mSpec.alpha + direction * kSpeed * TUtils::GetInstance()->mTimer[mFadeTime].GetTickTime();
    mFade->mSpec.alpha = std::clamp(alpha, 0.0f, 1.0f);
    return direction < 0 ? alpha <= 0 : alpha >= 1;
}

void TPlayedScreen::Brighten() {
    mFade->mSpec.alpha = 1;
    mState = kBrightening;
}

void TPlayedScreen::Darken() {
    // The finger lets go while the state is still the old one. Alpha is not touched: leaving
    // halfway through the fade in, at 0.6, darkens on from 0.6 without a jump.
    LetGo();
    mState = kDarkening;
}

// The finger

bool TPlayedScreen::OnMouseDown(const TPoint& point) {
    if (IsPlaying()) OnTouch(point);
    return true;
}

bool TPlayedScreen::OnMouseMove(const TPoint& point) {
    if (IsPlaying()) OnDrag(point);
    return true;
}

bool TPlayedScreen::OnMouseUp(const TPoint& point) {
    if (IsPlaying()) OnRelease(point);
    return true;
}

void TPlayedScreen::OnMouseLeave() {
    // Comes in any state, and Darken() calls it too, so an override must bear being called with
    // nothing in hand.
    LetGo();
}

// A driver translates each way of drawing when it first comes, which takes a software driver up to 80 ms. What fades or glows
// does so while the sheet is black, and not with the first star of the evening.
static void RehearseEffects() {
    // The exchange sets the flag and returns its old value. The flag lives in TUtils, so one
    // rehearsal serves the screens that come later as well.
    if (std::exchange(TUtils::GetInstance()->mEffectsRehearsed, true)) return;
    const auto texture = TTexture::Create(4, 4, true, TTexture::kPlain, "");
    // In this order no two of them are drawn at once.
    for (const float angle : {0.0f, 0.1f}) // turned pictures are smoothed, others are not
        for (const float alpha : {0.5f, 1.0f})
            for (const int mode : {TEffect::kBlendNormal, TEffect::kBlendAdditiveAlpha}) {
                TDrawSpec spec;
                spec.matrix.Rotate(angle);
                spec.matrix.m[2] = {8, 8, 1};
                spec.alpha = alpha;
                spec.blendMode = mode;
                texture->DrawSprite(spec);
            }
}

void TPlayedScreen::Draw() {
    TBegin2d in2d;
    RehearseEffects();
    // Opaque black also covers what the rehearsal has just drawn, so this must come after it and
    // before the scene.
    TRenderer::GetInstance()->FillRect(GetClientRect(), {0, 0, 0, 1});
    TSpriteHolder::GetInstance()->Draw();
}

void TPlayedScreen::PostDraw() {
    TBegin2d in2d;
    mFade->Draw(TDrawSpec());
}
