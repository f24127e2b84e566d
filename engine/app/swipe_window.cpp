#include "engine/app/swipe_window.h"

#include "engine/windows/modal_window.h"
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
        if (mIsTap || IsActive() || touch.phase != TEvent::kBegan || !CanBeTouched(touch.position))
            return false;
        SendMouse(TEvent::kMouseDown, touch);
        mIsTap = true;
        mIsCovered = IsBeside(TWindowManager::GetInstance()->GetMouseOwner(int(touch.id)));
        return mIsCovered || TSwipePositionGesture::HandleUncaptured(touch);
    }

    bool HandleCaptured(const TTouch& touch) override {
        const bool goesOn =
            mIsCovered ? touch.phase == TEvent::kMoved : TSwipePositionGesture::HandleCaptured(touch);
        if (!mIsTap) return goesOn;
        const TPoint &from = touch.startPosition, &to = touch.position;
        const bool    isNear = std::abs(to.x - from.x) <= kTapRange && std::abs(to.y - from.y) <= kTapRange;
        mIsTap = goesOn && (mIsCovered || isNear);
        if (mIsTap) {
            SendMouse(TEvent::kMouseMove, touch);
        } else if (touch.phase == TEvent::kEnded) {
            SendMouse(TEvent::kMouseUp, touch);
        } else { // the button that it lies on must not take the end of the swipe for a press
            SendMouse(TEvent::kMouseLeave, touch);
        }
        return goesOn;
    }

private:
    static constexpr int kTapRange = 10;

    // The mouse would get as far as the container, unless another window takes it first.
    bool CanBeTouched(const TPoint& point) const {
        constexpr unsigned kReachable = TWindow::kEnabled | TWindow::kVisible;
        const TWindow*     window = mScrolled;
        do {
            if ((window->GetFlags() & kReachable) != kReachable) return false;
            window = window->GetParent();
            if (!window || !window->IsInside(window->ScreenToClient(point))) return false;
        } while (!window->HasFlag(TWindow::kModal));
        return window == TWindowManager::GetInstance()->GetTopModalWindow();
    }

    // Neither in the scrolled window nor around it
    bool IsBeside(const TWindow* window) const {
        const auto isWithin = [](const TWindow* inner, const TWindow* outer) {
            while (inner && inner != outer) inner = inner->GetParent();
            return inner != nullptr;
        };
        return window && !isWithin(window, mScrolled) && !isWithin(mScrolled, window);
    }

    static void SendMouse(TEvent::EType type, const TTouch& touch) {
        TEvent event;
        event.type = type;
        event.value = int(touch.id);
        event.point = touch.position;
        TWindowManager::GetInstance()->HandleEvent(&event);
    }

    TWindow* mScrolled;
    bool     mIsTap = false;
    bool     mIsCovered = false; // the finger is for a window that lies over this one
};

void TSwipeWindow::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    constexpr float kNoLimit = std::numeric_limits<float>::max();
    mGesture = std::make_shared<TGesture>(this, float(style.GetNumber("decay")), TVec2(kNoLimit, kNoLimit));
}

} // namespace OV51
