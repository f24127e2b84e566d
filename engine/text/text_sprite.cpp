/*
 * Puts a text graphic into the sprite tree by drawing it with the sprite's own draw spec. The
 * sprite keeps the size of the box only to turn flags into an anchor offset.
 */
#include "engine/text/text_sprite.h"

namespace OV51 {

OV_NOT_CREATABLE(TTextSprite)

TTextSprite::TTextSprite(unsigned width, unsigned height, int layer)
    : TSprite(layer)
    , mWidth(width)
    , mHeight(height)
    , mGraphic(TTextGraphic::Create("", width, height, 0, "", 10, {0, 0, 0, 1}, true)) {}

std::shared_ptr<TTextSprite> TTextSprite::Create(unsigned width, unsigned height, unsigned flags,
                                                 const str& font, unsigned lineHeight, const TColor& color,
                                                 int layer) {
    const auto sprite = std::make_shared<TTextSprite>(width, height, layer);
    sprite->SetColor(color);
    // No flags and an empty font name leave what the constructor gave the graphic.
    if (flags) sprite->SetFlags(flags);
    if (!font.empty()) sprite->SetFont(font);
    sprite->mGraphic->SetLineHeight(lineHeight);
    return sprite;
}

void TTextSprite::SetFlags(unsigned flags) {
    mGraphic->SetFlags(flags);
    // The middle wins when both bits are set, and halves are cut: 201 pixels give 100.
    const auto place = [flags](unsigned length, unsigned middle, unsigned end) {
        return float(flags & middle ? length / 2 : flags & end ? length : 0);
    };
    // This replaces an offset from SetOffset, so call that one afterwards.
    mAnchorOffset = {place(mWidth, TTextGraphic::kCenter, TTextGraphic::kRight),
                     place(mHeight, TTextGraphic::kMiddle, TTextGraphic::kBottom)};
}

void TTextSprite::DrawSprite(const TDrawSpec& spec) {
    TSprite::DrawSprite(spec);
    mGraphic->DrawSprite(spec, mAnchorOffset);
}

} // namespace OV51
