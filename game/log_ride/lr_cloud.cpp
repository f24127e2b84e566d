/*
 * Draws a guest's order in the cloud it inherits by passing place, layer, scale and alpha on to
 * the dish picture, which photo mode swaps for the photo sprite while the stored order stays.
 */
#include "game/log_ride/lr_cloud.h"

#include "game/data/resource_manager.h"

using namespace OV51;

TLRCloud::TLRCloud()
    : TOrderCloud("customers/cloud")
    , mPhoto(
          TSprite::Create(1, TResourceManager::GetInstance()->GetTexture("restaurants/common/items/photo"))) {
    // The photo goes into the bubble, but mPicture does not, so the setters below have to pass
    // place, layer and scale on to it.
    AddToBubble(mPhoto);
    mPhoto->SetVisible(false);
    mPicture.SetAlpha(0);
}

void TLRCloud::SetItem(const TLROrder& order) {
    mOrder = order;
    mPicture.Setup(order);
}

TLROrder TLRCloud::GetItem() const {
    return IsFading() ? TLROrder() : mOrder;
}

void TLRCloud::SetPhotoMode(bool photo) {
    mPhoto->SetVisible(photo);
    mPicture.SetVisible(!photo);
}

void TLRCloud::SetPosition(const TVec2& position) {
    TLRObject::SetPosition(position);
    TOrderCloud::SetPosition(position);
    mPicture.SetPosition(position);
}

void TLRCloud::SetLayer(int layer) {
    TLRObject::SetLayer(layer);
    TOrderCloud::SetLayer(layer);
    mPicture.SetLayer(layer + 2);
}

void TLRCloud::SetScale(float scale) {
    TOrderCloud::SetScale(scale);
    mPicture.SetScale(scale);
}

void TLRCloud::SetItemAlpha(float alpha) {
    mPicture.SetAlpha(alpha);
}

// Only the picture is emptied; mOrder stays until the next SetItem.
void TLRCloud::OnHidden() {
    mPicture.Setup(TLROrder());
}
