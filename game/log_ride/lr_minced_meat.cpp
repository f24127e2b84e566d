/*
 * Counts the portions in a bowl, which FillMeat sets back to the capacity and Take lowers by one,
 * and shows each new count as a frame of the picture.
 */
#include "game/log_ride/lr_minced_meat.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/data/resource_manager.h"

using namespace OV51;

TLRMincedMeat::TLRMincedMeat()
    : mBowl(mPictures.Add(CreateGameAnimation())) {}

void TLRMincedMeat::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRObject::Init(element, root);
    mBowl->SetTexture(
        TResourceManager::GetInstance()->GetAnimTexture(XmlAttribute(element, "texture"), true));
    mBlink.Add(mBowl);
    mProduct = Tags<eProduct>::getValue(XmlAttribute(element, "product"));
    mCapacity = std::max(XmlInt(element, "capacity"), 0);
}

void TLRMincedMeat::Update(float dt) {
    mBlink.Update(IsHighLighted(), dt);
}

// While the bowl is empty, it reports the chopper's waiting time with its own product.
TLRObject::TComing TLRMincedMeat::GetComing() const {
    if (!mChopper || !IsEmpty()) return {};
    return {mChopper->GetComing().seconds, mProduct};
}

void TLRMincedMeat::FillMeat() {
    SetPortions(mCapacity);
}

eProduct TLRMincedMeat::Take() {
    if (mPortions == 0) return kProductNone;
    SetPortions(mPortions - 1);
    return mProduct;
}

// The picture needs mCapacity + 1 frames, from 0 on: four for a capacity of 3.
void TLRMincedMeat::SetPortions(int portions) {
    mPortions = portions;
    mBowl->SetCurrentFrame(portions);
}
