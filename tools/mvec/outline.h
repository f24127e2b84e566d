#pragma once

#include <vector>

// The outline of one glyph in whole steps of 1/128 font unit, y downwards, made of quadratic curves. A straight
// edge has its control point on its beginning. The engine draws a curve as kChords straight edges and fills by
// the even-odd rule.
struct TPosition {
    int x = 0, y = 0;

    bool operator==(const TPosition&) const = default;
};

struct TCurve {
    TPosition from, control, to;

    bool IsStraight() const { return control == from; }
};

using TOutline = std::vector<TCurve>;

constexpr int kChords = 3;

void AddLine(TOutline* outline, TPosition from, TPosition to);
// Adds curves that are short enough to look round when each is drawn with its few chords.
void AddQuadratic(TOutline* outline, TPosition from, TPosition control, TPosition to);
void AddCubic(TOutline* outline, TPosition from, TPosition control1, TPosition control2, TPosition to);

// The same shape for the even-odd rule: where contours overlap, the edges inside the shape go. An outline that
// needs it comes back as straight edges, any other as it was. False when the result does not close.
bool MergeOverlaps(TOutline* outline);
