#pragma once

#include "engine/files/xml.h"
#include "game/progress/data_container.h"
#include "game/progress/metrics.h"

#include <functional>
#include <vector>

// Whoever has long tried and has not done what a step asks for is better off without it, and gets the lesson another time.
// Who only looks away finds it as it was.
inline bool IsStepHopeless(float seconds) {
    constexpr float kPatience = 120;
    constexpr int   kTaps = 3;
    return seconds > kPatience && cDataContainer::GetInstance()->GetInt("wrong_clicks", 0) >= kTaps;
}

// One lesson about something that is being played: a restaurant's evening, the shop. It goes from frame to frame: each says
// something to the player, waits until it has been done, and then opens and closes what the next one needs. A topic's end
// opens everything again, at whatever frame the lesson dies; so no way of leaving it can leave the game locked.
//
// The subject is asked for as TSubject::GetInstance() and may end before its lesson. What happens in a frame stands with the
// topic (ps_tutorial_topics.cpp), what it says in the tutorials' file:
//
//   <tutorials>                                                           "config/levels/version1/tutorial.xml"
//     <levels level1="general" ... level6="car sauce"/>                   one after the other
//     <general framescount="40">
//       <frame1 text="label" panel_x="60" panel_y="80" skip="1">          skip: the player may read on
//         <arrow1 end_x="237" end_y="560" direction="DOWN"/> <arrow2 .../>
template <class TSubject>
class TLesson {
public:
    using TQuestion = std::function<bool(TSubject&)>;
    using TAction = std::function<void(TLesson&, TSubject&)>;
    using TActions = std::vector<TAction>;

    struct TFrame {
        TQuestion isDone = {}; // none: only the time counts
        TActions  then = {};   // after the next frame has begun
        int       report = 0;
        float     seconds = 0;   // it lasts at least
        TQuestion isUndone = {}; // back to the frame before
        TActions  back = {};
    };

    struct TTopic {
        TActions            start = {};
        std::vector<TFrame> frames = {}; // from number 0, which says nothing
        TActions            end = {};    // also when the player knows the lesson already
        TAction             always = {};
        TQuestion           makesSense = {};    // none: in any level
        bool                comesAgain = false; // whenever it makes sense, also for those who have heard it
    };

    TLesson(const TTopic& topic, const TiXmlElement* texts)
        : mTopic(topic)
        , mTexts(texts)
        , mLastFrame(std::min(OV51::XmlInt(texts, "framescount"), int(topic.frames.size()) - 1)) {
        CountClicks(true);
        GoTo(0);
        Do(topic.start);
    }
    ~TLesson() {
        if (!TSubject::GetInstance()) return;
        CountClicks(false);
        Do(mTopic.end);
    }
    TLesson(const TLesson&) = delete;
    TLesson& operator=(const TLesson&) = delete;

    void Process(float dt) {
        TSubject* subject = TSubject::GetInstance();
        if (IsOver() || !subject) return;
        const TFrame& frame = mTopic.frames[size_t(mFrame)];
        mFrameTime += dt;
        mWait -= dt;
        if (mTopic.always) mTopic.always(*this, *subject);
        if ((!frame.isDone || frame.isDone(*subject)) && mWait <= 0) {
            Report(frame.report);
            NextFrame();
            Do(frame.then);
        } else if (frame.isUndone && frame.isUndone(*subject)) {
            Report(frame.report);
            GoTo(mFrame - 1);
            Do(frame.back);
        } else if (IsStepHopeless(mFrameTime)) {
            mGaveUp = true;
        }
    }
    void NextFrame() { GoTo(mFrame + 1); }
    void SkipFrame() { mWait = 0; } // ends one that only lets the player read

    int  GetFrame() const { return mFrame; }
    bool IsLearnt() const { return mFrame > mLastFrame; }
    bool IsOver() const { return IsLearnt() || mGaveUp; } // nobody did what it asked for
    bool EndsByItself() const {
        return !IsOver() && !mTopic.frames[size_t(mFrame)].isDone;
    }                                     // the present frame
    const TiXmlElement* GetHint() const { // the present frame's, or null
        return mTexts && mFrame > 0 && !IsOver()
                   ? mTexts->FirstChildElement(OV51::str::getFormatted("frame%d", mFrame).get_utf8())
                   : nullptr;
    }

    bool mMarked = false; // for the topic's own use

private:
    static void CountClicks(bool count) {
        cDataContainer::GetInstance()->SetInt("count_wrong_clicks", count);
    }

    void GoTo(int frame) {
        mFrame = frame;
        mFrameTime = 0;
        mWait = IsOver() ? 0 : mTopic.frames[size_t(frame)].seconds;
        cDataContainer::GetInstance()->SetInt("wrong_clicks", 0);
    }
    void Report(int number) const {
        if (number == 0) return;
        const int clicks = cDataContainer::GetInstance()->GetInt("wrong_clicks", 0);
        TMetrics::TutorialTextExit(number, 0, int(mFrameTime * 1000), clicks - 1);
    }
    void Do(const TActions& actions) {
        for (const TAction& action : actions) action(*this, *TSubject::GetInstance());
    }

    const TTopic&             mTopic;
    const TiXmlElement* const mTexts;
    const int                 mLastFrame;
    int                       mFrame = 0;
    float                     mFrameTime = 0, mWait = 0;
    bool                      mGaveUp = false;
};
