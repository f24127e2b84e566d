/*
 * Keeps the stack of modal screens and runs their frame. Update does the tasks, delivers the
 * messages and deletes what was destroyed; DrawStack lets new screens settle and then paints from
 * the bottom up. The top of mStack has the running clock and gets the input, while those below are
 * paused. Closing a screen takes it off mStack at once but only queues it in mToDestroy, so code
 * still running in it stays valid. AttachWindowScript has to come before AddWindowType, which
 * works through mScript.
 */
#include "engine/windows/window_manager.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/render/display.h"
#include "engine/render/renderer.h"
#include "engine/render/sprite.h"
#include "engine/script/bind.h"
#include "engine/windows/screen.h"
#include "engine/windows/window_script.h"
#include "engine/windows/xsell_window.h"

#include <algorithm>

namespace OV51 {

TWindowManager::TWindowManager() = default;

TWindowManager::~TWindowManager() {
    BeginShutdown();
}

// Set-up

void TWindowManager::AttachWindowScript(TWindowScript* script) {
    mScript = script;
    AddWindowType("XSellWindow", TXSellWindow::ClassId());
    BindLuaMember(script, "SetTopModalOnly", this, &TWindowManager::SetTopModalOnly);
    BindLuaMember(script, "PopModal", this, &TWindowManager::PopModal);
    // The task list owns the script from here on; mScript is just a pointer to it.
    TPlatform::GetInstance()->GetTaskList()->AdoptTask(script);
}

void TWindowManager::AddWindowType(const str& typeName, TClassId classId) {
    mScript->AddWindowType(typeName, classId);
}

void TWindowManager::SetScreen(TScreen* screen) {
    mScreen = screen;
    const TRect viewport = TRenderer::GetInstance()->GetViewport();
    // GetDeviceSize reads this rectangle, so it is set before anything is laid out on the stack.
    // PushModal keeps it because the width is no longer 0.
    screen->SetWindowSize(viewport.Width(), viewport.Height());
    PushModal(screen);
}

void TWindowManager::BeginShutdown() {
    // Dropped without OnMouseLeave or OnLoseFocus: nobody is to react any more. Clearing the
    // messages likewise keeps them from being delivered.
    mOverlay = mFocus = mMouseListener = mMouseOver = nullptr;
    mMouseOwners.clear();
    mMessages.clear();
    while (!mStack.empty()) PopTop();
    mFade.End();
    DeleteDestroyed();
    mScreen = nullptr;
}

// A frame

bool TWindowManager::Update(float) {
    TPlatform* platform = TPlatform::GetInstance();
    if (!platform) return false;
    ++mFrame;
    // The window script is one of these tasks. What it posts here is delivered just below, in the
    // same update.
    platform->GetTaskList()->DoAll(TTask::kUpdate);
    DispatchMessages();
    // Looked up after the messages, which may have opened or closed a screen.
    if (TModalWindow* top = GetTopModalWindow()) top->DoTasks();
    DeleteDestroyed();
    return true;
}

// A script that its dialog has kept waiting may well close its own screen next and open another: no frame shows
// the gap. And a screen is seen first as its own tasks have placed things.
void TWindowManager::Settle() {
    constexpr int kMostSteps = 16; // a screen that opens itself again and again still gets its frames
    for (int i = 0; i < kMostSteps; ++i) {
        // Say a script waits for dialog A, which has just closed. This step deletes A and lets the
        // script go on, and it opens B. The next step runs B's tasks, and the loop ends once B
        // reports them done.
        if (!mToDestroy.empty()) {
            DeleteDestroyed();
            if (mScript && mScript->Ready(TTask::kUpdate)) mScript->DoTask();
            continue;
        }
        TModalWindow* top = GetTopModalWindow();
        if (!top || top->HasDoneTasks()) return;
        top->DoTasks();
    }
}

// The draw tasks run at most once for each Update, and a repeated call only paints. mDrawnFrame
// starts empty, so even frame 0 counts as new.
void TWindowManager::DrawStack() {
    TPlatform* platform = TPlatform::GetInstance();
    // A frame drawn again, for a window that was covered, shows what is there.
    if (platform && platform->GetDisplayReady() && mDrawnFrame != mFrame) {
        mDrawnFrame = mFrame;
        platform->GetTaskList()->DoAll(TTask::kDraw);
        Settle();
        // Asked for again after Settle, which may have changed the top screen.
        if (TModalWindow* top = GetTopModalWindow()) top->GetTaskList().DoAll(TTask::kDraw);
    }
    TRenderer* renderer = TRenderer::GetInstance();
    if (!renderer->BeginDraw()) return;
    renderer->ClearZBuffer(1);
    DrawScreens();
    // Over the screens but under the overlay.
    mFade.Draw();
    const TPoint device = GetDeviceSize();
    if (mOverlay) DrawWindow(mOverlay, {0, 0, device.x, device.y});
    renderer->EndDraw(true);
}

void TWindowManager::DrawScreens() {
    const TPoint device = GetDeviceSize();
    // Goes through a copy, so that drawing code may change the stack.
    for (TModalWindow* modal : std::vector<TModalWindow*>(mStack))
        if (!mTopModalOnly || modal == mStack.back()) DrawWindow(modal, {0, 0, device.x, device.y});
    DrawScriptSprites();
}

// The visible part shrinks on the way down: a child from 80 to 150 in a parent that ends at 100 is
// clipped to 80 to 100. When nothing is left, the whole subtree is skipped, since its children
// could show nothing either.
void TWindowManager::DrawWindow(TWindow* window, const TRect& visible) {
    const TRect rect = window->GetDeviceWindowRect();
    TRect       clipped;
    clipped.Intersect(rect, visible);
    if (!window->HasFlag(TWindow::kVisible) || clipped.IsEmpty()) return;

    TRenderer* renderer = TRenderer::GetInstance();
    const auto inOwnArea = [&](void (TWindow::*draw)()) {
        // The viewport is the full rectangle even when part of it is clipped, which keeps (0, 0)
        // at the window's corner.
        renderer->PushViewport(rect);
        renderer->PushClippingRectangle(clipped);
        (window->*draw)();
        renderer->PopClippingRectangle();
        renderer->PopViewport();
    };
    inOwnArea(&TWindow::Draw);
    for (TWindow* child : std::vector<TWindow*>(window->GetChildren()))
        if (!child->HasFlag(TWindow::kModal)) DrawWindow(child, clipped);
    inOwnArea(&TWindow::PostDraw);
}

// Scripts place them in the game's area, over whatever screens are open.
void TWindowManager::DrawScriptSprites() {
    if (!mScript || mScript->GetRootSprite()->GetChildren().empty()) return;
    const TPoint offset = GetGameOffset(), size = GetGameSize();
    TRenderer::GetInstance()->PushViewport({offset.x, offset.y, offset.x + size.x, offset.y + size.y});
    {
        TBegin2d in2d;
        mScript->GetRootSprite()->Draw({});
    }
    TRenderer::GetInstance()->PopViewport();
}

// The modal stack

void TWindowManager::PushModal(TModalWindow* modal) {
    // Nothing below the new screen may stay pressed or go on listening.
    ReleaseMouse();
    if (TModalWindow* below = GetTopModalWindow()) {
        // The tree follows the stack: each new screen becomes a child of the one that was on top.
        below->AdoptChild(modal);
        below->GetClock()->Pause();
    }
    mStack.push_back(modal);
    // A width of 0 means that the screen has set no size of its own.
    if (modal->GetWindowRect().Width() == 0) {
        const TPoint size = modal->HasFlag(TWindow::kDeviceRelative) ? GetDeviceSize() : GetGameSize();
        modal->SetWindowSize(size.x, size.y);
    }
    modal->GetClock()->Start();
    MoveFocus(modal);
}

void TWindowManager::PopModal(str name) {
    // The search starts at the top, so of two screens with the same name the upper one is found.
    // The first screen is never closed this way.
    const auto found = std::find_if(mStack.rbegin(), mStack.rend(), [&](const TModalWindow* modal) {
        return modal != mScreen && (modal->GetName() == name || modal->GetID() == name);
    });
    if (found == mStack.rend()) return;
    const TModalWindow* last = *found;
    if (last->HasDoneTasks()) { // else nobody has seen it
        const TPoint device = GetDeviceSize();
        // The closing screens are still on the stack here, so DrawScreens can show them to the
        // fade.
        mFade.Keep(device.x, device.y, [this] { DrawScreens(); });
    }
    while (IsOpen(last)) PopTop();
    // Once, after all have gone: closing B in A, B, C pops C and B and resumes A only.
    ResumeTop();
}

void TWindowManager::ResumeTop() {
    TModalWindow* top = GetTopModalWindow();
    if (!top) return;
    top->GetClock()->Start();
    MoveFocus(top);
}

void TWindowManager::PopTop() {
    TModalWindow* modal = mStack.back();
    // Comes first, as FindParentModal needs the screen's windows still in their tree.
    ReleaseMouse(modal);
    mClosedSinceTap |= modal->HasDoneTasks(); // else nobody has seen it
    mStack.pop_back();
    for (TWindow* child : std::vector<TWindow*>(modal->GetChildren())) child->OnParentModalPopped();
    // Otherwise the parent would still own the screen and delete it with its other children.
    if (modal->GetParent()) modal->GetParent()->OrphanChild(modal);
    SafeDestroyWindow(modal);
}

bool TWindowManager::IsOpen(const TWindow* modal) const {
    return std::find(mStack.begin(), mStack.end(), modal) != mStack.end();
}

void TWindowManager::CloseTopModal() {
    // As a message it gives the screen the chance to consume it in OnMessage and stay open.
    if (TModalWindow* top = GetTopModalWindow()) PostMessage({TMessage::kCloseWindow, str(), top, 0});
}

void TWindowManager::DoLuaString(TWindow* parent, const str& text) {
    mScript->DoLuaStringIn(parent, text);
}

// Messages

void TWindowManager::PostMessage(const TMessage& message) {
    mMessages.push_back(message);
}

// Those posted meanwhile wait for the next update.
void TWindowManager::DispatchMessages() {
    // With three messages waiting and one of them posting a fourth, three are delivered now. The
    // second test is for a handler that empties the queue.
    for (size_t left = mMessages.size(); left > 0 && !mMessages.empty(); --left) {
        const TMessage message = mMessages.front();
        mMessages.pop_front();
        // SafeDestroyWindow and Forget null the target of messages to a window that goes.
        if (message.target) Deliver(message);
    }
}

void TWindowManager::Deliver(const TMessage& message) {
    TWindow* window = message.target;
    // What was pressed together with the button that has opened a screen lies below that screen now.
    const TWindow* modal = window->HasFlag(TWindow::kModal) ? window : window->FindParentModal();
    if (message.type == TMessage::kButtonPress && modal != GetTopModalWindow()) return;
    while (!window->OnMessage(message)) {
        // The climb ends at the modal window, so a message never reaches the screen below.
        TWindow* parent = window->HasFlag(TWindow::kModal) ? nullptr : window->GetParent();
        if (!parent) {
            if (message.type != TMessage::kCloseWindow)
                mScript->DeliverMessage(message);
            else if (IsOpen(window))
                PopModal(window->GetID());
            return;
        }
        window = parent;
    }
}

// Destruction

void TWindowManager::SafeDestroyWindow(TWindow* window) {
    if (!window) return;
    if (std::find(mToDestroy.begin(), mToDestroy.end(), window) != mToDestroy.end()) {
        qkWriteDbg(str::getFormatted("Window %s is being destroyed already.", window->GetName()));
        return;
    }
    mToDestroy.push_back(window);
    for (TMessage& message : mMessages)
        if (message.target == window) message.target = nullptr;
    if (mMouseListener == window) mMouseListener = nullptr;
}

void TWindowManager::DeleteDestroyed() {
    const size_t open = mStack.size();
    // The list is read afresh each time, as a deletion may add windows to it or take some out
    // through Forget.
    while (!mToDestroy.empty()) {
        TWindow* window = mToDestroy.front();
        mToDestroy.erase(mToDestroy.begin());
        delete window;
    }
    // Popped screens had left the stack before, so only Forget can have made it shorter.
    if (mStack.size() < open) ResumeTop(); // a screen was destroyed rather than popped
}

// Only compares the pointer and calls nothing on the window, which may be half destroyed.
void TWindowManager::Forget(TWindow* window) {
    std::erase(mToDestroy, window);
    std::erase(mStack, window);
    for (TMessage& message : mMessages)
        if (message.target == window) message.target = nullptr;
    std::erase_if(mMouseOwners, [window](const auto& owner) { return owner.second == window; });
    for (TWindow** user : {&mOverlay, &mFocus, &mMouseListener, &mMouseOver})
        if (*user == window) *user = nullptr;
}

// Place

TPoint TWindowManager::GetGameSize() const {
    const TDisplay*               display = TDisplay::GetInstance();
    const TPlatform::TDisplayMode mode = display ? display->GetDisplayMode() : TPlatform::TDisplayMode();
    // Without a display mode the game's area is the whole device, which makes the offset 0.
    return mode.width > 0 ? TPoint{mode.width, mode.height} : GetDeviceSize();
}

TPoint TWindowManager::GetDeviceSize() const {
    const TRect screen = mScreen ? mScreen->GetWindowRect() : TRect();
    return {screen.Width(), screen.Height()};
}

TPoint TWindowManager::GetGameOffset() const {
    const TPoint game = GetGameSize(), device = GetDeviceSize();
    // A game of 1024 x 768 on a device of 1280 x 800 starts at (128, 16).
    return {(device.x - game.x) / 2, (device.y - game.y) / 2};
}

} // namespace OV51
