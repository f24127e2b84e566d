/*
 * Runs the game in waves: plates turn over for a while, the player picks those of the needed type,
 * and enough of them complete a serving. Play looks at how the plates stand and deals the next
 * wave once all are hidden or locked, while Move advances the plates and the combo clock. A tap
 * goes through HitObjects to PickRight, which locks the plate and, at the last point, has
 * CompleteServing send the locked dishes off. mLastLocked links the picks: while it is set, the
 * time bonus can still be won.
 */
#include "game/minigames/fp_level.h"

#include "engine/files/xml.h"
#include "game/audio/audio_manager.h"
#include "game/data/random.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/minigames/mg_tutorial.h"
#include "game/progress/data_container.h"
#include "game/progress/metrics.h"

using namespace OV51;

// Where the plates lie that the first three steps of the lesson are about
static constexpr size_t kLessonPlates[] = {9, 2, 15};

TZVFpLevel::TZVFpLevel()
    : TZVMgLevel(kFlipThePlate)
    , mPointsForServing(std::max(XmlInt(GetConfig(), "points_for_sub"), 1))
    , mNeedType(XmlInt(GetConfig(), "need_object_type"))
    , mMaxType(XmlInt(GetConfig(), "max_object_type"))
    , mNeedShare(XmlFloat(GetConfig(), "need_quantity_coeff"))
    , mComboTime(XmlFloat(GetConfig(), "combo_timer_coef"))
    , mComboBonus(XmlFloat(GetConfig(), "combo_bonus_coef"))
    , mQuantity(ReadChange("object_quantity"))
    , mShowTime(ReadChange("object_show_time"))
    , mCombo(101, kFlipThePlate.GetFile("combo_timer")) {
    // The plates keep a reference to mOutline, not a copy, so it must live as long as they do; it
    // is declared before them and therefore destroyed after them.
    mOutline.Load(XmlChild(GetConfig(), "bbox_object"));
    Poly places;
    places.Load(XmlChild(GetConfig(), "points"));
    const bool rises = XmlInt(GetConfig(), "up_after_right_click") != 0;
    for (const TVec2& place : places.GetPoints())
        mPlates.push_back(std::make_unique<TZVFpObject>(place, mOutline, rises));
    for (int type = 1; type <= mMaxType; ++type)
        TResourceManager::GetInstance()->PreloadTexture(TZVFpObject::GetPicture(type));
    cDataContainer::GetInstance()->SetInt(kFlipThePlate.GetKey("need_type"), mNeedType);
}

// The waves

void TZVFpLevel::Play(float dt) {
    UpdateWave(dt);
    // An appearing plate has type 0 until it is half turned, so its type cannot tell yet whether
    // it is a needed one. It counts as one until it is up.
    const bool isNeededLeft = std::any_of(mPlates.begin(), mPlates.end(), [this](const auto& plate) {
        return !plate->IsLocked() && (plate->IsAppearing() || plate->GetType() == mNeedType);
    });
    if (!isNeededLeft) HideUnlocked();
    // A disappearing or collected plate is neither hidden nor locked, so the next wave waits until
    // its place is free again.
    if (std::all_of(mPlates.begin(), mPlates.end(),
                    [](const auto& plate) { return plate->IsHidden() || plate->IsLocked(); }) &&
        !IsServingTaught())
        Swap();
}

// The game stands while the lesson speaks of it, and no plate is to stand on its edge then.
bool TZVFpLevel::IsServingTaught() const {
    return kFlipThePlate.GetServings() > 0 &&
           TZVMgTutorial::GetInstance()->GetStep() == kFlipThePlate.servingsStep;
}

void TZVFpLevel::UpdateWave(float dt) {
    // The clock and the lesson wait until no plate is turning up any more.
    if (mWave == 0 ||
        std::any_of(mPlates.begin(), mPlates.end(), [](const auto& plate) { return plate->IsAppearing(); }))
        return;
    mWaveTime += dt;
    UpdateTutorialStep();
}

// The target is looked up anew each time. With no needed plate up it is null, and HitObjects then
// takes no tap at all while the lesson locks the plates.
void TZVFpLevel::UpdateTutorialStep() {
    mTarget = nullptr;
    if (TZVMgTutorial::GetInstance()->GetStep() >= int(std::size(kLessonPlates))) return;
    const auto found = std::find_if(mPlates.begin(), mPlates.end(), [this](const auto& plate) {
        return plate->IsUp() && plate->GetType() == mNeedType;
    });
    mTarget = found == mPlates.end() ? nullptr : found->get();
    if (mTarget) TZVMgTutorial::GetInstance()->Resume();
}

void TZVFpLevel::Swap() {
    const int count = int(GetNow(mQuantity));
    if (count < 1 || mPlates.empty()) return;
    if (mWave > 0) TMetrics::MinigamePlateEnd(mWave, mWaveResult, int(mWaveTime * 1000));
    ++mWave;
    const float showTime = GetNow(mShowTime);
    mComboLength = showTime * mComboTime;
    mWaveResult = kNoTap;
    // A ceiling, not a promise: 8 plates at a share of 0.34 give 2.72, cut to 2. The first plate
    // uses up one, and the other comes only if DrawType happens to draw it. 2 plates give 0.68,
    // cut to 0 and raised to 1.
    int needed = std::max(int(float(count) * mNeedShare), 1);
    for (int i = 0; i < count; ++i) {
        TZVFpObject* plate = GetRandomObject(i == 0);
        const int    type = i == 0 ? mNeedType : DrawType(&needed);
        // With no free place or no other type left to draw, the wave stays as small as it is by
        // now.
        if (!plate || type == 0) return;
        if (type == mNeedType) --needed;
        plate->StartShow(type, showTime);
    }
}

// In the steps of the lesson the first plate, which has the needed type, comes up at that step's
// own place if it is hidden. The lesson's places are kept out of the random draw, so that other
// dishes do not occupy them before their step.
TZVFpObject* TZVFpLevel::GetRandomObject(bool first) {
    const auto isForLesson = [this](const auto& plate) {
        return std::any_of(std::begin(kLessonPlates), std::end(kLessonPlates),
                           [&](size_t i) { return i < mPlates.size() && mPlates[i] == plate; });
    };
    const auto step = size_t(TZVMgTutorial::GetInstance()->GetStep());
    const bool isLesson = step < std::size(kLessonPlates);
    if (isLesson && first && kLessonPlates[step] < mPlates.size() && mPlates[kLessonPlates[step]]->IsHidden())
        return mPlates[kLessonPlates[step]].get();

    std::vector<TZVFpObject*> free;
    for (const auto& plate : mPlates)
        if (plate->IsHidden() && !(isLesson && isForLesson(plate))) free.push_back(plate.get());
    return free.empty() ? nullptr : free[size_t(cRandom::RandRange(0, int(free.size()) - 1))];
}

int TZVFpLevel::DrawType(int* needed) const {
    if (*needed > 0) return mMaxType > 0 ? cRandom::RandRange(1, mMaxType) : 0;
    if (mMaxType < 2) return 0;
    const int other = cRandom::RandRange(1, mMaxType - 1); // of all but the needed one
    // Numbers from the needed one on move up by one, which leaves it out and keeps the others
    // equally likely. With 5 types and type 3 needed, 1 to 4 are drawn, and 3 and 4 become 4 and
    // 5.
    return other + (other >= mNeedType);
}

// StartHide ignores plates that are hidden or still turning, so one that is just appearing comes
// up all the same.
void TZVFpLevel::HideUnlocked() {
    for (const auto& plate : mPlates)
        if (!plate->IsLocked()) plate->StartHide();
}

void TZVFpLevel::Move(float dt) {
    for (const auto& plate : mPlates) plate->Update(dt);
    if (mLastLocked) mCombo.SetPosition(mLastLocked->GetPosition()); // it rises
    // Once the clock has run out, PickRight does not set mLastLocked again before the next serving
    // begins, so one late pick costs the bonus of the whole serving.
    if (mCombo.Update(dt)) mLastLocked = nullptr;
}

// The player picks

TZVFpObject* TZVFpLevel::HitObjects(const TPoint& point) {
    const bool   isLocked = TZVMgTutorial::GetInstance()->LockedObjects();
    TZVFpObject* hit = nullptr;
    // No stop at the first hit, because HitTest also switches each plate's highlight on or off.
    // Where outlines overlap, the later plate wins.
    for (const auto& plate : mPlates)
        if ((!isLocked || plate.get() == mTarget) && plate->HitTest(point)) hit = plate.get();
    return hit;
}

void TZVFpLevel::OnMouseDown(const TPoint& point) {
    TZVFpObject* plate = HitObjects(point);
    TZVMgTutorial::GetInstance()->AddClick();
    if (!plate) {
        mWaveResult = kMissed;
    } else if (!IsPlaying()) {
        return;
    } else if (plate->GetType() == mNeedType) {
        PickRight(*plate);
    } else {
        // Plates already picked stay locked and keep their points; only the rest of the wave is
        // lost.
        mWaveResult = kWrong;
        TAudioManager::Play(kFlipThePlate.GetSound("wrong"));
        HideUnlocked();
    }
}

void TZVFpLevel::PickRight(TZVFpObject& plate) {
    if (mTarget) TZVMgTutorial::GetInstance()->SkipStep(false);
    mTarget = nullptr;
    mWaveResult = kRight;
    TAudioManager::Play(kFlipThePlate.GetSound("right"));

    // Must be read before mPoints goes up: the first pick of a serving is in time by definition
    // and starts the clock for the next one.
    const bool isInTime = mPoints == 0 || mLastLocked;
    ++mPoints;
    // With 3 plates to a serving they show 2, 1 and 0.
    plate.Lock(mPointsForServing - mPoints);
    mLastLocked = isInTime ? &plate : nullptr;
    if (isInTime) mCombo.Start(mComboLength, plate.GetPosition());
    if (mPoints == mPointsForServing) CompleteServing(plate.GetPosition());
}

void TZVFpLevel::CompleteServing(const TVec2& last) {
    const cDataContainer* blackboard = cDataContainer::GetInstance();
    // The status panel writes this point in its Init.
    const TVec2           counter(blackboard->GetFloat(kFlipThePlate.GetKey("curr_effect_target_x"), 0),
                                  blackboard->GetFloat(kFlipThePlate.GetKey("curr_effect_target_y"), 0));
    for (const auto& plate : mPlates)
        if (plate->IsLocked())
            plate->RunEffect(counter);
        else
            plate->StartHide();
    // PickRight has just set mLastLocked for this last pick, so it has to be asked before it is
    // cleared below. A show time of 1.7 and a factor of 1 win 1.7.
    if (mLastLocked) GiveTime(GetNow(mShowTime) * mComboBonus, last);
    mLastLocked = nullptr;
    mCombo.Stop();
    mPoints = 0;
    AddServing();
}
