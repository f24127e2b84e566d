#pragma once

#include <cstdint>

namespace OV51 {

struct TColor32;

// Red, green, blue and alpha from 0 to 1.
struct TColor {
    float red = 0, green = 0, blue = 0, alpha = 0;

    constexpr bool operator==(const TColor&) const = default;

    void Init(const TColor32& packed);
    void FromHSL(float hue, float saturation, float lightness, float a); // each 0 to 1
};

// One pixel, 0xAARRGGBB: the bytes in memory are blue, green, red, alpha, as in every decoded picture.
struct TColor32 {
    uint32_t value = 0;

    constexpr TColor32() = default;
    constexpr TColor32(uint8_t red, uint8_t green, uint8_t blue, uint8_t alpha)
        : value(uint32_t(alpha) << 24 | uint32_t(red) << 16 | uint32_t(green) << 8 | blue) {}
    TColor32(const TColor& color); // channels outside 0 to 1 are clamped

    constexpr uint8_t Alpha() const { return uint8_t(value >> 24); }
    constexpr uint8_t Red() const { return uint8_t(value >> 16); }
    constexpr uint8_t Green() const { return uint8_t(value >> 8); }
    constexpr uint8_t Blue() const { return uint8_t(value); }
    constexpr void    SetAlpha(uint8_t v) { Set(24, v); }
    constexpr void    SetRed(uint8_t v) { Set(16, v); }
    constexpr void    SetGreen(uint8_t v) { Set(8, v); }
    constexpr void    SetBlue(uint8_t v) { Set(0, v); }
    constexpr bool    operator==(const TColor32&) const = default;

private:
    constexpr void Set(int shift, uint8_t v) { value = (value & ~(0xFFu << shift)) | uint32_t(v) << shift; }
};

} // namespace OV51
