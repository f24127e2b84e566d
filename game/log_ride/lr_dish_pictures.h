#pragma once

#include "engine/render/texture.h"
#include "game/log_ride/lr_order.h"

#include <map>
#include <memory>

// What the world's food looks like: "config/{world}/items.xml". All that draw dishes share it.
//
//   <items>
//     <item type="cutlet" pos="0 -4" layer="1" plate="1" texture="restaurants/{world}/items/cutlet"/>
//     <override product="cutlet" product2="bread_for_meat" pos="0 -4" ... />        one picture for several products
//     <chili pos="10 -8" layer="5" texture="..."/>  <plate .../>  <quality pos="0 -20" layer="6"/>
//   </items>
struct TLRDishPictures {
    struct TPicture {
        std::shared_ptr<OV51::TTexture> texture; // an animated one is eaten frame by frame
        OV51::TVec2                     offset;
        int                             layer = 0;
        bool                            plate = false; // it lies on one
    };
    struct TLargestFirst {
        bool operator()(const TLROrder& a, const TLROrder& b) const { return b < a; }
    };

    static std::shared_ptr<const TLRDishPictures> Get(); // of the current world

    std::map<eProduct, TPicture>                items;
    std::map<TLROrder, TPicture, TLargestFirst> overrides;
    TPicture                                    chili, plate, quality; // the last is only a place
};
