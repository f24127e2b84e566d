/*
 * Converts between float colors and packed 8-bit pixels, and builds a color from hue, saturation
 * and lightness.
 */
#include "engine/core/color.h"

#include <algorithm>

namespace OV51 {

namespace {

uint8_t Pack(float channel) {
    // Truncates after clamping: 0.5 gives 127, not 128.
    return uint8_t(std::clamp(channel, 0.0f, 1.0f) * 255.0f);
}

float HueChannel(float p, float q, float t) {
    if (t < 0)
        t += 1;
    else if (t > 1)
        t -= 1;
    if (t < 1.0f / 6) return p + (q - p) * 6 * t;
    if (t < 1.0f / 2) return q;
    if (t < 2.0f / 3) return p + (q - p) * 6 * (2.0f / 3 - t);
    return p;
}

} // namespace

TColor32::TColor32(const TColor& c)
    : TColor32(Pack(c.red), Pack(c.green), Pack(c.blue), Pack(c.alpha)) {}

void TColor::Init(const TColor32& packed) {
    *this = {packed.Red() / 255.0f, packed.Green() / 255.0f, packed.Blue() / 255.0f, packed.Alpha() / 255.0f};
}

void TColor::FromHSL(float hue, float saturation, float lightness, float a) {
    // q is the highest channel and p the lowest. Hue 0, saturation 1 and lightness 0.5 give q 1
    // and p 0, which comes out as pure red.
    const float q =
        lightness < 0.5f ? lightness * (1 + saturation) : lightness + saturation - lightness * saturation;
    const float p = 2 * lightness - q;
    *this = {HueChannel(p, q, hue + 1.0f / 3), HueChannel(p, q, hue), HueChannel(p, q, hue - 1.0f / 3), a};
}

} // namespace OV51
