#pragma once

#include "game/log_ride/lr_object.h"
#include "game/log_ride/lr_order.h"
#include "game/scene/highlight_blink.h"

namespace OV51 {
class TAnimatedSprite;
}

// The bin. Dirty dishes and burnt food go first and by themselves; only hands without any are emptied of everything,
// and what was still good costs points. In the middle of a lesson it takes no good food. Each throw shows the next
// frame of its picture; on the last one it plays "main".
class TLRTrashbin : public TLRObject {
public:
    TLRTrashbin();

    eObjectID GetObjectID() const override { return kObjectTrashbin; }
    void      Init(const TiXmlElement* element, const TiXmlElement* root) override;

    void Update(float dt) override { mBlink.Update(IsHighLighted(), dt); }

    // Empties the hands and does no more than that: what would come of it
    static bool WouldTake(TLRDish& first, TLRDish& second);
    bool        PutItems(TLRDish& first, TLRDish& second); // false: there was nothing to throw away

private:
    static bool FirstChanceDrop(const TLROrder& order); // rubbish, and nothing else
    static bool IsPenalized(const TLROrder& order);

    const std::shared_ptr<OV51::TAnimatedSprite> mSprite;
    THighlightBlink                              mBlink;
};
