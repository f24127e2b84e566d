#pragma once

#include "engine/core/event.h"

#include <cstdint>

// Plays the first finger as the mouse, for windows, when no touch handler wants it. One finger at a time: an event
// that lacks it lets the mouse button go; a cancelled finger leaves without a press. One instance, main thread only.
class TTouchToMouse {
public:
    static TTouchToMouse* GetInstance();

    bool ProcessTouches(
        const OV51::TQkList<OV51::TEvent::TTouchInfo>& touches); // true when the game used the mouse

private:
    bool Send(OV51::TEvent::EType type) const;

    uint32_t     mId = 0; // 0: no finger
    OV51::TPoint mPosition;
};
