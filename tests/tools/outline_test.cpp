/*
 * Builds outlines from lines and curves, lets MergeOverlaps work on them and judges the result by
 * its area and number of edges rather than by exact points. Squares show what is joined, cut out
 * or left alone, a circle shows that curves are kept, and a last test measures how closely split
 * curves follow a quarter circle.
 */
#include "tools/mvec/outline.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

namespace {

// With clockwise off, the ends of each edge are swapped but the corners are still visited in the
// same order, so neighbours in the list no longer join end to start.
void AddSquare(TOutline* outline, int left, int top, int size, bool clockwise = true) {
    const TPosition corners[] = {
        {left, top}, {left + size, top}, {left + size, top + size}, {left, top + size}};
    for (int i = 0; i < 4; ++i) {
        const TPosition a = corners[i], b = corners[(i + 1) % 4];
        AddLine(outline, clockwise ? a : b, clockwise ? b : a);
    }
}

// The filled area by the even-odd rule, sampled in rows.
double GetArea(const TOutline& outline) {
    // Each row is one unit high, so a square of 100 gives 100 rows of width 100, that is 10000.
    // Rows lie at halves so that they miss whole-numbered corners, and a level edge crosses none,
    // which keeps the division from being by zero. Control points are ignored, so this suits
    // straight edges between -1000 and 1000 only.
    double area = 0;
    for (double y = -999.5; y < 1000; ++y) {
        std::vector<double> crossings;
        for (const TCurve& edge : outline)
            if ((edge.from.y <= y) != (edge.to.y <= y))
                crossings.push_back(edge.from.x + (y - edge.from.y) / (edge.to.y - edge.from.y) *
                                                      (edge.to.x - edge.from.x));
        std::sort(crossings.begin(), crossings.end());
        for (size_t i = 0; i + 1 < crossings.size(); i += 2) area += crossings[i + 1] - crossings[i];
    }
    return area;
}

} // namespace

TEST(MergeOverlaps, FillsWhatTheContoursCover) {
    // The areas follow from the squares: "crossing" shares 50 by 50, so 20000 - 2500 = 17500, and
    // "a hole" runs the other way round and takes 2500 from 10000. Left unmerged, the crossing
    // squares would measure 15000, as the even-odd rule drops the shared part twice.
    const struct {
        const char* what;
        int         left, top, size;
        bool        clockwise;
        double      area;
        size_t      edges;
    } second[] = {
        {"apart", 200, 0, 100, true, 20000, 8},        {"crossing", 50, 50, 100, true, 17500, 8},
        {"inside", 20, 20, 50, true, 10000, 4},        {"a hole", 20, 20, 50, false, 7500, 8},
        {"the same", 0, 0, 100, true, 10000, 4},       {"side by side", 100, 0, 100, true, 20000, 6},
        {"along an edge", 0, 50, 100, true, 15000, 6},
    };
    for (const auto& c : second) {
        TOutline outline;
        AddSquare(&outline, 0, 0, 100);
        AddSquare(&outline, c.left, c.top, c.size, c.clockwise);
        EXPECT_TRUE(MergeOverlaps(&outline)) << c.what;
        EXPECT_NEAR(GetArea(outline), c.area, 1) << c.what;
        // Only a lower bound, as a straight side may stay in pieces: "side by side" loses the two
        // edges that meet and keeps six.
        EXPECT_GE(outline.size(), c.edges) << c.what;
    }
}

TEST(MergeOverlaps, LeavesCurvesThatNeedNothing) {
    TOutline        circle;
    const TPosition points[] = {{100, 0},     {100, 100}, {0, 100},    {-100, 100}, {-100, 0},
                                {-100, -100}, {0, -100},  {100, -100}, {100, 0}};
    // Every second point is a control point, and the last point repeats the first to close the
    // circle.
    for (int i = 0; i < 8; i += 2) AddQuadratic(&circle, points[i], points[i + 1], points[i + 2]);
    const size_t curves = circle.size();
    EXPECT_TRUE(MergeOverlaps(&circle));
    EXPECT_EQ(circle.size(), curves);
    EXPECT_FALSE(circle[0].IsStraight());
}

// One quadratic for the whole quarter would have its middle at 4500, 4500, which is 6364 from the
// centre instead of 6000; hence at least four pieces. The cubic, with the usual factor 0.5523 for
// a quarter circle, is measured at the middle of each of its pieces, where the weights are 1/4,
// 1/2 and 1/4.
TEST(Outline, CurvesStayRoundWithTheEnginesFewChords) {
    // A quarter of a circle as large as a capital O, as TrueType and OpenType fonts write it
    const int r = 6000;
    TOutline  quadratic, cubic;
    AddQuadratic(&quadratic, {r, 0}, {r, r}, {0, r});
    AddCubic(&cubic, {r, 0}, {r, int(r * 0.5523)}, {int(r * 0.5523), r}, {0, r});
    EXPECT_GE(quadratic.size(), 4u);
    for (const TCurve& curve : cubic) {
        const double x = curve.from.x * 0.25 + curve.control.x * 0.5 + curve.to.x * 0.25;
        const double y = curve.from.y * 0.25 + curve.control.y * 0.5 + curve.to.y * 0.25;
        EXPECT_NEAR(std::hypot(x, y), r, 10);
    }
}
