/*
 * Shows an animated sprite where the base class would show a still picture. The constructor makes
 * the sprite without a texture, SetTexture gives it one and starts the timeline, and Draw paints
 * it.
 */
#include "game/menu/anim_image.h"

#include "engine/render/animated_sprite.h"
#include "engine/render/animated_texture.h"
#include "engine/render/renderer.h"
#include "game/data/xml_values.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TAnimImage, TWindow)

TAnimImage::TAnimImage()
    : mSprite(TAnimatedSprite::Create(0)) {}

TAnimImage::~TAnimImage() = default;

bool TAnimImage::_IsKindOf(TClassId id) const {
    return id == ClassId() || id == TWindow::ClassId();
}

void TAnimImage::SetTexture(const std::shared_ptr<TAnimatedTexture>& texture) {
    TImage::SetTexture(texture, 1);
    mSprite->SetTexture(texture);
    mSprite->Play("main");
}

void TAnimImage::PostChildrenInit(TWindowStyle& style) {
    TImage::PostChildrenInit(style);
    mSprite->SetPosition(StyleVec2(style, "off"));
    // A texture of another kind makes the cast yield null, and the sprite is then left as it was.
    if (const auto texture = OV51::GetCast<TAnimatedTexture>(mTexture)) SetTexture(texture);
}

void TAnimImage::Draw() {
    TBegin2d in2d;
    mSprite->Draw(TDrawSpec());
}
