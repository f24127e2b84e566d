#pragma once

#include "engine/core/str.h"
#include "engine/render/images/picture.h"

namespace OV51 {

// Readers and writers of picture files, through the engine's virtual files. Each answers false for a file that is
// missing, damaged or cut short and leaves the picture empty. What the engine's files give is never trusted.

bool EzPngLoadImage(const str& name, TPicture* picture);
bool EzJpegLoadImage(const str& name, TPicture* picture); // never has alpha
bool EzJp2LoadImage(const str& name, TPicture* picture);
bool EzWebpLoadImage(const str& name, TPicture* picture);

// Writers replace the file only when all of it could be written.
bool EzPngSaveImage(const str& name, const TPicture& picture);
bool EzJpegSaveImage(const str& name, float quality, const TPicture& picture); // quality 0 to 1; drops alpha

// Sets a picture's alpha from a palette mask (".mask.pal"), which holds nothing but alpha: zlib around one byte
// with the bits for each pixel, 1 or 4, and the rows, each starting on a new byte.
bool EzPalMergeImage(const str& name, TPicture* picture);

// The same readers over bytes in memory; a failed one leaves whatever it had decoded.
bool DecodePng(const void* bytes, size_t count, TPicture* picture);
bool DecodeJpeg(const void* bytes, size_t count, TPicture* picture);
bool DecodeJp2(const void* bytes, size_t count, TPicture* picture);
bool DecodeWebp(const void* bytes, size_t count, TPicture* picture);
bool DecodePaletteMask(const void* bytes, size_t count, const str& name, TPicture* picture);

// Unpacks a whole zlib or gzip stream. False, with one line, when it is damaged or longer than the limit.
bool DecompressZip(const void* bytes, size_t count, size_t limit, std::vector<uint8_t>* plain);

} // namespace OV51
