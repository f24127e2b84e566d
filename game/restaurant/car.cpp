/*
 * Takes a car from its arrival through waiting to its departure. SetState does what belongs to
 * entering a state and Update moves from one to the next, while the orders come from the derived
 * class. Being glad only interrupts waiting: the former state is kept in mSavedState and resumed
 * afterwards. Patience, mood and orders decide whether the car leaves happy or angry, and Leave
 * books the result in mLevel, the statistics and the metrics.
 */
#include "game/restaurant/car.h"

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"
#include "game/progress/metrics.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"
#include "game/restaurant/guest_pictures.h"
#include "game/restaurant/score_system.h"

#include "engine/files/xml.h"

using namespace OV51;

static std::shared_ptr<TSprite> MakePart(const char* name, int layer) {
    return TSprite::Create(layer,
                           TResourceManager::GetInstance()->GetTexture(str("restaurants/{world}/") + name));
}

TCar::TCar(const TCounters& counters, std::unique_ptr<TOrderCloud> cloud)
    : TPatron(std::move(cloud))
    , mCounters(counters)
    , mCar(mPictures.Add(MakePart("car", 0)))
    , mBack(MakePart("car_back", -4))
    , mBody(CreateGameAnimation(-2))
    , mFigure(mBody)
    , mSteam(mBody, 4) {
    mBody->mSpec.flags = TDrawSpec::kFlipHorizontal; // it looks out of the window to the left
    // As children of the car, these move, show and hide with it. The layers -4, -2 and 0 put the
    // driver between back and front.
    mCar->AddChild(mBack);
    mCar->AddChild(mBody);
    mCar->AddChild(mMood.GetMeter());
    mCar->SetVisible(false);
    // Counted on creation, before the car is seen. The derived class chooses the counter through
    // the member pointers.
    ++(TUserData::GetInstance()->mLevel.*mCounters.came);
}

void TCar::SetColor(int color) {
    mClothes = color;
    mFigure.SetColor(color);
}

// Needs mType, which selects both the guest's values and the driver's offset: type 0 reads
// customer1_off.
void TCar::Init() {
    mConfig.Load(mType);
    mPatience = mConfig.sitWait;
    mGong = mConfig.gong;
    mGong.Reset();
    // With a duration of 10 seconds the first ring comes after 2 seconds of waiting, the later
    // ones after 10.
    mGong.Advance(mGong.duration * 0.8f); // the first ring comes soon
    mFastService = mConfig.fastService;

    const TiXmlElement* window = FindConfig("config/{world}/c_car_window.xml", "c_car_window");
    const TVec2         driver = XmlVec2(window, str::getFormatted("customer%d_off", mType + 1));
    mDriver = driver;
    mBack->mSpec.matrix.m[2] = {XmlVec2(window, "back_off"), 1};
    mBody->mSpec.matrix = TDrawSpec(driver, 1, XmlFloat(window, "customer_scale", 1)).matrix;
    mMood.GetMeter()->mSpec.matrix.m[2] = {XmlVec2(window, "mood_off"), 1};
    const TVec2 ear = XmlVec2(window, "steam_off");
    mSteam.Place({XmlFloat(window, "steam_middle"), ear.y}, ear.x, XmlFloat(window, "steam_rotation"), true);

    mCloudOffset = XmlVec2(window, "cloud_off");
    mStand = XmlVec2(window, "car_pos");
    mWay = std::make_unique<TBezierFunctionUnion>(XmlAttribute(window, "curve", "config/curves/fx_car.xml"));
    const int layer = XmlInt(window, "layer");
    mPictures.SetLayer(layer);
    mCloud->SetLayer(layer + 5);
    Place({});
}

// The cloud is no child of the car and has to be moved along separately. The way is an offset from
// the stand, so zero is the place at the window.
void TCar::Place(const TVec2& way) {
    mPlace = mStand + way;
    mPictures.SetPosition(mPlace);
    mCloud->SetPosition(mPlace + mCloudOffset);
}

// A car at x 700 shows its points at 526, one at 300 at 474.
TVec2 TCar::GetPointsPlace(float below) const {
    return mStand + TVec2(mStand.x > 512 ? -174.0f : 174.0f, below);
}

// Arrival and departure share one set of curves and differ in the names asked for. SetState or
// Leave must have started it anew.
bool TCar::Drive(const char* x, const char* y, float dt) {
    mWay->Advance(dt);
    Place({mWay->getValue(x, 0), mWay->getValue(y, 0)});
    return !mWay->IsComplete();
}

// A car that was glad before it arrived has kNew saved and does not count as waiting.
bool TCar::IsWaiting() const {
    return (mState == kGlad ? mSavedState : mState) == kWaits;
}

// Infinite in the other states, so that a search for the shortest time passes over them.
float TCar::GetTimeLeft() const {
    return mState == kAppears ? mWay->GetTimeLeft() : HUGE_VALF;
}

void TCar::SetState(EState state) {
    if (state == mState || (state != kAppears && TUtils::GetInstance()->IsGamePaused())) return;
    TAudioManager* audio = TAudioManager::GetInstance();
    switch (state) {
    case kAppears:
        mCar->SetVisible(true);
        mWay->Start(false);
        break;
    case kWaits:
        // The order is made once, even if this state is entered again.
        if (!mOrdered) MakeOrder();
        mOrdered = true;
        mCloud->Show();
        mPatience.Reset();
        audio->PlaySoundW("audio/sfx/game/car_appear");
        mGongReady = true;
        break;
    case kGlad:
        mSavedState = mState;
        if (std::exchange(mHappySound, true)) audio->PlaySoundW("audio/sfx/game/person_happy");
        break;
    case kLeavesHappy:
        Leave(true);
        break;
    case kLeavesAngry:
        Leave(false);
        break;
    case kGone:
        mCar->SetVisible(false);
        break;
    case kNew:
        break;
    }
    // Set only after the switch, because kGlad saves the old state and Leave asks IsWaiting about
    // it. ChangeTexture, in turn, needs the new one.
    mState = state;
    ChangeTexture();
}

void TCar::Leave(bool happy) {
    TLevelData& level = TUserData::GetInstance()->mLevel;
    if (happy) {
        ++(level.*mCounters.served);
    } else {
        // Open orders are withdrawn only if the car was waiting.
        if (IsWaiting()) WithdrawOrders();
        ChargeLoss(GetPointsPlace(36));
        ++(level.*mCounters.lost);
        mGongReady = true;
    }
    mCloud->Hide();
    mMood.GetMeter()->SetVisible(false);
    TAudioManager::Play(happy ? "audio/sfx/game/car_exit_happy" : "audio/sfx/game/car_exit_angry");
    TStatistics::GetInstance()->CustomerLeft(false, GetMood());
    TMetrics::CustomerExit(1, 1, GetMood(), mTimeTotal, 0, 0, mTimeWaiting, 0, 0, mMood.GetGained());
    mWay->Start(false);
}

void TCar::ShowPicture(EGuestState state, TMood::ELevel mood) {
    mFigure.SetPicture(GetGuestFolder(mType) + GetGuestPicture(mType, state, mood));
    if (state == kGuestOrdered && mood == TMood::kContent)
        PlayOrMain(*mBody, "drive"); // its hands are at the wheel
    else
        mBody->Play(GetGuestAnimation(state));
}

void TCar::ChangeTexture() {
    // Any regular picture ends a complaint, so Update will not restore it a second time.
    mShowsComplaint = false;
    switch (mState) {
    case kAppears:
        ShowPicture(kGuestOrdered, TMood::kContent);
        break;
    case kWaits:
        ShowPicture(kGuestOrdered, mMood.GetLevel());
        break;
    case kGlad:
    case kLeavesHappy:
        ShowPicture(kGuestGlad, TMood::kContent);
        break;
    case kLeavesAngry:
        ShowPicture(kGuestLeavesAngry, TMood::kVeryAngry);
        break;
    case kGone:
    case kNew:
        break;
    }
}

// A glad guest keeps its picture. The new level shows when Update returns to waiting.
void TCar::OnMoodLevel() {
    if (mState != kGlad) ChangeTexture();
}

// The angry picture lasts for one run of its animation, then Update puts back the one for the
// mood.
void TCar::Complain() {
    if (mState != kWaits || mMood.GetLevel() == TMood::kContent) return;
    ShowPicture(kGuestLeavesAngry, TMood::kVeryAngry);
    mShowsComplaint = true;
}

bool TCar::IsGongReady() {
    return std::exchange(mGongReady, false);
}

// Steam starts at the frame of the body's animation that the configuration names for this mood,
// and not while the last puff still plays.
void TCar::UpdateAnger() {
    mSteam.Update();
    if (mState != kWaits || mMood.GetLevel() == TMood::kContent || mSteam.IsPlaying()) return;
    const int frame = mMood.GetLevel() == TMood::kAngry ? mConfig.sitAngrySteam : mConfig.sitVeryAngrySteam;
    if (mBody->GetCurrentFrame() == frame) mSteam.Start();
}

void TCar::Update(float dt) {
    if (mState == kAppears || mState == kWaits || mState == kGlad) mTimeTotal += dt;
    if (IsWaiting()) mTimeWaiting += dt;
    if (TUtils::GetInstance()->IsGamePaused() || dt == 0 || mState == kGone || mState == kNew) return;

    UpdateAnger();
    mMood.UpdateHearts(dt, mPlace + mDriver);
    mCloud->Update(dt);
    switch (mState) {
    case kAppears:
        if (!Drive("appear_x", "appear_y", dt)) SetState(kWaits);
        break;
    // Fast service, gong and patience run only in this state, so they stand still while the guest
    // is glad.
    case kWaits:
        if (mShowsComplaint && !mBody->IsPlaying()) ChangeTexture();
        if (mFastService > 0) mFastService -= dt;
        mGong.Advance(dt);
        if (mGong.Elapsed()) {
            TAudioManager::Play("audio/sfx/game/car_gong");
            mGong.Reset();
            mGongReady = true;
        }
        mPatience.Advance(dt);
        if (mPatience.Elapsed()) {
            mPatience.Reset();
            DecreaseMood(1);
        }
        break;
    case kGlad:
        if (mBody->IsPlaying()) break;
        // Assigned directly, since SetState(kWaits) would refill the patience, show the cloud and
        // ring again.
        mState = mSavedState;
        ChangeTexture();
        break;
    // Only the two leaving states get here.
    default:
        if (!Drive("disappear_x", "disappear_y", dt)) SetState(kGone);
        break;
    }
}

// The dish must be off the orders before this call, because HasOrders decides here about the tip
// and the departure. The tip uses the mood before the gain for quality. That gain has to come
// before kLeavesHappy, in which MayGainMood refuses it.
void TCar::TakeDish(int price, int quality) {
    SetOrderBlink(false);
    if (mFastService > 0) IncreaseMood(0, false);
    TScoreSystem* score = TScoreSystem::GetInstance();
    const TVec2   place = GetPointsPlace(60);
    score->AddMoney(place, price, HasOrders() ? 0 : GetMood()); // the tip comes with the last one
    score->AddDeliver(place, quality, false);
    if (quality > 0) IncreaseMood(1, false);
    TAudioManager::Play("audio/sfx/game/quilla_bring");
    if (!HasOrders()) SetState(kLeavesHappy);
}
