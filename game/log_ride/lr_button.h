#pragma once

#include "game/log_ride/lr_object.h"
#include "game/scene/event.h"

// A place on the screen that is pressed by the finger itself; nobody walks there.
class TLRButton : public TLRObject {
public:
    eObjectID GetObjectID() const override { return kObjectButton; }
    bool      HitTest(const OV51::TPoint& point) override { return mActive && TLRObject::HitTest(point); }

    void SetActive(bool active) { mActive = active; }
    bool Active() const { return mActive; }
    void Click() {
        if (mActive) mClicked(this);
    }

    Event1<void, TLRButton*> mClicked;

private:
    bool mActive = false;
};
