#pragma once

#include "game/log_ride/lr_object.h"
#include "game/scene/highlight_blink.h"

// The pot of chili: enough for one dish, then it fills up again. It blinks when it is full.
class TLRChili : public TLRObject {
public:
    TLRChili();

    eObjectID GetObjectID() const override { return kObjectChili; }
    void      Init(const TiXmlElement* element, const TiXmlElement* root) override; // empty
    void      Update(float dt) override;

    TComing GetComing() const override { return {mCharged ? HUGE_VALF : mTimeLeft}; }
    bool    IsCharged() const { return mCharged; }
    bool    Take(); // false: there is none yet

private:
    const std::shared_ptr<OV51::TSprite> mPot, mGauge;
    THighlightBlink                      mBlink;
    float                                mTimeLeft = 0, mRechargeTime = 1;
    bool                                 mCharged = false;
};
