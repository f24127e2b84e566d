#pragma once

#include "engine/core/rect.h"
#include "engine/core/vector.h"

#include <vector>

namespace OV51 {
class str;
}
class TiXmlElement;

// An outline that can be hit, with its bounds ready for a quick first look.
//
//   <bbox x1="-20" y1="-40" x2="20" y2="-40" x3="20" y3="0"/>      pairs in their order, the names are free
class Poly {
public:
    Poly() { EndUpdate(); }

    void Load(const TiXmlElement* element);  // no element: empty
    void LoadPairs(const OV51::str& points); // "-20 -40;20 -40;0 3"
    void Clear();
    void BeginUpdate() {} // between these two the bounds are not to be relied on
    void AddPoint(const OV51::TVec2& point) { mPoints.push_back(point); }
    void EndUpdate();
    void Translate(const OV51::TVec2& offset);
    void Scale(float factor);

    bool                            Empty() const { return mPoints.empty(); }
    const std::vector<OV51::TVec2>& GetPoints() const { return mPoints; }
    OV51::TVec2                     GetCenter() const { return mCenter; } // of the bounds
    float                           GetRadius() const { return mRadius; } // half their diagonal

    float mLeft, mTop, mRight, mBottom; // an empty one's bounds hold everything

private:
    std::vector<OV51::TVec2> mPoints;
    OV51::TVec2              mCenter;
    float                    mRadius = 0;
};

namespace Math {

bool PointInPolygon(const OV51::TVec2& point, const Poly& poly);
bool IntersectPolygons(const Poly& a, const Poly& b); // an empty one meets nothing

// Straight on, and no further than to the target
OV51::TVec2 StepTowards(const OV51::TVec2& from, const OV51::TVec2& target, float step);

} // namespace Math

// The walk grid: 70 x 48 cells of 16 pixels. A cell's place on the screen is its middle.
OV51::TVec2  CalcNetToScreen(const OV51::TPoint& cell);
OV51::TPoint CalcScreenToNet(const OV51::TVec2& position); // toward zero
