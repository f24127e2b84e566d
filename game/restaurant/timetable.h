#pragma once

#include <array>
#include <vector>

class TiXmlElement;

// Who comes when. A level's element has lines of entries; those of lines 1 to 6 are guests and make one sequence, line 7 is
// the cars'. Both run in the order of abs_time, equal ones in the order of the file. An entry's time begins when the one
// before it has come, so that a full line delays all who follow.
//
//   <line1>
//     <customer1 abs_time="5" time="3" count="2" type="1" color="1" order_1="5"/>        opens a pair ...
//     <customer2 abs_time="6" color="2" order_1="14" order_4="17" order_5="1"/>          ... whose second guest this is
//   </line1>
//
//   type                 0 to 5, of a whole group: each world has guests of its own for them (ConverCustomerType)
//   color, bonus         an eCustomerColor; the eBonus that a celebrity or a charmer brings
//   order_1 to order_3   what a guest eats: the first of them that the world has. Codes count the world's menu from 1 on
//                        (game/log_ride/lr_menu.cpp, TPSCustomerQueue::GetItemOfCode).
//   order_4              what he takes instead while there is some: the dish of the day
//   order_5              1: he may want a dessert
// All five together are what a car orders.
class TTimetable {
public:
    static constexpr int kLines = 7, kCarLine = 7, kMostEntries = 100;

    struct TEntry {
        int                type = 0, color = 0, count = 1; // as the file says; color 0: nobody, save for cars
        std::array<int, 5> orders{};                       // codes
        int                bonus = 0;
        float              time = 0, absTime = 0;
    };

    void LoadGuests(const TiXmlElement* level);
    void LoadCars(const TiXmlElement* level);

    const std::vector<TEntry>& GetEntries() const { return mEntries; }

    bool   IsOver() const { return mNext == mEntries.size(); }
    void   SetDelay(float seconds) { mDelay = seconds; } // of the next one
    bool   Advance(float dt); // true: the next one is due, and stays so until it is taken
    TEntry Take();
    int GetGroupSize() const; // of the group that the next one opens: 1 or 2, and never more than still come

private:
    void LoadLine(const TiXmlElement* level, int line);
    void Begin();

    std::vector<TEntry> mEntries;
    size_t              mNext = 0;
    float               mDelay = 0;
};
