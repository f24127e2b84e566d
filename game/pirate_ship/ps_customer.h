#pragma once

#include "game/pirate_ship/ps_game_object.h"
#include "game/restaurant/guest.h"

class TPSCloud;
class TPSGuestPlate;

// A guest on the pirate ship; guest.h tells its life. What it wants is an item id.
class TPSCustomer final : public TPSGameObject, public TGuest {
public:
    TPSCustomer();
    ~TPSCustomer() override;

    int  GetObjectID() const override { return kCustomer; }
    void Init() override { TGuest::Init(); }
    void Update(float dt) override { TGuest::Update(dt); }
    bool HitTest(const OV51::TPoint& point) override { return !mLocked && TGuest::HitTest(point); }
    bool HitTest(const OV51::TPoint& point, const OV51::TDrawSpec&) override { return HitTest(point); }
    void SetPosition(const OV51::TVec2& position) override;
    void SetLayer(int layer) override;
    void SetScale(float scale) override;
    void SetColor(int color) override;
    int  GetColor() override { return TGuest::GetColor(); }
    void DrawTouchAreas() override;

    // What the heroine brings; nothing: she comes for the money, the dishes or a photo. True: the guest has taken it, or has
    // paid, or its table is clear.
    bool SetItem(sPSItemInfo item) override;
    // What it wants, else what it has for her: the payment, or its dirty dishes with the present that lies beside them
    sPSItemInfo GetItem() override;

    int mOrderId = 0;
    int mDishDayId = 0; // taken instead as long as there is a portion; 0: never

private:
    void MakeOrder() override;
    void WithdrawOrder() override;
    bool OrderAgain() override;
    void LayOutMeal() override;
    void WishDessert() override { ShowWish(sPSItemInfo::kDessert); }
    void WishPhoto(bool wish) override;

    void ShowWish(int id);
    void ChangeOrder();

    TPSCloud&      mOrderCloud; // both are the guest's
    TPSGuestPlate& mDishes;
    bool           mReserved = false; // a portion of the dish of the day
    bool           mOrderRegistered = false, mDoubleOrdered = false;
};
