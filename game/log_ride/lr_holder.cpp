/*
 * Keeps one dish on a shelf and shows it: PutItem and GetItem change mDish and hand it to mVisual,
 * which has its own offset and layer beside the shelf picture.
 */
#include "game/log_ride/lr_holder.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"

using namespace OV51;

TLRHolder::TLRHolder()
    : mShelf(mPictures.Add(TSprite::Create(0))) {}

void TLRHolder::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRObject::Init(element, root);
    mDishOffset = XmlVec2(element, "dish_pos");
    mDishLayer = XmlInt(element, "dish_layer");
    mShelf->SetTexture(
        TResourceManager::GetInstance()->GetTexture(XmlAttribute(element, "sprite_texture"), true));
    mPictures.SetOffset(mShelf, XmlVec2(element, "sprite_pos"));
    mPictures.SetLayerOffset(mShelf, XmlInt(element, "sprite_layer"));
}

void TLRHolder::SetPosition(const TVec2& position) {
    TLRObject::SetPosition(position);
    mVisual.SetPosition(position + mDishOffset);
}

void TLRHolder::SetLayer(int layer) {
    TLRObject::SetLayer(layer);
    mVisual.SetLayer(layer + mDishLayer);
}

void TLRHolder::PutItem(const TLRDish& dish) {
    if (!IsEmpty()) return;
    mDish = dish;
    mVisual.Setup(mDish);
}

void TLRHolder::GetItem(TLRDish& dish) {
    if (IsEmpty()) return;
    // The exchange leaves an empty dish behind, and Setup must follow so that the picture matches
    // it. On an empty shelf the caller's dish stays as it was.
    dish = std::exchange(mDish, {});
    mVisual.Setup(mDish);
}
