#pragma once

#include "engine/core/str.h"

#include <memory>

namespace OV51 {
class TAnimatedSprite;
}
class TSynchroAnimatedSprite;

// A moving picture with clothes in somebody's colour: over "NAME" lies the grey "NAME_mask", tinted, on the same frame.
class TColoredFigure {
public:
    explicit TColoredFigure(std::shared_ptr<OV51::TAnimatedSprite> body);

    void SetMasked(bool masked) { mMasked = masked; } // false: the clothes are painted
    void SetPicture(const OV51::str& name);           // stops what plays
    void SetColor(int color);                         // an eCustomerColor; others change nothing

private:
    std::shared_ptr<OV51::TAnimatedSprite>  mBody;
    std::shared_ptr<TSynchroAnimatedSprite> mMask; // its child
    bool                                    mMasked = true;
};
