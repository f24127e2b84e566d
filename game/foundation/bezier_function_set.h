#pragma once

#include "engine/core/str.h"

#include <map>
#include <vector>

class TiXmlElement;

// Named curves over time: how things move, swell and fade. Files in "config/curves" describe them:
//
//   <curves>
//     <curve name="scale"><point t="0" v="0" out_t="0.1" out_v="1.2"/><point t="0.4" v="1" in_t="0.3" in_v="1.3"/></curve>
//     <folder name="logo"> ... </folder>            its curves are "logo.scale" and so on
//   </curves>
//
// Between two points runs a cubic with a control point behind the first (out_) and one before the second (in_), each
// given as a place on the curve's plane; a missing one lies a third of the way, which draws a straight line. Before its first
// point and behind its last a curve keeps their values.
class TBezierFunctionSet {
public:
    bool Load(const TiXmlElement* root); // replaces what it holds; false: no curves, and then it is empty

    float getValue(const OV51::str& name, float t,
                   float fallback) const; // the fallback when there is no such curve
    float getMinArgDefined(const OV51::str& name) const;
    float getMaxArgDefined(const OV51::str& name) const; // 0 when there is no such curve
    bool HasCurve(const OV51::str& name) const { return mCurves.count(name) != 0; }

    float GetMinArg() const { return mMinArg; } // of all its curves
    float GetMaxArg() const { return mMaxArg; }

private:
    struct TPoint {
        float t, v;
        float inT, inV, outT, outV;
    };
    using TCurve = std::vector<TPoint>; // by time

    void AddCurves(const TiXmlElement* parent, const OV51::str& prefix, int depth);
    const TCurve* Find(const OV51::str& name) const;

    std::map<OV51::str, TCurve> mCurves;
    float mMinArg = 0, mMaxArg = 0;
};
