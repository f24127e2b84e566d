/*
 * Turns messages from elsewhere in the minigame into what the panel shows. A found label goes to
 * the list of names; things that have arrived fill the next serving, and dishes that have arrived
 * raise the number of servings. A combo clock runs beside this, and mComboExpired remembers for
 * the rest of a serving that it ran out.
 */
#include "game/minigames/hog_panel_status.h"

#include "engine/files/xml.h"
#include "engine/render/texture.h"
#include "engine/script/window_style.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"
#include "game/minigames/hog_fx.h"
#include "game/minigames/mg_mailbox.h"
#include "game/minigames/mg_tutorial.h"
#include "game/scene/pictures.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TZVHogPanelStatus, OV51::TWindow)

TZVHogPanelStatus::TZVHogPanelStatus()
    : TZVMgPanelStatus(kHiddenObjects) {}

TZVHogPanelStatus::~TZVHogPanelStatus() = default;

void TZVHogPanelStatus::Init(TWindowStyle& style) {
    TZVMgPanelStatus::Init(style);
    const TiXmlElement* level = kHiddenObjects.FindLevel();
    mDishTexture = XmlAttribute(level, "dish_texture");

    mBackground = MakePicture(style, "pic_background");
    mHolder = MakePicture(style, "pic_holder");
    mReward = MakePicture(style, "pic_reward", mDishTexture);
    mProgressBack = MakePicture(style, "pic_progress_back");
    mProgressSprite = MakePicture(style, "pic_progress", mDishTexture);
    mProgressSprite->mSpec.flags |= TDrawSpec::kUseRegistrationPoint;
    // Shifts the picture up and left by half its size, so that the style's point becomes its
    // middle.
    if (const auto dish = mProgressSprite->GetTexture())
        mProgressSprite->SetPosition(mProgressSprite->GetPosition() -
                                     TVec2(float(dish->GetWidth() / 2), float(dish->GetHeight() / 2)));
    mComboTimer = std::make_unique<TZVMgComboTimer>(style.GetInt("pic_combo_timer_layer"),
                                                    style.GetString("pic_combo_timer_texture"));
    mComboPosition = StyleVec2(style, "pic_combo_timer_pos");

    cDataContainer* blackboard = cDataContainer::GetInstance();
    blackboard->SetFloat("hog_mg_collect_target_x", mProgressBack->GetPosition().x);
    blackboard->SetFloat("hog_mg_collect_target_y", mProgressBack->GetPosition().y);
    mOrders = std::make_unique<TZVHogOrders>(style);
    mOrders->Load(level);
    SetSpriteProgress(mProgressSprite, 0);
}

void TZVHogPanelStatus::Reset() {
    TZVMgPanelStatus::Reset();
    mOrders->Load(kHiddenObjects.FindLevel());
    mProgress = 0;
    mComboExpired = false;
    mComboTimer->Stop();
    SetSpriteProgress(mProgressSprite, 0);
}

bool TZVHogPanelStatus::OnTaskAnimate() {
    const float dt = TUtils::GetInstance()->mTimer[TUtils::kLevelClock].GetTickTime();
    // Before Update(), so that a name found now begins its stroke in this same frame.
    if (const str found = TakeFrom<str>("hog_mg_found_object"); !found.empty()) mOrders->Find(found);
    mOrders->Update(dt);
    // While the lesson holds the timer, the combo gets no time either.
    if (mComboTimer->Update(TZVMgTutorial::GetInstance()->LockedTimer() ? 0 : dt)) mComboExpired = true;
    CreateBonusDish();
    return TZVMgPanelStatus::OnTaskAnimate();
}

// What has arrived since the last frame

void TZVHogPanelStatus::UpdateProgress(TZVMgScore& score) {
    // At least 1, because CountItem() divides by it.
    const int perServing = std::max(cDataContainer::GetInstance()->GetInt("hog_mg_points_for_sub", 1), 1);
    // One by one, since several may arrive together and cross a serving's end: with 3 for a
    // serving and 2 already in, two more complete it and leave 1 for the next.
    for (int items = TakeFrom("hog_mg_item_collected"); items > 0; --items) CountItem(perServing);
    const str key = mGame.GetKey("curr_subs");
    // A serving counts when its dish is reported here, not when CompleteServing() sends it off.
    if (const int dishes = TakeFrom("hog_mg_dish_collected"))
        cDataContainer::GetInstance()->SetInt(key, mGame.GetServings() + dishes);
    score.SetScore(mGame.GetServings());
}

void TZVHogPanelStatus::CountItem(int perServing) {
    enum { kProgressStep = 2, kSecondItemStep = 3 };
    TZVMgTutorial* tutorial = TZVMgTutorial::GetInstance();
    if (++mProgress < perServing) {
        // Each thing before the last restarts the clock, unless it has already run out in this
        // serving; then only the first thing of the next serving starts it again.
        if (mProgress == 1 || !mComboExpired) StartCombo();
        tutorial->ResumeIf(kProgressStep);
    } else {
        mProgress = 0;
        CompleteServing();
    }
    SetSpriteProgress(mProgressSprite, float(mProgress) / float(perServing));
    tutorial->ResumeIf(kSecondItemStep);
}

void TZVHogPanelStatus::CompleteServing() {
    new TZVHogFxFlyImage(mDishTexture, mProgressBack->GetPosition(), mReward->GetPosition());
    if (!mComboExpired) {
        cDataContainer* blackboard = cDataContainer::GetInstance();
        blackboard->SetInt("hog_mg_combo_bonus", 1);
        blackboard->SetFloat("hog_mg_fx_bonus_begin_x", mComboPosition.x);
        blackboard->SetFloat("hog_mg_fx_bonus_begin_y", mComboPosition.y);
    }
    // The next serving begins with the flag down and no clock running, so it can't lose its bonus
    // before its first thing.
    mComboExpired = false;
    mComboTimer->Stop();
}

void TZVHogPanelStatus::CreateBonusDish() {
    if (TakeFrom("hog_mg_create_bonus_dish") == 0) return;
    new TZVHogFxBonusDish(mDishTexture, mProgressBack->GetPosition(), mReward->GetPosition(),
                          cDataContainer::GetInstance()->GetFloat("hog_mg_bonus_dish_delay", 0));
}

void TZVHogPanelStatus::StartCombo() {
    // Without the key the length is 0, and the next Update() of the clock ends the combo.
    mComboTimer->Start(cDataContainer::GetInstance()->GetFloat("hog_mg_combo_time", 0), mComboPosition);
}
