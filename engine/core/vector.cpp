/*
 * Scales the three vector types to length 1 and computes the cross products in three and four
 * dimensions.
 */
#include "engine/core/vector.h"

namespace OV51 {
namespace {

template <class Vector>
Vector& Normalized(Vector& v) {
    const float length = v.Length();
    // Division by 0 would give NaN; (3, 4) has length 5 and becomes (0.6, 0.8).
    return length == 0 ? v : v /= length;
}

} // namespace

TVec2& TVec2::Normalize() {
    return Normalized(*this);
}
TVec3& TVec3::Normalize() {
    return Normalized(*this);
}
TVec4& TVec4::Normalize() {
    return Normalized(*this);
}

TVec3 CrossProduct(const TVec3& a, const TVec3& b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

TVec4 CrossProduct(const TVec4& a, const TVec4& b, const TVec4& c) {
    const auto determinant = [](const TVec3& p, const TVec3& q, const TVec3& r) {
        return DotProduct(p, CrossProduct(q, r));
    };
    // Each component leaves out its own column, with signs alternating from plus: the x, y and z
    // unit vectors give w = -1.
    return {determinant({a.y, a.z, a.w}, {b.y, b.z, b.w}, {c.y, c.z, c.w}),
            -determinant({a.x, a.z, a.w}, {b.x, b.z, b.w}, {c.x, c.z, c.w}),
            determinant({a.x, a.y, a.w}, {b.x, b.y, b.w}, {c.x, c.y, c.w}),
            -determinant({a.x, a.y, a.z}, {b.x, b.y, b.z}, {c.x, c.y, c.z})};
}

} // namespace OV51
