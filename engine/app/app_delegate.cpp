#include "engine/app/app_delegate.h"

#include "engine/app/touch_manager.h"
#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/platform/bundle.h"
#include "engine/platform/splash_view_controller.h"
#include "engine/render/display.h"
#include "engine/render/images/image_files.h"

namespace OV51 {

namespace {

constexpr uint32_t kCancelledTouch = 0xdadababa; // no finger has this id: it only says that all have gone

TEvent MakeEvent(TEvent::EType type, int value = 0, const str& text = str()) {
    TEvent event;
    event.type = type;
    event.value = value;
    event.text = text;
    return event;
}

} // namespace

TAppDelegate::TAppDelegate(std::unique_ptr<TBootstrapper> bootstrapper)
    : mBootstrapper(std::move(bootstrapper)) {}

TAppDelegate::~TAppDelegate() = default;

bool TAppDelegate::ApplicationDidFinishLaunching() {
    if (!mBootstrapper->CreateDisplay()) return false;
    if (TDisplay* display = TDisplay::GetInstance()) {
        TPicture  icon;
        const str file = TBundle::GetInfo("CFBundleIconFile");
        if (!file.empty() && EzPngLoadImage("::" + file, &icon)) display->SetWindowIcon(icon);
        display->SetFrameDrawer([splash = SplashViewController()] { splash.Draw(); });
        display->Redraw();
    }
    mAppController = std::make_unique<TAppController>(*this);
    return true;
}

bool TAppDelegate::ContinueInitialization() {
    if (mInitializationStage == 0) {
        // By now the desktop has given the window its place and size, and the next frame is a while off.
        if (TDisplay* display = TDisplay::GetInstance()) display->Redraw();
        mBootstrapper->AssembleServices();
        mInitializationStage = 1;
        return false;
    }
    if (mInitializationStage == 1) {
        TPlatformData* data = mBootstrapper->GetPlatformData();
        if (TDisplay* display = TDisplay::GetInstance())
            display->SetFrameDrawer([data] { data->HandleFrameDraw(); });
        data->HandleAppStartup();
        mInitializationStage = 2;
        mStartupComplete = true;
        SendEvent(MakeEvent(TEvent::kStartupComplete, 1));
        for (const TEvent& event : std::exchange(mWaitingEvents, {})) SendEvent(event);
        if (mApplicationActive) ApplicationDidBecomeActive(); // it came too early to be told
    }
    return true;
}

void TAppDelegate::RunFrame(float seconds) {
    mBootstrapper->GetPlatformData()->HandleFrameUpdate(seconds);
}

void TAppDelegate::SendEvent(const TEvent& event) {
    if (mStartupComplete) {
        mBootstrapper->GetPlatformData()->SendEvent(event);
    } else if (event.type == TEvent::kHandleURL || event.type == TEvent::kOpenURL ||
               event.type == TEvent::kLocalNotification) {
        mWaitingEvents.push_back(event);
    }
}

void TAppDelegate::ApplicationDidBecomeActive() {
    mApplicationActive = true;
    if (!mStartupComplete) return;
    if (TDisplay* display = TDisplay::GetInstance()) display->SetDisplayMode(display->GetDisplayMode());
    SendEvent(MakeEvent(TEvent::kActivate, 1));
    mBootstrapper->PauseAllSounds(false);
    mAppController->SetActive(true);
}

void TAppDelegate::ApplicationWillResignActive() {
    const bool wasActive = std::exchange(mApplicationActive, false);
    if (!mStartupComplete || !wasActive) return;
    TTouchManager::GetInstance()->InvalidateAllTouches();
    TEvent cancel = MakeEvent(TEvent::kTouch);
    cancel.touches = std::make_shared<TEvent::TTouchList>();
    cancel.touches->PushBack({kCancelledTouch, TPlatformData::GetMsSinceStart(), TEvent::kCancelled, 0, 0});
    SendEvent(cancel);
    mBootstrapper->PauseAllSounds(true);
    mAppController->SetActive(false);
    SendEvent(MakeEvent(TEvent::kActivate, 0));
}

void TAppDelegate::ApplicationDidReceiveMemoryWarning() {
    constexpr uint32_t kBetweenPurgesMs = 2000;
    const uint32_t     now = TPlatformData::GetMsSinceStart();
    if (now - mTimeOfLastPurge > kBetweenPurgesMs) {
        mTimeOfLastPurge = now;
        mBootstrapper->FreeCaches();
    }
    SendEvent(MakeEvent(TEvent::kLowMemory));
}

// While frames run, the next one is near enough.
void TAppDelegate::ApplicationWasUncovered() {
    TDisplay* display = TDisplay::GetInstance();
    if (display && !(mStartupComplete && mApplicationActive)) display->Redraw();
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
    mExitCode = GetExitCode();
    mExitRequested = true;
    if (mStartupComplete) mBootstrapper->GetPlatformData()->HandleAppShutdown();
    mStartupComplete = false;
    mBootstrapper->DestroyServices();
    mBootstrapper->DestroyDisplay();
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
    const TPlatformData* data = mBootstrapper->GetPlatformData();
    return mExitRequested || (data && data->mExitRequested);
}

int TAppDelegate::GetExitCode() const {
    const TPlatformData* data = mBootstrapper->GetPlatformData();
    return mExitRequested || !data ? mExitCode : data->mExitCode;
}

} // namespace OV51
