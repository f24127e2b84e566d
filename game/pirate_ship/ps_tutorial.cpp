/*
 * Runs a lesson as a row of frames, each waiting for a question, a time or both. Process asks the
 * current frame once per call and moves forward, back or gives up; GoTo resets the clock, the wait
 * and the wrong clicks for the frame it enters. Do runs the action lists against the current
 * level. The destructor lifts the restrictions, so a lesson may be left at any frame.
 */
#include "game/pirate_ship/ps_tutorial.h"

#include "engine/files/xml.h"
#include "game/data/xml_values.h"
#include "game/pirate_ship/ps_level.h"
#include "game/progress/data_container.h"
#include "game/progress/metrics.h"

using namespace OV51;

// Whoever has not done in that time what a frame asks for is better off without it.
static constexpr float kPatience = 120;

static void CountClicks(bool count) {
    cDataContainer::GetInstance()->SetInt("count_wrong_clicks", count);
}

static void OpenEverything(TPSLevel& level) {
    level.SetLockAll(false);
    level.SetLockCustomersInQueue(false, 64);
    level.SetCustomersDenyDecreaseMood(false);
    level.SetCustomersDenyOrder(false);
    level.SetDessertCustomerWantDessert(false);
    level.SetLeftStDenyOverCook(false);
    level.SetRightStDenyOverCook(false);
    level.SetLeftStDenyLoseHeart(false);
    level.SetRightStDenyLoseHeart(false);
    level.SetDenyGrandmaHearts(false);
    level.SetClockStopped(false);
}

TPSTutorial::TPSTutorial(const TTopic& topic, const TiXmlElement* texts)
    : mTopic(topic)
    , mTexts(texts)
    , mLastFrame(std::min(XmlInt(texts, "framescount"), int(topic.frames.size()) - 1)) {
    CountClicks(true);
    GoTo(0);
    Do(topic.start);
}

TPSTutorial::~TPSTutorial() {
    TPSLevel* level = TPSLevel::GetInstance();
    // Do dereferences the level, so nothing below may run once it is gone.
    if (!level) return;
    CountClicks(false);
    OpenEverything(*level);
    Do(mTopic.end);
}

void TPSTutorial::Do(const TActions& actions) {
    for (const TAction& action : actions) action(*this, *TPSLevel::GetInstance());
}

void TPSTutorial::Process(float dt) {
    if (IsOver()) return;
    TPSLevel&     level = *TPSLevel::GetInstance();
    const TFrame& frame = mTopic.frames[size_t(mFrame)];
    mFrameTime += dt;
    mWait -= dt;
    if (mTopic.always) mTopic.always(*this, level);
    // The question is asked on each call, even while mWait is still running, so a question with
    // side effects repeats them.
    if ((!frame.isDone || frame.isDone(level)) && mWait <= 0) {
        // Must precede NextFrame, because GoTo resets the time and clicks that are reported. The
        // actions follow it, so a NextFrame among them skips the frame just entered.
        Report(frame.report);
        NextFrame();
        Do(frame.then);
    } else if (frame.isUndone && frame.isUndone(level)) {
        Report(frame.report);
        GoTo(mFrame - 1);
        Do(frame.back);
    } else if (mFrameTime > kPatience) {
        mGaveUp = true;
    }
}

void TPSTutorial::NextFrame() {
    GoTo(mFrame + 1);
}

void TPSTutorial::GoTo(int frame) {
    mFrame = frame;
    mFrameTime = 0;
    // Past the end there is no frame to read the seconds from.
    mWait = IsOver() ? 0 : mTopic.frames[size_t(frame)].seconds;
    cDataContainer::GetInstance()->SetInt("wrong_clicks", 0);
}

void TPSTutorial::Report(int number) const {
    if (number == 0) return;
    const int clicks = cDataContainer::GetInstance()->GetInt("wrong_clicks", 0);
    TMetrics::TutorialTextExit(number, 0, int(mFrameTime * 1000), clicks - 1);
}

bool TPSTutorial::EndsByItself() const {
    return !IsOver() && !mTopic.frames[size_t(mFrame)].isDone;
}

const TiXmlElement* TPSTutorial::GetHint() const {
    // Frame 0 has no text; frame 3 looks for the child "frame3".
    return mTexts && mFrame > 0 && !IsOver()
               ? mTexts->FirstChildElement(str::getFormatted("frame%d", mFrame).get_utf8())
               : nullptr;
}
