#pragma once

#include "engine/platform/gl_view_controller.h"
#include "engine/platform/keyboard_controller.h"

namespace OV51 {

// What the run loop tells the program. engine/app/ answers.
class TApplication {
public:
    virtual ~TApplication() = default;

    virtual bool ApplicationDidFinishLaunching() = 0; // false: it cannot run
    virtual void ApplicationDidBecomeActive() = 0;
    virtual void ApplicationWillResignActive() = 0;
    virtual void ApplicationDidReceiveMemoryWarning() = 0;
    virtual void ApplicationWasUncovered() = 0; // the window's picture is gone, or of another size
    virtual void ApplicationWillTerminate() = 0;

    virtual void SendEvent(const TEvent& event) = 0;
    virtual int  GetMsUntilTick() const = 0; // -1: none is due until something happens
    virtual void Tick() = 0;

    virtual void RequestExit(int code) = 0;
    virtual bool IsExitRequested() const = 0;
    virtual int  GetExitCode() const = 0;
};

// The one loop over the system's events. It sleeps in the wait for them until the next tick is due, and tells
// the application what happened. Closing the window, Ctrl-C and a termination signal ask it to exit.
class TRunLoop {
public:
    explicit TRunLoop(TApplication& application);
    ~TRunLoop();
    TRunLoop(const TRunLoop&) = delete;
    TRunLoop& operator=(const TRunLoop&) = delete;

    int Run(); // from launch to termination; the exit code

    // The same in steps, for whoever keeps the time himself
    bool Launch();
    // All that are there; waits for the first (-1: for ever) when none is
    void DispatchEvents(int waitMs = 0);
    int  Terminate();

private:
    void SetActive(bool active);
    void SwitchFullScreen(bool isHeld);

    TApplication&       mApplication;
    TGLViewController   mViewController;
    TKeyboardController mKeyboard;
    bool                mActive = false;
};

} // namespace OV51
