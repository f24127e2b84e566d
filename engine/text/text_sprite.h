#pragma once

#include "engine/render/sprite.h"
#include "engine/text/text_graphic.h"

namespace OV51 {

// A text in the sprite tree: moved, turned, scaled and faded like any sprite. Its place is the point of the text
// box that the flags name: the middle for kCenter | kMiddle. The text counts neither for the sprite's rectangle nor
// for hits.
class TTextSprite : public TSprite {
    OV_CLASS(TTextSprite, TSprite)
public:
    TTextSprite(unsigned width, unsigned height, int layer);

    static std::shared_ptr<TTextSprite> Create(unsigned width, unsigned height, unsigned flags,
                                               const str& font, unsigned lineHeight, const TColor& color,
                                               int layer);

    void SetText(const str& text) { mGraphic->SetText(text); }
    void SetColor(const TColor& color) { mGraphic->SetColor(color); }
    void SetFont(const str& name) { mGraphic->SetFont(name); }
    void SetLinePadding(int pixels) { mGraphic->SetLinePadding(pixels); }
    void SetFlags(unsigned flags); // TTextGraphic's
    // The point of the box that lies on the sprite's place, in place of the one that the flags name; it may lie
    // outside, so that a sprite at the origin shows its text anywhere.
    void SetOffset(const TVec2& offset) { mAnchorOffset = offset; }
    int  GetLineCount() const { return mGraphic->GetLineCount(); }

protected:
    void DrawSprite(const TDrawSpec& spec) override;

private:
    unsigned                      mWidth, mHeight;
    TVec2                         mAnchorOffset;
    std::unique_ptr<TTextGraphic> mGraphic;
};

} // namespace OV51
