/*
 * Carries a particle script to its end: it follows a shared point while that lives, then stops the
 * emission and leaves once the last particle is gone.
 */
#include "game/minigames/mg_fx_stars.h"

#include "engine/core/platform.h"
#include "engine/script/script.h"
#include "game/scene/storage.h"

using namespace OV51;

TZVMgFxStars::TZVMgFxStars(const str& script, int layer, const TVec2& position)
    : mSprite(layer, script)
    , mFollows(false) {
    mSprite->SetPosition(position);
    TStorage<TZVMgFxStars>::Add(this);
}

TZVMgFxStars::TZVMgFxStars(const str& script, int layer, const std::shared_ptr<const TVec2>& leader)
    : TZVMgFxStars(script, layer, *leader) {
    mLeader = leader;
    mFollows = true;
}

void TZVMgFxStars::Update() {
    if (mFollows) {
        // Without a leader Stop() also ends the following, so it is called only once.
        if (const auto leader = mLeader.lock())
            mSprite->SetPosition(*leader);
        else
            Stop();
    }
    // Unless stopped, the script's own end decides.
    if (mSprite->IsDone() || (mStopped && mSprite->GetParticleCount() == 0))
        TStorage<TZVMgFxStars>::Finish(this);
}

void TZVMgFxStars::Stop() {
    mSprite->GetScript()->DoLuaString("gActive=false");
    mFollows = false;
    mStopped = true;
}
