/*
 * Fades a bubble in and out and lets it beat. Show and Hide only set the direction in mFade;
 * Update moves the bubble's alpha, passes it to the heirs through SetItemAlpha, and reports the
 * end of a fade-out with OnHidden.
 */
#include "game/restaurant/order_cloud.h"

#include "game/data/resource_manager.h"
#include "game/flow/utils.h"

using namespace OV51;

TOrderCloud::TOrderCloud(const str& picture)
    : mBubble(mPictures.Add(TSprite::Create(0)))
    , mHighlight(mPictures.Add(TSprite::Create(0), 1))
    , mBeat(TResourceManager::GetInstance()->GetBSet("config/curves/fx_blink.xml")) {
    if (!picture.empty()) SetPicture(picture);
    mBubble->mSpec.alpha = 0;
    // The highlight keeps this alpha and takes no part in the fade, so Hide has to switch it off
    // at once.
    mHighlight->mSpec.alpha = 0.7f;
    mHighlight->SetVisible(false);
    RestartBeat();
}

void TOrderCloud::SetPicture(const str& picture) {
    mBubble->SetTexture(TResourceManager::GetInstance()->GetTexture(picture));
    mHighlight->SetTexture(TResourceManager::GetInstance()->GetTexture(picture + "_a"));
}

void TOrderCloud::Show() {
    mFade = 1;
}

void TOrderCloud::Hide() {
    mFade = -1;
    SetOrderBlink(false);
    OnHide();
}

void TOrderCloud::SetOrderBlink(bool blink) {
    mHighlight->SetVisible(blink);
    mBlinking = blink;
}

void TOrderCloud::SetLeftDir(bool left) {
    // The tail points back at whoever speaks, who then sits on the other side and above.
    for (TSprite* sprite : {mBubble.get(), mHighlight.get()})
        sprite->mSpec.flags = left ? TDrawSpec::kFlipHorizontal | TDrawSpec::kFlipVertical : 0u;
}

bool TOrderCloud::HitBubble(const TPoint& point) const {
    // A bubble that is fading out can no longer be hit, though it is still seen.
    return mFade >= 0 && GetAlpha() > 0 && mBubble->HitTest(point, TDrawSpec(), 0, 0);
}

void TOrderCloud::Update(float dt) {
    if (mFade) {
        // A whole fade takes about 0.2 seconds.
        constexpr float kFadePerSecond = 5.1f;
        const float     alpha = std::clamp(mBubble->mSpec.alpha + mFade * kFadePerSecond * dt, 0.0f, 1.0f);
        mBubble->mSpec.alpha = alpha;
        SetItemAlpha(alpha);
        // The clamp ends on exactly 0 or 1, so comparing floats for equality works here.
        if (alpha == float(mFade > 0)) {
            // mFade is cleared after this call, so a Show() from within OnHidden would be lost.
            if (mFade < 0) OnHidden();
            mFade = 0;
        }
    }
    if (mBlinking) {
        // The beat follows the panel clock and not dt.
        mBeat.Advance(TUtils::GetInstance()->mTimer[TUtils::kPanelTime].GetTickTime());
        SetScale(mBeat.getValue("scale", 1));
    }
}
