/*
 * Turns gains and losses of mood into reactions. The heirs decide through MayGainMood and
 * MayLoseMood whether a change counts, and they are told of it through BeGlad, Complain, GiveUp
 * and OnMoodLevel.
 */
#include "game/restaurant/patron.h"

#include "game/audio/audio_manager.h"
#include "game/progress/user_data.h"
#include "game/restaurant/score_system.h"

using namespace OV51;

void TPatron::IncreaseMood(int points, bool quiet) {
    if (!MayGainMood()) return;
    const TMood::ELevel before = mMood.GetLevel();
    mMood.Raise(points ? points : mConfig.fastServiceGain);
    // A new picture is due only when a level is crossed, as from 4 to 5.
    if (mMood.GetLevel() != before) OnMoodLevel();
    if (!quiet) BeGlad();
}

void TPatron::DecreaseMood(int points) {
    if (!MayLoseMood()) return;
    const TMood::ELevel before = mMood.GetLevel();
    mMood.Lower(points);
    // At 0 only GiveUp is called, without a complaint or a new picture.
    if (GetMood() == 0) return GiveUp();
    if (mMood.GetLevel() != before) OnMoodLevel();
    Complain();
}

void TPatron::Please(int points) {
    const bool sound = std::exchange(mHappySound, false);
    IncreaseMood(points, false);
    // Put back here because IncreaseMood may return without a reaction, and the next one would
    // then be silent.
    mHappySound = sound;
}

void TPatron::JukeBoxIncMood() {
    const bool isPowered = TUserData::GetInstance()->mLevel.upgjukebox > 1;
    Please(isPowered ? mConfig.poweredJukeboxGain : mConfig.jukeboxGain);
}

void TPatron::DrinkCoffee() {
    const bool isGood = TUserData::GetInstance()->mLevel.upgcoffee > 1;
    TAudioManager::Play("audio/sfx/game/quilla_bring_coffee");
    Please(isGood ? mConfig.goodCoffeeGain : mConfig.coffeeGain);
}

void TPatron::ChargeLoss(const TVec2& place) const {
    // A guest without clothes, mClothes 0, is a star and costs the VIP penalty.
    if (mClothes)
        TScoreSystem::GetInstance()->AddPenalty(place);
    else
        TScoreSystem::GetInstance()->AddVipPenalty(place);
}
