/*
 * Hangs two puffs on a head sprite and mirrors them about a middle point. Start plays both; Update
 * must then run each frame to hide them when they end.
 */
#include "game/restaurant/ear_steam.h"

#include "engine/render/animated_sprite.h"
#include "game/data/resource_manager.h"
#include "game/scene/pictures.h"

using namespace OV51;

TEarSteam::TEarSteam(const std::shared_ptr<TAnimatedSprite>& head, int layer)
    : mLeft(CreateGameAnimation(layer))
    , mRight(CreateGameAnimation(layer)) {
    for (const auto& puff : {mLeft, mRight}) {
        puff->SetTexture(TResourceManager::GetInstance()->GetAnimTexture("customers/ear_steam"));
        puff->SetVisible(false);
        head->AddChild(puff);
    }
    Place({}, 0, 0, false);
}

void TEarSteam::Place(const TVec2& middle, float toEar, float rotation, bool mirrored) {
    // Side is -1 for the left ear and 1 for the right: a middle.x of 100 and a toEar of 20 give 80
    // and 120, with opposite rotations.
    const auto place = [&](TAnimatedSprite* puff, float side, bool flip) {
        puff->mSpec.matrix = TMat3();
        puff->mSpec.matrix.Rotate(-side * rotation);
        puff->mSpec.matrix.m[2] = {middle.x + side * toEar, middle.y, 1};
        puff->mSpec.flags = flip ? TDrawSpec::kFlipHorizontal : 0u;
    };
    place(mLeft.get(), -1, !mirrored);
    place(mRight.get(), 1, mirrored);
}

void TEarSteam::Start() {
    for (const auto& puff : {mLeft, mRight}) puff->Play("main");
    Update();
}

void TEarSteam::Update() {
    for (const auto& puff : {mLeft, mRight}) puff->SetVisible(IsPlaying());
}

bool TEarSteam::IsPlaying() const {
    // Both are started together, so the left one speaks for the two.
    return mLeft->IsPlaying();
}
