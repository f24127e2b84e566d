#pragma once

#include "engine/core/rect.h"

// One evening in a restaurant, whichever family it belongs to: what the level's window drives, and the clock, the
// messages, the effects and the cursor, which are the same everywhere. The time that is left, the score and the goals
// stand in the player's progress.
class TRestaurantLevel {
public:
    TRestaurantLevel() = default;
    virtual ~TRestaurantLevel();
    TRestaurantLevel(const TRestaurantLevel&) = delete;
    TRestaurantLevel& operator=(const TRestaurantLevel&) = delete;

    virtual void Update(float seconds) = 0; // 0: the game is paused and nothing changes
    virtual bool Finished() const = 0;      // time is up, everybody has gone and all that flies has landed

    // Touches in the game's coordinates
    virtual void OnMouseMove(const OV51::TPoint& point) = 0;
    virtual void OnMouseDown(const OV51::TPoint& point) = 0;
    virtual void OnMouseUp(const OV51::TPoint& point) = 0;
    virtual void DropChain() = 0; // the heroine forgets what she was asked to do

    virtual void DrawTouchAreas() = 0; // for developers
    void         ToggleTouchAreas() { mShowTouchAreas = !mShowTouchAreas; }
    void         ForceFinish() { mForceFinish = true; }

protected:
    enum ECursor { kNoCursor, kArrow, kClick, kOpen, kGrab };

    void        ShowCursor(ECursor cursor);
    static void UpdateEffects();
    static void DestroyEffects();
    static bool AreEffectsOver(); // of those that the level's end waits for
    void        UpdateClock(float seconds);
    void        ShowGoals(); // once each, when the score reaches them

    ECursor mCursor = kNoCursor;
    bool    mClockStopped = false; // by a tutorial
    bool    mShowTouchAreas = false;
    bool    mForceFinish = false;

private:
    bool mGoalShown = false, mExpertShown = false;
};
