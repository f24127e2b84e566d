#pragma once

#include "engine/core/color.h"
#include "game/data/poly.h"
#include "game/restaurant/guest.h"
#include "game/scene/highlight_blink.h"
#include "game/scene/pictures.h"

#include <array>

class TSpriteText;

// A chair at a table, with its tray, and whoever sits there. Seats are numbered from 1 in the level's order; 1 and 2 face
// each other over one table, 3 and 4 over the next. Guests in a chair of their own colour count more each time; any
// others give the chair theirs.
//
//   SetNumber(n), SetColor(color), InitSeat(n);            "config/{world}/c_customer_tables.xml"
//   SetChairState(kChairTaken);                            a group is held over it: the chair slides in
//   SetCustomer(std::move(guest));                         who is the seat's until it has gone
//
// TLRCustomerPlace and TPSCustomerPlace are the objects that Quilla goes to.
class TSeat {
public:
    enum EChair { kChairTaken = 0, kChairFree = 1 };

    virtual ~TSeat() = default;
    TSeat(const TSeat&) = delete;
    TSeat& operator=(const TSeat&) = delete;

    void         SetNumber(int number); // first of all: even ones are mirrored
    int          GetNumber() const { return mNumber; }
    bool         IsMirrored() const { return mNumber > 0 && mNumber % 2 == 0; }
    virtual void SetColor(int color);
    virtual int  GetColor() { return mSeatColor; }
    int          GetColorCombo() const { return mColorCombo; } // 1: none

    void    SetCustomer(std::unique_ptr<TGuest> guest);
    TGuest* GetGuest() const { return mGuest.get(); } // also one who has left only dishes
    bool    HasDirtyDishes() const;

    void        SetChairState(EChair state);
    OV51::TVec2 GetCustomerPosition() const { return mCustomerPosition; }
    int         GetCustomerLayer() const { return mCustomerLayer; }
    bool        HitTestBBoxSitting(const OV51::TPoint& point) const; // where a group may be let go

    void HighLightDishes(bool on) { mDishesLit = on; } // whoever sat here has left them

    bool HitBubble(const OV51::TPoint& point) const; // of what its guest wants

    void SetVisibleTablet(bool visible); // "reserved"
    void SetActiveTablet(bool active);

protected:
    struct TRules {
        bool colorlessMatch =
            false;                 // a guest without a colour takes the chair's, and that counts as the same
        bool  readsAtOnce = false; // a match is no reason to look up from the menu
        float photoShift = 0;      // how far the chair gives way while its guest poses
    };
    explicit TSeat(const TRules& rules);

    virtual bool IsSeatLocked() const = 0;
    virtual bool IsOrderOnItsWay() const { return false; } // then the guest is patient
    virtual void OnSeatInit(const TiXmlElement* places, const OV51::TVec2& position, int layer) = 0;

    void        InitSeat(int index);
    void        UpdateSeat(float dt);
    bool        HitSeat(const OV51::TPoint& point) const;
    const Poly& GetTouchArea() const; // the one that counts now, on the screen
    void        TintSeat(const OV51::TColor& tint);

private:
    void UpdateChairPos(float dt);
    void PlaceChair(float shift = 0);
    void UpdateNumsFrame(bool show);
    void UpdateTablets();

    const TRules                                   mRules;
    TPictures                                      mPictures; // each at its own place on the screen
    const std::shared_ptr<OV51::TSprite>           mChair, mTray, mTablet, mBigTablet;
    const std::shared_ptr<OV51::TAnimatedSprite>   mComboSign;
    const std::shared_ptr<TSpriteText>             mTabletText, mBigTabletText;
    std::array<std::shared_ptr<OV51::TTexture>, 7> mChairTextures, mTrayTextures; // by colour

    THighlightBlink         mBlink;
    bool                    mDishesLit = false;
    std::unique_ptr<TGuest> mGuest;
    EChair                  mChairState = kChairFree;
    int                     mNumber = 0, mSeatColor = 0;
    int                     mColorCombo = 1;
    bool                    mTabletVisible = false;

    OV51::TVec2 mChairPosition, mChairEmptyOffset, mChairOffset, mCounterPosition, mCustomerPosition;
    float       mChairSpeed = 0;
    int         mCustomerLayer = 0;
    Poly        mEmptyArea, mBusyArea, mSittingArea;
};
