#pragma once

#include "game/pirate_ship/ps_customer.h"
#include "game/pirate_ship/ps_game_object.h"
#include "game/restaurant/seat.h"

// A seat at the pirate ship's tables: where the heroine serves, collects money and clears.
class TPSCustomerPlace final : public TPSGameObject, public TSeat {
public:
    TPSCustomerPlace();

    int  GetObjectID() const override { return kCustomerPlace; }
    void Init(int count, int index); // after number, colour and control point; the index counts from 1
    void Update(float dt) override { UpdateSeat(dt); }
    bool HitTest(const OV51::TPoint& point, const OV51::TDrawSpec&) override { return HitSeat(point); }
    void SetColor(int color) override { TSeat::SetColor(color); }
    int  GetColor() override { return TSeat::GetColor(); }
    void SetTint(OV51::TColor tint) override { TintSeat(tint); }
    void DrawTouchAreas() override { DrawBBox({}, GetTouchArea()); }

    TPSCustomer* GetCustomer() const {
        return static_cast<TPSCustomer*>(GetGuest());
    } // null: the seat is free
    bool DirtyPlate() const { return GetGuest() && GetGuest()->GetState() == kGuestLeftDishes; }

    // What its guest wants, pays or has left; and what is brought to him
    sPSItemInfo GetItem() override;
    bool        SetItem(sPSItemInfo item) override;
    bool        AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right, bool onlyAsk) override;
    TComing     GetComing() const override { return {GetGuest() ? GetGuest()->GetTimeLeft() : HUGE_VALF}; }
    void        SetOrderBlink(bool blink);

private:
    using TPSGameObject::Init;
    bool IsSeatLocked() const override { return mLocked; }
    bool IsOrderOnItsWay() const override { return mPointerShown && GetGuest()->IsOrderBlinking(); }
    void OnSeatInit(const TiXmlElement* places, const OV51::TVec2& position, int layer) override;
};
