#pragma once

#include "game/minigames/mg_level.h"

class TZVUaLevel final : public TZVMgLevel {
public:
    TZVUaLevel()
        : TZVMgLevel(kUpInTheAir) {}
};
