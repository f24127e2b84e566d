#pragma once

namespace OV51 {

// Developers' machines may cheat: the code given on the command line, deciphered with the game's key, is this
// computer's id. The result is the configuration's "cheatmode".
void CheckForCheatMode();
void WatchCheatMode(); // checks again whenever one of the three changes

} // namespace OV51
