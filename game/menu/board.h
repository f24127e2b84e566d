#pragma once

#include "engine/windows/image.h"

#include <optional>
#include <vector>

// The way in of every dialog, "BoardWindow" in scripts: a picture that dims what lies below grows dense while the windows on
// it drop in from above and settle. Keys of a Bitmap, and still = true: all is there at once.
class TBoard : public OV51::TImage {
    OV_CLASS(TBoard, OV51::TImage)
public:
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;

private:
    std::optional<uint32_t> mStart;
    float                   mDimness = 1;
    std::vector<int>        mTops; // where each child comes to rest
};
