/*
 * Joins a seat to the guest who sits on it: setup places the object, and the rest hands questions
 * and dishes on to that guest. A free seat answers with false or an empty order, so callers need
 * no check of their own.
 */
#include "game/log_ride/lr_customer_place.h"

using namespace OV51;

TLRCustomerPlace::TLRCustomerPlace()
    : TSeat({.colorlessMatch = true}) {}

void TLRCustomerPlace::Init(int, int index) {
    InitSeat(index);
}

void TLRCustomerPlace::OnSeatInit(const TiXmlElement* places, const TVec2& position, int layer) {
    InitPointers(places);
    SetPosition(position);
    SetLayer(layer);
}

bool TLRCustomerPlace::PutCustomerOrder(const TLRDish& dish) {
    return GetCustomer() && GetCustomer()->PutCustomerOrder(dish);
}

TLROrder TLRCustomerPlace::GetDirtyItem() {
    return GetCustomer() ? GetCustomer()->GetDirtyItem() : TLROrder();
}

// Somebody who looks up from that for a moment still wants it.
bool TLRCustomerPlace::IsNeedGetMoney() const {
    if (!GetCustomer()) return false;
    const EGuestState state = GetCustomer()->GetAccountingState();
    // A guest who wants dessert counts here too, so this is true whenever IsNeedDessert is.
    return state == kGuestPays || state == kGuestWantsDessert;
}

bool TLRCustomerPlace::IsNeedDessert() const {
    return GetCustomer() && GetCustomer()->GetAccountingState() == kGuestWantsDessert;
}
