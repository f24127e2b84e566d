#pragma once

#include "engine/core/str.h"

#include <functional>

namespace OV51 {

struct TEvent;

// What the game gives the engine to call. There is one record, filled by VelmoraExec before anything starts.
struct GameRoutines {
    str                                          commandLine;
    std::function<bool(const char* commandLine)> init;  // false: the game cannot start
    std::function<bool(const TEvent&)>           event; // true: used
    std::function<void()>                        draw;
    std::function<void(float seconds)>           update;
    std::function<void()>                        shutDown;
    bool                                         flag = false;
};

extern GameRoutines gGameRoutines;

} // namespace OV51
