/*
 * Copies the level's time, score and goals from TUserData into sprites and child texts. Init makes
 * the sprites and must run before PostChildrenInit, whose call of UpdateProgress already uses
 * them. After that OnTaskAnimate refreshes clock, texts and bars until the panel begins to leave,
 * while the level number is written only by Show. Children are found by mFamily plus a suffix, and
 * one that does not exist is skipped.
 */
#include "game/restaurant/status_panel.h"

#include "engine/render/animated_sprite.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "engine/text/string_table.h"
#include "engine/windows/text.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"
#include "game/progress/user_data.h"
#include "game/scene/pictures.h"

using namespace OV51;

OV_NOT_CREATABLE(TStatusPanel)

static str GetText(const char* label, const str& argument) {
    return TPlatform::GetInstance()->GetStringTable()->GetString(label, argument);
}

static str GetText(const char* label, int argument) {
    return GetText(label, str::getFormatted("%d", argument));
}

static float GetShare(int part, int whole) { // nothing to reach is reached
    return whole <= 0 ? 1 : std::clamp(float(part) / float(whole), 0.0f, 1.0f);
}

TStatusPanel::~TStatusPanel() = default;

void TStatusPanel::Init(TWindowStyle& style) {
    TSlidingPanel::Init(style);
    TResourceManager* resources = TResourceManager::GetInstance();
    const auto        makeAnimation = [&](const char* texture, const char* place) {
        auto sprite = TAnimatedSprite::Create(0);
        sprite->SetTexture(resources->GetAnimTexture(texture));
        sprite->mSpec.matrix.m[2] = {StyleVec2(style, place), 1};
        return sprite;
    };
    mClock = makeAnimation("restaurants/timer", "timer_pos");
    mLamps = makeAnimation("ui/surfaces/status_lamps", "lamps_pos");
    mLamps->SetClock(TUtils::GetInstance()->mTimer[TUtils::kLevelClock].GetClock());
    mLamps->SetCurrentFrame(7); // all dark

    const auto makeBar = [&](const char* texture) {
        auto bar = TSprite::Create(0, resources->GetTexture(texture));
        bar->mSpec.flags = TDrawSpec::kUseRegistrationPoint;
        bar->mSpec.matrix.m[2] = {StyleVec2(style, "progress_pos"), 1};
        return bar;
    };
    mBarBack = makeBar("ui/surfaces/progress_score_back");
    mGoalBar = makeBar("ui/surfaces/progress_score");
    mExpertBar = makeBar("ui/surfaces/progress_score_expert");
}

void TStatusPanel::PostChildrenInit(TWindowStyle& style) {
    TSlidingPanel::PostChildrenInit(style);
    UpdateProgress();
}

void TStatusPanel::SetText(const char* child, const str& text) {
    TText* window = FindChild<TText>(mFamily + child);
    if (window && window->GetText() != text) window->SetText(text); // each setting lays the text out
}

void TStatusPanel::SetVisible(const char* child, bool visible) {
    if (TWindow* window = GetChildWindow(mFamily + child)) window->SetFlag(kVisible, visible);
}

void TStatusPanel::Show() {
    TSlidingPanel::Show();
    SetVisible("_pause", false);
    const str level = GetText("level", TUserData::GetInstance()->GetCurrLevelNum());
    SetText("_level", level);
    SetText("_level_shade", level);
}

void TStatusPanel::Hide() {
    TSlidingPanel::Hide();
    SetVisible("_pause", false);
}

bool TStatusPanel::OnTaskAnimate() {
    TSlidingPanel::OnTaskAnimate();
    if (IsLeaving()) return true; // still with what the evening has brought: the next level is set already
    UpdateClock();
    UpdateTexts();
    UpdateProgress();
    return true;
}

void TStatusPanel::UpdateClock() {
    const TUserData* progress = TUserData::GetInstance();
    // With 120 seconds in all and 30 left this gives 0.75. A level time of 0 gives 0 instead of a
    // division by it, and more time left than the level has is raised to 0 below.
    const float      passed = progress->mLevelTime > 0 ? 1 - progress->mTimeLeft / progress->mLevelTime : 0;
    SetAnimProgress(mClock, std::max(passed, 0.0f));
}

void TStatusPanel::UpdateTexts() {
    const TUserData* progress = TUserData::GetInstance();
    const int        score = progress->mLevel.levelscore;
    SetText("_score", GetText("black_outline", score));
    // A score equal to the goal already turns to the expert goal. The resulting text then becomes
    // the argument of a second string, "goal_outline".
    const str target =
        score < progress->mGoal ? GetText("goal", progress->mGoal) : GetText("expert", progress->mExpertGoal);
    SetText("_goal_expert", GetText("goal_outline", target));
    SetVisible("_open", progress->mTimeLeft != 0);
    SetVisible("_closed", progress->mTimeLeft == 0);
}

void TStatusPanel::UpdateProgress() {
    const TUserData* progress = TUserData::GetInstance();
    const int  score = progress->mLevel.levelscore, goal = progress->mGoal, expert = progress->mExpertGoal;
    // True only in the update that crosses the mark: from 450 to 520 with a goal of 500 the lamps
    // play "goal". A leap past both marks plays "expert", which is asked first.
    const auto isReachedNow = [&](int mark) { return mShownScore < mark && mark <= score; };
    if (score > mShownScore)
        mLamps->Play(isReachedNow(expert) ? "expert" : isReachedNow(goal) ? "goal" : "score");
    // Stored when the score falls too, so a mark that is lost and reached again is answered again.
    mShownScore = score;

    SetSpriteProgress(mGoalBar, GetShare(score, goal));
    // Measures only the way beyond the goal: with goal 500, expert 800 and score 650 it stands at
    // 150 of 300, or half. The test for a score below the goal matters when both goals are equal,
    // since GetShare would then report a full bar from the start.
    SetSpriteProgress(mExpertBar, score < goal ? 0 : GetShare(score - goal, expert - goal));
}

void TStatusPanel::Draw() {
    TBegin2d in2d;
    // All three lie at the same place, so the order counts: the goal bar is drawn over the back,
    // and the expert bar over the goal bar.
    for (const auto& bar : {mBarBack, mGoalBar, mExpertBar}) bar->Draw(TDrawSpec());
}

void TStatusPanel::PostDraw() {
    TBegin2d in2d;
    mClock->Draw(TDrawSpec());
    mLamps->Draw(TDrawSpec());
}
