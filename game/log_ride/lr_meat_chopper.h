#pragma once

#include "game/log_ride/lr_station.h"
#include "game/scene/event.h"

// Each time it has done its work, the bowl beside it is full again.
class TLRMeatChopper : public TLRStation {
public:
    eObjectID GetObjectID() const override { return kObjectMeatChopper; }
    void      Complete() override {
        TLRStation::Complete();
        mCompleted();
        if (IsEmpty()) Take(); // nothing waits in it for anybody
    }

    Event0<void> mCompleted;
};
