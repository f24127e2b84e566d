#pragma once

#include "engine/core/vector.h"

namespace OV51 {

// Both matrices take points as row vectors: p * M, with the translation in the last row, so p * (a * b)
// applies a first. A child's transform is child * parent. Angles are radians and turn x towards y, which is
// clockwise on a screen.

struct TMat3 {
    TVec3 m[3] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}};

    constexpr TMat3() = default;
    constexpr TMat3(float m00, float m01, float m02, float m10, float m11, float m12, float m20, float m21,
                    float m22)
        : m{{m00, m01, m02}, {m10, m11, m12}, {m20, m21, m22}} {}

    void   Identity() { *this = TMat3(); }
    TMat3& operator*=(const TMat3& b);
    TMat3& Rotate(float angle);       // turns the axes; the translation stays
    TMat3& Scale(float sx, float sy); // likewise
    TMat3& Scale(float s) { return Scale(s, s); }

    static const TMat3 IDENTITY;
};

TMat3 operator*(const TMat3& a, const TMat3& b);
TMat3 Multiply2x2(const TMat3& a, const TMat3& b); // the axes of a * b with the last row of a
TVec2 operator*(const TVec2& p, const TMat3& m);   // what all drawing uses
TVec2 operator*(const TMat3& m, const TVec2& p);   // the point as a column

struct TMat4 {
    TVec4 m[4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};

    constexpr TMat4() = default;
    constexpr TMat4(const TVec4& r0, const TVec4& r1, const TVec4& r2, const TVec4& r3)
        : m{r0, r1, r2, r3} {}

    TMat4& operator/=(float s);
    TMat4  Transpose() const;
    float  Determinant() const;
    TMat4  Adjoint() const;
    TMat4  Inverse() const; // the identity when there is none
    void   Orthogonal(float left, float right, float bottom, float top, float near, float far);

    static const TMat4 IDENTITY;
};

TMat4 operator*(const TMat4& a, const TMat4& b);
TVec4 operator*(const TVec4& v, const TMat4& m);
TVec3 operator*(const TVec3& p, const TMat4& m);
TVec3 operator*(const TMat4& m, const TVec3& p);
bool  operator==(const TMat4& a, const TMat4& b); // bit by bit: 0 and -0 differ

inline constexpr TMat3 TMat3::IDENTITY{};
inline constexpr TMat4 TMat4::IDENTITY{};

} // namespace OV51
