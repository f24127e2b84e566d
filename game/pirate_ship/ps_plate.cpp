#include "game/pirate_ship/ps_plate.h"

#include "engine/render/animated_sprite.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"

using namespace OV51;

static constexpr float kDistances = 0.5f, kSize = 0.75f; // it is further away than what the heroine holds

static const std::map<int, const char*> kPictures = {
    {sPSItemInfo::kDirtyGlass, "dirty_glass_anim01"},
    {sPSItemInfo::kDirtyPlate, "dirty_plate_anim01"},
    {sPSItemInfo::kDessert, "dessert_anim01"},
    {sPSItemInfo::kPlate, "empty_plate_anim01"},
    {sPSItemInfo::kLeftProduct, "ml_item_anim01"},
    {sPSItemInfo::kRightProduct, "mr_item_anim01"},
    {sPSItemInfo::kBatteredProduct, "mr_item_anim02"},
    {sPSItemInfo::kCenterProduct1, "mc_item_anim01"},
    {sPSItemInfo::kCenterProduct2, "mc_item_anim02"},
    {sPSItemInfo::kSauce1, "souse_anim01"},
    {sPSItemInfo::kSauce2, "souse_anim02"},
};

TPSPlate::TPSPlate()
    : mLayout(kDistances) {
    for (size_t i = 0; i < mSlots.size(); ++i) {
        mSlots[i] =
            mPictures.Add(TAnimatedSprite::Create(0), mLayout.slots[i].layer, mLayout.slots[i].offset);
        SetSpriteScale(mSlots[i], kSize);
    }
    ClearItems();
}

bool TPSPlate::SetItem(int id, bool withPlate) {
    const int shown = mItem.id;
    if (!id || id == sPSItemInfo::kDessert) {
        ClearItems();
        if (id) {
            ShowPicture(sPSItemInfo::kPlate, TPSItemLayout::kBottom);
            ShowPicture(id, TPSItemLayout::kLeft);
        }
    } else if (id <= sPSItemInfo::kPlate) {
        if (shown || id == sPSItemInfo::kPayment) return false;
        ShowPicture(id, TPSItemLayout::kBottom);
    } else {
        if (shown && shown <= sPSItemInfo::kPlate) return false;
        if (!shown && withPlate) ShowPicture(sPSItemInfo::kPlate, TPSItemLayout::kBottom);
        const std::vector<int> there = GetPSComponents(shown, kPSSauces);
        for (const int component : GetPSComponents(id, kPSSauces)) {
            const size_t slot = TPSItemLayout::GetSlot(component);
            if (std::none_of(there.begin(), there.end(),
                             [&](int c) { return TPSItemLayout::GetSlot(c) == slot; }))
                ShowPicture(component, slot);
        }
    }
    mLayout.Arrange(mPictures, mSlots);
    mItem = {.id = id};
    return true;
}

void TPSPlate::ClearItems() {
    for (const auto& slot : mSlots) slot->SetVisible(false);
    mFramesLeft = 0;
    mEating = false;
}

void TPSPlate::ShowPicture(int key, size_t slot) {
    const auto picture = kPictures.find(key);
    if (picture == kPictures.end()) return ClearItems();
    TAnimatedSprite& sprite = *mSlots[slot];
    sprite.SetTexture(TResourceManager::GetInstance()->GetAnimTexture(str("restaurants/pirate_ship/items/") +
                                                                      picture->second));
    sprite.SetCurrentFrame(0);
    sprite.SetVisible(true);
    if (key != sPSItemInfo::kPlate) mFramesLeft += sprite.GetNumFrames();
}

void TPSPlate::SetEatTime(float seconds) {
    constexpr float kEarlier = 0.1f; // than the guest has done
    mPhaseTime = mPhaseLeft = (seconds - kEarlier) / float(std::max(mFramesLeft, 1));
}

void TPSPlate::Update(float dt) {
    if (!mEating) return;
    mPhaseLeft -= dt;
    if (mPhaseLeft > 0) return;
    mPhaseLeft += mPhaseTime;
    --mFramesLeft;
    // One bite of the first component that is left; the plate stays.
    const auto bitten =
        std::find_if(mSlots.begin() + 1, mSlots.end(), [](const auto& slot) { return slot->IsVisible(); });
    if (bitten != mSlots.end()) {
        TAnimatedSprite& sprite = **bitten;
        if (sprite.GetCurrentFrame() + 1 < sprite.GetNumFrames())
            sprite.SetCurrentFrame(sprite.GetCurrentFrame() + 1);
        else
            sprite.SetVisible(false);
    }
    if (mFramesLeft <= 0) mEating = false;
}

void TPSPlate::SetPosition(const TVec2& position) {
    TPSGameObject::SetPosition(position);
    mPictures.SetPosition(position);
}

void TPSPlate::SetLayer(int layer) {
    TPSGameObject::SetLayer(layer);
    mPictures.SetLayer(layer);
}
