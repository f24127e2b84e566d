/*
 * Decodes a WebP file held in memory into a picture of 32-bit colours, taking size and alpha from
 * the header before it unpacks the pixels.
 */
#include "engine/core/system.h"
#include "engine/render/images/image_files.h"

#include <webp/decode.h>

namespace OV51 {

bool DecodeWebp(const void* bytes, size_t count, TPicture* picture) {
    const auto*           file = static_cast<const uint8_t*>(bytes);
    WebPBitstreamFeatures features;
    if (WebPGetFeatures(file, count, &features) != VP8_STATUS_OK ||
        !picture->Allocate(uint64_t(features.width), uint64_t(features.height)))
        return false;
    picture->hasAlpha = features.has_alpha != 0;
    // The stride is in bytes, four for each pixel; libwebp returns null for damaged data.
    return WebPDecodeBGRAInto(file, count, reinterpret_cast<uint8_t*>(picture->pixels.data()),
                              picture->pixels.size() * sizeof(TColor32), int(picture->width * 4)) != nullptr;
}

} // namespace OV51
