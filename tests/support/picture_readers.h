/*
 * Puts decoders with different parameters and results behind one signature, so that a test can run
 * them all in a loop over whatever bytes it likes. Each wrapper decodes into a fresh local result,
 * drops it and reports just success or failure.
 */
#pragma once

#include "engine/render/atlas_coords.h"
#include "engine/render/images/image_files.h"
#include "engine/render/images/pvr_texture.h"

// Every reader of picture files, over a file in memory, with a good one from tests/bundle/assets/pictures.

using TFileBytes = std::vector<uint8_t>;

struct TPictureReader {
    const char* sample;
    bool (*read)(const TFileBytes& file);
};

inline OV51::TPicture Blank(unsigned width, unsigned height) {
    OV51::TPicture picture;
    picture.Allocate(width, height);
    return picture;
}

// The decoder is a template argument, so each instance is a plain function whose address fits the
// table.
template <bool (*decode)(const void*, size_t, OV51::TPicture*)>
bool ReadPicture(const TFileBytes& file) {
    OV51::TPicture picture;
    return decode(file.data(), file.size(), &picture);
}
inline bool ReadMask(const TFileBytes& file) {
    // Unlike the other wrappers, this one gives its decoder a picture that has already been
    // allocated.
    OV51::TPicture picture = Blank(120, 112);
    return OV51::DecodePaletteMask(file.data(), file.size(), "mask", &picture);
}
inline bool ReadPvr(const TFileBytes& file) {
    OV51::TPVRTexture texture;
    return OV51::TPVRTexture::Decode(file.data(), file.size(), &texture);
}
inline bool ReadPvz(const TFileBytes& file) {
    TFileBytes plain;
    // ReadPvr sees the unpacked bytes, and is not called when unpacking fails.
    return OV51::DecompressZip(file.data(), file.size(), 1 << 20, &plain) && ReadPvr(plain);
}
inline bool ReadAtlas(const TFileBytes& file) {
    OV51::AtlasCoords coords;
    return OV51::DecodeCoords(file.data(), file.size(), &coords);
}

inline const TPictureReader kPictureReaders[] = {
    {"cake.png", &ReadPicture<&OV51::DecodePng>},
    {"photo.jpg", &ReadPicture<&OV51::DecodeJpeg>},
    {"wavelet.jp2", &ReadPicture<&OV51::DecodeJp2>},
    {"web.wbp", &ReadPicture<&OV51::DecodeWebp>},
    {"stencil.mask.pal", &ReadMask},
    {"pvrtc4.pvr", &ReadPvr},
    {"4444.pvr", &ReadPvr},
    {"packed.pvz", &ReadPvz},
    {"atlas/coords.tal", &ReadAtlas},
};
