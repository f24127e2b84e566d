#pragma once

#include "game/restaurant/walker.h"

// The helper who comes when she is called and works on her own until her time is up. What she does is each family's; when
// she comes and goes is the same: the level's progress says that she works, and gets back how much of her time is left.
class TApprentice : public TWalker {
public:
    static void Call(); // she comes with the next frame, and the player is told

protected:
    explicit TApprentice(const OV51::TPoint& home)
        : TWalker("helper1", 1)
        , mHome(home) {}

    // Walks her on. True: she works, stands still and is free for the next thing to do.
    bool UpdateApprentice(float dt, bool hasTasks, bool isLocked);
    // The element "quilla": apprentice_time, upg_apprentice_time, layer
    void InitApprentice(const char* layers);
    bool HasTime() const { return mWorkLeft > 0; }

private:
    const OV51::TPoint mHome; // outside the room
    float              mWorkTime = 0, mWorkLeft = 0;
    bool               mWasWorking = false;
};
