/*
 * Feeds made-up SDL events into the run loop and compares the text trace left by a recording
 * application with the expected one. In most tests the fixture launches the loop once, queues
 * events with its helpers and lets Heard dispatch them and take the trace. Time comes from a
 * counter the tests advance by hand, so waiting periods can be checked to the exact step. The last
 * two tests use applications of their own and call Run, to cover ending and waking the loop.
 */
#include "engine/platform/run_loop.h"

#include "engine/core/system.h"
#include "engine/network/main_thread_work.h"
#include "engine/render/display.h"
#include "tests/support/gl_test.h"

#include <SDL.h>

#include <csignal>
#include <thread>

using namespace OV51;

namespace {

// Writes down what the run loop tells it.
class TRecordingApplication : public TApplication {
public:
    bool ApplicationDidFinishLaunching() override { return Note("launch"), true; }
    void ApplicationDidBecomeActive() override { Note("active"); }
    void ApplicationWillResignActive() override { Note("inactive"); }
    void ApplicationDidReceiveMemoryWarning() override { Note("memory"); }
    void ApplicationWasUncovered() override { Note("uncovered"); }
    void ApplicationWillTerminate() override { Note("terminate"); }

    // Writes the type, then the value unless it is zero, then each touch as id:phase(x,y). In
    // these traces phase 0 is a finger going down, 1 a move, 2 a lift and 3 a touch cut short.
    void SendEvent(const TEvent& event) override {
        std::string line = std::to_string(event.type);
        if (event.value) line += " " + std::to_string(event.value);
        if (event.type == TEvent::kExtendedMouse)
            line += str::getFormatted(" at %d,%d", event.point.x, event.point.y).to_string();
        if (event.touches)
            for (const TEvent::TTouchInfo& touch : *event.touches)
                line +=
                    str::getFormatted(" %d:%d(%d,%d)", touch.id, touch.phase, touch.x, touch.y).to_string();
        Note(line);
    }
    // Zero makes a tick due at once, while -1 means none is due, so the loop can sleep until
    // something wakes it.
    int  GetMsUntilTick() const override { return mTicks ? 0 : -1; }
    void Tick() override {
        Note("tick");
        if (mOnTick) mOnTick();
    }
    void RequestExit(int code) override {
        mExit = true;
        mCode = code;
    }
    bool IsExitRequested() const override { return mExit; }
    int  GetExitCode() const override { return mCode; }

    // Empties the trace as it hands it over, so each check sees only what came since the last one.
    std::vector<std::string> Taken() { return std::exchange(mTrace, {}); }

    bool                  mTicks = true;
    std::function<void()> mOnTick;

private:
    void Note(const std::string& line) { mTrace.push_back(line); }

    std::vector<std::string> mTrace;
    bool                     mExit = false;
    int                      mCode = 0;
};

class RunLoop : public TDrawingTest {
protected:
    using TTrace = std::vector<std::string>;

    // The clock is replaced before launch so that the loop never sees real time. Launching leaves
    // lines of its own in the trace, which are thrown away here so that tests start from an empty
    // one.
    RunLoop() {
        qkSetTimeSource([] { return sNow; });
        mLoop.Launch();
        mLoop.DispatchEvents();
        mApplication.Taken();
    }
    ~RunLoop() override { qkSetTimeSource(nullptr); }

    // Positions are fractions of the window, as SDL reports touches. With the 320 by 240 view used
    // here, 0.5 and 0.5 arrive as 160,120.
    void Finger(int type, int finger, float x, float y) {
        SDL_Event event = {};
        event.type = uint32_t(type);
        event.tfinger.touchId = 0;
        event.tfinger.fingerId = finger;
        event.tfinger.x = x;
        event.tfinger.y = y;
        SDL_PushEvent(&event);
    }
    void Mouse(int type, int button, int x, int y) {
        SDL_Event event = {};
        event.type = uint32_t(type);
        event.button.windowID = SDL_GetWindowID(SDL_GL_GetCurrentWindow());
        if (type == SDL_MOUSEMOTION) {
            event.motion.windowID = SDL_GetWindowID(SDL_GL_GetCurrentWindow());
            event.motion.x = x;
            event.motion.y = y;
        } else {
            event.button.button = uint8_t(button);
            event.button.x = x;
            event.button.y = y;
        }
        SDL_PushEvent(&event);
    }
    void Window(int what) {
        SDL_Event event = {};
        event.type = SDL_WINDOWEVENT;
        event.window.event = uint8_t(what);
        SDL_PushEvent(&event);
    }
    void Key(int key, bool held = false) {
        SDL_Event event = {};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = key;
        event.key.repeat = held;
        SDL_PushEvent(&event);
    }
    TTrace Heard() {
        mLoop.DispatchEvents();
        return mApplication.Taken();
    }

    // Static because the time source is a lambda without captures. It carries on from test to
    // test, so tests should rely on differences, not on its value.
    static uint32_t       sNow;
    TRecordingApplication mApplication;
    TRunLoop              mLoop{mApplication};
};

uint32_t RunLoop::sNow = 1000;

// Neighbouring events of the same phase share one message as long as no finger appears twice.
// Finger 1 moves a second time, to 0,0, so that move needs a message of its own, and the lift is a
// new phase and starts another.
TEST_F(RunLoop, FingersThatMoveTogetherTravelTogether) {
    Finger(SDL_FINGERDOWN, 0, 0.5f, 0.5f);
    Finger(SDL_FINGERDOWN, 1, 0.25f, 0.5f);
    Finger(SDL_FINGERMOTION, 0, 0.75f, 0.5f);
    Finger(SDL_FINGERMOTION, 1, 0, 0.5f);
    Finger(SDL_FINGERMOTION, 1, 0, 0);
    Finger(SDL_FINGERUP, 0, 0.75f, 0.5f);
    EXPECT_EQ(Heard(), (TTrace{"14 1:0(160,120) 2:0(80,120)", "14 1:1(240,120) 2:1(0,120)", "14 2:1(0,0)",
                               "14 1:2(240,120)"}));
}

// A left drag reads as touch 1 going down, moving and lifting. Moving with no button held gives
// only the plain "6", and a right press and release together give a single line.
TEST_F(RunLoop, TheLeftMouseButtonIsAFingerTheRightOneTakesBack) {
    Mouse(SDL_MOUSEMOTION, 0, 5, 5);
    Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT, 5, 6);
    Mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_RIGHT, 5, 6);
    Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT, 10, 20);
    Mouse(SDL_MOUSEMOTION, 0, 30, 20);
    Mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT, 30, 20);
    EXPECT_EQ(Heard(), (TTrace{"6", "2 1 at 5,6", "14 1:0(10,20)", "14 1:1(30,20)", "14 1:2(30,20)"}));
}

TEST_F(RunLoop, IgnoredInputLeavesNothingPressed) {
    Finger(SDL_FINGERDOWN, 0, 0, 0);
    Heard();
    TGLViewController::GetInstance()->IgnoreInputEvents(true);
    Finger(SDL_FINGERMOTION, 0, 0.5f, 0);
    Finger(SDL_FINGERDOWN, 1, 0.5f, 0);
    Finger(SDL_FINGERUP, 0, 0.5f, 0);
    Key(SDLK_RETURN);
    // The held finger is ended once, at its latest place: 0.5 of 320 is 160. The new finger, the
    // lift and the key are dropped.
    EXPECT_EQ(Heard(), TTrace{"14 1:3(160,0)"});

    TGLViewController::GetInstance()->IgnoreInputEvents(false);
    // Input stays shut for 200 steps after it is allowed again: a press at 199 is dropped, and one
    // at 200 is heard.
    sNow += 199;
    Finger(SDL_FINGERDOWN, 2, 0, 0);
    EXPECT_EQ(Heard(), TTrace{});
    sNow += 1;
    Finger(SDL_FINGERDOWN, 2, 0, 0);
    EXPECT_EQ(Heard(), TTrace{"14 2:0(0,0)"});

    TPlatform::SetConfig(TPlatform::kUserInteractionEnabled, "0");
    Finger(SDL_FINGERDOWN, 3, 0, 0);
    EXPECT_EQ(Heard(), TTrace{});
    TPlatform::SetConfig(TPlatform::kUserInteractionEnabled, "1");

    TDisplay::GetInstance()->ClearAllInputEvents();
    // Clearing the input starts a shorter pause, of 50 steps: 49 is still too early.
    sNow += 49;
    Finger(SDL_FINGERDOWN, 3, 0, 0);
    EXPECT_EQ(Heard(), TTrace{});
    sNow += 1;
    Finger(SDL_FINGERDOWN, 3, 0, 0);
    EXPECT_EQ(Heard(), TTrace{"14 3:0(0,0)"});
}

// Typed text is split into characters, not bytes, so é gives the single code 233. Most keys give
// 7, 9 and 8 in turn, but Escape gives no 9. Its held repeat and F1 give nothing, and Backspace
// arrives as 127 instead of SDL's 8.
TEST_F(RunLoop, TypingGivesKeyEvents) {
    SDL_Event event = {};
    event.type = SDL_TEXTINPUT;
    strcpy(event.text.text, "aé");
    SDL_PushEvent(&event);
    Key(SDLK_RETURN);
    Key(SDLK_BACKSPACE);
    Key(SDLK_ESCAPE);
    Key(SDLK_ESCAPE, true);
    Key(SDLK_F1);
    EXPECT_EQ(Heard(), (TTrace{"7 97", "9 97", "8 97", "7 233", "9 233", "8 233", "7 13", "9 13", "8 13",
                               "7 127", "9 127", "8 127", "7 14", "8 14"}));
}

// Minimizing and losing focus both mean inactive, and regaining focus and being restored both mean
// active, so the second of each pair must add nothing.
TEST_F(RunLoop, FocusIsToldOnce) {
    Finger(SDL_FINGERDOWN, 0, 0, 0);
    Heard();
    Window(SDL_WINDOWEVENT_MINIMIZED);
    Window(SDL_WINDOWEVENT_FOCUS_LOST);
    Finger(SDL_FINGERUP, 0, 0, 0); // its end was told with the focus
    Window(SDL_WINDOWEVENT_FOCUS_GAINED);
    Window(SDL_WINDOWEVENT_RESTORED);
    EXPECT_EQ(Heard(), (TTrace{"inactive", "active"}));
}

TEST_F(RunLoop, ATerminationSignalEndsItInOrder) {
    for (const int signal : {SIGTERM, SIGINT}) {
        TRecordingApplication application;
        // The signal arrives during the only tick. With no further tick due, the loop must notice
        // it without one, and still tell the application to terminate before Run returns.
        application.mOnTick = [&] {
            application.mTicks = false; // from here on it sleeps in the wait for events
            std::raise(signal);
        };
        EXPECT_EQ(TRunLoop(application).Run(), 0);
        EXPECT_EQ(application.Taken(), (TTrace{"launch", "active", "tick", "terminate"}));
    }
}

TEST_F(RunLoop, WorkOfOtherThreadsWakesItFromItsSleep) {
    TRecordingApplication application;
    std::thread           other;
    std::thread::id       doneOn;
    // This must run only once: assigning to a thread that has not been joined would end the
    // program. Turning ticks off first ensures that.
    application.mOnTick = [&] {
        application.mTicks = false; // as when the program is inactive
        other = std::thread([&] {
            RunOnMainThread([&] {
                doneOn = std::this_thread::get_id();
                application.RequestExit(0);
            });
        });
    };
    TRunLoop(application).Run();
    // Run returns only after the posted work has asked for the exit, so doneOn is set by now. The
    // thread must still be joined before it is destroyed.
    other.join();
    EXPECT_EQ(doneOn, std::this_thread::get_id());
}

} // namespace
