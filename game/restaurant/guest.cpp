/*
 * Runs a guest as a state machine. SetState checks whether the change is allowed, remembers what a
 * reaction interrupts, and then calls Enter for the work of the new state, ChangeTexture for its
 * picture and OnState for the family. Update goes through UpdateState, where timers, finished
 * animations and the mood lead on to the next state. Reactions end in RestoreOldState, which goes
 * back without entering the old state again, so its timer and order carry on.
 */
#include "game/restaurant/guest.h"

#include "game/audio/audio_manager.h"
#include "game/flow/utils.h"
#include "game/progress/metrics.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"
#include "game/restaurant/farewell.h"
#include "game/restaurant/score_system.h"

using namespace OV51;

// A full fade takes about 0.2 seconds: frames of 0.05 seconds add 0.255 each, so the fourth is
// clamped to 1.
static constexpr float kFadePerSecond = 5.1f;

TGuest::TGuest(const TRules& rules, std::unique_ptr<TOrderCloud> cloud, std::unique_ptr<TGuestPlate> plate)
    : TPatron(std::move(cloud))
    , mRules(rules)
    , mPlate(std::move(plate))
    , mLook(mMood.GetMeter())
    , mPowerUpSign(rules.powerUpWaits) {
    ++TUserData::GetInstance()->mLevel.customerstotal;
}

// Unlinks both neighbours, so that neither keeps a pointer to a deleted guest. A photo partner
// forgets this one before its RestoreOldState, which may call EndPose.
TGuest::~TGuest() {
    Link(nullptr, this);
    Link(this, nullptr);
    if (!mPhotoPartner) return;
    mPhotoPartner->mPhotoPartner = nullptr;
    mPhotoPartner->RestoreOldState();
}

void TGuest::Init() {
    mConfig.Load(mType);
    mSpecialDelay = mConfig.specialDelay;
    mSpecialDelay.Reset();
    Dress(mLook);
    SetPosition(mPlace);
}

void TGuest::Dress(TGuestLook& look) const {
    look.Init(mType, mConfig, mType != mRules.typeWithoutMasks,
              mType == kGuestBigEater ? mRules.bigEaterSize : 1);
}

void TGuest::SetColor(int color) {
    mClothes = color;
    mLook.SetColor(color);
}

// Place

void TGuest::SetPosition(const TVec2& position) {
    mPlace = position;
    MoveBody(position);
    PlaceCloud();
    mPlate->SetPosition(position + mLook.Turn(mConfig.plate));
    mLook.PlaceMoney(position + mLook.Turn(mConfig.money));
    const TVec2 chair = mLook.Turn(mConfig.chair);
    // A turned chair of (15, 5) puts the sign at (40, -12) from the plate, or at (40, 8) with
    // powerUpByChairX.
    mPowerUpSign.SetPosition(position + mLook.Turn(mConfig.plate) +
                             TVec2(10 + 2 * chair.x, -22 + 2 * (mRules.powerUpByChairX ? chair.x : chair.y)));
}

void TGuest::ShowWish() {
    PlaceCloud(); // it may have hung over a photo
    mCloud->Show();
}

void TGuest::PlaceCloud() {
    // Two who sit at one table have theirs one above the other.
    mCloud->SetPosition(mPlace + mLook.Turn(mConfig.cloud) - TVec2(0, mLook.IsLeftDir() ? 40 : 0));
}

void TGuest::MoveBody(const TVec2& position) {
    mLook.PlaceBody(position, IsSeated(mState), mConfig);
}

void TGuest::SetLayer(int layer) {
    if (layer == mDepth) return;
    mDepth = layer;
    mLook.SetLayer(layer);
    mPlate->SetLayer(layer - 4);
    mCloud->SetLayer(layer + 7);
}

void TGuest::SetScale(float scale) {
    mScale = scale;
    mLook.SetScale(scale);
}

void TGuest::SetLeftDir(bool left) {
    mLook.SetLeftDir(left);
    mCloud->SetLeftDir(left);
    // The offsets of plate, money and cloud go through Turn, so a new direction needs them all
    // placed again.
    SetPosition(mPlace);
}

Poly TGuest::GetTouchArea() const {
    Poly area = IsSeated(mState) ? mConfig.sitBox : mConfig.standBox;
    area.Scale(mScale);
    return area;
}

TVec2 TGuest::GetTouchPlace() const {
    return IsSeated(mState) ? mPlace + mLook.Turn(mConfig.chair) : mPlace;
}

bool TGuest::HitTest(const TPoint& point) {
    if (!IsTouchable()) return false;
    const bool hit =
        Math::PointInPolygon(TVec2(float(point.x), float(point.y)) - GetTouchPlace(), GetTouchArea());
    SetOver(hit);
    return hit;
}

void TGuest::SetOver(bool over) {
    if (mState == (over ? kGuestWaits : kGuestTouched)) SetState(over ? kGuestTouched : kGuestReleased);
}

// States

EGuestState TGuest::GetAccountingState() const {
    // A pose counts as a state of its own. Other reactions report what they interrupted, so one
    // that breaks into kGuestOrdered still counts as kGuestOrdered.
    const bool reacts = mState == kGuestGladInLine || (ReactsAtTable(mState) && mState != kGuestPoses);
    return reacts ? mSavedState : mState;
}

void TGuest::SetState(EGuestState state) {
    const bool isPutBack = state == kGuestWaits && (mState == kGuestTouched || mState == kGuestTriesSeat);
    if (state == mState) return;
    if (state != kGuestAppears && !isPutBack && TUtils::GetInstance()->IsGamePaused()) return;
    // Both are read before mState changes: Enter needs to know what was interrupted, for example
    // to withdraw an open order.
    const EGuestState before = mState, interrupted = GetAccountingState();
    if (before == kGuestPoses) EndPose();

    // A reaction in the line returns to kGuestWaits. At the table a second reaction does not
    // overwrite mSavedState, or the guest would go back to the first reaction and lose its real
    // state.
    if (ReactsInLine(state))
        mSavedState = kGuestWaits;
    else if ((state == kGuestStartled && before != kGuestGladInLine) || ReactsAtTable(state))
        if (!ReactsAtTable(before)) mSavedState = before;
    mState = state;
    if (IsSeated(before) != IsSeated(state)) MoveBody(mPlace);
    Enter(interrupted);
    ChangeTexture();
    OnState(state);
}

void TGuest::RestoreOldState() {
    if (mState == kGuestPoses) EndPose();
    // Set directly instead of through SetState: Enter would make the order again and restart the
    // timer.
    mState = mSavedState;
    ChangeTexture();
}

void TGuest::StartTimer(const sTimeInterval& interval) {
    mTimer = interval;
    mTimer.Reset();
}

void TGuest::Enter(EGuestState interrupted) {
    TAudioManager* audio = TAudioManager::GetInstance();
    switch (mState) {
    case kGuestAppears:
        mLook.SetAlpha(0);
        mLook.Show(true);
        StartTimer(mConfig.standWait); // it runs on while the finger holds the guest
        if (mType == kGuestCelebrity) TStatistics::GetInstance()->CelebAppeared();
        break;
    case kGuestGlad:
        // A false mHappySound silences one kGuestGlad; exchange then sets it back to true.
        if (std::exchange(mHappySound, true)) audio->PlaySoundW("audio/sfx/game/person_happy");
        break;
    case kGuestReads:
        StartTimer(mConfig.read);
        break;
    case kGuestOrdered:
        MakeOrder();
        ShowWish();
        StartTimer(mConfig.sitWait);
        break;
    case kGuestWantsDessert:
        WishDessert();
        TAudioManager::Play("audio/sfx/game/person_wants_dessert");
        ShowWish();
        StartTimer(mConfig.wantDessert);
        break;
    case kGuestEatsDessert:
    case kGuestEatsDish:
    case kGuestEatsChili:
    case kGuestEatsSuperChili:
    case kGuestEatsSnack:
    case kGuestDrinks:
        StartMeal();
        break;
    case kGuestNoisy:
        mSpecial = mConfig.special;
        mSpecial.Reset();
        mNextNoise = 0.2f;
        break;
    case kGuestPays:
        mCloud->Hide();
        StartTimer(mConfig.sitWait);
        mLook.ShowMoney(true);
        TAudioManager::Play("audio/sfx/game/person_wants_to_pay");
        ShowPowerUp();
        break;
    case kGuestLeavesLine:
    case kGuestLeavesHappy:
    case kGuestLeavesAngry:
        Leave(interrupted);
        break;
    case kGuestLeftDishes:
        mLook.Show(false);
        break;
    case kGuestGone:
        mPlate->Put(TGuestPlate::kNone);
        mPowerUpSign.Hide();
        mLook.Show(false);
        break;
    default:
        break;
    }
}

void TGuest::Leave(EGuestState interrupted) {
    const bool  fromLine = mState == kGuestLeavesLine, happy = mState == kGuestLeavesHappy;
    TLevelData& level = TUserData::GetInstance()->mLevel;
    // Tests the interrupted state, as a guest may leave from the middle of a reaction with its
    // order still open.
    if (interrupted == kGuestOrdered) WithdrawOrder();
    if (mPowerUpSign.WasShown()) mPowerUpSign.Grow();
    mLook.ShowMoney(false);
    mLook.ShowMood(false);
    mCloud->Hide();
    // mPenaltyOnLeave governs ChargeLoss and the table count, while customerslostonqueue ignores
    // it: if three leave the line and one carries the penalty, that makes one charge and three
    // lost.
    if (!happy && mPenaltyOnLeave) ChargeLoss(mPlace);
    if (fromLine)
        ++level.customerslostonqueue;
    else if (!happy && mPenaltyOnLeave)
        ++level.customerslostontable;
    TAudioManager::GetInstance()->PlaySoundW(happy ? "audio/sfx/game/person_exit_happy"
                                                   : "audio/sfx/game/person_exit_angry");
    TStatistics::GetInstance()->CustomerLeft(fromLine, GetMood());
    TMetrics::CustomerExit(mGroupSize, 0, GetMood(), mTimes.total, mTimes.inLine, mTimes.reading,
                           mTimes.waitingDish, mTimes.waitingDessert, mTimes.waitingPay, mMood.GetGained());

    Link(nullptr, this);
    Link(this, nullptr);
    BidFarewell();
}

void TGuest::BidFarewell() const {
    // A second look is dressed like the first, because the guest's own fades out and is hidden
    // while the gesture goes on.
    auto look = std::make_unique<TGuestLook>(CreateGameAnimation());
    Dress(*look);
    look->SetColor(mClothes);
    look->Show(true);
    look->ShowMood(false);
    if (mLook.WearsKeepsake()) look->WearKeepsake();
    if (mState == kGuestLeavesHappy)
        look->SetFarewellPicture();
    else
        look->SetPicture(mState, TMood::kVeryAngry);
    look->SetScale(mScale);
    look->SetLayer(mDepth);
    const bool turnsAway = mState == kGuestLeavesLine;
    // Reverses the direction for those who leave the line: one who faced left now faces right. The
    // others keep theirs.
    look->SetLeftDir(turnsAway != mLook.IsLeftDir());
    // TFarewell registers itself in its storage and holds its own copies of the configuration and
    // the place, so the guest may be deleted before it ends.
    new TFarewell(std::move(look), mConfig, mPlace, IsSeated(mState));
}

void TGuest::ChangeTexture() {
    mShowsComplaint = false;
    mLook.SetPicture(mState, mMood.GetLevel());
}

// Each frame

void TGuest::Update(float dt) {
    CountTime(dt);
    // Runs even while the game is paused, but SetState then refuses to leave, so the guest tries
    // again each frame until the pause ends.
    if (GetMood() == 0) GiveUp();
    if (TUtils::GetInstance()->IsGamePaused() || dt == 0 || mState == kGuestGone || mState == kGuestNew)
        return;

    UpdatePhoto(dt);
    UpdateNoise(dt);
    mLook.UpdateSteam(mState, mMood.GetLevel(), mConfig);
    mMood.UpdateHearts(dt, mPlace + (IsSeated(mState) ? mLook.Turn(mConfig.sitHead) : mConfig.standHead));
    mCloud->Update(dt);
    mPlate->Update(dt);
    UpdateState(dt);

    // Zero makes the first grumble come as soon as the guest is very angry; later ones follow
    // after grumbleDelay.
    if (mMood.GetLevel() != TMood::kVeryAngry)
        mNextGrumble = 0;
    else if (!HasLeft(mState) && (mNextGrumble -= dt) <= 0) {
        mNextGrumble = mConfig.grumbleDelay;
        TAudioManager::GetInstance()->PlaySoundW("audio/sfx/game/person_angry");
    }

    mLook.UpdateHeldAndWorn();
}

void TGuest::CountTime(float dt) {
    // With the accounting state, time spent in a reaction goes to the wait it interrupted.
    const EGuestState state = GetAccountingState();
    if (!HasLeft(state)) mTimes.total += dt;
    if (IsInLine(state)) mTimes.inLine += dt;
    if (state == kGuestReads) mTimes.reading += dt;
    if (state == kGuestOrdered) mTimes.waitingDish += dt;
    if (state == kGuestWantsDessert) mTimes.waitingDessert += dt;
    if (state == kGuestPays) mTimes.waitingPay += dt;
}

void TGuest::UpdateState(float dt) {
    const TLevelData& level = TUserData::GetInstance()->mLevel;
    switch (mState) {
    case kGuestAppears:
        mLook.SetAlpha(std::min(mLook.GetAlpha() + kFadePerSecond * dt, 1.0f));
        if (mLook.GetAlpha() == 1) SetState(kGuestWaits);
        break;
    case kGuestWaits:
    case kGuestTouched:
    case kGuestTriesSeat:
        Wait(dt);
        break;
    case kGuestReleased:
        Wait(dt);
        // The state is checked again because Wait may cost mood, and that may already have sent
        // the guest away.
        if (mState == kGuestReleased && mLook.HasStopped()) RestoreOldState();
        break;
    case kGuestGladInLine:
    case kGuestStartled:
    case kGuestGlad:
        if (mLook.HasStopped()) RestoreOldState();
        break;
    case kGuestAnnoyed:
    case kGuestCharmed:
        if (!mLook.HasStopped()) break;
        // In both branches the reaction ends before the mood changes, as the change may start a
        // new state that a later RestoreOldState would undo.
        if (mState == kGuestAnnoyed) {
            RestoreOldState();
            DecreaseMood(mConfig.noiseLoss);
        } else {
            RestoreOldState();
            IncreaseMood(mConfig.charmGain, true);
        }
        break;
    case kGuestNoisy:
        if (mLook.HasStopped()) ChangeTexture(); // another verse
        break;
    case kGuestReads:
        // The apprentice scales the clock: with a factor of 2, a read of 10 seconds takes 5. Once
        // the time is up, mDenyOrder holds the guest here until it is cleared.
        if (!mTimer.Elapsed()) {
            mTimer.Advance(level.apprenticeWorking ? dt * mConfig.apprenticeRead : dt);
        } else if (!mDenyOrder) {
            TAudioManager::GetInstance()->PlaySoundW("audio/sfx/game/person_menu_down");
            SetState(kGuestOrdered);
        }
        break;
    case kGuestOrdered:
        mConfig.fastService -= dt;
        Wait(dt);
        break;
    case kGuestWantsDessert:
        // This clock does not go through Wait and so costs no mood; a dessert that does not come
        // in time just leads to paying.
        if (!mKeepDessertWish) mTimer.Advance(dt);
        if (mTimer.Elapsed()) SetState(kGuestPays);
        break;
    case kGuestEatsDessert:
    case kGuestEatsDish:
    case kGuestEatsChili:
    case kGuestEatsSuperChili:
    case kGuestEatsSnack:
    case kGuestDrinks:
        mTimer.Advance(level.apprenticeWorking ? dt * mConfig.apprenticeEat : dt);
        if (mTimer.Elapsed())
            EndMeal();
        else
            mLook.EatHandItem(mTimer.elapsed / mTimer.duration);
        break;
    case kGuestPays:
        mConfig.fastPayment -= dt;
        if (mShowsComplaint && mLook.HasStopped()) ChangeTexture();
        UpdatePowerUp(dt);
        Wait(dt);
        break;
    case kGuestLeavesLine:
    case kGuestLeavesHappy:
    case kGuestLeavesAngry:
        mLook.SetAlpha(std::max(mLook.GetAlpha() - kFadePerSecond * dt, 0.0f));
        // A dirty plate keeps the guest in being, without its body, until the table is cleared.
        if (mLook.GetAlpha() == 0) SetState(mPlate->IsDirty() ? kGuestLeftDishes : kGuestGone);
        break;
    case kGuestLeftDishes:
        UpdatePowerUp(dt);
        if (!mPlate->IsDirty()) SetState(kGuestGone);
        break;
    default:
        break;
    }
}

// Takes one mood point per interval: with 12 seconds, a wait of 30 costs two, at about 12 and 24.
void TGuest::Wait(float dt) {
    mTimer.Advance(dt);
    if (!mTimer.Elapsed()) return;
    mTimer.Reset();
    DecreaseMood(1);
}

// Mood

void TGuest::GiveUp() {
    if (!IsLeaving(mState)) SetState(IsInLine(mState) ? kGuestLeavesLine : kGuestLeavesAngry);
}

bool TGuest::MayLoseMood() const {
    return TPatron::MayLoseMood() && IsTouchable() && mState != kGuestNoisy && mState != kGuestPoses;
}

void TGuest::BeGlad() {
    const bool isBusy = ReactsInLine(mState) || mState == kGuestGlad || mState == kGuestNoisy ||
                        mState == kGuestPoses || mState == kGuestTriesSeat;
    if (!isBusy) SetState(IsSeated(mState) ? kGuestGlad : kGuestGladInLine);
}

void TGuest::Complain() {
    TAudioManager::Play("audio/sfx/game/person_heart_lost");
    if (mState != kGuestPays || mMood.GetLevel() == TMood::kContent) return;
    // Changes the picture but not the state, so the guest goes on waiting to pay; mShowsComplaint
    // tells UpdateState to bring back the proper picture when this one stops.
    mLook.SetPicture(kGuestLeavesAngry, TMood::kVeryAngry);
    mShowsComplaint = true;
}

void TGuest::OnMoodLevel() {
    // A new picture now would cut the running animation short; the one for the new level comes
    // with the next ChangeTexture.
    const bool waitsForNextPicture = ReactsInLine(mState) || mState == kGuestGlad;
    if (!waitsForNextPicture) ChangeTexture();
}

void TGuest::DirectorDecreaseMood() {
    if (!mConfig.directorLoss) return;
    DecreaseMood(mConfig.directorLoss);
    // Asked after the loss, which may already have made the guest leave.
    if (IsTouchable()) SetState(kGuestStartled);
}
