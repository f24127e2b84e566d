/*
 * Turns the entries of the timetable into guests and cars with orders of the current world. Dish
 * codes go through that world's menu and guest types through a table with one row for each world,
 * so the same entry can give different guests and dishes elsewhere. The world is asked for anew at
 * each conversion.
 */
#include "game/log_ride/lr_customer_queue.h"

#include "game/data/random.h"
#include "game/log_ride/lr_car.h"
#include "game/log_ride/lr_customer.h"
#include "game/log_ride/lr_menu.h"
#include "game/progress/user_data.h"

using namespace OV51;

static eWorld GetWorld() {
    return TUserData::GetInstance()->GetWorld();
}

TLROrder TLRCustomerQueue::ConverCustomerOrder(int code) {
    return GetMenuOrder(GetWorld(), code);
}

int TLRCustomerQueue::ConverCustomerType(int type) const {
    // The row is the distance from kWorldLogRide, so the rows have to keep the order of eWorld.
    // Types outside 1 to 5 use column 0: in row 2, type 3 becomes 7 and type 9 becomes 3.
    static constexpr int kTypes[][6] = {
        // any other, 1, 2, 3, 4, 5
        {0, 1, 2, 7, 8, 0}, // log ride
        {0, 1, 2, 7, 8, 6}, // haunted house
        {3, 4, 0, 7, 8, 6}, // submarine
        {3, 4, 5, 1, 8, 6}, // tree top
        {3, 1, 5, 7, 8, 6}, // gold mine
    };
    const int kitchen = GetWorld() - kWorldLogRide;
    if (kitchen < 0 || kitchen >= int(std::size(kTypes))) return 0;
    return kTypes[kitchen][type >= 1 && type <= 5 ? type : 0];
}

TLRCar* TLRCustomerQueue::GetCar() const {
    return static_cast<TLRCar*>(GetWaitingCar());
}

// The further meals of those who eat several times: drinks and what is taken as it is, as far as this evening has it.
static TLROrder ChooseSecondOrder() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    const struct {
        eProduct product;
        bool     isMissing;
    } kSupplies[] = {{kProductCola, !owned.upgyoghurt1 && !owned.upgcola},
                     {kProductIce, !owned.upgyoghurt2},
                     {kProductSnack, !owned.upgdonut},
                     {kProductOrangeJuice, !owned.upgfruit1}};
    // Three codes in a row are tried, 1 to 3 in the submarine and 2 to 4 elsewhere. A dish drops
    // out if it needs a product whose upgrade is not owned; for cola either of two upgrades will
    // do. If no dish is left the order stays empty.
    const int             first = GetWorld() == kWorldSubmarine ? 1 : 2;
    std::vector<TLROrder> choice;
    for (int code = first; code < first + 3; ++code) {
        const TLROrder order = TLRCustomerQueue::ConverCustomerOrder(code);
        if (std::none_of(std::begin(kSupplies), std::end(kSupplies), [&](const auto& supply) {
                return supply.isMissing && order.FindProduct(supply.product);
            }))
            choice.push_back(order);
    }
    return choice.empty() ? TLROrder() : choice[size_t(cRandom::RandRange(0, int(choice.size()) - 1))];
}

std::unique_ptr<TGuest> TLRCustomerQueue::CreateGuest(int type, const TTimetable::TEntry& entry) {
    auto guest = std::make_unique<TLRCustomer>();
    // The first of three codes that gives a dish wins: with 0, 7 and 2 it is the dish of 7, or
    // that of 2 if the menu has none for 7.
    for (size_t i = 0; i < 3 && guest->mOrder.IsEmpty(); ++i)
        if (entry.orders[i]) guest->mOrder = ConverCustomerOrder(entry.orders[i]);
    guest->mDishDayOrder = ConverCustomerOrder(entry.orders[3]);
    guest->mWantsDessert = entry.orders[4] != 0;
    if (type == kGuestStudent || type == kGuestBigEater) guest->mSecondOrder = ChooseSecondOrder();
    return guest;
}

std::unique_ptr<TCar> TLRCustomerQueue::CreateCar(const TTimetable::TEntry& entry) {
    auto car = std::make_unique<TLRCar>();
    for (const int code : entry.orders) car->SetOrder(ConverCustomerOrder(code));
    return car;
}
