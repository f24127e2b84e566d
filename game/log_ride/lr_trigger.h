#pragma once

#include "game/log_ride/lr_source.h"
#include "game/scene/event.h"

// A button that is pressed by whoever walks up to it: it orders a product from a helper cook, or answers a stove's request.
class TLRTrigger : public TLRSource {
public:
    eObjectID GetObjectID() const override { return kObjectTrigger; }
    bool      HitTest(const OV51::TPoint& point) override { return mActive && TLRSource::HitTest(point); }
    eProduct  Take() override { return kProductNone; } // there is nothing to carry away

    void SetActive(bool active) { mActive = active; }
    bool Active() const { return mActive; }
    void Interact() {
        if (mActive) mOrdered(GetProductType());
    }

    Event1<void, eProduct> mOrdered;

private:
    bool mActive = false;
};
