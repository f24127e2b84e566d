/*
 * Gives a finger an id while it is down, turns its place into game coordinates and gathers touches
 * in mPending until Flush sends them. mTouches decides what gets through: a finger enters it with
 * an accepted begin, and moves and ends of a finger not in it are dropped. Mouse events go out at
 * once, without the gathering. Both ways ask Accepts, which weighs the configuration, the ignoring
 * with its pause, and the time of the last clearing.
 */
#include "engine/platform/gl_view_controller.h"

#include "engine/core/platform_data.h"
#include "engine/render/display.h"

namespace OV51 {

namespace {
constexpr uint32_t kClearedMs = 50; // what arrives this soon after clearing was on its way before
constexpr uint32_t kResumeMs = 200;
} // namespace

TGLViewController::TGLViewController(TSendEvent send)
    : mSend(std::move(send)) {}

void TGLViewController::Touch(TFinger finger, TEvent::EPhase phase, float x, float y) {
    const TDisplay* display = TDisplay::GetInstance();
    if (!display) return;
    const uint32_t now = TPlatformData::GetMsSinceStart();
    const bool     accepts = Accepts(now);
    auto           known = mTouches.find(finger);
    if (phase == TEvent::kBegan) {
        if (!accepts) return;
        // Id 0 is left out: after 4294967295 the counter goes to 1.
        if (++mLastId == 0) ++mLastId;
        known = mTouches.insert_or_assign(finger, mLastId).first;
    } else if (known == mTouches.end() || (!accepts && phase == TEvent::kMoved)) {
        return;
    }
    // Refused begins and moves have returned by now, so what is left is the end of a known touch.
    if (!accepts) phase = TEvent::kCancelled;

    const TPoint       point = display->WindowToGame(x, y);
    TEvent::TTouchInfo touch{known->second, now, phase, point.x, point.y};
    if (phase == TEvent::kEnded || phase == TEvent::kCancelled) mTouches.erase(known);

    // One event holds one kind of news, and of each finger only one.
    if (mPending.touches) {
        const auto goesWith = [&touch](const TEvent::TTouchInfo& other) {
            return other.phase == touch.phase && other.id != touch.id;
        };
        // Moves of fingers 1 and 2 share an event; a second move of finger 1, or an end of finger
        // 2, first sends what is gathered.
        if (!std::all_of(mPending.touches->begin(), mPending.touches->end(), goesWith)) Flush();
    }
    if (!mPending.touches) mPending.touches = std::make_shared<TEvent::TTouchList>();
    mPending.touches->push_back(touch);
}

void TGLViewController::Flush() {
    if (!mPending.touches) return;
    TEvent event;
    event.type = TEvent::kTouch;
    event.touches = std::move(mPending.touches);
    mPending.touches.reset();
    mSend(event);
}

void TGLViewController::RightClick(float x, float y) {
    SendMouse(TEvent::kExtendedMouse, TPlatform::kExtendedMouseCancel, x, y);
}

void TGLViewController::Hover(float x, float y) {
    if (mTouches.empty()) SendMouse(TEvent::kMouseHover, 0, x, y);
}

void TGLViewController::SendMouse(TEvent::EType type, int value, float x, float y) {
    const TDisplay* display = TDisplay::GetInstance();
    if (!display || !Accepts(TPlatformData::GetMsSinceStart())) return;
    TEvent event;
    event.type = type;
    event.value = value;
    event.point = display->WindowToGame(x, y);
    mSend(event);
}

void TGLViewController::ForgetTouches() {
    mTouches.clear();
    mPending.touches.reset();
}

void TGLViewController::IgnoreInputEvents(bool ignore) {
    // Only the step from ignoring to hearing starts the pause: at 1000 ms it sets 1200, so input
    // at 1199 is still refused.
    if (mIgnoring && !ignore) mResumeTime = TPlatformData::GetMsSinceStart() + kResumeMs;
    mIgnoring = ignore;
}

bool TGLViewController::IsIgnoringInput() const {
    return mIgnoring || (mResumeTime && int32_t(TPlatformData::GetMsSinceStart() - mResumeTime) < 0);
}

bool TGLViewController::Accepts(uint32_t now) const {
    // The display is used unchecked: Touch and SendMouse return before this when there is none.
    const uint32_t cleared = TDisplay::GetInstance()->GetInputClearedTime();
    return TPlatform::GetConfig(TPlatform::kUserInteractionEnabled, "1") != "0" && !IsIgnoringInput() &&
           (!cleared || now - cleared >= kClearedMs);
}

} // namespace OV51
