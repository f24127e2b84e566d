#pragma once

#include "game/pirate_ship/ps_station.h"
#include "game/scene/highlight_blink.h"

// An endless source of one item: what is fried, grilled or poured over, snacks, desserts, ice, and what the cook works with.
// The cook's orders go straight to those who are linked, and the hands stay as they are.
//
//   <raw_left_1 ... item="12" texture="restaurants/pirate_ship/objects/...">       the rest: ps_station.h
class TPSSupplySt final : public TPSStation {
public:
    explicit TPSSupplySt(const TiXmlElement* element);

    int  GetObjectID() const override { return kSupplySt; }
    void Update(float dt) override { mBlink.Update(mHighlighted, dt); }
    bool SetItem(sPSItemInfo item) override; // whatever it is: passes its own item on
    bool AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right, bool onlyAsk) override;
    bool IsAIReady() override { return true; }

private:
    const std::shared_ptr<OV51::TSprite> mSprite;
    THighlightBlink                      mBlink;
};
