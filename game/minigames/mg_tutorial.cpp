/*
 * Leads the player through a lesson, one step at a time. mStep points into mSteps, and a step
 * waits until it is resumed, counts down its delay, shows its hint, and ends by a skip, its timer
 * or a call from the game. How far it has come decides whether the clock and the objects are
 * locked. Steps use themselves up as they run, so Reset must load them again.
 */
#include "game/minigames/mg_tutorial.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "game/data/str_utils.h"
#include "game/data/xml_values.h"
#include "game/minigames/mg_tutorial_panel.h"
#include "game/progress/data_container.h"
#include "game/progress/metrics.h"

using namespace OV51;

void FillTags(TagTable<TZVMgTutorial::eLockCondition>* table) {
    // Locks compares these values, so their order must be never, show, delay, wait, from the
    // weakest to the strongest.
    table->registerTag(TZVMgTutorial::kLockNever, "never");
    table->registerTag(TZVMgTutorial::kLockShow, "show");
    table->registerTag(TZVMgTutorial::kLockDelay, "delay");
    table->registerTag(TZVMgTutorial::kLockWait, "wait");
}

TZVMgTutorial::TZVMgTutorial(const TMinigame& game)
    : mGame(game)
    , mLua(TPlatform::GetInstance()->GetScript()) {
    LoadInfo();
    mLua.Member("MgSkipTutorialStep", this, &TZVMgTutorial::SkipStep);
    mLua.Member("MgSkipTutorial", this, &TZVMgTutorial::SkipAll);
}

void TZVMgTutorial::LoadInfo() {
    // Steps stand in the order of the game's list, not of the file. A name unknown to the list is
    // ignored, and a step the file lacks keeps its defaults.
    mSteps.assign(mGame.lessonSteps.size(), {});
    const TiXmlElement* root = FindConfig("config/" + mGame.GetFile("tutorial.xml"));
    const str           prefix = XmlAttribute(root, "string_table_prefix");
    for (const TiXmlElement* step = XmlChild(root, "step"); step; step = step->NextSiblingElement("step")) {
        const str  name = XmlAttribute(step, "name");
        const auto found = std::find(mGame.lessonSteps.begin(), mGame.lessonSteps.end(), name);
        if (found != mGame.lessonSteps.end())
            mSteps[size_t(found - mGame.lessonSteps.begin())].load(step, prefix);
    }
}

void TZVMgTutorial::sStepInfo::load(const TiXmlElement* element, const str& textPrefix) {
    const auto readPoint = [&](const char* name) {
        return strUtils::strToPoint(XmlAttribute(element, name), {});
    };
    const auto readLock = [&](const char* name) {
        return Tags<eLockCondition>::getValue(XmlAttribute(element, name));
    };
    *this = {};
    delay = XmlFloat(element, "delay");
    // Such a step counts as resumed from the start and needs no call to Resume.
    resumed = XmlInt(element, "auto_start") != 0;
    skipButton = XmlInt(element, "skip_button") != 0;
    skipTimer = XmlFloat(element, "skip_timer");
    hintPosition = readPoint("hint_position");
    // With the prefix "fp_", a step named "intro" shows the text "fp_intro".
    text = TPlatform::GetInstance()->GetStringTable()->GetString(textPrefix + XmlAttribute(element, "name"));
    const str direction = XmlAttribute(element, "arrow_direction");
    // Without an arrow its position and direction are not read, and StartStep doesn't point.
    hasArrow = !direction.empty() && direction != "none";
    if (hasArrow) {
        arrowPosition = readPoint("arrow_position");
        arrowDirection = Tags<eDirection>::getValue(direction);
    }
    lockTimer = readLock("lock_timer");
    lockObjects = readLock("lock_objects");
}

// The way through the steps

void TZVMgTutorial::Update(float dt) {
    if (!IsRunning()) return;
    sStepInfo& step = mSteps[mStep];
    if (!step.shown) {
        // A delay of 0.5 with ticks of 0.2 leaves 0.3, 0.1, then -0.1, and the hint comes in the
        // third frame. Its time on the screen counts from the next.
        step.delay -= dt;
        if (step.delay <= 0) StartStep();
        return;
    }
    step.timeShown += dt;
    // A skipTimer of 0 means that the step doesn't end by itself.
    if (step.skipTimer > 0 && step.timeShown >= step.skipTimer) SkipStep(false);
}

void TZVMgTutorial::StartStep() {
    sStepInfo& step = mSteps[mStep];
    // Set before the panel is asked for, so that a lesson without a panel still goes on and locks
    // as it should.
    step.shown = true;
    if (!mPanel) return;
    mPanel->ShowHint(step.hintPosition, step.text, step.skipButton);
    if (step.hasArrow)
        mPanel->PointAt({float(step.arrowPosition.x), float(step.arrowPosition.y)}, step.arrowDirection);
}

void TZVMgTutorial::SkipStep(bool skipped) {
    if (IsOver()) return;
    if (mPanel) mPanel->HideHint();
    // Must come before mStep moves on, as the metrics read the current step.
    WriteStepMetrics(skipped);
    ++mStep;
}

void TZVMgTutorial::SkipAll(bool skipped) {
    if (IsOver()) return;
    if (mPanel) mPanel->HideHint();
    if (skipped) {
        WriteStepMetrics(true);
        // Who skips the first lesson goes away with a serving all the same. The other games have keys of their own, and
        // this one means nothing to them.
        const str       key = kFlipThePlate.GetKey("curr_subs");
        cDataContainer* blackboard = cDataContainer::GetInstance();
        // At least one serving: 0 becomes 1, but 3 stays 3.
        blackboard->SetInt(key, std::max(blackboard->GetInt(key, 0), 1));
    }
    // Past the last step means that the lesson is over; the remaining steps are passed without
    // metrics.
    mStep = mSteps.size();
}

void TZVMgTutorial::Reset() {
    if (mPanel) mPanel->HideHint();
    mStep = 0;
    // Running steps have counted down their delays and gathered clicks and time; loading gives
    // them back their first values.
    LoadInfo();
}

void TZVMgTutorial::Resume() {
    if (!IsOver()) mSteps[mStep].resumed = true;
}

void TZVMgTutorial::ResumeIf(int step) {
    // A call for a step that is not current is dropped, not remembered, so the caller must repeat
    // it or come at the right time.
    if (step == GetStep()) Resume();
}

// What the player may do meanwhile

bool TZVMgTutorial::sStepInfo::Locks(eLockCondition condition) const {
    // The further the step, the weaker the condition that suffices. "delay" is free while the step
    // waits, and locks from its resuming until its end; "show" locks only with the hint on the
    // screen.
    return condition >= (shown ? kLockShow : resumed ? kLockDelay : kLockWait);
}

bool TZVMgTutorial::LockedTimer() const {
    // IsOver comes first because mStep then points past the last step.
    return !IsOver() && mSteps[mStep].Locks(mSteps[mStep].lockTimer);
}

bool TZVMgTutorial::LockedObjects() const {
    return !IsOver() && mSteps[mStep].Locks(mSteps[mStep].lockObjects);
}

void TZVMgTutorial::AddClick() {
    if (!IsOver() && mSteps[mStep].shown) ++mSteps[mStep].clicks;
}

void TZVMgTutorial::WriteStepMetrics(bool skipped) const {
    const sStepInfo& step = mSteps[mStep];
    // The same test as in Update: it tells a step that ran out of time from one that a click
    // ended.
    const bool       byItself = step.skipTimer > 0 && step.timeShown >= step.skipTimer;
    const int        rightClicks = skipped || byItself ? 0 : 1; // the one that ended it
    // Steps count from 1 and time is in milliseconds. After 2.5 seconds and 4 clicks, the last of
    // which ended the step, 2500 and 3 are reported.
    TMetrics::TutorialTextExit(GetStep() + 1, skipped, int(step.timeShown * 1000), step.clicks - rightClicks);
}
