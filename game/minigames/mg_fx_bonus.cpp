/*
 * Flies won seconds to the timer bar and, on landing, takes them off the sum the bar still holds
 * back.
 */
#include "game/minigames/mg_fx_bonus.h"

#include "game/progress/data_container.h"

using namespace OV51;

TZVMgFxBonus::TZVMgFxBonus(const str& texture, const TVec2& from, const TVec2& to, float seconds,
                           const str& key)
    : TPooledMgFlight({.layer = 6000, .spin = 0, .ghostFade = 7, .bendsToScene = true}, texture, from, to)
    , mSeconds(seconds)
    , mKey(key) {}

void TZVMgFxBonus::OnLanded() {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    // Subtracted, not cleared, as other hearts may still be flying: 16 less 8 leaves 8.
    blackboard->SetFloat(mKey, blackboard->GetFloat(mKey, 0) - mSeconds);
}
