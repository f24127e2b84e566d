#pragma once

#include "game/log_ride/lr_dish_visual.h"
#include "game/log_ride/lr_object.h"
#include "game/log_ride/lr_order.h"
#include "game/restaurant/heroine.h"
#include "game/restaurant/task_chain.h"
#include "game/scene/event.h"

class TLRCustomer;
class TLRCustomerPlace;
class TLRDishOfTheDay;
class TLRHolder;
class TLRStation;
class TLRTrashbin;

// Quilla in the restaurants of the log ride's family. She goes to what has been tapped, one thing after the other, and
// does there what her two hands can. What cannot be done ends her plans.
//
// A preview does the same with copies of her hands and touches nothing: so she knows whose orders she will soon bring,
// and lets them blink.
class TLRQuilla final : public TLRObject, public THeroine {
public:
    TLRQuilla();

    eObjectID GetObjectID() const override { return kObjectQuilla; }
    void      Update(float dt) override;
    void      SetPosition(const OV51::TVec2& position) override;
    void      SetLayer(int layer) override;
    void      SetState(int state) override;

    bool AddObject(TLRObject* object); // tapped; false: a tutorial holds her, and she is busy
    void AddCustomerPlace(TLRObject* seat);
    void DropChain(); // she stops where she is
    void UpdateOrdersBlink();

    void SpeedUp();
    void HeartUp();

    bool HaveDirtyItems() const;
    int  CountTasks() const { return mTasks.Count(); } // what she still has to go to

    const TLRDish& GetHand(int hand) const { return hand == 0 ? mHands.first : mHands.second; }
    void           FilterProducts(TLROrder& order) const; // leaves what she does not hold

    TLRTrashbin* mTrashbin = nullptr; // the level's

private:
    struct THands {
        TLRDish first, second;
        bool    preview = false;
    };

    int  CountFullHands() const override { return !mHands.first.IsEmpty() + !mHands.second.IsEmpty(); }
    bool IsUseless(TLRObject* object);               // for sure, whatever happens until she is there
    bool IsKnown(TLRObject* object);                 // she goes there last, and once more would be in vain
    bool IsRefill(const TLRObject* object) const;    // she goes there last to empty it, and could refill it
    bool CanTakeFrom(const TLRObject& object) const; // there is something, if she had a hand for it
    void Action(float dt);
    void UpdateDishes();
    void Blink(const TLRDish& dish);

    // lr_quilla_hands.cpp: each true when something has happened
    bool        ProcessObject(TLRObject* object, THands& hands);
    bool        TakeProduct(TLRObject* object, THands& hands);
    bool        ProcessStation(TLRStation* station, THands& hands);
    bool        TakeFromStation(TLRStation* station, THands& hands);
    bool        ProcessCustomer(TLRCustomerPlace* table, THands& hands);
    bool        ClearTable(TLRCustomerPlace* table, THands& hands);
    bool        ServeCar(TLRObject* window, THands& hands);
    bool        UseHolder(TLRHolder* holder, THands& hands);
    bool        TakeDishOfTheDay(TLRDishOfTheDay* counter, THands& hands);
    bool        AddChili(TLRObject* chili, THands& hands);
    static bool CanTakeChili(const TLRDish& dish);

    static TLRDish* FindRaw(const TLRStation& station, THands& hands); // what goes in there; null: nothing
    static TGifts   FindGifts(const TLRCustomer& guest, const THands& hands);
    bool            IsWorthWaiting(const TLRObject& object) const; // for what she came for

    TTaskChain<TLRObject>   mTasks;
    std::vector<TLRObject*> mSeats; // the tables' and the cars' window
    THands                  mHands;
    TLRDishVisual           mFirstVisual, mSecondVisual;
    bool                    mCalledAway = false; // by a tap, from the music box that she tunes
    bool                    mServesCar = false;  // then the second hand stays where it is
    TSubscription           mOnOrders;
};
