/*
 * Decides whether a finger on a window inside a swipeable list means a tap or a swipe. The first
 * touch goes to both the swipe gesture and the window. While the finger moves, GestureIsASwipe
 * judges distance and speed: until it says yes the window gets the moves, and then it loses the
 * touch to the swipe. The swipe's active flag shows throughout whether the touch is still being
 * followed.
 */
#include "game/online/tap_swipe_gesture.h"

#include "engine/app/touch_manager.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/flow/ui_utilities.h"

#include <cmath>

namespace OV51 {

OV_NOT_CREATABLE(TTapSwipeGesture)

static TVec2 Between(const TPoint& from, const TPoint& to) {
    return TVec2(float(from.x - to.x), float(from.y - to.y));
}

static float SquareLength(const TVec2& way) {
    return way.x * way.x + way.y * way.y;
}

TTapSwipeGesture::TTapSwipeGesture(TWindow* window, std::shared_ptr<TSwipePositionGesture> swipe,
                                   bool restricted)
    : mSwipe(std::move(swipe))
    , mWindow(window)
    , mRestricted(restricted) {
    // From now on the swipe gets its touches through this object; registered on its own it would
    // handle them twice.
    TTouchManager::GetInstance()->UnregisterTouchHandler(mSwipe.get());
}

bool TTapSwipeGesture::HandleUncaptured(const TTouch& touch) {
    // A second finger would pull the list to and fro.
    if (touch.phase != TEvent::kBegan || mSwipe->IsActive()) return false;
    mIsSwiping = false;
    // A disabled window, or one beneath another modal window, takes no touch.
    if (!mWindow->HasFlag(TWindow::kEnabled) ||
        mWindow->FindParentModal() != TWindowManager::GetInstance()->GetTopModalWindow())
        return false;
    const TWindow* parent = mWindow->GetParent();
    // The window may reach beyond its parent, as a long list does; a touch out there is refused.
    if (mRestricted && !(parent && parent->IsInside(parent->ScreenToClient(touch.position)))) return false;
    mSwipe->HandleUncaptured(touch); // remembers where the finger began
    const bool taken = mWindow->OnMouseDown(mWindow->ScreenToClient(touch.position));
    // The swipe was started a line earlier and has to be stopped, or its active flag would block
    // the next touch.
    if (!taken) mSwipe->SetActive(false);
    return taken;
}

bool TTapSwipeGesture::HandleCaptured(const TTouch& touch) {
    switch (touch.phase) {
    case TEvent::kBegan:
        return mWindow->OnMouseDown(mWindow->ScreenToClient(touch.position));
    case TEvent::kMoved:
        if (!GestureIsASwipe(touch)) {
            const bool goesOn = mWindow->OnMouseMove(mWindow->ScreenToClient(touch.position));
            if (!goesOn) mSwipe->SetActive(false);
            return goesOn;
        }
        // Stays set until the next touch begins, so a finger that slows down again still ends as a
        // swipe and not as a tap.
        mIsSwiping = true;
        if (!mSwipe->IsActive()) return false;
        // Lets go of whatever the finger had pressed before the list begins to move.
        mWindow->OnMouseLeave();
        return mSwipe->HandleCaptured(touch);
    case TEvent::kEnded:
        if (mIsSwiping) return mSwipe->HandleCaptured(touch);
        mSwipe->SetActive(false); // first: the tap may close the screen, and this gesture with it
        return mWindow->OnMouseUp(mWindow->ScreenToClient(touch.position));
    default:
        // Any other phase ends the touch for both, without a tap.
        mWindow->OnMouseLeave();
        mSwipe->HandleCaptured(touch);
        return false;
    }
}

bool TTapSwipeGesture::GestureIsASwipe(const TTouch& touch) {
    constexpr float kKeptPerFrame = 0.85f, kFrameMs = 16.66f;
    const auto      squareOf = [](int length) {
        const auto scaled = float(UIUtilities::ScaleCoordinate(length));
        return scaled * scaled;
    };

    const float distance = SquareLength(Between(touch.startPosition, touch.position));
    // Squares are compared, which saves the roots. Below 10 scaled units the finger may just be
    // trembling; beyond 860 the movement does not count either.
    if (distance < squareOf(10) || distance > squareOf(860)) return false;
    // Two events with the same time would divide by zero, so the second leaves the speed as it
    // was.
    if (const uint32_t passed = touch.time - mLastSampleTime) {
        mLastSampleTime = touch.time;
        const TVec2 speed = Between(touch.previousPosition, touch.position) * (1000 / float(passed));
        // Smoothing that does not depend on the frame rate: after 16.66 ms 0.85 of the old speed
        // remains, after twice that 0.7225. From rest, 5 pixels in 16 ms are about 312 a second,
        // of which some 45 enter, enough for a limit of 20 at scale 1.
        const float kept = float(std::pow(double(kKeptPerFrame), double(float(passed) / kFrameMs)));
        mVelocity = mVelocity * kept + speed * (1 - kept);
    }
    return SquareLength(mVelocity) >= squareOf(20);
}

} // namespace OV51
