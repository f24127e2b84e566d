/*
 * Builds glyph outlines from lines and quadratic curves on a whole-numbered grid and removes the
 * edges that overlapping contours leave inside the shape. The Add functions append curves,
 * splitting them until a few chords follow them closely. MergeOverlaps flattens the outline into
 * the same chords, cuts them where they meet and keeps the pieces with the shape on one side only.
 * Ends that belong together are rounded to one grid position and compare equal; finding doubled
 * pieces and checking for closed contours both depend on that.
 */
#include "tools/mvec/outline.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <map>
#include <utility>

namespace {

constexpr double kTolerance = 20; // of an em's 16384 steps: a tenth of a pixel where the em has 80

struct TPoint2d {
    double x, y;
};

TPosition Round(TPoint2d p) {
    return {int(std::lround(p.x)), int(std::lround(p.y))};
}

TPoint2d OnCurve(const TCurve& curve, double t) {
    const double a = (1 - t) * (1 - t), b = 2 * t * (1 - t), c = t * t;
    return {a * curve.from.x + b * curve.control.x + c * curve.to.x,
            a * curve.from.y + b * curve.control.y + c * curve.to.y};
}

struct TEdge {
    TPosition from, to;
};

bool IsSteep(const TEdge& edge) {
    return std::abs(edge.to.y - edge.from.y) >= std::abs(edge.to.x - edge.from.x);
}

// A curve gives up to three chords, through its points at 1/3 and 2/3; a straight one skips to the
// last and gives a single edge. Chords that shrink to a point by rounding are dropped, so no edge
// has zero length and Along can divide by it.
std::vector<TEdge> Flatten(const TOutline& outline) {
    std::vector<TEdge> edges;
    for (const TCurve& curve : outline) {
        TPosition from = curve.from;
        for (int i = 1; i <= kChords; ++i) {
            if (curve.IsStraight() && i < kChords) continue;
            const TPosition to = i == kChords ? curve.to : Round(OnCurve(curve, double(i) / kChords));
            if (to != from) edges.push_back({from, to});
            from = to;
        }
    }
    return edges;
}

// How far along the edge the point lies, 0 to 1, or -1 for a point that is not on it.
double Along(const TEdge& edge, TPosition p) {
    const double dx = edge.to.x - edge.from.x, dy = edge.to.y - edge.from.y;
    const double px = p.x - edge.from.x, py = p.y - edge.from.y, length = dx * dx + dy * dy;
    const double t = (px * dx + py * dy) / length;
    // The cross product is the distance from the line times the edge's length, so this allows 0.75
    // of a step. Rounding moves a point by at most 0.71, half the diagonal of a step, and a
    // rounded point must still count as lying on its edge.
    const bool   on = std::abs(px * dy - py * dx) <= 0.75 * std::sqrt(length);
    // The ends themselves do not count, or edges that share a corner would cut each other there.
    return on && t > 0 && t < 1 ? t : -1;
}

// Cuts both edges where they cross or touch. Both get the same point of the grid, so no gap can open there.
void FindCuts(const TEdge& a, const TEdge& b, std::vector<TPosition>* cutsOfA,
              std::vector<TPosition>* cutsOfB) {
    // Ends that touch the other edge cut it. This also handles edges lying upon each other, for
    // which the crossing below has no answer.
    for (const TPosition end : {b.from, b.to})
        if (Along(a, end) >= 0) cutsOfA->push_back(end);
    for (const TPosition end : {a.from, a.to})
        if (Along(b, end) >= 0) cutsOfB->push_back(end);

    const double ax = a.to.x - a.from.x, ay = a.to.y - a.from.y, bx = b.to.x - b.from.x,
                 by = b.to.y - b.from.y;
    const double cross = ax * by - ay * bx;
    // Parallel edges have no single crossing.
    if (cross == 0) return;
    const double dx = b.from.x - a.from.x, dy = b.from.y - a.from.y;
    // The crossing as a share of each edge. For a from (0,0) to (10,0) and b from (4,-5) to (4,5),
    // cross is 100, s is 0.4 and t is 0.5, so they meet at (4,0).
    const double s = (dx * by - dy * bx) / cross, t = (dx * ay - dy * ax) / cross;
    if (s <= 0 || s >= 1 || t <= 0 || t >= 1) return;
    const TPosition meeting = Round({a.from.x + s * ax, a.from.y + s * ay});
    cutsOfA->push_back(meeting);
    cutsOfB->push_back(meeting);
}

// Compares every pair of edges, so the time grows with the square of their number; the boxes sort
// out distant pairs cheaply.
std::vector<TEdge> CutWhereTheyMeet(const std::vector<TEdge>& edges) {
    std::vector<std::vector<TPosition>> cuts(edges.size());
    for (size_t i = 0; i < edges.size(); ++i)
        for (size_t j = i + 1; j < edges.size(); ++j) {
            const auto [ax0, ax1] = std::minmax(edges[i].from.x, edges[i].to.x);
            const auto [bx0, bx1] = std::minmax(edges[j].from.x, edges[j].to.x);
            const auto [ay0, ay1] = std::minmax(edges[i].from.y, edges[i].to.y);
            const auto [by0, by1] = std::minmax(edges[j].from.y, edges[j].to.y);
            // The slack of one step is needed because Along also accepts points slightly beside an
            // edge.
            if (ax0 > bx1 + 1 || bx0 > ax1 + 1 || ay0 > by1 + 1 || by0 > ay1 + 1) continue;
            FindCuts(edges[i], edges[j], &cuts[i], &cuts[j]);
        }

    std::vector<TEdge> pieces;
    for (size_t i = 0; i < edges.size(); ++i) {
        const TPosition start = edges[i].from;
        const auto      distance = [start](TPosition p) { return std::hypot(p.x - start.x, p.y - start.y); };
        // Cuts arrive in the order of the other edges. Sorted by their distance from the start,
        // they chain into pieces that run the way the edge did; repeated cuts are skipped below.
        std::sort(cuts[i].begin(), cuts[i].end(),
                  [&](TPosition a, TPosition b) { return distance(a) < distance(b); });
        cuts[i].push_back(edges[i].to);
        TPosition from = start;
        for (const TPosition to : cuts[i]) {
            if (to != from) pieces.push_back({from, to});
            from = to;
        }
    }
    return pieces;
}

// Whether the shape lies on exactly one side of a piece. Pieces that lie upon each other count as one edge,
// which the first of them stands for.
bool IsBorder(const std::vector<TEdge>& pieces, size_t index) {
    // Lays a level or upright line through the piece's middle, whichever the piece crosses more
    // steeply, and adds up the directions of the pieces it meets before that middle. An edge of
    // one square inside another of the same direction has 1 before it and 2 after it, so it goes;
    // an outer edge has 0 and 1 and stays.
    const TEdge& piece = pieces[index];
    const bool   steep = IsSteep(piece);
    const auto   across = [steep](TPosition p) { return steep ? p.y : p.x; };
    const auto   along = [steep](TPosition p) { return steep ? p.x : p.y; };
    const double line = (across(piece.from) + across(piece.to)) / 2.0;
    const double here = (along(piece.from) + along(piece.to)) / 2.0;

    int before = 0, change = 0;
    for (size_t i = 0; i < pieces.size(); ++i) {
        const TEdge& other = pieces[i];
        const double from = across(other.from), to = across(other.to);
        // A corner on the line counts with one of its two sides only, so a contour passing through
        // it is not counted twice. Pieces along the line do not count.
        if ((from <= line) == (to <= line)) continue;
        const int  direction = from < to ? 1 : -1;
        const bool same = (other.from == piece.from && other.to == piece.to) ||
                          (other.from == piece.to && other.to == piece.from);
        if (same) {
            if (i < index) return false;
            // Doubled pieces of opposite direction cancel to 0, and then none of them is a border.
            change += direction;
        } else if (along(other.from) + (line - from) / (to - from) * (along(other.to) - along(other.from)) <
                   here) {
            before += direction;
        }
    }
    return (before != 0) != (before + change != 0);
}

// In closed contours an even number of edges ends at every position. A single open line leaves two
// positions with one end each.
bool IsClosed(const TOutline& outline) {
    std::map<std::pair<int, int>, int> ends;
    for (const TCurve& edge : outline) {
        ++ends[{edge.from.x, edge.from.y}];
        ++ends[{edge.to.x, edge.to.y}];
    }
    return std::all_of(ends.begin(), ends.end(), [](const auto& end) { return end.second % 2 == 0; });
}

} // namespace

void AddLine(TOutline* outline, TPosition from, TPosition to) {
    if (from != to) outline->push_back({from, from, to});
}

void AddQuadratic(TOutline* outline, TPosition from, TPosition control, TPosition to) {
    // A quadratic strays from n equal chords by at most bend / (4 * n * n). From (0,0) over
    // (1000,0) to (1000,1000) bend is 1414, which gives 39 with three chords and is too much. Each
    // half has a quarter of the bend, about 10, so one split is enough.
    const double bend = std::hypot(from.x - 2.0 * control.x + to.x, from.y - 2.0 * control.y + to.y);
    if (bend / (4 * kChords * kChords) <= kTolerance) {
        if (from != to || from != control) outline->push_back({from, control, to});
        return;
    }
    // Halves the curve at its middle. Both halves use the same rounded point, so no gap opens
    // between them.
    const TPosition left = Round({(from.x + control.x) / 2.0, (from.y + control.y) / 2.0});
    const TPosition right = Round({(control.x + to.x) / 2.0, (control.y + to.y) / 2.0});
    const TPosition middle = Round({(left.x + right.x) / 2.0, (left.y + right.y) / 2.0});
    AddQuadratic(outline, from, left, middle);
    AddQuadratic(outline, middle, right, to);
}

// Four quadratics follow a cubic of any glyph closer than the grid of a large screen shows.
void AddCubic(TOutline* outline, TPosition from, TPosition control1, TPosition control2, TPosition to) {
    constexpr int kPieces = 4;
    const auto    point = [&](double t) -> TPoint2d {
        const double u = 1 - t, a = u * u * u, b = 3 * u * u * t, c = 3 * u * t * t, d = t * t * t;
        return {a * from.x + b * control1.x + c * control2.x + d * to.x,
                a * from.y + b * control1.y + c * control2.y + d * to.y};
    };
    TPosition start = from;
    for (int i = 1; i <= kPieces; ++i) {
        // A quadratic through the piece's middle
        const TPoint2d  a = point(double(i - 1) / kPieces), b = point(double(i) / kPieces);
        const TPoint2d  middle = point((i - 0.5) / kPieces);
        // A quadratic passes its middle at (a + 2 * control + b) / 4, solved here for the control
        // point: ends 0 and 10 with a middle of 7 need 9.
        const TPosition control = Round({2 * middle.x - (a.x + b.x) / 2, 2 * middle.y - (a.y + b.y) / 2});
        // The last piece ends exactly on the given point, so the next segment joins it.
        const TPosition end = i == kPieces ? to : Round(b);
        AddQuadratic(outline, start, control, end);
        start = end;
    }
}

bool MergeOverlaps(TOutline* outline) {
    const std::vector<TEdge> edges = Flatten(*outline);
    const std::vector<TEdge> pieces = CutWhereTheyMeet(edges);
    TOutline                 merged;
    for (size_t i = 0; i < pieces.size(); ++i)
        if (IsBorder(pieces, i)) AddLine(&merged, pieces[i].from, pieces[i].to);
    // Equal counts mean that nothing was cut and nothing dropped. The outline then keeps its
    // curves, of which merged has only the chords.
    if (pieces.size() != edges.size() || merged.size() != pieces.size()) *outline = merged;
    return IsClosed(*outline);
}
