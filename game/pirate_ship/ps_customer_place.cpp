/*
 * Passes the heroine's visits on to the guest in the seat, and answers for a free seat with an
 * empty item or false. AquireQuillaItem serves from her hands; when it returns false she can still
 * fetch payment or dishes through GetItem and SetItem.
 */
#include "game/pirate_ship/ps_customer_place.h"

using namespace OV51;

TPSCustomerPlace::TPSCustomerPlace()
    : TSeat({.readsAtOnce = true, .photoShift = 20}) {}

void TPSCustomerPlace::Init(int, int index) {
    InitSeat(index);
}

void TPSCustomerPlace::OnSeatInit(const TiXmlElement* places, const TVec2& position, int layer) {
    InitPointers(places);
    SetPosition(position);
    SetLayer(layer);
}

sPSItemInfo TPSCustomerPlace::GetItem() {
    return GetCustomer() ? GetCustomer()->GetItem() : sPSItemInfo();
}

bool TPSCustomerPlace::SetItem(sPSItemInfo item) {
    return GetCustomer() && GetCustomer()->SetItem(item);
}

void TPSCustomerPlace::SetOrderBlink(bool blink) {
    if (GetCustomer()) GetCustomer()->SetOrderBlink(blink);
}

// Coffee goes first, then the order; a visit serves one thing. Payment and dishes she takes through GetItem.
bool TPSCustomerPlace::AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right, bool onlyAsk) {
    if (!GetCustomer()) return false;
    // A photo needs nothing from her hands, so they stay as they are.
    if (GetCustomer()->GetState() == kGuestPoses) {
        if (!onlyAsk) SetItem({});
        return true;
    }
    const EGuestState state = GetCustomer()->GetAccountingState();
    const int         wanted = GetItem().id;
    const bool        offers = wanted == sPSItemInfo::kPayment || wanted == sPSItemInfo::kDirtyGlass ||
                        wanted == sPSItemInfo::kDirtyPlate;
    const bool takesCoffee =
        !offers && state != kGuestWantsDessert && state != kGuestPays && !IsLeaving(state);

    sPSItemInfo gift;
    // Looks in the left hand first and empties the one that matches. An id of 0 finds nothing, or
    // an empty hand would count as a gift.
    const auto  take = [&](int id) {
        for (sPSItemInfo* hand : {&left, &right})
            if (id && hand->id == id) {
                gift = std::exchange(*hand, {});
                return true;
            }
        return false;
    };
    if (takesCoffee && take(sPSItemInfo::kCoffee))
        gift = {.id = sPSItemInfo::kCoffee};
    else if (offers || (!take(wanted) && wanted != sPSItemInfo::kDessert))
        return false;
    // A missing dessert gets here with an empty gift, which makes a guest in kGuestWantsDessert
    // pay.
    if (!onlyAsk) SetItem(gift);
    return true;
}
