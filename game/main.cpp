#include "engine/app/exec.h"
#include "engine/app/game_entry.h"
#include "engine/platform/bundle.h"

int main(int argc, char** argv) {
    if (!OV51::TBundle::Choose(argc, argv)) return 1;
    OV51::qkOVInit();
    qkPreInit();
    return OV51::VelmoraExec(argc, argv, qkInit, qkEvent, qkDraw, OrvandelUpdate, qkShutDown, false);
}
