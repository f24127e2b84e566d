#pragma once

#include "game/pirate_ship/ps_item.h"
#include "game/pirate_ship/ps_station.h"

// A food warmer: it keeps one thing as it is, until it is taken again. No dirty dishes and no bare sauce.
//
//   <food_holder_st_1 ... sprite_texture="restaurants/..." sprite_pos="0 10" sprite_layer="-6">       the rest: ps_station.h
//
// Its touch area is relative to its table, an element of "config/pirate_ship/interior.xml".
class TPSHolderSt final : public TPSStation {
public:
    TPSHolderSt(const TiXmlElement* element, const TiXmlElement* table);

    int  GetObjectID() const override { return kHolderSt; }
    void SetLayer(int layer) override;
    void SetPosition(const OV51::TVec2& position) override;
    bool SetItem(sPSItemInfo item) override;
    bool AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right,
                          bool onlyAsk) override; // keeps the first thing it may
    bool IsAIReady() override { return true; }
    void FilterApprenticeList(std::list<int>& needed) override;

    static bool CanBeKept(const sPSItemInfo& item);

private:
    TPSItem mItemView;
};
