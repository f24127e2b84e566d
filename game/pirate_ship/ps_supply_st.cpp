/*
 * Hands out one fixed item without running out. The item's id comes from the file, and SetItem
 * passes it to the linked objects.
 */
#include "game/pirate_ship/ps_supply_st.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"

using namespace OV51;

TPSSupplySt::TPSSupplySt(const TiXmlElement* element)
    : TPSStation(1)
    , mSprite(mPictures.Add(TSprite::Create(0))) {
    mItem.id = XmlInt(element, "item");
    mSprite->SetTexture(TResourceManager::GetInstance()->GetTexture(XmlAttribute(element, "texture"), true));
    mBlink.Add(mSprite);
    InitPlace(element);
}

bool TPSSupplySt::SetItem(sPSItemInfo /*item*/) {
    bool accepted = true;
    // SetItem stands before the && so that each receiver gets the item even after another has
    // refused.
    for (TPSGameObject* receiver : mLinkedObjects) accepted = receiver->SetItem(mItem) && accepted;
    return accepted;
}

bool TPSSupplySt::AquireQuillaItem(sPSItemInfo& /*left*/, sPSItemInfo& /*right*/, bool onlyAsk) {
    if (mItem.id != sPSItemInfo::kCenterProduct1 && mItem.id != sPSItemInfo::kCenterProduct2) return false;
    if (!onlyAsk) SetItem({});
    return true;
}
