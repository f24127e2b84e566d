#pragma once

#include "game/foundation/timer.h"

// The game's times and its way from screen to screen.
class TUtils {
public:
    static void Create();
    static void Delete();
    static TUtils* GetInstance() { return mInstance; }

    void UpdateTimers();

    TTimer mTimer[9]; // 0 menus, 1 the game, 2 level clock, 4 panels, 7 panel sprites, 8 tutorial panels

private:
    static TUtils* mInstance;
};
