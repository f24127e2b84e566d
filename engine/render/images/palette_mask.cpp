/*
 * Unpacks zlib and gzip data and turns an unpacked palette mask into the alpha of a picture.
 * DecodePaletteMask makes its checks before it touches a pixel, so a refused mask leaves the
 * picture as it was.
 */
#include "engine/core/system.h"
#include "engine/render/images/image_files.h"

#include <zlib.h>

#include <algorithm>

namespace OV51 {

bool DecompressZip(const void* bytes, size_t count, size_t limit, std::vector<uint8_t>* plain) {
    // Adding 32 to the window size has zlib tell the two formats apart by their header.
    constexpr int kZlibOrGzip = 32 + MAX_WBITS;
    z_stream      zip{};
    int           status = inflateInit2(&zip, kZlibOrGzip);
    zip.next_in = static_cast<Bytef*>(const_cast<void*>(bytes));
    zip.avail_in = uInt(std::min<size_t>(count, UINT32_MAX));
    plain->clear();
    while (status == Z_OK && plain->size() < limit) {
        const size_t done = plain->size();
        // Starts with 8192 bytes and doubles, so long streams need few rounds, but stops at the
        // limit.
        plain->resize(std::min(limit, std::max<size_t>(8192, done * 2)));
        zip.next_out = plain->data() + done;
        zip.avail_out = uInt(plain->size() - done);
        status = inflate(&zip, Z_NO_FLUSH);
        // Cuts off what inflate left unused, so that size() counts real bytes when the next round
        // takes it as done.
        plain->resize(plain->size() - zip.avail_out);
    }
    inflateEnd(&zip);
    if (status == Z_STREAM_END) return true;
    // Z_OK here means that the loop stopped at the limit with the stream unfinished.
    qkWriteDbg(str::getFormatted("ERROR: Uncompress error %d", status == Z_OK ? Z_BUF_ERROR : status));
    plain->clear();
    return false;
}

bool DecodePaletteMask(const void* bytes, size_t count, const str& name, TPicture* picture) {
    std::vector<uint8_t> mask;
    if (!DecompressZip(bytes, count, TPicture::kMaxPixels, &mask) || mask.empty()) {
        qkWriteDbg(str::getFormatted("Unable to unzip pal file: %s", name));
        return false;
    }
    const unsigned bits = mask[0];
    if (bits != 1 && bits != 4) {
        qkWriteDbg(str::getFormatted(
            "ERROR: Invalid bits-per-pixel count '%d' in pal file %s.  Must be '1' or '4'.", bits, name));
        return false;
    }
    // Rounds up to whole bytes: 10 pixels take 2 bytes at 1 bit and 5 bytes at 4 bits.
    const size_t rowBytes = (size_t(picture->width) * bits + 7) / 8;
    if (mask.size() < 1 + rowBytes * picture->height) {
        qkWriteDbg(str::getFormatted("ERROR: File error reading from pal file %s", name));
        return false;
    }
    const unsigned highest = (1u << bits) - 1;
    for (unsigned y = 0; y < picture->height; ++y) {
        const uint8_t* row = &mask[1 + y * rowBytes];
        for (unsigned x = 0; x < picture->width; ++x) {
            const unsigned bit = x * bits;
            // The leftmost pixel sits in the highest bits. At 4 bits, pixel 1 starts at bit 4, is
            // shifted by 8 - 4 - 4 = 0 and gets the low half of the byte; a value of 8 becomes 8 *
            // 255 / 15 = 136.
            picture->Row(y)[x].SetAlpha(
                uint8_t((row[bit / 8] >> (8 - bits - bit % 8) & highest) * 255 / highest));
        }
    }
    return true;
}

} // namespace OV51
