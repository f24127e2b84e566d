/*
 * Sizes a picture's memory, scales it and copies alpha into it from another picture. Stretch works
 * in whole numbers, blending the four old pixels around each new one with weights in 256ths.
 */
#include "engine/render/images/picture.h"

#include <algorithm>

namespace OV51 {

bool TPicture::Allocate(uint64_t newWidth, uint64_t newHeight) {
    width = height = 0;
    hasAlpha = false;
    pixels.clear(); // its memory serves the next one
    // With both sides limited first, the product is at most 2^30 and cannot overflow.
    if (newWidth == 0 || newHeight == 0 || newWidth > kMaxSide || newHeight > kMaxSide ||
        newWidth * newHeight > kMaxPixels)
        return false;
    width = unsigned(newWidth);
    height = unsigned(newHeight);
    pixels.resize(size_t(width) * height);
    return true;
}

void TPicture::Stretch(unsigned newWidth, unsigned newHeight) {
    // The old pixels move out so that Allocate can make the new ones; if it refuses the size, the
    // picture ends up empty.
    TPicture old = std::move(*this);
    if (!Allocate(newWidth, newHeight)) return;
    hasAlpha = old.hasAlpha;

    struct TBetween {
        unsigned first, second, part; // of 256, of the second
    };
    // Adding a whole side keeps the place positive before 128, half a pixel, is taken off. From 2
    // pixels to 4, the first gives 64 + 512 - 128 = 448: first is 1, second wraps to 0 and part is
    // 192, so the edge pixel takes a quarter from the opposite side.
    const auto between = [](unsigned at, unsigned newSide, unsigned side) {
        // From the middle of one pixel to the middle of another, in 256ths
        const uint64_t place = (uint64_t(2 * at + 1) * side * 128 / newSide) + uint64_t(side) * 256 - 128;
        return TBetween{unsigned(place / 256 % side), unsigned((place / 256 + 1) % side),
                        unsigned(place % 256)};
    };
    for (unsigned y = 0; y < height; ++y) {
        const TBetween  row = between(y, height, old.height);
        const TColor32 *upper = old.Row(row.first), *lower = old.Row(row.second);
        for (unsigned x = 0; x < width; ++x) {
            const TBetween column = between(x, width, old.width);
            const auto     mix = [&](auto channel) {
                const unsigned top = (upper[column.first].*channel)() * (256 - column.part) +
                                     (upper[column.second].*channel)() * column.part;
                const unsigned bottom = (lower[column.first].*channel)() * (256 - column.part) +
                                        (lower[column.second].*channel)() * column.part;
                // The row and column weights multiply to 65536 in total, which the shift divides
                // out; the largest sum, 255 * 65536, fits in 32 bits.
                return uint8_t((top * (256 - row.part) + bottom * row.part) >> 16);
            };
            Row(y)[x] = TColor32(mix(&TColor32::Red), mix(&TColor32::Green), mix(&TColor32::Blue),
                                 mix(&TColor32::Alpha));
        }
    }
}

bool TPicture::TakeAlphaFrom(const TPicture& mask) {
    const unsigned columns = std::min(width, mask.width), rows = std::min(height, mask.height);
    for (unsigned y = 0; y < rows; ++y)
        for (unsigned x = 0; x < columns; ++x) Row(y)[x].SetAlpha(mask.Row(y)[x].Red());
    return width == mask.width && height == mask.height;
}

} // namespace OV51
