/*
 * Moves a window with made-up touches on a clock set by hand and checks where it stops. Touch
 * sends one phase through the touch manager to the gesture, Drag strings several together, and
 * RunFrames runs the platform's tasks so that a fling can coast. The fixture itself counts the
 * events that report rest. X is the content's left edge and stays between 400 - 600 = -200 and 0.
 */
#include "engine/app/event_manager.h"
#include "engine/app/swipe_position_gesture.h"
#include "engine/app/touch_manager.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/core/task.h"
#include "engine/windows/window.h"
#include "tests/support/engine_services.h"

#include <gtest/gtest.h>

#include <optional>

using namespace OV51;

namespace {

uint32_t gNow = 0;

// A content of 600 x 400 in a container of 400 x 400, moved by touches that go through the touch manager.
class Swipe : public testing::Test, private TEventHandler {
protected:
    void SetUp() override {
        gNow = 1000;
        qkSetTimeSource([] { return gNow; });
        TEventManager::Create();
        TEventManager::GetInstance()->RegisterEventHandler(this, TEventManager::kSwipeAtRest);
        container.SetWindowSize(400, 400);
        content = new TWindow;
        content->SetWindowSize(600, 400);
        // The container takes the content over, so the raw pointer is for looking only.
        container.AdoptChild(content);
    }
    void TearDown() override { qkSetTimeSource(nullptr); }
    void HandleEvent(const TEvent&) override { ++rests; }

    void MakeGesture(float decay) { gesture.emplace(content, nullptr, decay, TVec2(1e30f, 1e30f)); }
    void Touch(int phase, int x) {
        TEvent::TTouchList touches;
        touches.PushBack({1, gNow, phase, x, 50});
        TTouchManager::GetInstance()->ProcessTouches(touches);
    }
    // Several movements of 10 ms each, and the release.
    void Drag(int from, int step, int steps, int end = TEvent::kEnded) {
        Touch(TEvent::kBegan, from);
        for (int i = 1; i <= steps; ++i) {
            gNow += 10;
            Touch(TEvent::kMoved, from + step * i);
        }
        Touch(end, from + step * steps);
    }
    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            gNow += 16;
            platform.GetTaskList()->DoAll(TTask::kUpdate);
            // The clock stands still between the two updates, so every frame also tries an update
            // for which no time has passed.
            platform.GetTaskList()->DoAll(TTask::kUpdate);
            platform.GetTaskList()->DoAll(TTask::kDraw);
        }
    }
    int X() const { return content->GetWindowRect().left; }

    // Declared first and so destroyed last, after the windows and the gesture that use the
    // services.
    TEngineServices services;
    TPlatform& platform = *TPlatform::GetInstance();
    TWindow container;
    TWindow* content = nullptr;
    std::optional<TSwipePositionGesture> gesture;
    int rests = 0;
};

} // namespace

TEST_F(Swipe, TheContentFollowsTheFingerToItsEnds) {
    MakeGesture(0);
    Drag(300, -1, 50);
    EXPECT_EQ(X(), -50);
    EXPECT_EQ(content->GetWindowRect().top, 0);
    // From -50 this would lead to -350, and the next drag from -200 to 100; both stop at the
    // content's ends.
    Drag(300, -10, 30);
    EXPECT_EQ(X(), -200);
    Drag(300, 15, 20);
    EXPECT_EQ(X(), 0);
    RunFrames(5);
    EXPECT_EQ(rests, 0);
}

TEST_F(Swipe, AFlingSlowsDownAndRests) {
    MakeGesture(0.01f);
    Drag(300, -10, 5); // 0.5 pixels a millisecond
    EXPECT_EQ(X(), -50);
    RunFrames(3);
    const int early = X();
    // Three frames are 48 ms, in which the initial speed would give 24 pixels at most; more than
    // 15 must be done by now.
    EXPECT_LT(early, -65);
    RunFrames(300);
    EXPECT_LT(X(), early);
    EXPECT_GT(X(), -125);
    EXPECT_EQ(rests, 1);
}

TEST_F(Swipe, ASlowFlingMovesByPartsOfAPixel) {
    MakeGesture(0.001f);
    Drag(300, -1, 2); // 0.02 pixels a millisecond, a third of a pixel a frame
    RunFrames(1000);
    // The drag itself gives only -2, so at least 16 pixels come from steps of a third of a pixel.
    // Rounding each frame's step to whole pixels would lose them all.
    EXPECT_LE(X(), -18);
    EXPECT_EQ(rests, 1);
}

TEST_F(Swipe, ANewFingerStopsAFling) {
    MakeGesture(0.001f);
    Drag(300, -10, 5);
    RunFrames(2);
    Touch(TEvent::kBegan, 100);
    const int stopped = X();
    RunFrames(10);
    EXPECT_EQ(X(), stopped);
    Touch(TEvent::kEnded, 100); // the earlier finger's speed is not this one's
    RunFrames(10);
    EXPECT_EQ(X(), stopped);
    // The new finger ends the fling, and its own release without a movement adds no second rest.
    EXPECT_EQ(rests, 1);
}

TEST_F(Swipe, ACancelledDragRestsAndTheNextOneScrolls) {
    MakeGesture(0.01f);
    Drag(300, -10, 5, TEvent::kCancelled);
    // A cancelled drag keeps its place and doesn't coast, yet it reports rest once.
    RunFrames(10);
    EXPECT_EQ(X(), -50);
    EXPECT_EQ(rests, 1);
    Touch(TEvent::kBegan, 300);
    Touch(TEvent::kMoved, 290);
    TTouchManager::GetInstance()->InvalidateAllTouches(); // as when the program loses the focus
    EXPECT_FALSE(gesture->IsActive());
    Drag(300, -10, 1, TEvent::kCancelled);
    // From -50, the drag that was broken off gave 10 pixels and this one another 10.
    EXPECT_EQ(X(), -70);
}

TEST_F(Swipe, AGestureMayDieWhileItCoasts) {
    MakeGesture(0.001f);
    Drag(300, -10, 5);
    // The frames that follow must no longer reach the destroyed gesture, so there is neither a
    // movement nor a report of rest.
    gesture.reset();
    RunFrames(5);
    EXPECT_EQ(X(), -50);
    EXPECT_EQ(rests, 0);
}
