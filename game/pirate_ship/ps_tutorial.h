#pragma once

#include "engine/core/str.h"

#include <functional>
#include <vector>

class TiXmlElement;
class TPSLevel;

// One lesson in a level that is being played. It goes from frame to frame: each says something to the player, waits
// until it has been done, and then opens and closes what the next one needs. Whatever it has closed is open again when
// it dies, at whatever frame that is; so no way of leaving a lesson can leave a level locked.
//
// What happens in a frame stands in ps_tutorial_topics.cpp, what it says in the tutorials' file:
//
//   <tutorials>                                                           "config/levels/version1/tutorial.xml"
//     <levels level1="general" ... level6="car sauce"/>                   one after the other
//     <general framescount="40">
//       <frame1 text="label" panel_x="60" panel_y="80" skip="1">          skip: the player may read on
//         <arrow1 end_x="237" end_y="560" direction="DOWN"/> <arrow2 .../>
class TPSTutorial {
public:
    using TQuestion = std::function<bool(TPSLevel&)>;
    using TAction = std::function<void(TPSTutorial&, TPSLevel&)>;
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
        TActions  end = {}; // beyond opening what was closed; also when the player knows the lesson already
        TAction   always = {};
        TQuestion makesSense = {};    // none: in any level
        bool      comesAgain = false; // whenever it makes sense, also for those who have heard it
    };
    static const TTopic* FindTopic(const OV51::str& name); // or null

    TPSTutorial(const TTopic& topic, const TiXmlElement* texts);
    ~TPSTutorial();
    TPSTutorial(const TPSTutorial&) = delete;
    TPSTutorial& operator=(const TPSTutorial&) = delete;

    void Process(float dt);
    void NextFrame();
    void SkipFrame() { mWait = 0; } // ends one that only lets the player read

    int                 GetFrame() const { return mFrame; }
    bool                IsLearnt() const { return mFrame > mLastFrame; }
    bool                IsOver() const { return IsLearnt() || mGaveUp; } // nobody did what it asked for
    bool                EndsByItself() const;                            // the present frame
    const TiXmlElement* GetHint() const;                                 // the present frame's, or null

    bool mSecondGroupCame = false; // of the first evening

private:
    void GoTo(int frame);
    void Report(int number) const;
    void Do(const TActions& actions);

    const TTopic&             mTopic;
    const TiXmlElement* const mTexts;
    const int                 mLastFrame;
    int                       mFrame = 0;
    float                     mFrameTime = 0, mWait = 0;
    bool                      mGaveUp = false;
};
