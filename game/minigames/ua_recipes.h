#pragma once

#include "engine/core/str.h"

#include <array>
#include <map>
#include <vector>

// What is thrown into the air in a world, and what becomes of it. "config/minigame_up_in_the_air/recipes_{world}.xml":
//
//   <air>
//     <products> <bun/> <patty/> <tomato/> ... </products>               numbered from 1
//     <recipes> <recipe dish="burger" product1="bun" product2="patty"/> ... </recipes>      up to three, without gaps
//   </air>
class TZVUaRecipes {
public:
    using TDish = std::array<int, 3>; // the products' numbers; 0: none

    TZVUaRecipes();

    TDish     Get(const OV51::str& dish) const;
    int       GetProductCount() const { return int(mProducts.size()) - 1; }
    OV51::str GetName(int product) const { return mProducts[size_t(product)]; } // "empty" for 0

private:
    std::vector<OV51::str>     mProducts{"empty"};
    std::map<OV51::str, TDish> mRecipes;
};
