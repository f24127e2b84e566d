#pragma once

#include "engine/core/str.h"

namespace OV51 {

// Enters the bundle and writes what the configuration tells of this machine, before any engine object exists.
void qkPlatformEarlySetup();

// Where this player's data lie, under the folders that the XDG variables name. Asking makes them when they are
// missing, readable by their owner only; one that cannot be made gives a line.
struct TDataFolders {
    str user, common, cache;

    static TDataFolders Get();
};

} // namespace OV51
