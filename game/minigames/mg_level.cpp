/*
 * Runs the common course of a minigame level: countdown, play, time up, result. Update() does one
 * step of the present state and then, in every state, moves things, the timer bar and the
 * short-lived effects, so what is still in flight can arrive after the time is up. The clock in
 * mTimeLeft has won seconds at once, while the bar holds them back under curr_time_bonus until
 * their heart lands.
 */
#include "game/minigames/mg_level.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/render/texture.h"
#include "engine/text/string_table.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/minigames/mg_fx_bonus.h"
#include "game/minigames/mg_tutorial.h"
#include "game/progress/data_container.h"
#include "game/progress/user_data.h"
#include "game/scene/effects/fly_text.h"
#include "game/scene/pictures.h"

using namespace OV51;

TZVMgLevel::TZVMgLevel(const TMinigame& game)
    : mGame(game)
    , mConfig(game.FindLevel())
    , mLevelTime(XmlFloat(mConfig, "time", XmlFloat(mConfig, "level_time")))
    , mTimeLeft(mLevelTime)
    , mWarning(game.GetSound("timer_warning")) {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    blackboard->SetInt(game.GetKey("curr_subs"), 0);
    blackboard->SetFloat(game.GetKey("curr_time_bonus"), 0); // a heart that never landed
    for (const char* message : {"msg_start", "msg_end", "msg_end_fail"})
        blackboard->SetStr(str(game.textName) + "_" + message, XmlAttribute(mConfig, message));
    TUserData::GetInstance()->mLevel.dishday1type = XmlInt(mConfig, "need_object_type_game");
    // Only after curr_time_bonus is cleared: MakeTimer() calls UpdateTime(), which takes it off
    // the bar.
    MakeTimer();
    TResourceManager::GetInstance()->PreloadTexture(game.GetFile("heart"));
}

TZVMgLevel::~TZVMgLevel() {
    TShortLived::Clear();
}

// The clock

void TZVMgLevel::MakeTimer() {
    TResourceManager*     resources = TResourceManager::GetInstance();
    const cDataContainer* blackboard = cDataContainer::GetInstance();
    mTimerBack = TInScene<>(mGame.timerLayer, resources->GetTexture(mGame.GetFile("timer_back")));
    mTimerBack->mSpec.flags = TDrawSpec::kUseRegistrationPoint;
    mTimerBack->SetPosition({float(blackboard->GetInt(mGame.GetKey("timer_pos_x"), 0)),
                             float(blackboard->GetInt(mGame.GetKey("timer_pos_y"), 0))});
    mTimer = TSprite::Create(10, resources->GetTexture(mGame.GetFile("timer")));
    mTimer->mSpec.flags = TDrawSpec::kUseRegistrationPoint;
    mTimerBack->AddChild(mTimer);
    UpdateTime();
}

void TZVMgLevel::UpdateTime() {
    constexpr float kLastSeconds = 5, kDimmest = 0.3f;
    const float     coming = cDataContainer::GetInstance()->GetFloat(mGame.GetKey("curr_time_bonus"), 0);
    // With 60 of 90 seconds left and 8 of them still coming, the bar stands at 52 / 90. Won time
    // can exceed the level's own, hence the limit of 1.
    const float     shown = std::max(mTimeLeft - coming, 0.0f);
    const float     fraction = mLevelTime > 0 ? std::min(shown / mLevelTime, 1.0f) : 0;
    SetSpriteProgress(mTimer, fraction);
    if (const auto texture = mTimer->GetTexture())
        mBarEnd = mTimerBack->GetPosition() +
                  TVec2(float(texture->GetWidth()) * fraction, float(texture->GetHeight()) / 2);

    if (shown > kLastSeconds) return;
    const float alpha =
        mTimer->mSpec.alpha + mBlinkSpeed * TUtils::GetInstance()->mTimer[TUtils::kLevelClock].GetTickTime();
    // The limit reached sets the direction, instead of the sign being turned round: even if alpha
    // rests on a limit for two frames, it still heads inwards.
    if (alpha <= kDimmest || alpha >= 1)
        mBlinkSpeed = alpha >= 1 ? -std::abs(mBlinkSpeed) : std::abs(mBlinkSpeed);
    mTimer->mSpec.alpha = std::clamp(alpha, kDimmest, 1.0f);
}

float TZVMgLevel::GetProgress() const {
    // Below 0 while more time is left than the level began with; GetNow() then keeps to the start
    // value.
    return mLevelTime > 0 ? 1 - mTimeLeft / mLevelTime : 1;
}

TZVMgLevel::TChange TZVMgLevel::ReadChange(const char* name) const {
    const std::string end = std::string("_") + name;
    return {XmlFloat(mConfig, ("start" + end).c_str()), XmlFloat(mConfig, ("end" + end).c_str())};
}

float TZVMgLevel::GetNow(const TChange& change) const {
    // From 100 to 200, with 60 of 90 seconds left, this gives about 133.
    return change.start + (change.end - change.start) * std::max(GetProgress(), 0.0f);
}

void TZVMgLevel::GiveTime(float seconds, const TVec2& from) {
    if (!IsPlaying()) return; // what comes too late lengthens nothing
    cDataContainer* blackboard = cDataContainer::GetInstance();
    const str       key = mGame.GetKey("curr_time_bonus");
    mTimeLeft += seconds;
    blackboard->SetFloat(key, blackboard->GetFloat(key, 0) + seconds);
    new TZVMgFxBonus(mGame.GetFile("heart"), from, mBarEnd, seconds, key);
}

// From the countdown to the result

void TZVMgLevel::Update(float dt) {
    // No time has passed: everything stands still, effects and countdown included.
    if (dt == 0) return;
    switch (mState) {
    case kCountdown:
        // The next count waits until the last text has gone and no lesson is running.
        if (TStorage<TZVFlyText>::Empty() && !TZVMgTutorial::GetInstance()->IsRunning()) CountDown();
        break;
    case kPlaying:
        RunClock(dt);
        // Asked again because RunClock() may just have ended the play.
        if (IsPlaying()) Play(dt);
        break;
    case kTimeUp:
        // The servings are read only once, so the result waits for the text to go and for
        // HasLanded().
        if (TStorage<TZVFlyText>::Empty() && HasLanded()) WriteResult();
        break;
    case kResult:
        break;
    }
    Move(dt);
    UpdateTime();
    TShortLived::Update();
}

void TZVMgLevel::CountDown() {
    const TStringTable* texts = TPlatform::GetInstance()->GetStringTable();
    const str           key = "mg_" + str(mGame.textName);
    // Starting from 3, the calls show 3, 2, 1 and the go text, and the fifth, with count at -1,
    // begins the play.
    const int           count = mCountdown--;
    if (count > 0) {
        ShowText(texts->GetString(key + "_go_count", str::getFormatted("%d", count)), "fx_mg_begin_text");
    } else if (count == 0) {
        ShowText(texts->GetString(key + "_go"), "fx_mg_begin_text");
    } else {
        mState = kPlaying;
        OnBegin();
    }
}

void TZVMgLevel::RunClock(float dt) {
    mTimeLeft -= dt;
    mWarning.Update(mTimeLeft, dt);
    if (mTimeLeft >= 0) return;
    mTimeLeft = 0;
    EndPlay();
    ShowText(
        TPlatform::GetInstance()->GetStringTable()->GetString("mg_" + str(mGame.textName) + "_time_is_up"),
        "fx_mg_end_text");
}

void TZVMgLevel::ShowText(const str& text, const char* curve) {
    new TZVFlyText(5000, text, {212, 384}, str::getFormatted("config/curves/%s.xml", curve), {800, 200});
}

void TZVMgLevel::EndPlay() {
    mState = kTimeUp;
}

void TZVMgLevel::AddServing(int count) {
    cDataContainer::GetInstance()->SetInt(mGame.GetKey("curr_subs"), mGame.GetServings() + count);
}

void TZVMgLevel::WriteResult() {
    mState = kResult;
    TUserData* progress = TUserData::GetInstance();
    // In a lesson that pays, 0 servings count as 1.
    progress->mLevel.dishday1count =
        std::max(mGame.GetServings(), int(mGame.lessonPays && mGame.IsLessonNext()));
    progress->UpdateDishDay();
}

bool TZVMgLevel::Finished() const {
    return mState == kResult && TShortLived::Empty();
}

void TZVMgLevel::CheatContinue(int servings) {
    // Before WriteResult(), which reads this number.
    cDataContainer::GetInstance()->SetInt(mGame.GetKey("curr_subs"), servings);
    WriteResult();
    // With the result written and the effects gone, Finished() is true at once.
    TShortLived::Clear();
    mTimeLeft = 0;
}
