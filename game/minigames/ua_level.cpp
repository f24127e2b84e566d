/*
 * Throws waves of products, judges the player's picks and counts a serving when nothing of the
 * dish is needed any more. Play starts a wave through Swap once the last one is over; OnMouseDown
 * leads to PickRight or drops the wave. The level and the status panel talk through keys on the
 * blackboard: a picked product flies, lands in mCollected and is announced there, and the panel
 * answers with the flight of the dish and perhaps a combo bonus. After a serving, the next wave
 * waits for that answer.
 */
#include "game/minigames/ua_level.h"

#include "engine/files/xml.h"
#include "game/audio/audio_manager.h"
#include "game/data/random.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/minigames/mg_tutorial.h"
#include "game/minigames/ua_fx.h"

using namespace OV51;

namespace {

// The values are compared with the tutorial's step numbers, also with <=, so their order matters.
enum eUaTutorialStep { kIntro, kCollectFirst, kCollectSecond, kComplete };

// Where the products of the lesson are thrown, and what else keeps away from
constexpr int kFirstPlace = 7, kSecondPlace = 4, kFreePlace = 9;

} // namespace

TZVUaLevel::TZVUaLevel()
    : TZVMgLevel(kUpInTheAir)
    , mDish(mRecipes.Get(XmlAttribute(GetConfig(), "need_object_type")))
    , mQuantity(ReadChange("object_quantity"))
    , mShowTime(ReadChange("object_show_time"))
    , mComboTime(XmlFloat(GetConfig(), "combo_timer_coef"))
    , mComboBonus(XmlFloat(GetConfig(), "combo_bonus_coef")) {
    // Each object keeps a reference to mOutline and no copy, so the polygon has to stay where it
    // is for as long as they live.
    mOutline.Load(XmlChild(GetConfig(), "bbox_object"));
    Poly from, to;
    from.Load(XmlChild(GetConfig(), "start_points"));
    to.Load(XmlChild(GetConfig(), "end_points"));
    // Points are paired by index, and those without a partner are left out. The index is also the
    // place number that the lesson uses.
    for (size_t i = 0; i < std::min(from.GetPoints().size(), to.GetPoints().size()); ++i)
        mObjects.push_back(std::make_unique<TZVUaObject>(from.GetPoints()[i], to.GetPoints()[i], mOutline));
    for (int product = 1; product <= mRecipes.GetProductCount(); ++product)
        TResourceManager::GetInstance()->PreloadTexture(TZVUaObject::GetPicture(mRecipes.GetName(product)));
    InitNeedProducts();
    Publish(XmlAttribute(GetConfig(), "need_object_type"));
}

int TZVUaLevel::GetProductCount() const {
    return int(std::count_if(mDish.begin(), mDish.end(), [](int product) { return product != 0; }));
}

// For the tickets of the status panel
void TZVUaLevel::Publish(const str& dish) {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    for (const char* key : {"run_subs_effect", "update_subs", "update_counter", "combo_bonus"})
        blackboard->SetInt(kUpInTheAir.GetKey(key), 0);
    for (size_t i = 0; i < mDish.size(); ++i) {
        blackboard->SetInt(str::getFormatted("ua_mg_product_type_%d", int(i)), mDish[i]);
        blackboard->SetStr(str::getFormatted("ua_mg_product_name_%d", int(i)), mRecipes.GetName(mDish[i]));
    }
    blackboard->SetStr("ua_mg_dish", dish);
    // Set last, since the panel reads the names and types above as soon as it finds this key.
    blackboard->SetInt("ua_mg_load_products", 1);
}

void TZVUaLevel::InitNeedProducts() {
    // A set, so a product that the dish lists twice needs one pick. 0 stands for an empty slot:
    // {3, 5, 0} leaves 3 and 5 to be picked.
    mNeeded = {mDish.begin(), mDish.end()};
    mNeeded.erase(0);
}

// The waves

void TZVUaLevel::Play(float) {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    // Waits until nothing is rising, so the lesson resumes with its product in place and not on
    // the way up.
    if (std::none_of(mObjects.begin(), mObjects.end(), [](const auto& object) { return object->IsRising(); }))
        UpdateTutorialStep();
    if (blackboard->GetInt("ua_mg_combo_bonus", 0) == 1) {
        // Cleared at once, or the same bonus would be paid again at the next call. It is worth a
        // multiple of the present show time: a coefficient of 1 at 2.6 s gives 2.6 s.
        blackboard->SetInt("ua_mg_combo_bonus", 0);
        GiveTime(mComboBonus * GetNow(mShowTime), {blackboard->GetFloat("ua_mg_fx_bonus_begin_x", 0),
                                                   blackboard->GetFloat("ua_mg_fx_bonus_begin_y", 0)});
    }
    // A resting place counts as neither idle nor collected, so the short rest after a finished
    // dish also holds back the next wave.
    const bool isWaveOver = std::all_of(mObjects.begin(), mObjects.end(), [](const auto& object) {
        return object->IsIdle() || object->IsCollected();
    });
    if (!isWaveOver || TZVMgTutorial::GetInstance()->GetStep() == kComplete) return;
    // Two signs are needed: the key covers the time until the panel reacts, and the stored flights
    // cover the time from then until the dish has arrived.
    if (mWaitsForDish &&
        (blackboard->GetInt("ua_mg_run_subs_effect", 0) || !TStorage<TZVUaFxFlyImage>::Empty()))
        return;
    mWaitsForDish = false;
    Swap();
}

void TZVUaLevel::Move(float dt) {
    for (const auto& object : mObjects) object->Update(dt);
    mCollected.Update();
    // Tells the panel whether all picks have reached it. An empty storage is not enough, because a
    // product that has landed may still lie in the mailbox.
    cDataContainer::GetInstance()->SetInt("ua_mg_update_subs",
                                          TStorage<TZVUaFxCollectImage>::Empty() && mCollected.Empty());
}

bool TZVUaLevel::HasLanded() const {
    return TStorage<TZVUaFxCollectImage>::Empty() && TStorage<TZVUaFxFlyImage>::Empty();
}

// Each product of the dish flies once, also those that are in the bowls already, and others between them.
void TZVUaLevel::Swap() {
    const int     step = TZVMgTutorial::GetInstance()->GetStep();
    std::set<int> pool{mDish.begin(), mDish.end()};
    int           lessonPlace = -1;
    // The lesson asks for the second slot of the dish first, then for the first. With a dish of
    // {2, 5, 7}, the pool is {5} in the one step and {2} in the other. Both steps need a dish with
    // at least two slots.
    if (step == kCollectFirst) {
        pool = {mDish[1]};
        lessonPlace = kFirstPlace;
    } else if (step == kCollectSecond) {
        pool = {mDish[0]};
        lessonPlace = kSecondPlace;
    }
    pool.erase(0);

    const float showTime = GetNow(mShowTime);
    const int   quantity =
        std::max(int(GetNow(mQuantity)), int(pool.size())); // or the dish could not be finished
    for (int i = 0; i < quantity; ++i) {
        int product = 0;
        // The dish's products go first and fillers take what is left of the quantity: 5 products
        // with a pool of 3 make 2 fillers. The lesson's place is given up here so that no filler
        // asks for it.
        if (pool.empty()) {
            product = DrawFiller();
            lessonPlace = -1;
        } else {
            product = *pool.begin();
            pool.erase(pool.begin());
        }
        TZVUaObject* object = GetRandomObject(lessonPlace);
        // With no free place or no filler left, the wave is just smaller. Since fillers come last,
        // they are the first to be missing.
        if (!object || product == 0) break;
        object->StartShow(product, mRecipes.GetName(product), showTime);
    }
    // The combo clock follows the pace of the wave: 2.6 s of show time and a coefficient of 1.6
    // make 4.16 s.
    cDataContainer::GetInstance()->SetFloat("ua_mg_combo_time", showTime * mComboTime);
}

// Whatever is not needed now can be a filler, even a product of the dish that was already picked.
// What is still needed cannot, so a lesson wave holds a single right answer.
int TZVUaLevel::DrawFiller() const {
    std::vector<int> fillers;
    for (int product = 1; product <= mRecipes.GetProductCount(); ++product)
        if (!isNeed(product)) fillers.push_back(product);
    return fillers.empty() ? 0 : fillers[size_t(cRandom::RandRange(0, int(fillers.size()) - 1))];
}

// Takes the wished place if it exists and is idle, otherwise a random idle one. Until the second
// lesson step is over, the random choice leaves out the three reserved places, so that other
// products keep clear of the lesson's. Returns null when none is free.
TZVUaObject* TZVUaLevel::GetRandomObject(int lessonPlace) {
    if (lessonPlace >= 0 && size_t(lessonPlace) < mObjects.size() && mObjects[size_t(lessonPlace)]->IsIdle())
        return mObjects[size_t(lessonPlace)].get();
    const bool                isLesson = TZVMgTutorial::GetInstance()->GetStep() <= kCollectSecond;
    std::vector<TZVUaObject*> free;
    for (size_t i = 0; i < mObjects.size(); ++i)
        if (mObjects[i]->IsIdle() &&
            !(isLesson && (i == kFirstPlace || i == kSecondPlace || i == kFreePlace)))
            free.push_back(mObjects[i].get());
    return free.empty() ? nullptr : free[size_t(cRandom::RandRange(0, int(free.size()) - 1))];
}

// Two steps ask for a product that is in the air now.
void TZVUaLevel::UpdateTutorialStep() {
    const int step = TZVMgTutorial::GetInstance()->GetStep();
    // Forgotten on each call, so that no target stays from a product that has since fallen or been
    // picked.
    mTarget = nullptr;
    if (step != kCollectFirst && step != kCollectSecond) return;
    const auto found = std::find_if(mObjects.begin(), mObjects.end(), [this](const auto& object) {
        return object->IsShown() && isNeed(object->GetProduct());
    });
    if (found == mObjects.end()) return;
    mTarget = found->get();
    TZVMgTutorial::GetInstance()->Resume();
}

// The player picks

TZVUaObject* TZVUaLevel::HitObjects(const TPoint& point) {
    const bool isLocked = TZVMgTutorial::GetInstance()->LockedObjects();
    for (const auto& object : mObjects)
        if ((!isLocked || object.get() == mTarget) && object->HitTest(point)) return object.get();
    return nullptr;
}

void TZVUaLevel::OnMouseDown(const TPoint& point) {
    TZVUaObject* object = HitObjects(point);
    // Counted before the checks below, so the tutorial also learns of clicks that hit nothing.
    TZVMgTutorial::GetInstance()->AddClick();
    if (!object || !IsPlaying()) return;
    if (isNeed(object->GetProduct())) return PickRight(*object);
    TAudioManager::Play(kUpInTheAir.GetSound("wrong"));
    HideAll();
}

void TZVUaLevel::PickRight(TZVUaObject& object) {
    mTarget = nullptr;
    if (const int step = TZVMgTutorial::GetInstance()->GetStep();
        step == kCollectFirst || step == kCollectSecond)
        TZVMgTutorial::GetInstance()->SkipStep(false); // also for who was quicker than the hint
    TAudioManager::Play(kUpInTheAir.GetSound("right"));
    cDataContainer* blackboard = cDataContainer::GetInstance();
    // The panel stored the place of the matching slot under this name when it loaded the products.
    const str       target = "ua_mg_" + mRecipes.GetName(object.GetProduct()) + "_effect_target_";
    new TZVUaFxCollectImage(object.GetProduct(), object.GetTexture(), object.GetPosition(),
                            {blackboard->GetFloat(target + "x", 0), blackboard->GetFloat(target + "y", 0)},
                            mCollected);
    // Must come before the loops below: they tell by this state that the object was picked and is
    // no longer in the air.
    object.Lock();
    mNeeded.erase(object.GetProduct());
    if (!mNeeded.empty()) {
        // Nothing more can be won from this wave, so it falls early and makes room for the next.
        if (isNoNeedTypes()) HideAll();
        return;
    }
    AddServing();
    for (const auto& each : mObjects) each->IsCollected() ? each->RunEffect() : each->StartHide();
    // The key may still hold a 1 from the last Move, while the final product has only just taken
    // off. Without this reset the panel could complete the dish before that product has reached
    // its slot.
    blackboard->SetInt("ua_mg_update_subs", 0);
    blackboard->SetInt("ua_mg_run_subs_effect", 1);
    mWaitsForDish = true;
    // The same dish starts over, with every product needed again.
    InitNeedProducts();
}

bool TZVUaLevel::isNoNeedTypes() const {
    return std::none_of(mObjects.begin(), mObjects.end(), [this](const auto& object) {
        return !object->IsIdle() && !object->IsCollected() && isNeed(object->GetProduct());
    });
}

void TZVUaLevel::HideAll() {
    for (const auto& object : mObjects) object->StartHide();
}
