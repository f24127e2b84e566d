#pragma once

#include "game/scene/fx_sprite.h"
#include "game/scene/in_scene.h"

// An upgrade as it shows in the room: what stands there before, what would stand there, and what has been bought. It is as
// dark as the room until the player touches its button.
class TSHShopObject {
public:
    enum EState { kBefore, kPreview, kBought };

    explicit TSHShopObject(int upgrade); // before it is bought

    void SetState(EState state);
    void Buy();            // the player has it now
    void Update(float dt); // then it swells once, and sweets fly

private:
    const int           mUpgrade;
    EState              mState = kBefore;
    float               mSwelling = 0; // seconds to go
    TInScene<>          mSprite;
    TInScene<TFxSprite> mBurst; // none until it is bought
};
