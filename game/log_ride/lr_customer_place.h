#pragma once

#include "game/log_ride/lr_customer.h"
#include "game/log_ride/lr_object.h"
#include "game/restaurant/seat.h"

// A seat at the tables of the log ride's family: where Quilla serves, collects money and clears.
class TLRCustomerPlace final : public TLRObject, public TSeat {
public:
    TLRCustomerPlace();

    eObjectID GetObjectID() const override { return kObjectCustomerPlace; }
    void      Init(int count, int index); // after number, colour and control point; the index counts from 1
    void      Update(float dt) override { UpdateSeat(dt); }
    bool      HitTest(const OV51::TPoint& point) override { return HitSeat(point); }
    void      SetTint(const OV51::TColor& tint) override { TintSeat(tint); }
    void      DrawTouchAreas() override { DrawBBox({}, GetTouchArea()); }

    TLRCustomer* GetCustomer() const {
        return static_cast<TLRCustomer*>(GetGuest());
    } // null: the seat is free

    TComing  GetComing() const override { return {GetGuest() ? GetGuest()->GetTimeLeft() : HUGE_VALF}; }
    bool     PutCustomerOrder(const TLRDish& dish); // false also when nobody is here
    bool     HaveDirtyItem() const { return HasDirtyDishes(); }
    TLROrder GetDirtyItem(); // takes it off the table
    bool     IsNeedGetMoney() const;
    bool     IsNeedDessert() const;

private:
    bool IsSeatLocked() const override { return IsLocked(); }
    void OnSeatInit(const TiXmlElement* places, const OV51::TVec2& position, int layer) override;
};
