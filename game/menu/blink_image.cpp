/*
 * Makes a picture glow by moving its alpha back and forth between two bounds. PostChildrenInit
 * builds the sprite and sets the first interval, OnTaskAnimate moves the alpha by game time, and
 * Draw paints the result.
 */
#include "game/menu/blink_image.h"

#include "engine/render/effect.h"
#include "engine/render/renderer.h"
#include "engine/render/sprite.h"
#include "game/scene/game_time.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TBlinkImage, TWindow)

bool TBlinkImage::_IsKindOf(TClassId id) const {
    return id == ClassId() || id == TWindow::ClassId();
}

void TBlinkImage::PostChildrenInit(TWindowStyle& style) {
    TImage::PostChildrenInit(style);
    mSprite = TSprite::Create(0, mTexture);
    mSprite->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
    mSprite->mSpec.flags |= TDrawSpec::kUseRegistrationPoint;
    mMinAlpha = float(style.GetNumber("min_alpha", mMinAlpha));
    mMaxAlpha = float(style.GetNumber("max_alpha", mMaxAlpha));
    mInterval.minimum = float(style.GetNumber("min_time", 2));
    mInterval.maximum = float(style.GetNumber("max_time", 5));
    mInterval.Reset();
    StartWindowAnimation(0);
}

bool TBlinkImage::OnTaskAnimate() {
    mInterval.Advance(TGameTime::GetInstance()->mTimer[TGameTime::kGameTime].GetTickTime());
    // Turning round causes no jump: the end of a rise and the start of a fall both give mMaxAlpha.
    if (mInterval.Elapsed()) {
        mInterval.Reset();
        mRising = !mRising;
    }
    // A duration of 0 counts as a finished way, which avoids a division by zero. With bounds 0.5
    // and 1, a quarter of the way gives 0.625 when rising and 0.875 when falling.
    const float way = mInterval.duration > 0 ? mInterval.elapsed / mInterval.duration : 1;
    mSprite->mSpec.alpha = mMinAlpha + (mMaxAlpha - mMinAlpha) * (mRising ? way : 1 - way);
    return true;
}

void TBlinkImage::Draw() {
    TBegin2d in2d;
    mSprite->Draw(TDrawSpec());
}
