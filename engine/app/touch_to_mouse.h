#pragma once

#include "engine/core/event.h"
#include "engine/core/singleton.h"

#include <cstdint>
#include <functional>
#include <vector>

// Plays one finger as the mouse, for windows, when no touch handler wants it: the one that came last. Another that still
// rests on the screen has ended its tap with that. Only while something follows the finger does it stay the mouse; what
// the others tap meanwhile is played when it has let go. A finger that is cancelled, or that a handler takes over, leaves
// without a press. Main thread only.
class TTouchToMouse : public Singleton<TTouchToMouse> {
public:
    using TSend = std::function<bool(const OV51::TEvent& mouse)>; // true: used

    TTouchToMouse(TSend send, std::function<bool()> isHeld)
        : mSend(std::move(send))
        , mIsHeld(std::move(isHeld)) {}

    bool ProcessTouches(const OV51::TEvent::TTouchList& touches); // true when the mouse was used
    void LetGo(uint32_t id);                                      // somebody else has this finger now

private:
    struct TTap {
        uint32_t     id;
        OV51::TPoint from, to;
        bool         ended = false;
    };

    bool IsBusy() const { return mId && mIsHeld(); }
    bool Begin(uint32_t id, const OV51::TPoint& point);
    bool Follow(const OV51::TEvent::TTouchInfo& touch);
    bool End();
    void PlayWaiting();
    bool Send(OV51::TEvent::EType type) const;

    TSend                 mSend;
    std::function<bool()> mIsHeld; // by something that follows the finger
    uint32_t              mId = 0; // 0: no finger
    OV51::TPoint          mPosition;
    std::vector<TTap>     mWaiting;
};
