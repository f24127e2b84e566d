#pragma once

namespace OV51 {

class str;

// Whether a file was downloaded or saved, whatever name it is read under. What lies there brings no code, and little of
// anything else.
bool LiesInPlayersFolder(const str& name);

} // namespace OV51
