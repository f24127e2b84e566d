/*
 * Converts rotations between quaternions and matrices and interpolates between two of them.
 * ToMatrix and FromMatrix share the transposed convention, so the signs in both must change
 * together.
 */
#include "engine/models/quat.h"

#include <cmath>

namespace OV51 {

// Expects unit length. All zeros also work and give the identity, as every term with a component
// vanishes.
void TQuat::ToMatrix(TMat4* matrix) const {
    *matrix = {{1 - 2 * y * y - 2 * z * z, 2 * x * y + 2 * w * z, 2 * x * z - 2 * w * y, 0},
               {2 * x * y - 2 * w * z, 1 - 2 * x * x - 2 * z * z, 2 * y * z + 2 * w * x, 0},
               {2 * x * z + 2 * w * y, 2 * y * z - 2 * w * x, 1 - 2 * x * x - 2 * y * y, 0},
               {0, 0, 0, 1}};
}

void TQuat::FromMatrix(const TMat4& matrix) {
    TMat4 turn = matrix;
    for (int i = 0; i < 3; ++i) turn.m[i].w = 0;
    // A determinant away from 1 shows scale or mirroring. The rows are then rebuilt at unit length
    // and right angles from the first two; the third is replaced. A uniform scale of 2 has
    // determinant 8 and is removed here.
    if (std::abs(turn.Determinant() - 1) > 0.01f) {
        TVec3 r0(turn.m[0]);
        r0.Normalize();
        TVec3 r2 = CrossProduct(r0, TVec3(turn.m[1]));
        r2.Normalize();
        turn.m[0] = TVec4(r0, 0);
        turn.m[1] = TVec4(CrossProduct(r2, r0), 0);
        turn.m[2] = TVec4(r2, 0);
    }

    // Divides by the largest component, which is never near 0.
    const TVec4 &a = turn.m[0], &b = turn.m[1], &c = turn.m[2];
    // For a quarter turn about z the diagonal sums to 1, s is 2.828, z is -2 / 2.828 = -0.7071 and
    // w is 0.7071. A half turn about x sums to -1 and takes the next branch: s is 4 and x is 1.
    if (a.x + b.y + c.z > 0) {
        const float s = 2 * std::sqrt(a.x + b.y + c.z + 1);
        *this = {(b.z - c.y) / s, (c.x - a.z) / s, (a.y - b.x) / s, s / 4};
    } else if (a.x > b.y && a.x > c.z) {
        const float s = 2 * std::sqrt(1 + a.x - b.y - c.z);
        *this = {s / 4, (b.x + a.y) / s, (c.x + a.z) / s, (b.z - c.y) / s};
    } else if (b.y > c.z) {
        const float s = 2 * std::sqrt(1 + b.y - a.x - c.z);
        *this = {(b.x + a.y) / s, s / 4, (c.y + b.z) / s, (c.x - a.z) / s};
    } else {
        const float s = 2 * std::sqrt(1 + c.z - a.x - b.y);
        *this = {(c.x + a.z) / s, (c.y + b.z) / s, s / 4, (a.y - b.x) / s};
    }
}

TQuat TQuat::Slerp(const TQuat& a, const TQuat& b, float t) {
    // A quaternion and its negative are the same rotation, so b is negated when the two lie more
    // than a right angle apart.
    const float dot = DotProduct(a, b), sign = dot < 0 ? -1.0f : 1.0f;
    // Near 1 the sine approaches 0 and could not be divided by. With a dot of 0.7071 the angle is
    // 45 degrees, and halfway both weights are 0.3827 / 0.7071 = 0.541.
    if (std::abs(dot) < 0.99f) {
        const float angle = std::acos(std::abs(dot)), sine = std::sin(angle);
        return TQuat(a * (std::sin((1 - t) * angle) / sine) + b * (sign * std::sin(t * angle) / sine));
    }
    TQuat between(a * (1 - t) + b * (sign * t)); // hardly a turn: a straight line is as good
    between.Normalize();
    return between;
}

} // namespace OV51
