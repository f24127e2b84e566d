#pragma once

#include "engine/core/str.h"
#include "engine/core/vector.h"
#include "engine/render/animated_sprite.h"
#include "game/data/time_interval.h"
#include "game/scene/env_object.h"
#include "game/scene/in_scene.h"

#include <vector>

// What passes by outside the room's windows, each thing at intervals of its own. "config/{world}/rollercoaster.ini":
//
//   [PASS_1]
//   texture = restaurants/{world}/train     an animated one moves on its way
//   sound = audio/sfx/game/train
//   interval = 8 15            seconds of quiet between two
//   from = -200 90             to = 1224 60
//   time = 3                   seconds on the way
//   layer = 2                  scale = 1
class TEnvRollercoaster : public TEnvObject {
public:
    TEnvRollercoaster();

protected:
    void Update(float dt) override;

private:
    struct TPass {
        TInScene<OV51::TAnimatedSprite> sprite;
        OV51::str                       sound;
        OV51::TVec2                     from, to;
        float                           time = 1, way = -1; // way: 0 to 1, below 0 while it is quiet
        sTimeInterval                   quiet;
    };
    std::vector<TPass> mPasses;
};
