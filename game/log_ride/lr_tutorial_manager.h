#pragma once

#include "engine/core/singleton.h"
#include "engine/script/lua_bindings.h"
#include "game/log_ride/lr_tutorial_desc.h"
#include "game/log_ride/lr_tutorial_steps.h"

#include <array>

class TLRTutorialPanel;

// The lessons of a level: chains of steps, each of which says something, leaves open only what it is about, and ends
// when that has been done. The level's objects do not know the lessons: they report what happens, and the table of the
// steps says which of them that ends. The level owns and updates it.
//
// Who has heard a lesson to its end, or has skipped it, does not get it again; and a step at which the player taps
// in vain for long ends its lesson, so that no level stays locked.
//
// Lua: LR_SkipTutorialStep() and LR_SkipTutorial().
class TLRTutorialManager : public Singleton<TLRTutorialManager> {
public:
    TLRTutorialManager();

    // For the objects; all is quiet where there is no tutorial
    static void Report(eLessonEvent event);
    static bool TakesCare(eLessonCare care); // the running step does
    static bool IsCookingFrozen();
    static bool IsFoodNeeded(); // the player could not get another one

    eTutorial GetCurrentStep() const { return mStep; }
    bool      IsNoCooking() const { return mNoCooking; }

    static eTutorial FindLesson(int level); // the first step of the one that it begins with; or none

    // For the level and its screen
    void SetPanel(TLRTutorialPanel* panel); // the level's lesson begins with the next update; null: none
    void Update(float dt);
    void SkipTutorial(); // and leaves everything open

    void StartStep(eTutorial step);
    void Complete(eTutorial step); // what it waits for has happened

private:
    void StartTutorial(int level);
    void LoadSteps(const TiXmlElement* parent);
    bool StartLesson(eTutorial first); // false: the player knows it
    bool StartContextTutorial();       // about a machine that is new here
    void SetupPanel();
    void SetupLock();
    void FinishLesson();
    void SkipStep() { Complete(mStep); }
    void SkipTutorialLua();

    TLRTutorialPanel*                         mPanel = nullptr; // the screen's
    eTutorial                                 mStep = kTutorialNone;
    eTutorial                                 mLesson = kTutorialNone; // its first step
    float                                     mTimeInStep = 0;
    bool                                      mNoCooking = false;
    bool                                      mLevelBegins = false;
    std::array<sPanelDesc, kTutorialNone + 1> mPanels; // the last one is what no step shows
    std::array<sLockDesc, kTutorialNone + 1>  mLocks;
    OV51::TLuaBindings                        mLua;
};
