#pragma once

#include "game/data/time_interval.h"
#include "game/log_ride/lr_station.h"

// The drink machine: it pours, cold air falls out of its spout, and when the drink is ready snow bursts around it. All of
// "config/{world}/o_cola.xml" stands in the level's element; what it has beside a station's is read in Init.
class TLRCola : public TLRStation {
public:
    TLRCola();

    eObjectID GetObjectID() const override { return kObjectCola; }
    void      Init(const TiXmlElement* level, const TiXmlElement* root) override;
    void      Update(float dt) override;
    void      Complete() override;

private:
    void ThrowSnow();

    const std::shared_ptr<OV51::TSprite>         mBack, mSpeedIcon;
    const std::shared_ptr<OV51::TAnimatedSprite> mFlow;
    sTimeInterval                                mSnowPause;
    OV51::TVec2                                  mSnowOffset, mSnowRangeX, mSnowRangeY, mBurstOffset;
};
