/*
 * Runs the juice cook through four states: waiting, walking to a blender, working there and
 * walking back. UpdateWork decides when a state ends, and SetWorkState does what the next one
 * needs on entry. The ticket being worked on is dropped only when the juice is done, and mBlender
 * is set only from the walk there until she turns back.
 */
#include "game/log_ride/lr_juice_granny.h"

#include "game/log_ride/lr_tutorial_manager.h"

void TLRJuiceGranny::Init(const TiXmlElement* level, const TiXmlElement* root) {
    TLRHelperCook::Init(level, root);
    SetWorkState(kIdle);
}

// The base Init calls this once for each place, so an index in mBlenders is also the index that
// FindFree returns.
TLRObject* TLRJuiceGranny::NewTarget(const TiXmlElement* element) {
    mBlenders.push_back(NewChildObject<TLRBlender>());
    mBlenders.back()->Init(element, element);
    mBlenders.back()->mCook = this;
    return mBlenders.back();
}

bool TLRJuiceGranny::IsWanted(eProduct product) const {
    // A juice still in a blender counts as served, so no second one is wanted until it is gone.
    return std::none_of(mBlenders.begin(), mBlenders.end(),
                        [&](const TLRBlender* blender) { return blender->GetProductType() == product; });
}

TLRObject::TComing TLRJuiceGranny::GetBrought(const TLRObject& target) const {
    if (mState != kWorking || &target != mBlender) return {};
    return {mTimeLeft, mTickets.GetFirst()};
}

void TLRJuiceGranny::UpdateWork(float dt) {
    switch (mState) {
    case kIdle:
        // The check for a free blender belongs here, because entering kGoing uses the result of
        // FindFree as an index without testing it for kNoTarget.
        if (!mTickets.IsEmpty() && FindFree() != kNoTarget) SetWorkState(kGoing);
        break;
    case kGoing:
        if (mFigure.Walk(dt)) SetWorkState(kWorking);
        break;
    case kWorking:
        if (!TLRTutorialManager::IsCookingFrozen()) mTimeLeft -= dt;
        if (mTimeLeft <= 0) SetWorkState(kReturning);
        break;
    case kReturning:
        if (mFigure.Walk(dt)) SetWorkState(kIdle);
        break;
    }
}

void TLRJuiceGranny::SetWorkState(eWorkState state) {
    mState = state;
    switch (state) {
    case kIdle:
        mFigure.Show(TLRCookFigure::kStand, "main");
        break;
    case kGoing:
        mBlender = mBlenders[FindFree()];
        WalkTo(*mBlender);
        mFigure.Show(TLRCookFigure::kBring, "bring_dish");
        mFigure.ShowCarried(mTickets.GetFirst());
        break;
    case kWorking:
        mTimeLeft = mCookingTime;
        mBlender->Run(mTickets.GetFirst());
        mFigure.Show(TLRCookFigure::kWork, mFast ? "work_fast" : "work");
        PlayCookSound("sound_cooking_", mTickets.GetFirst());
        break;
    case kReturning:
        // The sound and the blender both need the first ticket, so it may be dropped only after
        // them.
        PlayCookSound("sound_ready_", mTickets.GetFirst());
        mBlender->Stop(mTickets.GetFirst());
        mTickets.DropFirst();
        mBlender = nullptr;
        WalkBack();
        mFigure.Show(TLRCookFigure::kReturn, "move_back");
        break;
    }
}
