#include "game/minigames/mg_panel_status.h"

#include "engine/script/window_style.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/minigames/mg_tutorial.h"
#include "game/progress/data_container.h"

using namespace OV51;

OV_NOT_CREATABLE(TZVMgPanelStatus)

TZVMgPanelStatus::~TZVMgPanelStatus() = default;

void TZVMgPanelStatus::Init(TWindowStyle& style) {
    TWindow::Init(style);
    mStartPos = mPos = {float(style.GetNumber("start_pos_x")), float(style.GetNumber("start_pos_y"))};
    mEndPos = {float(style.GetNumber("end_pos_x")), float(style.GetNumber("end_pos_y"))};
    mMoveSpeed = float(style.GetNumber("move_speed"));
    SetWindowPos(int(mPos.x), int(mPos.y));
    for (const char* key : {"timer_pos_x", "timer_pos_y"})
        cDataContainer::GetInstance()->SetInt(mGame.GetKey(key), int(style.GetNumber(key)));
}

void TZVMgPanelStatus::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    mScore = std::make_unique<TZVMgScore>(style);
    StartWindowAnimation(0);
}

TInScene<> TZVMgPanelStatus::MakePicture(const TWindowStyle& style, const str& name, const str& texture) {
    TInScene<> sprite(style.GetInt(name + "_layer"),
                      TResourceManager::GetInstance()->GetTexture(
                          texture.empty() ? style.GetString(name + "_texture") : texture));
    sprite->SetPosition({float(style.GetNumber(name + "_pos_x")), float(style.GetNumber(name + "_pos_y"))});
    return sprite;
}

void TZVMgPanelStatus::Show() {
    mSlide = kShowing;
    mPos = mStartPos;
}

void TZVMgPanelStatus::Hide() {
    mSlide = kHiding;
}

void TZVMgPanelStatus::Reset() {
    mScore->Reset();
}

bool TZVMgPanelStatus::OnTaskAnimate() {
    Slide(TUtils::GetInstance()->mTimer[TUtils::kLevelClock].GetTickTime());
    UpdateProgress(*mScore);
    mScore->Update();
    TeachServings(mScore->GetShown());
    return true;
}

void TZVMgPanelStatus::Slide(float dt) {
    if (mSlide == kRest) return;
    mPos.x += (mSlide == kShowing ? -mMoveSpeed : mMoveSpeed) * dt;
    if (mSlide == kShowing ? mPos.x <= mEndPos.x : mPos.x >= mStartPos.x) {
        mPos = mSlide == kShowing ? mEndPos : mStartPos;
        mSlide = kRest;
    }
    SetWindowPos(int(mPos.x), int(mPos.y));
}

void TZVMgPanelStatus::TeachServings(int shown) {
    if (shown > 0) TZVMgTutorial::GetInstance()->ResumeIf(mGame.servingsStep);
}
