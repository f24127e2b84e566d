/*
 * Builds an outlined text sprite and hands it to the pooled curve effect, which moves it.
 */
#include "game/scene/effects/fly_text.h"

#include "game/scene/sprite_text.h"

using namespace OV51;

static std::shared_ptr<TSprite> MakeText(int layer, const str& text, const TVec2& box) {
    const auto sprite = TSpriteText::Create(layer);
    sprite->mText.reset(TTextGraphic::Create(
        "<outline size='3' color='43203f'>" + text + "</outline>", unsigned(box.x), unsigned(box.y),
        TTextGraphic::kCenter | TTextGraphic::kMiddle, "fonts/vagrounded.mvec", 30, {1, 1, 1, 1}));
    return sprite;
}

// The path begins at the box's middle: a start of (100, 50) and a box of (200, 40) give (200, 70).
TZVFlyText::TZVFlyText(int layer, const str& text, const TVec2& start, const str& curveFile, const TVec2& box)
    : TPooledCurveEffect(MakeText(layer, text, box), {start + box / 2}, curveFile) {}
