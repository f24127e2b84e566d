/*
 * Keeps the sprites of one object together as it moves, changes layer or is scaled. The setters
 * for places, layers and scale store the new value and let Place work out the sprite's final
 * position and layer from the object's values and its own. Place writes only the translation row
 * of the matrix and SetSpriteScale only the other two, so neither undoes the other. The free
 * functions at the end prepare single sprites and work without a TPictures.
 */
#include "game/scene/pictures.h"

#include "engine/core/platform.h"
#include "engine/render/texture.h"
#include "engine/text/string_table.h"
#include "game/scene/game_time.h"
#include "game/scene/sprite_text.h"

using namespace OV51;

void TPictures::AddSprite(const std::shared_ptr<TSprite>& sprite, int layer, const TVec2& offset) {
    mPictures.push_back({TInScene<>(sprite), layer, offset});
    // A late picture catches up with the scale set before it came. At scale 1 its matrix keeps
    // whatever turn or size it was brought with.
    if (mScale != 1) SetSpriteScale(sprite, mScale);
    Place(mPictures.back());
}

TPictures::TPicture* TPictures::Find(const std::shared_ptr<TSprite>& sprite) {
    // Compares addresses, not contents. For a sprite that was never added the result is null, and
    // the setters then do nothing.
    for (TPicture& picture : mPictures)
        if (picture.sprite.get() == sprite.get()) return &picture;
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
    for (TPicture& picture : mPictures) Place(picture);
}

void TPictures::SetLayer(int layer) {
    mLayer = layer;
    for (TPicture& picture : mPictures) Place(picture);
}

void TPictures::SetScale(float scale) {
    mScale = scale;
    for (TPicture& picture : mPictures) {
        SetSpriteScale(picture.sprite, scale);
        Place(picture);
    }
}

void TPictures::SetTint(const TColor& tint) {
    // The tint is not stored, so a picture added afterwards keeps its own.
    for (TPicture& picture : mPictures) picture.sprite->mSpec.tint = tint;
}

void TPictures::Place(TPicture& picture) {
    // An object at (100, 200) with scale 2 puts a picture of offset (10, -4) at (120, 192).
    picture.sprite->mSpec.matrix.m[2] = {mPosition + picture.offset * mScale, 1};
    // Goes through TInScene rather than the sprite, so that the scene knows it has to sort again.
    picture.sprite.SetLayer(mLayer + picture.layer);
}

std::shared_ptr<TAnimatedSprite> CreateGameAnimation(int layer) {
    auto sprite = TAnimatedSprite::Create(layer);
    // Without a TGameTime the sprite keeps the clock it was created with.
    if (TGameTime* time = TGameTime::GetInstance())
        sprite->SetClock(time->mTimer[TGameTime::kGameTime].GetClock());
    return sprite;
}

std::shared_ptr<TSpriteText> CreateNote(const char* label, int width, int height, const TColor& color) {
    const auto note = TSpriteText::Create(0);
    note->mText.reset(TTextGraphic::Create(TPlatform::GetInstance()->GetStringTable()->GetString(label),
                                           width, height, 5, "fonts/vagrounded.mvec", 20, color));
    return note;
}

void SetAnimProgress(const std::shared_ptr<TAnimatedSprite>& sprite, float progress) {
    const int last = sprite->GetNumFrames() - 1;
    // With 10 frames, 0.5 gives frame 4, and 1 or more gives frame 9, the last.
    sprite->SetCurrentFrame(std::min(int(progress * float(last)), last));
}

void SetSpriteScale(const std::shared_ptr<TSprite>& sprite, float scale) {
    auto& matrix = sprite->mSpec.matrix.m;
    // Replaces both rows instead of multiplying them: repeated calls do not add up, and any
    // rotation is lost.
    matrix[0] = {scale, 0, 0};
    matrix[1] = {0, scale, 0};
}

void SetSpriteProgress(const std::shared_ptr<TSprite>& sprite, float progress) {
    const auto texture = sprite->GetTexture();
    if (!texture) return;
    // A texture 80 wide at progress 0.25 shows its left 20 pixels in full height.
    sprite->mSpec.sourceRect = {0, 0, int(float(texture->GetWidth()) * progress), int(texture->GetHeight())};
    sprite->mSpec.flags |= TDrawSpec::kUseSourceRect;
}
