#include "engine/app/touch_to_mouse.h"

using OV51::TEvent;

bool TTouchToMouse::ProcessTouches(const TEvent::TTouchList& touches) {
    bool used = false;
    for (const TEvent::TTouchInfo& touch : touches) {
        if (touch.phase == TEvent::kCancelled) {
            LetGo(touch.id);
            continue;
        }
        const bool begins = !mId && touch.phase == TEvent::kBegan;
        if (!begins && (touch.id != mId || touch.phase == TEvent::kBegan)) continue;
        mPosition = {touch.x, touch.y};
        mId = touch.phase == TEvent::kEnded ? 0 : touch.id;
        used |= Send(begins ? TEvent::kMouseDown : mId ? TEvent::kMouseMove : TEvent::kMouseUp);
    }
    return used;
}

void TTouchToMouse::LetGo(uint32_t id) {
    if (!mId || (id != mId && id != TEvent::kAllTouches)) return;
    mId = 0;
    Send(TEvent::kMouseLeave);
}

bool TTouchToMouse::Send(TEvent::EType type) const {
    TEvent event;
    event.type = type;
    event.point = mPosition;
    return mSend(event);
}
