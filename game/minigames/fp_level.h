#pragma once

#include "game/minigames/fp_object.h"
#include "game/minigames/mg_combo_timer.h"
#include "game/minigames/mg_level.h"

#include <vector>

// Flip the plate: plates lie upside down on a table. Again and again some are turned over, and of those the player picks
// the dish that a guest wants. So many of it make a serving; a wrong one, and all turn back. Whoever picks quickly wins time.
//
//   <minigame level_time ... points_for_sub="3"                   picked plates to a serving
//             need_object_type="1" max_object_type="5"            the dish, and how many there are
//             need_quantity_coeff="0.34"                          its share of a wave; there is always one
//             start_object_quantity="5" end_object_quantity="8"   plates in a wave, from the first to the last
//             start_object_show_time="2.6" end_object_show_time="1.7"
//             combo_timer_coef="0.8" combo_bonus_coef="1"         of the time that plates stay up: how long one may take
//                                                                 between two of them, and what a quick serving wins
//             up_after_right_click="1">                           a picked plate rises
//     <points x1="112" y1="296" .../>                             where the plates lie; the lesson knows 16
//     <bbox_object x1="-60" y1="-12" .../>                        a plate's outline
class TZVFpLevel final : public TZVMgLevel {
public:
    TZVFpLevel();

    void OnMouseDown(const OV51::TPoint& point) override;
    void OnMouseMove(const OV51::TPoint& point) override { HitObjects(point); }

    const std::vector<std::unique_ptr<TZVFpObject>>& GetPlates() const { return mPlates; }
    int                                              GetNeedType() const { return mNeedType; }

private:
    enum EWaveResult { kRight, kMissed, kWrong, kNoTap }; // the last tap of a wave, as the metrics count it

    void Play(float dt) override;
    void Move(float dt) override;

    void         Swap(); // deals a wave
    TZVFpObject* GetRandomObject(bool first);
    int          DrawType(int* needed) const; // 0: there is none
    void         UpdateWave(float dt);
    void         UpdateTutorialStep();
    bool         IsServingTaught() const;

    TZVFpObject* HitObjects(const OV51::TPoint& point); // null: nothing
    void         PickRight(TZVFpObject& plate);
    void         CompleteServing(const OV51::TVec2& last);
    void         HideUnlocked();

    const int     mPointsForServing, mNeedType, mMaxType;
    const float   mNeedShare, mComboTime, mComboBonus; // the latter two in show times
    const TChange mQuantity, mShowTime;
    Poly          mOutline;

    std::vector<std::unique_ptr<TZVFpObject>> mPlates;
    TZVFpObject*                              mTarget = nullptr; // the lesson speaks of it
    TZVFpObject*    mLastLocked = nullptr; // the clock runs on it; null: too late for the bonus
    TZVMgComboTimer mCombo;
    float           mComboLength = 0; // of this wave
    int             mPoints = 0;

    int         mWave = 0; // none yet
    EWaveResult mWaveResult = kNoTap;
    float       mWaveTime = 0;
};
