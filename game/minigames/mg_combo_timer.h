#pragma once

#include "engine/render/animated_sprite.h"
#include "game/scene/in_scene.h"

// The clock of a combo: a ring that runs out. Who wins the serving while it runs gets time.
class TZVMgComboTimer {
public:
    TZVMgComboTimer(int layer, const OV51::str& texture);

    void Start(float seconds, const OV51::TVec2& position); // anew if it runs
    void Stop();
    bool Update(float dt); // true: its time has just run out
    bool IsRunning() const { return mSprite->IsVisible(); }

    void        SetPosition(const OV51::TVec2& position) { mSprite->SetPosition(position); }
    OV51::TVec2 GetPosition() const { return mSprite->GetPosition(); }

private:
    TInScene<OV51::TAnimatedSprite> mSprite;
    float                           mLength = 0, mElapsed = 0;
};
