/*
 * Shows the time of a combo as an animation; the sprite's visibility is itself the running state,
 * so Start() and Stop() switch both at once.
 */
#include "game/minigames/mg_combo_timer.h"

#include "game/data/resource_manager.h"
#include "game/scene/pictures.h"

using namespace OV51;

TZVMgComboTimer::TZVMgComboTimer(int layer, const str& texture)
    : mSprite(layer) {
    mSprite->SetTexture(TResourceManager::GetInstance()->GetAnimTexture(texture));
    Stop();
}

void TZVMgComboTimer::Start(float seconds, const TVec2& position) {
    mLength = seconds;
    mElapsed = 0;
    mSprite->SetPosition(position);
    mSprite->SetVisible(true);
    SetAnimProgress(mSprite, 0);
}

void TZVMgComboTimer::Stop() {
    mSprite->SetVisible(false);
}

bool TZVMgComboTimer::Update(float dt) {
    if (!IsRunning()) return false;
    mElapsed += dt;
    // Tested before the division below, so a length of 0 ends the combo. Stop() makes the next
    // Update() return false, so the end is reported once.
    if (mElapsed >= mLength) {
        Stop();
        return true;
    }
    SetAnimProgress(mSprite, mElapsed / mLength);
    return false;
}
