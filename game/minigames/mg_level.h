#pragma once

#include "engine/core/rect.h"
#include "game/minigames/mg_timer_warning.h"
#include "game/minigames/minigame.h"
#include "game/scene/in_scene.h"

class TiXmlElement;

// One play of a minigame, from "three, two, one" until what has been won is written down as the dish of the day. This frame
// reads what all level files have, runs the clock and its bar, and moves all effects; a game adds its rules:
//
//   TZVFpLevel::TZVFpLevel() : TZVMgLevel(kFlipThePlate) { read GetConfig(); build what there is to play with }
//   void TZVFpLevel::Play(float dt) { ... }            while the time runs
//   void TZVFpLevel::Move(float dt) { ... }            always: what moves by itself
//   void TZVFpLevel::OnMouseDown(const TPoint&)        if (IsPlaying()) ...
//
//   AddServing();  GiveTime(4, position);              what the player wins
//
// Of the level file:
//
//   <minigame time="60"                                in seconds; "level_time" is the same
//             msg_start="..." msg_end="..." msg_end_fail="..."     texts of the boards before and after
//             need_object_type_game="20000" .../>      the dish that is won, as the next restaurant calls it
class TZVMgLevel {
public:
    virtual ~TZVMgLevel();
    TZVMgLevel(const TZVMgLevel&) = delete;
    TZVMgLevel& operator=(const TZVMgLevel&) = delete;

    void Update(float dt);            // seconds; 0: the game or its lesson stands, and nothing moves
    bool Finished() const;            // the board after the level may come
    void CheatContinue(int servings); // ends it at once

    virtual void OnMouseDown(const OV51::TPoint& /*point*/) {}
    virtual void OnMouseMove(const OV51::TPoint& /*point*/) {}

    bool  IsPlaying() const { return mState == kPlaying; }
    float GetTimeLeft() const { return mTimeLeft; }
    float GetLevelTime() const { return mLevelTime; }

protected:
    explicit TZVMgLevel(const TMinigame& game);

    const TiXmlElement* GetConfig() const { return mConfig; } // the level file; null: there is none

    virtual void Play(float /*dt*/) {}
    virtual void Move(float /*dt*/) {}

    virtual void OnBegin() {} // after the countdown
    // The result waits for what still brings a serving, the board for all that flies.
    virtual bool HasLanded() const { return true; }

    struct TChange { // of a value, from the first second to the last
        float start, end;
    };
    TChange ReadChange(const char* name) const; // "quantity": start_quantity and end_quantity
    float   GetNow(const TChange& change) const;

    float GetProgress() const; // 0 at the beginning, 1 when the time is up; below 0 with much time won
    void  AddServing(int count = 1);
    void  GiveTime(float seconds, const OV51::TVec2& from); // a heart brings it from there to the bar
    void  EndPlay(); // before the time is up; the result follows when the texts in the air have gone

private:
    enum EState { kCountdown, kPlaying, kTimeUp, kResult };

    void MakeTimer();
    void CountDown();
    void RunClock(float dt);
    void UpdateTime();
    void WriteResult();
    void ShowText(const OV51::str& text, const char* curve);

    const TMinigame&    mGame;
    const TiXmlElement* mConfig;

    EState            mState = kCountdown;
    int               mCountdown = 3;
    float             mLevelTime, mTimeLeft;
    TZVMgTimerWarning mWarning;

    TInScene<>                     mTimerBack;
    std::shared_ptr<OV51::TSprite> mTimer; // a child of it
    float                          mBlinkSpeed = -2.7f;
    OV51::TVec2                    mBarEnd; // where the shown time ends
};
