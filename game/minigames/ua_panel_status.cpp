/*
 * Shows the three slots of the dish and turns the level's blackboard keys into pictures, flights
 * and score. LoadProducts fills the slots and publishes where picks should fly; Collect marks a
 * slot when its product lands and starts the combo clock; CompleteDish sends the collected
 * products to the reward and reports a bonus if the clock still runs. UpdateProgress polls the
 * keys in just this order, and the score follows when the last flight is over.
 */
#include "game/minigames/ua_panel_status.h"

#include "engine/render/texture.h"
#include "engine/script/window_style.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"
#include "game/minigames/mg_mailbox.h"
#include "game/minigames/mg_tutorial.h"
#include "game/minigames/ua_fx.h"
#include "game/minigames/ua_object.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TZVUaPanelStatus, OV51::TWindow)

static std::shared_ptr<TTexture> GetWorldTexture(const str& name) {
    return TResourceManager::GetInstance()->GetTexture(kUpInTheAir.GetFile("{world}/") + name);
}

TZVUaPanelStatus::TZVUaPanelStatus()
    : TZVMgPanelStatus(kUpInTheAir) {}

void TZVUaPanelStatus::Init(TWindowStyle& style) {
    TZVMgPanelStatus::Init(style);
    const auto place = [&](const TInScene<>& sprite, const str& name) {
        sprite->SetPosition(StyleVec2(style, name));
    };
    mReward = TInScene<>(110);
    place(mReward, "pic_reward_pos");
    for (int number = 1; number <= 3; ++number) {
        sProduct&  product = mProducts.emplace_back();
        // The style counts from 1 and the blackboard from 0: "product_1_pos" places the slot that
        // "ua_mg_product_name_0" fills.
        const auto name = [&](const char* part) { return str::getFormatted("%s_%d_pos", part, number); };
        product.picture = TInScene<>(109);
        product.ticket = TInScene<>(110, GetWorldTexture(str::getFormatted("icons_back_%d", number)));
        product.icon = TInScene<>(111);
        place(product.picture, name("product"));
        place(product.ticket, name("ticket"));
        place(product.icon, name("icon"));
    }
    mCombo = std::make_unique<TZVMgComboTimer>(112, kUpInTheAir.GetFile("combo_timer"));
}

void TZVUaPanelStatus::SetProductCount(int count) {
    // Kept for Collect too, where it limits how often the combo clock may start.
    mProductCount = count;
    for (size_t i = 0; i < mProducts.size(); ++i)
        for (const TInScene<>* sprite : {&mProducts[i].ticket, &mProducts[i].icon, &mProducts[i].picture})
            (*sprite)->SetVisible(int(i) < count);
}

void TZVUaPanelStatus::Reset() {
    TZVMgPanelStatus::Reset();
    EndCombo();
    for (sProduct& product : mProducts) Open(product);
}

void TZVUaPanelStatus::Open(sProduct& product) {
    product.collected = false;
    product.picture->SetTexture(GetWorldTexture("products/empty"));
}

bool TZVUaPanelStatus::OnTaskAnimate() {
    const float dt = TUtils::GetInstance()->mTimer[TUtils::kLevelClock].GetTickTime();
    // A locked timer gets a step of 0, so the clock stands still but is still updated. Once it has
    // run out, mComboOver keeps Collect from starting it again until EndCombo.
    if (mCombo->Update(TZVMgTutorial::GetInstance()->LockedTimer() ? 0 : dt)) mComboOver = true;
    return TZVMgPanelStatus::OnTaskAnimate();
}

// What the level says

void TZVUaPanelStatus::UpdateProgress(TZVMgScore& score) {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    // Loading goes first, because Collect finds the slot by the id that is set there.
    if (TakeFrom("ua_mg_load_products")) LoadProducts();
    if (const int product = TakeFrom("ua_mg_collected_product")) Collect(product);
    // The order of the two tests matters: the request is not taken from the blackboard until every
    // pick has been handed over. By then Collect has marked the last product, which CompleteDish
    // would otherwise leave out.
    if (blackboard->GetInt("ua_mg_update_subs", 0) && TakeFrom("ua_mg_run_subs_effect")) CompleteDish();
    // Here too the key stays until the flights are over, so the number changes when the dish
    // arrives and not when it sets off.
    if (TStorage<TZVUaFxFlyImage>::Empty() && TakeFrom("ua_mg_update_counter"))
        score.SetScore(mGame.GetServings());
}

// Nothing flies while the lesson speaks of the first serving. Who passed the steps before over has none.
void TZVUaPanelStatus::TeachServings(int shown) {
    TZVMgTutorial* tutorial = TZVMgTutorial::GetInstance();
    if (tutorial->GetStep() == mGame.servingsStep && mGame.GetServings() == 0)
        return tutorial->SkipStep(true);
    TZVMgPanelStatus::TeachServings(shown);
}

void TZVUaPanelStatus::LoadProducts() {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    for (size_t i = 0; i < mProducts.size(); ++i) {
        sProduct& product = mProducts[i];
        const str name = blackboard->GetStr(str::getFormatted("ua_mg_product_name_%d", int(i)), "empty");
        product.id = blackboard->GetInt(str::getFormatted("ua_mg_product_type_%d", int(i)), 0);
        product.texture = TZVUaObject::GetPicture(name);
        product.icon->SetTexture(GetWorldTexture("icons/" + name));
        // PickRight reads these as the goal of its flight, so the pictures must have been placed
        // by Init before.
        blackboard->SetFloat("ua_mg_" + name + "_effect_target_x", product.picture->GetPosition().x);
        blackboard->SetFloat("ua_mg_" + name + "_effect_target_y", product.picture->GetPosition().y);
        Open(product);
    }
    mReward->SetTexture(GetWorldTexture("dishes/" + blackboard->GetStr("ua_mg_dish", "")));
}

void TZVUaPanelStatus::Collect(int id) {
    enum { kTimerStep = 4 };
    const auto found = std::find_if(mProducts.begin(), mProducts.end(),
                                    [id](const sProduct& each) { return each.id == id; });
    if (found == mProducts.end()) return;
    found->collected = true;
    found->picture->SetTexture(TResourceManager::GetInstance()->GetTexture(found->texture));
    // The last product needs no clock, as it completes the dish. With three products the clock
    // starts at the first and the second, each time with the full combo time; with one product it
    // never starts.
    if (mComboOver || mComboStarts >= mProductCount - 1) return;
    ++mComboStarts;
    mCombo->Start(cDataContainer::GetInstance()->GetFloat("ua_mg_combo_time", 0),
                  found->picture->GetPosition());
    TZVMgTutorial::GetInstance()->ResumeIf(kTimerStep);
}

void TZVUaPanelStatus::CompleteDish() {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    // Asked when the last product has landed, not when it was clicked, so the clock has to outlast
    // that flight. It must also come before EndCombo, which stops the clock.
    if (mCombo->IsRunning()) {
        blackboard->SetInt("ua_mg_combo_bonus", 1);
        blackboard->SetFloat("ua_mg_fx_bonus_begin_x", mCombo->GetPosition().x);
        blackboard->SetFloat("ua_mg_fx_bonus_begin_y", mCombo->GetPosition().y);
    }
    EndCombo();
    blackboard->SetInt("ua_mg_update_counter", 1);
    for (sProduct& product : mProducts) {
        if (!product.collected) continue;
        new TZVUaFxFlyImage(product.texture, product.picture->GetPosition(), mReward->GetPosition());
        // Emptied as soon as the flight starts, so the slot is ready for the next round of the
        // same dish. Its id, texture and icon stay.
        Open(product);
    }
}

// Clears the limit as well as the clock, so the next dish can start its combo afresh.
void TZVUaPanelStatus::EndCombo() {
    mComboOver = false;
    mComboStarts = 0;
    mCombo->Stop();
}
