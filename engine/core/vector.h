/*
 * Float vectors of two, three and four components, with arithmetic, length, and dot and cross
 * products. Most operators are constexpr and return new values; the compound ones and Normalize
 * change the vector in place and return it, so calls can be chained. Lengths need std::sqrt and
 * are computed at run time. The types convert into each other, so each conversion to a shorter
 * vector is defined only after all three types are complete.
 */
#pragma once

#include <cmath>

namespace OV51 {

struct TVec3;
struct TVec4;

struct TVec2 {
    float x = 0, y = 0;

    constexpr TVec2() = default;
    constexpr TVec2(float px, float py)
        : x(px)
        , y(py) {}
    // Drops z. It is explicit because a component is lost, and its body has to wait until TVec3 is
    // complete.
    explicit constexpr TVec2(const TVec3& v);

    constexpr TVec2  operator+(const TVec2& b) const { return {x + b.x, y + b.y}; }
    constexpr TVec2  operator-(const TVec2& b) const { return {x - b.x, y - b.y}; }
    constexpr TVec2  operator-() const { return {-x, -y}; }
    constexpr TVec2  operator*(float s) const { return {x * s, y * s}; }
    constexpr TVec2  operator/(float s) const { return {x / s, y / s}; }
    // The sum is finished before it is assigned, so v += v is well defined.
    constexpr TVec2& operator+=(const TVec2& b) { return *this = *this + b; }
    constexpr TVec2& operator-=(const TVec2& b) { return *this = *this - b; }
    constexpr TVec2& operator*=(float s) { return *this = *this * s; }
    constexpr TVec2& operator/=(float s) { return *this = *this / s; }
    // Compares components exactly, without a tolerance: 0 equals -0, and a vector holding NaN does
    // not equal itself.
    constexpr bool   operator==(const TVec2&) const = default;

    // Enough for comparing lengths without the cost of a root: (3, 4) gives 25.
    constexpr float LengthSquared() const { return x * x + y * y; }
    float           Length() const { return std::sqrt(LengthSquared()); }
    TVec2&          Normalize(); // a vector of length 0 stays as it is

    // Only declared here, since a class cannot hold a constexpr member of its own type while it is
    // still incomplete.
    static const TVec2 ZERO;
};

struct TVec3 {
    float x = 0, y = 0, z = 0;

    constexpr TVec3() = default;
    constexpr TVec3(float px, float py, float pz)
        : x(px)
        , y(py)
        , z(pz) {}
    constexpr TVec3(const TVec2& v, float pz)
        : x(v.x)
        , y(v.y)
        , z(pz) {}
    // Drops w and does not divide by it: (2, 4, 6, 2) becomes (2, 4, 6), not (1, 2, 3).
    explicit constexpr TVec3(const TVec4& v);

    constexpr TVec3  operator+(const TVec3& b) const { return {x + b.x, y + b.y, z + b.z}; }
    constexpr TVec3  operator-(const TVec3& b) const { return {x - b.x, y - b.y, z - b.z}; }
    constexpr TVec3  operator*(float s) const { return {x * s, y * s, z * s}; }
    constexpr TVec3& operator+=(const TVec3& b) { return *this = *this + b; }
    constexpr TVec3& operator*=(float s) { return *this = *this * s; }
    constexpr TVec3& operator/=(float s) { return *this = {x / s, y / s, z / s}; }
    constexpr bool   operator==(const TVec3&) const = default;

    float  Length() const { return std::sqrt(x * x + y * y + z * z); }
    TVec3& Normalize();

    static const TVec3 ZERO;
};

struct TVec4 {
    float x = 0, y = 0, z = 0, w = 0;

    constexpr TVec4() = default;
    constexpr TVec4(float px, float py, float pz, float pw)
        : x(px)
        , y(py)
        , z(pz)
        , w(pw) {}
    constexpr TVec4(const TVec3& v, float pw)
        : x(v.x)
        , y(v.y)
        , z(v.z)
        , w(pw) {}

    constexpr TVec4  operator+(const TVec4& b) const { return {x + b.x, y + b.y, z + b.z, w + b.w}; }
    constexpr TVec4  operator-() const { return {-x, -y, -z, -w}; }
    constexpr TVec4  operator*(float s) const { return {x * s, y * s, z * s, w * s}; }
    constexpr TVec4  operator/(float s) const { return {x / s, y / s, z / s, w / s}; }
    constexpr TVec4& operator/=(float s) { return *this = *this / s; }
    constexpr bool   operator==(const TVec4&) const = default;

    float  Length() const { return std::sqrt(x * x + y * y + z * z + w * w); }
    TVec4& Normalize();

    static const TVec4 ZERO;
};

constexpr TVec2::TVec2(const TVec3& v)
    : x(v.x)
    , y(v.y) {}
constexpr TVec3::TVec3(const TVec4& v)
    : x(v.x)
    , y(v.y)
    , z(v.z) {}

// Being inline, these can stand in a header that many sources include; being constant, they are
// ready before any dynamic initialization runs.
inline constexpr TVec2 TVec2::ZERO{};
inline constexpr TVec3 TVec3::ZERO{};
inline constexpr TVec4 TVec4::ZERO{};

// The member operators need the vector on the left; these also allow 2 * v.
constexpr TVec2 operator*(float s, const TVec2& v) {
    return v * s;
}
constexpr TVec3 operator*(float s, const TVec3& v) {
    return v * s;
}
constexpr TVec4 operator*(float s, const TVec4& v) {
    return v * s;
}

constexpr float DotProduct(const TVec3& a, const TVec3& b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr float DotProduct(const TVec4& a, const TVec4& b) {
    return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}
// The order of the arguments matters: x cross y gives z, y cross x gives -z. Parallel vectors give
// zero.
TVec3 CrossProduct(const TVec3& a, const TVec3& b);
// The vector X with X . d = the determinant of the rows d, a, b, c.
TVec4 CrossProduct(const TVec4& a, const TVec4& b, const TVec4& c);

} // namespace OV51
