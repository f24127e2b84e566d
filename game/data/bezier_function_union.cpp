/*
 * Moves a time cursor over a shared set of curves and reads them at that time; Start sets mTime,
 * and Advance and getValue build on it.
 */
#include "game/data/bezier_function_union.h"

#include "game/data/bezier_function_set.h"

using OV51::str;

void TBezierFunctionUnion::Start(bool loop) {
    mTime = mCurves ? mCurves->GetMinArg() : 0;
    mLoop = loop;
}

void TBezierFunctionUnion::Advance(float dt) {
    mTime += dt;
    // On curves from 0.1 to 0.5 a time of 0.6 wraps to 0.2.
    if (mLoop && mCurves && mTime >= mCurves->GetMaxArg())
        mTime -= mCurves->GetMaxArg() - mCurves->GetMinArg();
}

float TBezierFunctionUnion::GetTimeLeft() const {
    return (mCurves ? mCurves->GetMaxArg() : 0) - mTime;
}

bool TBezierFunctionUnion::IsComplete() const {
    return GetTimeLeft() <= 0;
}

float TBezierFunctionUnion::getValue(const str& channel, float fallback) const {
    return mCurves ? mCurves->getValue(channel, mTime, fallback) : fallback;
}
