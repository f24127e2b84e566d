#pragma once

#include "game/minigames/mg_level.h"

class TZVFpLevel final : public TZVMgLevel {
public:
    TZVFpLevel()
        : TZVMgLevel(kFlipThePlate) {}
};
