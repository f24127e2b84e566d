#pragma once

#include "engine/core/str.h"
#include "engine/render/images/picture.h"

namespace OV51 {

// A PowerVR texture file (".pvr", or ".pvz" when packed), read and decoded. Its picture has the stored size; the
// image itself may be smaller and then lies at the top left. Only the largest level of detail is read.
struct TPVRTexture {
    enum EFormat { k4444 = 0x10, k5551 = 0x11, k8888 = 0x12, k565 = 0x13, kPvrtc2 = 0x18, kPvrtc4 = 0x19 };

    TPicture picture;
    unsigned realWidth = 0, realHeight = 0;
    EFormat  format = k8888;

    // Alpha comes from the red of the second file, when there is one and the format has room for it.
    static bool LoadFromFile(const str& name, const str& alphaName, TPVRTexture* texture);
    static bool Decode(const void* bytes, size_t count, TPVRTexture* texture); // an unpacked file in memory

    bool IsCompressed() const { return format == kPvrtc2 || format == kPvrtc4; }
};

// Decodes PVRTC, the compressed format of PowerVR chips, with 2 or 4 bits for each pixel. Both sides are powers of
// two. The data hold PvrtcSize bytes.
size_t PvrtcSize(unsigned width, unsigned height, unsigned bitsPerPixel);
size_t PvrtcBlockIndex(unsigned column, unsigned row, unsigned columns, unsigned rows); // of 8 bytes each
void   DecodePvrtc(const uint8_t* data, unsigned bitsPerPixel, TPicture* picture);

} // namespace OV51
