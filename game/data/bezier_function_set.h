#pragma once

#include "engine/core/str.h"

#include <map>
#include <vector>

class TiXmlElement;

// Named curves over time: how things move, swell and fade. Files in "config/curves" describe them:
//
//   <curves>
//     <curve name="scale"><point t="0" v="0"/><point t="0.2" v="1.2"/><point t="0.4" v="1"/></curve>
//     <curve name="pos_x" linear="1"> ... </curve>
//     <folder name="logo"> ... </folder>                   its curves are "logo.scale" and so on
//   </curves>
//
// A curve leaves each point softly and lands softly on the next; a linear one runs straight. Whoever wants more gives a
// point control points of a cubic: out_t and out_v behind it, in_t and in_v before it, as places on the curve's plane.
// Before its first point and behind its last a curve keeps their values.
class TBezierFunctionSet {
public:
    bool Load(const TiXmlElement* root); // replaces what it holds; false: no curves, and then it is empty

    // The fallback when there is no such curve
    float getValue(const OV51::str& name, float t, float fallback) const;
    float getMaxArgDefined(const OV51::str& name) const; // 0 when there is no such curve

    float GetMinArg() const { return mMinArg; } // of all its curves
    float GetMaxArg() const { return mMaxArg; }

private:
    struct TPoint {
        float t, v;
        float inT, inV, outT, outV;
    };
    using TCurve = std::vector<TPoint>; // by time

    void          AddCurves(const TiXmlElement* parent, const OV51::str& prefix, int depth);
    const TCurve* Find(const OV51::str& name) const;

    std::map<OV51::str, TCurve> mCurves;
    float                       mMinArg = 0, mMaxArg = 0;
};
