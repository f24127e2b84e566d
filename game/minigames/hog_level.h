#pragma once

#include "game/minigames/mg_level.h"

class TZVHogLevel final : public TZVMgLevel {
public:
    TZVHogLevel()
        : TZVMgLevel(kHiddenObjects) {}
};
