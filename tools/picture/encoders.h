#pragma once

#include "engine/render/images/pvr_texture.h"

// What the engine reads but never writes.

using TBytes = std::vector<uint8_t>;

TBytes EncodeWebp(const OV51::TPicture& picture);                                   // without loss
TBytes EncodeJp2(const OV51::TPicture& picture);                                    // without loss
TBytes EncodePaletteMask(const OV51::TPicture& picture, unsigned bitsPerPixel);     // its alpha only
TBytes EncodePvr(const OV51::TPicture& picture, OV51::TPVRTexture::EFormat format); // padded to powers of two
TBytes EncodePvrtc(const OV51::TPicture& picture, unsigned bitsPerPixel);           // sides are powers of two
TBytes Deflate(const TBytes& plain);

// Packs pictures of one size into an atlas: a page and its "coords.tal". Each is cut into a grid, and each cell's
// transparent border is left out.
struct TPackedAtlas {
    OV51::TPicture page;
    TBytes         coords;
};
struct TAtlasPicture {
    std::string    name;
    OV51::TPicture picture;
};
TPackedAtlas PackAtlas(const std::vector<TAtlasPicture>& pictures, unsigned rows, unsigned columns,
                       const std::string& pageName);

struct TByteWriter {
    TBytes bytes;

    void U8(unsigned v) { bytes.push_back(uint8_t(v)); }
    void U16(unsigned v) { U8(v), U8(v >> 8); }
    void U32(uint32_t v) { U16(v), U16(v >> 16); }
    void Name(const std::string& name, size_t length) {
        bytes.insert(bytes.end(), name.begin(), name.end());
        bytes.resize(bytes.size() + length - name.size());
    }
};
