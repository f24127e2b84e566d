#pragma once

#include "game/log_ride/lr_meat_chopper.h"
#include "game/scene/highlight_blink.h"

namespace OV51 {
class TAnimatedSprite;
}

// The bowl of minced meat. Its picture's frame n shows n portions.
//
//   <level1 texture="..." product="cutlet_raw" capacity="3" ... />
class TLRMincedMeat : public TLRObject {
public:
    TLRMincedMeat(); // empty

    eObjectID GetObjectID() const override { return kObjectMincedMeat; }
    void      Init(const TiXmlElement* element, const TiXmlElement* root) override;
    void      Update(float dt) override;

    TComing  GetComing() const override;
    void     FillMeat();
    eProduct Take(); // none: the bowl is empty
    eProduct GetProductType() const { return mProduct; }
    bool     IsEmpty() const { return mPortions == 0; }

    const TLRMeatChopper* mChopper = nullptr; // the level's, which fills it

private:
    void SetPortions(int portions);

    const std::shared_ptr<OV51::TAnimatedSprite> mBowl;
    THighlightBlink                              mBlink;
    eProduct                                     mProduct = kProductNone;
    int                                          mPortions = 0, mCapacity = 0;
};
