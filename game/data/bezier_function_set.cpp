/*
 * Reads named curves of time and value from XML and evaluates them as cubic Bezier pieces. Load
 * walks nested folders, sorts each curve's points, repeats them if asked and fills in missing
 * handles, so that getValue finds every curve ready. getValue picks the two points around a time,
 * solves for the place between them and reads the value there.
 */
#include "game/data/bezier_function_set.h"

#include "engine/files/xml.h"

#include <algorithm>
#include <cmath>

using namespace OV51;

bool TBezierFunctionSet::Load(const TiXmlElement* root) {
    mCurves.clear();
    if (root) AddCurves(root, "", 0);
    mMinArg = mMaxArg = 0;
    bool first = true;
    // The range spans all curves together, from the earliest first point to the latest last one;
    // with no curves it stays 0 to 0.
    for (const auto& [name, curve] : mCurves) {
        mMinArg = first ? curve.front().t : std::min(mMinArg, curve.front().t);
        mMaxArg = first ? curve.back().t : std::max(mMaxArg, curve.back().t);
        first = false;
    }
    return !mCurves.empty();
}

void TBezierFunctionSet::AddCurves(const TiXmlElement* parent, const str& prefix, int depth) {
    constexpr int kMaxDepth = 16;
    for (auto* element = parent->FirstChildElement(); element; element = element->NextSiblingElement()) {
        const str name = prefix + XmlAttribute(element, "name");
        // Folder names become prefixes: curve "b" in folder "a" is found as "a.b". The depth limit
        // bounds the recursion, and folders nested deeper are passed over.
        if (element->ValueStr() == "folder" && depth < kMaxDepth) AddCurves(element, name + ".", depth + 1);
        if (element->ValueStr() != "curve") continue;

        const bool linear = XmlInt(element, "linear") != 0;
        TCurve     curve;
        for (auto* e = element->FirstChildElement("point"); e; e = e->NextSiblingElement("point")) {
            TPoint point{XmlFloat(e, "t"), XmlFloat(e, "v"), 0, 0, 0, 0};
            // Handles that the file leaves out are marked by their time, and found once the neighbours are known.
            point.inT = XmlFloat(e, "in_t", NAN), point.inV = XmlFloat(e, "in_v", point.v);
            point.outT = XmlFloat(e, "out_t", NAN), point.outV = XmlFloat(e, "out_v", point.v);
            curve.push_back(point);
        }
        // No empty curve is ever stored, which is why front() and back() can be used elsewhere
        // without a test.
        if (curve.empty()) continue;
        // Points with equal times keep the file's order, so two of them can make a jump in value.
        std::stable_sort(curve.begin(), curve.end(),
                         [](const TPoint& a, const TPoint& b) { return a.t < b.t; });
        // With times="20" the points come so often, one round after another.
        const float  length = curve.back().t - curve.front().t;
        const size_t once = curve.size(), times = size_t(std::clamp(XmlInt(element, "times", 1), 1, 1000));
        while (curve.size() < once * times) {
            // Copies the point one round back and moves it on by the length. Times 0 and 2 with
            // times="3" become 0, 2, 2, 4, 4, 6. Handles marked as missing stay so, since NAN plus
            // a number is NAN.
            TPoint point = curve[curve.size() - once];
            point.t += length, point.inT += length, point.outT += length;
            curve.push_back(point);
        }
        for (size_t i = 0; i + 1 < curve.size(); ++i) {
            TPoint &    a = curve[i], &b = curve[i + 1];
            // Linear handles lie on the straight line at its thirds: between (0, 0) and (3, 6)
            // they are (1, 2) and (2, 4). Otherwise they keep their own point's value, which makes
            // the curve leave and arrive flat.
            const float reach = linear ? 1.0f / 3 : 0.42f, rise = linear ? (b.v - a.v) / 3 : 0;
            if (std::isnan(a.outT)) a.outT = a.t + (b.t - a.t) * reach, a.outV += rise;
            if (std::isnan(b.inT)) b.inT = b.t - (b.t - a.t) * reach, b.inV -= rise;
            // Time must not run backwards between two points.
            a.outT = std::clamp(a.outT, a.t, b.t);
            b.inT = std::clamp(b.inT, a.t, b.t);
        }
        mCurves[name] = std::move(curve);
    }
}

const TBezierFunctionSet::TCurve* TBezierFunctionSet::Find(const str& name) const {
    const auto found = mCurves.find(name);
    return found == mCurves.end() ? nullptr : &found->second;
}

static float Cubic(float a, float b, float c, float d, float s) {
    const float r = 1 - s;
    return r * r * r * a + 3 * r * r * s * b + 3 * r * s * s * c + s * s * s * d;
}

// The derivative of Cubic by s, which the Newton step in getValue divides by.
static float Slope(float a, float b, float c, float d, float s) {
    const float r = 1 - s;
    return 3 * (r * r * (b - a) + 2 * r * s * (c - b) + s * s * (d - c));
}

float TBezierFunctionSet::getValue(const str& name, float t, float fallback) const {
    const TCurve* curve = Find(name);
    if (!curve) return fallback;
    const auto next = std::upper_bound(curve->begin(), curve->end(), t,
                                       [](float time, const TPoint& p) { return time < p.t; });
    // Before the first point and from the last one on, the curve holds its end values.
    if (next == curve->begin()) return curve->front().v;
    if (next == curve->end()) return curve->back().v;

    // The place on the cubic whose time is t: Newton's steps, kept between the bounds, as time only grows along it.
    const TPoint &a = *(next - 1), &b = *next;
    // upper_bound makes b.t greater than t and a.t not greater, so this divisor is above zero even
    // where points share a time. The first guess treats time as even along the piece.
    float         low = 0, high = 1, place = (t - a.t) / (b.t - a.t);
    for (int i = 0; i < 16; ++i) {
        const float ahead = Cubic(a.t, a.outT, b.inT, b.t, place) - t;
        if (std::abs(ahead) < 1e-4f * (b.t - a.t)) break;
        (ahead < 0 ? low : high) = place;
        place -= ahead / Slope(a.t, a.outT, b.inT, b.t, place);
        // A slope of zero makes the step infinite or NAN. Written as a negation, the test catches
        // NAN too, and the search goes on from the middle of the bounds.
        if (!(place > low && place < high)) place = (low + high) / 2;
    }
    return Cubic(a.v, a.outV, b.inV, b.v, place);
}

float TBezierFunctionSet::getMaxArgDefined(const str& name) const {
    const TCurve* curve = Find(name);
    return curve ? curve->back().t : 0;
}
