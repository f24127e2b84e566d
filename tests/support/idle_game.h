#pragma once

#include "engine/platform/game.h"

namespace OV51 {

// A game that does nothing, for tests of what the engine tells one.
class TIdleGame : public TGame {
public:
    bool OrvandelEnter(const str&) override { return true; }
    bool OrvandelHandleEvent(const TEvent&) override { return false; }
    void OrvandelUpdate(float) override {}
    void OrvandelDraw() override {}
    void OrvandelExit() override {}
};

} // namespace OV51
