#pragma once

#include "game/log_ride/lr_object.h"

class TBezierFunctionUnion;

namespace OV51 {
class TAnimatedSprite;
}

// The little cloud over a dish on the fire that could be improved now: the dish's picture beats in it while the cloud fills
// up with the time that runs out. The stove or burner owns it and moves it on.
class TLRQualityRequest : public TLRObject {
public:
    TLRQualityRequest(); // hidden
    ~TLRQualityRequest() override;

    eObjectID GetObjectID() const override { return kObjectQualityRequest; }
    void      Update(float dt) override;
    bool      HitTest(const OV51::TPoint&) override { return false; }

    void Show(); // also out of a fade
    void Hide(bool now);
    void SetProgress(float progress); // 0 to 1
    void SetObjectTexture(const std::shared_ptr<OV51::TTexture>& texture);

private:
    enum eState { kHidden, kFadingIn, kShown, kFadingOut };
    void SetState(eState state);
    void SetAlpha(float alpha);

    eState                                       mState = kHidden;
    const std::shared_ptr<OV51::TSprite>         mIcon;
    const std::shared_ptr<OV51::TAnimatedSprite> mCloud;
    const std::unique_ptr<TBezierFunctionUnion>  mBlink;
    float                                        mAlpha = 0;
};
