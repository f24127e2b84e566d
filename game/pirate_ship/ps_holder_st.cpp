/*
 * Stores one item from the heroine's hands: AquireQuillaItem picks the hand, CanBeKept judges it
 * and SetItem stores it. mItem is the record and mItemView only draws it, so both change together.
 */
#include "game/pirate_ship/ps_holder_st.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/statistics.h"

using namespace OV51;

// A bare sauce is a multiple of kSauce1: 2000000 leaves 0 and is refused, while 2001100 leaves
// 1100 and is kept.
bool TPSHolderSt::CanBeKept(const sPSItemInfo& item) {
    return item.id && !item.isDirty() && item.id % sPSItemInfo::kSauce1 != 0;
}

TPSHolderSt::TPSHolderSt(const TiXmlElement* element, const TiXmlElement* table)
    : TPSStation(1) {
    const auto picture =
        TResourceManager::GetInstance()->GetTexture(XmlAttribute(element, "sprite_texture"), true);
    mPictures.Add(TSprite::Create(0, picture), XmlInt(element, "sprite_layer"),
                  XmlVec2(element, "sprite_pos"));
    InitPlace(element);
    mBounds.Translate(XmlVec2(table, "pos") - mPosition);
}

void TPSHolderSt::SetLayer(int layer) {
    constexpr int kItemLayer = -5;
    TPSStation::SetLayer(layer);
    mItemView.SetLayer(layer + kItemLayer);
}

void TPSHolderSt::SetPosition(const TVec2& position) {
    TPSStation::SetPosition(position);
    mItemView.SetPosition(position);
}

bool TPSHolderSt::SetItem(sPSItemInfo item) {
    mItem = item;
    // Emptied first, since the view refuses a thing by itself while it shows something and lays a
    // dish over the old one.
    mItemView.SetItem({});
    mItemView.SetItem(item);
    return true;
}

// The left hand is tried first. The chosen hand is emptied even with onlyAsk, when the holder
// itself stays unchanged.
bool TPSHolderSt::AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right, bool onlyAsk) {
    if (mItem.id) return false;
    sPSItemInfo* hand = CanBeKept(left) ? &left : CanBeKept(right) ? &right : nullptr;
    if (!hand) return false;
    if (!onlyAsk) {
        SetItem(*hand);
        TStatistics::GetInstance()->FoodWarmerUsed();
    }
    *hand = {};
    return true;
}

void TPSHolderSt::FilterApprenticeList(std::list<int>& needed) {
    for (const int code : GetPSComponents(mItem.id, kPSSauces | kPSColas)) ExcludeItemFromList(code, needed);
}
