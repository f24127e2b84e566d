#pragma once

#include "game/log_ride/lr_source.h"
#include "game/restaurant/quality_time.h"

class TLRHelperCook;

// Where a helper cook leaves one thing that she has made. It is at its best for a while:
//
//   <place quality_pos="0 -30" quality_layer="2" quality_time="12" ... />
class TLRServing : public TLRSource {
public:
    void Init(const TiXmlElement* element, const TiXmlElement* root) override;
    void Update(float dt) override;
    void SetPosition(const OV51::TVec2& position) override;
    void SetLayer(int layer) override;

    eProduct GetProductType() const override { return mHeld; }
    bool     IsQuality() const override { return mQuality.IsRunning(); }
    eProduct Take() override;
    TComing  GetComing() const override;

    const TLRHelperCook* mCook = nullptr; // who serves here

protected:
    void Put(eProduct product);

private:
    eProduct     mHeld = kProductNone;
    TQualityTime mQuality;
};
