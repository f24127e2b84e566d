#pragma once

#include "engine/core/event.h"
#include "engine/core/singleton.h"

#include <cstdint>
#include <functional>
#include <map>
#include <utility>

namespace OV51 {

// Turns fingers, and the mouse as one finger more, into touch events in game coordinates. What moves in one
// sweep of the system's queue travels in one event. Owned by the run loop; main thread only.
class TGLViewController : public Singleton<TGLViewController> {
public:
    using TFinger = std::pair<int64_t, int64_t>; // device and finger, as the system counts them
    using TSendEvent = std::function<void(const TEvent&)>;

    explicit TGLViewController(TSendEvent send);

    // A finger at a place in the window, in shares of its size. The event leaves with Flush at the latest.
    void Touch(TFinger finger, TEvent::EPhase phase, float x, float y);
    void Flush();
    void RightClick(float x, float y); // takes back what the player has begun
    void Hover(float x, float y);      // the mouse moves; while something is pressed that is no news
    void ForgetTouches();              // the system will not say how they end

    // While input is ignored, and for touches from before TDisplay::ClearAllInputEvents or just after it, the
    // game hears nothing. Only the end of a touch that it has seen begin comes through, as a cancel, so that
    // nothing stays pressed.
    void IgnoreInputEvents(bool ignore); // to hear again takes a moment
    bool IsIgnoringInput() const;

private:
    bool Accepts(uint32_t now) const;
    void SendMouse(TEvent::EType type, int value, float x, float y);

    TSendEvent                  mSend;
    std::map<TFinger, uint32_t> mTouches; // those that the game has seen begin, and their ids
    uint32_t                    mLastId = 0;
    TEvent                      mPending;
    bool                        mIgnoring = false;
    uint32_t                    mResumeTime = 0;
};

} // namespace OV51
