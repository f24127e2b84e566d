#pragma once

#include "game/restaurant/guest_config.h"
#include "game/restaurant/mood.h"
#include "game/restaurant/order_cloud.h"

// Somebody who waits for what is ordered: a TGuest at a table or a TCar at the window. Here are its bubble and what
// makes it glad or cross; what it then does, and when, is the heir's affair.
class TPatron {
public:
    virtual ~TPatron() = default;
    TPatron(const TPatron&) = delete;
    TPatron& operator=(const TPatron&) = delete;

    void SetCustomerType(int type) { mType = type; }
    int  GetCustomerType() const { return mType; }

    int  GetMood() const { return mMood.Get(); }
    void IncreaseMood(int points, bool quiet); // 0: what fast service gives; quiet: without a glad reaction
    void DecreaseMood(int points);
    void JukeBoxIncMood();

    void SetOrderBlink(bool blink) { mCloud->SetOrderBlink(blink); } // the heroine is on her way with it
    bool IsOrderBlinking() const { return mCloud->IsBlinking(); }
    bool HitBubble(const OV51::TPoint& point) const { return mCloud->HitBubble(point); }

    bool mHappySound = true;        // of the next glad reaction
    bool mFreezeMood = false;       // the seat's or the window's: the order is on its way
    bool mDenyDecreaseMood = false; // the tutorials'

protected:
    explicit TPatron(std::unique_ptr<TOrderCloud> cloud)
        : mCloud(std::move(cloud)) {}

    virtual bool MayGainMood() const = 0;
    virtual bool MayLoseMood() const { return !mFreezeMood && !mDenyDecreaseMood; }
    virtual void BeGlad() = 0;
    virtual void Complain() = 0;  // a heart is lost
    virtual void GiveUp() = 0;    // the last one is
    virtual void OnMoodLevel() {} // another picture suits it now

    void Please(int points); // without a sound
    void DrinkCoffee();
    void ChargeLoss(const OV51::TVec2& place) const; // it goes angry

    const std::unique_ptr<TOrderCloud> mCloud;
    TGuestConfig                       mConfig;
    TMood                              mMood;
    int                                mType = 0, mClothes = 0; // an eCustomerColor; stars wear none
};
