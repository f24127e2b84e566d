/*
 * Lets guests at the tables act on the neighbours linked above and below them: noisy ones annoy or
 * charm both sides, while a celebrity poses for a photo with the one he faces. Both updates let
 * mSpecialDelay run down in suitable states, enter a special state timed by mSpecial and come back
 * through RestoreOldState. During a pose two guests point at each other through mPhotoPartner, and
 * EndPose has to untie both.
 */
#include "game/restaurant/guest.h"

#include "game/audio/audio_manager.h"
#include "game/data/random.h"
#include "game/scene/effects/particles.h"

using namespace OV51;

// Guests who disturb, charm or photograph those beside them.

void TGuest::Link(TGuest* up, TGuest* down) {
    // Former neighbours are cut off before the new pointers are written, so links stay mutual:
    // when A-B becomes A-C, B forgets A first. Passing null for one side just cuts the other's
    // link.
    if (up && up->mDown) up->mDown->mUp = nullptr;
    if (down && down->mUp) down->mUp->mDown = nullptr;
    if (up) up->mDown = down;
    if (down) down->mUp = up;
}

bool TGuest::IsBusy() const {
    // Guests for whom this holds are passed over by noise and photos, so a reaction or a departure
    // is not overwritten by another state.
    return ReactsAtTable(mState) || HasLeft(mState);
}

void TGuest::UpdateNoise(float dt) {
    const bool charms = mType == kGuestCharmer;
    if (!charms && mType != kGuestWithPhone) return;

    if (mState == kGuestNoisy) {
        mNextNoise -= dt;
        if (mNextNoise <= 0) {
            mNextNoise = 0.3f;
            ShowNoise();
        }
        if (mSpecial.Elapsed()) {
            RestoreOldState();
            // The pause starts again only when the noise is over, so noise time does not count
            // towards the next one.
            mSpecialDelay.Reset();
        } else {
            mSpecial.Advance(dt);
        }
        return;
    }

    // In other states the delay stands still and keeps what has already run.
    if (!WaitsForFood(mState) && mState != kGuestPays) return;
    mSpecialDelay.Advance(dt);
    if (!mSpecialDelay.Elapsed()) return;
    // Neighbours react once, at the start. A missing one is skipped, and the noise begins even if
    // nobody takes notice.
    for (TGuest* neighbour : {mDown, mUp}) {
        if (!neighbour || neighbour->IsBusy()) continue;
        if (charms && neighbour->mConfig.charmGain) neighbour->SetState(kGuestCharmed);
        if (!charms && neighbour->mConfig.noiseLoss) neighbour->SetState(kGuestAnnoyed);
    }
    SetState(kGuestNoisy);
}

void TGuest::ShowNoise() const {
    const TVec2 from = mPlace + mLook.Turn(mConfig.sitMood);
    if (mType == kGuestWithPhone) {
        new TZVFXNoise(from + TVec2(0, mRules.noiseUp), true, false, 0, 0);
        new TZVFXNoise(from + TVec2(0, mRules.noiseDown), false, false, 0, 0);
        return;
    }
    // Four pictures, two up and two down, each with its own scatter. The vertical offset is
    // mirrored: (10, 6) becomes (10, -6) going up and stays (10, 6) going down.
    for (const bool up : {true, false})
        for (const TVec2& offset : {TVec2(-12, 0), TVec2(10, 6)}) {
            const float scatter = cRandom::RandFloatRange(-mRules.heartScatter, mRules.heartScatter);
            new TZVFXNoise(from + TVec2(0, (up ? mRules.noiseUp : mRules.noiseDown) + scatter), up, true,
                           offset.x, up ? -offset.y : offset.y);
        }
}

// The celebrity's photo

void TGuest::UpdatePhoto(float dt) {
    if (mType != kGuestCelebrity) return;
    if (mState == kGuestPoses) {
        mSpecial.Advance(dt);
        if (mSpecial.Elapsed() && !mDenyOrder) RestoreOldState();
        return;
    }
    const bool hasTime = mState == kGuestReads || mState == kGuestPays || IsEating(mState);
    if (mPhotoTaken || !hasTime) return;
    mSpecialDelay.Advance(dt);
    if (!mSpecialDelay.Elapsed()) return;
    // Reset before the search, so without a free partner the whole delay has to run again.
    mSpecialDelay.Reset();
    if (TGuest* partner = FindPhotoPartner()) StartPhoto(partner);
}

TGuest* TGuest::FindPhotoPartner() const {
    // Only the one that he faces can be in the picture
    TGuest*    partner = mLook.IsLeftDir() ? mUp : mDown;
    // The type comparison relies on the order of the enum: the celebrity's own type and those
    // after it are ruled out.
    const bool free =
        partner && !partner->IsBusy() && !WaitsForFood(partner->mState) && partner->mType < kGuestCelebrity;
    return free ? partner : nullptr;
}

void TGuest::StartPhoto(TGuest* partner) {
    TAudioManager::GetInstance()->PlaySoundW("audio/sfx/game/person_shoot");
    TGuest* const right = mLook.IsLeftDir() ? partner : this; // faces right
    TGuest* const left = right == this ? partner : this;
    const TVec2   place = right->mPlace + mConfig.photoLeft;
    // With posersMeet both places are measured from the right-facing guest, otherwise each from
    // the poser's own place.
    const TVec2   beside = (mRules.posersMeet ? right : left)->mPlace + mConfig.photoRight;
    right->Pose(left, place);
    left->Pose(right, beside);
    right->WishPhoto(true);
    right->mCloud->SetPosition((place + beside) * 0.5f - TVec2(0, 185)); // over both heads
    mPhotoTaken = true;
    // Only the guest who began the photo gets the timer; his partner is released together with him
    // by EndPose.
    mSpecial = mConfig.special;
    mSpecial.Reset();
}

void TGuest::Pose(TGuest* partner, const TVec2& place) {
    mPlate->Pause(true);
    SetState(kGuestPoses);
    mPhotoPartner = partner;
    MoveBody(place);
    // The offset is relative to the guest's own depth: photoLayer 500 at depth 480 gives 20, so
    // posers from different depths reach the same layer.
    mLook.SetBodyAhead(mConfig.photoLayer - mDepth); // what lies on the table stays there
}

void TGuest::EndPose() {
    // Both pointers are cleared before the partner's state is restored. Should that lead into his
    // own EndPose, it stops at the null check instead of coming back here.
    TGuest* partner = std::exchange(mPhotoPartner, nullptr);
    mPlate->Pause(false);
    MoveBody(mPlace);
    mLook.SetBodyAhead(0);
    WishPhoto(false);
    if (!partner) return;
    partner->mPhotoPartner = nullptr;
    partner->RestoreOldState();
}

void TGuest::PhotoShot() {
    if (mState != kGuestPoses) return;
    TAudioManager::GetInstance()->PlaySoundW("audio/sfx/game/quilla_shoot");
    // Kept in a local because ending the pose clears mPhotoPartner, and the partner is still to be
    // pleased afterwards.
    TGuest* partner = mPhotoPartner;
    if (partner) {
        const TVec2 faces = (mPlace + partner->mPlace) * 0.5f + TVec2(0, -76);
        new TZVFXParticle(faces, "restaurants/common/flash", "config/curves/fx_flash.xml");
    }
    RestoreOldState(); // both
    constexpr int kPleasure = 2;
    Please(kPleasure);
    if (partner) partner->Please(kPleasure);
}
