#pragma once

#include "engine/core/str.h"
#include "game/data/enums.h"

#include <vector>

class TAudioManager;
class TiXmlElement;

// What tells the four minigames apart before any rule of theirs: how they are called in scripts, files and on the
// blackboard, and where their lesson is. Everything that all of them have is made of these.
struct TMinigame {
    const char* folder;   // "minigame_hog": of its scripts, configuration, pictures and sounds
    const char* name;     // "hog": its windows and its scripts begin so, and its keys on the blackboard
    const char* luaName;  // "Hog": HogSkip(), HideHogStartPanel()
    const char* textName; // "hog": the keys of its texts hold it, "mg_hog_go" and "hog_msg_start"

    void (TAudioManager::*playMusic)();
    bool hasBackground; // "{world}/background" fills the screen behind everything
    int  timerLayer;

    // The lesson, of the story alone
    eWorld                   lessonWorld;
    int                      lessonLevel; // in its world
    std::vector<const char*> lessonSteps;
    bool                     hasIntro;           // its first step comes before the countdown
    int                      servingsStep;       // begins when the first serving stands on the counter
    bool                     lessonPays = false; // with one serving at least, also to those who skip it

    OV51::str GetKey(const char* value) const; // "hog_mg_time" on the blackboard
    OV51::str GetFile(const char* name) const; // "minigame_hog/heart": a picture; after "config/" a file
    OV51::str GetSound(const char* name) const;
    OV51::str GetMessage(const char* name) const; // "msg_start": what the level's board says

    int  GetServings() const;  // won in the present play
    bool IsLessonNext() const; // the level that comes next has it

    // Of the level that comes next: the file for its world and number, or "level_default.xml". Null: neither is there.
    const TiXmlElement* FindLevel() const;
};

extern const TMinigame kFlipThePlate, kHiddenObjects, kStacker, kUpInTheAir;
