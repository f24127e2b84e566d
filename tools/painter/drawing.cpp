/*
 * Paints a tree of SVG elements with cairo and writes the pictures as PNG. AddDefinitions has to
 * see the tree first, so that references such as url(#id) to gradients, filters, clips and masks
 * can be followed. Draw sets up transform and clip for an element and chooses among blurred,
 * masked and plain painting; groups lead back to Draw for their children. Blurred and masked
 * elements are painted into layers that share the target's coordinates and are then laid over it.
 * Unknown elements, ids and colours throw.
 */
#include "tools/painter/drawing.h"

#include "tools/painter/outline.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <numbers>
#include <png.h>
#include <stdexcept>
#include <vector>

namespace Painter {

namespace {

// Reads the number at the beginning and ignores what follows, so "12px" is 12. The default stands
// in for a missing attribute only; text without a number gives 0.
double Number(const TiXmlElement& element, const char* name, double otherwise = 0) {
    const char* text = element.Attribute(name);
    return text ? std::strtod(text, nullptr) : otherwise;
}

// What the element says, or a group around it
const char* Inherited(const TiXmlElement& element, const char* name) {
    // The nearest element that has the attribute wins. The walk ends at the document, which is a
    // node but not an element.
    for (const TiXmlNode* node = &element; node && node->ToElement(); node = node->Parent())
        if (const char* text = node->ToElement()->Attribute(name)) return text;
    return nullptr;
}

bool Is(const TiXmlElement& element, const char* name) {
    return !std::strcmp(element.Value(), name);
}

struct TColour {
    double red = 0, green = 0, blue = 0;
};

// The tint look replaces the colour by a grey from the element's own "tint", black without one.
// Otherwise a missing colour is black, and anything but # with three or six hexadecimal digits
// throws.
TColour ReadColour(const char* text, const TiXmlElement& element, ELook look) {
    if (look == ELook::kTint) {
        const double tint = Number(element, "tint");
        return {tint, tint, tint};
    }
    if (!text) return {};
    const size_t digits = *text == '#' ? std::strspn(text + 1, "0123456789abcdefABCDEF") : 0;
    if ((digits != 3 && digits != 6) || text[digits + 1])
        throw std::runtime_error(std::string("there is no colour ") + text);
    const unsigned long value = std::strtoul(text + 1, nullptr, 16);
    // A digit over 15 equals the doubled digit over 255: #8 is 8 / 15, the same as 0x88 / 255.
    if (digits == 3)
        return {double(value >> 8 & 15) / 15, double(value >> 4 & 15) / 15, double(value & 15) / 15};
    return {double(value >> 16 & 255) / 255, double(value >> 8 & 255) / 255, double(value & 255) / 255};
}

// "translate(1 2)rotate(30 0 44)scale(2)matrix(...)"
void Transform(cairo_t* cairo, const char* text) {
    // Each step multiplies into cairo's matrix in the order of the text, so the last one written
    // acts on the points first.
    while (text && *text) {
        const char* open = std::strchr(text, '(');
        if (!open) return;
        double      n[6] = {};
        int         count = 0;
        const char* at = open + 1;
        while (*at && *at != ')') {
            char*        end;
            const double value = std::strtod(at, &end);
            // No number begins here, as at a comma: go on by one character, or the loop would
            // never end.
            if (end == at) {
                ++at;
                continue;
            }
            if (count < 6) n[count++] = value;
            at = end;
        }
        // The name may carry blanks or commas left over from the step before, so it is searched
        // for and not compared.
        const std::string name(text, open);
        if (name.find("translate") != std::string::npos) {
            cairo_translate(cairo, n[0], n[1]);
        } else if (name.find("rotate") != std::string::npos) {
            // Turns around the given centre by moving it to the origin and back. Without a centre
            // both moves are by 0.
            cairo_translate(cairo, n[1], n[2]);
            cairo_rotate(cairo, n[0] * std::numbers::pi / 180);
            cairo_translate(cairo, -n[1], -n[2]);
        } else if (name.find("scale") != std::string::npos) {
            // One number serves both directions. A factor of 0 would give a matrix that cannot be
            // inverted, which cairo treats as an error, so a tiny one replaces it.
            const double x = n[0], y = count > 1 ? n[1] : n[0];
            cairo_scale(cairo, x ? x : 1e-6, y ? y : 1e-6);
        } else if (name.find("matrix") != std::string::npos) {
            const cairo_matrix_t matrix{n[0], n[1], n[2], n[3], n[4], n[5]};
            cairo_transform(cairo, &matrix);
        }
        text = *at ? at + 1 : at;
    }
}

// "2 18": a line's dashes and the gaps between them. Without a length it is drawn through.
void SetDashes(cairo_t* cairo, const char* text) {
    std::vector<double> lengths;
    double              sum = 0;
    while (text && *text) {
        char*        end;
        const double length = std::strtod(text, &end);
        if (end != text) sum += lengths.emplace_back(std::max(length, 0.));
        text = end == text ? text + 1 : end;
    }
    // Cairo refuses dashes that are all 0; a count of 0 turns dashing off instead. Negative
    // lengths were raised to 0 above for the same reason.
    cairo_set_dash(cairo, lengths.data(), sum > 0 ? int(lengths.size()) : 0, 0);
}

// Right and bottom lie just outside, so the width is right - left.
struct TArea {
    int left, top, right, bottom;

    bool IsEmpty() const { return left >= right || top >= bottom; }
};

// Where the current path is seen, in pixels of the target, when it reaches so much further than its outline. What lies
// beside the target still reaches into it.
TArea GetArea(cairo_t* cairo, double reach) {
    cairo_matrix_t before;
    // Cairo keeps the path in device coordinates, so the identity matrix does not move it but
    // makes both extents come out in pixels.
    cairo_get_matrix(cairo, &before);
    cairo_identity_matrix(cairo);
    double x1, y1, x2, y2, left, top, right, bottom;
    cairo_path_extents(cairo, &x1, &y1, &x2, &y2);
    cairo_clip_extents(cairo, &left, &top, &right, &bottom);
    cairo_set_matrix(cairo, &before);
    // The clip is widened by the reach, because what lies that near still bleeds in, and the
    // result once more to give the bleeding room. With a path from 100 to 200, a clip from 0 to
    // 150 and a reach of 10, it runs from 89 to 171. A path too far outside gives left >= right,
    // which IsEmpty reports.
    return {int(std::floor(std::max(x1, left - reach) - reach)) - 1,
            int(std::floor(std::max(y1, top - reach) - reach)) - 1,
            int(std::ceil(std::min(x2, right + reach) + reach)) + 1,
            int(std::ceil(std::min(y2, bottom + reach) + reach)) + 1};
}

// A picture of its own over a part of the target, to the same measure
struct TLayer {
    TSurface surface;
    TCairo   cairo;

    TLayer(cairo_t* target, const TArea& area)
        : surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, area.right - area.left,
                                             area.bottom - area.top)) {
        // With the offset and the target's matrix, the same coordinates hit the same place in the
        // layer as in the target, though the layer begins at the area's corner.
        cairo_surface_set_device_offset(surface.get(), -area.left, -area.top);
        cairo.reset(cairo_create(surface.get()));
        cairo_matrix_t matrix;
        cairo_get_matrix(target, &matrix);
        cairo_set_matrix(cairo.get(), &matrix);
    }
    // Flushes first, so that drawing still pending in cairo has reached the memory. Whoever
    // changes the pixels must mark the surface dirty afterwards, as Blur and KeepBrightness do.
    unsigned char* Pixels() {
        cairo_surface_flush(surface.get());
        return cairo_image_surface_get_data(surface.get());
    }
    int Width() const { return cairo_image_surface_get_width(surface.get()); }
    int Height() const { return cairo_image_surface_get_height(surface.get()); }
    int Stride() const { return cairo_image_surface_get_stride(surface.get()); }
};

void SetLayer(cairo_t* target, const TLayer& layer) { // as its paint
    // The layer is already in pixels and must not be transformed again; its device offset puts it
    // in place. The target keeps the identity matrix until Draw restores the state.
    cairo_identity_matrix(target);
    cairo_set_source_surface(target, layer.surface.get(), 0, 0);
}

// A Gaussian blur, done as one pass over the rows and one over the columns, which gives the same
// as a square of weights for far less work. The amount is in pixels and must be above 0, since the
// weights divide by it. An amount of 2 reaches 6 pixels to each side.
void Blur(TLayer& layer, double amount) {
    const int          reach = int(std::ceil(amount * 2.6)), width = layer.Width(), height = layer.Height();
    std::vector<float> weights(size_t(reach) + 1);
    float              sum = 0;
    for (int i = 0; i <= reach; ++i) {
        weights[size_t(i)] = float(std::exp(-i * i / (2 * amount * amount)));
        // Weights other than the middle one are used on both sides and so count twice. Divided by
        // the sum they add up to 1, and an even area keeps its value.
        sum += weights[size_t(i)] * (i ? 2 : 1);
    }
    for (float& weight : weights) weight /= sum;

    unsigned char*     pixels = layer.Pixels();
    // Holds a copy of the row or column, because the pass overwrites pixels whose old values its
    // neighbours still need. The longer side fits, with four channels per pixel.
    std::vector<float> line(size_t(std::max(width, height)) * 4);
    const auto         pass = [&](unsigned char* first, int length, int step) {
        for (int i = 0; i < length; ++i)
            for (int c = 0; c < 4; ++c) line[size_t(i * 4 + c)] = first[i * step + c];
        for (int i = 0; i < length; ++i) {
            // Cairo's colours are already multiplied by their alpha, so each channel can be
            // averaged by itself without transparent pixels tinting the result.
            float colour[4] = {};
            // The bounds keep i + k inside the line. Weights that fall outside are not made up
            // for, so the surroundings count as transparent.
            for (int k = std::max(-reach, -i); k <= std::min(reach, length - 1 - i); ++k)
                for (int c = 0; c < 4; ++c)
                    colour[c] += weights[size_t(std::abs(k))] * line[size_t((i + k) * 4 + c)];
            for (int c = 0; c < 4; ++c) first[i * step + c] = static_cast<unsigned char>(colour[c] + .5f);
        }
    };
    // A step of 4 bytes walks along a row, a step of one stride down a column.
    for (int y = 0; y < height; ++y) pass(pixels + y * layer.Stride(), width, 4);
    for (int x = 0; x < width; ++x) pass(pixels + x * 4, height, layer.Stride());
    cairo_surface_mark_dirty(layer.surface.get());
}

// Turns brightness into cover, as a mask asks for it
void KeepBrightness(TLayer& layer) {
    unsigned char* pixels = layer.Pixels();
    for (int y = 0; y < layer.Height(); ++y)
        for (int x = 0; x < layer.Width(); ++x) {
            unsigned char* p = pixels + y * layer.Stride() + x * 4;
            // The weights add up to 256, so full white stays 255 after the shift. The bytes are
            // blue, green and red on a little-endian computer. As they are multiplied by alpha,
            // transparent places give 0.
            const auto     cover = static_cast<unsigned char>((p[0] * 18 + p[1] * 183 + p[2] * 55) >> 8);
            p[0] = p[1] = p[2] = p[3] = cover;
        }
    cairo_surface_mark_dirty(layer.surface.get());
}

void AddStop(cairo_pattern_t* pattern, const TiXmlElement& stop, double opacity, ELook look) {
    const TColour colour = ReadColour(stop.Attribute("stop-color"), stop, look);
    // A gradient has no opacity of its own in cairo, so the element's goes into each stop: .5 at
    // the stop and .5 at the element give .25.
    cairo_pattern_add_color_stop_rgba(pattern, Number(stop, "offset"), colour.red, colour.green, colour.blue,
                                      Number(stop, "stop-opacity", 1) * opacity);
}

} // namespace

// Stores pointers into the tree, which therefore has to outlive the drawing's use of them. If an
// id appears twice, the later element replaces the earlier one.
void TDrawing::AddDefinitions(const TiXmlElement& in) {
    if (const char* id = in.Attribute("id")) mDefinitions[id] = &in;
    for (auto* child = in.FirstChildElement(); child; child = child->NextSiblingElement())
        AddDefinitions(*child);
}

// Cuts "glow" out of "url(#glow)". Text of another form gives null, which SetPaint takes as a sign
// of a plain colour; a reference to an unknown id throws.
const TiXmlElement* TDrawing::Find(const char* reference) const {
    if (!reference || std::strncmp(reference, "url(#", 5)) return nullptr;
    const auto found = mDefinitions.find(std::string(reference + 5, std::strcspn(reference + 5, ")")));
    if (found == mDefinitions.end()) throw std::runtime_error(std::string("nothing is called ") + reference);
    return found->second;
}

// Turns the deviation into pixels by the length that one unit of x has under the current matrix: 3
// units at a density of 2 are 6 pixels. Without a filter or a Gaussian blur in it the result is 0.
double TDrawing::GetBlur(cairo_t* cairo, const TiXmlElement& element) const {
    const TiXmlElement* filter = Find(element.Attribute("filter"));
    const TiXmlElement* blur = filter ? filter->FirstChildElement("feGaussianBlur") : nullptr;
    if (!blur) return 0;
    double x = 1, y = 0;
    cairo_user_to_device_distance(cairo, &x, &y);
    return Number(*blur, "stdDeviation") * std::hypot(x, y);
}

void TDrawing::Clip(cairo_t* cairo, const TiXmlElement& element) const {
    const TiXmlElement* clip = Find(element.Attribute("clip-path"));
    if (!clip) return;
    cairo_new_path(cairo);
    // The paths are gathered into one outline first. Clipping by each in turn would leave only
    // what they have in common.
    for (auto* shape = clip->FirstChildElement("path"); shape; shape = shape->NextSiblingElement("path"))
        if (const char* d = shape->Attribute("d")) AddOutline(cairo, d);
    cairo_clip(cairo);
}

// Paints the children of the element, not the element itself, so its own transform and opacity
// have no effect here. The picture starts out transparent and has width * density by height *
// density pixels.
TSurface TDrawing::Draw(const TiXmlElement& what, int width, int height, ELook look, int density) const {
    TSurface     picture(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width * density, height * density));
    const TCairo cairo(cairo_create(picture.get()));
    cairo_scale(cairo.get(), density, density);
    DrawChildren(cairo.get(), what, look);
    cairo_surface_flush(picture.get());
    return picture;
}

void TDrawing::Draw(cairo_t* cairo, const TiXmlElement& element, ELook look) const {
    const bool group = Is(element, "g") || Is(element, "svg");
    if (!group && !Is(element, "path") && !Is(element, "rect")) {
        // These take no space in the picture themselves. Any other unknown name throws below, so
        // that an unsupported element is noticed and not silently left out.
        for (const char* used :
             {"defs", "linearGradient", "radialGradient", "filter", "clipPath", "mask", "anchor"})
            if (Is(element, used)) return; // elsewhere
        throw std::runtime_error("the painter can't draw a " + element.ValueStr());
    }
    cairo_save(cairo);
    // The transform comes first because the clip's coordinates and the blur's measure are taken
    // under the element's own matrix.
    Transform(cairo, element.Attribute("transform"));
    Clip(cairo, element);
    constexpr double kSeen = .25; // a smaller blur only costs time
    const double     blur = GetBlur(cairo, element);
    // A group is painted whole and then laid down once with its opacity; fading each child alone
    // would let overlapping ones show through each other. Other elements have theirs worked into
    // the paint by DrawPlain.
    const double     opacity = group ? Number(element, "opacity", 1) : 1;
    if (opacity < 1) cairo_push_group(cairo);
    if (blur > kSeen)
        DrawBlurred(cairo, element, look, blur);
    else if (group)
        DrawChildren(cairo, element, look);
    else if (Find(element.Attribute("mask")))
        DrawMasked(cairo, element, look);
    else
        DrawPlain(cairo, element, look);
    if (opacity < 1) {
        cairo_pop_group_to_source(cairo);
        cairo_paint_with_alpha(cairo, opacity);
    }
    cairo_restore(cairo);
}

void TDrawing::DrawChildren(cairo_t* cairo, const TiXmlElement& element, ELook look) const {
    for (auto* child = element.FirstChildElement(); child; child = child->NextSiblingElement())
        Draw(cairo, *child, look);
}

// The first path serves only to find the area worth painting; the layer then builds its own. The
// element is painted sharp into the layer, blurred there and laid over the target, whose clip
// still applies.
void TDrawing::DrawBlurred(cairo_t* cairo, const TiXmlElement& element, ELook look, double amount) const {
    cairo_new_path(cairo);
    if (const char* d = element.Attribute("d")) {
        AddOutline(cairo, d);
    } else { // a group may reach anywhere
        double x1, y1, x2, y2;
        cairo_clip_extents(cairo, &x1, &y1, &x2, &y2);
        cairo_rectangle(cairo, x1, y1, x2 - x1, y2 - y1);
    }
    // Three times the amount covers the 2.6 times that Blur reaches, so the blur is not cut off at
    // the layer's edge.
    const TArea area = GetArea(cairo, amount * 3);
    cairo_new_path(cairo);
    if (area.IsEmpty()) return;
    TLayer layer(cairo, area);
    if (element.Attribute("d"))
        DrawPlain(layer.cairo.get(), element, look);
    else
        DrawChildren(layer.cairo.get(), element, look);
    Blur(layer, amount);
    SetLayer(cairo, layer);
    cairo_paint(cairo);
}

// Paints the mask and the shape into two layers of the same area, so that their pixels match, and
// lays the shape down through the mask.
void TDrawing::DrawMasked(cairo_t* cairo, const TiXmlElement& element, ELook look) const {
    cairo_new_path(cairo);
    if (const char* d = element.Attribute("d")) AddOutline(cairo, d);
    const TArea area = GetArea(cairo, 0);
    cairo_new_path(cairo);
    if (area.IsEmpty()) return;
    TLayer mask(cairo, area), shape(cairo, area);
    // The mask keeps its real colours even in the tint look, as their brightness decides how much
    // of the shape is seen.
    DrawChildren(mask.cairo.get(), *Find(element.Attribute("mask")), ELook::kColours);
    KeepBrightness(mask);
    DrawPlain(shape.cairo.get(), element, look);
    SetLayer(cairo, shape);
    // Cairo looks only at the alpha of a mask, where KeepBrightness has put the brightness.
    // SetLayer's identity matrix holds for this surface as well.
    cairo_mask_surface(cairo, mask.surface.get(), 0, 0);
}

// The current path must already be the element's outline, since a gradient without units of its
// own is stretched over the extents of that path.
void TDrawing::SetPaint(cairo_t* cairo, const TiXmlElement& element, const char* paint, double opacity,
                        ELook look) const {
    const TiXmlElement* gradient = Find(paint);
    if (!gradient) {
        const TColour colour = ReadColour(paint, element, look);
        return cairo_set_source_rgba(cairo, colour.red, colour.green, colour.blue, opacity);
    }
    cairo_matrix_t matrix;
    cairo_matrix_init_identity(&matrix);
    const char* units = gradient->Attribute("gradientUnits");
    if (!units || !std::strcmp(units, "objectBoundingBox")) {
        double x1, y1, x2, y2;
        cairo_path_extents(cairo, &x1, &y1, &x2, &y2);
        // Maps the unit square onto the box. Cairo wants the way from the drawing to the gradient,
        // hence the inversion: in a box from 10 to 30, x = 20 becomes .5. The lower limit keeps
        // the matrix invertible for a path without width or height.
        cairo_matrix_init(&matrix, std::max(x2 - x1, 1e-6), 0, 0, std::max(y2 - y1, 1e-6), x1, y1);
        cairo_matrix_invert(&matrix);
    }
    TPattern pattern;
    if (Is(*gradient, "linearGradient")) {
        pattern.reset(cairo_pattern_create_linear(Number(*gradient, "x1"), Number(*gradient, "y1"),
                                                  Number(*gradient, "x2"), Number(*gradient, "y2")));
    } else {
        const double x = Number(*gradient, "cx", .5), y = Number(*gradient, "cy", .5);
        pattern.reset(cairo_pattern_create_radial(x, y, 0, x, y, Number(*gradient, "r", .5)));
    }
    cairo_pattern_set_matrix(pattern.get(), &matrix);
    for (auto* stop = gradient->FirstChildElement("stop"); stop; stop = stop->NextSiblingElement("stop"))
        AddStop(pattern.get(), *stop, opacity, look);
    // Cairo takes its own reference to the pattern, so ours may go at the end of the function.
    cairo_set_source(cairo, pattern.get());
}

// Fills first and strokes over it. Both keep the path, because the stroke and a gradient's extents
// still need it after the fill.
void TDrawing::DrawPlain(cairo_t* cairo, const TiXmlElement& element, ELook look) const {
    cairo_new_path(cairo);
    if (const char* d = element.Attribute("d"))
        AddOutline(cairo, d);
    else
        cairo_rectangle(cairo, Number(element, "x"), Number(element, "y"), Number(element, "width"),
                        Number(element, "height"));
    const char *fill = Inherited(element, "fill"), *stroke = Inherited(element, "stroke");
    const char* rule = Inherited(element, "fill-rule");
    cairo_set_fill_rule(cairo, rule && !std::strcmp(rule, "evenodd") ? CAIRO_FILL_RULE_EVEN_ODD
                                                                     : CAIRO_FILL_RULE_WINDING);
    const double opacity = Number(element, "opacity", 1);
    // A missing fill means black, so only "none" turns it off; a missing stroke means no stroke at
    // all.
    if (!fill || std::strcmp(fill, "none")) {
        SetPaint(cairo, element, fill, opacity, look);
        cairo_fill_preserve(cairo);
    }
    if (stroke && std::strcmp(stroke, "none")) {
        const char *cap = Inherited(element, "stroke-linecap"), *join = Inherited(element, "stroke-linejoin");
        cairo_set_line_cap(cairo,
                           cap && !std::strcmp(cap, "round") ? CAIRO_LINE_CAP_ROUND : CAIRO_LINE_CAP_BUTT);
        cairo_set_line_join(cairo, join && !std::strcmp(join, "round") ? CAIRO_LINE_JOIN_ROUND
                                                                       : CAIRO_LINE_JOIN_MITER);
        const char* width = Inherited(element, "stroke-width");
        cairo_set_line_width(cairo, width ? std::strtod(width, nullptr) : 1);
        SetDashes(cairo, Inherited(element, "stroke-dasharray"));
        SetPaint(cairo, element, stroke, opacity, look);
        cairo_stroke_preserve(cairo);
    }
    // Cairo's restore does not bring back the old path, so it is cleared here.
    cairo_new_path(cairo);
}

// Large pictures without filters, which gain nothing on drawn ones: they are written and read in half of the time.
static bool WriteFast(cairo_surface_t* picture, const char* file) {
    const int width = cairo_image_surface_get_width(picture),
              height = cairo_image_surface_get_height(picture);
    std::vector<uint32_t> pixels;
    pixels.reserve(size_t(width) * size_t(height));
    for (int y = 0; y < height; ++y) {
        const auto* row = reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(picture) +
                                                            y * cairo_image_surface_get_stride(picture));
        for (int x = 0; x < width; ++x) { // its colours are multiplied by their alpha
            // PNG wants colours that are not multiplied, so this divides by alpha and rounds: a
            // stored 64 at alpha 128 becomes (64 * 255 + 64) / 128 = 128. Alpha 0 has no colour to
            // recover and would divide by zero.
            const uint32_t alpha = row[x] >> 24;
            const auto     whole = [&](int shift) {
                return alpha ? ((row[x] >> shift & 255) * 255 + alpha / 2) / alpha << shift : 0;
            };
            pixels.push_back(alpha << 24 | whole(16) | whole(8) | whole(0));
        }
    }
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(width);
    image.height = png_uint_32(height);
    // Matches the byte order of cairo's 32-bit pixels on a little-endian computer.
    image.format = PNG_FORMAT_BGRA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // A row stride of 0 tells libpng that the rows follow each other without gaps, as they were
    // gathered above; cairo's own rows may be padded.
    return png_image_write_to_file(&image, file, 0, pixels.data(), 0, nullptr) != 0;
}

void WritePng(const TSurface& picture, const std::string& name, int density) {
    const std::string file = name + (density == 1 ? ".png" : "@2x.png");
    if (density == 1 ? cairo_surface_write_to_png(picture.get(), file.c_str()) != CAIRO_STATUS_SUCCESS
                     : !WriteFast(picture.get(), file.c_str()))
        throw std::runtime_error(file + ": cannot be written");
}

} // namespace Painter
