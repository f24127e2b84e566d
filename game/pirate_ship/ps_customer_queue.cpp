/*
 * Turns entries of the timetable into guests and cars for the waiting line. The order codes of an
 * entry are small indices, which GetItemOfCode translates into the item ids used elsewhere on the
 * ship.
 */
#include "game/pirate_ship/ps_customer_queue.h"

#include "game/pirate_ship/ps_car.h"
#include "game/pirate_ship/ps_customer.h"

using namespace OV51;

int TPSCustomerQueue::GetItemOfCode(int code) {
    static constexpr int kItems[] = {
        0,       9,       5,       6,       4, // dessert, cola, cola with ice, snack
        100100,  1100100, 2100100, 200100,  1200100, 2200100, 1100,    1001100, 2001100, 10100,   1010100,
        2010100, 20100,   1020100, 2020100, 11100,   21100,   1011100, 2011100, 1021100, 2021100,
    };
    // Code 6 gives 1100100; a negative code, or one past the table such as 26, gives 0.
    return code >= 0 && size_t(code) < std::size(kItems) ? kItems[code] : 0;
}

int TPSCustomerQueue::ConverCustomerType(int type) const {
    return type == 3 ? int(kGuestCelebrity) : type == 1 || type == 2 ? type : 0;
}

TPSCar* TPSCustomerQueue::GetCar() const {
    return static_cast<TPSCar*>(GetWaitingCar());
}

std::unique_ptr<TGuest> TPSCustomerQueue::CreateGuest(int, const TTimetable::TEntry& entry) {
    auto guest = std::make_unique<TPSCustomer>();
    // The first dish among the first three codes wins: 0, 6, 4 orders 1100100, and the snack of
    // code 4 is ignored.
    for (size_t i = 0; i < 3 && !guest->mOrderId; ++i) guest->mOrderId = GetItemOfCode(entry.orders[i]);
    guest->mDishDayId = GetItemOfCode(entry.orders[3]);
    guest->mWantsDessert = GetItemOfCode(entry.orders[4]) == sPSItemInfo::kDessert;
    return guest;
}

std::unique_ptr<TCar> TPSCustomerQueue::CreateCar(const TTimetable::TEntry& entry) {
    auto car = std::make_unique<TPSCar>();
    // A car is given each code of the entry, those that yield 0 included.
    for (const int code : entry.orders) car->AddOrder(GetItemOfCode(code));
    return car;
}
