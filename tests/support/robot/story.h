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

// A new player goes from one evening to the next, through the shops and the minigames between them. What is lost is played
// again, with another minigame before it.
void PlayStory(const std::string& bundle, int lastLevel, const TRobot::TSkill& skill, EShopping shopping,
               unsigned chance, const std::function<void(const TStoryEvening&)>& tell);

// Prints a line for each evening of so many stories, which are played at the same time in processes of their own.
void PrintStories(const std::string& bundle, int lastLevel, const TRobot::TSkill& skill, EShopping shopping,
                  int stories, unsigned chance);
