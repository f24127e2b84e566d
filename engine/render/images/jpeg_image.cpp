/*
 * Decodes and encodes JPEG with libjpeg, from and to memory. TJpegReader and TJpegWriter own the
 * library's state and are made by the callers of ReadJpeg and WriteJpeg, so that their destructors
 * still run after an error has jumped back into those functions. TJpegErrors is the way there: it
 * reports the error and returns control to the setjmp.
 */
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/render/images/image_files.h"

#include <csetjmp>
#include <cstdio>

#include <jerror.h>
#include <jpeglib.h>

namespace OV51 {

namespace {

// The library's errors end the process by default. Here they write their line and leave by longjmp, so whatever
// has a destructor lives outside the functions that set the recovery point.
struct TJpegErrors {
    jpeg_error_mgr manager; // first: the library knows only this part
    jmp_buf        recovery;

    jpeg_error_mgr* Init() {
        // Fills in the whole table of handlers, so the replacements must come after it.
        jpeg_std_error(&manager);
        manager.output_message = &Report;
        manager.error_exit = &Leave;
        manager.emit_message = &Warn;
        return &manager;
    }
    static void Report(j_common_ptr jpeg) {
        char text[JMSG_LENGTH_MAX];
        jpeg->err->format_message(jpeg, text);
        qkWriteDbg(text);
    }
    [[noreturn]] static void Leave(j_common_ptr jpeg) {
        Report(jpeg);
        longjmp(reinterpret_cast<TJpegErrors*>(jpeg->err)->recovery, 1);
    }
    // A file that ends too early is an error too: half a picture is none. Other warnings are let pass once said.
    static void Warn(j_common_ptr jpeg, int level) {
        // Negative levels are warnings; the rest are trace messages and are dropped.
        if (level >= 0) return;
        if (jpeg->err->msg_code == JWRN_JPEG_EOF) Leave(jpeg);
        // Just the first warning is written, since a damaged file can raise one for many of its
        // blocks.
        if (jpeg->err->num_warnings++ == 0) Report(jpeg);
    }
};

struct TJpegReader {
    TJpegReader() { jpeg.err = errors.Init(); }
    // Also valid when creating the decompressor failed: jpeg starts zeroed, and the library skips
    // a struct that has no memory manager yet.
    ~TJpegReader() { jpeg_destroy_decompress(&jpeg); }
    TJpegErrors            errors;
    jpeg_decompress_struct jpeg{};
};

struct TJpegWriter {
    TJpegWriter() { jpeg.err = errors.Init(); }
    ~TJpegWriter() {
        jpeg_destroy_compress(&jpeg);
        free(bytes);
    }
    TJpegErrors          errors;
    jpeg_compress_struct jpeg{};
    unsigned char*       bytes = nullptr;
    unsigned long        count = 0;
};

bool ReadJpeg(TJpegReader& reader, const void* bytes, size_t count, TPicture* picture) {
    jpeg_decompress_struct& jpeg = reader.jpeg;
    // Must come before the first library call, since even creating the decompressor can end in
    // Leave. The jump arrives here with 1, and the picture may then hold some of its rows.
    if (setjmp(reader.errors.recovery)) return false;
    jpeg_create_decompress(&jpeg);
    jpeg_mem_src(&jpeg, static_cast<const unsigned char*>(bytes), count);
    jpeg_read_header(&jpeg, TRUE);
    // Reading the header sets a default output format, so this choice has to follow it. The
    // library then writes four bytes a pixel straight into the rows, with 255 for alpha.
    jpeg.out_color_space = JCS_EXT_BGRA;
    if (!picture->Allocate(jpeg.image_width, jpeg.image_height)) return false;
    jpeg_start_decompress(&jpeg);
    while (jpeg.output_scanline < jpeg.output_height) {
        JSAMPROW row = reinterpret_cast<JSAMPROW>(picture->Row(jpeg.output_scanline));
        jpeg_read_scanlines(&jpeg, &row, 1);
    }
    jpeg_finish_decompress(&jpeg);
    return true;
}

bool WriteJpeg(TJpegWriter& writer, float quality, const TPicture& picture) {
    jpeg_compress_struct& jpeg = writer.jpeg;
    if (setjmp(writer.errors.recovery)) return false;
    jpeg_create_compress(&jpeg);
    jpeg_mem_dest(&jpeg, &writer.bytes, &writer.count);
    jpeg.image_width = picture.width;
    jpeg.image_height = picture.height;
    jpeg.input_components = 4;
    // The X marks a byte to be skipped, which is how alpha is dropped. jpeg_set_defaults picks the
    // file's own color space from this value and so has to come later.
    jpeg.in_color_space = JCS_EXT_BGRX;
    jpeg_set_defaults(&jpeg);
    // The library counts quality to 100, so 0.5 becomes 50; TRUE keeps the tables within baseline
    // JPEG.
    jpeg_set_quality(&jpeg, int(quality * 100), TRUE);
    jpeg_start_compress(&jpeg, TRUE);
    while (jpeg.next_scanline < jpeg.image_height) {
        auto row = reinterpret_cast<JSAMPROW>(const_cast<TColor32*>(picture.Row(jpeg.next_scanline)));
        jpeg_write_scanlines(&jpeg, &row, 1);
    }
    jpeg_finish_compress(&jpeg);
    return true;
}

} // namespace

bool DecodeJpeg(const void* bytes, size_t count, TPicture* picture) {
    TJpegReader reader;
    return ReadJpeg(reader, bytes, count, picture);
}

bool EzJpegSaveImage(const str& name, float quality, const TPicture& picture) {
    TJpegWriter writer;
    // The old file is replaced only after the whole picture has been encoded.
    return WriteJpeg(writer, quality, picture) && TFile::ReplaceAll(name, writer.bytes, writer.count);
}

} // namespace OV51
