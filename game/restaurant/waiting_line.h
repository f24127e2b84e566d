#pragma once

#include "game/restaurant/guest_group.h"
#include "game/restaurant/timetable.h"

#include <memory>
#include <vector>

class TCar;

// Where guests come in. Groups arrive by the level's timetable behind all others, move up to the first place as it
// empties, and stay here until they sit or have lost their patience; the car that stands at the window is here too. It
// also takes the finger to the group that it wants.
//
//   <customers_queue num_places_in_queue="4" pos_x1="70" pos_y1="680" ...  "config/{world}/c_customers_queue.xml"
//                    off_between_customers_x="45" off_between_customers_y="30"
//                    pairs_x="80"/>               the middle of a pair; without it their first stands at the place
//
// TLRCustomerQueue and TPSCustomerQueue know the codes of the timetable and make the guests.
class TWaitingLine {
public:
    virtual ~TWaitingLine();
    TWaitingLine(const TWaitingLine&) = delete;
    TWaitingLine& operator=(const TWaitingLine&) = delete;

    void               AddCustomerPlace(TSeat* seat); // null: nothing
    void               ForceCustomer(int groups);     // the next ones come at once, as long as there is room
    bool               EmptyQueue() const;
    bool               HasCar() const { return mCar != nullptr; }
    int                GetLength() const { return int(mPlaces.size()); }
    const TGuestGroup* GetGroup(int place) const { return mPlaces[size_t(place)].group.get(); } // or null

    void PreloadGuests() const; // the pictures of all who will come

    // The finger; nothing while the game is paused
    bool CustomerGrabbed() const;
    bool CustomerOver() const;
    void OnMouseDown();
    void OnMouseMove(const OV51::TPoint& point);
    void OnMouseUp();
    void LetGo(); // whoever it holds; also then

    // To everybody here
    void JukeBoxIncMood();
    void ChangeCustomersMood(int points);
    void SetCustomersDenyDecreaseMood(bool deny);
    void SetCustomersDenyOrder(bool deny);
    void SetLockCustomers(bool lock, int places); // the groups on the first places
    void SetDenyPickup(bool deny) { mPickupDenied = deny; }

protected:
    explicit TWaitingLine(float firstDelay); // below 0: the first group's own time

    virtual std::unique_ptr<TGuest> CreateGuest(int type, const TTimetable::TEntry& entry) = 0;
    virtual std::unique_ptr<TCar>   CreateCar(const TTimetable::TEntry& entry) = 0;
    virtual int                     ConverCustomerType(int type) const = 0;
    virtual bool                    IsLineLocked() const = 0; // by a tutorial: nobody comes

    void  UpdateLine(float dt);
    bool  HitLine(const OV51::TPoint& point);
    void  DrawLineTouchAreas() const;
    TCar* GetWaitingCar() const { return mCar.get(); }

private:
    struct TPlace {
        OV51::TVec2                  position;
        float                        scale;
        std::unique_ptr<TGuestGroup> group;
    };

    bool AddCustomer(float dt);
    void AddCar(float dt);
    void UpdateCustomers(float dt);
    void SpreadNoise();
    void Move(size_t from, size_t to);
    template <class Action>
    void ForEachGuest(Action action); // of those who have not begun to leave

    std::vector<TPlace>   mPlaces;
    std::vector<TSeat*>   mSeats;
    TTimetable            mGuests, mCars;
    std::unique_ptr<TCar> mCar;
    bool                  mPickupDenied = false;
};
