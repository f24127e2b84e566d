#pragma once

#include <cairo.h>
#include <memory>
#include <string>
#include <tinyxml.h>
#include <unordered_map>

namespace Painter {

// What a figure looks like, or how much of a guest's colour each of its places takes
enum class ELook { kColours, kTint };

struct TCairoEnd {
    void operator()(cairo_t* cairo) const { cairo_destroy(cairo); }
    void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    void operator()(cairo_pattern_t* pattern) const { cairo_pattern_destroy(pattern); }
};
using TSurface = std::unique_ptr<cairo_surface_t, TCairoEnd>;
using TCairo = std::unique_ptr<cairo_t, TCairoEnd>;
using TPattern = std::unique_ptr<cairo_pattern_t, TCairoEnd>;

// Draws SVG as tools/drawing/kit.py writes it: groups, paths, gradients, clips, masks and blurs. Small pictures
// by the thousand: what a shape needs beside itself is no larger than the shape.
//
// An unknown colour or name throws: it would be black, or missing, in one of thousands of pictures.
//
// An element or a gradient's stop may have a "tint" of 0 to 1, its brightness in the look kTint. There,
// everything else is black.
class TDrawing {
public:
    // The elements must outlive this. Later definitions of a name hold.
    void AddDefinitions(const TiXmlElement& in);
    // Its children, on a new picture of so many units, with "density" pixels for each
    TSurface Draw(const TiXmlElement& what, int width, int height, ELook look, int density = 1) const;

private:
    void   Draw(cairo_t* cairo, const TiXmlElement& element, ELook look) const;
    void   DrawPlain(cairo_t* cairo, const TiXmlElement& element, ELook look) const;
    void   DrawMasked(cairo_t* cairo, const TiXmlElement& element, ELook look) const;
    void   DrawChildren(cairo_t* cairo, const TiXmlElement& element, ELook look) const;
    void   DrawBlurred(cairo_t* cairo, const TiXmlElement& element, ELook look, double amount) const;
    void   SetPaint(cairo_t* cairo, const TiXmlElement& element, const char* paint, double opacity,
                    ELook look) const;
    void   Clip(cairo_t* cairo, const TiXmlElement& element) const;
    double GetBlur(cairo_t* cairo, const TiXmlElement& element) const; // in pixels
    const TiXmlElement* Find(const char* reference) const;             // "url(#name)"; null: it is none

    std::unordered_map<std::string, const TiXmlElement*> mDefinitions;
};

constexpr int kDensities[] = {
    1, 2}; // in which all is drawn: for windows of the game's own size, and for large ones

void WritePng(const TSurface& picture, const std::string& name, int density); // NAME.png or NAME@2x.png

} // namespace Painter
