#pragma once

#include "game/log_ride/lr_object.h"
#include "game/log_ride/lr_order.h"
#include "game/restaurant/guest.h"

class TLRCloud;
class TLRGuestPlate;

// A guest at the tables of the log ride's family; guest.h tells its life. What it wants is a set of products.
class TLRCustomer final : public TLRObject, public TGuest {
public:
    TLRCustomer();
    ~TLRCustomer() override;

    eObjectID GetObjectID() const override { return kObjectCustomer; }
    void      Init() override { TGuest::Init(); }
    void      Update(float dt) override { TGuest::Update(dt); }
    bool      HitTest(const OV51::TPoint& point) override { return !IsLocked() && TGuest::HitTest(point); }
    void      SetPosition(const OV51::TVec2& position) override;
    void      SetLayer(int layer) override;
    void      DrawTouchAreas() override;

    // What Quilla brings; an empty dish: she comes for the money. True: the guest has taken it, or has paid.
    bool            PutCustomerOrder(const TLRDish& dish);
    const TLROrder& GetOrder() const; // or the dessert that it would like
    TLROrder        GetDirtyItem();   // off its table; empty: nothing is dirty
    void            PhotoShot() override;

    TLROrder mOrder;
    TLROrder mSecondOrder;  // of those who eat several times
    TLROrder mDishDayOrder; // taken instead as long as there is a portion; empty: never

private:
    void MakeOrder() override;
    void WithdrawOrder() override;
    bool OrderAgain() override;
    void LayOutMeal() override;
    void WishDessert() override;
    void WishPhoto(bool wish) override;
    int  GetTipMood() const override;
    bool MayLoseMood() const override;
    void OnState(EGuestState state) override;

    void ChangeOrder();
    void FreeDishDayOrder();

    TLRCloud&      mOrderCloud; // both are the guest's
    TLRGuestPlate& mDishes;
    bool           mReserved = false; // a portion of the dish of the day
    int            mMealsLeft = -1;   // -1: not yet decided
};
