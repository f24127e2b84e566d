#pragma once

#include "engine/core/str.h"

#include <functional>
#include <memory>

namespace OV51 {

struct TEvent;

// What a game supplies and the engine calls, always with the graphics context current. The game is made once the
// engine's services stand and dies before them: what it needs for its whole life are its members.
class TGame {
public:
    virtual ~TGame() = default;

    virtual bool
    OrvandelEnter(const str& commandLine) = 0; // false: it cannot start, and nothing more is called
    virtual bool OrvandelHandleEvent(const TEvent& event) = 0; // true: used
    virtual void OrvandelUpdate(float seconds) = 0;
    virtual void OrvandelDraw() = 0;
    virtual void OrvandelExit() = 0; // saves, and closes its screens
};

using TMakeGame = std::function<std::unique_ptr<TGame>()>;

} // namespace OV51
