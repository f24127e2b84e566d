/*
 * Maps a scroll from 0 to 1 onto the position of the window and back, with a scale fixed from the
 * two sizes at construction, so later resizing leaves it unchanged.
 */
#include "engine/app/swipe_position_gesture.h"

#include "engine/windows/window.h"

#include <cmath>

namespace OV51 {

OV_NOT_CREATABLE(TSwipePositionGesture)

namespace {

TPoint SizeOf(const TWindow& window) {
    return {window.GetWindowRect().Width(), window.GetWindowRect().Height()};
}

TVec2 SpeedBetween(const TWindow& scrolled, const TWindow* container) {
    if (!container) container = scrolled.GetParent();
    const TPoint inner = SizeOf(scrolled);
    return TSwipeGesture::CalculateScrollSpeedFromWindowSizes(inner, container ? SizeOf(*container) : inner);
}

} // namespace

TSwipePositionGesture::TSwipePositionGesture(TWindow* scrolled, TWindow* container, float decay,
                                             const TVec2& stepLimit)
    : TSwipeGesture(SpeedBetween(*scrolled, container), decay, stepLimit)
    , mScrolled(scrolled) {}

void TSwipePositionGesture::SetScroll(const TVec2& scroll) {
    const TRect& rect = mScrolled->GetWindowRect();
    const TVec2& speed = ScrollSpeed();
    mScroll = scroll;
    // At 0.002 a pixel, scroll 0.5 puts the window at -250. An axis with speed 0 keeps its place,
    // which also avoids dividing by zero.
    mPosition = {speed.x == 0 ? rect.left : int(std::lround(-scroll.x / speed.x)),
                 speed.y == 0 ? rect.top : int(std::lround(-scroll.y / speed.y))};
    mPlaced = true;
    mScrolled->SetWindowPos(mPosition.x, mPosition.y);
}

TVec2 TSwipePositionGesture::GetScroll() {
    const TRect& rect = mScrolled->GetWindowRect();
    // If something else has moved the window, the remembered scroll no longer holds and is worked
    // out from the pixels.
    if (mPlaced && mPosition == TPoint{rect.left, rect.top}) return mScroll;
    return {ScrollSpeed().x * float(-rect.left), ScrollSpeed().y * float(-rect.top)};
}

} // namespace OV51
