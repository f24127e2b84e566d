/*
 * Shows a supply's picture, blinks it while highlighted and keeps the product named in the XML.
 * The sprite exists from construction on, and Init gives it a texture and hands it to the blink.
 */
#include "game/log_ride/lr_source.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"

using namespace OV51;

TLRSource::TLRSource()
    : mSprite(mPictures.Add(TSprite::Create(0))) {}

void TLRSource::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRObject::Init(element, root);
    mSprite->SetTexture(TResourceManager::GetInstance()->GetTexture(XmlAttribute(element, "texture"), true));
    mBlink.Add(mSprite);
    mProduct = Tags<eProduct>::getValue(XmlAttribute(element, "product"));
}

void TLRSource::Update(float dt) {
    mBlink.Update(IsHighLighted(), dt);
}
