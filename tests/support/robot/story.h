#pragma once

#include "tests/support/robot/evening.h"

// An evening of the story with all that led to it. It is copied between processes as it stands.
struct TStoryEvening {
    int  level = 0;
    int  tries = 0;        // until its goal was reached; 0: it never was
    char bought[160] = ""; // in the shop before it
    int  cashLeft = 0;
    int  portions = 0;                    // of the dish of the day, won before the first try
    int  score = 0, lost = 0, served = 0; // of the first try
    int  goal = 0, expertGoal = 0;
};

constexpr int kMostTries = 5; // then the story goes on

struct TStoryOptions {
    int       firstLevel = 1, lastLevel = 30; // each world begins with nothing, and so may a story
    EShopping shopping = kBuysNothing;
    unsigned  chance = 1;
    bool      talks = false;
    bool      asExpert = false;
};

// A new player goes from one evening to the next, through the shops and the minigames between them. What is lost is played
// again, with another minigame before it.
void PlayStory(const std::string& bundle, const TRobot::TSkill& skill, const TStoryOptions& options,
               const std::function<void(const TStoryEvening&)>& tell);

// Prints a line for each evening of so many stories, which are played at the same time in processes of their own.
void PrintStories(const std::string& bundle, const TRobot::TSkill& skill, const TStoryOptions& options,
                  int stories);
