#pragma once

#include "engine/app/swipe_position_gesture.h"

namespace OV51 {

class TWindow;

// Lets one window take taps and be scrolled by the same finger: the window hears of the touch as of a mouse until the
// finger moves fast enough to swipe; from then on the swipe gesture has it. TSwipeWindow's own gesture plays the mouse
// for the windows that it holds; this one is for a window that finds by itself what was touched, and that is asked
// wherever the finger lands. The window must live longer.
class TTapSwipeGesture : public TTouchHandler {
    OV_CLASS(TTapSwipeGesture, TTouchHandler)
public:
    // The swipe gesture gets its touches from this one alone. Restricted: only those inside the window's parent count.
    TTapSwipeGesture(TWindow* window, std::shared_ptr<TSwipePositionGesture> swipe, bool restricted);

    bool HandleUncaptured(const TTouch& touch) override;
    bool HandleCaptured(const TTouch& touch) override;
    bool GestureIsASwipe(const TTouch& touch);

private:
    std::shared_ptr<TSwipePositionGesture> mSwipe;
    TWindow*                               mWindow;
    uint32_t                               mLastSampleTime = 0;
    TVec2                                  mVelocity; // smoothed, in pixels a second
    bool                                   mIsSwiping = false;
    const bool                             mRestricted;
};

} // namespace OV51
