#pragma once

#include "game/data/enums.h"

#include <set>
#include <vector>

class TiXmlElement;

// Which products belong together: what a guest wants, what a recipe needs. Each product counts once.
class TLROrder {
public:
    TLROrder(eProduct a = kProductNone, eProduct b = kProductNone, eProduct c = kProductNone,
             eProduct d = kProductNone, eProduct e = kProductNone);

    void Init(const TiXmlElement* element); // the values of all attributes that begin with "product"
    void AddToOrder(eProduct product);
    bool Remove(eProduct product) { return mSet.erase(product) != 0; } // false: it was not there

    bool IsEmpty() const { return mSet.empty(); }
    bool FindProduct(eProduct product) const { return mSet.count(product) != 0; }
    bool Contain(const TLROrder& other) const; // every product of it; the empty order is in all
    bool Compare(const TLROrder& other) const { return mSet == other.mSet; }
    bool operator<(const TLROrder& other) const; // fewer products first

    const std::set<eProduct>& GetProducts() const { return mSet; }

protected:
    std::set<eProduct> mSet;
};

// What lies on a hand, a holder or a plate.
class TLRDish : public TLROrder {
public:
    void AddToOrder(eProduct product);
    void SetOrder(const TLROrder& order); // its products; chili and quality stay

    std::vector<eProduct> mList; // as they were put on
    bool                  mChili = false;
    int                   mQuality = 0; // how many products came from a station at their best
};
