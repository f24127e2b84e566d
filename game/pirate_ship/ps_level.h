#pragma once

#include "engine/core/singleton.h"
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

// One evening on the pirate ship. Its objects reach it through GetInstance, which is null between two levels.
class TPSLevel final : public TLevelOf<TPSGameObject>, public Singleton<TPSLevel> {
public:
    TPSLevel();
    ~TPSLevel() override;

    void DropChain() override;

    // Whoever's wish is seen there, in front of all that stands behind it; null: nobody's
    TPSGameObject* FindBubble(const OV51::TPoint& point) const;

    const std::vector<std::unique_ptr<TPSGameObject>>& GetObjects() const { return mObjects; }

    // For the tutorials. Whoever is locked cannot be tapped; an object that this level lacks is passed over, and a
    // question about it is answered by false.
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
    void SetDenyGrandmaHearts(bool deny);
    void SetDessertCustomerWantDessert(bool want);
    void RemovePlanks();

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
    void BuildFloor();
    void AddColaStations();
    void AddMainStations();
    void AddCookPlaces();
    void AddDishOfTheDay();
    void AddSupplies();
    void AddHolders();
    void AddTables();
    template <class T, class... Args>
    T*           Add(Args&&... args);
    TPSSupplySt* AddSupply(int owned, const char* name); // null: not owned

    // ps_level_lessons.cpp
    static void Lock(TPSGameObject* object, bool lock);
    template <class Condition>
    void LockTables(bool lock, Condition hasSuchGuest);
    template <class Condition>
    bool HasGuest(Condition isSuch) const;

    void UpdateFloor(float dt) override;
    void UpdateHighlights() override;
    void FindTarget(const OV51::TPoint& point) override;
    bool UseTarget() override;
    void DrawAreas() override;
    bool IsWorkLeft() const override;
    void HighLightBin(bool on) override;
    int  GetDishOfTheDayCount() const override;

    void HighLightDishOfTheDay();
    void HighLightOrder(int id, bool on);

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

    std::array<int, 3> mHighlightIds{}; // what is ordered there
};
