/*
 * Runs the hidden object game: a tap on a thing that may be taken sends it flying, and the level
 * is won when nothing is left to find and the flights are over. Much of the exchange with the rest
 * of the game goes over the blackboard, which carries flight targets, the combo bonus and the
 * request for a bonus dish. MayPick decides what can be tapped, from the state of the thing, the
 * mMayPick callback and the lesson's lock. The lesson's target is chosen during play and dropped
 * at the pick.
 */
#include "game/minigames/hog_level.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/text/string_table.h"
#include "game/audio/audio_manager.h"
#include "game/data/bezier_function_set.h"
#include "game/data/resource_manager.h"
#include "game/minigames/hog_fx.h"
#include "game/minigames/mg_tutorial.h"
#include "game/scene/effects/fly_text.h"

using namespace OV51;

TZVHogLevel::TZVHogLevel(TMayPick mayPick)
    : TZVMgLevel(kHiddenObjects)
    , mMayPick(std::move(mayPick))
    , mBonusTime(XmlFloat(GetConfig(), "bonus_time")) {
    // The blackboard is shared and outlives the level, so counters and requests of an earlier game
    // have to be cleared.
    cDataContainer* blackboard = cDataContainer::GetInstance();
    for (const char* key : {"item_collected", "dish_collected", "combo_bonus", "create_bonus_dish"})
        blackboard->SetInt(kHiddenObjects.GetKey(key), 0);
    blackboard->SetInt("hog_mg_points_for_sub", XmlInt(GetConfig(), "points_for_sub"));
    blackboard->SetFloat("hog_mg_combo_time", XmlFloat(GetConfig(), "combo_time"));

    for (auto* e = GetConfig() ? GetConfig()->FirstChildElement() : nullptr; e; e = e->NextSiblingElement())
        mObjects.push_back(std::make_unique<TZVHogObject>(e));
    // HitObjects takes the first match, so where things overlap the one with the lowest layer
    // number wins. Things on the same layer keep their order from the config.
    std::stable_sort(mObjects.begin(), mObjects.end(),
                     [](const auto& a, const auto& b) { return a->GetLayer() < b->GetLayer(); });
}

bool TZVHogLevel::MayPick(const TZVHogObject& object) const {
    // While the lesson locks the things and has no target yet, nothing can be picked.
    const bool isLocked = TZVMgTutorial::GetInstance()->LockedObjects() && &object != mTutorialTarget;
    return object.IsHidden() && object.IsVisible() && !isLocked && mMayPick(object.GetLabel());
}

TZVHogObject* TZVHogLevel::HitObjects(const TPoint& point) const {
    for (const auto& object : mObjects)
        if (MayPick(*object) && object->HitTest(point)) return object.get();
    return nullptr;
}

void TZVHogLevel::OnMouseDown(const TPoint& point) {
    // Looked up before the click is reported, so the lesson's lock counts as it stood when the
    // player tapped.
    TZVHogObject* object = HitObjects(point);
    TZVMgTutorial::GetInstance()->AddClick();
    if (object && IsPlaying()) Pick(*object);
}

void TZVHogLevel::Pick(TZVHogObject& object) {
    if (std::exchange(mTutorialTarget, nullptr)) TZVMgTutorial::GetInstance()->SkipStep(false);
    const cDataContainer* blackboard = cDataContainer::GetInstance();
    mFound.Send(object.GetLabel());
    new TZVHogFxCollectImage(object.GetPicture(), object.GetPosition(),
                             {blackboard->GetFloat("hog_mg_collect_target_x", 0),
                              blackboard->GetFloat("hog_mg_collect_target_y", 0)});
    TAudioManager::Play("audio/sfx/minigame_hog/right");
    object.SetHitted();
}

void TZVHogLevel::Play(float) {
    const bool isAllFound =
        std::none_of(mObjects.begin(), mObjects.end(), [](const auto& object) { return object->IsHidden(); });
    // The last thing found is still flying when nothing is hidden any more, and servings may be
    // under way too; the win waits for both.
    if (isAllFound && TStorage<TZVHogFxCollectImage>::Empty() && TStorage<TZVHogFxFlyImage>::Empty())
        return Win();
    UpdateTutorialStep();
    GiveComboBonus();
}

void TZVHogLevel::Move(float) {
    mFound.Update();
}

void TZVHogLevel::Win() {
    constexpr char  kCurve[] = "config/curves/fx_mg_win_text.xml";
    constexpr float kDishBeforeEnd = 0.5f;
    const str       text = TPlatform::GetInstance()->GetStringTable()->GetString("mg_hog_complete");
    new TZVFlyText(5900, text, {150, 220}, kCurve, {1000, 500});
    const TBezierFunctionSet* curve = TResourceManager::GetInstance()->GetBSet(kCurve);
    cDataContainer*           blackboard = cDataContainer::GetInstance();
    // The dish comes half a second before the text's curve ends: a curve of 3 s gives a delay of
    // 2.5 s. Without the curve there is no delay.
    blackboard->SetFloat("hog_mg_bonus_dish_delay", curve ? curve->GetMaxArg() - kDishBeforeEnd : 0);
    blackboard->SetInt("hog_mg_create_bonus_dish", 1);
    EndPlay();
}

void TZVHogLevel::GiveComboBonus() {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    if (blackboard->GetInt("hog_mg_combo_bonus", 0) != 1) return;
    // Cleared at once, so each request is paid only once.
    blackboard->SetInt("hog_mg_combo_bonus", 0);
    // The clock never gets more than has been used up. With a level time of 120, 115 left and a
    // bonus of 10, the player gets 5.
    GiveTime(std::min(mBonusTime, GetLevelTime() - GetTimeLeft()),
             {blackboard->GetFloat("hog_mg_fx_bonus_begin_x", 0),
              blackboard->GetFloat("hog_mg_fx_bonus_begin_y", 0)});
}

// The request flag covers the gap between Win and the creation of the bonus dish, when all three
// storages may be empty though a dish is still to come.
bool TZVHogLevel::HasLanded() const {
    return TStorage<TZVHogFxCollectImage>::Empty() && TStorage<TZVHogFxFlyImage>::Empty() &&
           TStorage<TZVHogFxBonusDish>::Empty() &&
           cDataContainer::GetInstance()->GetInt("hog_mg_create_bonus_dish", 0) == 0;
}

// Two steps ask for a thing. It must be one that can be taken: on the list, and in the picture.
void TZVHogLevel::UpdateTutorialStep() {
    enum { kCollectFirst = 1, kCollectSecond = 3 };
    const TZVMgTutorial* tutorial = TZVMgTutorial::GetInstance();
    if (tutorial->GetStep() != kCollectFirst && tutorial->GetStep() != kCollectSecond)
        mTutorialTarget = nullptr;
    else if (!mTutorialTarget)
        ChooseTutorialTarget();
}

void TZVHogLevel::ChooseTutorialTarget() {
    for (const auto& object : mObjects) {
        // MayPick cannot be used here: with the things locked and no target set, it would refuse
        // every one of them.
        if (!object->IsHidden() || !object->IsVisible() || !mMayPick(object->GetLabel())) continue;
        mTutorialTarget = object.get();
        return TZVMgTutorial::GetInstance()->Resume();
    }
}
