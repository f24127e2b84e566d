/*
 * Moves one falling product by its speed and keeps its sprite, outline sprite and collision
 * polygon at the same place.
 */
#include "game/minigames/stacker_product.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"

using namespace OV51;

TZVStackerProduct::TZVStackerProduct(const TiXmlElement* element, bool isBad)
    : mIsBad(isBad)
    , mPower(unsigned(std::max(XmlInt(element, "power", 1), 0)))
    , mPicture(XmlAttribute(element, "picture"))
    , mSprite(0, TResourceManager::GetInstance()->GetTexture(mPicture))
    , mOutline(0, TResourceManager::GetInstance()->GetTexture(XmlAttribute(element, "outline"))) {
    mShape.LoadPairs(XmlAttribute(element, "bbox"));
    mOnScreen = mShape;
    mOutline->mSpec.alpha = 0;
}

void TZVStackerProduct::Update(float dt) {
    constexpr float kFadeSpeed = 10;
    SetPosition(mPosition + TVec2(0, mSpeed * dt));
    // At most 10 * dt a step, so a full fade takes 0.1 s.
    mOutlineAlpha += std::clamp(mOutlineTarget - mOutlineAlpha, -kFadeSpeed * dt, kFadeSpeed * dt);
    mOutline->mSpec.alpha = mOutlineAlpha;
}

void TZVStackerProduct::SetPosition(const TVec2& position) {
    // The polygon moves by the difference, so this must come before mPosition is overwritten.
    mOnScreen.Translate(position - mPosition);
    mPosition = position;
    mSprite->SetPosition(position);
    mOutline->SetPosition(position);
}

void TZVStackerProduct::SetLayer(int layer) {
    mSprite.SetLayer(layer);
    mOutline.SetLayer(layer - 1);
}
