/*
 * Checks vector, matrix and rectangle arithmetic on small worked cases. Points multiply from the
 * left as rows, so translation sits in a matrix's last row and a product applies its left factor
 * first.
 */
#include "engine/core/matrix.h"
#include "engine/core/rect.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

void ExpectNear(TVec2 a, TVec2 b) {
    EXPECT_NEAR(a.x, b.x, 1e-4);
    EXPECT_NEAR(a.y, b.y, 1e-4);
}

} // namespace

TEST(Vectors, Normalize) {
    EXPECT_FLOAT_EQ(TVec2(3, 4).Length(), 5);
    EXPECT_EQ(TVec2().Normalize(), TVec2::ZERO);
    EXPECT_FLOAT_EQ(TVec3(0, 2, 0).Normalize().y, 1);
}

TEST(Mat3, TurnsAndScalesItsAxesAndKeepsItsTranslation) {
    TMat3 m;
    m.Rotate(float(M_PI / 2));
    ExpectNear(TVec2(1, 0) * m, {0, 1});
    m.m[2] = {10, 20, 1};
    ExpectNear(TVec2(1, 0) * m, {10, 21});
    // Scaling doubles the turned axis but not the translation: (10, 20) + 2 * (0, 1) = (10, 22).
    m.Scale(2);
    ExpectNear(TVec2(1, 0) * m, {10, 22});

    TMat3 other(1, 2, 0, 3, 4, 0, 5, 6, 1);
    ExpectNear(TVec2(7, 8) * (m * other), TVec2(7, 8) * m * other);
    ExpectNear(other * TVec2(1, 1), {3, 7}); // the point as a column
}

TEST(Mat4, Inverse) {
    TMat4 move;
    move.m[3] = {1, 2, 3, 1};
    EXPECT_EQ(TVec3(1, 2, 3) * move.Inverse(), TVec3::ZERO);

    const TMat4 m({2, 1, 0, 3}, {0, 1, 4, 1}, {5, 0, 1, 0}, {1, 2, 3, 4});
    const TMat4 product = m * m.Inverse();
    for (int row = 0; row < 4; ++row)
        EXPECT_NEAR((product.m[row] + -TMat4::IDENTITY.m[row]).Length(), 0, 1e-5) << row;

    TMat4 flat;
    // A zeroed row leaves no inverse, and the identity comes back instead.
    flat.m[1] = {};
    EXPECT_TRUE(flat.Inverse() == TMat4::IDENTITY);
}

TEST(Mat4, OrthogonalMapsTheScreenToTheUnitCube) {
    TMat4 m;
    m.Orthogonal(0, 1024, 768, 0, -1, 1);
    // Depth -1 to 1 maps to 0 to 1, unlike x and y, and the screen's top edge becomes y = 1.
    EXPECT_EQ(TVec3(0, 0, -1) * m, TVec3(-1, 1, 0));
    EXPECT_EQ(TVec3(1024, 768, 1) * m, TVec3(1, -1, 1));
}

TEST(Rects, OverlapIncludesTheEdges) {
    const TRect a{0, 0, 10, 10};
    EXPECT_TRUE(a.Overlaps({10, 10, 20, 20}));
    EXPECT_FALSE(a.Overlaps({11, 0, 20, 10}));
    TRect common;
    common.Intersect(a, {20, 0, 30, 10});
    // Without overlap the result is inverted: left 20 lies beyond right 10.
    EXPECT_EQ(common, (TRect{20, 0, 10, 10}));
}
