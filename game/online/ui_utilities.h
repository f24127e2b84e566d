#pragma once

#include "engine/core/str.h"

// Small functions that the screens' scripts and the game's code share. In Lua they are globals of the same names.
namespace UIUtilities {

void RegisterUtilities(); // at start-up

void KludgeSetFocus(const OV51::str& name); // keys go to that window, as if it had been touched

OV51::str GenerateUuid();        // random, "xxxxxxxx-xxxx-4xxx-xxxx-xxxxxxxxxxxx"
OV51::str GetCurrentTimeStamp(); // "Fri Dec 25 10:30:00 2026" and a line's end

} // namespace UIUtilities
