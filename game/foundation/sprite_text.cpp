/*
 * Draws a text along with its sprite, following the sprite's matrix and alpha. DrawSprite draws
 * the sprite first and then splits the matrix into the angle, scale and centre that mText is drawn
 * with.
 */
#include "game/foundation/sprite_text.h"

#include <cmath>
#include <numbers>

using namespace OV51;

OV_NOT_CREATABLE(TSpriteText)

std::shared_ptr<TSpriteText> TSpriteText::Create(int layer) {
    return std::make_shared<TSpriteText>(layer);
}

TSpriteText::TSpriteText(int layer)
    : TSprite(layer) {}

// Without mText the colour is dropped, not kept for later. Alpha is set to 1, since fading comes
// from spec.alpha.
void TSpriteText::SetColor(const TColor& color) {
    if (mText) mText->SetColor({color.red, color.green, color.blue, 1});
}

void TSpriteText::DrawSprite(const TDrawSpec& spec) {
    TSprite::DrawSprite(spec);
    if (!mText) return;
    // Texts are made in colours without an alpha and are meant to be read.
    if (mText->GetColor().alpha == 0) SetColor(mText->GetColor());

    // The first row is the turned and scaled x axis: (0, 2) means scale 2 at 90 degrees. The y
    // axis is not read, so only an even scale comes through.
    const TVec2 axis(spec.matrix.m[0]);
    const float scale = axis.Length();
    const TVec2 half(float(mText->GetWidth() / 2), float(mText->GetHeight() / 2));
    const TVec2 center =
        TVec2(float(mRect.left + mRect.right) / 2, float(mRect.top + mRect.bottom) / 2) * spec.matrix;
    mText->SetRotation(std::atan2(axis.y, axis.x) * 180 / std::numbers::pi_v<float>, unsigned(half.x),
                       unsigned(half.y));
    mText->Draw(center - half, unsigned(std::ceil(float(mText->GetHeight()) * scale)), scale, spec.alpha);
}
