#include "engine/core/event.h"
#include "engine/files/asset_manager.h"
#include "engine/windows/button.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"

// The player's touches and keys on their way to the windows.

namespace OV51 {

namespace {

bool Offer(TWindow* window, const TEvent& event, const TPoint& point) {
    switch (event.type) {
    case TEvent::kMouseDown:
        return window->OnMouseDown(point);
    case TEvent::kExtendedMouse:
        return window->OnExtendedMouseEvent(point, TPlatform::ExtendedMouseEvents(event.value));
    case TEvent::kMouseUp:
        return window->OnMouseUp(point);
    case TEvent::kMouseHover:
        return window->OnMouseHover(point);
    default:
        return window->OnMouseMove(point);
    }
}

} // namespace

bool TWindowManager::HandleEvent(const TEvent* event) {
    if (TAssetManager* assets = TAssetManager::GetInstance()) assets->Idle();
    switch (event->type) {
    case TEvent::kMouseDown:
    case TEvent::kExtendedMouse:
    case TEvent::kMouseUp:
    case TEvent::kMouseMove:
    case TEvent::kMouseHover:
        return HandleMouse(*event);
    case TEvent::kMouseLeave:
        SetMouseOver(nullptr);
        return false;
    case TEvent::kKeyDown:
    case TEvent::kKeyUp:
    case TEvent::kChar:
        return HandleKey(*event);
    default:
        return false;
    }
}

bool TWindowManager::HandleMouse(const TEvent& event) {
    TWindow* taker = mMouseListener ? mMouseListener : mMouseOwner;
    if (event.type == TEvent::kMouseUp) mMouseOwner = nullptr;
    if (taker) return Offer(taker, event, taker->ScreenToClient(event.point));

    TModalWindow* top = GetTopModalWindow();
    taker = top ? SendMouse(top, event) : nullptr;
    // A screen that the touch has opened has the mouse and the focus now.
    if (GetTopModalWindow() != top) return taker != nullptr;
    if (event.type == TEvent::kMouseDown) {
        mMouseOwner = taker;
        if (taker && taker->CanAcceptFocus()) MoveFocus(taker);
    }
    if (event.type == TEvent::kMouseMove) SetMouseOver(taker);
    return taker != nullptr;
}

// Asks the windows under the point from the front to the back, children before their parent. Gives the one that
// used the event.
TWindow* TWindowManager::SendMouse(TWindow* window, const TEvent& event) {
    constexpr unsigned kReachable = TWindow::kEnabled | TWindow::kVisible;
    const TPoint       client = window->ScreenToClient(event.point);
    if ((window->GetFlags() & kReachable) != kReachable || !window->IsInside(client)) return nullptr;
    const std::vector<TWindow*> children = window->GetChildren();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        if (!(*child)->HasFlag(TWindow::kModal))
            if (TWindow* taker = SendMouse(*child, event)) return taker;
    return Offer(window, event, client) ? window : nullptr;
}

void TWindowManager::SetMouseOver(TWindow* window) {
    TWindow* before = std::exchange(mMouseOver, window);
    if (before && before != window) before->OnMouseLeave();
}

void TWindowManager::SetMouseListener(TWindow* window) {
    mMouseListener = window;
}

bool TWindowManager::HandleKey(const TEvent& event) {
    bool used = false;
    if (mFocus && event.type == TEvent::kKeyDown) used = mFocus->OnKeyDown(event.value, event.modifiers);
    if (mFocus && event.type == TEvent::kKeyUp) used = mFocus->OnKeyUp(event.value);
    if (mFocus && event.type == TEvent::kChar) used = mFocus->OnChar(event.value);
    if (used || event.type != TEvent::kKeyDown || event.value != TEvent::kEnter) return used;
    TModalWindow* top = GetTopModalWindow();
    if (!top || !TButton::FindDefault(top)) return false;
    PostMessage({TMessage::kDefaultAction, str(), top, 0});
    return true;
}

void TWindowManager::SetFocus(TWindow* window) {
    if (window == mFocus) return;
    TWindow* before = std::exchange(mFocus, window);
    if (window) window->OnSetFocus(before);
}

void TWindowManager::MoveFocus(TWindow* window) {
    if (mFocus && mFocus != window) mFocus->OnLoseFocus(window);
    SetFocus(window);
}

} // namespace OV51
