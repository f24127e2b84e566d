/*
 * Gives the loop window of the stacker a TZVStackerLevel to run.
 */
#include "game/minigames/stacker_windows.h"

#include "game/minigames/stacker_level.h"

OV_DYNAMIC_CREATE(TZVStackerLoop, OV51::TWindow)

std::unique_ptr<TZVMgLevel> TZVStackerLoop::MakeLevel() {
    return std::make_unique<TZVStackerLevel>();
}
