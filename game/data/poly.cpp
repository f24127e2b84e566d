/*
 * Keeps an outline with its bounds and tests points and outlines against each other. Whatever
 * changes the points must end in EndUpdate, which derives box, centre and radius anew;
 * IntersectPolygons relies on them to turn down distant pairs early. Two more functions turn walk
 * cells into screen places and back.
 */
#include "game/data/poly.h"

#include "engine/files/xml.h"
#include "game/data/str_utils.h"

#include <algorithm>

using namespace OV51;

void Poly::Load(const TiXmlElement* element) {
    Clear();
    const TiXmlAttribute* attribute = element ? element->FirstAttribute() : nullptr;
    // Takes attributes two at a time; a last one without a partner is dropped.
    while (attribute && attribute->Next()) {
        AddPoint({str(attribute->Value()).to_float(), str(attribute->Next()->Value()).to_float()});
        attribute = attribute->Next()->Next();
    }
    EndUpdate();
}

void Poly::LoadPairs(const str& points) {
    Clear();
    const std::vector<float> numbers = strUtils::strToFloats(points);
    for (size_t i = 0; i + 1 < numbers.size(); i += 2) AddPoint({numbers[i], numbers[i + 1]});
    EndUpdate();
}

void Poly::Clear() {
    mPoints.clear();
    EndUpdate();
}

void Poly::EndUpdate() {
    constexpr float kEverything = 100000;
    // With points the box starts inside out, left at 100000 and right at -100000, so the first
    // point sets all four sides.
    mLeft = mTop = mPoints.empty() ? -kEverything : kEverything;
    mRight = mBottom = -mLeft;
    for (const TVec2& point : mPoints) {
        mLeft = std::min(mLeft, point.x);
        mTop = std::min(mTop, point.y);
        mRight = std::max(mRight, point.x);
        mBottom = std::max(mBottom, point.y);
    }
    mCenter = {(mLeft + mRight) / 2, (mTop + mBottom) / 2};
    mRadius = TVec2(mRight - mLeft, mBottom - mTop).Length() / 2;
}

void Poly::Translate(const TVec2& offset) {
    for (TVec2& point : mPoints) point += offset;
    EndUpdate();
}

void Poly::Scale(float factor) {
    for (TVec2& point : mPoints) point = point * factor;
    EndUpdate();
}

bool Math::PointInPolygon(const TVec2& point, const Poly& poly) {
    const auto& points = poly.GetPoints();
    bool        inside = false;
    for (size_t i = 0; i < points.size(); ++i) {
        const TVec2 &a = points[i], &b = points[i ? i - 1 : points.size() - 1];
        // An edge counts if its ends lie on different sides of the point's height and it crosses
        // to the right of the point. Ends of different height also rule out a division by zero.
        if ((a.y > point.y) != (b.y > point.y) && point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x)
            inside = !inside;
    }
    return inside;
}

// Positive on one side of the line from a to b, negative on the other, 0 on it.
static float Side(const TVec2& a, const TVec2& b, const TVec2& point) {
    return (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x);
}

static bool Cross(const TVec2& a, const TVec2& b, const TVec2& c, const TVec2& d) {
    return (Side(a, b, c) > 0) != (Side(a, b, d) > 0) && (Side(c, d, a) > 0) != (Side(c, d, b) > 0);
}

bool Math::IntersectPolygons(const Poly& a, const Poly& b) {
    const auto &one = a.GetPoints(), &two = b.GetPoints();
    if (one.empty() || two.empty()) return false;
    if ((a.GetCenter() - b.GetCenter()).Length() > a.GetRadius() + b.GetRadius()) return false;
    for (size_t i = 0; i < one.size(); ++i)
        for (size_t j = 0; j < two.size(); ++j)
            if (Cross(one[i], one[(i + 1) % one.size()], two[j], two[(j + 1) % two.size()])) return true;
    // With no edges crossing, one lies within the other or they are apart, so a single point of
    // each decides.
    return PointInPolygon(one[0], b) || PointInPolygon(two[0], a);
}

TVec2 Math::StepTowards(const TVec2& from, const TVec2& target, float step) {
    TVec2 way = target - from;
    // With a step of 0 or more this also catches from equal to target, where there is no direction
    // to normalize.
    return step >= way.Length() ? target : from + way.Normalize() * step;
}

static constexpr int kCell = 16;

TVec2 CalcNetToScreen(const TPoint& cell) {
    return {float(cell.x * kCell + kCell / 2), float(cell.y * kCell + kCell / 2)};
}

// Undoes the shift to the middle: cell 3 lies at 56, and (56 - 8) / 16 is 3.
TPoint CalcScreenToNet(const TVec2& position) {
    return {int((position.x - kCell / 2) / kCell), int((position.y - kCell / 2) / kCell)};
}
