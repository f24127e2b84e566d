/*
 * Runs the program from launch to exit code and turns SDL's queue into what the game hears. Run
 * launches, then alternates between DispatchEvents, which sleeps until a tick is due or something
 * arrives, and Tick. Fingers and the mouse pass through mViewController, keys and text through
 * mKeyboard, and both send into mApplication. Terminate runs at the end, also after a failed
 * launch.
 */
#include "engine/platform/run_loop.h"

#include "engine/core/vector.h"
#include "engine/network/main_thread_work.h"
#include "engine/platform/handheld_platform.h"
#include "engine/windows/text_edit.h"

#include <SDL.h>

#include <algorithm>

namespace OV51 {

namespace {

constexpr TGLViewController::TFinger kMouse{-1, 0}; // no touch device has a negative id

TEvent::EPhase FingerPhase(uint32_t type) {
    return type == SDL_FINGERDOWN ? TEvent::kBegan : type == SDL_FINGERUP ? TEvent::kEnded : TEvent::kMoved;
}

// In shares of the window's size
TVec2 MousePlace(uint32_t windowId, int x, int y) {
    // An unknown window leaves both at 0, and the division below then uses 1. In a window 800
    // wide, x = 200 gives 0.25.
    int width = 0, height = 0;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
    return {float(x) / float(std::max(width, 1)), float(y) / float(std::max(height, 1))};
}

} // namespace

TRunLoop::TRunLoop(TApplication& application)
    : mApplication(application)
    , mViewController([this](const TEvent& event) { mApplication.SendEvent(event); })
    , mKeyboard([this](const TEvent& event) { mApplication.SendEvent(event); }) {
    // One finger must not arrive twice, as a touch and as a mouse.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    // Work left for the main thread would otherwise lie until the wait times out; the event wakes
    // DispatchEvents, which does that work at its end.
    SetMainThreadWaker([] {
        SDL_Event event = {};
        event.type = SDL_USEREVENT; // says nothing; it only ends the wait
        SDL_PushEvent(&event);
    });
    TTextEdit::SetKeyboard([](bool show, TTextEdit::eKeyboard kind) {
        THandheldPlatform* platform = THandheldPlatform::GetInstance();
        // An address is typed without automatic capitals. The cast below holds only while both
        // enums number their kinds alike.
        const bool         isAddress = kind == TTextEdit::kUrlKeyboard || kind == TTextEdit::kEmailKeyboard;
        if (show)
            platform->ExposeKeyboard(THandheldPlatform::EKeyboardType(kind),
                                     isAddress ? THandheldPlatform::kNone : THandheldPlatform::kSentences);
        else
            platform->HideKeyboard();
    });
}

TRunLoop::~TRunLoop() {
    // Unset before the events go, so that no waker pushes into a queue already closed.
    SetMainThreadWaker(nullptr);
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

int TRunLoop::Run() {
    if (Launch()) {
        while (!mApplication.IsExitRequested()) {
            DispatchEvents(mApplication.GetMsUntilTick());
            // An event can end the wait early, so the tick is taken only when due; and the event
            // may have asked for the exit.
            if (!mApplication.IsExitRequested() && mApplication.GetMsUntilTick() == 0) mApplication.Tick();
        }
    }
    return Terminate();
}

bool TRunLoop::Launch() {
    if (!mApplication.ApplicationDidFinishLaunching()) {
        mApplication.RequestExit(1);
        return false;
    }
    SetActive(true);
    return true;
}

int TRunLoop::Terminate() {
    mApplication.ApplicationWillTerminate();
    return mApplication.GetExitCode();
}

void TRunLoop::SetActive(bool active) {
    // Focus and restoring can be reported one after the other; only a real change goes on.
    if (active == mActive) return;
    mActive = active;
    if (active) {
        mApplication.ApplicationDidBecomeActive();
    } else {
        // Fingers still down are struck off, so a late end of one of them goes nowhere.
        mViewController.ForgetTouches();
        mApplication.ApplicationWillResignActive();
    }
}

void TRunLoop::SwitchFullScreen(bool isHeld) {
    TPlatform* platform = TPlatform::GetInstance();
    // A held key repeats, which would flip the window to and fro.
    if (isHeld || !platform) return;
    platform->SetFullscreen(!platform->GetDisplay().fullScreen);
    TEvent event;
    event.type = TEvent::kDisplayChange;
    mApplication.SendEvent(event);
}

void TRunLoop::DispatchEvents(int waitMs) {
    SDL_Event event;
    bool      uncovered = false; // a window that is being resized says so many times
    // Only the first event is waited for; the loop then polls until the queue is empty.
    bool      there = waitMs == 0 ? SDL_PollEvent(&event) : SDL_WaitEventTimeout(&event, waitMs);
    for (; there; there = SDL_PollEvent(&event)) {
        const bool isTouch = event.type >= SDL_FINGERDOWN && event.type <= SDL_FINGERMOTION;
        // Gathered touches leave before news of another kind is handled, so the game hears things
        // in the order they came.
        if (!isTouch) mViewController.Flush();
        switch (event.type) {
        case SDL_QUIT:
            mApplication.RequestExit(0);
            break;
        case SDL_APP_LOWMEMORY:
            mApplication.ApplicationDidReceiveMemoryWarning();
            break;
        case SDL_WINDOWEVENT:
            switch (event.window.event) {
            case SDL_WINDOWEVENT_FOCUS_GAINED:
            case SDL_WINDOWEVENT_RESTORED:
                SetActive(true);
                break;
            case SDL_WINDOWEVENT_EXPOSED:
            case SDL_WINDOWEVENT_SIZE_CHANGED:
                uncovered = true;
                break;
            case SDL_WINDOWEVENT_LEAVE:
                // A place outside the window stands for a pointer that has gone.
                mViewController.Hover(-1, -1);
                break;
            case SDL_WINDOWEVENT_FOCUS_LOST:
            case SDL_WINDOWEVENT_MINIMIZED:
                SetActive(false);
                break;
            }
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERUP:
        case SDL_FINGERMOTION:
            mViewController.Touch({event.tfinger.touchId, event.tfinger.fingerId}, FingerPhase(event.type),
                                  event.tfinger.x, event.tfinger.y);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: {
            const TVec2 place = MousePlace(event.button.windowID, event.button.x, event.button.y);
            const bool  down = event.type == SDL_MOUSEBUTTONDOWN;
            if (event.button.button == SDL_BUTTON_LEFT)
                mViewController.Touch(kMouse, down ? TEvent::kBegan : TEvent::kEnded, place.x, place.y);
            if (event.button.button == SDL_BUTTON_RIGHT && down) mViewController.RightClick(place.x, place.y);
            break;
        }
        case SDL_MOUSEMOTION: {
            const TVec2 place = MousePlace(event.motion.windowID, event.motion.x, event.motion.y);
            // At most one of these two gets through: Touch drops the mouse unless its left button
            // went down before, and Hover is silent while anything is pressed.
            mViewController.Touch(kMouse, TEvent::kMoved, place.x, place.y);
            mViewController.Hover(place.x, place.y);
            break;
        }
        case SDL_KEYDOWN:
            if (mViewController.IsIgnoringInput()) break;
            switch (event.key.keysym.sym) {
            case SDLK_RETURN:
            case SDLK_KP_ENTER:
                // Enter and backspace bring no text event, so they are handled here. ReplaceText
                // turns the line break into the Enter key and hides the screen's keyboard.
                if (event.key.keysym.mod & KMOD_ALT)
                    SwitchFullScreen(event.key.repeat != 0);
                else
                    mKeyboard.ReplaceText("\n");
                break;
            case SDLK_F11:
                SwitchFullScreen(event.key.repeat != 0);
                break;
            case SDLK_BACKSPACE:
                mKeyboard.ReplaceText("");
                break;
            case SDLK_ESCAPE:
                if (!event.key.repeat) mKeyboard.PressKey(TEvent::kEscape, false); // one step back
                break;
            }
            break;
        case SDL_TEXTINPUT: {
            if (mViewController.IsIgnoringInput()) break;
            const str text = event.text.text;
            // ReplaceText looks only at the first character, so "ab" takes two calls, each with a
            // key down, a character and a key up.
            for (int i = 0; i < text.length_u(); ++i) mKeyboard.ReplaceText(text.substr(i, 1));
            break;
        }
        }
    }
    // The last touches of this sweep would otherwise wait for the next one.
    mViewController.Flush();
    if (uncovered) mApplication.ApplicationWasUncovered();
    DoMainThreadWork();
}

} // namespace OV51
