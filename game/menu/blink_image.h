#pragma once

#include "engine/windows/image.h"
#include "game/data/time_interval.h"

namespace OV51 {
class TSprite;
} // namespace OV51

// A light that fades and swells at its own pace; "BlinkBitmap" in scripts. Keys: min_alpha (0.5), max_alpha (1) and how
// many seconds each way takes, from min_time (2) to max_time (5).
class TBlinkImage : public OV51::TImage {
public:
    static OV51::TClassId ClassId();
    const char*           GetTypeName() const override { return "TBlinkImage"; }
    bool                  _IsKindOf(OV51::TClassId id) const override; // a window, but no TImage

    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;
    void Draw() override;

private:
    std::shared_ptr<OV51::TSprite> mSprite;
    sTimeInterval                  mInterval;
    float                          mMinAlpha = 0.5f, mMaxAlpha = 1;
    bool                           mRising = false;
};
