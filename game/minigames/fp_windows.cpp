/*
 * Connects the level to the screen: the loop window creates it, and the status panel shows the
 * wanted dish and the score. Panel and level meet only on the blackboard, where the level leaves
 * the needed type and the panel the point that finished dishes fly to.
 */
#include "game/minigames/fp_windows.h"

#include "engine/script/window_style.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/minigames/fp_fx_fly_image.h"
#include "game/minigames/fp_level.h"
#include "game/progress/data_container.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TZVFpLoop, OV51::TWindow)
OV_DYNAMIC_CREATE(TZVFpPanelStatus, OV51::TWindow)

std::unique_ptr<TZVMgLevel> TZVFpLoop::MakeLevel() {
    return std::make_unique<TZVFpLevel>();
}

void TZVFpPanelStatus::Init(TWindowStyle& style) {
    TZVMgPanelStatus::Init(style);
    const TVec2       place = StyleVec2(style, "pic_reward_pos");
    TResourceManager* resources = TResourceManager::GetInstance();
    mShadow = TInScene<>(109, resources->GetTexture(mGame.GetFile("shadow")));
    mShadow->SetPosition(place + TVec2(0, 5));
    // Stays empty until SetNeedType gets a type other than 0.
    mReward = TInScene<>(110, resources->GetTexture("ui/empty"));
    mReward->SetPosition(place);
    cDataContainer* blackboard = cDataContainer::GetInstance();
    blackboard->SetFloat(mGame.GetKey("curr_effect_target_x"), place.x);
    blackboard->SetFloat(mGame.GetKey("curr_effect_target_y"), place.y);
}

void TZVFpPanelStatus::SetNeedType(int type) {
    if (type == mNeedType) return;
    mNeedType = type;
    mReward->SetTexture(TResourceManager::GetInstance()->GetTexture(TZVFpObject::GetPicture(type)));
}

void TZVFpPanelStatus::UpdateProgress(TZVMgScore& score) {
    // Asked again on each update, because the level may be created after this panel.
    SetNeedType(cDataContainer::GetInstance()->GetInt(mGame.GetKey("need_type"), 0));
    // A serving counts as soon as it is complete, but the score waits until no dish is in flight.
    if (TStorage<TZVFpFxFlyImage>::Empty()) score.SetScore(mGame.GetServings());
}
