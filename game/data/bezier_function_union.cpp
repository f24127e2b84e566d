#include "game/data/bezier_function_union.h"

#include "game/data/resource_manager.h"

using OV51::str;

static const TBezierFunctionSet* FindCurves(const str& fileName) {
    TResourceManager* resources = TResourceManager::GetInstance();
    return resources && !fileName.empty() ? resources->GetBSet(fileName) : nullptr;
}

TBezierFunctionUnion::TBezierFunctionUnion(const str& fileName)
    : mCurves(FindCurves(fileName)) {}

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
