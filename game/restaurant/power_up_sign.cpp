/*
 * Plays a sign whose size and opacity follow a curve. Show picks the picture and starts the first
 * curve, Grow puts a bigger one in its place, and Update applies the values and hides the sign at
 * the curve's end. Update needs one of the two to have run, as there is no curve before.
 */
#include "game/restaurant/power_up_sign.h"

#include "game/data/enums.h"
#include "game/data/resource_manager.h"

using namespace OV51;

TPowerUpSign::TPowerUpSign(bool waits)
    : mWaits(waits)
    , mSprite(mPictures.Add(CreateGameAnimation())) {
    Hide();
}

void TPowerUpSign::Show(int powerUp, int layer) {
    const char* picture = powerUp == kBonusSpeed ? "quilla_speed_bonus" : "hearts_bonus";
    mSprite->SetTexture(
        TResourceManager::GetInstance()->GetAnimTexture(str("restaurants/common/") + picture));
    mSprite->Play("main");
    mPictures.SetLayer(layer);
    mSprite->SetVisible(true);
    // Update follows the curve's alpha only while it is below 1, so a second Show must begin at 0
    // to fade in again.
    mSprite->mSpec.alpha = 0;
    Start("config/curves/fx_bonus.xml");
}

void TPowerUpSign::Grow() {
    Start("config/curves/fx_bonus_big.xml");
}

void TPowerUpSign::Start(const char* curveFile) {
    mCurve.reset(TResourceManager::GetInstance()->GetBezierUnion(curveFile));
    mCurve->Start(mWaits);
}

bool TPowerUpSign::Update(float dt) {
    mCurve->Advance(dt);
    mPictures.SetScale(mCurve->getValue("scale", 1));
    // Once it is there it stays: a curve that begins again would make it flicker.
    if (mSprite->mSpec.alpha < 1) mSprite->mSpec.alpha = mCurve->getValue("alpha", 1);
    if (!mCurve->IsComplete()) return true;
    Hide();
    return false;
}
