/*
 * Reads a whole picture file through TFile and hands its bytes to the decoder of its format. The
 * PNG, JPEG and JPEG 2000 loaders share Load, while the WebP one words its own messages. The
 * palette mask differs from them in that it changes a picture which the caller has already filled.
 */
#include "engine/render/images/image_files.h"

#include "engine/core/system.h"
#include "engine/files/file.h"

namespace OV51 {

using TDecoder = bool (*)(const void* bytes, size_t count, TPicture* picture);

static bool Load(const str& name, TPicture* picture, TDecoder decode) {
    str        file;
    const bool there = TFile::ReadAll(name, &file);
    if (there && decode(file.get_utf8(), size_t(file.bytes()), picture)) return true;
    if (there) qkWriteDbg(str::getFormatted("%s is damaged or no picture", name));
    // A decoder may fail after it has written some rows, so those are dropped here.
    picture->Free();
    return false;
}

bool EzPngLoadImage(const str& name, TPicture* picture) {
    return Load(name, picture, &DecodePng);
}
bool EzJpegLoadImage(const str& name, TPicture* picture) {
    return Load(name, picture, &DecodeJpeg);
}
bool EzJp2LoadImage(const str& name, TPicture* picture) {
    return Load(name, picture, &DecodeJp2);
}

bool EzWebpLoadImage(const str& name, TPicture* picture) {
    const auto fail = [&](const char* line) {
        picture->Free();
        qkWriteDbg(str::getFormatted(line, name));
        return false;
    };
    str file;
    if (!TFile::ReadAll(name, &file)) return fail("Unable to open webp image %s");
    if (file.empty()) return fail("Unable to determine size of webp image %s");
    if (DecodeWebp(file.get_utf8(), size_t(file.bytes()), picture)) return true;
    // The argument is chosen before fail frees the picture, so it still sees whether the decoder
    // had got as far as making pixels.
    return fail(picture->pixels.empty() ? "Bad header for webp image %s"
                                        : "Failed to decode contents of webp image %s");
}

bool EzPalMergeImage(const str& name, TPicture* picture) {
    str file;
    if (TFile::ReadAll(name, &file))
        return DecodePaletteMask(file.get_utf8(), size_t(file.bytes()), name, picture);
    // The picture keeps its pixels when the mask cannot be read.
    qkWriteDbg(str::getFormatted("Unable to open pal file %s", name));
    return false;
}

} // namespace OV51
