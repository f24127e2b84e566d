#include "engine/render/images/picture.h"

#include <algorithm>

namespace OV51 {

bool TPicture::Allocate(uint64_t newWidth, uint64_t newHeight) {
    Free();
    if (newWidth == 0 || newHeight == 0 || newWidth > kMaxSide || newHeight > kMaxSide ||
        newWidth * newHeight > kMaxPixels)
        return false;
    width = unsigned(newWidth);
    height = unsigned(newHeight);
    pixels.resize(size_t(width) * height);
    return true;
}

bool TPicture::TakeAlphaFrom(const TPicture& mask) {
    const unsigned columns = std::min(width, mask.width), rows = std::min(height, mask.height);
    for (unsigned y = 0; y < rows; ++y)
        for (unsigned x = 0; x < columns; ++x) Row(y)[x].SetAlpha(mask.Row(y)[x].Red());
    return width == mask.width && height == mask.height;
}

} // namespace OV51
