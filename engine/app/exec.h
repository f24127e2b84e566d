#pragma once

#include "engine/platform/game.h"

#include <optional>

namespace OV51 {

// The engine's early initialisation, before any engine object exists: the bundle, what the machine says of
// itself, and the engine settings in "assets/settings.xml".
void qkOVInit();

// Runs the program: start-up in stages, the frame loop, and the termination in order. Gives the exit code.
int VelmoraExec(int argumentCount, char** arguments, TMakeGame makeGame);

// Before anything starts: who asks for help, or for what there is not, hears what there is, and the program ends with
// this code.
std::optional<int> AnswerArguments(int argumentCount, char** arguments);

// The arguments in one line, all of them part of it. One with "--cheat=CODE" in it sets the developer's code.
str ReadArguments(int argumentCount, char** arguments);

} // namespace OV51
