#pragma once

#include "game/pirate_ship/ps_game_object.h"
#include "game/pirate_ship/ps_item.h"
#include "game/restaurant/car.h"
#include "game/restaurant/car_cloud.h"

// Somebody in a car at the pirate ship's window (car.h tells its way).
class TPSCar final : public TPSGameObject, public TCar {
public:
    TPSCar();

    int  GetObjectID() const override { return kCustomer; }
    void Init() override { TCar::Init(); }
    void Update(float dt) override { TCar::Update(dt); }
    void SetColor(int color) override { TCar::SetColor(color); }

    void                    AddOrder(int id);                   // nothing: none
    bool                    SetItem(sPSItemInfo item) override; // true: it was ordered, and is taken and paid
    sPSItemInfo             GetItem() override { return GetOrdered(0); }
    sPSItemInfo             GetOrdered(size_t index) const; // while it waits; else nothing
    const std::vector<int>& GetOrders() const { return mOrders; }

private:
    bool HasOrders() const override { return !mOrders.empty(); }
    void MakeOrder() override;
    void WithdrawOrders() override;
    void ShowOrders();

    TCarCloud<TPSItem>& mOrderCloud;
    std::vector<int>    mOrders;
};
