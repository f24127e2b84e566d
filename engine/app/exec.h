#pragma once

#include "engine/platform/game_routines.h"

namespace OV51 {

// The engine's early initialisation, before any engine object exists: the bundle, what the machine says of
// itself, and the engine settings in "assets/settings.xml".
void qkOVInit();

// Runs the program: start-up in stages, the frame loop, and the termination in order. Gives the exit code.
// Every argument is part of the command line; one with "--cheat=CODE" in it sets the developer's code.
int VelmoraExec(int argumentCount, char** arguments, std::function<bool(const char*)> init,
                std::function<bool(const TEvent&)> event, std::function<void()> draw,
                std::function<void(float)> update, std::function<void()> shutDown, bool flag);

// The first half of it: writes gGameRoutines and what the arguments configure.
void SetGameRoutines(int argumentCount, char** arguments, GameRoutines routines);

} // namespace OV51
