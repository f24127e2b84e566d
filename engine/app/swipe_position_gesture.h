#pragma once

#include "engine/app/swipe_gesture.h"

namespace OV51 {

class TWindow;

// Scrolls a window inside a smaller one by moving it. Both must live longer than the gesture.
class TSwipePositionGesture : public TSwipeGesture {
    OV_CLASS(TSwipePositionGesture, TSwipeGesture)
public:
    // Without a container it is the scrolled window's parent.
    TSwipePositionGesture(TWindow* scrolled, TWindow* container, float decay, const TVec2& stepLimit);

    void  SetScroll(const TVec2& scroll) override;
    TVec2 GetScroll() override;

private:
    TWindow* mScrolled;
    TVec2    mScroll;   // windows stand on whole pixels, a slow scroll moves by parts of one
    TPoint   mPosition; // where mScroll put the window
    bool     mPlaced = false;
};

} // namespace OV51
