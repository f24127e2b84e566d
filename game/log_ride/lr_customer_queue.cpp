#include "game/log_ride/lr_customer_queue.h"

#include "game/data/random.h"
#include "game/log_ride/lr_car.h"
#include "game/log_ride/lr_customer.h"
#include "game/progress/user_data.h"

using namespace OV51;

// By code, from 1 on
static const TLROrder kLogRideOrders[] = {
    {kProductDessert},
    {kProductCola},
    {kProductCola, kProductIce},
    {kProductSnack},
    {kProductBreadForSoup, kProductSoupClam},
    {kProductBreadForSoup, kProductSoupClam, kProductSouseWhite},
    {kProductBreadForSoup, kProductSoupClam, kProductSouseRed},
    {kProductBreadForSoup, kProductSoupTomato},
    {kProductBreadForSoup, kProductSoupTomato, kProductSouseWhite},
    {kProductBreadForSoup, kProductSoupTomato, kProductSouseRed},
    {kProductPotato},
    {kProductPotato, kProductSouseWhite},
    {kProductPotato, kProductSouseRed},
    {kProductMeat},
    {kProductMeat, kProductSouseWhite},
    {kProductMeat, kProductSouseRed},
    {kProductBreadForMeat, kProductCutlet},
    {kProductBreadForMeat, kProductCutlet, kProductSouseWhite},
    {kProductBreadForMeat, kProductCutlet, kProductSouseRed},
    {kProductPotato, kProductMeat},
    {kProductBreadForMeat, kProductCutlet, kProductPotato},
    {kProductMeat, kProductSouseWhite, kProductPotato},
    {kProductMeat, kProductSouseRed, kProductPotato},
    {kProductBreadForMeat, kProductCutlet, kProductPotato, kProductSouseWhite},
    {kProductBreadForMeat, kProductCutlet, kProductPotato, kProductSouseRed},
};

static const TLROrder kHauntedHouseOrders[] = {
    {kProductDessert},
    {kProductCola},
    {kProductCola, kProductIce},
    {kProductSnack},
    {kProductSaladGreen},
    {kProductSaladRed},
    {kProductSpaghetti},
    {kProductSpaghetti, kProductSouseWhite},
    {kProductSpaghetti, kProductSouseRed},
    {kProductMeatballs, kProductBrownEyes},
    {kProductMeatballs, kProductGreenEyes},
    {kProductMeatballs, kProductBrownEyes, kProductSpaghetti},
    {kProductMeatballs, kProductGreenEyes, kProductSpaghetti},
    {kProductSpaghetti, kProductSouseWhite, kProductMeatballs, kProductBrownEyes},
    {kProductSpaghetti, kProductSouseWhite, kProductMeatballs, kProductGreenEyes},
    {kProductSpaghetti, kProductSouseRed, kProductMeatballs, kProductBrownEyes},
    {kProductSpaghetti, kProductSouseRed, kProductMeatballs, kProductGreenEyes},
};

static const TLROrder kSubmarineOrders[] = {
    {kProductCola},
    {kProductCola, kProductIce},
    {kProductOrangeJuice},
    {kProductGreenJuice},
    {kProductWhiteBread, kProductMeat},
    {kProductWhiteBread, kProductMeat, kProductLettuce},
    {kProductWhiteBread, kProductMeat, kProductTomato},
    {kProductWhiteBread, kProductHam},
    {kProductWhiteBread, kProductHam, kProductLettuce},
    {kProductWhiteBread, kProductHam, kProductTomato},
    {kProductBrownBread, kProductMeat},
    {kProductBrownBread, kProductMeat, kProductLettuce},
    {kProductBrownBread, kProductMeat, kProductTomato},
    {kProductBrownBread, kProductHam},
    {kProductBrownBread, kProductHam, kProductLettuce},
    {kProductBrownBread, kProductHam, kProductTomato},
    {kProductDessert},
};

static const TLROrder kTreeTopOrders[] = {
    {kProductDessert},
    {kProductCola},
    {kProductCola, kProductIce},
    {kProductSnack},
    {kProductSaladGreen},
    {kProductSaladRed},
    {kProductRice},
    {kProductRice, kProductSouseWhite},
    {kProductRice, kProductSouseRed},
    {kProductMeat},
    {kProductMeat, kProductSouseWhite},
    {kProductMeat, kProductSouseRed},
    {kProductDicedPork},
    {kProductDicedPork, kProductSouseWhite},
    {kProductDicedPork, kProductSouseRed},
    {kProductKebab},
    {kProductKebab, kProductSouseWhite},
    {kProductKebab, kProductSouseRed},
    {kProductRice, kProductMeat},
    {kProductRice, kProductMeat, kProductSouseWhite},
    {kProductRice, kProductMeat, kProductSouseRed},
    {kProductRice, kProductDicedPork},
    {kProductRice, kProductDicedPork, kProductSouseWhite},
    {kProductRice, kProductDicedPork, kProductSouseRed},
    {kProductRice, kProductKebab},
    {kProductRice, kProductKebab, kProductSouseWhite},
    {kProductRice, kProductKebab, kProductSouseRed},
};

static const TLROrder kGoldMineOrders[] = {
    {kProductDessert},
    {kProductCola},
    {kProductCola, kProductIce},
    {kProductSnack},
    {kProductBiscuit, kProductSouseWhite},
    {kProductBiscuit, kProductSouseRed},
    {kProductBeans1},
    {kProductBeans1, kProductBiscuit, kProductSouseWhite},
    {kProductBeans1, kProductBiscuit, kProductSouseRed},
    {kProductBeans2},
    {kProductBeans2, kProductBiscuit, kProductSouseWhite},
    {kProductBeans2, kProductBiscuit, kProductSouseRed},
    {kProductMeat},
    {kProductMeat, kProductBiscuit, kProductSouseWhite},
    {kProductMeat, kProductBiscuit, kProductSouseRed},
    {kProductBeans1, kProductMeat},
    {kProductBeans1, kProductMeat, kProductBiscuit, kProductSouseWhite},
    {kProductBeans1, kProductMeat, kProductBiscuit, kProductSouseRed},
    {kProductBeans2, kProductMeat},
    {kProductBeans2, kProductMeat, kProductBiscuit, kProductSouseWhite},
    {kProductBeans2, kProductMeat, kProductBiscuit, kProductSouseRed},
    {kProductEgg},
    {kProductEgg, kProductBiscuit, kProductSouseWhite},
    {kProductEgg, kProductBiscuit, kProductSouseRed},
    {kProductBeans1, kProductEgg},
    {kProductBeans1, kProductEgg, kProductBiscuit, kProductSouseWhite},
    {kProductBeans1, kProductEgg, kProductBiscuit, kProductSouseRed},
    {kProductBeans2, kProductEgg},
    {kProductBeans2, kProductEgg, kProductBiscuit, kProductSouseWhite},
    {kProductBeans2, kProductEgg, kProductBiscuit, kProductSouseRed},
};

static int GetWorld() {
    return TUserData::GetInstance()->mWorld;
}

TLROrder TLRCustomerQueue::ConverCustomerOrder(int code) {
    const auto find = [code](const auto& orders) {
        return code >= 1 && size_t(code) <= std::size(orders) ? orders[code - 1] : TLROrder();
    };
    switch (GetWorld()) {
    case 2:
        return find(kLogRideOrders);
    case 3:
        return find(kHauntedHouseOrders);
    case 4:
        return find(kSubmarineOrders);
    case 5:
        return find(kTreeTopOrders);
    case 6:
        return find(kGoldMineOrders);
    default:
        return {};
    }
}

int TLRCustomerQueue::ConverCustomerType(int type) const {
    static constexpr int kTypes[][6] = {
        // any other, 1, 2, 3, 4, 5
        {0, 1, 2, 7, 8, 0}, // log ride
        {0, 1, 2, 7, 8, 6}, // haunted house
        {3, 4, 0, 7, 8, 6}, // submarine
        {3, 4, 5, 1, 8, 6}, // tree top
        {3, 1, 5, 7, 8, 6}, // gold mine
    };
    const int world = GetWorld();
    if (world < 2 || world > 6) return 0;
    return kTypes[world - 2][type >= 1 && type <= 5 ? type : 0];
}

TLRCar* TLRCustomerQueue::GetCar() const {
    return static_cast<TLRCar*>(GetWaitingCar());
}

std::unique_ptr<TGuest> TLRCustomerQueue::CreateGuest(int type, const TTimetable::TEntry& entry) {
    auto guest = std::make_unique<TLRCustomer>();
    for (size_t i = 0; i < 3 && guest->mOrder.IsEmpty(); ++i)
        if (entry.orders[i]) guest->mOrder = ConverCustomerOrder(entry.orders[i]);
    guest->mDishDayOrder = ConverCustomerOrder(entry.orders[3]);
    guest->mWantsDessert = entry.orders[4] != 0;
    if (type == kGuestStudent || type == kGuestBigEater) {
        const int first = GetWorld() == 4 ? 1 : 2; // drinks and what is taken as it is
        guest->mSecondOrder = ConverCustomerOrder(cRandom::RandRange(first, first + 2));
    }
    return guest;
}

std::unique_ptr<TCar> TLRCustomerQueue::CreateCar(const TTimetable::TEntry& entry) {
    auto car = std::make_unique<TLRCar>();
    for (const int code : entry.orders) car->SetOrder(ConverCustomerOrder(code));
    return car;
}
