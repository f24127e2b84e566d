#pragma once

#include "engine/core/rect.h"
#include "engine/core/vector.h"
#include "game/restaurant/restaurant_level.h"

#include <memory>
#include <vector>

// A restaurant as somebody sees it who plays: what can be tapped, who wants what, and how it is made. Both families count
// their food differently; here every order, hand and plate is a list of foods, numbers of the family's own. Nothing is
// changed through this: who plays touches the screen.
class TRestaurantView {
public:
    static std::unique_ptr<TRestaurantView> Make() { // of the level that runs; null: none does
        auto view = MakePirateShip();
        return view ? std::move(view) : MakeLogRide();
    }

    struct TThing { // that Quilla goes to
        const void*  object = nullptr;
        OV51::TVec2  place;            // on the screen, about
        OV51::TPoint cell;             // where she stands then
        bool         byFinger = false; // it is pressed from afar, and she stays
        bool         endless = false;  // it is there for everybody

        explicit operator bool() const { return object != nullptr; }
        bool     operator==(const TThing& other) const { return object == other.object; }
    };
    using TThings = std::vector<TThing>;
    using TFoods = std::vector<int>;

    struct TStock { // food that lies somewhere
        TThing thing;
        int    food = 0;
        bool   ready = true; // else it is being made
    };
    struct TWish { // of a guest at a table, or in the car
        TThing thing;
        TFoods foods; // in the order in which they are put together
        int    mood = 10;
    };

    struct TDish { // that stands ready as a whole
        TThing thing;
        TFoods foods;
        int    portions = 0;
    };

    virtual ~TRestaurantView() = default;

    const std::vector<TSeat*>& GetSeats() const { return mLevel.GetSeats(); }
    TWaitingLine&              GetLine() const { return mLevel.GetLine(); }
    virtual bool IsReached(const TThing& thing, const OV51::TPoint& point) const = 0; // by a tap there

    virtual TThing              GetThing(const TSeat& seat) const = 0;
    virtual std::vector<TWish>  GetWishes() const = 0;
    virtual std::vector<TStock> GetStock() const = 0;
    virtual TDish               GetDishOfTheDay() const { return {}; } // if it has several foods
    // What to tap one after another so that one more is made, without what is already spoken for; empty: not now
    virtual TThings GetPreparation(int food, const TThings& taken) const = 0;
    virtual TFoods  GetMenu(int code) const = 0; // what the levels' timetables mean by that order
    virtual bool    StandsInTheWay(const TStock& stock, int food) const = 0; // it is where that would be made
    virtual TThings GetRequests() const = 0; // stations that want attention now
    virtual TThings GetSpoilt() const = 0;   // burnt food that blocks a station
    virtual TThing  GetBin() const = 0;

    virtual TThing GetCoffee() const = 0;                                // a cup that is ready, or none
    virtual TThing GetSpice(const TFoods& /*dish*/) const { return {}; } // that would go onto it now
    virtual TThing GetHelp() const { return {}; }    // an apprentice who can be called now
    virtual TThing GetJukebox() const { return {}; } // that can play now

    virtual int                 CountTasks() const = 0; // that Quilla still has to do
    virtual std::vector<TFoods> GetHands() const = 0; // two; what is no food for a guest is a negative number
    virtual TThing GetUse(int hand, const TThings& taken) const = 0; // where that can be put in; or none

protected:
    explicit TRestaurantView(const TRestaurantLevel& level)
        : mLevel(level) {}

    static bool Has(const TThings& things, const TThing& thing) {
        return std::find(things.begin(), things.end(), thing) != things.end();
    }

private:
    static std::unique_ptr<TRestaurantView> MakePirateShip();
    static std::unique_ptr<TRestaurantView> MakeLogRide();

    const TRestaurantLevel& mLevel;
};
