/*
 * Turns a picture in memory into the bytes of a whole file and leaves the writing to the caller.
 * WebP and JPEG 2000 go through their libraries, while the alpha mask and the PVR texture are laid
 * out by hand. Deflate packs the mask as its last step and can be run over a finished PVR file
 * too. In EncodePvr the order matters: the picture is padded first, then encoded, and only then
 * can the header tell the length of the data.
 */
#include "tools/picture/encoders.h"

#include <openjpeg.h>
#include <webp/encode.h>
#include <zlib.h>

#include <algorithm>
#include <bit>
#include <cstring>

using namespace OV51;

TBytes Deflate(const TBytes& plain) {
    // The bound covers data that does not shrink at all. compress2 takes size as the room it has
    // and sets it to the length it used, hence the cut below.
    uLongf size = compressBound(plain.size());
    TBytes packed(size);
    compress2(packed.data(), &size, plain.data(), plain.size(), Z_BEST_COMPRESSION);
    packed.resize(size);
    return packed;
}

TBytes EncodeWebp(const TPicture& picture) {
    const auto*  pixels = reinterpret_cast<const uint8_t*>(picture.pixels.data());
    uint8_t*     file = nullptr;
    // Rows follow each other without gaps, four bytes a pixel, blue first. On failure the size is
    // 0 and file stays null, so the result is empty.
    const size_t size = WebPEncodeLosslessBGRA(pixels, int(picture.width), int(picture.height),
                                               int(picture.width * 4), &file);
    const TBytes bytes(file, file + size);
    WebPFree(file);
    return bytes;
}

TBytes EncodeJp2(const TPicture& picture) {
    opj_cparameters_t parameters;
    opj_set_default_encoder_parameters(&parameters);
    parameters.tcp_numlayers = 1;
    parameters.cp_disto_alloc = 1;
    // Each resolution after the first halves the picture, and the short side must not shrink below
    // one pixel. A short side of 20 allows 5, since 20 / 16 is still above 1; from 32 on the
    // library's default of 6 holds.
    const int halvings = std::bit_width(std::min(picture.width, picture.height));
    parameters.numresolution = std::min(parameters.numresolution, halvings);

    opj_image_cmptparm_t component{};
    component.dx = component.dy = 1;
    component.w = picture.width;
    component.h = picture.height;
    component.prec = 8;
    opj_image_cmptparm_t components[] = {component, component, component, component};
    opj_image_t*         image = opj_image_create(picture.hasAlpha ? 4 : 3, components, OPJ_CLRSPC_SRGB);
    // opj_image_create sets up the components only; the area of the image itself has to be given
    // here.
    image->x1 = picture.width;
    image->y1 = picture.height;
    for (size_t i = 0; i < picture.pixels.size(); ++i) {
        const TColor32 c = picture.pixels[i];
        const int      channels[] = {c.Red(), c.Green(), c.Blue(), c.Alpha()};
        for (unsigned channel = 0; channel < image->numcomps; ++channel)
            image->comps[channel].data[i] = channels[channel];
    }
    // Marks the fourth component as opacity, so that a JP2 reader does not take it for a colour.
    if (picture.hasAlpha) image->comps[3].alpha = 1;

    struct TTarget {
        TBytes bytes;
        size_t position = 0;
    } target;
    opj_stream_t* stream = opj_stream_default_create(OPJ_FALSE);
    opj_stream_set_user_data(stream, &target, nullptr);
    opj_stream_set_write_function(stream, [](void* data, OPJ_SIZE_T count, void* user) {
        auto& to = *static_cast<TTarget*>(user);
        // After a seek back, a write replaces bytes and must not cut off those behind. With 100
        // bytes, 8 more at position 40 leave the size at 100; at position 100 it grows to 108.
        to.bytes.resize(std::max(to.bytes.size(), to.position + count));
        memcpy(to.bytes.data() + to.position, data, count);
        to.position += count;
        return count;
    });
    opj_stream_set_seek_function(stream, [](OPJ_OFF_T position, void* user) {
        static_cast<TTarget*>(user)->position = size_t(position);
        return OPJ_BOOL(OPJ_TRUE);
    });
    opj_stream_set_skip_function(stream, [](OPJ_OFF_T distance, void* user) {
        // Nothing is stored for the skipped stretch; the next write fills it with zeros when it
        // resizes.
        static_cast<TTarget*>(user)->position += size_t(distance);
        return distance;
    });
    opj_codec_t* codec = opj_create_compress(OPJ_CODEC_JP2);
    opj_setup_encoder(codec, &parameters, image);
    opj_start_compress(codec, image, stream);
    opj_encode(codec, stream);
    opj_end_compress(codec, stream);
    opj_destroy_codec(codec);
    opj_stream_destroy(stream);
    opj_image_destroy(image);
    return target.bytes;
}

TBytes EncodePaletteMask(const TPicture& picture, unsigned bitsPerPixel) {
    // Each row starts on a whole byte: 5 pixels of 4 bits are 20 bits and take 3 bytes.
    const size_t rowBytes = (picture.width * bitsPerPixel + 7) / 8;
    TBytes       mask(1 + rowBytes * picture.height);
    mask[0] = uint8_t(bitsPerPixel);
    for (unsigned y = 0; y < picture.height; ++y)
        for (unsigned x = 0; x < picture.width; ++x) {
            const unsigned bit = x * bitsPerPixel, value = picture.Row(y)[x].Alpha() >> (8 - bitsPerPixel);
            // The leftmost pixel takes the highest bits. With 4 bits, pixel 3 starts at bit 12,
            // which is the low half of byte 1. The OR relies on the zeros that the vector starts
            // with.
            mask[1 + y * rowBytes + bit / 8] |= uint8_t(value << (8 - bitsPerPixel - bit % 8));
        }
    return Deflate(mask);
}

static void AppendPixel(TColor32 c, TPVRTexture::EFormat format, TByteWriter* out) {
    const unsigned r = c.Red(), g = c.Green(), b = c.Blue(), a = c.Alpha();
    switch (format) {
    case TPVRTexture::k4444:
        return out->U16(r >> 4 << 12 | g >> 4 << 8 | b >> 4 << 4 | a >> 4);
    case TPVRTexture::k5551:
        return out->U16(r >> 3 << 11 | g >> 3 << 6 | b >> 3 << 1 | a >> 7);
    case TPVRTexture::k565:
        // The low bits of each channel are dropped: 255, 128, 0 becomes 31, 32, 0 and is packed as
        // 0xFC00.
        return out->U16(r >> 3 << 11 | g >> 2 << 5 | b >> 3);
    default:
        return out->U32(r | g << 8 | b << 16 | a << 24);
    }
}

TBytes EncodePvr(const TPicture& picture, TPVRTexture::EFormat format) {
    TPicture stored;
    stored.Allocate(std::bit_ceil(std::max(picture.width, 8u)), std::bit_ceil(std::max(picture.height, 8u)));
    // PVRTC mixes colours around the edges, so each half of the padding continues the edge that it touches.
    const auto nearest = [](unsigned at, unsigned size, unsigned padded) {
        // With 100 pixels padded to 128, columns 100 to 113 repeat column 99, and 114 to 127
        // repeat column 0, which they meet where the texture wraps round.
        return at < size ? at : at < (size + padded) / 2 ? size - 1 : 0;
    };
    for (unsigned y = 0; y < stored.height; ++y)
        for (unsigned x = 0; x < stored.width; ++x)
            stored.Row(y)[x] = picture.Row(
                nearest(y, picture.height, stored.height))[nearest(x, picture.width, stored.width)];

    TByteWriter data;
    if (format == TPVRTexture::kPvrtc2 || format == TPVRTexture::kPvrtc4)
        data.bytes = EncodePvrtc(stored, format == TPVRTexture::kPvrtc2 ? 2 : 4);
    else
        for (TColor32 pixel : stored.pixels) AppendPixel(pixel, format, &data);

    TByteWriter file;
    // Thirteen fields of four bytes make the 52 that the first one states. Height comes before
    // width, and both are the padded ones.
    for (uint32_t field :
         {52u, stored.height, stored.width, 0u, uint32_t(format), uint32_t(data.bytes.size()), 0u, 0u, 0u, 0u,
          uint32_t(picture.hasAlpha), 0x21525650u, 1u})
        file.U32(field);
    file.bytes.insert(file.bytes.end(), data.bytes.begin(), data.bytes.end());
    // The size before padding follows the data, as the header no longer tells it.
    file.U16(picture.width);
    file.U16(picture.height);
    file.Name("OV_PVR_SIZE", 12);
    return file.bytes;
}
