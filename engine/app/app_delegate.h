#pragma once

#include "engine/app/app_controller.h"
#include "engine/core/event.h"
#include "engine/platform/game.h"
#include "engine/platform/run_loop.h"

#include <memory>
#include <vector>

namespace OV51 {

class TDisplay;
class TEngine;

// The one root: it owns the display, the engine with its services and the game with its own, in this order, and they
// end in reverse. It leads them through the program's life as the run loop tells it: launch, start-up over the first
// ticks (services first, then the game), activation, notices, termination. Everything on the main thread.
class TAppDelegate : public TApplication {
public:
    explicit TAppDelegate(TMakeGame makeGame, const str& commandLine = str());
    ~TAppDelegate() override;

    bool ApplicationDidFinishLaunching() override;
    void ApplicationDidBecomeActive() override;
    void ApplicationWillResignActive() override;
    void ApplicationDidReceiveMemoryWarning() override;
    void ApplicationWasUncovered() override;
    void ApplicationWillTerminate() override;

    // These may come before start-up is complete; they are then delivered right behind its event. Other events
    // of that time are dropped.
    void ApplicationHandleOpenURL(const str& url);
    void ApplicationOpenURL(const str& url); // from another application
    void ApplicationDidReceiveLocalNotification();

    void SendEvent(const TEvent& event) override;
    int  GetMsUntilTick() const override;
    void Tick() override;
    void RequestExit(int code) override;
    bool IsExitRequested() const override;
    int  GetExitCode() const override;

    // For the frame timer
    bool ContinueInitialization(); // one step of start-up a call; true once it is complete
    void RunFrame(float seconds);

private:
    const TMakeGame                 mMakeGame;
    const str                       mCommandLine;
    std::unique_ptr<TDisplay>       mDisplay;
    std::unique_ptr<TEngine>        mEngine;
    std::unique_ptr<TGame>          mGame;
    std::unique_ptr<TAppController> mAppController;
    std::vector<TEvent>             mWaitingEvents;
    bool                            mApplicationActive = false;
    bool                            mStartupComplete = false;
    bool                            mExitRequested = false; // before the platform data can keep it
    int                             mExitCode = 0;
    uint32_t                        mTimeOfLastPurge = 0;
};

} // namespace OV51
