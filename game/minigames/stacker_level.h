#pragma once

#include "game/minigames/mg_level.h"

class TZVStackerLevel final : public TZVMgLevel {
public:
    TZVStackerLevel()
        : TZVMgLevel(kStacker) {}
};
