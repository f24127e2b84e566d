/*
 * Composes, inverts and applies the 3x3 and 4x4 transforms. Products are built row by row from the
 * vector operators, Rotate and Scale go through Multiply2x2 to spare the translation, and Inverse
 * rests on Adjoint and Transpose.
 */
#include "engine/core/matrix.h"

#include <cmath>
#include <cstring>

namespace OV51 {

static TVec3 operator*(const TVec3& row, const TMat3& m) {
    // A weighted sum of m's rows, so each row of a product is the left matrix's row sent through
    // the right one.
    return m.m[0] * row.x + m.m[1] * row.y + m.m[2] * row.z;
}

TMat3 operator*(const TMat3& a, const TMat3& b) {
    TMat3 result;
    for (int i = 0; i < 3; ++i) result.m[i] = a.m[i] * b;
    return result;
}

TMat3 Multiply2x2(const TMat3& a, const TMat3& b) {
    TMat3 result;
    // Only x and y of the first two rows take part; their z becomes 0.
    for (int i = 0; i < 2; ++i)
        result.m[i] = {a.m[i].x * b.m[0].x + a.m[i].y * b.m[1].x, a.m[i].x * b.m[0].y + a.m[i].y * b.m[1].y,
                       0};
    result.m[2] = a.m[2];
    return result;
}

TMat3& TMat3::operator*=(const TMat3& b) {
    return *this = *this * b;
}

TMat3& TMat3::Rotate(float angle) {
    const float c = std::cos(angle), s = std::sin(angle);
    // Applied after the existing axes: a quarter turn takes the x axis (1, 0) to (0, 1).
    return *this = Multiply2x2(*this, {c, s, 0, -s, c, 0, 0, 0, 1});
}

TMat3& TMat3::Scale(float sx, float sy) {
    return *this = Multiply2x2(*this, {sx, 0, 0, 0, sy, 0, 0, 0, 1});
}

TVec2 operator*(const TVec2& p, const TMat3& m) {
    return {p.x * m.m[0].x + p.y * m.m[1].x + m.m[2].x, p.x * m.m[0].y + p.y * m.m[1].y + m.m[2].y};
}

TVec2 operator*(const TMat3& m, const TVec2& p) {
    // The offset comes from the z of the first two rows; the last row is not read.
    return {m.m[0].x * p.x + m.m[0].y * p.y + m.m[0].z, m.m[1].x * p.x + m.m[1].y * p.y + m.m[1].z};
}

TMat4& TMat4::operator/=(float s) {
    for (TVec4& row : m) row /= s;
    return *this;
}

TMat4 TMat4::Transpose() const {
    return {{m[0].x, m[1].x, m[2].x, m[3].x},
            {m[0].y, m[1].y, m[2].y, m[3].y},
            {m[0].z, m[1].z, m[2].z, m[3].z},
            {m[0].w, m[1].w, m[2].w, m[3].w}};
}

float TMat4::Determinant() const {
    return DotProduct(m[0], CrossProduct(m[1], m[2], m[3]));
}

TMat4 TMat4::Adjoint() const {
    // Cofactors in the place of their elements, not yet transposed; Inverse does that.
    return {CrossProduct(m[1], m[2], m[3]), -CrossProduct(m[0], m[2], m[3]), CrossProduct(m[0], m[1], m[3]),
            -CrossProduct(m[0], m[1], m[2])};
}

TMat4 TMat4::Inverse() const {
    const TMat4 adjoint = Adjoint();
    // Row 0 of the adjoint is the cross product that Determinant would compute again.
    const float determinant = DotProduct(adjoint.m[0], m[0]);
    if (determinant == 0) return TMat4();
    return adjoint.Transpose() /= determinant;
}

// Maps left and bottom to -1, right and top to 1, near to 0 and far to 1, for row vectors. The two
// ends of each pair must differ, or it divides by zero.
void TMat4::Orthogonal(float left, float right, float bottom, float top, float near, float far) {
    *this = {{2 / (right - left), 0, 0, 0},
             {0, 2 / (top - bottom), 0, 0},
             {0, 0, 1 / (far - near), 0},
             {(left + right) / (left - right), (bottom + top) / (bottom - top), near / (near - far), 1}};
}

TMat4 operator*(const TMat4& a, const TMat4& b) {
    return {a.m[0] * b, a.m[1] * b, a.m[2] * b, a.m[3] * b};
}

TVec4 operator*(const TVec4& v, const TMat4& m) {
    return m.m[0] * v.x + m.m[1] * v.y + m.m[2] * v.z + m.m[3] * v.w;
}

TVec3 operator*(const TVec3& p, const TMat4& m) {
    return TVec3(TVec4(p, 1) * m);
}

TVec3 operator*(const TMat4& m, const TVec3& p) {
    const TVec4 column(p, 1);
    return {DotProduct(m.m[0], column), DotProduct(m.m[1], column), DotProduct(m.m[2], column)};
}

bool operator==(const TMat4& a, const TMat4& b) {
    return std::memcmp(a.m, b.m, sizeof a.m) == 0;
}

} // namespace OV51
