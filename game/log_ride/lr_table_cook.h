#pragma once

#include "game/log_ride/lr_helper_cook.h"

// A helper cook who prepares a dish at her table and carries it to where it belongs. With nowhere to put it she stands
// there and holds it.
class TLRTableCook : public TLRHelperCook {
public:
    enum eWorkState { kIdle, kPreparing, kHolding, kCarrying, kSettingDown, kReturning };

    void       Init(const TiXmlElement* level, const TiXmlElement* root) override;
    eWorkState GetWorkState() const { return mState; }
    TComing    GetBrought(const TLRObject& target) const override;

protected:
    using TLRHelperCook::TLRHelperCook;

    virtual void             PutDown(size_t target, eProduct product) = 0;
    virtual const TLRObject& GetTarget(size_t target) const = 0;
    virtual const char*      GetCookedAnimation() const = 0;

    void UpdateWork(float dt) override;
    bool IsMaking(eProduct product) const override { return mState < kReturning && mProduct == product; }
    void ResumeWork(); // after something else that she was called to

private:
    void SetWorkState(eWorkState state);
    void ShowWork();

    eWorkState mState = kIdle;
    eProduct   mProduct = kProductNone; // of the ticket that she is at
    size_t     mTarget = kNoTarget;
    float      mTimeLeft = 0, mInstallTime = 0;
};
