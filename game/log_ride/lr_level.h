#pragma once

#include "engine/script/lua_bindings.h"
#include "game/data/enums.h"
#include "game/data/singleton.h"
#include "game/restaurant/restaurant_level.h"

#include <memory>
#include <vector>

class TLRApprentice;
class TLRCarPlace;
class TLRCookingManager;
class TLRCustomerPlace;
class TLRCustomerQueue;
class TLRDish;
class TLRDishOfTheDay;
class TLRJukeBox;
class TLRObject;
class TLROrder;
class TLRPlaceHolder;
class TLRQuilla;
class TLRTutorialManager;
class TiXmlElement;

// One evening in a restaurant of the five worlds from the log ride on. It builds the floor from what the player owns and
// the level asks for, owns everything on it, moves it, hands touches on and knows the end. Its objects reach it through
// GetInstance, which is null between two levels.
//
// Lua: DirectorDecreaseMood() takes two points of mood from everybody who sits.
class TLRLevel final : public TRestaurantLevel, public Singleton<TLRLevel> {
public:
    TLRLevel();
    ~TLRLevel() override;

    void Update(float dt) override;
    bool Finished() const override;
    void OnMouseMove(const OV51::TPoint& point) override;
    void OnMouseDown(const OV51::TPoint& point) override;
    void OnMouseUp(const OV51::TPoint& point) override;
    void DropChain() override;
    void DrawTouchAreas() override;

    // For the tutorials
    void LockAll(); // also stops the clock and keeps the guests from ordering and from losing their temper
    void UnlockAll();
    void SetDenyCustomersPickup(bool deny);
    void SetDenyCustomersDecreaseMood(bool deny);
    void SetDenyCustomersOrder(bool deny);
    void UnlockSource(eProduct product);
    void UnlockStation(eProduct product);
    void UnlockObjectID(eObjectID id, unsigned number);                      // counted from 1; 0: all of them
    void UnlockPlace(unsigned index, bool onlyIfEmpty, bool onlyIfOccupied); // counted from 0
    void ForceNextCustomer(int count);

    // For guests and the heroine
    void ChangeCustomersMood(int delta, bool alsoWaiting);
    void DirectorDecreaseMood();
    void JukeBoxIncMood();
    void ActivateBonus(eBonus bonus);

    // The dish of the day: portions that guests have been promised
    bool ReserveDishOfTheDay(); // false: none is free
    void FreeDishOfTheDay();
    bool CanChangeOrder() const;

    // What has to be fetched for the products of `in` is added to `out`
    void ConvertToRaw(TLROrder& out, const TLROrder& in) const;
    // The dish that this world's minigames call by this number; adds nothing for an unknown one
    void ConvetrDishOfTheDay(TLRDish& dish, int type) const;

private:
    // lr_level_floor.cpp
    void InitLevelData(); // the level may lend what the player has not bought yet
    void BuildFloor();
    void CreateGeneralObjects();
    void CreateWorldObjects();
    void BuildTables();
    template <class T, class... Args>
    T* Add(Args&&... args);
    template <class T>
    T*   NewObject(int level, const OV51::str& name); // "config/{world}/NAME.xml"; null: not owned
    void NewStove(int level, const char* side);

    void OrdersChanged();
    void UpdateCursor();
    void UpdateHighLightOrders();
    void ResetHighLight();
    void HighLightOrder(const TLROrder& order);
    bool HighLightSource(eProduct product);

    std::unique_ptr<TLRTutorialManager>     mTutorial;
    std::unique_ptr<TLRCookingManager>      mCooking;
    std::unique_ptr<TLRPlaceHolder>         mNeighbours;
    std::vector<std::unique_ptr<TLRObject>> mObjects; // in the order in which they are moved

    // The same objects by name; null: not on this floor
    TLRQuilla*                     mQuilla = nullptr;
    TLRApprentice*                 mApprentice = nullptr;
    TLRCustomerQueue*              mQueue = nullptr;
    TLRJukeBox*                    mJukeBox = nullptr;
    TLRDishOfTheDay*               mDishOfTheDay = nullptr;
    TLRCarPlace*                   mCarPlace = nullptr;
    std::vector<TLRCustomerPlace*> mPlaces;

    int                mReserved = 0;
    TLRObject*         mHovered = nullptr;
    TLRObject*         mOrderTarget = nullptr; // the table or car window under the finger
    TLRObject*         mLitTarget = nullptr;   // the one whose order is lit
    OV51::TLuaBindings mLua;
};
