#pragma once

#include "engine/core/rect.h"
#include "engine/script/lua_bindings.h"
#include "game/progress/user_data.h"
#include "game/restaurant/level_flags.h"
#include "game/restaurant/place_holder.h"
#include "game/restaurant/seat.h"
#include "game/restaurant/waiting_line.h"

#include <memory>
#include <vector>

// One for each of a level's places, in their order
template <class Table>
std::vector<std::unique_ptr<Table>> MakeSeats(const TiXmlElement* level) {
    std::vector<std::unique_ptr<Table>> tables;
    const std::vector<TLevelPlace>      places = GetLevelPlaces(level);
    for (size_t i = 0; i < places.size(); ++i) {
        auto& table = tables.emplace_back(std::make_unique<Table>());
        table->SetNumber(int(i) + 1);
        table->SetColor(places[i].color);
        table->SetControlPoint(places[i].cell);
        table->Init(int(places.size()), int(i) + 1);
    }
    return tables;
}

// One evening in a restaurant. The level's window drives it; TPSLevel and TLRLevel build the floor, own what stands on
// it and know what is under the finger. The time that is left, the score and the goals stand in the player's progress.
//
// Lua: DirectorDecreaseMood() takes two points of mood from everybody who sits.
class TRestaurantLevel {
public:
    virtual ~TRestaurantLevel();
    TRestaurantLevel(const TRestaurantLevel&) = delete;
    TRestaurantLevel& operator=(const TRestaurantLevel&) = delete;

    void Update(float dt); // seconds; 0: the game is paused and nothing changes
    bool Finished() const; // time is up, everybody has gone and all that flies has landed

    // Touches in the game's coordinates
    void         OnMouseMove(const OV51::TPoint& point);
    void         OnMouseDown(const OV51::TPoint& point);
    void         OnMouseUp();
    virtual void DropChain() = 0; // the heroine forgets what she was asked to do

    TWaitingLine&              GetLine() const { return *mLine; }
    const std::vector<TSeat*>& GetSeats() const { return mSeats; }

    // For developers
    void DrawTouchAreas();
    void ToggleTouchAreas() { mShowTouchAreas = !mShowTouchAreas; }
    void ForceFinish() { mForceFinish = true; }

    // For the tutorials
    void SetClockStopped(bool stopped) { mClockStopped = stopped; }
    void SetCustomersDenyDecreaseMood(bool deny); // also those in the line
    void SetCustomersDenyOrder(bool deny);
    void ForceNextCustomer(int count);

    void DirectorDecreaseMood();
    void ChangeCustomersMood(int delta, bool alsoWaiting);

    // The dish of the day: portions that guests have been promised
    bool CanChangeOrder() const { return mReserved < GetDishOfTheDayCount(); }
    bool ReserveDishOfTheDay(); // false: none is free
    void FreeDishOfTheDay();

protected:
    TRestaurantLevel();

    virtual void UpdateFloor(float dt) = 0;
    virtual void UpdateHighlights() = 0;
    virtual void FindTarget(const OV51::TPoint& point) = 0;
    virtual bool HasTarget() const = 0;
    virtual bool UseTarget() = 0; // false: there is nothing to do here
    virtual void DrawAreas() = 0;
    virtual bool IsWorkLeft() const = 0; // dirty dishes in the heroine's hands
    virtual void HighLightBin(bool on) = 0;
    virtual int  GetDishOfTheDayCount() const = 0;

    template <class Object>
    static bool IsFreeSeat(const Object* object) {
        const auto* seat = dynamic_cast<const TSeat*>(object);
        return seat && !seat->GetGuest();
    }

    template <class Action>
    void ForEachGuest(Action action) const { // who sits, or has left dishes
        for (const TSeat* seat : mSeats)
            if (TGuest* guest = seat->GetGuest()) action(*guest);
    }

    // One for each of the level's places. They come before all other objects: a tap reaches a table before what lies
    // behind it.
    template <class Table, class Objects>
    void AddSeats(Objects& objects, std::vector<Table*>& tables, TPlaceHolder& neighbours) {
        for (auto& table : MakeSeats<Table>(TUserData::GetInstance()->mLevelElem)) {
            tables.push_back(table.get());
            neighbours.AddPlace(table.get());
            mSeats.push_back(table.get());
            mLine->AddCustomerPlace(table.get());
            objects.insert(objects.begin(), std::move(table));
        }
    }

    TWaitingLine*       mLine = nullptr; // both are the floor's
    std::vector<TSeat*> mSeats;

private:
    enum ECursor { kNoCursor, kArrow, kClick, kOpen, kGrab };

    void ShowCursor(ECursor cursor);
    void UpdateCursor();
    void ShowGoals();
    bool HasGuests() const; // anywhere, and not only their dishes
    void ShowDishesLeft();

    OV51::TLuaBindings mLua;
    ECursor            mCursor = kNoCursor;
    int                mReserved = 0;
    bool               mGoalShown = false, mExpertShown = false;
    bool               mClockStopped = false;
    bool               mShowTouchAreas = false;
    bool               mForceFinish = false;
};

// One whose objects are all of one kind, the family's own.
template <class Object>
class TLevelOf : public TRestaurantLevel {
protected:
    bool HasTarget() const override { return mTarget != nullptr; }

    template <class Table, class Window>
    static Object* FindBubble(const std::vector<Table*>& tables, Window* window, const OV51::TPoint& point) {
        if (window->HitBubble(point)) return window;
        const auto table =
            std::find_if(tables.begin(), tables.end(), [&](Table* each) { return each->HitBubble(point); });
        return table == tables.end() ? nullptr : *table;
    }

    Object* mTarget = nullptr;      // under the finger
    Object* mOrderTarget = nullptr; // the table or car window on which it was last
};
