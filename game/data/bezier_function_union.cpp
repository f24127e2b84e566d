#include "game/data/bezier_function_union.h"

#include "game/data/bezier_function_set.h"

using OV51::str;

void TBezierFunctionUnion::Start(bool loop) {
    mTime = mCurves ? mCurves->GetMinArg() : 0;
    mLoop = loop;
}

void TBezierFunctionUnion::Advance(float dt) {
    mTime += dt;
    if (mLoop && mCurves && mTime >= mCurves->GetMaxArg())
        mTime -= mCurves->GetMaxArg() - mCurves->GetMinArg();
}

bool TBezierFunctionUnion::IsComplete() const {
    return mTime >= (mCurves ? mCurves->GetMaxArg() : 0);
}

float TBezierFunctionUnion::getValue(const str& channel, float fallback) const {
    return mCurves ? mCurves->getValue(channel, mTime, fallback) : fallback;
}
