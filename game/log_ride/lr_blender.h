#pragma once

#include "game/log_ride/lr_serving.h"

namespace OV51 {
class TAnimatedSprite;
}

// One of the helper cook's blenders. It holds nothing while it runs; then the juice stands in it until somebody takes it.
class TLRBlender : public TLRServing {
public:
    TLRBlender();

    eObjectID GetObjectID() const override { return kObjectBlender; }

    void     Run(eProduct juice);
    void     Stop(eProduct juice); // it is ready
    eProduct Take() override;

private:
    const std::shared_ptr<OV51::TAnimatedSprite>
        mBlender; // "empty", "work_" and "ready_" with the juice's tag
};
