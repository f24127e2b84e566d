#pragma once

#include "engine/app/swipe_position_gesture.h"
#include "engine/windows/window.h"

namespace OV51 {

// A window larger than its parent that the finger scrolls; buttons in it can be pressed as everywhere. Scripts
// make it as ScrollingWindow{...}; its style key "decay" lets it coast.
class TSwipeWindow : public TWindow {
    OV_CLASS(TSwipeWindow, TWindow)
public:
    static void Register(); // makes the type known to scripts

    void PostChildrenInit(TWindowStyle& style) override;

private:
    class TGesture;

    std::shared_ptr<TSwipePositionGesture> mGesture;
};

} // namespace OV51
