#pragma once

#include "game/restaurant/guest.h"
#include "game/scene/in_scene.h"
#include "game/scene/sprite_text.h"

#include <optional>
#include <vector>

class TSeat;

// One or two guests who came together. They stand in a place of the waiting line until the player takes one of them with
// the finger and lets go over a table, where each gets a seat of its own. Held over seats that are free they sit there for a
// look; held over others they say why not. The waiting line makes a group, tells it about the finger and deletes it.
class TGuestGroup {
public:
    explicit TGuestGroup(const std::vector<TSeat*>& seats); // all of the level
    TGuestGroup(const TGuestGroup&) = delete;
    TGuestGroup& operator=(const TGuestGroup&) = delete;

    void AddCustomer(std::unique_ptr<TGuest> guest);
    void SetPlaceInLine(const OV51::TVec2& position, float scale);
    void Update(float dt);
    bool NeedDelete() const; // it sits, or has gone

    // The finger
    bool HitTest(const OV51::TPoint& point);
    void ResetOverCustomer();
    void OnMouseDown();
    void OnMouseMove(const OV51::TPoint& point, TSeat* seat); // over whose table it is, or null
    void OnMouseUp();
    void LetGo(); // back into the line, whatever is under the finger and also while the game is paused
    bool IsTouched() const { return mOver >= 0; }
    bool IsGrabbed() const { return mGrabbed >= 0; }

    const std::vector<TGuest*>& GetGuests() const { return mGuests; }

    bool mLocked = false; // by a tutorial: it cannot be taken

private:
    bool CustomersLeave() const;
    bool CustomersSeating(TSeat* seat);
    bool Claim(TSeat* seat, bool first);
    void ReleaseClaim();
    void SetCustomersState(EGuestState state);
    void SetPositionAndLayer();
    void ShowHint(const char* label); // null: none

    const std::vector<TSeat*>            mSeats;
    std::vector<std::unique_ptr<TGuest>> mArrived; // as they came; none once they sit
    std::vector<TGuest*>                 mGuests;  // the same in their present order
    std::vector<TGuest*>                 mGrabOrder;
    std::vector<TSeat*>                  mClaim; // the seats that they are held over, one each

    OV51::TVec2          mLineStep, mDragStep; // from one of them to the next
    OV51::TVec2          mPlaceInLine, mFinger;
    std::optional<float> mPairsMiddle; // where pairs stand, whatever their place; none: as one alone
    float                mScaleInLine = 1;
    int                  mOver = -1, mGrabbed = -1; // places in mGuests

    TInScene<TSpriteText> mHint;
    const char*           mHintLabel = nullptr;
    TSeat*                mRefusedBy = nullptr; // while the finger waits over it
};
