#pragma once

#include "engine/core/color.h"

#include <cstddef>
#include <cstdint>
#include <vector>

namespace OV51 {

// A decoded picture: rows of TColor32 from the top, without padding. A pixel without alpha holds 255 there.
struct TPicture {
    // No reader makes a larger one, whatever its file claims.
    static constexpr uint64_t kMaxPixels = 64u << 20;
    static constexpr unsigned kMaxSide = 32768;

    unsigned              width = 0, height = 0;
    bool                  hasAlpha = false;
    std::vector<TColor32> pixels;

    bool Allocate(uint64_t newWidth, uint64_t newHeight); // false and empty: no size for a picture
    void Free() { *this = TPicture(); }

    TColor32*       Row(unsigned y) { return pixels.data() + std::size_t(y) * width; }
    const TColor32* Row(unsigned y) const { return pixels.data() + std::size_t(y) * width; }

    // To another size, smoothly; the picture is taken to go on beyond each edge with its opposite one.
    void Stretch(unsigned newWidth, unsigned newHeight);

    // Alpha from the red of another picture, over the area that both have. False: their sizes differ.
    bool TakeAlphaFrom(const TPicture& mask);
};

} // namespace OV51
