/*
 * Shows the button that calls the apprentice, with a gauge for the wait and a timer for the work.
 * The state goes from filling to ready to working and back to filling: Call starts the work, and
 * Update makes the other changes by watching the level's shared data. Init decides whether there
 * is a button at all, and a hidden one takes no hits, no updates and shows no gauge or timer.
 */
#include "game/log_ride/lr_help_caller.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "engine/render/effect.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/data_container.h"
#include "game/progress/user_data.h"
#include "game/restaurant/apprentice.h"
#include "game/restaurant/gauge.h"

using namespace OV51;

TLRHelpCaller::TLRHelpCaller()
    : mButton(mPictures.Add(CreateGameAnimation()))
    , mTimer(mPictures.Add(TAnimatedSprite::Create(0), 1))
    , mProgressBack(mPictures.Add(TSprite::Create(0), 1))
    , mProgress(TSprite::Create(0)) {
    // The filling belongs to its back and not to mPictures, so SetState switches only the back.
    mProgressBack->AddChild(mProgress);
}

void TLRHelpCaller::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRObject::Init(element, root);
    TResourceManager* resources = TResourceManager::GetInstance();
    mButton->SetTexture(resources->GetAnimTexture(XmlAttribute(element, "texture"), true));
    mProgressBack->SetTexture(resources->GetTexture(XmlAttribute(element, "texture_progress_back"), true));
    mProgressBack->mSpec.flags |= TDrawSpec::kUseRegistrationPoint;
    mPictures.SetOffset(mProgressBack, XmlVec2(element, "progress_pos"));
    mPictures.SetLayerOffset(mProgressBack, XmlInt(element, "progress_layer"));
    mProgress->SetTexture(resources->GetTexture(XmlAttribute(element, "texture_progress"), true));
    mProgress->mSpec.blendMode = TEffect::kBlendNormal;
    mTimer->SetTexture(resources->GetAnimTexture(XmlAttribute(element, "texture_timer"), true));
    mPictures.SetOffset(mTimer, XmlVec2(element, "timer_pos"));
    mPictures.SetLayerOffset(mTimer, XmlInt(element, "timer_layer"));

    const int needed = TUserData::GetInstance()->mLevel.apprenticeNeeded;
    // Both 0 and kNoApprentice mean a level without this button. This has to be settled before
    // SetState, which reads the button's visibility for the gauge and the timer.
    mButton->SetVisible(needed != 0 && needed != TLevelData::kNoApprentice);
    SetState(kFill);
}

bool TLRHelpCaller::HitTest(const TPoint& point) {
    return mButton->IsVisible() && TLRObject::HitTest(point);
}

void TLRHelpCaller::Call() {
    TApprentice::Call();
    SetState(kWork);
}

void TLRHelpCaller::SetState(eState state) {
    // The state's number picks the name, so the order has to match eState.
    static constexpr const char* kAnimations[] = {"fill", "ready", "work"};
    mState = state;
    mProgressBack->SetVisible(mButton->IsVisible() && state == kFill);
    // The timer is there in two states: at rest on its first frame when ready, and running during
    // the work.
    mTimer->SetVisible(mButton->IsVisible() && state != kFill);
    if (state == kReady) mTimer->SetCurrentFrame(0);
    mButton->Play(kAnimations[state]);
}

void TLRHelpCaller::Update(float /*dt*/) {
    if (!mButton->IsVisible()) return;
    const TLevelData& level = TUserData::GetInstance()->mLevel;
    if (mState == kWork) {
        // The ratio is the share of work still left. With 10 frames, 0.75 leaves 7 and shows frame
        // 3; at 0 the result would be 10, so it is held at 9, the last frame.
        const int frames = mTimer->GetNumFrames(), left = int(level.apprenticeRatio * float(frames));
        mTimer->SetCurrentFrame(std::clamp(frames - left, 0, frames - 1));
        if (!level.apprenticeWorking) SetState(kFill);
    } else if (mState == kFill) {
        UpdateProgress();
        // Once ready, nothing more is watched here; only Call leads on from that state.
        if (level.apprenticeCollected >= level.apprenticeNeeded) SetState(kReady);
    }
}

void TLRHelpCaller::UpdateProgress() {
    // During filling the same ratio is the share already collected, so the picture grows with it,
    // while in kWork it counts down.
    FillFromBelow(*mProgress, TUserData::GetInstance()->mLevel.apprenticeRatio, {0, 0});
    // Where the stars of good work fly to
    cDataContainer* board = cDataContainer::GetInstance();
    // Written at each update while filling, so the target follows the button if it is moved.
    board->SetFloat("apprentice_timer_end_x", GetPosition().x);
    board->SetFloat("apprentice_timer_end_y", GetPosition().y);
}
