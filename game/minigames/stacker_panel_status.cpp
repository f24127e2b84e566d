#include "game/minigames/stacker_panel_status.h"

#include "engine/files/xml.h"
#include "game/minigames/mg_mailbox.h"
#include "game/minigames/mg_tutorial.h"
#include "game/minigames/stacker_fx.h"
#include "game/progress/data_container.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TZVStackerPanelStatus, OV51::TWindow)

void TZVStackerPanelStatus::Init(TWindowStyle& style) {
    TZVMgPanelStatus::Init(style);
    mBackground = MakePicture(style, "pic_background");
    mHolder = MakePicture(style, "pic_holder");
    mDish = MakePicture(style, "pic_dish", XmlAttribute(kStacker.FindLevel(), "dish_texture"));
    cDataContainer::GetInstance()->SetFloat("stacker_mg_dish_pos_x", mDish->GetPosition().x);
    cDataContainer::GetInstance()->SetFloat("stacker_mg_dish_pos_y", mDish->GetPosition().y);
}

void TZVStackerPanelStatus::UpdateProgress(TZVMgScore& score) {
    if (TStorage<TZVStFxFlyImage>::Empty() && TakeFrom("stacker_mg_update_subs"))
        score.SetScore(mGame.GetServings());
}

// Two steps speak of a serving that has just come, and nothing falls meanwhile. If none is on its way, since the step before
// was passed over, they have nothing to speak of.
void TZVStackerPanelStatus::TeachServings(int shown) {
    TZVMgTutorial* tutorial = TZVMgTutorial::GetInstance();
    const int      step = tutorial->GetStep(), wanted = step == mGame.servingsStep ? 1 : 2;
    if (step != mGame.servingsStep && step != mGame.servingsStep + 2) return;
    if (shown >= wanted)
        tutorial->ResumeIf(step);
    else if (mGame.GetServings() < wanted)
        tutorial->SkipStep(true);
}
