#pragma once

#include "game/log_ride/lr_blender.h"
#include "game/log_ride/lr_helper_cook.h"

// The cook of the submarine. She makes each juice in one of her blenders and leaves it there.
class TLRJuiceGranny : public TLRHelperCook {
public:
    explicit TLRJuiceGranny(unsigned level)
        : TLRHelperCook(level, {.targets = "place", .buttonLayer = 2, .ticketLayer = 3}) {}

    eObjectID GetObjectID() const override { return kObjectSimpleGranny; }
    void      Init(const TiXmlElement* level, const TiXmlElement* root) override;
    TComing   GetBrought(const TLRObject& target) const override;

private:
    enum eWorkState { kIdle, kWorking, kGoing, kReturning };

    TLRObject* NewTarget(const TiXmlElement* element) override;
    bool       IsFree(size_t blender) const override { return !mBlenders[blender]->GetProductType(); }
    bool       IsWanted(eProduct product) const override;
    bool       IsMaking(eProduct) const override { return false; } // its ticket hangs until it is ready
    void       UpdateWork(float dt) override;
    void       SetWorkState(eWorkState state);

    std::vector<TLRBlender*> mBlenders; // the level's
    eWorkState               mState = kIdle;
    TLRBlender*              mBlender = nullptr; // she is at it
    float                    mTimeLeft = 0;
};
