#include "engine/app/swipe_window.h"

#include "engine/windows/window_manager.h"

#include <limits>

namespace OV51 {

OV_DYNAMIC_CREATE(TSwipeWindow, TWindow)

void TSwipeWindow::Register() {
    TWindowManager::GetInstance()->AddWindowType("ScrollingWindow", ClassId());
}

void TSwipeWindow::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    constexpr float kNoLimit = std::numeric_limits<float>::max();
    mGesture = std::make_shared<TSwipePositionGesture>(this, nullptr, float(style.GetNumber("decay")),
                                                       TVec2(kNoLimit, kNoLimit));
}

} // namespace OV51
