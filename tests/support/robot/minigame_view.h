#pragma once

#include "engine/core/rect.h"
#include "game/minigames/mg_loop.h"

#include <memory>
#include <vector>

// A minigame as somebody sees it who plays: what is worth a touch now, and what a hasty finger might hit instead. Each game
// has its own, minigame_views.cpp lists them.
class TMinigameView {
public:
    using TPlaces = std::vector<OV51::TPoint>;

    static TZVMgLoop* FindLoop(); // on the topmost screen; or null
    static std::unique_ptr<TMinigameView>
    Make(); // null: nothing is played, or no view of it has been written

    virtual ~TMinigameView() = default;
    virtual TPlaces GetRight(double ahead) const = 0; // for a touch in so many seconds; the best first
    virtual TPlaces GetWrong() const = 0;
    virtual bool    IsHidden() const { return false; } // what is right must be searched for
};
