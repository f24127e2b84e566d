#pragma once

#include "engine/render/animated_sprite.h"

// An animated sprite that always shows the frame of another one: a colour mask or a glow over a moving figure.
class TSynchroAnimatedSprite : public OV51::TAnimatedSprite {
    OV_CLASS(TSynchroAnimatedSprite, OV51::TAnimatedSprite)
public:
    static std::shared_ptr<TSynchroAnimatedSprite> Create(int layer);
    explicit TSynchroAnimatedSprite(int layer = 0);

    void Draw(const OV51::TDrawSpec& parent, int depth = -1) override;

    std::weak_ptr<OV51::TAnimatedSprite> mLeader; // a child may follow its parent
};
