/*
 * Plays the touches as a single mouse. One finger, held in mId, sends down, move and up; fingers
 * that begin while it is busy are kept in mWaiting with their first and last points, and
 * PlayWaiting replays them afterwards. An mId of 0 means that no finger is followed.
 */
#include "engine/app/touch_to_mouse.h"

#include <algorithm>

using OV51::TEvent;

bool TTouchToMouse::ProcessTouches(const TEvent::TTouchList& touches) {
    bool used = false;
    for (const TEvent::TTouchInfo& touch : touches) {
        if (touch.phase == TEvent::kCancelled)
            LetGo(touch.id);
        else if (touch.phase != TEvent::kBegan)
            used |= Follow(touch);
        else if (IsBusy())
            mWaiting.push_back({touch.id, {touch.x, touch.y}, {touch.x, touch.y}});
        else
            used |= Begin(touch.id, {touch.x, touch.y});
    }
    return used;
}

bool TTouchToMouse::Begin(uint32_t id, const OV51::TPoint& point) {
    // Ends the old press first, while mPosition still holds its point.
    if (mId) End();
    mId = id;
    mPosition = point;
    return Send(TEvent::kMouseDown);
}

bool TTouchToMouse::Follow(const TEvent::TTouchInfo& touch) {
    if (touch.id != mId) {
        for (TTap& tap : mWaiting)
            if (tap.id == touch.id && !tap.ended) {
                tap.to = {touch.x, touch.y};
                tap.ended = touch.phase == TEvent::kEnded;
            }
        return false;
    }
    mPosition = {touch.x, touch.y};
    if (touch.phase != TEvent::kEnded) return Send(TEvent::kMouseMove);
    const bool used = End();
    PlayWaiting();
    return used;
}

bool TTouchToMouse::End() {
    mId = 0;
    return Send(TEvent::kMouseUp);
}

void TTouchToMouse::PlayWaiting() {
    while (!mWaiting.empty() && !IsBusy()) {
        const TTap tap = mWaiting.front();
        // Taken out before anything is sent, since a receiver may call back and change the list.
        mWaiting.erase(mWaiting.begin());
        Begin(tap.id, tap.from);
        mPosition = tap.to;
        if (tap.ended)
            End();
        else
            Send(TEvent::kMouseMove);
    }
}

void TTouchToMouse::LetGo(uint32_t id) {
    const bool all = id == TEvent::kAllTouches;
    // A finished tap outlives a cancel of its id, which may by now be another finger's.
    std::erase_if(mWaiting, [&](const TTap& tap) { return all || (tap.id == id && !tap.ended); });
    if (!mId || (id != mId && !all)) return;
    mId = 0;
    Send(TEvent::kMouseLeave);
    PlayWaiting();
}

bool TTouchToMouse::Send(TEvent::EType type) const {
    TEvent event;
    event.type = type;
    event.point = mPosition;
    return mSend(event);
}
