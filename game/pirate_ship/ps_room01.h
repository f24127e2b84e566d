/*
 * Joins a game object to the shared room interior, which does the work of updating and
 * highlighting the room.
 */
#pragma once

#include "game/pirate_ship/ps_game_object.h"
#include "game/restaurant/room_interior.h"

// The pirate ship's room.
class TPSRoom01 final : public TPSGameObject, public TRoomInterior {
public:
    TPSRoom01();

    int  GetObjectID() const override { return kRoom; }
    void Update(float dt) override { UpdateRoom(dt); }
    void HighLight(bool on) override { HighLightSign(on); }
};
