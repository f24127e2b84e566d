#include "game/log_ride/lr_tutorial_manager.h"

void TLRTutorialManager::Report(std::initializer_list<eTutorial> steps) {
    TLRTutorialManager* manager = GetInstance();
    for (const eTutorial step : steps)
        if (manager) manager->Complete(step);
}

bool TLRTutorialManager::IsStep(std::initializer_list<eTutorial> steps) {
    const TLRTutorialManager* manager = GetInstance();
    return manager && std::find(steps.begin(), steps.end(), manager->mStep) != steps.end();
}

bool TLRTutorialManager::IsCookingFrozen() {
    const TLRTutorialManager* manager = GetInstance();
    return manager && manager->mNoCooking;
}

static bool IsLast(eTutorial step) { // of its lesson
    switch (step) {
    case kTutorialLrSandwichEnd:
    case kTutorialHhPastaEnd:
    case kTutorialSubEnd:
    case kTutorialTtToCustomer:
    case kTutorialGmToCustomer:
    case kTutorialCelebrityBonus:
    case kTutorialCoffeeHint:
    case kTutorialHolderHint:
    case kTutorialJukeboxHint:
    case kTutorialChiliHint:
    case kTutorialCustomerFemaleCelebrity3:
    case kTutorialCustomerMascot3:
    case kTutorialCustomerStudent3:
    case kTutorialCustomerCellguy3:
    case kTutorialCustomerBookworm3:
        return true;
    default:
        return false;
    }
}

void TLRTutorialManager::StartStep(eTutorial step) {
    mStep = step;
}

void TLRTutorialManager::Complete(eTutorial step) {
    if (mStep == kTutorialNone || step != mStep) return;
    StartStep(IsLast(step) ? kTutorialNone : eTutorial(step + 1));
}
