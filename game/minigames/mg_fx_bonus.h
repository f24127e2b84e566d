#pragma once

#include "game/minigames/mg_flight.h"

// The heart that carries won seconds to the timer. The clock has them from the beginning; the bar shows them when the
// heart lands, for until then they also stand under its key of the blackboard.
class TZVMgFxBonus final : public TPooledMgFlight<TZVMgFxBonus> {
public:
    TZVMgFxBonus(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to, float seconds,
                 const OV51::str& key);

    void OnLanded();

private:
    const float     mSeconds;
    const OV51::str mKey;
};
