#pragma once

#include "game/data/bezier_function_union.h"
#include "game/data/level_data.h"
#include "game/data/time_interval.h"
#include "game/restaurant/colored_figure.h"
#include "game/restaurant/ear_steam.h"
#include "game/restaurant/guest_state.h"
#include "game/restaurant/patron.h"
#include "game/scene/pictures.h"

// A guest in a car at the window: it drives up, shows up to three orders at once, rings for service, pays for each and
// drives off. Its look, its patience and its numbers are those of its type at the tables.
//
// Files: "restaurants/{world}/car" and "car_back", between which the driver sits; "config/{world}/c_customers.xml" and the
// element "c_car_window" of "config/{world}/c_car_window.xml". The orders are TLRCar's and TPSCar's.
class TCar : public TPatron {
public:
    enum EState {
        kAppears = 0,
        kWaits = 1,
        kGlad = 2,
        kLeavesHappy = 3,
        kLeavesAngry = 4,
        kGone = 5,
        kNew = 6
    };
    static constexpr int kMostOrders = 3;

    virtual void SetColor(int color);
    virtual void Init();
    void         SetState(EState state); // nothing while the game is paused
    EState       GetState() const { return mState; }
    bool         IsWaiting() const;   // for its orders, also while it is glad for a moment
    float        GetTimeLeft() const; // while it drives up: seconds until it waits
    virtual void Update(float dt);

    bool IsGongReady(); // true once for each ring

protected:
    struct TCounters { // of the level's results
        int TLevelResults::*came, TLevelResults::*served, TLevelResults::*lost;
    };
    TCar(const TCounters& counters, std::unique_ptr<TOrderCloud> cloud);

    virtual bool HasOrders() const = 0;
    virtual void MakeOrder() = 0;      // into the cloud, and to the kitchen
    virtual void WithdrawOrders() = 0; // it leaves without them

    void TakeDish(int price, int quality); // which the family has taken off the orders

    OV51::TVec2 GetPlace() const { return mPlace; }

private:
    bool MayGainMood() const override { return IsWaiting() || mState == kNew; }
    bool MayLoseMood() const override { return IsWaiting() && TPatron::MayLoseMood(); }
    void BeGlad() override { SetState(kGlad); }
    void Complain() override;
    void GiveUp() override { SetState(kLeavesAngry); }
    void OnMoodLevel() override;

    void        Place(const OV51::TVec2& way);
    OV51::TVec2 GetPointsPlace(float below) const;             // beside the window, on the side of the room
    bool        Drive(const char* x, const char* y, float dt); // false: it has arrived
    void        Leave(bool happy);
    void        ChangeTexture();
    void        ShowPicture(EGuestState state, TMood::ELevel mood);
    void        UpdateAnger();

    const TCounters                              mCounters;
    TPictures                                    mPictures;
    const std::shared_ptr<OV51::TSprite>         mCar, mBack;
    const std::shared_ptr<OV51::TAnimatedSprite> mBody;
    TColoredFigure                               mFigure;
    TEarSteam                                    mSteam;

    EState        mState = kNew, mSavedState = kNew;
    bool          mOrdered = false;
    sTimeInterval mPatience, mGong;
    bool          mGongReady = false;
    bool          mShowsComplaint = false;
    float         mFastService = 0;

    std::unique_ptr<TBezierFunctionUnion> mWay;
    OV51::TVec2                           mStand, mPlace, mDriver, mCloudOffset;
    float                                 mTimeTotal = 0, mTimeWaiting = 0; // for the reports
};
