#pragma once

#include "engine/render/sprite.h"
#include "engine/text/text_graphic.h"

// A text in the middle of a rectangle. Its owner makes the text and sets both:
//
//   auto label = TSpriteText::Create(1000);
//   label->mText.reset(OV51::TTextGraphic::Create("Closed", 100, 50, 5, "fonts/arial.mvec", 20, color));
//   label->mRect = {x - 60, y - 20, x + 60, y + 20};
class TSpriteText : public OV51::TSprite {
    OV_CLASS(TSpriteText, OV51::TSprite)
public:
    static std::shared_ptr<TSpriteText> Create(int layer);
    explicit TSpriteText(int layer = 0);

    void SetColor(const OV51::TColor& color); // opaque: how much shows is mSpec.alpha's alone

    std::unique_ptr<OV51::TTextGraphic> mText; // may be null
    OV51::TRect                         mRect;

protected:
    void DrawSprite(const OV51::TDrawSpec& spec) override;
};
