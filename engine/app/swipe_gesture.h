#pragma once

#include "engine/app/touch_handler.h"
#include "engine/core/task.h"
#include "engine/core/vector.h"

#include <deque>

namespace OV51 {

// Turns one finger's drag into a scroll position from 0 to 1 on each axis, and lets it coast when the finger leaves.
// Any new touch stops the coasting. When the scroll comes to rest, TEventManager hears of kSwipeAtRest; a gesture
// without decay neither coasts nor tells. Subclasses say what is scrolled.
class TSwipeGesture : public TTouchHandler {
    OV_CLASS(TSwipeGesture, TTouchHandler)
public:
    // The scroll for a pixel, the share of the speed lost in each millisecond, the most scroll for one movement.
    TSwipeGesture(const TVec2& scrollSpeed, float decay, const TVec2& stepLimit);
    ~TSwipeGesture() override;

    bool          HandleUncaptured(const TTouch& touch) override;
    bool          HandleCaptured(const TTouch& touch) override;
    virtual void  SetScroll(const TVec2& scroll) = 0;
    virtual TVec2 GetScroll() = 0;

    bool         IsActive() const { return mActive; } // follows a finger
    void         SetActive(bool active) { mActive = active; }
    TVec2        GetCurrentVelocity() const; // of the finger over the last 100 ms, in pixels a millisecond
    void         UpdateRecentTouches(const TTouch& touch);
    static TVec2 CalculateScrollSpeedFromWindowSizes(const TPoint& inner, const TPoint& outer);

protected:
    const TVec2& ScrollSpeed() const { return mScrollSpeed; }

private:
    class TInertiaTask;

    void        ProcessTouch(const TTouch& touch);
    void        Scroll(const TVec2& step);
    static void SendAtRest();

    TTouch                    mLastTouch;
    bool                      mActive = false;
    TTaskHandle<TInertiaTask> mInertia;
    TVec2                     mScrollSpeed;
    TVec2                     mStepLimit;
    float                     mDecay;
    std::deque<TTouch>        mRecentTouches; // the oldest first
};

} // namespace OV51
