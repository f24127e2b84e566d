#pragma once

#include "game/restaurant/room_pictures.h"

#include <memory>

// The room behind the shop's buttons: the player's restaurant as it stood on the evening before, without what the shop sells
// (TSHShopObject), made of the restaurant's own things. Nothing in it moves, and all but the frame is dark.
class TSHLevel {
public:
    virtual ~TSHLevel() = default;
    TSHLevel(const TSHLevel&) = delete;
    TSHLevel& operator=(const TSHLevel&) = delete;

    static std::unique_ptr<TSHLevel> Make(); // of the world that is played

protected:
    TSHLevel();

private:
    TRoomPictures mRoom;
};
