/*
 * Counts down a product's good time and steers the mark that shows it. Setup gives the length,
 * Start fills mLeft from it, and Update runs it down to Stop.
 */
#include "game/restaurant/quality_time.h"

#include "game/scene/effects/quality.h"

using namespace OV51;

TQualityTime::TQualityTime()
    : mMark(new cFxQuality) {}

void TQualityTime::Setup(const TVec2& offset, int layer, float seconds) {
    mOffset = offset;
    mLayer = layer;
    mSeconds = seconds;
}

void TQualityTime::Start() {
    mRunning = true;
    mLeft = mSeconds;
    mMark->SetVisible(true);
}

void TQualityTime::Stop() {
    mRunning = false;
    mMark->SetVisible(false);
}

void TQualityTime::Update(float dt) {
    constexpr float kLastSeconds = 5;
    if (!mRunning) return;
    mLeft -= dt;
    // The pulse is set only while it is 0, so one already under way isn't put back to 1 by later
    // frames.
    if (mLeft <= 0)
        Stop();
    else if (mLeft <= kLastSeconds && mMark->mPulse == 0)
        mMark->mPulse = 1;
}

void TQualityTime::SetPosition(const TVec2& position) {
    mMark->SetPosition(position + mOffset);
}

void TQualityTime::SetLayer(int layer) {
    mMark->SetLayer(layer + mLayer);
}
