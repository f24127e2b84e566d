/*
 * Draws one item as up to five slot pictures with the chili and quality marks. SetItem does the
 * main work: it decides whether the item may go onto what is shown, splits a dish with
 * GetPSComponents, gives each component its texture and its slot, and then arranges the result.
 * mItem holds the last accepted item and so decides what may follow. A refused item leaves
 * everything as it was.
 */
#include "game/pirate_ship/ps_item.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"
#include "game/scene/effects/quality.h"

using namespace OV51;

// Sums have no entry of their own, so a dish is split before ShowPicture looks it up: 2001100 is
// drawn from kSauce2, kLeftProduct and kPlate.
static const std::map<int, const char*> kPictures = {
    {sPSItemInfo::kDirtyGlass, "pirate_ship/items/dirty_glass01"},
    {sPSItemInfo::kDirtyPlate, "pirate_ship/items/dirty_plate01"},
    {sPSItemInfo::kSnack, "pirate_ship/items/snack_bottom01"},
    {sPSItemInfo::kCola, "pirate_ship/items/cola01"},
    {sPSItemInfo::kColaWithIce, "pirate_ship/items/cola_ice01"},
    {sPSItemInfo::kCoffee, "pirate_ship/items/coffee01"},
    {sPSItemInfo::kDessert, "pirate_ship/items/dessert01"},
    {sPSItemInfo::kEmptyGlass, "pirate_ship/items/cola_empty"},
    {sPSItemInfo::kRawLeft, "pirate_ship/items/ml_item_raw01"},
    {sPSItemInfo::kRawRight, "pirate_ship/items/mr_item_raw01"},
    {sPSItemInfo::kBattered, "pirate_ship/items/mr_item_raw02"},
    {sPSItemInfo::kBurntLeft, "pirate_ship/items/ml_item_bad01"},
    {sPSItemInfo::kBurntRight, "pirate_ship/items/mr_item_bad01"},
    {sPSItemInfo::kBurntBattered, "pirate_ship/items/mr_item_bad02"},
    {sPSItemInfo::kPhoto, "common/items/photo"},
    {sPSItemInfo::kSalt, "common/salt"},
    {sPSItemInfo::kPepper, "common/pepper"},
    {sPSItemInfo::kStrainer, "common/strainer"},
    {sPSItemInfo::kPaddle, "common/paddle"},
    {sPSItemInfo::kPlate, "pirate_ship/items/empty_plate01"},
    {sPSItemInfo::kLeftProduct, "pirate_ship/items/ml_item01"},
    {sPSItemInfo::kRightProduct, "pirate_ship/items/mr_item01"},
    {sPSItemInfo::kBatteredProduct, "pirate_ship/items/mr_item02"},
    {sPSItemInfo::kCenterProduct1, "pirate_ship/items/mc_item01"},
    {sPSItemInfo::kCenterProduct2, "pirate_ship/items/mc_item02"},
    {sPSItemInfo::kSauce1, "pirate_ship/items/souse01"},
    {sPSItemInfo::kSauce2, "pirate_ship/items/souse02"},
};

TPSItem::TPSItem()
    : mQualityMark(new cFxQuality(cFxQuality::kOnDish)) {
    TResourceManager* resources = TResourceManager::GetInstance();
    for (const auto& [key, picture] : kPictures)
        mTextures[key] = resources->GetTexture(str("restaurants/") + picture);
    for (size_t i = 0; i < mSlots.size(); ++i)
        mSlots[i] = mPictures.Add(TSprite::Create(0), mLayout.slots[i].layer, mLayout.slots[i].offset);

    const TiXmlElement* element = TPSItemLayout::GetElement();
    const auto          chili = TSprite::Create(0, resources->GetTexture("restaurants/plate_chili_effect"));
    mChiliEffect =
        mPictures.Add(chili, XmlInt(element, "chili_layer_off"), XmlVec2(element, "chili_pos_off"));
    mQualityOffset = XmlVec2(element, "quality_pos_off");
    mQualityLayerOff = XmlInt(element, "quality_layer_off");
    // The slots have to start hidden, because Arrange counts the visible ones as foods.
    ClearItems();
}

bool TPSItem::HitTest(const TPoint& point, const TDrawSpec& spec) {
    return std::any_of(mSlots.begin(), mSlots.end(),
                       [&](const auto& slot) { return slot->HitTest(point, spec, -1, -1); });
}

void TPSItem::SetLayer(int layer) {
    TPSGameObject::SetLayer(layer);
    mPictures.SetLayer(layer);
    mQualityMark->SetLayer(layer + mQualityLayerOff);
}

void TPSItem::SetPosition(const TVec2& position) {
    TPSGameObject::SetPosition(position);
    mPictures.SetPosition(position);
    mQualityMark->SetPosition(position + mQualityOffset);
}

void TPSItem::SetScale(float scale) {
    for (const auto& slot : mSlots) SetSpriteScale(slot, scale);
    SetSpriteScale(mChiliEffect, scale);
}

void TPSItem::SetAlpha(float alpha) {
    for (const auto& slot : mSlots) slot->mSpec.alpha = alpha;
    mChiliEffect->mSpec.alpha = alpha;
}

void TPSItem::SetTint(TColor tint) {
    mPictures.SetTint(tint);
}

bool TPSItem::SetItem(sPSItemInfo item) {
    const int  shown = mItem.id;
    // A dish is refused only over a thing by itself. Anything else is refused over whatever is
    // shown, and payment and the bare plate even when nothing is. With 1100 shown, 2000000 is
    // accepted and kCola is not.
    const bool dish = item.id > sPSItemInfo::kPlate;
    if (!item.id) {
        ClearItems();
    } else if (dish ? shown && shown <= sPSItemInfo::kPlate
                    : shown || item.id == sPSItemInfo::kPayment || item.id == sPSItemInfo::kPlate) {
        return false;
    } else if (item.id == sPSItemInfo::kSnack || item.id == sPSItemInfo::kDessert) {
        // The plate is only drawn here: the stored id stays kSnack or kDessert, without kPlate
        // added.
        ShowPicture(item.id, TPSItemLayout::kTop);
        ShowPicture(sPSItemInfo::kPlate, TPSItemLayout::kBottom);
    } else {
        for (const int component : GetPSComponents(item.id, kPSSauces))
            ShowPicture(component, TPSItemLayout::GetSlot(component));
        // Adds the plate where it is lacking: 1000 is a multiple of kLeftProduct and becomes 1100,
        // while 1100 leaves 100 and stays as it is.
        if (dish && item.id % sPSItemInfo::kLeftProduct == 0) item.id += sPSItemInfo::kPlate;
        ShowPicture(dish ? int(sPSItemInfo::kPlate) : item.id, TPSItemLayout::kBottom);
        mChiliEffect->SetVisible(item.chili > 0);
    }
    // Comes after the pictures are shown or hidden, because the offsets depend on how many foods
    // are visible, those of a dish underneath included.
    mLayout.Arrange(mPictures, mSlots);
    // The new item replaces the old one whole, though old pictures may stay: 2000000 laid over
    // 1100 leaves the left product in view, but mItem.id is then 2000100.
    mItem = item;
    UpdateQuality();
    return true;
}

void TPSItem::SetVisible(bool visible) {
    // Saved before SetItem overwrites mItem with the empty item.
    if (!visible) mSavedItem = mItem;
    SetItem(visible ? mSavedItem : sPSItemInfo());
}

// The flag is needed besides hiding the mark, because UpdateQuality decides anew with every
// accepted item.
void TPSItem::HideQuality() {
    mShowQuality = false;
    mQualityMark->SetVisible(false);
}

void TPSItem::StartQualityScale() {
    // A beat that is already running is left alone, so this may be called on every update without
    // restarting it.
    if (!mQualityMark->mPulse) mQualityMark->mPulse = 1;
}

// Hides the pictures only; mItem changes in SetItem.
void TPSItem::ClearItems() {
    for (const auto& slot : mSlots) slot->SetVisible(false);
    mChiliEffect->SetVisible(false);
    mQualityMark->SetVisible(false);
}

void TPSItem::ShowPicture(int key, size_t slot) {
    const auto found = mTextures.find(key);
    if (found == mTextures.end()) return ClearItems();
    mSlots[slot]->SetTexture(found->second);
    mSlots[slot]->SetVisible(true);
}

// Among things by themselves only the colas can carry the mark, and a quality of 0 shows none.
void TPSItem::UpdateQuality() {
    const bool cola = mItem.id == sPSItemInfo::kCola || mItem.id == sPSItemInfo::kColaWithIce;
    const bool dish = mItem.id >= sPSItemInfo::kLeftProduct && mItem.id <= sPSItemInfo::kSauce2;
    mQualityMark->SetVisible(mShowQuality && (cola || dish) && mItem.quality);
    mQualityMark->Update();
}
