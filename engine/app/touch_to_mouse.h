#pragma once

#include "engine/core/event.h"
#include "engine/core/singleton.h"

#include <cstdint>
#include <functional>

// Plays the first finger as the mouse, for windows, when no touch handler wants it. One finger at a time: what the
// others do meanwhile is no news. A finger that is cancelled, or that a handler takes over, leaves without a press.
// Main thread only.
class TTouchToMouse : public Singleton<TTouchToMouse> {
public:
    using TSend = std::function<bool(const OV51::TEvent& mouse)>; // true: used

    explicit TTouchToMouse(TSend send)
        : mSend(std::move(send)) {}

    bool ProcessTouches(const OV51::TEvent::TTouchList& touches); // true when the mouse was used
    void LetGo(uint32_t id);                                      // somebody else has this finger now

private:
    bool Send(OV51::TEvent::EType type) const;

    TSend        mSend;
    uint32_t     mId = 0; // 0: no finger
    OV51::TPoint mPosition;
};
