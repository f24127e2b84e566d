/*
 * Decodes JPEG 2000 from memory with OpenJPEG. DecodeJp2 tells the two kinds of file apart by
 * their first bytes, lets the library pull data through TMemoryStream, and checks the size in the
 * header before it has the samples decoded. ToPicture then sorts the components into colors and
 * alphas and reads each pixel through a TChannel, which evens out differences in grid and depth.
 */
#include "engine/files/byte_reader.h"
#include "engine/render/images/image_files.h"

#include <openjpeg.h>

#include <algorithm>
#include <memory>

namespace OV51 {

namespace {

// OpenJPEG reads through callbacks that may also step about in the file.
struct TMemoryStream {
    const uint8_t* bytes;
    size_t         count, position = 0;

    // The position stays at or below count in all three callbacks, so the subtraction cannot wrap.
    // At the end the answer is -1, which OpenJPEG takes for the end of the stream; a shorter read
    // than wanted is allowed before that.
    static OPJ_SIZE_T Read(void* out, OPJ_SIZE_T wanted, void* user) {
        auto&        self = *static_cast<TMemoryStream*>(user);
        const size_t got = std::min<size_t>(wanted, self.count - self.position);
        if (got == 0) return OPJ_SIZE_T(-1);
        memcpy(out, self.bytes + self.position, got);
        self.position += got;
        return got;
    }
    static OPJ_OFF_T Skip(OPJ_OFF_T distance, void* user) {
        auto& self = *static_cast<TMemoryStream*>(user);
        // A step beyond the end is refused and leaves the position where it was, which keeps
        // Read's subtraction valid.
        if (distance < 0 || size_t(distance) > self.count - self.position) return -1;
        self.position += size_t(distance);
        return distance;
    }
    static OPJ_BOOL Seek(OPJ_OFF_T position, void* user) {
        auto& self = *static_cast<TMemoryStream*>(user);
        if (position < 0 || size_t(position) > self.count) return OPJ_FALSE;
        self.position = size_t(position);
        return OPJ_TRUE;
    }
};

// One component's samples as bytes, wherever its grid lies and however deep it is.
class TChannel {
public:
    // Holds a reference to the component, so a channel must not outlive the image it came from.
    TChannel(const opj_image_t& image, const opj_image_comp_t& component)
        : mComponent(component)
        , mX0(image.x0)
        , mY0(image.y0) {}

    uint8_t At(unsigned x, unsigned y) const {
        // Component origins count in the component's own grid, so the picture's coordinate is
        // divided by the spacing first. With image x0 3, dx 2 and component x0 2, pixel 0 gives 3
        // / 2 = 1; the min makes that 1 - 1 = 0 instead of wrapping below zero, and pixel 1 gives
        // 2 - 2 = 0.
        const uint32_t column =
            (mX0 + x) / mComponent.dx - std::min(mComponent.x0, (mX0 + x) / mComponent.dx);
        const uint32_t row = (mY0 + y) / mComponent.dy - std::min(mComponent.y0, (mY0 + y) / mComponent.dy);
        // Pixels past the component's last row or column repeat that row or column.
        const size_t   index =
            size_t(std::min(row, mComponent.h - 1)) * mComponent.w + std::min(column, mComponent.w - 1);
        int64_t value = mComponent.data[index];
        // Signed samples are centred on zero; half the range moves them up, so that at 8 bits -128
        // becomes 0 and 127 becomes 255.
        if (mComponent.sgnd) value += int64_t(1) << (mComponent.prec - 1);
        // Deeper samples lose their low bits: at 12 bits, 4095 >> 4 is 255. The clamp below
        // catches samples outside their declared depth.
        value = mComponent.prec > 8 ? value >> (mComponent.prec - 8) : value << (8 - mComponent.prec);
        return uint8_t(std::clamp<int64_t>(value, 0, 255));
    }

private:
    const opj_image_comp_t& mComponent;
    uint32_t                mX0, mY0;
};

// At divides by dx and dy, takes 1 from w and h and shifts by prec, so zeros here must stop the
// picture before a channel is made.
bool Usable(const opj_image_comp_t& component) {
    return component.data && component.w > 0 && component.h > 0 && component.dx > 0 && component.dy > 0 &&
           component.prec > 0 && component.prec <= 32;
}

bool ToPicture(const opj_image_t& image, TPicture* picture) {
    std::vector<TChannel> colors, alphas;
    for (unsigned i = 0; i < image.numcomps; ++i) {
        if (!Usable(image.comps[i])) return false;
        (image.comps[i].alpha ? alphas : colors).emplace_back(image, image.comps[i]);
    }
    if (colors.empty() || !picture->Allocate(image.x1 - image.x0, image.y1 - image.y0)) return false;

    // One or two color components make a grey picture from the first of them; a second one is not
    // read.
    const bool grey = colors.size() < 3;
    picture->hasAlpha = !alphas.empty();
    for (unsigned y = 0; y < picture->height; ++y)
        for (unsigned x = 0; x < picture->width; ++x) {
            const uint8_t red = colors[0].At(x, y);
            picture->Row(y)[x] =
                TColor32(red, grey ? red : colors[1].At(x, y), grey ? red : colors[2].At(x, y),
                         picture->hasAlpha ? alphas[0].At(x, y) : 255);
        }
    return true;
}

// The differences wrap if a corner lies before the origin, but the comparisons of x1 and y1 turn
// that case away. The last limit counts samples: 8192 by 8192 pixels pass with four components and
// fail with five.
bool SizeAllowed(const opj_image_t& image) {
    const uint64_t width = image.x1 - image.x0, height = image.y1 - image.y0;
    return image.x1 > image.x0 && image.y1 > image.y0 && width <= TPicture::kMaxSide &&
           height <= TPicture::kMaxSide && width * height * image.numcomps <= TPicture::kMaxPixels * 4;
}

} // namespace

bool DecodeJp2(const void* bytes, size_t count, TPicture* picture) {
    // A file is either boxes, the first being the signature, or a bare code stream.
    static const uint8_t kBoxes[] = {0, 0, 0, 12, 'j', 'P', ' ', ' '},
                         kCodeStream[] = {0xFF, 0x4F, 0xFF, 0x51};
    const auto startsWith = [&](const uint8_t* tag, size_t length) {
        return count > length && memcmp(bytes, tag, length) == 0;
    };
    const bool boxes = startsWith(kBoxes, sizeof kBoxes);
    if (!boxes && !startsWith(kCodeStream, sizeof kCodeStream)) return false;

    // Declared before the stream, and therefore destroyed after it, since the stream keeps a
    // pointer to it. The null passed with that pointer means the library has nothing to free.
    TMemoryStream                                          source{static_cast<const uint8_t*>(bytes), count};
    std::unique_ptr<opj_stream_t, void (*)(opj_stream_t*)> stream(opj_stream_default_create(OPJ_TRUE),
                                                                  &opj_stream_destroy);
    std::unique_ptr<opj_codec_t, void (*)(opj_codec_t*)>   codec(
          opj_create_decompress(boxes ? OPJ_CODEC_JP2 : OPJ_CODEC_J2K), &opj_destroy_codec);
    if (!stream || !codec) return false;
    opj_stream_set_user_data(stream.get(), &source, nullptr);
    opj_stream_set_user_data_length(stream.get(), count);
    opj_stream_set_read_function(stream.get(), &TMemoryStream::Read);
    opj_stream_set_skip_function(stream.get(), &TMemoryStream::Skip);
    opj_stream_set_seek_function(stream.get(), &TMemoryStream::Seek);

    opj_dparameters_t parameters;
    opj_set_default_decoder_parameters(&parameters);
    if (!opj_setup_decoder(codec.get(), &parameters)) return false;

    opj_image_t* header = nullptr;
    const bool   read = opj_read_header(stream.get(), codec.get(), &header);
    std::unique_ptr<opj_image_t, void (*)(opj_image_t*)> image(header, &opj_image_destroy);
    // The order matters: image may be null unless read is true, and SizeAllowed has to come before
    // opj_decode, which makes memory for the samples.
    return read && SizeAllowed(*image) && opj_decode(codec.get(), stream.get(), image.get()) &&
           opj_end_decompress(codec.get(), stream.get()) && ToPicture(*image, picture);
}

} // namespace OV51
