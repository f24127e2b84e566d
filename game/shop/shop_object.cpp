#include "game/shop/shop_object.h"

#include "engine/files/xml.h"
#include "engine/render/texture.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/shop/upgrades.h"

#include <numbers>

using namespace OV51;

static constexpr TColor kDark{0.5f, 0.5f, 0.5f, 1}, kBright{1, 1, 1, 1};

static std::shared_ptr<TTexture> GetPicture(int upgrade, TSHShopObject::EState state) {
    const TSHUpgrades::TPictures pictures = TSHUpgrades::GetPictures(upgrade);
    return TResourceManager::GetInstance()->GetTexture(state == TSHShopObject::kBefore    ? pictures.base
                                                       : state == TSHShopObject::kPreview ? pictures.preview
                                                                                          : pictures.bought);
}

TSHShopObject::TSHShopObject(int upgrade)
    : mUpgrade(upgrade)
    , mSprite(XmlInt(TSHUpgrades::FindElement(upgrade), "layer"), GetPicture(upgrade, kBefore)) {
    mSprite->SetPosition(XmlVec2(TSHUpgrades::FindElement(upgrade), "pos"));
    mSprite->mSpec.tint = kDark;
}

void TSHShopObject::SetState(EState state) {
    if (state == mState) return;
    mState = state;
    mSprite->SetTexture(GetPicture(mUpgrade, state));
    // What is bought now stays as bright as it was when it was chosen; what was there before, as dark as the room.
    if (state != kBought) mSprite->mSpec.tint = state == kPreview ? kBright : kDark;
}

static constexpr float kSwelling = 0.45f;

void TSHShopObject::Buy() {
    SetState(kPreview); // as bright as something new
    SetState(kBought);
    mSwelling = kSwelling;
}

// The room waits while the panel that sells stands before it, so nobody misses this.
void TSHShopObject::Update(float dt) {
    constexpr int   kBurstLayer = 890; // over the room, under the shop's frame
    constexpr float kPixels = 22;      // a lamp and a floor grow by as much
    if (mSwelling <= 0) return;
    if (!mBurst) {
        mBurst = TInScene<TFxSprite>(kBurstLayer, "burst");
        mBurst->SetPosition(mSprite->GetPosition());
        TAudioManager::Play("audio/sfx/shop/bought");
    }
    mSwelling = std::max(mSwelling - dt, 0.0f);
    const float swell = std::sin(std::numbers::pi_v<float> * mSwelling / kSwelling);
    const int   width = mSprite->GetTexture() ? mSprite->GetTexture()->GetWidth() : 0;
    mSprite->Place(mSprite->GetPosition(), 1 + swell * kPixels / float(std::max(width, 1)));
}
