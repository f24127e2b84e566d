/*
 * Drags and flings a scrolling window and checks where its content lies and how often it reports
 * that it has come to rest. Open() shows the content and then puts sNow in place of the engine's
 * clock, after which Wait() moves the time and runs the tasks by hand, so that speeds do not
 * depend on the machine. The fixture is itself the listener for the resting event and counts in
 * rests. The later tests open dialogs of their own, keep the engine's clock and let the driver run
 * whole frames.
 */
#include "engine/app/event_manager.h"
#include "engine/app/swipe_window.h"
#include "engine/core/system.h"
#include "engine/core/task.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/slider.h"
#include "engine/windows/window_manager.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

uint32_t sNow = 0;

// The real program with a content of 600 x 400 in a window of 400 x 400. Once it is open nothing is drawn any more:
// only touches arrive, and the clock and the tasks go on.
class Swipe : public testing::Test, private TEventHandler {
protected:
    // The driver is a member and so is built before this body runs, which means the event manager
    // belongs to a running program.
    Swipe() { TEventManager::GetInstance()->RegisterEventHandler(this, TEventManager::kSwipeAtRest); }
    // Quits while the listener is still whole: members and bases are destroyed only after this
    // body.
    ~Swipe() override { game.Quit(); }
    void HandleEvent(const TEvent&) override { ++rests; }

    void Open(const std::string& decay) {
        game.RunLua("DoModalString[[MakeDialog{ Window{ w = 400, h = 400,"
                    "ScrollingWindow{ name = 'content', w = 600, h = 400, decay = " +
                    decay + " } } }]]");
        ASSERT_TRUE(game.RunUntil([this] { return Content() != nullptr; }, 5));
        // The hand-made clock takes over at the current time, so that the change of source makes
        // no jump that a fling could count as elapsed time.
        sNow = qkGetMilliseconds();
        qkSetTimeSource([] { return sNow; });
    }
    void Wait(int ms) {
        // Time goes in steps of 10 ms, and a remainder counts as a full step: Wait(15) advances by
        // 20.
        for (; ms > 0; ms -= 10) {
            sNow += 10;
            for (const auto context : {TTask::kUpdate, TTask::kUpdate, TTask::kDraw})
                TPlatform::GetInstance()->GetTaskList()->DoAll(context);
        }
    }
    TWindow* Content() const {
        return TWindowManager::GetInstance()->GetTopModalWindow()->GetChildWindow("content");
    }
    int  X() const { return Content()->GetWindowRect().left; }
    // Moves the finger by step pixels each 10 ms and leaves it down, so the caller decides how the
    // drag ends.
    void Drag(int from, int step, int steps) {
        game.Press(from, 50);
        for (int i = 1; i <= steps; ++i) {
            Wait(10);
            game.Move(from + step * i, 50);
        }
    }

    TGameDriver game{TestsFolder() + "/bundle"};
    int         rests = 0;
};

} // namespace

TEST_F(Swipe, TheContentFollowsTheFingerToItsEnds) {
    Open("0");
    Drag(300, -1, 50);
    EXPECT_EQ(X(), -50);
    game.Release();
    Drag(300, -10, 30);
    game.Release();
    // The drag would lead from -50 to -350, but 400 pixels of window over 600 of content leave
    // -200 as the furthest place.
    EXPECT_EQ(X(), -200);
    Drag(300, 15, 20);
    game.Release();
    Wait(50);
    // From -200 a drag of 300 would give 100; the content stops at its other end.
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(Content()->GetWindowRect().top, 0);
    EXPECT_EQ(rests, 0);
}

TEST_F(Swipe, AFlingSlowsDownAndRests) {
    Open("0.01");
    Drag(300, -5, 10); // 0.5 pixels a millisecond
    game.Release();
    EXPECT_EQ(X(), -50);
    Wait(50);
    const int early = X();
    // The release was at -50. At 0.5 pixels a millisecond, 50 ms without slowing would reach -75,
    // so more than 15 of those 25 pixels are asked for.
    EXPECT_LT(early, -65);
    Wait(3000);
    EXPECT_LT(X(), early);
    // Well short of the end at -200, which shows that the fling slowed down by itself and was not
    // stopped by the edge.
    EXPECT_GT(X(), -125);
    EXPECT_EQ(rests, 1);
}

TEST_F(Swipe, ASlowFlingMovesByPartsOfAPixel) {
    Open("0.001");
    Drag(300, -1, 2); // a fifth of a pixel a frame
    game.Release();
    Wait(10000);
    // The drag accounts for 2 pixels, the other 16 must come from coasting. That begins at 0.1
    // pixels a millisecond, one pixel per step of 10 ms, and gets slower, so cutting off fractions
    // at each step would lose the movement.
    EXPECT_LE(X(), -18);
    EXPECT_EQ(rests, 1);
}

TEST_F(Swipe, ANewFingerStopsAFling) {
    Open("0.001");
    Drag(300, -5, 10);
    game.Release();
    Wait(20);
    game.Press(100, 50);
    const int stopped = X();
    Wait(100);
    EXPECT_EQ(X(), stopped);
    game.Release(); // the earlier finger's speed is not this one's
    Wait(100);
    EXPECT_EQ(X(), stopped);
    // The new finger ends the fling, which is the one rest; its own release must not report
    // another.
    EXPECT_EQ(rests, 1);
}

TEST_F(Swipe, LosingTheFocusEndsADragAndTheNextOneScrolls) {
    Open("0.01");
    Drag(300, -5, 10);
    // The finger is still down here. Losing the focus must end the drag where it is, with one rest
    // and no fling from the speed so far.
    game.SetActive(false);
    EXPECT_EQ(rests, 1);
    game.SetActive(true);
    Wait(100);
    EXPECT_EQ(X(), -50);
    Drag(300, -5, 2);
    EXPECT_EQ(X(), -60);
}

TEST_F(Swipe, AWindowMayCloseWhileItCoasts) {
    Open("0.001");
    Drag(300, -5, 10);
    game.Release();
    Wait(20);
    game.RunLua("CloseWindow()");
    ASSERT_TRUE(game.RunUntil([this] { return !Content(); }, 1));
    // The tasks go on after the window has closed in mid-fling, and a fling cut off like this
    // reports no rest.
    Wait(100);
    EXPECT_EQ(rests, 0);
}

TEST_F(Swipe, TheCakeFollowsTheFingerFliesOnAndRests) {
    game.RunLua("DoModal('scripts/fling.lua')");
    game.RunFrames();
    const TWindow* table = TWindowManager::GetInstance()->GetTopModalWindow()->GetChildWindow("table");
    ASSERT_TRUE(table);
    game.Drag(300, 300, 500, 300, 5);
    EXPECT_GE(table->GetWindowRect().left, -600);
    ASSERT_TRUE(game.RunUntil([this] { return rests == 1; }, 2));
    EXPECT_GT(table->GetWindowRect().left, -500);
    // The picture is taken only after the rest was reported, when the table no longer moves.
    ExpectPicture(game.Capture(), "fling");
}

TEST_F(Swipe, OnlyAListThatTheFingerCanReachTakesIt) {
    game.RunLua(
        "DoModalString[[MakeDialog{ Window{ name = 'frame', w = 400, h = 400,"
        "ScrollingWindow{ name = 'content', w = 600, h = 400,"
        " Slider{ name = 'slider', x = 20, y = 200, w = 300, h = 40, value = 0.5 } } },"
        "Button{ name = 'over', x = 100, y = 30, w = 100, h = 50, command = function() pressed = true end },"
        "}]]");
    ASSERT_TRUE(game.RunUntil([this] { return Content() != nullptr; }, 5));
    TWindow* frame = Content()->GetParent();
    // Both ends of this drag are within the button, so it still counts as a press, and the content
    // beneath stays where it is.
    game.Drag(150, 50, 140, 50); // the button lies over it
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(game.AskLua("pressed"), "true");
    // A frame that is hidden, and then one that is disabled, must keep the drag from the content
    // inside it. Each flag is set again before the next round.
    for (const auto flag : {TWindow::kVisible, TWindow::kEnabled}) {
        frame->SetFlag(flag, false);
        game.Drag(300, 300, 250, 300);
        frame->SetFlag(flag, true);
    }
    EXPECT_EQ(X(), 0);
    game.Drag(170, 220, 120, 220); // over the slider: it must not jump to its end
    EXPECT_EQ(X(), -50);
    // The bound leaves room for a slider that follows the finger: 50 of its 300 pixels would take
    // 0.5 down to about 0.33.
    EXPECT_GT(Content()->GetChildWindow("slider")->GetCast<TSlider>()->GetValue(), 0.3f);
}

TEST_F(Swipe, TwoFingersThatLeaveAtOnceAreTwoTaps) {
    game.RunLua("taps = 0 DoModalString[[local function Count() taps = taps + 1 end"
                " MakeDialog{ Window{ w = 400, h = 400, ScrollingWindow{ name = 'content', w = 600, h = 400,"
                " Button{ w = 100, h = 100, command = Count } } },"
                " Button{ x = 500, w = 100, h = 100, command = Count } }]]");
    ASSERT_TRUE(game.RunUntil([this] { return Content() != nullptr; }, 5));
    TGLViewController* controller = TGLViewController::GetInstance();
    // Both fingers are handed over before one Flush(), so they begin together and end together.
    // Places are fractions of the 1024 x 768 screen: one finger is on the button at x 500, the
    // other on the one inside the scrolling content.
    for (const auto phase : {TEvent::kBegan, TEvent::kEnded}) {
        controller->Touch({0, 1}, phase, 550.f / 1024, 50.f / 768);
        controller->Touch({0, 2}, phase, 50.f / 1024, 50.f / 768);
        controller->Flush();
        game.RunFrames();
    }
    game.RunFrames(2);
    EXPECT_EQ(game.AskLua("taps"), "2");
}
