#pragma once

#include "game/log_ride/lr_order.h"

// How a dish is put together: the products of one stage in any order, the stages one after another.
//
//   <recipe>
//     <stage product="cutlet" product2="bread_for_meat"/>
//     <stage product="souse_red"/>
//   </recipe>
class TLRRecipe {
public:
    void Init(const TiXmlElement* recipe);
    bool AddProduct(eProduct product); // false: not its turn; else the recipe waits for what remains

    const TLROrder& GetProducts() const { return mProducts; } // of all stages, also of those done
                    operator TLROrder() const { return mProducts; }
    bool            operator<(const TLRRecipe& other) const; // by the stages; fewer first

private:
    std::vector<TLROrder> mStages;
    TLROrder              mProducts;
};
