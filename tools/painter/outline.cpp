/*
 * Turns the text of a path into calls on a cairo context. AddOutline reads it from left to right
 * through a TReader, which holds the place in the text, and carries the current point, the start
 * of the subpath and the last control point from one command to the next. Cairo has no call for
 * quadratic or elliptical curves, so the former become cubics and the latter go through AddArc as
 * a piece of a stretched unit circle.
 */
#include "tools/painter/outline.h"

#include <cctype>
#include <cmath>
#include <cstdlib>
#include <numbers>

namespace Painter {

namespace {

struct TPoint {
    double x = 0, y = 0;

    TPoint operator+(TPoint o) const { return {x + o.x, y + o.y}; }
    TPoint operator-(TPoint o) const { return {x - o.x, y - o.y}; }
    TPoint operator*(double f) const { return {x * f, y * f}; }
};

class TReader {
public:
    explicit TReader(const char* text)
        : mText(text) {}

    char Letter() { // 0: none, a number follows or the text ends
        SkipSpace();
        return std::isalpha(static_cast<unsigned char>(*mText)) ? *mText++ : '\0';
    }
    bool HasMore() {
        SkipSpace();
        return *mText != '\0';
    }
    // A sign or a second point starts a new number: "10-5" reads as 10 and -5. At the end of the
    // text this gives 0, so "L 10" draws to (10, 0).
    double Number() {
        SkipSpace();
        char*        end;
        const double value = std::strtod(mText, &end);
        mText = end == mText && *mText ? mText + 1 : end; // never stands still
        return value;
    }
    // Takes a single character, so "0110 5" gives the flags 0 and 1, then the number 10.
    bool Flag() { // of an arc, which may stand without space before what follows
        SkipSpace();
        return *mText && *mText++ == '1';
    }
    TPoint Point(TPoint from) {
        const double x = Number(), y = Number();
        return {from.x + x, from.y + y};
    }

private:
    void SkipSpace() {
        while (std::isspace(static_cast<unsigned char>(*mText)) || *mText == ',') ++mText;
    }

    const char* mText;
};

// As the appendix of SVG on elliptical arcs reckons its centre
void AddArc(cairo_t* cairo, TPoint from, double rx, double ry, double degrees, bool large, bool sweep,
            TPoint to) {
    rx = std::abs(rx);
    ry = std::abs(ry);
    if (rx == 0 || ry == 0) return cairo_line_to(cairo, to.x, to.y);
    const double turn = degrees * std::numbers::pi / 180, c = std::cos(turn), s = std::sin(turn);
    const TPoint half = (from - to) * .5;
    // The arc's start seen from the middle of the chord, turned to the ellipse's axes and divided
    // by its radii. There the ellipse is a unit circle, and the arc's end is the same point
    // negated.
    const double x = (c * half.x + s * half.y) / rx, y = (-s * half.x + c * half.y) / ry;
    const double length = x * x + y * y;
    if (length == 0) return;
    if (length > 1) {
        // The radii cannot span the chord, so both grow until it is a diameter: from (0, 0) to
        // (20, 0) with radii of 5, length is 4 and they become 10.
        rx *= std::sqrt(length);
        ry *= std::sqrt(length);
    }
    // With radii of 5 from (0, 0) to (6, 0), length is .36 and way is 4/3 or -4/3, which puts the
    // centre .8 of a radius, 4 units, to one side of the chord.
    const double unit = std::min(length, 1.),
                 way = (large == sweep ? -1 : 1) * std::sqrt((1 - unit) / length);
    const TPoint centre{way * y, -way * x},
        near{length > 1 ? x / std::sqrt(length) : x, length > 1 ? y / std::sqrt(length) : y};
    const double   first = std::atan2(near.y - centre.y, near.x - centre.x);
    const double   last = std::atan2(-near.y - centre.y, -near.x - centre.x);
    const TPoint   middle = (from + to) * .5 + TPoint{c * centre.x * rx - s * centre.y * ry,
                                                    s * centre.x * rx + c * centre.y * ry};
    // Cairo stores path points already transformed, so the arc stays when the matrix is put back,
    // and a later stroke is not stretched by the radii.
    cairo_matrix_t before;
    cairo_get_matrix(cairo, &before);
    cairo_translate(cairo, middle.x, middle.y);
    cairo_rotate(cairo, turn);
    cairo_scale(cairo, rx, ry);
    (sweep ? cairo_arc : cairo_arc_negative)(cairo, 0, 0, 1, first, last);
    cairo_set_matrix(cairo, &before);
}

} // namespace

void AddOutline(cairo_t* cairo, const char* d) {
    TReader read(d);
    TPoint  at, start, control; // control: of the curve before, for the smooth ones
    char    command = 'M', before = 0;
    while (read.HasMore()) {
        if (const char letter = read.Letter()) command = letter;
        const bool   relative = std::islower(static_cast<unsigned char>(command));
        // Fixed before "at" moves: all points of a relative curve count from where the curve
        // starts.
        const TPoint from = relative ? at : TPoint();
        const char   kind = char(std::toupper(static_cast<unsigned char>(command)));
        const auto   cubic = [&](TPoint a, TPoint b, TPoint to) {
            cairo_curve_to(cairo, a.x, a.y, b.x, b.y, to.x, to.y);
            control = b;
            at = to;
        };
        const auto quadratic = [&](TPoint middle, TPoint to) {
            const TPoint a = at + (middle - at) * (2 / 3.), b = to + (middle - to) * (2 / 3.);
            cubic(a, b, to);
            // Replaces what cubic has stored, since T mirrors the quadratic's own control point.
            control = middle;
        };
        const auto line = [&](TPoint to) { cairo_line_to(cairo, to.x, to.y), at = to; };
        if (kind == 'M') {
            at = start = read.Point(from);
            cairo_move_to(cairo, at.x, at.y);
            command = relative ? 'l' : 'L';
        } else if (kind == 'L') {
            line(read.Point(from));
        } else if (kind == 'H') {
            line({from.x + read.Number(), at.y});
        } else if (kind == 'V') {
            line({at.x, from.y + read.Number()});
        } else if (kind == 'C') {
            // Read into variables first, because the order in which a call's arguments are
            // evaluated is not fixed.
            const TPoint a = read.Point(from), b = read.Point(from);
            cubic(a, b, read.Point(from));
        } else if (kind == 'S') {
            // Mirrors the last control point: at (10, 0) with control (8, 3), the curve sets out
            // towards (12, -3).
            const TPoint a = before == 'C' || before == 'S' ? at + at - control : at, b = read.Point(from);
            cubic(a, b, read.Point(from));
        } else if (kind == 'Q') {
            const TPoint middle = read.Point(from);
            quadratic(middle, read.Point(from));
        } else if (kind == 'T') {
            const TPoint middle = before == 'Q' || before == 'T' ? at + at - control : at;
            quadratic(middle, read.Point(from));
        } else if (kind == 'A') {
            const double rx = read.Number(), ry = read.Number(), turn = read.Number();
            const bool   large = read.Flag(), sweep = read.Flag();
            const TPoint to = read.Point(from);
            AddArc(cairo, at, rx, ry, turn, large, sweep, to);
            at = to;
        } else if (kind == 'Z') {
            cairo_close_path(cairo);
            at = start;
            // Z reads nothing, so a number after it would repeat it forever. With 0 the next round
            // needs a letter or returns.
            if (read.HasMore()) command = 0;
        } else {
            return;
        }
        before = kind;
    }
}

} // namespace Painter
