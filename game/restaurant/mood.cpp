/*
 * Keeps a mood between 0 and 10 and shows it as the frame of the same number in the meter's
 * sprite. Raise also orders three hearts, which UpdateHearts lets go one by one, 0.2 seconds
 * apart.
 */
#include "game/restaurant/mood.h"

#include "engine/render/animated_sprite.h"
#include "game/data/random.h"
#include "game/data/resource_manager.h"
#include "game/scene/effects/particles.h"

#include <algorithm>

using namespace OV51;

TMood::TMood()
    : mMeter(TAnimatedSprite::Create(2)) {
    mMeter->SetTexture(TResourceManager::GetInstance()->GetAnimTexture("customers/mood"));
    mMeter->SetCurrentFrame(mValue);
}

void TMood::Set(int value) {
    mValue = std::clamp(value, 0, kBest);
    mMeter->SetCurrentFrame(mValue);
}

void TMood::Raise(int points) {
    const int before = mValue;
    Set(mValue + points);
    // Only what really arrived is counted: 3 points on a mood of 9 gain 1.
    mGained += mValue - before;
    // A second raise starts again at three; hearts do not add up.
    mHeartsLeft = 3;
    mNextHeart = kHeartDelay;
}

void TMood::UpdateHearts(float dt, const TVec2& head) {
    if (mHeartsLeft == 0) return;
    mNextHeart -= dt;
    if (mNextHeart > 0) return;
    // One heart at most in a call, however long dt was.
    mNextHeart = kHeartDelay;
    --mHeartsLeft;

    const float chance = cRandom::RandFloat();
    // Curves 2 and 1 get 30 percent each, curve 3 the other 40.
    const int   curve = chance < 0.3f ? 2 : chance < 0.6f ? 1 : 3;
    new TZVFXHippieHeart(head + TVec2(cRandom::RandFloatRange(-20, 20), 0),
                         str::getFormatted("config/curves/fx_hippie_heart%d.xml", curve));
}
