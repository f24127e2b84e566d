#pragma once

#include "game/data/poly.h"
#include "game/scene/in_scene.h"

// A place in the air to which products are thrown: one flies up, waits there for a while, and falls away. Up there and while
// it falls it can be picked; its place is free again when the dish is complete or the next wave begins.
class TZVUaObject {
public:
    TZVUaObject(const OV51::TVec2& launch, const OV51::TVec2& show, const Poly& outline);

    static OV51::str  GetPicture(const OV51::str& product);
    static TInScene<> MakeShadow(); // on the wall behind it

    static constexpr OV51::TVec2 kShadowOffset{30, 50};

    void StartShow(int product, const OV51::str& name, float showTime);
    void StartHide(); // one that is up falls, the place of a picked one becomes free
    void Lock();      // picked
    void RunEffect(); // the dish is complete: the place of a picked one rests a little
    void Update(float dt);
    bool HitTest(const OV51::TPoint& point); // lights it up if so

    int                GetProduct() const { return mProduct; } // 0: none yet
    const OV51::str&   GetTexture() const { return mTexture; }
    const OV51::TVec2& GetPosition() const { return mPosition; }
    bool               IsIdle() const { return mState == kIdle; }
    bool               IsRising() const { return mState == kRising; }
    bool               IsShown() const { return mState == kShown; }
    bool               IsCollected() const { return mState == kCollected; }
    bool               CanBePicked() const { return mState == kShown || mState == kFalling; }

private:
    enum EState { kIdle, kRising, kShown, kFalling, kCollected, kResting };

    bool MoveTo(const OV51::TVec2& target, float step); // true: it is there
    void SetPosition(const OV51::TVec2& position);
    void SetVisible(bool visible);
    void BecomeIdle();

    const OV51::TVec2 mLaunch, mShow;
    const Poly&       mOutline; // relative to the product
    EState            mState = kIdle;
    int               mProduct = 0;
    OV51::str         mTexture;
    OV51::TVec2       mPosition;
    float             mShowTime = 0, mFallSpeed = 0, mRest = 0;
    TInScene<>        mSprite, mHighlight, mShadow;
};
