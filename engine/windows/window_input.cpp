/*
 * Takes the platform's events to the windows of the top modal screen. A mouse event goes to the
 * listener if there is one, else to the window that the finger has pressed, else to a search from
 * the front to the back. Whoever takes the button going down is kept in mMouseOwners until that
 * finger is up or gone. Keys go to mFocus, and a key press that it leaves unused may still work a
 * button of the top screen. The window pointers are cleared before OnMouseLeave is called, because
 * that code may change them again.
 */
#include "engine/core/event.h"
#include "engine/files/asset_manager.h"
#include "engine/windows/button.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"

#include <algorithm>

// The player's touches and keys on their way to the windows.

namespace OV51 {

namespace {

// A second tap on the button that has closed a screen is not meant for what lies below.
constexpr uint32_t kSecondTapMs = 200;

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

// An extended event carries its kind in the value, so it counts as finger 0.
int FingerOf(const TEvent& event) {
    return event.type == TEvent::kExtendedMouse ? 0 : event.value;
}

} // namespace

bool TWindowManager::HandleEvent(const TEvent* event) {
    if (TAssetManager* assets = TAssetManager::GetInstance()) assets->Idle();
    switch (event->type) {
    case TEvent::kMouseDown:
    case TEvent::kExtendedMouse:
    case TEvent::kMouseUp:
    case TEvent::kMouseMove:
        return HandleMouse(*event);
    case TEvent::kMouseHover: {
        TModalWindow* top = GetTopModalWindow();
        SetMouseOver(top ? SendMouse(top, *event) : nullptr);
        return mMouseOver != nullptr;
    }
    // The finger has gone without a kMouseUp, so what it held is let go here.
    case TEvent::kMouseLeave:
        ReleaseFinger(event->value);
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
    // Has to see each of these events before any window does, as it also keeps the time of the
    // last tap.
    if (IsIgnored(event)) return true;
    const int finger = FingerOf(event);
    TWindow*  taker = mMouseListener ? mMouseListener : GetMouseOwner(finger);
    // The entry goes before OnMouseUp is called, so that code run from there finds the finger
    // free. The taker has been read already.
    if (event.type == TEvent::kMouseUp) mMouseOwners.erase(finger);
    // The taker gets the event even when the point lies outside it, so its coordinates may be
    // negative or beyond its size.
    if (taker) return Offer(taker, event, taker->ScreenToClient(event.point));

    TModalWindow* top = GetTopModalWindow();
    taker = top ? SendMouse(top, event) : nullptr;
    if (GetTopModalWindow() != top) { // a screen that the touch has opened has the mouse and the focus now
        // PushModal has released the mouse before this window could be entered as an owner, so it
        // has to be told separately.
        if (taker && event.type == TEvent::kMouseDown) taker->OnMouseLeave();
        return taker != nullptr;
    }
    if (event.type == TEvent::kMouseDown && taker) {
        mMouseOwners[finger] = taker;
        if (taker->CanAcceptFocus()) MoveFocus(taker);
    }
    if (event.type == TEvent::kMouseMove) SetMouseOver(taker);
    return taker != nullptr;
}

bool TWindowManager::IsIgnored(const TEvent& event) {
    const int finger = FingerOf(event);
    // With the last tap at 1000 and a screen closed since, a press at 1150 is ignored (150 < 200),
    // one at 1200 is not.
    if (event.type == TEvent::kMouseDown) {
        mIgnoredFingers.erase(finger);
        if (mClosedSinceTap && TPlatform::GetTime() - mTimeOfLastTap < kSecondTapMs)
            mIgnoredFingers.insert(finger);
    }
    if (event.type != TEvent::kMouseUp) return mIgnoredFingers.contains(finger);
    // The release of an ignored finger leaves the time and the flag alone, so the 200 ms still
    // count from the tap that closed the screen.
    if (mIgnoredFingers.erase(finger)) return true;
    mTimeOfLastTap = TPlatform::GetTime();
    // Cleared before the windows get this release: a screen that closes because of it sets the
    // flag again in PopTop.
    mClosedSinceTap = false;
    return false;
}

TWindow* TWindowManager::GetMouseOwner(int finger) const {
    const auto owner = mMouseOwners.find(finger);
    return owner == mMouseOwners.end() ? nullptr : owner->second;
}

bool TWindowManager::IsMouseHeld() const {
    const TWindow* owner = GetMouseOwner();
    return owner && owner->HoldsFinger();
}

// Asks the windows under the point from the front to the back, children before their parent. Gives the one that
// used the event.
TWindow* TWindowManager::SendMouse(TWindow* window, const TEvent& event) {
    // A window that fails this test hides its whole subtree from the search, as does one that the
    // point misses.
    constexpr unsigned kReachable = TWindow::kEnabled | TWindow::kVisible;
    const TPoint       client = window->ScreenToClient(event.point);
    if ((window->GetFlags() & kReachable) != kReachable || !window->IsInside(client)) return nullptr;
    // A copy, since a handler may add or remove children during the loop.
    const std::vector<TWindow*> children = window->GetChildren();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        if (!(*child)->HasFlag(TWindow::kModal))
            if (TWindow* taker = SendMouse(*child, event)) return taker;
    return Offer(window, event, client) ? window : nullptr;
}

// Leaving for null counts too; staying on the same window calls nothing.
void TWindowManager::SetMouseOver(TWindow* window) {
    TWindow* before = std::exchange(mMouseOver, window);
    if (before && before != window) before->OnMouseLeave();
}

// What the fingers hold is let go as if it had never been pressed.
void TWindowManager::ReleaseMouse(const TWindow* modal) {
    // A window belongs to the nearest modal window above it, so those in a screen opened on top of
    // this one are not meant.
    const auto isMeant = [modal](const TWindow* window) {
        return window && (!modal || window == modal || window->FindParentModal() == modal);
    };
    // As a set of serials it gives a window that is both listener and owner a single OnMouseLeave.
    std::set<uint32_t> left;
    for (TWindow** user : {&mMouseListener, &mMouseOver})
        if (isMeant(*user)) left.insert(std::exchange(*user, nullptr)->GetSerial());
    std::erase_if(mMouseOwners, [&](const auto& owner) {
        return isMeant(owner.second) && (left.insert(owner.second->GetSerial()), true);
    });
    for (const uint32_t serial : left) // one of them may destroy another
        if (TWindow* window = TWindow::FromSerial(serial)) window->OnMouseLeave();
}

void TWindowManager::ReleaseFinger(int finger) {
    mIgnoredFingers.erase(finger);
    const auto owner = mMouseOwners.extract(finger);
    if (owner) owner.mapped()->OnMouseLeave();
    if (TWindow* listener = std::exchange(mMouseListener, nullptr)) listener->OnMouseLeave();
    SetMouseOver(nullptr);
}

void TWindowManager::SetMouseListener(TWindow* window) {
    mMouseListener = window;
}

// Only a key going down that the focus has not used looks for a button. Escape presses that button
// at once; for other keys the button merely has to exist, and the screen gets kDefaultAction with
// the next messages.
bool TWindowManager::HandleKey(const TEvent& event) {
    bool used = false;
    if (mFocus && event.type == TEvent::kKeyDown) used = mFocus->OnKeyDown(event.value, event.modifiers);
    if (mFocus && event.type == TEvent::kKeyUp) used = mFocus->OnKeyUp(event.value);
    if (mFocus && event.type == TEvent::kChar) used = mFocus->OnChar(event.value);
    if (used || event.type != TEvent::kKeyDown) return used;
    TModalWindow* top = GetTopModalWindow();
    TButton*      button = top ? TButton::FindByKey(top, event.value) : nullptr;
    if (!button) return false;
    if (event.value == TEvent::kEscape)
        button->Press();
    else
        PostMessage({TMessage::kDefaultAction, str(), top, 0});
    return true;
}

// Tells only the new window. MoveFocus is the one that also tells the old one, while mFocus still
// points to it.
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
