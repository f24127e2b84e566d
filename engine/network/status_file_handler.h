#pragma once

#include "engine/script/game_state.h"

namespace OV51 {

// Appends every finished status block to "user:metrics.txt". For now it writes nothing.
class TStatusFileHandler : public TGameStateHandler {
public:
    bool SetState(const char*, const char*) override { return false; }
};

} // namespace OV51
