/*
 * Joins the game's own count to the serving counter and tells the level where its timer belongs.
 * Init leaves the timer's place on the blackboard, and PostChildrenInit makes the counter, which
 * Reset and OnTaskAnimate use unchecked and so need first. Each frame the derived panel sets the
 * number, the counter moves, and the lesson hears what is shown.
 */
#include "game/minigames/mg_panel_status.h"

#include "engine/script/window_style.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/minigames/mg_tutorial.h"
#include "game/progress/data_container.h"
#include "game/scene/pictures.h"

using namespace OV51;

OV_NOT_CREATABLE(TZVMgPanelStatus)

TZVMgPanelStatus::~TZVMgPanelStatus() = default;

void TZVMgPanelStatus::Init(TWindowStyle& style) {
    TSlidingPanel::Init(style);
    // Whole numbers only: 100.7 is stored as 100.
    for (const char* key : {"timer_pos_x", "timer_pos_y"})
        cDataContainer::GetInstance()->SetInt(mGame.GetKey(key), int(style.GetNumber(key)));
}

void TZVMgPanelStatus::PostChildrenInit(TWindowStyle& style) {
    TSlidingPanel::PostChildrenInit(style);
    mScore = std::make_unique<TZVMgScore>(style);
}

TInScene<> TZVMgPanelStatus::MakePicture(const TWindowStyle& style, const str& name, const str& texture) {
    TInScene<> sprite(style.GetInt(name + "_layer"),
                      TResourceManager::GetInstance()->GetTexture(
                          texture.empty() ? style.GetString(name + "_texture") : texture));
    sprite->SetPosition(StyleVec2(style, name + "_pos"));
    SetSpriteScale(sprite, float(style.GetNumber(name + "_scale", 1)));
    return sprite;
}

void TZVMgPanelStatus::Reset() {
    mScore->Reset();
}

bool TZVMgPanelStatus::OnTaskAnimate() {
    TSlidingPanel::OnTaskAnimate();
    // The order matters: a number set now starts to move in this frame, and the lesson hears of it
    // only once the counter shows it.
    UpdateProgress(*mScore);
    mScore->Update();
    TeachServings(mScore->GetShown());
    return true;
}

void TZVMgPanelStatus::TeachServings(int shown) {
    // Runs every frame from the first serving on. ResumeIf acts only while servingsStep is the
    // current step, so the repeats do no more than set the same flag.
    if (shown > 0) TZVMgTutorial::GetInstance()->ResumeIf(mGame.servingsStep);
}
