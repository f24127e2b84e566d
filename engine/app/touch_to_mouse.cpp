#include "engine/app/touch_to_mouse.h"

#include "engine/platform/game_routines.h"

using OV51::TEvent;

TTouchToMouse* TTouchToMouse::GetInstance() {
    static TTouchToMouse instance;
    return &instance;
}

bool TTouchToMouse::ProcessTouches(const OV51::TQkList<TEvent::TTouchInfo>& touches) {
    bool present = false, cancelled = false;
    for (auto it = touches.GetIter(); it.HasNext();) {
        const TEvent::TTouchInfo& touch = it.GetNext();
        present |= touch.id == mId;
        cancelled |= touch.phase == TEvent::kCancelled;
    }
    if (mId && (!present || cancelled)) {
        mId = 0;
        return Send(cancelled ? TEvent::kMouseLeave : TEvent::kMouseUp);
    }
    for (auto it = touches.GetIter(); it.HasNext();) {
        const TEvent::TTouchInfo& touch = it.GetNext();
        const bool                begins = !mId && touch.phase == TEvent::kBegan;
        if (!begins && (touch.id != mId || touch.phase == TEvent::kBegan)) continue;
        mPosition = {touch.x, touch.y};
        if (begins) {
            mId = touch.id;
            return Send(TEvent::kMouseDown);
        }
        if (touch.phase == TEvent::kMoved) return Send(TEvent::kMouseMove);
        mId = 0;
        return Send(TEvent::kMouseUp);
    }
    return false;
}

bool TTouchToMouse::Send(TEvent::EType type) const {
    TEvent event;
    event.type = type;
    event.point = mPosition;
    return OV51::gGameRoutines.event && OV51::gGameRoutines.event(event);
}
