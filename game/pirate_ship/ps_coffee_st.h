#pragma once

#include "game/pirate_ship/ps_station.h"

namespace OV51 {
class TAnimatedSprite;
}

// The coffee machine fills one cup after another by itself and waits with each until it is taken.
class TPSCoffeeSt final : public TPSStation {
public:
    TPSCoffeeSt(); // "config/pirate_ship/o_coffee_st.xml": ps_station.h, and fill_time in seconds

    int  GetObjectID() const override { return kCoffeeSt; }
    void Update(float dt) override;
    bool SetItem(sPSItemInfo item) override; // whatever it is: the cup has been taken, on with the next one
    TComing GetComing() const override {
        return {mItem.id ? HUGE_VALF : mFillLeft, {.id = sPSItemInfo::kCoffee}};
    }

private:
    void Fill();

    const std::shared_ptr<OV51::TAnimatedSprite> mSprite; // "work", "ready"
    float                                        mFillTime = 0, mFillLeft = 0;
};
