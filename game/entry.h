#pragma once

#include "engine/platform/game.h"
#include "engine/windows/lua_console.h"
#include "game/services.h"

void OrvandelInit(); // writes the game's configuration keys, before any object of the engine exists

// The game as the engine knows it.
class TQuillaGame : public OV51::TGame {
public:
    bool OrvandelEnter(const OV51::str& commandLine) override;
    bool OrvandelHandleEvent(const OV51::TEvent& event) override;
    void OrvandelUpdate(float seconds) override;
    void OrvandelDraw() override;
    void OrvandelExit() override;

private:
    void SetAway(bool away);

    TGameServices                      mServices;
    std::unique_ptr<OV51::TLuaConsole> mConsole;
    bool                               mAway = true; // before the start, too
};
