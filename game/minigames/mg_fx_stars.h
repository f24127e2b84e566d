#pragma once

#include "engine/core/vector.h"
#include "game/scene/fx_sprite.h"
#include "game/scene/in_scene.h"

// Stars, sparks or smoke in a minigame: a particle script of "fx/", which stops emitting when its gActive becomes false.
// Made with `new`, it goes by itself.
//
//   new TZVMgFxStars("fx/mg_stacker_bomb_explosion.lua", 5500, position);      until the script has ended
//
//   std::shared_ptr<OV51::TVec2> mStars = std::make_shared<OV51::TVec2>();     a member of something that moves
//   new TZVMgFxStars("fx/mg_star_1.lua", 251, mStars);
//   *mStars = position;                                                       they follow it, until it is gone
class TZVMgFxStars final {
public:
    TZVMgFxStars(const OV51::str& script, int layer, const OV51::TVec2& position);
    TZVMgFxStars(const OV51::str& script, int layer, const std::shared_ptr<const OV51::TVec2>& leader);
    TZVMgFxStars(const TZVMgFxStars&) = delete;
    TZVMgFxStars& operator=(const TZVMgFxStars&) = delete;

    void Update();

private:
    void Stop();

    TInScene<TFxSprite>              mSprite;
    std::weak_ptr<const OV51::TVec2> mLeader;
    bool                             mFollows; // a leader that still moves
    bool                             mStopped = false;
};
