#pragma once

#include "engine/core/str.h"
#include "game/data/stamps.h"

// Small functions that the screens' scripts and the game's code share. In Lua they are globals of the same names.
namespace UIUtilities {

void RegisterUtilities(); // at start-up

void EnableWindow(const OV51::str& name, bool on); // off: it is not to be seen either
void KludgeSetFocus(const OV51::str& name);        // keys go to that window, as if it had been touched

} // namespace UIUtilities
