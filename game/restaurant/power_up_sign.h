#pragma once

#include "engine/core/vector.h"
#include "engine/render/animated_sprite.h"
#include "game/data/bezier_function_union.h"
#include "game/scene/pictures.h"

#include <memory>

// The present that a celebrity leaves at the table for whoever treats it well. It shows when the guest is ready to pay, and
// grows once it can be collected with the dishes.
class TPowerUpSign {
public:
    explicit TPowerUpSign(bool waits); // until it is collected; else its curve's end is the end of it

    void Show(int powerUp, int layer); // an eBonus
    void Grow();
    void Hide() { mSprite->SetVisible(false); }
    bool Update(float dt); // false: it has gone by itself
    void SetPosition(const OV51::TVec2& position) { mPictures.SetPosition(position); }

    bool WasShown() const { return mCurve != nullptr; }

private:
    void Start(const char* curveFile);

    const bool                                   mWaits;
    TPictures                                    mPictures;
    const std::shared_ptr<OV51::TAnimatedSprite> mSprite;
    std::unique_ptr<TBezierFunctionUnion>        mCurve;
};
