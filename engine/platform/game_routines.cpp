#include "engine/platform/game_routines.h"

namespace OV51 {

GameRoutines gGameRoutines;

} // namespace OV51
