/*
 * Animates what flies in the hidden object game: found things, finished servings and the bonus
 * dish. Each effect moves along curves from the resource manager, one tick per Update, and
 * registers in a TStorage of its type, which lets the level ask whether any are still under way.
 * Arrivals are reported as counters on the blackboard. The bonus dish ends by launching an
 * ordinary serving flight, so it is counted the same way.
 */
#include "game/minigames/hog_fx.h"

#include "engine/render/effect.h"
#include "game/audio/audio_manager.h"
#include "game/data/bezier_function_union.h"
#include "game/data/resource_manager.h"
#include "game/minigames/mg_fx_stars.h"
#include "game/progress/data_container.h"
#include "game/scene/effects/effect_time.h"
#include "game/scene/effects/moution.h"

using namespace OV51;

static constexpr float kGhostPeriod = 0.04f;

static void CountOneMore(const char* key) {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    blackboard->SetInt(key, blackboard->GetInt(key, 0) + 1);
}

// A found thing

TZVHogFxCollectImage::TZVHogFxCollectImage(const str& texture, const TVec2& from, const TVec2& to)
    : mTexture(texture)
    , mEnd(to)
    , mPosition(from)
    , mUntilGhost(kGhostPeriod)
    , mSprite(6000, TResourceManager::GetInstance()->GetTexture(texture))
    , mStars(std::make_shared<TVec2>(from)) {
    // The stars share the point mStars with this object and so follow whatever Fly writes into it.
    TStorage<TZVHogFxCollectImage>::Add(this);
    for (const char* script : {"fx/mg_hog_star_1.lua", "fx/mg_hog_star_2.lua"})
        new TZVMgFxStars(script, 251, mStars);
    mSprite->SetPosition(from);
    StartFly(from, {612, 386}, "start");
}

TZVHogFxCollectImage::~TZVHogFxCollectImage() = default;

void TZVHogFxCollectImage::StartFly(const TVec2& from, const TVec2& to, const char* curve) {
    // Update passes mTo itself as from, by reference, so mFrom must be set before mTo is
    // overwritten. The other way round, the second flight would start at its own end.
    mFrom = from;
    mTo = to;
    mCurve.reset(TResourceManager::GetInstance()->GetBezierUnion(
        str::getFormatted("config/curves/fx_mg_hog_collect_%s.xml", curve)));
    mCurve->Start(false);
}

bool TZVHogFxCollectImage::Fly(float dt) {
    mCurve->Advance(dt);
    // The curves hold percentages. On a way from x 100 to x 612, a pos_x of 50 gives 356. As x and
    // y have channels of their own, the path need not be straight.
    const auto  share = [&](const char* channel) { return mCurve->getValue(channel, 0) / 100; };
    const TVec2 way = mTo - mFrom;
    mPosition = mFrom + TVec2(way.x * share("pos_x"), way.y * share("pos_y"));
    mSprite->Place(mPosition, share("scale"), 0);
    *mStars = mPosition;
    return mCurve->IsComplete();
}

void TZVHogFxCollectImage::UpdateMotionBlur(float dt) {
    mUntilGhost -= dt;
    if (mUntilGhost > 0) return;
    // Starts over in full instead of carrying the rest, so there is at most one ghost a frame:
    // frames of 0.03 s leave one every 0.06 s.
    mUntilGhost = kGhostPeriod;
    new cFxMoution(mTexture, mPosition, 0, 10, 1, "effect", mCurve->getValue("scale", 0) / 100);
}

void TZVHogFxCollectImage::Update() {
    const float dt = GetEffectTick();
    const bool  isThere = Fly(dt);
    UpdateMotionBlur(dt);
    if (!isThere) return;
    // The first arrival finds the flag false, sets it and starts the second way; the next one
    // finds it true and ends the effect.
    if (!std::exchange(mIsLastWay, true)) return StartFly(mTo, mEnd, "finish");
    TStorage<TZVHogFxCollectImage>::Finish(this);
    CountOneMore("hog_mg_item_collected");
}

// Servings

void TZVHogFxFlyImage::OnLanded() {
    CountOneMore("hog_mg_dish_collected");
}

TZVHogFxBonusDish::TZVHogFxBonusDish(const str& texture, const TVec2& from, const TVec2& to, float delay)
    : mTexture(texture)
    , mFrom(from)
    , mTo(to)
    , mDelay(delay)
    , mDish(5998, TResourceManager::GetInstance()->GetTexture(texture))
    , mFlash(5999, TResourceManager::GetInstance()->GetTexture("minigame_hog/bonus_flash"))
    , mCurve(TResourceManager::GetInstance()->GetBezierUnion("config/curves/fx_mg_hog_bonus_dish.xml")) {
    TStorage<TZVHogFxBonusDish>::Add(this);
    mCurve->Start(false);
    mFlash->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
    // An initializer list holds copies of its elements, so the sprites go in as references.
    for (const auto& sprite : {std::cref(mDish), std::cref(mFlash)}) {
        sprite.get()->SetPosition(from);
        sprite.get()->mSpec.alpha = 0;
    }
}

TZVHogFxBonusDish::~TZVHogFxBonusDish() = default;

void TZVHogFxBonusDish::Update() {
    const float dt = GetEffectTick();
    mDelay -= dt;
    if (mDelay > 0) return;
    // Null mStars marks the first frame after the delay, so the stars and the sound start just
    // once. Until then the curve is not advanced and both sprites keep alpha 0.
    if (!mStars) {
        mStars = std::make_shared<TVec2>(mFrom);
        new TZVMgFxStars("fx/mg_hog_bonus_dish.lua", 5997, mStars);
        TAudioManager::Play("audio/sfx/minigame_hog/bonus_dish");
    }
    mCurve->Advance(dt);
    mDish->mSpec.alpha = mCurve->getValue("dish_alpha", 0);
    mFlash->mSpec.alpha = mCurve->getValue("flash_alpha", 0);
    if (!mCurve->IsComplete()) return;
    TStorage<TZVHogFxBonusDish>::Finish(this);
    // The flight takes over with the same picture at the same spot.
    new TZVHogFxFlyImage(mTexture, mFrom, mTo);
}
