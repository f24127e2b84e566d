/*
 * Decodes PVR textures, plain or zipped, into a picture of 32-bit pixels. LoadFromFile gets the
 * bytes through DecodeFile, and Decode reads the header, allocates the picture and passes the
 * reader, then standing at the pixel data, to ReadPixels. That unpacks the first level and leaves
 * the smaller ones behind it unread. A second file can supply the alpha.
 */
#include "engine/render/images/pvr_texture.h"

#include "engine/core/system.h"
#include "engine/files/byte_reader.h"
#include "engine/files/file.h"
#include "engine/render/images/image_files.h"

#include <bit>
#include <optional>

namespace OV51 {

namespace {

// Scales so that the highest value becomes 255, whatever the width: 31 of 5 bits gives 255, and 16
// gives 16 * 255 / 31 = 131.
constexpr uint8_t Widen(unsigned value, unsigned bits) {
    return uint8_t(value * 255 / ((1u << bits) - 1));
}

// Red lies in the highest bits. As 565, 0xF800 is 31, 0, 0 and becomes full red; as 5551, the
// lowest bit alone switches alpha between 0 and 255.
TColor32 Unpack16(uint16_t v, TPVRTexture::EFormat format) {
    switch (format) {
    case TPVRTexture::k4444:
        return TColor32(Widen(v >> 12, 4), Widen(v >> 8 & 15, 4), Widen(v >> 4 & 15, 4), Widen(v & 15, 4));
    case TPVRTexture::k5551:
        return TColor32(Widen(v >> 11, 5), Widen(v >> 6 & 31, 5), Widen(v >> 1 & 31, 5), Widen(v & 1, 1));
    default:
        return TColor32(Widen(v >> 11, 5), Widen(v >> 5 & 63, 6), Widen(v & 31, 5), 255);
    }
}

// Packed pictures carry their real size behind the levels: two 16-bit numbers and a name, 16 bytes in all.
void ReadSizeTrailer(const uint8_t* file, size_t count, TPVRTexture* texture) {
    constexpr char   kName[] = "OV_PVR_SIZE";
    constexpr size_t kNameLength = sizeof kName - 1, kTrailer = 16;
    // The name starts 4 bytes into the last 16, after the two numbers. Without it the size that
    // Decode took from the header stands.
    if (count < kTrailer || memcmp(file + count - kTrailer + 4, kName, kNameLength) != 0) return;
    TByteReader trailer(file + count - kTrailer, kTrailer);
    texture->realWidth = trailer.U16();
    texture->realHeight = trailer.U16();
}

bool ReadPixels(TByteReader& data, bool hasAlphaMask, TPVRTexture* texture) {
    TPicture&    picture = texture->picture;
    const size_t pixels = picture.pixels.size();
    if (texture->IsCompressed()) {
        const unsigned bits = texture->format == TPVRTexture::kPvrtc2 ? 2 : 4;
        // The compressed formats are accepted only with sides that are powers of two, though the
        // two may differ.
        if (!std::has_single_bit(picture.width) || !std::has_single_bit(picture.height)) return false;
        const uint8_t* blocks = data.Bytes(PvrtcSize(picture.width, picture.height, bits));
        if (!blocks) return false;
        DecodePvrtc(blocks, bits, &picture);
        // Without a mask in the header the decoded alpha is overwritten, so that the picture is
        // opaque.
        picture.hasAlpha = hasAlphaMask;
        if (!hasAlphaMask)
            for (TColor32& pixel : picture.pixels) pixel.SetAlpha(255);
        return true;
    }
    picture.hasAlpha = texture->format != TPVRTexture::k565;
    const size_t   pixelBytes = texture->format == TPVRTexture::k8888 ? 4 : 2;
    const uint8_t* from = data.Bytes(pixels * pixelBytes);
    if (!from) return false;
    for (TColor32& pixel : picture.pixels) {
        // The 16-bit pixels are little-endian: bytes 0x34, 0x12 make 0x1234.
        pixel = pixelBytes == 4 ? TColor32(from[0], from[1], from[2], from[3])
                                : Unpack16(uint16_t(from[0] | from[1] << 8), texture->format);
        from += pixelBytes;
    }
    return true;
}

// Accepts the whole span from k4444 to k565, so a format added between them in the enum also needs
// its own case in Unpack16, where the default reads it as 565.
bool HasPixelFormat(unsigned code) {
    return (code >= TPVRTexture::k4444 && code <= TPVRTexture::k565) || code == TPVRTexture::kPvrtc2 ||
           code == TPVRTexture::kPvrtc4;
}

// The bytes of a ".pvr" file, or what a ".pvz" holds.
std::optional<std::vector<uint8_t>> GetPvrDataFromFile(const str& name) {
    str file;
    if (!TFile::ReadAll(name, &file)) {
        qkWriteDbg(str::getFormatted("Failed to open texture %s", name));
        return std::nullopt;
    }
    const auto* bytes = reinterpret_cast<const uint8_t*>(file.get_utf8());
    // Anything but a ".pvz" is passed on as it is.
    if (!(name.substr(-4) == ".pvz")) return std::vector<uint8_t>(bytes, bytes + file.bytes());
    std::vector<uint8_t> plain;
    // The largest picture, its smaller levels and the frame around them.
    if (DecompressZip(bytes, size_t(file.bytes()), TPicture::kMaxPixels * 4 / 3 * 4 + 4096, &plain))
        return plain;
    qkWriteDbg(str::getFormatted("Unable to read pvr file: %s", name));
    return std::nullopt;
}

bool DecodeFile(const str& name, TPVRTexture* texture) {
    const auto data = GetPvrDataFromFile(name);
    return data && TPVRTexture::Decode(data->data(), data->size(), texture);
}

} // namespace

bool TPVRTexture::Decode(const void* bytes, size_t count, TPVRTexture* texture) {
    TByteReader file(bytes, count);
    file.Skip(4);
    // The height comes before the width. The fields and gaps read here add up to a header of 52
    // bytes.
    const uint32_t height = file.U32(), width = file.U32();
    file.Skip(4);
    // Just the lowest byte names the format; the other bits are ignored.
    const uint32_t code = file.U32() & 0xFF, dataLength = file.U32();
    file.Skip(16);
    const uint32_t alphaMask = file.U32(), tag = file.U32();
    file.Skip(4);
    constexpr uint32_t kTag = 0x21525650; // "PVR!"
    // One test of Ok after all the reads covers a file that ends within the header, before any of
    // the values is used.
    if (!file.Ok() || tag != kTag || dataLength == 0 || !HasPixelFormat(code)) return false;

    // Two bits are the least that any format spends on a pixel.
    if (uint64_t(width) * height / 4 > file.Left() || !texture->picture.Allocate(width, height)) return false;
    texture->format = EFormat(code);
    // Set before the trailer is looked for, which may replace both with a smaller size.
    texture->realWidth = width;
    texture->realHeight = height;
    ReadSizeTrailer(static_cast<const uint8_t*>(bytes), count, texture);
    // The real size must lie within the stored one: 200 by 100 in a texture of 256 by 256 passes,
    // 300 by 100 does not.
    return texture->realWidth > 0 && texture->realHeight > 0 && texture->realWidth <= width &&
           texture->realHeight <= height && ReadPixels(file, alphaMask != 0, texture);
}

bool TPVRTexture::LoadFromFile(const str& name, const str& alphaName, TPVRTexture* texture) {
    if (!DecodeFile(name, texture)) return false;
    // The other formats ignore the alpha file, and loading succeeds without opening it.
    const bool takesAlpha = texture->format == k4444 || texture->format == k5551 || texture->format == k8888;
    if (alphaName.empty() || !takesAlpha) return true;
    TPVRTexture alpha;
    // The second file must be uncompressed and of the same stored size, since its red becomes the
    // alpha pixel by pixel. If just the size differs, the shared area has already been changed
    // when this answers false.
    return DecodeFile(alphaName, &alpha) && !alpha.IsCompressed() &&
           texture->picture.TakeAlphaFrom(alpha.picture);
}

} // namespace OV51
