#pragma once

#include "engine/core/matrix.h"

#include <limits>

namespace OV51 {

// A rotation; w is the scalar part. Matrices are those of bones: points are columns, and the rotation stands
// transposed against the usual one, which files rely on. A quarter turn about z is (0, 0, -0.7071, 0.7071).
class TQuat : public TVec4 {
public:
    constexpr TQuat() = default;
    constexpr TQuat(float px, float py, float pz, float pw)
        : TVec4(px, py, pz, pw) {}
    explicit constexpr TQuat(const TVec4& v)
        : TVec4(v) {}

    void         FromMatrix(const TMat4& matrix); // its rotation alone
    void         ToMatrix(TMat4* matrix) const;
    static TQuat Slerp(const TQuat& a, const TQuat& b, float t); // the shorter way from a to b
    TQuat&       operator+=(const TQuat& b) { return *this = TQuat(*this + b); }

    static const TQuat IDENTITY, ZERO;
    static const TQuat INVALID; // of a bone that nothing animates
};

inline constexpr TQuat TQuat::IDENTITY{0, 0, 0, 1};
inline constexpr TQuat TQuat::ZERO{};
inline constexpr TQuat TQuat::INVALID{
    std::numeric_limits<float>::lowest(), std::numeric_limits<float>::lowest(),
    std::numeric_limits<float>::lowest(), std::numeric_limits<float>::lowest()};

constexpr TQuat operator*(float s, const TQuat& q) {
    return TQuat(static_cast<const TVec4&>(q) * s);
}

} // namespace OV51
