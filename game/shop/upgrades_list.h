#pragma once

#include "engine/core/singleton.h"
#include "engine/script/lua_bindings.h"
#include "game/shop/buttons_group.h"
#include "game/shop/shop_object.h"

#include <list>

// The row of buttons of one visit to the shop, and what they show in the room behind it. A touch selects a button: the
// screen tells what it is for, and it lights up in its place. A press opens the panel that sells it.
//
// Lua, of the button that was selected last, for the panel:
//   GetUpgradeId()  48: none    GetUpgradeImage()  GetFrameImage()  GetUpgradeCost()  GetUpgradeDescription()
//   GetLastSelectedUpgradeDescription()  also when nothing is selected any more
//   OnMouseLeave()  nothing is touched any more; it stays selected
class TSHUpgradesList : public Singleton<TSHUpgradesList> {
public:
    TSHUpgradesList();
    ~TSHUpgradesList();

    void Update(float dt);

    // The row
    bool CanRoll() const { return mGroups.size() > mVisible; }
    void RollLeft(); // the first goes to the end
    void RollRight();
    void SetEnableUpgrades(bool enable); // a lesson closes them all

    // The finger
    int  GetUpgradeIdentifier(const OV51::TPoint& point) const; // -1: none is there
    void Select(const OV51::TPoint& point);
    void Press(const OV51::TPoint& point);
    bool Release(const OV51::TPoint& point); // true: it wants to be bought
    void LetGo() { mPressed = nullptr; }

    // Trade
    bool Upgrade(); // buys what is selected
    bool CanUpgrade() const;
    void SaveChanges() { mOffers.SaveChanges(); }
    void DumpMetrics() const;

    int              GetCash() const { return mOffers.GetCash(); }
    const OV51::str& GetUpgradeDescription() const { return mDescription; }
    int              GetSelected() const { return mSelected; }
    bool             HasNew() const { return mOffers.HasNew(); }
    bool             IsEmpty() const { return mGroups.empty(); }
    bool             HasBought() const { return mHasBought; } // since the player came

private:
    struct TCount { // of what is left to buy
        int regular = 0, decorative = 0;
        int cheapestRegular, cheapestDecorative;
    };
    TCount Count() const;

    void             UpdateButtonsList();
    TSHButtonsGroup* FindGroup(const OV51::TPoint& point) const; // or null
    void             ClearParams();

    OV51::str        GetUpgradeImage() const;
    OV51::str        GetUpgradeCost() const;
    const OV51::str& GetFrameImage() const { return mFrameImage; }
    const OV51::str& GetLastDescription() const { return mLastDescription; }
    void             OnMouseLeave() { mTouched = mPressed = nullptr; }

    TSHOffers mOffers;
    std::array<std::unique_ptr<TSHShopObject>, TSHUpgrades::kCount>
                                                mObjects; // null: the room does not show it
    std::list<std::unique_ptr<TSHButtonsGroup>> mGroups;
    const size_t                                mVisible;

    const TSHShopButton *mTouched = nullptr, *mPressed = nullptr;
    int                  mSelected = TSHUpgrades::kCount;
    OV51::str            mDescription, mLastDescription, mFrameImage;
    bool                 mHasBought = false;

    const int          mCashBefore;
    const TCount       mCountBefore;
    OV51::TLuaBindings mLua;
};
