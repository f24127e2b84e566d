#pragma once

#include "game/data/singleton.h"
#include "game/log_ride/lr_tutorial_steps.h"

#include <initializer_list>

// Which lesson is running. The level's objects do not know the lessons: whenever something happens that one may wait for,
// they report every step that it could complete, and only the running one counts.
class TLRTutorialManager : public Singleton<TLRTutorialManager> {
public:
    // For the objects; all is quiet where there is no tutorial
    static void Report(std::initializer_list<eTutorial> steps);
    static bool IsStep(std::initializer_list<eTutorial> steps); // one of these is running
    static bool IsCookingFrozen();

    eTutorial GetCurrentStep() const { return mStep; }
    bool      IsNoCooking() const { return mNoCooking; }

    void StartStep(eTutorial step);
    void Complete(eTutorial step); // what it waits for has happened

private:
    eTutorial mStep = kTutorialNone;
    bool      mNoCooking = false;
};
