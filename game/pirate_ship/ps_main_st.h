#pragma once

#include "game/data/bezier_function_union.h"
#include "game/data/time_interval.h"
#include "game/pirate_ship/ps_cloud.h"
#include "game/pirate_ship/ps_station.h"
#include "game/restaurant/cooking_look.h"

// Where the heroine's raw food gets done: a deep fryer on the left, a grill on the right. While it cooks it asks once for a
// tool; whoever taps it in time gets a dish with a star. What is ready waits for a while, then overcooks and at last burns.
//
// "config/pirate_ship/o_main_left.xml" or "o_main_right.xml":
//
//   <common checkmarks ...                                        for every station of the side, in seconds:
//     cook_time_item01, ready_wait_time_item01, bad_time_item01   cooking, waiting, overcooking; _item02: what is battered
//     upg_time_decrease                                           the better station cooks so much faster and waits longer
//     operation_delay_time_min, _max                              until it asks
//     operation_wait_time, upg_operation_wait_time                until that is too late, without and with the better pan
//     sound_to_bad_delay/>                                        between two warnings before it burns
//   <bbox_station/>
//   <station201 pos="" control_pnt="" layer=""/>       first of two: its place
//
// Where the pictures lie, ..._off, stands in a station's own element or else in <common>.
class TPSMainSt final : public TPSStation {
public:
    using EState = TCookingLook::EStage; // it never is kBurning
    using enum TCookingLook::EStage;

    TPSMainSt(int id, bool left); // id: how many there are on its side, and which one it is: 201, 202

    int    GetObjectID() const override { return kMainSt; }
    EState GetState() const { return mState; }
    bool   IsOperationPending() const { return mOperationPending; }
    bool   Cooks(int raw) const { return FindFood(raw) != nullptr; }

    void    Update(float dt) override;
    void    SetLayer(int layer) override;
    void    SetPosition(const OV51::TVec2& position) override;
    bool    SetItem(sPSItemInfo item) override; // something raw for an empty one; nothing empties it
    bool    AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right, bool onlyAsk) override;
    TComing GetComing() const override;
    bool    IsAIReady() override { return mState == kEmpty; }
    void    FilterApprenticeList(std::list<int>& needed) override;

    void UpgradeBakeware();
    void SetDenyOverCook(bool deny) { mDenyOverCook = deny; }   // what is ready stays so
    void SetDenyLoseHeart(bool deny) { mDenyLoseHeart = deny; } // the request's last second waits for the tap

private:
    struct TTimes {
        float cook, ready, bad;
    };
    struct TFood {
        int    raw, product, burnt, tool;
        TTimes times;
    };

    void InitLook(const TiXmlElement* common, const TiXmlElement* own);
    void InitTimes(const TiXmlElement* common, bool upgraded);

    const TFood* FindFood(int raw) const; // null: not for this station
    void         SetState(EState state);
    void         ShowItem(const sPSItemInfo& item);

    void Cook(float dt);
    void WaitReady(float dt);
    void Overcook(float dt);

    void RequestOperation();
    void EndRequest();
    bool IsHeld() const;

    const bool                                   mLeft;
    const OV51::str                              mFolder;
    TCookingLook                                 mLook;
    const std::shared_ptr<OV51::TSprite>         mBody, mBakeware, mLid;
    const std::shared_ptr<OV51::TSprite>         mHeat; // oil or embers
    const std::shared_ptr<OV51::TAnimatedSprite> mOilBubbles;
    TBezierFunctionUnion                         mGlow;
    cFxQuality* const                            mQuality; // its pool's
    TPSCloud                                     mOperationBubble;
    OV51::TVec2                                  mQualityOffset, mCloudOffset, mBakewareOffset;

    std::vector<TFood> mFoods;
    EState             mState = kEmpty;
    const TFood*       mFood = nullptr; // on the fire
    float              mTimer = 0;      // what is left of the state
    float              mSoundToBadDelay = 0, mSoundToBadLeft = 0;

    bool          mOperationPending = false, mOperationToCome = false;
    sTimeInterval mOperationDelay, mOperationWait;
    float         mUpgOperationWaitTime = 0;
    bool          mDenyOverCook = false, mDenyLoseHeart = false;
};
