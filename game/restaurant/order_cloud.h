#pragma once

#include "engine/core/str.h"
#include "engine/core/vector.h"
#include "game/data/bezier_function_union.h"
#include "game/scene/pictures.h"

// A bubble that tells what somebody wants: it fades in and out and beats while the heroine is on her way with it. What it
// shows is its heirs' affair.
class TOrderCloud {
public:
    virtual ~TOrderCloud() = default;

    void Show();
    void Hide(); // at once it no longer beats
    bool IsFading() const { return mFade != 0; }
    void SetOrderBlink(bool blink);
    bool IsBlinking() const { return mBlinking; }
    void SetLeftDir(bool left);
    bool HitBubble(const OV51::TPoint& point) const; // while it is seen

    virtual void SetPosition(const OV51::TVec2& position) { mPictures.SetPosition(position); }
    virtual void SetLayer(int layer) {
        mPictures.SetLayer(layer);
    } // and the next; what it shows is above them
    virtual void SetScale(float scale) { mPictures.SetScale(scale); }
    virtual void Update(float dt);

protected:
    explicit TOrderCloud(const OV51::str& picture); // empty: only what is shown, without a bubble
    void SetPicture(const OV51::str& picture);      // "NAME", and "NAME_a" for the beating one

    void  AddToBubble(const std::shared_ptr<OV51::TSprite>& sprite) { mBubble->AddChild(sprite); }
    float GetAlpha() const { return mBubble->mSpec.alpha; }

    void RestartBeat() { mBeat.Start(true); }

    virtual void SetItemAlpha(float alpha) = 0;
    virtual void OnHide() {}   // it begins to fade out
    virtual void OnHidden() {} // and has

private:
    TPictures                            mPictures;
    const std::shared_ptr<OV51::TSprite> mBubble, mHighlight;
    TBezierFunctionUnion                 mBeat;
    int                                  mFade = 0; // 1 in, -1 out
    bool                                 mBlinking = false;
};
