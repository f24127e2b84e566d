/*
 * Moves a window in a straight line between two places from its style. Show and Hide only choose
 * the direction; OnTaskAnimate takes the steps, at the pace of the level clock, and rests on
 * arrival.
 */
#include "game/flow/sliding_panel.h"

#include "engine/script/window_style.h"
#include "game/data/poly.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"

using namespace OV51;

OV_NOT_CREATABLE(TSlidingPanel)

void TSlidingPanel::Init(TWindowStyle& style) {
    TWindow::Init(style);
    mStartPos = mPos = StyleVec2(style, "start_pos");
    mEndPos = StyleVec2(style, "end_pos");
    mMoveSpeed = float(style.GetNumber("move_speed"));
    SetWindowPos(int(mPos.x), int(mPos.y));
}

void TSlidingPanel::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    StartWindowAnimation(0);
}

void TSlidingPanel::Show() {
    mSlide = kShowing;
    mPos = mStartPos;
}

void TSlidingPanel::Hide() {
    mSlide = kHiding;
}

bool TSlidingPanel::OnTaskAnimate() {
    if (mSlide == kRest) return true;
    const TVec2 target = mSlide == kShowing ? mEndPos : mStartPos;
    const float dt = TUtils::GetInstance()->mTimer[TUtils::kLevelClock].GetTickTime();
    // The exact place is kept in mPos, since the window takes whole pixels: steps of 0.4 would be
    // lost if they were added to its rounded position.
    mPos = Math::StepTowards(mPos, target, mMoveSpeed * dt);
    if (mPos == target) mSlide = kRest;
    SetWindowPos(int(mPos.x), int(mPos.y));
    return true;
}
