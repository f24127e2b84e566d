#pragma once

#include "engine/core/rect.h"
#include "game/restaurant/guest_look.h"
#include "game/restaurant/guest_plate.h"
#include "game/restaurant/guest_state.h"
#include "game/restaurant/patron.h"
#include "game/restaurant/power_up_sign.h"

#include <memory>

// A guest from its arrival to its empty plate. It waits in the line, is carried to a seat, reads the menu, orders,
// eats, perhaps wants more, pays and goes; or it loses its patience and goes angry.
//
//   queue:  SetCustomerType, SetColor and its wishes; Init; SetState(kGuestAppears)
//   group:  moves it and Updates it; SetState(kGuestTriesSeat) over a table, SetState(kGuestWaits) off it
//   seat:   SetLeftDir, SetState(kGuestReads), SetPosition, SetLayer; Updates it and deletes it at kGuestGone
//
// What it orders and what is brought to it differs in the two families: TLRCustomer and TPSCustomer.
class TGuest : public TPatron {
public:
    ~TGuest() override;

    virtual void SetColor(int color); // an eCustomerColor
    virtual int  GetColor() { return mClothes; }
    virtual void Init(); // reads the type's configuration
    void         WearKeepsake() { mLook.WearKeepsake(); }

    // Nothing while the game is paused, save for its arrival and its way back into the line from the finger
    void        SetState(EGuestState state);
    EGuestState GetState() const { return mState; }
    EGuestState GetAccountingState() const; // what a reaction has interrupted, or the state
    void        RestoreOldState();          // ends a reaction
    float       GetTimeLeft() const;        // while it reads or eats: seconds until it wants something
    EGuestState GetWish() const;            // now, or then: its order, a dessert, or to pay

    virtual void Update(float dt);

    virtual void SetPosition(const OV51::TVec2& position);
    OV51::TVec2  GetPlace() const { return mPlace; } // the position
    virtual void SetLayer(int layer);
    virtual void SetScale(float scale);
    void         SetLeftDir(bool left);
    virtual bool HitTest(const OV51::TPoint& point); // and notices the finger
    void         SetOver(bool over);                 // the finger is on it

    void DirectorDecreaseMood();
    bool DirectorNoiseStarted() const { return mDirectorNoise; }
    void DirectorNoiseProcessed() { mDirectorNoise = false; }

    void ShowMood(bool show) { mLook.ShowMood(show); }

    // Those on the seats before and after it, who have not begun to leave; null: nobody
    void SetNeighbourUp(TGuest* guest) { Link(guest, this); }
    void SetNeighbourDown(TGuest* guest) { Link(this, guest); }
    bool HasDirtyDishes() const { // on its table, with nobody to eat from them
        return IsLeaving(mState) && mPlate->IsDirty();
    }
    int GetPresent() const { // that lies beside the dishes
        return mPowerUpSign.WasShown() ? mPowerUp : 0;
    }
    Poly         GetTouchArea() const; // as it stands or sits, around GetTouchPlace
    OV51::TVec2  GetTouchPlace() const;
    virtual void PhotoShot(); // the heroine has photographed this one, or its partner

    int  mGroupSize = 0;                               // the group's
    bool mPenaltyOnLeave = true;                       // each group costs one
    int  mPowerUp = 0;                                 // an eBonus; only celebrities bring one
    bool mWantsDessert = false;                        // after its meal, if it is content then
    bool mDenyOrder = false, mKeepDessertWish = false; // the tutorials'

protected:
    // Where the families differ in a value
    struct TRules {
        int   typeWithoutMasks = -1; // its clothes are painted
        float bigEaterSize = 1;
        bool  powerUpWaits = false;       // until it is collected
        bool  powerUpByChairX = false;    // its height too goes by how far the chair is to the side
        bool  posersMeet = false;         // for a photo the one who faces left comes over to the other
        float noiseUp = 0, noiseDown = 0; // where the signs of noise begin under the mood
        float heartScatter = 0;           // and how far from there those of a charmer do
    };

    TGuest(const TRules& rules, std::unique_ptr<TOrderCloud> cloud, std::unique_ptr<TGuestPlate> plate);

    virtual void MakeOrder() = 0;          // it knows what it wants: into the cloud, to the kitchen
    virtual void WithdrawOrder() = 0;      // it leaves unserved
    virtual bool OrderAgain() = 0;         // after a meal; true: MakeOrder has something new to order
    virtual void LayOutMeal() = 0;         // what it ordered, onto its plate
    virtual void WishDessert() = 0;        // into the cloud
    virtual void WishPhoto(bool wish) = 0; // into the cloud, or out of it
    virtual int  GetTipMood() const { return GetMood(); }
    bool         MayLoseMood() const override;
    virtual void OnState(EGuestState /*state*/) {} // it has begun

    void ChooseMeal(EGuestState eatState); // how it will eat what it orders, and so the price

    // What the heroine does, once the family has found out what she brings
    bool TakeCoffee(); // false: not now
    void TakeMeal(int quality, int chili);
    void TakeDessert();
    void Pay();
    bool ClearTable(); // false: nothing is dirty

    bool IsTouchable() const { return mState != kGuestAppears && !IsLeaving(mState); }

    const TRules                       mRules;
    const std::unique_ptr<TGuestPlate> mPlate;

private:
    // guest.cpp
    void Enter(EGuestState interrupted);
    void Leave(EGuestState interrupted);
    void BidFarewell() const; // with a gesture that outlives it
    void StartTimer(const sTimeInterval& interval);
    void Wait(float dt);
    void CountTime(float dt);
    void UpdateState(float dt);
    void PlaceCloud();
    void ShowWish();
    void MoveBody(const OV51::TVec2& position); // what is on the table stays
    void ChangeTexture();
    void Dress(TGuestLook& look) const;

    bool MayGainMood() const override { return IsTouchable(); }
    void BeGlad() override;
    void Complain() override;
    void GiveUp() override;
    void OnMoodLevel() override;

    // guest_service.cpp
    void StartMeal();
    void EndMeal();
    bool WillWantDessert() const;
    void ShowPowerUp();
    void UpdatePowerUp(float dt);

    // guest_company.cpp: what neighbours do to each other
    static void Link(TGuest* up, TGuest* down); // either may be null
    bool        IsBusy() const;
    void        UpdateNoise(float dt);
    void        ShowNoise() const;
    void        UpdatePhoto(float dt);
    TGuest*     FindPhotoPartner() const;
    void        StartPhoto(TGuest* partner);
    void        Pose(TGuest* partner, const OV51::TVec2& place);
    void        EndPose(); // of both

    TGuestLook   mLook;
    TPowerUpSign mPowerUpSign;

    EGuestState   mState = kGuestNew, mSavedState = kGuestNew;
    sTimeInterval mTimer;                     // of the state
    EGuestState   mEatState = kGuestEatsDish; // once it is served
    int           mPrice = 0;
    OV51::TVec2   mPlace;
    int           mDepth = 0; // its layer
    float         mScale = 1;
    float         mNextGrumble = 0;
    bool          mShowsComplaint = false; // instead of the state's own picture
    bool          mDirectorNoise = false;

    TGuest *      mUp = nullptr, *mDown = nullptr;
    sTimeInterval mSpecialDelay, mSpecial; // until the next noise or photo; of the present one
    float         mNextNoise = 0;
    TGuest*       mPhotoPartner = nullptr; // while both pose
    bool          mPhotoTaken = false;

    struct {
        float total = 0, inLine = 0, reading = 0, waitingDish = 0, waitingDessert = 0, waitingPay = 0;
    } mTimes; // for the reports
};
