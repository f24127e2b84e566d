#pragma once

#include "game/log_ride/lr_dish_visual.h"
#include "game/log_ride/lr_object.h"
#include "game/log_ride/lr_order.h"
#include "game/restaurant/apprentice.h"

#include <deque>
#include <vector>

class TLRDishOfTheDay;
class TLRHelperCook;
class TLRQuilla;
class TLRStation;

// The apprentice in the restaurants of the log ride's family. With her one hand she brings to the stations what open orders
// need, answers their requests and keeps the bowl of minced meat full. She serves nobody.
class TLRApprentice final : public TLRObject, public TApprentice {
public:
    explicit TLRApprentice(const std::vector<std::unique_ptr<TLRObject>>& objects); // the level's

    eObjectID GetObjectID() const override { return kObjectApprentice; }
    void      Update(float dt) override;
    void      SetPosition(const OV51::TVec2& position) override;
    void      SetLayer(int layer) override;

    // What the level gives her to know; null: not there
    TLRQuilla*                    mQuilla = nullptr;
    std::vector<TLRHelperCook*>   mCooks;
    std::vector<TLRDishOfTheDay*> mCounters;

private:
    int  CountFullHands() const override { return !mHand.IsEmpty(); }
    void Action();
    bool ProcessObject(TLRObject* object);
    bool ProcessStation(TLRStation* station);
    bool Offer(eProduct product, TLRDish* hand) const; // false: it would not go onto her hand
    void MoveToHome();

    void PrepareQueue();
    bool PrepareRequest();
    bool PrepareFor(TLRObject* object, const TLROrder& raw);
    bool QueueSource(eProduct product);
    bool QueueMeatChopper();
    void FilterProducts(TLROrder& order) const;
    void FilterStationProducts(TLROrder& order) const;

    const std::vector<std::unique_ptr<TLRObject>>& mObjects;
    std::deque<TLRObject*>                         mQueue;
    TLRObject*                                     mTarget = nullptr;
    TLRDish                                        mHand;
    TLRDishVisual                                  mHandVisual;
};
