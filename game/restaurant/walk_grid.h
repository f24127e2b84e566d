#pragma once

#include "engine/core/rect.h"
#include "engine/core/vector.h"

#include <array>
#include <deque>

class TiXmlElement;

// The floor of a restaurant as those see it who walk on it: 70 x 48 cells, some of them free. Cells and places on the
// screen are turned into one another by CalcNetToScreen and CalcScreenToNet.
class TWalkGrid {
public:
    static constexpr int kWidth = 70, kHeight = 48;
    using TPath = std::deque<OV51::TVec2>; // the places where the way turns and, last, its end

    void Load(const TiXmlElement* path); // each child's "x" and "y" is a free cell; all others are blocked
    void SetFree(const OV51::TPoint& cell);

    // One of the shortest ways, which turns as late as it can. Both ends may lie on blocked cells, since furniture does.
    // False and an empty path when there is none.
    bool FindPath(const OV51::TPoint& from, const OV51::TPoint& to, TPath* path) const;

private:
    std::array<bool, kWidth * kHeight> mFree{};
};
