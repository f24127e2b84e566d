/*
 * Gives the shared score system its fixed star goal, (20, 70).
 */
#pragma once

#include "game/restaurant/score_system.h"

class TPSScoreSys final : public TScoreSystem {
    OV51::TVec2 GetStarGoal() const override { return {20, 70}; }
};
