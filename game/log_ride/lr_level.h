#pragma once

#include "engine/core/singleton.h"
#include "game/data/enums.h"
#include "game/restaurant/restaurant_level.h"
#include "game/scene/event.h"

#include <memory>
#include <vector>

class TLRApprentice;
class TLRCarPlace;
class TLRCookingManager;
class TLRCustomerPlace;
class TLRCustomerQueue;
class TLRDish;
class TLRDishOfTheDay;
class TLRHelperCook;
class TLRJukeBox;
class TLRMeatChopper;
class TLRObject;
class TLROrder;
class TLRPlaceHolder;
class TLRQuilla;
class TLRTutorialManager;
class TiXmlElement;

// One evening in a restaurant of the five worlds from the log ride on. Its objects reach it through GetInstance, which
// is null between two levels.
class TLRLevel final : public TLevelOf<TLRObject>, public Singleton<TLRLevel> {
public:
    TLRLevel();
    ~TLRLevel() override;

    void DropChain() override;

    // Whoever's wish is seen there, in front of all that stands behind it; null: nobody's
    TLRObject* FindBubble(const OV51::TPoint& point) const;

    const std::vector<std::unique_ptr<TLRObject>>& GetObjects() const { return mObjects; }

    // For the tutorials
    void LockAll(); // also stops the clock and keeps the guests from ordering and from losing their temper
    void UnlockAll();
    void SetDenyCustomersPickup(bool deny);
    void UnlockSource(eProduct product);
    void UnlockStation(eProduct product);
    void UnlockObjectID(eObjectID id, unsigned number);                      // counted from 1; 0: all of them
    void UnlockPlace(unsigned index, bool onlyIfEmpty, bool onlyIfOccupied); // counted from 0

    void JukeBoxIncMood();
    void ActivateBonus(eBonus bonus);

    // What has to be fetched for the products of `in` is added to `out`
    void ConvertToRaw(TLROrder& out, const TLROrder& in) const;
    // The dish that this world's minigames call by this number; adds nothing for an unknown one
    void ConvetrDishOfTheDay(TLRDish& dish, int type) const;

private:
    using TObjects = std::vector<std::unique_ptr<TLRObject>>;

    // lr_level_floor.cpp
    void BuildFloor();
    void AddEquipment();
    void AddDrinks();
    void AddStoves();
    void AddDishOfTheDay();
    void AddWorldEquipment();
    void AddMeatChopper();
    void AddTables();
    template <class T>
    T* AddObject(std::unique_ptr<T> object); // and what it has built for itself
    template <class T>
    T* NewObject(int level, const OV51::str& name); // "config/{world}/NAME.xml"; null: not owned
    template <class Cook>
    void AddCook(int level, eProduct first, bool hasFirst, eProduct second, bool hasSecond); // her orders

    void UpdateFloor(float dt) override;
    void SetAllLocked(bool locked);
    void UpdateJukeBox();
    void UpdateHighlights() override;
    void FindTarget(const OV51::TPoint& point) override;
    bool UseTarget() override;
    void DrawAreas() override;
    bool IsWorkLeft() const override;
    void HighLightBin(bool on) override;
    int  GetDishOfTheDayCount() const override;

    void                  OrdersChanged();
    std::vector<TLROrder> GetTargetOrders() const;
    void                  ResetHighLight();
    void                  HighLightOrder(const TLROrder& order);
    TLROrder              HighLightSources(const TLROrder& order); // what has none

    std::unique_ptr<TLRTutorialManager> mTutorial;
    std::unique_ptr<TLRCookingManager>  mCooking;
    std::unique_ptr<TLRPlaceHolder>     mNeighbours;
    TObjects                            mObjects; // in the order in which they are moved

    // The same objects by name; null: not on this floor
    TLRQuilla*                     mQuilla = nullptr;
    TLRApprentice*                 mApprentice = nullptr;
    TLRCustomerQueue*              mQueue = nullptr;
    TLRJukeBox*                    mJukeBox = nullptr;
    TLRDishOfTheDay*               mDishOfTheDay = nullptr;
    TLRCarPlace*                   mCarPlace = nullptr;
    std::vector<TLRCustomerPlace*> mPlaces;

    std::vector<TLROrder> mLitOrders; // what is ordered there
    TSubscription         mOnOrders;
};
