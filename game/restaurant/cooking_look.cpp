/*
 * Turns a cooking stage into a set of visible pictures. SetStage decides what shows and resets the
 * bar, the dial and the beat; between stages the owner drives them with SetProgress, SetFlame and
 * Beat. The bar is picked by GetBar, so progress and beat act on the one that belongs to the
 * current stage.
 */
#include "game/restaurant/cooking_look.h"

#include "engine/render/animated_sprite.h"
#include "game/data/bezier_function_union.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"

using namespace OV51;

TCookingLook::TCookingLook(TPictures& pictures, EStage lastOfEffect, int flameLayer)
    : mCookProgress(pictures.Add(TAnimatedSprite::Create(0), 6))
    , mBadProgress(pictures.Add(TAnimatedSprite::Create(0), 6))
    , mCookEffect(pictures.Add(CreateGameAnimation(), 5))
    , mSteam(pictures.Add(CreateGameAnimation(), 5)) // behind the bars
    , mSteamBad(pictures.Add(CreateGameAnimation(), 5))
    , mFlame(pictures.Add(TAnimatedSprite::Create(0), flameLayer))
    , mBurnIcon(pictures.Add(TSprite::Create(0), flameLayer))
    , mFood(pictures.Add(TSprite::Create(0), 4))
    , mBeat(TResourceManager::GetInstance()->GetBezierUnion("config/curves/fx_progress_blink.xml"))
    , mLastOfEffect(lastOfEffect) {}

TCookingLook::~TCookingLook() = default;

// Starts the animation only if it was hidden, so a stage change that keeps an effect does not
// restart it.
static void Play(const std::shared_ptr<TAnimatedSprite>& effect, bool on) {
    if (on && !effect->IsVisible()) effect->Play("main");
    if (!on) effect->Stop();
    effect->SetVisible(on);
}

void TCookingLook::SetStage(EStage stage) {
    // Must come first, as GetBar picks the bar by it.
    mStage = stage;
    mCookProgress->SetVisible(stage == kCooking || stage == kCooked);
    mBadProgress->SetVisible(stage == kOvercooking || stage == kBurning);
    SetSpriteScale(GetBar(), 1);
    SetProgress(stage == kCooked || stage == kBurning);
    mBeat->Start(true);

    // Relies on the order of EStage: with kCooked as the last stage, the effect plays in kCooking
    // and kCooked and stops from kOvercooking on.
    Play(mCookEffect, stage != kEmpty && stage <= mLastOfEffect);
    Play(mSteam, stage == kOvercooking || stage == kBurning);
    Play(mSteamBad, stage == kBurnt);
    mFlame->SetVisible(mSafeFlame && stage <= kCooked);
    SetFlame(1);
    mBurnIcon->SetVisible(mSafeFlame && stage > kCooked);
}

void TCookingLook::SetProgress(float share) {
    SetAnimProgress(GetBar(), share);
}

void TCookingLook::SetFlame(float share) {
    SetAnimProgress(mFlame, share);
}

void TCookingLook::Beat(float dt) {
    mBeat->Advance(dt);
    SetSpriteScale(GetBar(), mBeat->getValue("scale", 1));
}
