#pragma once

#include "game/data/poly.h"
#include "game/scene/in_scene.h"
#include "game/scene/sprite_text.h"

// A plate of flip the plate: it lies upside down, is turned over for a while and may be picked meanwhile. A picked one
// stays up until its serving is complete.
class TZVFpObject {
public:
    TZVFpObject(const OV51::TVec2& place, const Poly& outline, bool rises); // a picked one rises a little
    ~TZVFpObject();
    TZVFpObject(const TZVFpObject&) = delete;
    TZVFpObject& operator=(const TZVFpObject&) = delete;

    static OV51::str GetPicture(int type); // of a dish; 0: of a plate from below

    void StartShow(int type, float showTime);  // type: a dish, from 1 on
    void StartHide();                          // only one that is up, picked or not
    void Lock(int remaining);                  // picked; so many more make the serving
    void RunEffect(const OV51::TVec2& target); // its dish flies there
    void Update(float dt);
    bool HitTest(const OV51::TPoint& point); // lights it up if so; only one that is up can be hit

    int                GetType() const { return mType; } // 0: none
    const OV51::TVec2& GetPosition() const { return mPosition; }
    bool               IsHidden() const { return mState == kHidden; }
    bool               IsAppearing() const { return mState == kAppearing; }
    bool               IsUp() const { return mState == kUp; }
    bool               IsLocked() const { return mState == kLocked; }

private:
    enum EState { kHidden, kAppearing, kUp, kDisappearing, kLocked, kCollected };

    void SetType(int type);
    void SetPosition(const OV51::TVec2& position);
    void SetScale(float width, float height);
    bool Flip(float dt, int type); // shows that type from its middle on; true: it is over
    void Hide();

    const OV51::TVec2 mPlace;
    const float       mTop; // how high a picked one rises
    const Poly&       mOutline;

    EState      mState = kHidden;
    int         mType = 0, mNextType = 0;
    OV51::TVec2 mPosition;
    float       mFlip = 0; // 0 to 2: through the edge to the other side
    float       mShowTime = 0, mDelay = 0, mSize = 1;

    TInScene<>                   mShadow, mPlate, mSelect, mHighlight;
    std::shared_ptr<TSpriteText> mCount;
};
