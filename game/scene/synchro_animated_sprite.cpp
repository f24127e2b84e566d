/*
 * Takes over the leader's frame number right before each drawing.
 */
#include "game/scene/synchro_animated_sprite.h"

using namespace OV51;

OV_NOT_CREATABLE(TSynchroAnimatedSprite)

std::shared_ptr<TSynchroAnimatedSprite> TSynchroAnimatedSprite::Create(int layer) {
    return std::make_shared<TSynchroAnimatedSprite>(layer);
}

TSynchroAnimatedSprite::TSynchroAnimatedSprite(int layer)
    : TAnimatedSprite(layer) {}

void TSynchroAnimatedSprite::Draw(const TDrawSpec& parent, int depth) {
    // Once the leader is gone, or if none was set, the sprite shows its own current frame.
    if (const auto leader = mLeader.lock()) SetCurrentFrame(leader->GetCurrentFrame());
    TAnimatedSprite::Draw(parent, depth);
}
