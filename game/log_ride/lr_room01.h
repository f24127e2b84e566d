#pragma once

#include "game/log_ride/lr_object.h"
#include "game/restaurant/room_interior.h"

// The room of the worlds from the log ride on.
class TLRRoom01 final : public TLRObject, public TRoomInterior {
public:
    TLRRoom01();

    eObjectID GetObjectID() const override { return kObjectRoom; }
    void      Update(float dt) override { UpdateRoom(dt); }
    void      HighLight(bool on) override { HighLightSign(on); }
};
