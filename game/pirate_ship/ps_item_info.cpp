/*
 * Splits an item id into its components and keeps quality between 0 and 5.
 */
#include "game/pirate_ship/ps_item_info.h"

void sPSItemInfo::AddQuality(int amount) {
    quality = std::clamp(quality + amount, 0, 5);
}

std::vector<int> GetPSComponents(int id, unsigned with) {
    using Item = sPSItemInfo;
    if (id <= Item::kPlate) {
        const bool cola = id == Item::kCola || id == Item::kColaWithIce;
        const bool sideDish = id == Item::kSnack || id == Item::kDessert;
        if ((cola && with & kPSColas) || (sideDish && with & kPSSideDishes)) return {id};
        return {};
    }
    std::vector<int> components;
    for (const int unit : {Item::kSauce1, Item::kCenterProduct1, Item::kRightProduct, Item::kLeftProduct}) {
        const int component = id / unit * unit;
        // Taken off even when sauces are not wanted; otherwise 2001100 would give 2000000 again as
        // a centre product. What is left, 1100, gives kLeftProduct, and the plate's 100 is
        // dropped.
        id -= component;
        if (component && (unit != Item::kSauce1 || with & kPSSauces)) components.push_back(component);
    }
    return components;
}
