/*
 * Draws a text over the sprite's own picture, with the middle of the text on the middle of mRect.
 */
#include "game/scene/sprite_text.h"

using namespace OV51;

OV_NOT_CREATABLE(TSpriteText)

std::shared_ptr<TSpriteText> TSpriteText::Create(int layer) {
    return std::make_shared<TSpriteText>(layer);
}

TSpriteText::TSpriteText(int layer)
    : TSprite(layer) {}

void TSpriteText::SetColor(const TColor& color) {
    if (mText) mText->SetColor({color.red, color.green, color.blue, 1});
}

void TSpriteText::DrawSprite(const TDrawSpec& spec) {
    TSprite::DrawSprite(spec);
    if (!mText) return;
    // Texts are made in colours without an alpha and are meant to be read.
    if (mText->GetColor().alpha == 0) SetColor(mText->GetColor());

    const TVec2 center(float(mRect.left + mRect.right) / 2, float(mRect.top + mRect.bottom) / 2);
    TDrawSpec   centered = spec;
    // For mRect {40, 30, 160, 70} the middle is (100, 50); taken through the sprite's matrix, it
    // becomes the new origin, and half the text's size is its anchor.
    centered.matrix.m[2] = {center * spec.matrix, 1};
    mText->DrawSprite(centered, {float(mText->GetWidth() / 2), float(mText->GetHeight() / 2)});
}
