#pragma once

#include "game/log_ride/lr_object.h"
#include "game/scene/highlight_blink.h"

// A supply on the counter that never runs out: bread, sauce, raw meat. It blinks while an open order needs its product.
//
//   <level1 texture="restaurants/{world}/objects/meat" product="meat_raw" ... />
class TLRSource : public TLRObject {
public:
    TLRSource();

    eObjectID GetObjectID() const override { return kObjectSource; }
    bool      IsObjectID(eObjectID id) const override { return id == GetObjectID() || id == kObjectSource; }
    void      Init(const TiXmlElement* element, const TiXmlElement* root) override;
    void      Update(float dt) override;

    virtual eProduct GetProductType() const { return mProduct; }
    virtual bool     IsQuality() const { return false; } // at its best: ask before you take it
    virtual eProduct Take() { return mProduct; }

private:
    eProduct                             mProduct = kProductNone;
    const std::shared_ptr<OV51::TSprite> mSprite;
    THighlightBlink                      mBlink;
};
