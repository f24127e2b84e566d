/*
 * Draws the frames of an animation, packs them into one sheet and writes it in two densities with
 * an XML description. The constructor draws each frame, cuts it to its visible part, looks for an
 * earlier frame with the same pixels and then calls Place, so that a finished TSheet is ready for
 * Write. Frames that look alike are linked through likeFrame: only the first of them has a fine
 * picture and a place on the sheet. Positions and sizes are kept at density 1 and multiplied when
 * the large sheet is drawn.
 */
#include "tools/painter/sheet.h"

#include <algorithm>
#include <bit>
#include <cstring>
#include <numeric>
#include <stdexcept>

namespace Painter {

namespace {

constexpr int kWidest = 1024;
constexpr int kBorder = 1; // free pixels around each frame, so that none shows in its neighbour

// A missing or unreadable attribute counts as 0, because the query then leaves the value alone.
int Number(const TiXmlElement& element, const char* name) {
    int value = 0;
    element.QueryIntAttribute(name, &value);
    return value;
}

int Width(const TFrame& frame) {
    return cairo_image_surface_get_width(frame.picture.get());
}
int Height(const TFrame& frame) {
    return cairo_image_surface_get_height(frame.picture.get());
}

const uint32_t* Row(const TFrame& frame, int y) {
    return reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(frame.picture.get()) +
                                             y * cairo_image_surface_get_stride(frame.picture.get()));
}

// Compares only the pictures at density 1. The resting point is left out, so frames may share a
// picture and still rest differently. Going row by row keeps the padding that the stride may add
// out of it.
bool LookAlike(const TFrame& a, const TFrame& b) {
    if (Width(a) != Width(b) || Height(a) != Height(b)) return false;
    for (int y = 0; y < Height(a); ++y)
        if (std::memcmp(Row(a, y), Row(b, y), size_t(Width(a)) * 4)) return false;
    return true;
}

// The tint is white of more or less cover, which stays even when it is drawn smaller or turned.
void TurnToCover(cairo_surface_t* surface) {
    const int width = cairo_image_surface_get_width(surface),
              height = cairo_image_surface_get_height(surface);
    for (int y = 0; y < height; ++y) {
        auto* row = reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(surface) +
                                                y * cairo_image_surface_get_stride(surface));
        // The lowest byte, blue, goes into all four: grey 0xFF808080 becomes 0x80808080, which is
        // white at half cover, as cairo's colours are multiplied by their alpha.
        for (int x = 0; x < width; ++x) row[x] = (row[x] & 255) * 0x01010101u;
    }
    // Cairo has to be told of pixels that were changed without it.
    cairo_surface_mark_dirty(surface);
}

// The area may reach beyond the picture, as the border around a frame at its edge does; what lies
// outside stays transparent. The flush lets LookAlike read the pixels directly.
TSurface Crop(const TSurface& whole, int left, int top, int width, int height) {
    TSurface     part(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height));
    const TCairo cairo(cairo_create(part.get()));
    cairo_set_source_surface(cairo.get(), whole.get(), -left, -top);
    cairo_paint(cairo.get());
    cairo_surface_flush(part.get());
    return part;
}

// The part of a picture that can be seen, without its space on the sheet
TFrame CutOut(const TSurface& picture, int originX, int originY) {
    cairo_surface_t* whole = picture.get();
    // The bounds start inside out, so the first visible pixel sets all four. If there is none,
    // left stays at or beyond right.
    int left = cairo_image_surface_get_width(whole), top = cairo_image_surface_get_height(whole), right = 0,
        bottom = 0;
    const int width = left, height = top;
    for (int y = 0; y < height; ++y) {
        const auto* row = reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(whole) +
                                                            y * cairo_image_surface_get_stride(whole));
        for (int x = 0; x < width; ++x) {
            if (row[x] >> 24 < 3) continue; // nobody sees it
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = std::max(bottom, y + 1);
        }
    }
    // A frame with nothing to see becomes one pixel at its resting point, 3 by 3 with the border,
    // so that no surface has a size of 0.
    if (left >= right) left = originX, top = originY, right = left + 1, bottom = top + 1;
    TFrame frame;
    frame.picture =
        Crop(picture, left - kBorder, top - kBorder, right - left + 2 * kBorder, bottom - top + 2 * kBorder);
    // Counted from the corner of the cut: with the origin at 110 and the first visible column at
    // 90, this is 110 - 90 + 1 = 21. It lies outside the picture if the resting point is outside
    // the visible part.
    frame.originX = originX - left + kBorder;
    frame.originY = originY - top + kBorder;
    return frame;
}

} // namespace

TSheet::TSheet(const TiXmlElement& source, const TDrawing& drawing, ELook look) {
    const int width = Number(source, "width"), height = Number(source, "height");
    const int x = Number(source, "x"), y = Number(source, "y");
    for (auto* element = source.FirstChildElement("frame"); element;
         element = element->NextSiblingElement("frame")) {
        const auto draw = [&](int density) {
            TSurface picture = drawing.Draw(*element, width, height, look, density);
            if (look == ELook::kTint) TurnToCover(picture.get());
            return picture;
        };
        TFrame& frame = mFrames.emplace_back(CutOut(draw(1), x, y));
        // The search includes the frame itself, so it always finds one. As it stops at the first
        // match, likeFrame names a frame that points to itself.
        frame.likeFrame = size_t(std::find_if(mFrames.begin(), mFrames.end(),
                                              [&](const TFrame& other) { return LookAlike(frame, other); }) -
                                 mFrames.begin());
        // x - originX gives back the left edge of the first cut: 110 - 21 = 89, so the fine one
        // starts at 178. The factor 2 has to agree with the second of kDensities.
        if (&frame == &mFrames[frame.likeFrame]) // the same cut, so that one description fits both sheets
            frame.fine = Crop(draw(2), 2 * (x - frame.originX), 2 * (y - frame.originY), 2 * Width(frame),
                              2 * Height(frame));
    }
    if (mFrames.empty()) throw std::runtime_error("an animation without frames");
    Place();
}

// In rows, the tallest first. The engine rounds a sheet's sides up to powers of two: of all widths that one which
// then takes the least memory.
void TSheet::Place() {
    std::vector<size_t> order;
    for (size_t i = 0; i < mFrames.size(); ++i)
        if (mFrames[i].likeFrame == i) order.push_back(i);
    std::stable_sort(order.begin(), order.end(),
                     [&](size_t a, size_t b) { return Height(mFrames[a]) > Height(mFrames[b]); });
    // Lays out all frames for one width, overwriting their places and the sheet's size, and
    // returns the rounded area in pixels.
    const auto place = [&](int width) {
        int x = 0, y = 0, row = 0, used = 0;
        for (const size_t i : order) {
            TFrame& frame = mFrames[i];
            // The first frame of a row is placed even if it is too wide, which is why the loop
            // below checks mWidth against the width.
            if (x && x + Width(frame) > width) x = 0, y += row, row = 0;
            frame.x = x, frame.y = y;
            x += Width(frame);
            row = std::max(row, Height(frame));
            used = std::max(used, x);
        }
        mWidth = used, mHeight = y + row;
        return std::bit_ceil(unsigned(mWidth)) * std::bit_ceil(unsigned(mHeight));
    };
    int      best = kWidest;
    unsigned least = place(best);
    for (int width = 64; width < kWidest; width *= 2) {
        const unsigned area = place(width);
        // Ties go to the later width. Four frames of 100 by 100 take 65536 pixels at 128, 256, 512
        // and 1024, and 512 is chosen. If no narrower width passes, 1024 stays.
        if (mWidth <= width && mHeight <= kWidest && area <= least) least = area, best = width;
    }
    // The last trial has left its own places in the frames, so the best width is laid out again.
    place(best);
}

void TSheet::Write(const std::string& name, const TiXmlElement& source) const {
    for (const int density : kDensities) {
        const TSurface sheet(
            cairo_image_surface_create(CAIRO_FORMAT_ARGB32, mWidth * density, mHeight * density));
        const TCairo cairo(cairo_create(sheet.get()));
        for (const TFrame& frame : mFrames) {
            if (&frame != &mFrames[frame.likeFrame]) continue;
            cairo_set_source_surface(cairo.get(), (density == 1 ? frame.picture : frame.fine).get(),
                                     frame.x * density, frame.y * density);
            cairo_paint(cairo.get());
        }
        WritePng(sheet, name, density);
    }

    TiXmlElement root("animation"), image("img"), list("framelist");
    // Without a slash, rfind gives npos, and adding 1 wraps it to 0: the whole name is taken.
    image.SetAttribute("name", name.substr(name.rfind('/') + 1) + ".png");
    root.InsertEndChild(image);
    // Moves in step with mFrames, so the source must be the element that the constructor was
    // given.
    const TiXmlElement* drawn = source.FirstChildElement("frame");
    for (const TFrame& frame : mFrames) {
        const TFrame& place = mFrames[frame.likeFrame];
        TiXmlElement  element("frame");
        element.SetAttribute("x", place.x);
        element.SetAttribute("y", place.y);
        element.SetAttribute("w", Width(frame));
        element.SetAttribute("h", Height(frame));
        // From the frame itself, not from the one whose picture it shares.
        element.SetAttribute("regx", frame.originX);
        element.SetAttribute("regy", frame.originY);
        for (auto* anchor = drawn->FirstChildElement("anchor"); anchor;
             anchor = anchor->NextSiblingElement("anchor"))
            element.InsertEndChild(*anchor);
        list.InsertEndChild(element);
        drawn = drawn->NextSiblingElement("frame");
    }
    // TinyXML inserts a copy, so the list must be complete by now.
    root.InsertEndChild(list);
    for (auto* line = source.FirstChildElement("timeline"); line; line = line->NextSiblingElement("timeline"))
        root.InsertEndChild(*line);
    TiXmlDocument document;
    document.InsertEndChild(root);
    if (!document.SaveFile((name + ".xml").c_str())) throw std::runtime_error(name + ": cannot be written");
}

} // namespace Painter
