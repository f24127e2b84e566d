/*
 * Asks Pango which fonts are installed and lets it draw a text into a buffer of coverage, one byte
 * per pixel. Pango breaks the text into lines, but their places come from this code: each line is
 * exactly lineHeight high, and the flags align the block and every line in the box. The result is
 * empty if cairo cannot provide the surface.
 */
#include "engine/text/system_font.h"

#include "engine/text/text_graphic.h"

#include <pango/pangocairo.h>

#include <memory>

namespace OV51 {

namespace {

// Where the letters stand within a line: high enough for what hangs below it, whatever the font.
constexpr double kLetterSize = 0.8, kBaseline = 0.8;

// Makes a library's free function the deleter of a unique_ptr, so that the early return below
// releases what was created.
template <auto Free>
struct TFree {
    template <class T>
    void operator()(T* object) const {
        Free(object);
    }
};
using TSurface = std::unique_ptr<cairo_surface_t, TFree<cairo_surface_destroy>>;
using TCairo = std::unique_ptr<cairo_t, TFree<cairo_destroy>>;
using TLayout = std::unique_ptr<PangoLayout, TFree<g_object_unref>>;
using TDescription = std::unique_ptr<PangoFontDescription, TFree<pango_font_description_free>>;

// A box of 100 with content of 60 gives 20 for middle, 40 for end and 0 otherwise; middle wins
// over end. Content larger than the box gives a negative start for both, and its beginning is cut
// off.
double GetStart(unsigned box, double content, bool middle, bool end) {
    const double room = double(box) - content;
    return middle ? room / 2 : end ? room : 0;
}

} // namespace

bool IsSystemFont(const str& name) {
    PangoFontFamily** families = nullptr;
    int               count = 0;
    pango_font_map_list_families(pango_cairo_font_map_get_default(), &families, &count);
    bool found = false;
    for (int i = 0; i < count && !found; ++i) {
        const str family = pango_font_family_get_name(families[i]);
        found = family == name;
        // A name can be a family alone or a family with a face, such as "Sans Bold". Faces are
        // listed only for families that the name begins with.
        if (found || name.find(family, str::kAtStart, 0) < 0) continue;
        PangoFontFace** faces = nullptr;
        int             faceCount = 0;
        pango_font_family_list_faces(families[i], &faces, &faceCount);
        for (int j = 0; j < faceCount; ++j)
            found = found || family + " " + pango_font_face_get_face_name(faces[j]) == name;
        // Only the arrays are freed; the families and faces in them belong to Pango.
        g_free(faces);
    }
    g_free(families);
    return found;
}

std::vector<uint8_t> DrawSystemText(const TSystemText& text) {
    const int      width = int(text.width), height = int(text.height);
    const TSurface surface(cairo_image_surface_create(CAIRO_FORMAT_A8, width, height));
    const TCairo   cairo(cairo_create(surface.get()));
    // A context made for a failed surface carries that error, so this one test covers both.
    if (cairo_status(cairo.get()) != CAIRO_STATUS_SUCCESS) return {};

    const TLayout      layout(pango_cairo_create_layout(cairo.get()));
    const TDescription font(pango_font_description_from_string(text.font.get_utf8()));
    // The absolute size is in pixels, not points, times PANGO_SCALE: a line of 20 gets letters of
    // size 16.
    pango_font_description_set_absolute_size(font.get(), text.lineHeight * kLetterSize * PANGO_SCALE);
    pango_layout_set_font_description(layout.get(), font.get());
    pango_layout_set_width(layout.get(), width * PANGO_SCALE);
    // Lines break between words, and within a word only if it is too long for a line.
    pango_layout_set_wrap(layout.get(), PANGO_WRAP_WORD_CHAR);
    pango_layout_set_text(layout.get(), text.text.get_utf8(), text.text.bytes());

    const int lines = pango_layout_get_line_count(layout.get());
    double    top = GetStart(text.height, double(lines) * text.lineHeight, text.flags & TTextGraphic::kMiddle,
                             text.flags & TTextGraphic::kBottom);
    for (int i = 0; i < lines; ++i, top += text.lineHeight) {
        PangoLayoutLine* line = pango_layout_get_line_readonly(layout.get(), i);
        PangoRectangle   extents;
        pango_layout_line_get_pixel_extents(line, nullptr, &extents);
        const double left = GetStart(text.width, extents.width, text.flags & TTextGraphic::kCenter,
                                     text.flags & TTextGraphic::kRight);
        // The baseline is put on a whole pixel: for a line of 20 at the top it is row 16.
        cairo_move_to(cairo.get(), left, std::round(top + kBaseline * text.lineHeight));
        pango_cairo_show_layout_line(cairo.get(), line);
    }

    // Cairo may hold back drawing, so the flush has to come before the bytes are read.
    cairo_surface_flush(surface.get());
    const uint8_t*       rows = cairo_image_surface_get_data(surface.get());
    const int            stride = cairo_image_surface_get_stride(surface.get()); // rows are padded
    std::vector<uint8_t> coverage;
    // Copying row by row leaves the padding out, and the result is width times height bytes, as
    // the caller's indexing expects.
    for (int y = 0; y < height; ++y)
        coverage.insert(coverage.end(), rows + y * stride, rows + y * stride + width);
    return coverage;
}

} // namespace OV51
