#pragma once

#include "engine/script/lua_bindings.h"
#include "game/data/singleton.h"
#include "game/restaurant/restaurant_level.h"

#include <array>
#include <memory>
#include <vector>

class TPSCarPlace;
class TPSColaSt;
class TPSCook;
class TPSCustomerPlace;
class TPSCustomerQueue;
class TPSDishDaySupplySt;
class TPSGameObject;
class TPSItemPlace;
class TPSKitchenProcessor;
class TPSMainSt;
class TPSPlaceHolder;
class TPSQuilla;
class TPSQuillaApprentice;
class TPSRoom01;
class TPSSupplySt;
class TPSTrashSt;

// One evening on the pirate ship. It builds the floor from what the player owns and the level asks for, owns everything
// on it, moves it, hands touches on and knows the end. Its objects reach it through GetInstance, which is null between
// two levels.
//
// Lua: DirectorDecreaseMood() takes two points of mood from everybody who sits.
class TPSLevel final : public TRestaurantLevel, public Singleton<TPSLevel> {
public:
    TPSLevel();
    ~TPSLevel() override;

    void Update(float seconds) override;
    bool Finished() const override;
    void OnMouseMove(const OV51::TPoint& point) override;
    void OnMouseDown(const OV51::TPoint& point) override;
    void OnMouseUp(const OV51::TPoint& point) override;
    void DropChain() override;
    void DrawTouchAreas() override;

    // The dish of the day: portions that guests have been promised
    bool ReserveDishOfTheDay(); // false: none is free
    void FreeDishOfTheDay();
    bool CanChangeOrder() const;

    void DirectorDecreaseMood();

    // For the tutorials. Whoever is locked cannot be tapped; an object that this level lacks is passed over, and a
    // question about it is answered by false.
    void SetClockStopped(bool stopped) { mClockStopped = stopped; }
    void SetLockAll(bool lock);
    void SetLockCustomerPlaces(bool lock, int count); // the first ones
    void SetLockCustomerQueue(bool lock);             // locked, it also lets nobody in
    void SetLockCustomersInQueue(bool lock, int count);
    void SetLockCustomers(bool lock); // tables with a guest, and the car window
    void SetLockPayingCustomers(bool lock);
    void SetLockEatingCustomers(bool lock);
    void SetLockDirtyPlates(bool lock);
    void SetLockQuilla(bool lock);
    void SetLockTakePizza(bool lock); // the cook's first place
    void SetLockCookPizza(bool lock); // the first thing that she cooks from
    void SetLockRawMeat(bool lock);
    void SetLockRawRice(bool lock);
    void SetLockBatter(bool lock);
    void SetLockLeftSt(bool lock);
    void SetLockRightSt(bool lock);
    void SetLockTrashbin(bool lock);
    void SetLockCola(bool lock);
    void SetLockIce(bool lock);
    void SetLockDessert(bool lock);
    void SetLockDishDay(bool lock);
    void SetLeftStDenyOverCook(bool deny);
    void SetRightStDenyOverCook(bool deny);
    void SetLeftStDenyLoseHeart(bool deny);
    void SetRightStDenyLoseHeart(bool deny);
    void SetCustomersDenyDecreaseMood(bool deny);
    void SetCustomersDenyOrder(bool deny);
    void SetDenyGrandmaHearts(bool deny);
    void SetDessertCustomerWantDessert(bool want);
    void RemovePlanks();
    void ForceNextCustomer(int count);

    bool IsCustomerQueueEmpty() const;
    bool IsCustomerGrabbed() const;
    bool IsCustomerColorMatch() const;
    bool IsCustomerSitting() const;
    bool IsRequestingPhoto() const;
    bool CelebrityPowerUp() const;
    bool CustomersFinishedEating() const;
    bool CustomersPayed() const;
    bool CustomersGone() const;
    bool IsItemOrdered(int id) const;
    bool IsYolvieCooking() const;
    bool IsPizzaReady() const;
    bool IsMeatReady() const;
    bool IsRiceReady() const;
    bool IsLeftOperationRequested() const;
    bool IsRightOperationRequested() const;
    bool IsMainLeftEmpty() const;
    bool IsMainRightEmpty() const;
    bool IsColaPreparing() const;
    bool IsColaReady() const;
    bool IsIceTaken() const;
    bool IsRawRight2Taken() const;
    int  ItemsQuillaHas_Count(bool ignoreDirty) const;
    bool IsCarAppeared() const;
    bool IsCustomerSpawnRequiredLvl1() const;

private:
    // ps_level_floor.cpp
    void InitLevelData(); // the level may lend what the player has not bought yet
    void BuildFloor();
    void BuildTables();
    template <class T, class... Args>
    T* Add(Args&&... args);

    void UpdateCursor();
    void UpdateHighlightDishDay();
    void HighLightOrder(int id, bool on);
    void SetHoverTarget(TPSGameObject* target, const std::array<int, 3>& ids);
    bool HasDirtyDishes() const;

    std::unique_ptr<TPSKitchenProcessor>        mKitchen;
    std::unique_ptr<TPSPlaceHolder>             mNeighbours;
    std::vector<std::unique_ptr<TPSGameObject>> mObjects; // in the order in which they are moved and tapped
    std::unique_ptr<TPSQuillaApprentice>        mApprentice;

    // The same objects by name; null: not on this floor
    TPSRoom01*                     mRoom = nullptr;
    TPSQuilla*                     mQuilla = nullptr;
    TPSCook*                       mCook = nullptr;
    std::array<TPSMainSt*, 2>      mMainLeft{};
    std::array<TPSMainSt*, 3>      mMainRight{};
    std::array<TPSItemPlace*, 2>   mItemPlace{};
    std::array<TPSColaSt*, 2>      mColaSt{};
    std::array<TPSSupplySt*, 2>    mCenterSupply{}, mSauceSupply{};
    std::array<TPSSupplySt*, 3>    mLeftSupply{}, mRightSupply{};
    TPSSupplySt*                   mIceSupply = nullptr;
    TPSSupplySt*                   mSnackSupply = nullptr;
    TPSSupplySt*                   mDessertSupply = nullptr;
    TPSSupplySt*                   mBatterSupply = nullptr;
    TPSDishDaySupplySt*            mDishDayCounter = nullptr;
    TPSTrashSt*                    mTrash = nullptr;
    TPSCustomerQueue*              mQueue = nullptr;
    TPSCarPlace*                   mCarPlace = nullptr;
    std::vector<TPSCustomerPlace*> mPlaces;

    int                mDishDayReserved = 0;
    TPSGameObject*     mObjectUnderPointer = nullptr;
    TPSGameObject*     mHoverTarget = nullptr; // the table or car window whose order is lit
    std::array<int, 3> mHighlightIds{};        // what it has ordered
    OV51::TLuaBindings mLua;
};
