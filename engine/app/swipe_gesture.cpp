/*
 * Turns touch movement into scroll steps. Each step is added to the position that GetScroll
 * reports, clamped, and handed to SetScroll, so the position itself belongs to the subclass. When
 * the finger lifts, its recent movements give a velocity, and a task adopted by the platform goes
 * on scrolling with it through the same Scroll. The handle mInertia ties the two together:
 * resetting it stops the task.
 */
#include "engine/app/swipe_gesture.h"

#include "engine/app/event_manager.h"
#include "engine/core/platform.h"
#include "engine/core/task.h"

#include <algorithm>
#include <cmath>

namespace OV51 {

namespace {

constexpr uint32_t kRecentMs = 100;
constexpr float    kAtRest = 0.0001f;

TVec2 Movement(const TTouch& from, const TTouch& to) {
    return TVec2(float(to.position.x - from.position.x), float(to.position.y - from.position.y));
}

} // namespace

class TSwipeGesture::TInertiaTask : public TTask {
public:
    TInertiaTask(TSwipeGesture& gesture, const TVec2& velocity)
        : mGesture(gesture)
        , mVelocity(velocity)
        , mLastStepTime(TPlatform::GetTime()) {}

    bool DoTask() override {
        const uint32_t now = TPlatform::GetTime();
        // Unsigned subtraction stays right when the clock wraps.
        const float    passed = float(now - mLastStepTime);
        mLastStepTime = now;
        const TVec2 way = mVelocity * passed;
        // The power makes the loss depend on time, not on the number of steps: with decay 0.002,
        // 16 ms leave 0.998^16, about 0.968. The max keeps a decay above 1 from giving a negative
        // base.
        mVelocity *= std::pow(std::max(1 - mGesture.mDecay, 0.0f), passed);
        mGesture.Scroll({-way.x * mGesture.mScrollSpeed.x, -way.y * mGesture.mScrollSpeed.y});
        if (!HasHandle()) return false; // what it has scrolled may have stopped or ended the gesture
        if (std::abs(mVelocity.x) > kAtRest || std::abs(mVelocity.y) > kAtRest) return true;
        // The handle goes first, so that listeners find the coasting over.
        mGesture.mInertia.Reset();
        SendAtRest();
        return false;
    }

private:
    TSwipeGesture& mGesture;
    TVec2          mVelocity; // pixels a millisecond
    uint32_t       mLastStepTime;
};

OV_NOT_CREATABLE(TSwipeGesture)

TSwipeGesture::TSwipeGesture(const TVec2& scrollSpeed, float decay, const TVec2& stepLimit)
    : mScrollSpeed(scrollSpeed)
    , mStepLimit(stepLimit)
    , mDecay(decay) {}

TSwipeGesture::~TSwipeGesture() = default;

bool TSwipeGesture::HandleUncaptured(const TTouch& touch) {
    if (mActive) return false;
    // With the last touch set to this one, the first movement is zero and nothing jumps.
    mLastTouch = touch;
    mRecentTouches.clear(); // the speed of an earlier finger is not this one's
    ProcessTouch(touch);
    return mActive;
}

bool TSwipeGesture::HandleCaptured(const TTouch& touch) {
    ProcessTouch(touch);
    mLastTouch = touch;
    return mActive;
}

void TSwipeGesture::ProcessTouch(const TTouch& touch) {
    mInertia.Reset();
    const TVec2 moved = Movement(mLastTouch, touch);
    Scroll({std::min(-moved.x * mScrollSpeed.x, mStepLimit.x),
            std::min(-moved.y * mScrollSpeed.y, mStepLimit.y)});
    UpdateRecentTouches(touch);

    const bool wasActive = mActive;
    mActive = touch.phase == TEvent::kBegan || touch.phase == TEvent::kMoved;
    if (mActive || mDecay == 0) return;
    // A cancelled touch does not coast.
    const TVec2 velocity = touch.phase == TEvent::kEnded ? GetCurrentVelocity() : TVec2::ZERO;
    TPlatform*  platform = TPlatform::GetInstance();
    if (velocity != TVec2::ZERO && platform) {
        mInertia = TTaskHandle(new TInertiaTask(*this, velocity));
        platform->AdoptTask(mInertia.Get());
    } else if (wasActive) {
        SendAtRest();
    }
}

void TSwipeGesture::Scroll(const TVec2& step) {
    const TVec2 scroll = GetScroll() + step;
    SetScroll({std::clamp(scroll.x, 0.0f, 1.0f), std::clamp(scroll.y, 0.0f, 1.0f)});
}

void TSwipeGesture::SendAtRest() {
    TEvent event;
    event.type = TEventManager::kSwipeAtRest;
    if (TEventManager* manager = TEventManager::GetInstance()) manager->HandleEvent(event);
}

void TSwipeGesture::UpdateRecentTouches(const TTouch& touch) {
    // A finger that rests for more than 100 ms before lifting leaves no older touch here, hence no
    // velocity.
    while (!mRecentTouches.empty() && touch.time - mRecentTouches.front().time > kRecentMs)
        mRecentTouches.pop_front();
    mRecentTouches.push_back(touch);
}

TVec2 TSwipeGesture::GetCurrentVelocity() const {
    TVec2 velocity;
    for (size_t i = 1; i < mRecentTouches.size(); ++i) {
        const TTouch &last = mRecentTouches[i - 1], &next = mRecentTouches[i];
        // Movements of 10 and 20 pixels within the window give 30 / 100 = 0.3 pixels a
        // millisecond.
        if (next.time != last.time) velocity += Movement(last, next) / float(kRecentMs);
    }
    return velocity;
}

// A window 1500 wide in one of 1000 has 500 pixels to travel, so a pixel is 0.002 of the scroll;
// an axis that fits gets 0 and does not scroll.
TVec2 TSwipeGesture::CalculateScrollSpeedFromWindowSizes(const TPoint& inner, const TPoint& outer) {
    return {inner.x > outer.x ? 1.0f / float(inner.x - outer.x) : 0,
            inner.y > outer.y ? 1.0f / float(inner.y - outer.y) : 0};
}

} // namespace OV51
