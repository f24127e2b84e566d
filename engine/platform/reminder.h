#pragma once

#include "engine/core/str.h"

#include <cstdint>

namespace OV51 {

// Notes on the player's desktop at a later time, also when the program has long ended: timers of his systemd, which
// hand them to the desktop's notification service. Without either, nothing happens.
class TReminder {
public:
    static bool IsAvailable();
    static void Schedule(const str& title, const str& text, uint32_t seconds); // by the clock on the wall
    static void CancelAll();                                                   // that this game has scheduled
};

} // namespace OV51
