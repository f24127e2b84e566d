#pragma once

#include "game/data/time_interval.h"
#include "game/pirate_ship/ps_station.h"
#include "game/scene/highlight_blink.h"

namespace OV51 {
class TAnimatedSprite;
}

// A cola tap. A tap on the empty one fills a glass, which then waits until it is taken. Ice comes from a supply.
class TPSColaSt final : public TPSStation {
public:
    enum EState { kEmpty = 0, kFilling = 1, kReady = 2 };

    // placement: the element of "config/pirate_ship/o_cola_st.xml", such as "level_2_left". Only the left one of a pair has
    // the barrel.
    TPSColaSt(bool left, const OV51::str& placement);

    int    GetObjectID() const override { return kColaSt; }
    EState GetState() const { return mState; }
    void   Update(float dt) override;
    bool   SetItem(sPSItemInfo item)
        override; // whatever it is: the glass has been taken, or begin; false while it fills
    bool    AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right,
                             bool onlyAsk) override; // an empty one begins
    TComing GetComing() const override {
        return {mState == kFilling ? mWorkLeft : HUGE_VALF, {.id = sPSItemInfo::kCola}};
    }
    bool IsAIReady() override { return mState == kEmpty; }
    void FilterApprenticeList(std::list<int>& needed) override;

private:
    void SetState(EState state);
    void Bubble(float dt);

    const std::shared_ptr<OV51::TAnimatedSprite> mTap; // "empty", "work", "ready"
    const std::shared_ptr<OV51::TAnimatedSprite> mFlow;
    THighlightBlink                              mBlink;
    EState                                       mState = kEmpty;
    float                                        mWorkTime = 0, mWorkLeft = 0;
    sTimeInterval                                mEmission;  // between two bubbles
    OV51::TVec2 mBubbleOffset, mBubbleRangeX, mBubbleRangeY; // ranges: from x to y
    OV51::TVec2 mSparkleOffset;
};
