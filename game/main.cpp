/*
 * Starts the game in a fixed order: command line, bundle, engine, game, main loop; the first two
 * can end it early.
 */
#include "engine/app/exec.h"
#include "engine/platform/bundle.h"
#include "game/entry.h"

int main(int argc, char** argv) {
    if (const auto code = OV51::AnswerArguments(argc, argv)) return *code;
    if (!OV51::TBundle::Choose(argc, argv)) return 1;
    OV51::qkOVInit();
    OrvandelInit();
    return OV51::VelmoraExec(argc, argv, [] { return std::make_unique<TQuillaGame>(); });
}
