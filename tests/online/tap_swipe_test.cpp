/*
 * Plays one finger through the touch manager and checks whether the window is tapped or scrolled.
 * TTapSwipeGesture turns touches into mouse calls on the window and works with the
 * TSwipePositionGesture that moves it. The window notes each call as a letter, so a gesture reads
 * as one string: du is a tap, and a final l means that the press was taken back.
 */
#include "engine/core/system.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/online/tap_swipe_gesture.h"
#include "tests/support/engine_services.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Writes down what it hears: d, m, u and l.
class TListener : public TWindow {
public:
    bool OnMouseDown(const TPoint& point) override {
        mHeard += 'd';
        mPoint = point;
        return mTakes;
    }
    // The comma appends the letter first and then returns true.
    bool OnMouseMove(const TPoint&) override { return mHeard += 'm', true; }
    bool OnMouseUp(const TPoint&) override { return mHeard += 'u', true; }
    void OnMouseLeave() override { mHeard += 'l'; }

    std::string mHeard;
    TPoint      mPoint;
    bool        mTakes = true;
};

// A window of 100 x 300 in one of 100 x 100, which stands at (50, 50)
class TapSwipe : public testing::Test {
protected:
    TapSwipe() {
        TPlatform::SetConfig("scaling_disabled", "1");
        auto* modal = new TModalWindow;
        TWindowManager::GetInstance()->PushModal(modal);
        modal->SetWindowSize(500, 500);
        auto* container = new TWindow;
        modal->AdoptChild(container);
        container->SetWindowPos(50, 50);
        container->SetWindowSize(100, 100);
        // The window is three times as high as its container, which leaves 200 to scroll. The
        // fixture keeps a plain pointer and the container adopts the window.
        container->AdoptChild(mWindow = new TListener);
        mWindow->SetWindowSize(100, 300);
        SetUpGesture(false);
    }
    ~TapSwipe() override { TPlatform::SetConfig("scaling_disabled", "0"); }
    // Both gestures are replaced together, because the tap gesture is built on the swipe gesture
    // it is given.
    void SetUpGesture(bool restricted) {
        mSwipe = std::make_shared<TSwipePositionGesture>(mWindow, nullptr, 0.004f, TVec2(1e9f, 1e9f));
        mGesture = std::make_shared<TTapSwipeGesture>(mWindow, mSwipe, restricted);
    }
    // One finger's way down the screen, a sample every 10 ms or as told; gives what the window heard.
    std::string Play(std::vector<int> ys, int last = TEvent::kEnded, uint32_t step = 10) {
        // Cleared at the start, so the result covers this gesture alone. ys must hold at least one
        // value.
        mWindow->mHeard.clear();
        const auto touch = [&](int phase, int y) {
            // mTime runs on from one gesture to the next, so a later touch is not dated before an
            // earlier one. x is 60, ten to the right of the container's edge.
            TTouchManager::GetInstance()->ProcessTouches({{1, mTime += step, phase, 60, y}});
        };
        touch(TEvent::kBegan, ys[0]);
        for (size_t i = 1; i < ys.size(); ++i) touch(TEvent::kMoved, ys[i]);
        // The last sample repeats the last position, so lifting the finger adds no way of its own.
        touch(last, ys.back());
        return mWindow->mHeard;
    }

    TEngineServices                        mServices;
    TListener*                             mWindow = nullptr;
    std::shared_ptr<TSwipePositionGesture> mSwipe;
    std::shared_ptr<TTapSwipeGesture>      mGesture;
    uint32_t                               mTime = 100000;
};

} // namespace

TEST_F(TapSwipe, ATapMayTremble) {
    EXPECT_EQ(Play({100, 105, 109}), "dmmu");
    // The window hears the point in its own coordinates: (60, 100) less the container's (50, 50).
    // The nine pixels of trembling did not scroll it.
    EXPECT_EQ(mWindow->mPoint, (TPoint{10, 50}));
    EXPECT_EQ(mWindow->GetWindowRect().top, 0);
}

TEST_F(TapSwipe, ASwipeIsNoTapAndScrolls) {
    const std::string heard = Play({140, 120, 100, 80, 60});
    EXPECT_EQ(heard.find('u'), std::string::npos);
    EXPECT_EQ(heard.back(), 'l');
    // The window has followed the finger's whole way from 140 to 60.
    EXPECT_EQ(mWindow->GetWindowRect().top, -80);
    EXPECT_EQ(Play({100}), "du"); // and the next one is a tap again
}

TEST_F(TapSwipe, ACancelledFingerPressesNothing) {
    EXPECT_EQ(Play({100}, TEvent::kCancelled), "dl");
    EXPECT_EQ(Play({100}), "du");
    // A cancelled swipe ends in l too, and each cancelled gesture must leave the next one able to
    // tap.
    EXPECT_EQ(Play({140, 100, 80}, TEvent::kCancelled).back(), 'l');
    EXPECT_EQ(Play({100}), "du");
}

TEST_F(TapSwipe, SamplesOfTheSameMomentAreHarmless) {
    // With a step of 0 no time passes between samples, so a speed would be a distance divided by
    // zero. The normal swipe that follows must still be recognised.
    EXPECT_NE(Play({140, 120, 100, 80}, TEvent::kEnded, 0), "");
    EXPECT_EQ(Play({140, 120, 100, 80}).find('u'), std::string::npos); // the speed is still a number
}

TEST_F(TapSwipe, WhatTheWindowRefusesIsForOthers) {
    mWindow->mTakes = false;
    // Once the window refuses the press it hears nothing more of that finger, neither moves nor
    // release.
    EXPECT_EQ(Play({140, 100}), "d");
    mWindow->mTakes = true;
    EXPECT_EQ(Play({100}), "du");
    mWindow->SetFlag(TWindow::kEnabled, false);
    EXPECT_EQ(Play({100}), "");
    mWindow->SetFlag(TWindow::kEnabled, true);
    // 400 lies well below the container, which ends at 150. The unrestricted gesture takes the
    // touch all the same.
    EXPECT_EQ(Play({400}), "du"); // wherever it is...
    SetUpGesture(true);
    EXPECT_EQ(Play({400}), ""); // ...unless restricted
    // With another modal window on top, even a touch inside the container must not get through.
    TWindowManager::GetInstance()->PushModal(new TModalWindow);
    EXPECT_EQ(Play({100}), "");
}
