/*
 * Keeps a record of the fingers on the screen and leads their phases to the handlers. OnTouchDown
 * makes the record, Follow updates it, and both pass it to Offer, which asks the handlers and sets
 * or clears the capturer. Handlers may call back into the manager, so invalidating a touch just
 * marks its record, which is erased after the offer or the batch. ProcessTouches reports what
 * nobody used, so that the caller can pass it on.
 */
#include "engine/app/touch_manager.h"

#include "engine/app/touch_to_mouse.h"

#include <algorithm>

namespace OV51 {

void TTouchManager::RegisterTouchHandler(TTouchHandler* handler) {
    if (!handler) return;
    // Cancels before adding, so the new handler, perhaps still under construction, is not called
    // for touches it never held.
    InvalidateAllTouches();
    const auto same = [handler](const TRegistration& other) { return other.handler == handler; };
    if (std::none_of(mHandlers.begin(), mHandlers.end(), same)) mHandlers.push_back({handler, ++mLastSerial});
}

void TTouchManager::UnregisterTouchHandler(TTouchHandler* handler) {
    // A touch that it held keeps the old address as its capturer and reaches nobody; a later
    // handler at that address ends such touches when it registers.
    std::erase_if(mHandlers, [handler](const TRegistration& other) { return other.handler == handler; });
}

bool TTouchManager::ProcessTouches(const TEvent::TTouchList& touches, TEvent::TTouchList* unused) {
    bool anyUsed = false;
    for (const TEvent::TTouchInfo& info : touches) {
        bool used = false;
        switch (info.phase) {
        case TEvent::kBegan:
            used = OnTouchDown(info);
            break;
        case TEvent::kMoved:
            used = OnTouchMove(info);
            break;
        case TEvent::kEnded:
            used = OnTouchUp(info);
            break;
        case TEvent::kCancelled:
            used = OnTouchCancel(info);
            break;
        }
        anyUsed |= used;
        if (!used && unused) unused->push_back(info);
    }
    // Handlers may have invalidated touches other than the one they were given.
    std::erase_if(mTouches, [](const TTouch& touch) { return touch.invalid; });
    return anyUsed;
}

bool TTouchManager::OnTouchDown(const TEvent::TTouchInfo& info) {
    TTouch touch;
    touch.id = info.id;
    touch.phase = info.phase;
    touch.position = touch.previousPosition = touch.startPosition = {info.x, info.y};
    touch.time = touch.startTime = info.time;
    Remove(info.id); // a new finger, whatever had its id before
    mTouches.push_back(touch);
    const bool used = Offer(info.id, true);
    RemoveIfInvalid(info.id);
    return used;
}

bool TTouchManager::OnTouchMove(const TEvent::TTouchInfo& info) {
    const bool used = Follow(info, true);
    RemoveIfInvalid(info.id);
    return used;
}

bool TTouchManager::OnTouchUp(const TEvent::TTouchInfo& info) {
    const bool used = Follow(info, true);
    Remove(info.id);
    return used;
}

bool TTouchManager::OnTouchCancel(const TEvent::TTouchInfo& info) {
    const bool used = Follow(info, false);
    Remove(info.id);
    return used;
}

bool TTouchManager::CaptureTouch(uint32_t id, const TTouchHandler* handler, bool capture) {
    TTouch* touch = Find(id);
    if (!handler || !touch || (capture && touch->capturer)) return false;
    touch->capturer = capture ? handler : nullptr;
    // The finger may already act as the mouse; the capture takes it away there. LetGo can send
    // events, so touch is not used after it.
    if (TTouchToMouse* mouse = capture ? TTouchToMouse::GetInstance() : nullptr) mouse->LetGo(id);
    return true;
}

void TTouchManager::InvalidateTouch(uint32_t id) {
    if (TTouch* touch = Find(id)) touch->invalid = true;
}

void TTouchManager::InvalidateAllTouches() {
    // An index, since the handler called below may change mTouches. The mark is set before that
    // call, so a nested call skips this touch.
    for (size_t i = 0; i < mTouches.size(); ++i) {
        if (mTouches[i].invalid) continue;
        mTouches[i].invalid = true;
        mTouches[i].phase = TEvent::kCancelled;
        const TTouch touch = mTouches[i];
        const auto   capturer =
            std::find_if(mHandlers.begin(), mHandlers.end(),
                         [&](const TRegistration& other) { return other.handler == touch.capturer; });
        // The answer does not matter, as the touch is over.
        if (capturer != mHandlers.end()) capturer->handler->HandleCaptured(touch);
    }
}

TTouch* TTouchManager::Find(uint32_t id) {
    const auto found =
        std::find_if(mTouches.begin(), mTouches.end(), [id](const TTouch& touch) { return touch.id == id; });
    return found == mTouches.end() ? nullptr : &*found;
}

bool TTouchManager::IsRegistered(const TRegistration& registration) const {
    return std::find(mHandlers.begin(), mHandlers.end(), registration) != mHandlers.end();
}

void TTouchManager::Remove(uint32_t id) {
    std::erase_if(mTouches, [id](const TTouch& touch) { return touch.id == id; });
}

void TTouchManager::RemoveIfInvalid(uint32_t id) {
    std::erase_if(mTouches, [id](const TTouch& touch) { return touch.id == id && touch.invalid; });
}

bool TTouchManager::Follow(const TEvent::TTouchInfo& info, bool newestFirst) {
    TTouch* touch = Find(info.id);
    if (!touch || touch->invalid) return false;
    touch->phase = info.phase;
    touch->previousPosition = touch->position;
    touch->position = {info.x, info.y};
    touch->time = info.time;
    return Offer(info.id, newestFirst);
}

bool TTouchManager::Offer(uint32_t id, bool newestFirst) {
    // A handler may change the lists of handlers and of touches, so nothing of them is held across a call.
    std::vector<TRegistration> handlers = mHandlers;
    // With A, B and C registered in that order, C is asked first; a cancel asks A first.
    if (newestFirst) std::reverse(handlers.begin(), handlers.end());
    for (const TRegistration& registration : handlers) {
        const TTouch* touch = Find(id);
        if (!touch || touch->invalid) return false;
        TTouchHandler* const handler = registration.handler;
        // Skips handlers that have left since the copy was made. A captured touch goes to its
        // holder alone; one that nobody holds is offered again at later phases.
        if (!IsRegistered(registration) || (touch->capturer && touch->capturer != handler)) continue;

        TTouch seen = *touch;
        if (seen.capturer) {
            // Letting go still counts as use: the touch is free from its next phase on.
            if (!handler->HandleCaptured(seen)) CaptureTouch(id, handler, false);
            return true;
        }
        if (!handler->HandleUncaptured(seen)) continue;
        CaptureTouch(id, handler, true);
        if ((touch = Find(id)) && touch->invalid && IsRegistered(registration)) {
            // Cancelled while it was being accepted: the handler waits for an end that nobody else will tell it.
            seen = *touch;
            handler->HandleCaptured(seen);
        }
        return true;
    }
    return false;
}

} // namespace OV51
