/*
 * Moves, scales and layers a group of sprites as one. Each entry keeps its own offset and layer,
 * the group a common position, scale and layer. A setter stores the new value and then sends the
 * entries it touches through Place, which combines both sides into the sprite's matrix and layer.
 * Sprites enter the sprite holder when they are added and leave it in the destructor.
 */
#include "game/restaurant/pictures.h"

#include "engine/render/animated_sprite.h"
#include "game/flow/utils.h"
#include "game/scene/sprite_holder.h"

using namespace OV51;

TPictures::~TPictures() {
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance())
        for (const TPicture& picture : mPictures) holder->RemoveChild(picture.sprite);
}

void TPictures::AddSprite(const std::shared_ptr<TSprite>& sprite, int layer, const TVec2& offset) {
    mPictures.push_back({sprite, layer, offset});
    // At a group scale of 1 the sprite keeps the scale it came with.
    if (mScale != 1) TUtils::SetSpriteScale(sprite, mScale);
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance()) holder->AddChild(sprite);
    Place(mPictures.back());
}

TPictures::TPicture* TPictures::Find(const std::shared_ptr<TSprite>& sprite) {
    for (TPicture& picture : mPictures)
        if (picture.sprite == sprite) return &picture;
    return nullptr;
}

void TPictures::SetOffset(const std::shared_ptr<TSprite>& sprite, const TVec2& offset) {
    TPicture* picture = Find(sprite);
    if (!picture) return;
    picture->offset = offset;
    Place(*picture);
}

void TPictures::SetLayerOffset(const std::shared_ptr<TSprite>& sprite, int layer) {
    TPicture* picture = Find(sprite);
    if (!picture) return;
    picture->layer = layer;
    Place(*picture);
}

void TPictures::SetPosition(const TVec2& position) {
    mPosition = position;
    for (const TPicture& picture : mPictures) Place(picture);
}

void TPictures::SetLayer(int layer) {
    mLayer = layer;
    for (const TPicture& picture : mPictures) Place(picture);
}

void TPictures::SetScale(float scale) {
    mScale = scale;
    for (const TPicture& picture : mPictures) {
        TUtils::SetSpriteScale(picture.sprite, scale);
        Place(picture);
    }
}

void TPictures::Place(const TPicture& picture) {
    // Offsets grow with the scale, so the group spreads out from its position: at {100, 50} and
    // scale 2 an offset of {10, -40} lands at {120, -30}.
    picture.sprite->mSpec.matrix.m[2] = {mPosition + picture.offset * mScale, 1};
    picture.sprite->SetLayer(mLayer + picture.layer);
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance()) holder->mNeedsSort = true;
}

std::shared_ptr<TAnimatedSprite> CreateGameAnimation(int layer) {
    auto sprite = TAnimatedSprite::Create(layer);
    // Without TUtils the sprite keeps the clock it was created with.
    if (TUtils* utils = TUtils::GetInstance()) sprite->SetClock(utils->mTimer[TUtils::kGameTime].GetClock());
    return sprite;
}
