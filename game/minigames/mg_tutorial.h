#pragma once

#include "engine/core/rect.h"
#include "engine/core/singleton.h"
#include "engine/script/lua_bindings.h"
#include "game/data/enums.h"
#include "game/minigames/minigame.h"

class TiXmlElement;
class TZVMgTutorialPanel;

// The lesson of a minigame, which is given on one level of the story and stands at its end on all others. It goes from step
// to step. A step is current; the game says when it may begin (Resume); after its delay it shows its hint; and it ends when
// the player has done what it asks for, by its time, or by its button:
//
//   if (plate == mTarget) TZVMgTutorial::GetInstance()->SkipStep(false);
//
// The game names the steps (TMinigame::lessonSteps), "config/minigame_X/tutorial.xml" says what they are like:
//
//   <tutorial string_table_prefix="mg_fp_tut_">                 the text of a step is this and its name
//     <step name="collect_plate_1" hint_position="312 40" delay="0.5"
//           arrow_position="500 300" arrow_direction="down"     its tip; without a direction there is no arrow
//           auto_start="1"                                      it waits for nobody
//           skip_button="1" skip_timer="6"                      it ends by a button, or after so many seconds
//           lock_timer="show" lock_objects="delay"/>            the game stands; only what the hint means can be touched
//
// A lock holds "never", while the hint is shown ("show"), already in its delay ("delay"), or from the end of the step before
// ("wait"). A game that stands cannot begin a step: "wait" is for those that begin by themselves.
//
// Lua: MgSkipTutorialStep(true) from the hint's button, MgSkipTutorial(true) for the whole lesson.
class TZVMgTutorial final : public Singleton<TZVMgTutorial> {
public:
    explicit TZVMgTutorial(const TMinigame& game);

    void SetPanel(TZVMgTutorialPanel* panel) { mPanel = panel; } // may be null
    void Update(float dt);
    void Reset(); // from the first step

    // For the games
    int  GetStep() const { return int(mStep); }
    bool IsOver() const { return mStep >= mSteps.size(); }
    bool IsRunning() const { return !IsOver() && mSteps[mStep].resumed; } // the current step has begun
    void Resume();
    void ResumeIf(int step); // only if that is the current one
    void AddClick();         // the player has touched the game
    bool LockedTimer() const;
    bool LockedObjects() const; // only what the step is about can be touched

    void SkipStep(bool skipped); // false: the player has done it
    void SkipAll(bool skipped);

private:
    enum eLockCondition { kLockNever, kLockShow, kLockDelay, kLockWait };
    friend void FillTags(TagTable<eLockCondition>* table);

    struct sStepInfo {
        float          delay = 0;
        bool           resumed = false, shown = false;
        bool           skipButton = true;
        float          skipTimer = 0; // none
        OV51::TPoint   hintPosition;
        OV51::str      text;
        bool           hasArrow = false;
        OV51::TPoint   arrowPosition;
        eDirection     arrowDirection = kDirectionLeft;
        eLockCondition lockTimer = kLockNever, lockObjects = kLockNever;
        int            clicks = 0;
        float          timeShown = 0;

        void load(const TiXmlElement* element, const OV51::str& textPrefix);
        bool Locks(eLockCondition condition) const;
    };

    void LoadInfo();
    void StartStep();
    void WriteStepMetrics(bool skipped) const;

    const TMinigame&       mGame;
    std::vector<sStepInfo> mSteps;
    size_t                 mStep = 0; // as many as there are: the lesson is over
    TZVMgTutorialPanel*    mPanel = nullptr;
    OV51::TLuaBindings     mLua;
};
