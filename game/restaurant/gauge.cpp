/*
 * Works out shares and cuts a sprite's source rectangle to its lower part, moving the registration
 * point so that what remains stays put.
 */
#include "game/restaurant/gauge.h"

#include "engine/render/sprite.h"
#include "engine/render/texture.h"

using namespace OV51;

float GetShare(float done, float whole) {
    return whole > 0 ? std::clamp(done / whole, 0.0f, 1.0f) : 1;
}

void FillFromBelow(TSprite& sprite, float share) {
    if (const auto texture = sprite.GetTexture())
        FillFromBelow(sprite, share, TVec2(float(texture->GetWidth()), float(texture->GetHeight())) / 2);
}

void FillFromBelow(TSprite& sprite, float share, const TVec2& anchor) {
    const auto texture = sprite.GetTexture();
    if (!texture) return;
    const int width = texture->GetWidth(), height = texture->GetHeight();
    // A height of 50 and a share of 0.25 cut ceil(37.5) = 38 rows and leave the lowest 12;
    // rounding up keeps the bar from showing more than its share.
    const int cut = int(std::ceil(float(height) * (1 - std::clamp(share, 0.0f, 1.0f))));
    sprite.mSpec.flags |= TDrawSpec::kUseSourceRect | TDrawSpec::kUseRegistrationPoint;
    sprite.mSpec.sourceRect = {0, cut, width, height};
    // The anchor is given in the whole picture, but the rectangle now starts at the cut: a y of 25
    // becomes 25 - 38 = -13.
    sprite.mSpec.registrationPoint = anchor - TVec2(0, float(cut));
}
