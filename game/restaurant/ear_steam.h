#pragma once

#include "engine/core/vector.h"

#include <memory>

namespace OV51 {
class TAnimatedSprite;
}

// Steam out of both ears of somebody angry.
class TEarSteam {
public:
    TEarSteam(const std::shared_ptr<OV51::TAnimatedSprite>& head, int layer); // becomes a part of this sprite

    // Each ear lies toEar beside the middle; the puffs lean outwards by the rotation, in radians.
    void Place(const OV51::TVec2& middle, float toEar, float rotation, bool mirrored);
    void Start();
    void Update(); // every frame: it shows only while it moves
    bool IsPlaying() const;

private:
    std::shared_ptr<OV51::TAnimatedSprite> mLeft, mRight;
};
