/*
 * Carries a game from launch through a two-step start-up, activation and events to termination, as
 * the run loop calls for it. The first call of ContinueInitialization makes the engine, the second
 * the game, and after that it just answers true. Events reach the engine only while
 * mStartupComplete is set, which is from the end of start-up until termination begins.
 * ApplicationDidFinishLaunching has to succeed before any tick, since the later steps rely on the
 * display and the controller that it makes.
 */
#include "engine/app/app_delegate.h"

#include "engine/app/engine.h"
#include "engine/platform/bundle.h"
#include "engine/platform/splash_view_controller.h"
#include "engine/render/display.h"
#include "engine/render/images/image_files.h"

namespace OV51 {

namespace {

TEvent MakeEvent(TEvent::EType type, int value = 0, const str& text = str()) {
    TEvent event;
    event.type = type;
    event.value = value;
    event.text = text;
    return event;
}

} // namespace

TAppDelegate::TAppDelegate(TMakeGame makeGame, const str& commandLine)
    : mMakeGame(std::move(makeGame))
    , mCommandLine(commandLine) {}

TAppDelegate::~TAppDelegate() = default;

bool TAppDelegate::ApplicationDidFinishLaunching() {
    mDisplay = TDisplay::CreateInstance();
    if (!mDisplay) return false;
    TPicture  icon;
    const str file = TBundle::GetInfo("CFBundleIconFile");
    if (!file.empty() && EzPngLoadImage("::" + file, &icon)) mDisplay->SetWindowIcon(icon);
    // The splash stays the frame drawer until the game step of ContinueInitialization puts the
    // platform data in its place.
    mDisplay->SetFrameDrawer([splash = SplashViewController()] { splash.Draw(); });
    mDisplay->Redraw();
    mAppController = std::make_unique<TAppController>(*this);
    return true;
}

bool TAppDelegate::ContinueInitialization() {
    if (!mEngine) {
        // By now the desktop has given the window its place and size, and the next frame is a while off.
        mDisplay->Redraw();
        mEngine = std::make_unique<TEngine>(mCommandLine);
        // Start-up is not complete yet: returning here lets the run loop turn once between the two
        // long steps.
        return false;
    }
    if (!mGame) {
        TPlatformData& data = mEngine->GetData();
        // The drawer keeps a reference into the engine, so nothing may draw once mEngine is reset;
        // termination ends the display right after it.
        mDisplay->SetFrameDrawer([&data] { data.HandleFrameDraw(); });
        {
            const TGLContextScope context;
            mGame = mMakeGame();
        }
        data.mGame = mGame.get();
        data.HandleAppStartup(mCommandLine);
        // Set before the next line, because SendEvent would drop kStartupComplete while the flag
        // is false. The events kept from earlier follow in the order of their arrival.
        mStartupComplete = true;
        SendEvent(MakeEvent(TEvent::kStartupComplete, 1));
        for (const TEvent& event : std::exchange(mWaitingEvents, {})) SendEvent(event);
        if (mApplicationActive) ApplicationDidBecomeActive(); // it came too early to be told
    }
    return true;
}

void TAppDelegate::RunFrame(float seconds) {
    mEngine->GetData().HandleFrameUpdate(seconds);
}

void TAppDelegate::SendEvent(const TEvent& event) {
    if (mStartupComplete) {
        mEngine->GetData().SendEvent(event);
    } else if (event.type == TEvent::kHandleURL || event.type == TEvent::kOpenURL ||
               event.type == TEvent::kLocalNotification) {
        mWaitingEvents.push_back(event);
    }
}

void TAppDelegate::ApplicationDidBecomeActive() {
    mApplicationActive = true;
    if (!mStartupComplete) return;
    mDisplay->SetDisplayMode(mDisplay->GetDisplayMode());
    SendEvent(MakeEvent(TEvent::kActivate, 1));
    mEngine->PauseAllSounds(false);
    mAppController->SetActive(true);
}

void TAppDelegate::ApplicationWillResignActive() {
    // Clearing the flag even during start-up keeps ContinueInitialization from replaying an
    // activation that is already over. A second resignation in a row ends at the next line.
    const bool wasActive = std::exchange(mApplicationActive, false);
    if (!mStartupComplete || !wasActive) return;
    TTouchManager::GetInstance()->InvalidateAllTouches();
    TEvent cancel = MakeEvent(TEvent::kTouch);
    cancel.touches = std::make_shared<TEvent::TTouchList>();
    // One entry stands for all touches. It goes out ahead of kActivate 0, so the game sees its
    // touches end before it hears that it is inactive.
    cancel.touches->push_back(
        {TEvent::kAllTouches, TPlatformData::GetMsSinceStart(), TEvent::kCancelled, 0, 0});
    SendEvent(cancel);
    mEngine->PauseAllSounds(true);
    mAppController->SetActive(false);
    SendEvent(MakeEvent(TEvent::kActivate, 0));
    // What the game then opens for the absent player, such as a pause board, is built by scripts over some frames.
    constexpr int kLastFrames = 3;
    for (int i = 0; i < kLastFrames; ++i) RunFrame(0);
}

void TAppDelegate::ApplicationDidReceiveMemoryWarning() {
    constexpr uint32_t kBetweenPurgesMs = 2000;
    const uint32_t     now = TPlatformData::GetMsSinceStart();
    // Unsigned subtraction stays right when the clock wraps: with a last purge at 4294967000 and
    // now at 1800 the difference is 2096, so the caches are freed. Warnings in quicker succession
    // free nothing, but each still sends kLowMemory.
    if (now - mTimeOfLastPurge > kBetweenPurgesMs) {
        mTimeOfLastPurge = now;
        if (mEngine) mEngine->FreeCaches();
    }
    SendEvent(MakeEvent(TEvent::kLowMemory));
}

// While frames run, the next one is near enough.
void TAppDelegate::ApplicationWasUncovered() {
    if (mDisplay && !(mStartupComplete && mApplicationActive)) mDisplay->Redraw();
}

void TAppDelegate::ApplicationHandleOpenURL(const str& url) {
    SendEvent(MakeEvent(TEvent::kHandleURL, 0, url));
}
void TAppDelegate::ApplicationOpenURL(const str& url) {
    SendEvent(MakeEvent(TEvent::kOpenURL, 0, url));
}
void TAppDelegate::ApplicationDidReceiveLocalNotification() {
    SendEvent(MakeEvent(TEvent::kLocalNotification));
}

void TAppDelegate::ApplicationWillTerminate() {
    // The code must be fetched first: once mExitRequested is set, GetExitCode answers from
    // mExitCode alone, and the engine's own code would be lost with the engine.
    mExitCode = GetExitCode();
    mExitRequested = true;
    if (mStartupComplete) mEngine->GetData().HandleAppShutdown();
    mStartupComplete = false;
    {
        const TGLContextScope context;
        // The game goes before the engine whose services it uses, and within a context scope, just
        // as it was made.
        mGame.reset();
    }
    mEngine.reset();
    mDisplay.reset();
}

int TAppDelegate::GetMsUntilTick() const {
    return mAppController ? mAppController->GetMsUntilTick() : -1;
}
void TAppDelegate::Tick() {
    mAppController->FrameTimerFired();
}

void TAppDelegate::RequestExit(int code) {
    mExitRequested = true;
    mExitCode = code;
}

bool TAppDelegate::IsExitRequested() const {
    return mExitRequested || (mEngine && mEngine->GetData().mExitRequested);
}

int TAppDelegate::GetExitCode() const {
    // A code given to RequestExit wins over the one in the platform data. Without an engine the
    // answer is mExitCode, which starts at 0.
    return mExitRequested || !mEngine ? mExitCode : mEngine->GetData().mExitCode;
}

} // namespace OV51
