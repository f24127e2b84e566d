#pragma once

// Makes the game's own windows known to the screens' scripts. A new window class gets its line in the .cpp.
void RegisterWindowTypes();
