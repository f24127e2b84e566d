#pragma once

#include "engine/core/class_registry.h"
#include "engine/core/event.h"

#include <cstdint>
#include <memory>

namespace OV51 {

class TTouchHandler;

// One finger on the screen as the touch manager knows it. Points are in game coordinates.
struct TTouch {
    uint32_t             id = 0;
    int                  phase = TEvent::kBegan;
    TPoint               position;
    TPoint               previousPosition;
    uint32_t             time = 0;
    TPoint               startPosition;
    uint32_t             startTime = 0;
    const TTouchHandler* capturer = nullptr; // null: nobody holds it
    bool                 invalid = false;    // no handler hears of it any more

    TPoint GetDeviceLocation() const;
};

// Takes fingers before they become mouse events. A handler registers itself when it is made, which ends every touch
// in progress, and leaves when it dies. The newest one is asked first; whoever accepts a touch gets all its later
// phases, until it answers false. Main thread only.
class TTouchHandler : public std::enable_shared_from_this<TTouchHandler> {
    OV_ROOT_CLASS(TTouchHandler)
public:
    TTouchHandler();
    virtual ~TTouchHandler();
    TTouchHandler(const TTouchHandler&) = delete;
    TTouchHandler& operator=(const TTouchHandler&) = delete;

    virtual bool HandleUncaptured(const TTouch& touch) = 0; // true captures the touch
    virtual bool HandleCaptured(const TTouch& touch) = 0;   // false lets it go
};

} // namespace OV51
