#pragma once

#include "game/pirate_ship/ps_station.h"

#include <array>
#include <deque>

namespace OV51 {
class TAnimatedSprite;
}

// The second cook, at the table in the middle. Her orders come from supplies, through SetItem. She works on one after another
// and brings each dish to the first empty one of her item places (mLinkedObjects); with none she waits.
//
// "config/pirate_ship/o_main_center.xml", element cook:
//
//   idle_pos, work_pos, setup_pos      where she rests, works and first puts something down, each _x and _y
//   speed, setup_time                  pixels in a second; seconds to put a dish down
//   cook_time_item01, _item02          seconds for each dish, both upg_time_decrease less for the better cook
//   apprentice_modifier                so much faster she works while the apprentice's meter is full
//   max_num_orders, order_queue_pos, order_off_x       her orders above her head, their place from idle_pos
//   cooked_prod_off, cooked_prod_layer, moved_prod_off, moved_prod_layer       what she makes and carries, from herself
//   granny_scale, control_pnt, layer
class TPSCook final : public TPSStation {
public:
    enum EState { kIdle = 0, kWorking = 1, kWaiting = 2, kBringing = 3, kPuttingDown = 4, kWalkingBack = 5 };

    TPSCook();

    int     GetObjectID() const override { return kCook; }
    EState  GetState() const { return mState; }
    void    Update(float dt) override;
    void    SetLayer(int layer) override;
    bool    SetItem(sPSItemInfo order) override; // false: she cannot remember any more
    void    FilterApprenticeList(std::list<int>& needed) override;
    void    SetDenyGrandmaHearts(bool deny);
    TComing GetBrought(const TPSGameObject& place) const; // what she is about to put down there

private:
    void           SetState(EState state);
    void           PutDishDown();
    bool           MoveTo(const OV51::TVec2& target, float dt); // true: arrived
    void           UpdateOrderQueue();
    TPSGameObject* FindFreePlace() const;                                                           // or null
    size_t         GetFrontDish() const { return mOrders.front() == sPSItemInfo::kCenterProduct2; } // 0 or 1

    const std::shared_ptr<OV51::TAnimatedSprite>                mChef;
    const std::array<std::shared_ptr<OV51::TAnimatedSprite>, 2> mPrepared; // on her board
    const std::array<std::shared_ptr<OV51::TSprite>, 2>         mCarried;
    TPictures                                                   mQueuePictures; // they stay while she walks
    const std::shared_ptr<OV51::TSprite>                        mOrderQueue;

    EState               mState = kIdle;
    std::deque<int>      mOrders;
    std::array<float, 2> mCookTime{};
    float                mTimer = 0, mSpeed = 0, mSetupTime = 0, mApprenticeModifier = 0;
    OV51::TVec2          mIdlePos, mWorkPos, mSetupPos, mOrderQueuePos;
    float                mOrderDistance = 0;
    size_t               mMaxNumOrders = 0;
    const bool           mUpgraded;
};
