/*
 * Runs a helper cook through a cycle: take the first ticket, prepare it, hold the dish until a
 * target is free, carry it there, set it down and walk back. UpdateWork decides when to move on,
 * SetWorkState does what is due on entering a state, and ShowWork only sets the looks and sounds,
 * so ResumeWork can call it again without repeating the entry steps.
 */
#include "game/log_ride/lr_table_cook.h"

#include "engine/files/xml.h"
#include "game/log_ride/lr_tutorial_manager.h"

void TLRTableCook::Init(const TiXmlElement* level, const TiXmlElement* root) {
    TLRHelperCook::Init(level, root);
    mInstallTime = OV51::XmlFloat(root, "install_time");
    SetWorkState(kIdle);
}

void TLRTableCook::UpdateWork(float dt) {
    switch (mState) {
    case kIdle:
        if (!mTickets.IsEmpty()) SetWorkState(kPreparing);
        break;
    case kPreparing:
        if (!TLRTutorialManager::IsCookingFrozen()) mTimeLeft -= dt;
        if (mTimeLeft <= 0) SetWorkState(kHolding);
        break;
    case kHolding:
        // SetWorkState searches again for the target, so nothing may occupy it between this check
        // and that call.
        if (FindFree() != kNoTarget) SetWorkState(kCarrying);
        break;
    case kCarrying:
        if (mFigure.Walk(dt)) SetWorkState(kSettingDown);
        break;
    case kSettingDown:
        mTimeLeft -= dt;
        if (mTimeLeft <= 0) SetWorkState(kReturning);
        break;
    case kReturning:
        if (mFigure.Walk(dt)) SetWorkState(kIdle);
        break;
    }
}

TLRObject::TComing TLRTableCook::GetBrought(const TLRObject& target) const {
    // The state is tested first because mTarget may still be kNoTarget before carrying begins.
    if ((mState != kCarrying && mState != kSettingDown) || &GetTarget(mTarget) != &target) return {};
    // With 3 seconds of way left and an install time of 0.5, the dish arrives in 3.5; once she is
    // setting it down, only mTimeLeft counts.
    return {mState == kCarrying ? mFigure.GetWayLeft() + mInstallTime : mTimeLeft, mProduct};
}

void TLRTableCook::SetWorkState(eWorkState state) {
    // IsMaking compares states by their order, so a new state in which she still has the dish
    // belongs before kReturning.
    mState = state;
    switch (state) {
    case kIdle:
        mProduct = kProductNone;
        mTarget = kNoTarget;
        break;
    case kPreparing:
        mProduct = mTickets.GetFirst();
        mTimeLeft = mCookingTime;
        break;
    case kHolding:
        // The ticket goes only when the dish is ready; from here on mProduct alone remembers what
        // it is.
        mTickets.DropFirst();
        break;
    case kCarrying:
        mTarget = FindFree();
        PlayCookSound("sound_ready_", mProduct);
        WalkTo(GetTarget(mTarget));
        break;
    case kSettingDown:
        mTimeLeft = mInstallTime;
        break;
    case kReturning:
        // The product is handed over before she walks back, and mProduct is cleared only at kIdle.
        PutDown(mTarget, mProduct);
        WalkBack();
        break;
    }
    ShowWork();
}

void TLRTableCook::ResumeWork() {
    if (mState == kCarrying || mState == kSettingDown) { // it has to be carried there once more
        // Set directly, since SetWorkState would choose a target anew and repeat the ready sound.
        // An interrupted setting down starts over with the full install time after the walk.
        mState = kCarrying;
        WalkTo(GetTarget(mTarget));
    }
    ShowWork();
}

void TLRTableCook::ShowWork() {
    switch (mState) {
    case kIdle:
        mFigure.Show(TLRCookFigure::kStand, "main");
        break;
    case kPreparing:
        mFigure.Show(TLRCookFigure::kWork, mFast ? "work_fast" : "work");
        mFigure.ShowCooked(mProduct, GetCookedAnimation());
        PlayCookSound("sound_cooking_", mProduct);
        break;
    case kHolding:
    case kCarrying:
    case kSettingDown:
        mFigure.Show(TLRCookFigure::kBring, "bring_dish");
        mFigure.ShowCarried(mProduct);
        break;
    case kReturning:
        mFigure.Show(TLRCookFigure::kReturn, "move_back");
        break;
    }
}
