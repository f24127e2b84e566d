#pragma once

#include "tests/support/robot/robot.h"

struct TPurchases { // of one visit to the shop
    std::string names = {};
    int         cashLeft = 0;
};

// How an evening went
struct TEvening {
    bool   finished = false; // the board after the level came
    int    score = 0, goal = 0, expertGoal = 0;
    int    lost = 0, served = 0, burnt = 0;
    double seconds = 0, longestEmpty = 0; // the longest time without anybody, while the restaurant was open
    TPurchases shopping = {};             // before it
};

// How a player has bought in all the shops before an evening, who has just reached each goal
enum EShopping { kBuysNothing, kBuysCheapest, kBuysSpeed };

void OwnMachines(
    int level); // whoever begins that evening has bought them: coffee, warmer, jukebox, chili, second places
void CreateRobotUser(TGameDriver& game); // once the menu is there; he stays for all that follows

void ChooseLevel(TGameDriver& game, int level); // 51: the gold mine's first

// Starts a level. Before its floor is built, `prepare` may change what the player owns.
void OpenLevel(TGameDriver& game, int level, const std::function<void()>& prepare = nullptr);

void SkipLessons(TGameDriver& game); // those of a level, if it has any

struct TEveningOptions {
    bool        talks = false;
    unsigned    chance = 1;  // another one: other mistakes
    int         seconds = 0; // the restaurant closes after so many; 0: as the level says
    EShopping   shopping = kBuysNothing;
    std::string film = {}; // a folder for a picture of each second
};

// A new player's evening, from the board before it to the one after it
TEvening PlayEvening(const std::string& bundle, int level, const TRobot::TSkill& skill,
                     const TEveningOptions& options = {});

// The same in a game that runs, from the board before it
TEvening PlayEvening(TGameDriver& game, int level, const TRobot::TSkill& skill,
                     const TEveningOptions& options = {});

TPurchases VisitShop(EShopping shopping); // before the current level

bool OpenEvening(TGameDriver& game, int level, EShopping shopping = kBuysNothing,
                 TPurchases* shopped = nullptr);   // up to the board before it; false: it does not come
bool OpenRestaurant(TGameDriver& game, int level); // the same for whoever plays on
