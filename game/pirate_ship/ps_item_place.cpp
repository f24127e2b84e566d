/*
 * Shows a dish on the cook's table and takes its star away when its time runs out. The item lives
 * in mItemDrawing, which SetItem fills and GetItem reads. SetItem also restarts the countdown that
 * Update runs down, with an interval that Upgrade can replace.
 */
#include "game/pirate_ship/ps_item_place.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/pirate_ship/ps_cook.h"

using namespace OV51;

TPSItemPlace::TPSItemPlace(int id)
    : TPSStation(11)
    , mFreshBox(mPictures.Add(TSprite::Create(0), 10)) {
    constexpr char      kFile[] = "o_main_center.xml";
    const TiXmlElement* element = FindElement(kFile, str::getFormatted("item_place%d", id));
    const TiXmlElement* cook = FindElement(kFile, "cook");
    mQualityInterval = XmlFloat(cook, "quality_decrease_time");
    mUpgQualityInterval = XmlFloat(cook, "upg_quality_decrease_time");
    mPictures.SetOffset(mFreshBox, XmlVec2(element, "fresh_box_pos"));
    InitBBox(FindElement(kFile, "bbox_item_place"), mBounds);
    InitPlace(element);
    Upgrade(0);
}

void TPSItemPlace::Upgrade(unsigned level) {
    mFreshBox->SetVisible(level);
    if (!level) return;
    mFreshBox->SetTexture(TResourceManager::GetInstance()->GetTexture(
        str::getFormatted("restaurants/pirate_ship/objects/main_center/fresh_box0%d", level)));
    // Used from the next restart of the countdown; time already running is not extended.
    mQualityInterval = mUpgQualityInterval;
}

bool TPSItemPlace::SetItem(sPSItemInfo item) {
    // Whatever quality came with the item is replaced: 1 for a real item, 0 for an empty one or
    // while stars are denied.
    item.quality = item.id && !mDenyHeart;
    mQualityLeft = mQualityInterval;
    return mItemDrawing.SetItem(item);
}

sPSItemInfo TPSItemPlace::GetItem() {
    sPSItemInfo item = mItemDrawing.GetItem();
    // The drawing has added a plate to the dish, so 1100 is handed out as 1000. Things by
    // themselves are below kPlate and stay as they are.
    if (item.id > sPSItemInfo::kPlate) item.id -= sPSItemInfo::kPlate;
    return item;
}

TPSGameObject::TComing TPSItemPlace::GetComing() const {
    return mCook ? mCook->GetBrought(*this) : TComing();
}

void TPSItemPlace::Update(float dt) {
    constexpr float kLastSeconds = 5;
    sPSItemInfo     item = mItemDrawing.GetItem();
    if (!item.id) return;
    mQualityLeft -= dt;
    if (mQualityLeft <= kLastSeconds) mItemDrawing.StartQualityScale();
    if (mQualityLeft > 0) return;
    // Starts over even when no star is left to lose.
    mQualityLeft = mQualityInterval;
    if (item.quality < 1) return;
    item.AddQuality(-1);
    // Emptied first, or the drawing would refuse a thing by itself. The drawing is set directly
    // because SetItem of this class would give the star back.
    mItemDrawing.SetItem({});
    mItemDrawing.SetItem(item);
}

void TPSItemPlace::SetLayer(int layer) {
    TPSStation::SetLayer(layer);
    mItemDrawing.SetLayer(layer + 1);
}

void TPSItemPlace::SetPosition(const TVec2& position) {
    TPSStation::SetPosition(position);
    mItemDrawing.SetPosition(position);
}
