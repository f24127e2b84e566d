/*
 * Decodes and encodes PNG with libpng, from and to memory. TPngReader and TPngWriter own the
 * library's structs and connect it to a TByteReader or a byte vector. ReadPng and WritePng set the
 * recovery point and do the calls that may jump back to it, while DecodePng and EzPngSaveImage
 * hold the objects that need destroying. Pixels pass directly between libpng and the picture's
 * rows, as four bytes each.
 */
#include "engine/files/byte_reader.h"
#include "engine/files/file.h"
#include "engine/render/images/image_files.h"

#include <png.h>

namespace OV51 {

namespace {

// libpng leaves a failed call by longjmp, so whatever has a destructor lives outside the functions that set the
// recovery point.
struct TPngReader {
    explicit TPngReader(TByteReader& source)
        : png(png_create_read_struct(PNG_LIBPNG_VER_STRING, nullptr, &Fail, &Ignore)) {
        // If either struct cannot be made, info stays null, and that is what the callers test
        // before they go on.
        if (!png) return;
        info = png_create_info_struct(png);
        png_set_read_fn(png, &source, &Read);
    }
    ~TPngReader() { png_destroy_read_struct(&png, &info, nullptr); }

    static void Read(png_structp png, png_bytep out, size_t count) {
        const uint8_t* bytes = static_cast<TByteReader*>(png_get_io_ptr(png))->Bytes(count);
        // Ends in Fail and so at the setjmp of ReadPng; it does not return to the memcpy with a
        // null pointer.
        if (!bytes) png_error(png, "Read Error");
        memcpy(out, bytes, count);
    }
    [[noreturn]] static void Fail(png_structp png, png_const_charp) { png_longjmp(png, 1); }
    static void              Ignore(png_structp, png_const_charp) {}

    png_structp png;
    png_infop   info = nullptr;
};

struct TPngWriter {
    explicit TPngWriter(std::vector<uint8_t>& target)
        : png(png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, &TPngReader::Fail,
                                      &TPngReader::Ignore)) {
        if (!png) return;
        info = png_create_info_struct(png);
        // The empty flush function is needed: given none, libpng would use its own, which treats
        // the target as a FILE.
        png_set_write_fn(png, &target, &Write, [](png_structp) {});
    }
    ~TPngWriter() { png_destroy_write_struct(&png, &info); }

    static void Write(png_structp png, png_bytep data, size_t count) {
        auto* target = static_cast<std::vector<uint8_t>*>(png_get_io_ptr(png));
        target->insert(target->end(), data, data + count);
    }

    png_structp png;
    png_infop   info = nullptr;
};

bool ReadPng(TPngReader& reader, size_t fileSize, TPicture* picture) {
    png_structp png = reader.png;
    png_infop   info = reader.info;
    if (setjmp(png_jmpbuf(png))) return false;

    // Has to precede png_read_info, which checks the size in the header against these limits.
    png_set_user_limits(png, TPicture::kMaxSide, TPicture::kMaxSide);
    png_read_info(png, info);
    const png_uint_32 width = png_get_image_width(png, info), height = png_get_image_height(png, info);
    // Taken before the transformations below, so it tells what the file itself holds.
    const int         type = png_get_color_type(png, info);

    // Deflate packs at most 1032 to 1: a small file that claims more is damaged and gets no memory.
    if (uint64_t(png_get_rowbytes(png, info)) * height / 1032 > fileSize) return false;

    // Together these bring each kind of PNG to 8-bit blue, green, red, alpha: 16-bit samples are
    // cut down, palettes, small greys and transparent colors are expanded, and grey is tripled.
    // The filler adds 255 just where there is no alpha yet.
    png_set_strip_16(png);
    png_set_expand(png);
    png_set_gray_to_rgb(png);
    png_set_filler(png, 0xFF, PNG_FILLER_AFTER);
    png_set_bgr(png);
    double gamma;
    // Files that state no gamma keep their values as they are.
    if (png_get_gAMA(png, info, &gamma)) png_set_gamma(png, 2.2, gamma);
    // Seven passes for an interlaced file, otherwise one. It must be asked before
    // png_read_update_info, which fixes the row layout.
    const int passes = png_set_interlace_handling(png);
    png_read_update_info(png, info);

    // The rows are written without a further check of their length, so the layout must be exactly
    // four bytes a pixel by now.
    if (png_get_rowbytes(png, info) != size_t(width) * 4 || !picture->Allocate(width, height)) return false;
    const bool transparentPalette = type == PNG_COLOR_TYPE_PALETTE && png_get_valid(png, info, PNG_INFO_tRNS);
    picture->hasAlpha = (type & PNG_COLOR_MASK_ALPHA) != 0 || transparentPalette;
    // Each pass goes over all the rows again, and an interlaced one fills in further pixels of
    // what the earlier passes left there.
    for (int pass = 0; pass < passes; ++pass)
        for (png_uint_32 y = 0; y < height; ++y)
            png_read_row(png, reinterpret_cast<png_bytep>(picture->Row(y)), nullptr);
    // Reads on to the end of the file, so one cut short after its last row still fails.
    png_read_end(png, nullptr);
    return true;
}

bool WritePng(TPngWriter& writer, const TPicture& picture) {
    png_structp png = writer.png;
    if (setjmp(png_jmpbuf(png))) return false;
    png_set_IHDR(png, writer.info, picture.width, picture.height, 8, PNG_COLOR_TYPE_RGB_ALPHA,
                 PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, writer.info);
    // Rows lie in memory with blue first, so this has to be set before the first of them is
    // written.
    png_set_bgr(png);
    for (unsigned y = 0; y < picture.height; ++y)
        png_write_row(png, reinterpret_cast<png_const_bytep>(picture.Row(y)));
    png_write_end(png, nullptr);
    return true;
}

} // namespace

bool DecodePng(const void* bytes, size_t count, TPicture* picture) {
    TByteReader source(bytes, count);
    TPngReader  reader(source);
    return reader.info && ReadPng(reader, count, picture);
}

bool EzPngSaveImage(const str& name, const TPicture& picture) {
    // Declared before the writer, which keeps a pointer to it.
    std::vector<uint8_t> file;
    TPngWriter           writer(file);
    return writer.info && WritePng(writer, picture) && TFile::ReplaceAll(name, file.data(), file.size());
}

} // namespace OV51
