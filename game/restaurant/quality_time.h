#pragma once

#include "engine/core/vector.h"

class cFxQuality;

// How long a product stays at its best. A mark hangs over it meanwhile and beats in the last seconds.
class TQualityTime {
public:
    static constexpr float kForever = 99999;

    TQualityTime();

    void Setup(const OV51::TVec2& offset, int layer, float seconds); // the mark's place, from its owner's

    void Start(); // anew
    void Stop();
    void Update(float dt);
    bool IsRunning() const { return mRunning; }

    void SetPosition(const OV51::TVec2& position);
    void SetLayer(int layer);

private:
    cFxQuality* const mMark; // its pool's
    OV51::TVec2       mOffset;
    int               mLayer = 0;
    float             mSeconds = 0, mLeft = 0;
    bool              mRunning = false;
};
