/*
 * Runs at most one lesson at a time, as a walk through consecutive values of eTutorial. Update()
 * starts the level's lesson once and then watches the time; objects call Report(), and both ways
 * lead to Complete(), which starts the next step or closes the lesson and looks for a machine to
 * explain. StartStep() brings the hint panel and the level's locks in line with mStep. The
 * descriptions come from the tutorials' file, first the general steps and later those of the
 * current world.
 */
#include "game/log_ride/lr_tutorial_manager.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/script/bind.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_tutorial_panel.h"
#include "game/progress/data_container.h"
#include "game/progress/metrics.h"
#include "game/progress/user_data.h"
#include "game/restaurant/lesson.h"
#include "game/restaurant/new_machines.h"

using namespace OV51;

// The lessons that levels begin with
static constexpr struct {
    // A level may stand here twice. StartTutorial() tries its rows in order, so on level 32 the
    // second lesson gets its turn once the first can't start; FindLesson() returns only the first
    // row.
    int       level;
    eTutorial first;
} kLessons[] = {
    {11, kTutorialLrSoupBegin},
    {12, kTutorialCelebritySit},
    {18, kTutorialCustomerFemaleCelebrity1},
    {21, kTutorialHhEyesBegin},
    {22, kTutorialCustomerMascot1},
    {32, kTutorialSubHamBegin}, // the story's end stands in the place of 31
    {32, kTutorialCustomerCellguy1},
    {36, kTutorialCustomerStudent1},
    {41, kTutorialTtBegin},
    {42, kTutorialCustomerBookworm1},
    {51, kTutorialGmBegin},
};

static constexpr struct {
    // The order is the priority: if several machines are new, the upper one is explained first.
    EMachine  machine;
    eTutorial step;
} kMachineHints[] = {
    {kMachineCoffee, kTutorialCoffeeHint},
    {kMachineJukebox, kTutorialJukeboxHint},
    {kMachineChili, kTutorialChiliHint},
    {kMachineWarmer, kTutorialHolderHint},
};

// How many groups come at once for a step, whatever the timetable says
static int GetInvited(eTutorial step) {
    switch (step) {
    // Two groups, because this step and the one after it each wait for guests to sit down.
    case kTutorialCelebritySit:
        return 2;
    case kTutorialLrSoupBegin:
    case kTutorialLrSandwichBegin:
    case kTutorialHhEyesBegin:
    case kTutorialHhPastaBegin:
    case kTutorialSubHamBegin:
    case kTutorialSubBegin:
    case kTutorialTtBegin:
    case kTutorialGmBegin:
    case kTutorialCustomerFemaleCelebrity1:
    case kTutorialCustomerMascot1:
    case kTutorialCustomerStudent1:
    case kTutorialCustomerCellguy1:
    case kTutorialCustomerBookworm1:
        return 1;
    default:
        return 0;
    }
}

// Complete() goes on to the next number unless the step is listed here. The end of the soup steps
// is missing on purpose of the chain: kTutorialLrSoupPutOrder (9) leads straight to
// kTutorialLrSandwichBegin (10), and both parts count as one lesson.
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

// A lesson is remembered under the tag of its first step, such as "lesson_lr_soup_begin", so
// renaming that tag makes players hear it again.
static str GetKnownKey(eTutorial lesson) {
    TagTable<eTutorial> tags;
    FillTags(&tags);
    return "lesson_" + tags.getTag(lesson);
}

static void SetKnown(eTutorial lesson) {
    // Machine hints are not kept under a lesson key; StartContextTutorial() asks IsMachineNew()
    // about them.
    for (const auto& [machine, hint] : kMachineHints)
        if (hint == lesson) return SetMachineExplained(machine);
    cDataContainer::GetInstance()->SetInt(GetKnownKey(lesson), 1);
}

static int CountClicks() { // that did not complete the step
    return cDataContainer::GetInstance()->GetInt("wrong_clicks", 0) - 1;
}

static void SetCounting(bool count) {
    cDataContainer::GetInstance()->SetInt("count_wrong_clicks", count);
}

TLRTutorialManager::TLRTutorialManager()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("LR_SkipTutorial", this, &TLRTutorialManager::SkipTutorialLua);
    mLua.Member("LR_SkipTutorialStep", this, &TLRTutorialManager::SkipStep);
    LoadSteps(FindConfig("config/levels/version1/tutorial2.xml"));
}

// May run again over steps that are already loaded. A step that no element names keeps its
// defaults: no hint and everything locked.
void TLRTutorialManager::LoadSteps(const TiXmlElement* parent) {
    TagTable<eTutorial> tags;
    FillTags(&tags);
    for (const TiXmlElement* step = XmlChild(parent, "step"); step; step = step->NextSiblingElement("step")) {
        const str name = XmlAttribute(step, "name");
        if (!tags.hasTag(name)) continue;
        mPanels[tags.getValue(name)].load(step);
        mLocks[tags.getValue(name)].load(step);
    }
}

// For the objects

void TLRTutorialManager::Report(eLessonEvent event) {
    TLRTutorialManager* manager = GetInstance();
    // One report ends one step at most. Two steps in a row that wait for the same event need two
    // reports.
    if (manager && IsEndOf(event, manager->mStep)) manager->Complete(manager->mStep);
}

bool TLRTutorialManager::TakesCare(eLessonCare care) {
    const TLRTutorialManager* manager = GetInstance();
    return manager && IsCareOf(care, manager->mStep);
}

bool TLRTutorialManager::IsCookingFrozen() {
    const TLRTutorialManager* manager = GetInstance();
    return manager && manager->mNoCooking;
}

bool TLRTutorialManager::IsFoodNeeded() {
    const TLRTutorialManager* manager = GetInstance();
    // Without the check for kTutorialNone the spare entry of mLocks, whose lockAll is true by
    // default, would make food needed when no lesson runs.
    return manager && manager->mStep != kTutorialNone && manager->mLocks[manager->mStep].lockAll;
}

// Lessons

eTutorial TLRTutorialManager::FindLesson(int level) {
    const auto lesson = std::find_if(std::begin(kLessons), std::end(kLessons),
                                     [level](const auto& each) { return each.level == level; });
    return lesson == std::end(kLessons) ? kTutorialNone : lesson->first;
}

void TLRTutorialManager::SetPanel(TLRTutorialPanel* panel) {
    mPanel = panel;
    mLevelBegins = true;
}

void TLRTutorialManager::StartTutorial(int level) {
    TUserData* progress = TUserData::GetInstance();
    if (progress->mGameMode != TUserData::kStory || !mPanel) return;
    // -1 stands until a lesson starts, which sets 0; skipping from Lua sets 1.
    progress->GetBlock().tutorialState = -1;
    for (const auto& lesson : kLessons)
        if (lesson.level == level && StartLesson(lesson.first)) return;
    StartContextTutorial();
}

bool TLRTutorialManager::StartLesson(eTutorial first) {
    // hideAll on the first step also means that the file has not described the lesson, so it is
    // passed over.
    if (mPanels[first].hideAll || cDataContainer::GetInstance()->GetInt(GetKnownKey(first), 0)) return false;
    TUserData::GetInstance()->GetBlock().tutorialState = 0;
    mLesson = first;
    StartStep(first);
    return true;
}

bool TLRTutorialManager::StartContextTutorial() {
    // The world's own steps must be loaded before StartLesson() looks at the panels of the hints.
    LoadSteps(XmlChild(FindConfig("config/levels/version1/tutorial2.xml", "tutorials"),
                       str::getFormatted("world_%d", TUserData::GetInstance()->mWorld)));
    // Stops at the first hint that starts, so the others wait until this one is finished.
    return std::any_of(std::begin(kMachineHints), std::end(kMachineHints), [this](const auto& hint) {
        return IsMachineNew(hint.machine) && StartLesson(hint.step);
    });
}

void TLRTutorialManager::StartStep(eTutorial step) {
    mStep = step;
    mTimeInStep = 0;
    // SetupLock() uses the level without asking whether it exists, so it may only be called inside
    // this check.
    if (TLRLevel* level = TLRLevel::GetInstance()) {
        if (const int groups = GetInvited(step)) level->ForceNextCustomer(groups);
        SetupPanel();
        SetupLock();
    }
    // Clicks are counted for each step anew, since Complete() and SkipTutorialLua() report them by
    // step.
    cDataContainer::GetInstance()->SetInt("wrong_clicks", 0);
    SetCounting(true);
}

void TLRTutorialManager::SetupPanel() {
    if (!mPanel) return;
    const sPanelDesc& panel = mPanels[mStep];
    // The old hint goes even if the new step shows none.
    mPanel->HideHint();
    if (panel.hideAll) return;
    mPanel->ShowHint(panel.hintPos, panel.text, panel.skipButton);
    if (panel.hasArrow)
        mPanel->PointAt({float(panel.arrowPos.x), float(panel.arrowPos.y)}, panel.arrowDirection);
}

void TLRTutorialManager::SetupLock() {
    TLRLevel&        level = *TLRLevel::GetInstance();
    const sLockDesc& open = mLocks[mStep];
    // Set before the early return, so that a step without locks also ends the freeze of the step
    // before.
    mNoCooking = open.lockAll && open.noCooking;
    if (!open.lockAll) {
        level.UnlockAll();
        return;
    }
    // Everything is closed first and then opened piece by piece, so nothing stays open from the
    // previous step.
    level.LockAll();
    for (size_t i = 0; i < open.places.size(); ++i)
        if (open.places[i] != sLockDesc::kPlaceLocked)
            level.UnlockPlace(unsigned(i), open.places[i] == sLockDesc::kPlaceOpenIfEmpty,
                              open.places[i] == sLockDesc::kPlaceOpenIfTaken);
    if (open.carPlace) level.UnlockObjectID(kObjectCarPlace, 0);
    if (open.mood) level.SetCustomersDenyDecreaseMood(false);
    if (open.order) level.SetCustomersDenyOrder(false);
    if (open.pickup) level.SetDenyCustomersPickup(false);
    if (open.source != kProductNone) level.UnlockSource(open.source);
    if (open.station != kProductNone) level.UnlockStation(open.station);
    if (open.object != kObjectNone) level.UnlockObjectID(open.object, open.objectNumber);
    level.UnlockObjectID(kObjectTrashbin, 0); // dirty dishes must not be in the way
}

void TLRTutorialManager::Complete(eTutorial step) {
    // A call for a step that is no longer the running one is ignored.
    if (mStep == kTutorialNone || step != mStep) return;
    // Steps without a hint are not reported. The time goes out in milliseconds: 7.25 seconds
    // become 7250.
    if (!mPanels[step].hideAll) TMetrics::TutorialTextExit(step, 0, int(mTimeInStep * 1000), CountClicks());
    if (!IsLast(step)) {
        StartStep(eTutorial(step + 1));
        return;
    }
    FinishLesson();
    // Has to come after FinishLesson(), which would otherwise clear the hint that was just
    // started.
    StartContextTutorial();
}

void TLRTutorialManager::FinishLesson() {
    // Must precede SkipTutorial(), which forgets mLesson.
    if (mLesson != kTutorialNone) SetKnown(mLesson);
    SkipTutorial();
}

// Does not mark the lesson as known. Called by itself, as for a hopeless step, it leaves the
// lesson free to start another time.
void TLRTutorialManager::SkipTutorial() {
    mStep = mLesson = kTutorialNone;
    mNoCooking = false;
    if (mPanel) mPanel->HideHint();
    if (TLRLevel* level = TLRLevel::GetInstance()) level->UnlockAll();
    SetCounting(false);
}

void TLRTutorialManager::SkipTutorialLua() {
    if (mStep == kTutorialNone) return;
    // Reported while mStep and its time are still there. Unlike Complete(), this way marks the
    // whole lesson as known and does not go on to a machine hint.
    TMetrics::TutorialTextExit(mStep, 1, int(mTimeInStep * 1000), CountClicks());
    TUserData::GetInstance()->GetBlock().tutorialState = 1;
    FinishLesson();
}

void TLRTutorialManager::Update(float dt) {
    // The flag is cleared before the start, so a level gets one attempt, even if no lesson begins.
    if (std::exchange(mLevelBegins, false)) StartTutorial(TUserData::GetInstance()->GetCurrLevelNum());
    if (mStep == kTutorialNone) return;
    const sPanelDesc& panel = mPanels[mStep];
    mTimeInStep += dt;
    // With skip_timer="7" the step completes at the first update that brings its time to 7 seconds
    // or more. Only steps that are not ended this way are tested for being hopeless.
    if (!panel.hideAll && panel.skipTimer > 0 && mTimeInStep >= panel.skipTimer)
        Complete(mStep);
    else if (IsStepHopeless(mTimeInStep))
        SkipTutorial();
}
