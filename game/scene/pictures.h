#pragma once

#include "engine/core/color.h"
#include "engine/core/vector.h"
#include "engine/render/animated_sprite.h"
#include "game/scene/in_scene.h"

#include <memory>
#include <vector>

class TSpriteText;

// The pictures of one object of a restaurant. Each has its place and its layer relative to the object's and goes with it;
// they are in the scene as long as the object lives.
//
//   , mPan(mPictures.Add(OV51::TSprite::Create(0), 3))              3 layers above the object
//   mPictures.SetOffset(mPan, XmlVec2(root, "offset_pan"));
class TPictures {
public:
    TPictures() = default;
    TPictures(const TPictures&) = delete;
    TPictures& operator=(const TPictures&) = delete;

    template <class T>
    std::shared_ptr<T> Add(std::shared_ptr<T> sprite, int layer = 0, const OV51::TVec2& offset = {}) {
        AddSprite(sprite, layer, offset);
        return sprite;
    }
    void SetOffset(const std::shared_ptr<OV51::TSprite>& sprite, const OV51::TVec2& offset);
    void SetLayerOffset(const std::shared_ptr<OV51::TSprite>& sprite, int layer);

    void SetPosition(const OV51::TVec2& position);
    void SetLayer(int layer);
    void SetScale(float scale); // of the pictures and of their distances
    void SetTint(const OV51::TColor& tint);

private:
    struct TPicture {
        TInScene<>  sprite;
        int         layer;
        OV51::TVec2 offset;
    };
    void      AddSprite(const std::shared_ptr<OV51::TSprite>& sprite, int layer, const OV51::TVec2& offset);
    TPicture* Find(const std::shared_ptr<OV51::TSprite>& sprite);
    void      Place(TPicture& picture);

    std::vector<TPicture> mPictures;
    OV51::TVec2           mPosition;
    int                   mLayer = 0;
    float                 mScale = 1;
};

void SetAnimProgress(const std::shared_ptr<OV51::TAnimatedSprite>& sprite,
                     float                                         progress); // 0 to 1: its frame
void SetSpriteScale(const std::shared_ptr<OV51::TSprite>& sprite, float scale);
void SetSpriteProgress(const std::shared_ptr<OV51::TSprite>& sprite, float progress); // shows its left part

// A sprite that plays on the game's clock: a pause stops it.
std::shared_ptr<OV51::TAnimatedSprite> CreateGameAnimation(int layer = 0);

// A text of the string table in the middle of a box, in the round font; flying and hidden notes are made of it.
std::shared_ptr<TSpriteText> CreateNote(const char* label, int width, int height, const OV51::TColor& color);
