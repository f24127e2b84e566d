#pragma once

#include "game/restaurant/score_system.h"

class TLRScoreSys final : public TScoreSystem {
    OV51::TVec2 GetStarGoal() const override; // the help caller's place
};
