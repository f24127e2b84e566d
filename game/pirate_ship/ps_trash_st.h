#pragma once

#include "game/pirate_ship/ps_station.h"
#include "game/scene/highlight_blink.h"

namespace OV51 {
class TAnimatedSprite;
}

// The bin. Dirty dishes and burnt food are thrown away alone; anything else goes together with what the other hand holds.
// All but dirty dishes cost points.
class TPSTrashSt final : public TPSStation {
public:
    TPSTrashSt(); // "config/pirate_ship/o_trashbin.xml": ps_station.h, and a water drop at water_off on water_layer

    int  GetObjectID() const override { return kTrashSt; }
    void Update(float dt) override { mBlink.Update(mHighlighted, dt); }
    bool SetItem(sPSItemInfo item) override; // whatever it is: its picture goes one step on
    bool AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right, bool onlyAsk) override;

private:
    const std::shared_ptr<OV51::TAnimatedSprite> mSprite, mWaterDrop;
    THighlightBlink                              mBlink;
};
