#pragma once

#include <algorithm>
#include <cstdint>

namespace OV51 {

struct TPoint {
    int32_t x = 0, y = 0;

    constexpr bool operator==(const TPoint&) const = default;
};

struct TRect {
    int32_t left = 0, top = 0, right = 0, bottom = 0;

    constexpr int  Width() const { return Between(left, right); }
    constexpr int  Height() const { return Between(top, bottom); }
    constexpr bool IsEmpty() const { return left >= right || top >= bottom; }
    constexpr bool operator==(const TRect&) const = default;

    void Union(const TRect& a, const TRect& b) {
        *this = {std::min(a.left, b.left), std::min(a.top, b.top), std::max(a.right, b.right),
                 std::max(a.bottom, b.bottom)};
    }
    // Disjoint rectangles give an inverted one (left > right or top > bottom), which is empty too.
    void Intersect(const TRect& a, const TRect& b) {
        *this = {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right),
                 std::min(a.bottom, b.bottom)};
    }
    // Files may hold any numbers: a length that no int can hold is the longest there is.
    static constexpr int Between(int32_t from, int32_t to) {
        return int(std::clamp<int64_t>(int64_t(to) - from, INT32_MIN, INT32_MAX));
    }
    // Rectangles that only touch overlap.
    constexpr bool Overlaps(const TRect& b) const {
        return b.right >= left && b.bottom >= top && right >= b.left && bottom >= b.top;
    }
};

// The renderer's fill and clipping rectangle.
struct TURect {
    int32_t left = 0, top = 0, right = 0, bottom = 0;

    constexpr TURect() = default;
    constexpr TURect(const TRect& r)
        : left(r.left)
        , top(r.top)
        , right(r.right)
        , bottom(r.bottom) {
        Check();
    }
    constexpr void Check() const {}
    constexpr bool operator==(const TURect&) const = default;
};

} // namespace OV51
