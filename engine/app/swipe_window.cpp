#include "engine/app/swipe_window.h"

#include "engine/windows/window_manager.h"

#include <cstdlib>
#include <limits>

namespace OV51 {

OV_DYNAMIC_CREATE(TSwipeWindow, TWindow)

void TSwipeWindow::Register() {
    TWindowManager::GetInstance()->AddWindowType("ScrollingWindow", ClassId());
}

// What it holds can be touched as well: until the finger has clearly moved, the windows see it as the mouse.
class TSwipeWindow::TGesture : public TSwipePositionGesture {
public:
    TGesture(TWindow* scrolled, float decay, const TVec2& stepLimit)
        : TSwipePositionGesture(scrolled, nullptr, decay, stepLimit)
        , mScrolled(scrolled) {}

    bool HandleUncaptured(const TTouch& touch) override {
        const TWindow* container = mScrolled->GetParent();
        if (touch.phase != TEvent::kBegan || !container ||
            !container->IsInside(container->ScreenToClient(touch.position)) ||
            mScrolled->FindParentModal() != TWindowManager::GetInstance()->GetTopModalWindow())
            return false;
        if (!TSwipePositionGesture::HandleUncaptured(touch)) return false;
        mIsTap = true;
        SendMouse(TEvent::kMouseDown, touch.position);
        return true;
    }

    bool HandleCaptured(const TTouch& touch) override {
        const bool goesOn = TSwipePositionGesture::HandleCaptured(touch);
        if (!mIsTap) return goesOn;
        const TPoint &from = touch.startPosition, &to = touch.position;
        mIsTap = goesOn && std::abs(to.x - from.x) <= kTapRange && std::abs(to.y - from.y) <= kTapRange;
        if (mIsTap) {
            SendMouse(TEvent::kMouseMove, to);
        } else if (touch.phase == TEvent::kEnded) {
            SendMouse(TEvent::kMouseUp, to);
        } else { // the button that it lies on must not take the end of the swipe for a press
            SendMouse(TEvent::kMouseMove, kNowhere);
            SendMouse(TEvent::kMouseUp, kNowhere);
        }
        return goesOn;
    }

private:
    static constexpr int    kTapRange = 10;
    static constexpr TPoint kNowhere{-10000, -10000};

    static void SendMouse(TEvent::EType type, const TPoint& point) {
        TEvent event;
        event.type = type;
        event.point = point;
        TWindowManager::GetInstance()->HandleEvent(&event);
    }

    TWindow* mScrolled;
    bool     mIsTap = false;
};

void TSwipeWindow::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    constexpr float kNoLimit = std::numeric_limits<float>::max();
    mGesture = std::make_shared<TGesture>(this, float(style.GetNumber("decay")), TVec2(kNoLimit, kNoLimit));
}

} // namespace OV51
