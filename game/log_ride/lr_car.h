#pragma once

#include "game/log_ride/lr_dish_visual.h"
#include "game/log_ride/lr_object.h"
#include "game/log_ride/lr_order.h"
#include "game/restaurant/car.h"
#include "game/restaurant/car_cloud.h"

// Somebody in a car at the window of the log ride's family (car.h tells its way).
class TLRCar final : public TLRObject, public TCar {
public:
    TLRCar();

    eObjectID GetObjectID() const override { return kObjectCar; }
    void      Init() override { TCar::Init(); }
    void      Update(float dt) override { TCar::Update(dt); }

    void                         SetOrder(const TLROrder& order); // one more; the empty one is none
    const std::vector<TLROrder>& GetOrders() const { return mOrders; }
    bool                         PutCustomerOrder(const TLRDish& dish); // true: it has been taken

private:
    bool HasOrders() const override { return !mOrders.empty(); }
    void MakeOrder() override;
    void WithdrawOrders() override;
    void ShowOrders();

    TCarCloud<TLRDishVisual>& mOrderCloud;
    std::vector<TLROrder>     mOrders;
};
