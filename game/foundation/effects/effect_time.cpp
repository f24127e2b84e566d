/*
 * Effects advance by timer 1's tick, or by zero while TUtils is absent.
 */
#include "game/foundation/effects/effect_time.h"

#include "game/foundation/utils.h"

float GetEffectTick() {
    TUtils* utils = TUtils::GetInstance();
    return utils ? utils->mTimer[1].GetTickTime() : 0;
}
