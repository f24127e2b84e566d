#include "game/scene/effects/effect_time.h"

#include "game/flow/utils.h"

float GetEffectTick() {
    TUtils* utils = TUtils::GetInstance();
    return utils ? utils->mTimer[1].GetTickTime() : 0;
}
