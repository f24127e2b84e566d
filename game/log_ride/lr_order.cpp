/*
 * Keeps products as a sorted set, and for a dish also as a list in the order of adding.
 */
#include "game/log_ride/lr_order.h"

#include "engine/files/xml.h"

#include "game/data/str_utils.h"

using namespace OV51;

TLROrder::TLROrder(eProduct a, eProduct b, eProduct c, eProduct d, eProduct e) {
    for (const eProduct product : {a, b, c, d, e}) AddToOrder(product);
}

void TLROrder::Init(const TiXmlElement* element) {
    for (auto* attribute = element->FirstAttribute(); attribute; attribute = attribute->Next())
        if (strUtils::startWith(attribute->Name(), "product"))
            AddToOrder(Tags<eProduct>::getValue(attribute->Value()));
}

void TLROrder::AddToOrder(eProduct product) {
    if (product != kProductNone) mSet.insert(product);
}

// std::includes needs both ranges sorted alike, which the sets guarantee.
bool TLROrder::Contain(const TLROrder& other) const {
    return std::includes(mSet.begin(), mSet.end(), other.mSet.begin(), other.mSet.end());
}

// Equal sizes fall back to comparing the sets, so only identical orders count as equivalent.
bool TLROrder::operator<(const TLROrder& other) const {
    return mSet.size() != other.mSet.size() ? mSet.size() < other.mSet.size() : mSet < other.mSet;
}

// A product added twice is in the list twice but in the set once.
void TLRDish::AddToOrder(eProduct product) {
    TLROrder::AddToOrder(product);
    mList.push_back(product);
}

// The list then follows the set's sorting.
void TLRDish::SetOrder(const TLROrder& order) {
    mSet = order.GetProducts();
    mList.assign(mSet.begin(), mSet.end());
}
