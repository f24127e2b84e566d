#pragma once

#include "engine/core/str.h"

class TBezierFunctionSet;

// A place in time on a set of curves, which the resource manager keeps and others use too.
//
//   std::unique_ptr<TBezierFunctionUnion> blink(TResourceManager::GetInstance()->GetBezierUnion("config/curves/fx_blink.xml"));
//   blink->Start(true);
//   blink->Advance(dt);
//   scale = blink->getValue("scale", 1);
//
// Without a set every channel has its fallback and the end is reached at once.
class TBezierFunctionUnion {
public:
    explicit TBezierFunctionUnion(const OV51::str& fileName); // of a set that the resource manager has read
    explicit TBezierFunctionUnion(const TBezierFunctionSet* curves) // may be null
        : mCurves(curves) {}
    virtual ~TBezierFunctionUnion() = default;

    void  Start(bool loop); // at the first point of all curves
    void  Advance(float dt);
    bool  IsComplete() const; // at or past the last one; a looping cursor never stays there
    float GetTime() const { return mTime; }
    float GetTimeLeft() const; // until then
    float getValue(const OV51::str& channel, float fallback) const;

private:
    const TBezierFunctionSet* mCurves; // may be null
    float                     mTime = 0;
    bool                      mLoop = false;
};
