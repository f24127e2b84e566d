#pragma once

#include "engine/app/touch_handler.h"
#include "engine/core/singleton.h"

#include <cstdint>
#include <vector>

namespace OV51 {

// Offers every touch to the registered handlers: the newest is asked first, and whoever accepts a touch gets all
// its later phases. Handlers may come and go, themselves included, while they are being called. Main thread only.
class TTouchManager : public Singleton<TTouchManager> {
public:
    void RegisterTouchHandler(TTouchHandler* handler); // cancels every touch in progress
    void UnregisterTouchHandler(TTouchHandler* handler);

    // True when a handler used any of them; the others are for somebody else
    bool ProcessTouches(const TEvent::TTouchList& touches, TEvent::TTouchList* unused = nullptr);
    bool OnTouchDown(const TEvent::TTouchInfo& info);
    bool OnTouchMove(const TEvent::TTouchInfo& info);
    bool OnTouchUp(const TEvent::TTouchInfo& info);
    bool OnTouchCancel(const TEvent::TTouchInfo& info); // the oldest handler is asked first

    bool CaptureTouch(uint32_t id, const TTouchHandler* handler,
                      bool capture);   // nobody steals a captured one
    void InvalidateTouch(uint32_t id); // no handler is told
    void InvalidateAllTouches();       // their holders hear of a cancel

private:
    struct TRegistration { // the serial tells a handler from a later one at the same address
        TTouchHandler* handler;
        uint64_t       serial;

        bool operator==(const TRegistration&) const = default;
    };

    TTouch* Find(uint32_t id);
    bool    IsRegistered(const TRegistration& registration) const;
    void    Remove(uint32_t id);
    void    RemoveIfInvalid(uint32_t id);
    bool    Follow(const TEvent::TTouchInfo& info, bool newestFirst);
    bool    Offer(uint32_t id, bool newestFirst);

    std::vector<TTouch>        mTouches;
    std::vector<TRegistration> mHandlers; // the oldest first
    uint64_t                   mLastSerial = 0;
};

} // namespace OV51
