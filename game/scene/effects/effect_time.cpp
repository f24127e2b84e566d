/*
 * Gives effects the game timer's tick, or 0 without a TGameTime.
 */
#include "game/scene/effects/effect_time.h"

#include "game/scene/game_time.h"

float GetEffectTick() {
    const TGameTime* times = TGameTime::GetInstance();
    return times ? times->mTimer[TGameTime::kGameTime].GetTickTime() : 0;
}
