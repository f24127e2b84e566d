#pragma once

#include "engine/render/sprite.h"

#include <memory>
#include <vector>

class TBezierFunctionUnion;

// The glow over an object's pictures that blinks while the player should notice it.
class THighlightBlink {
public:
    THighlightBlink();
    ~THighlightBlink();

    // A picture that has its texture glows too from now on, and shows the same frame. Only once for each.
    void Add(const std::shared_ptr<OV51::TSprite>& sprite);
    void Update(bool highlighted, float dt);

private:
    std::unique_ptr<TBezierFunctionUnion>       mCurve;
    std::vector<std::shared_ptr<OV51::TSprite>> mGlows; // their pictures' children
};
