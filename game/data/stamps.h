#pragma once

#include "engine/core/str.h"

// What tells one player and one moment from another. In Lua they are globals of the same names.
namespace UIUtilities {

OV51::str GenerateUuid();        // random, "xxxxxxxx-xxxx-4xxx-xxxx-xxxxxxxxxxxx"
OV51::str GetCurrentTimeStamp(); // "Fri Dec 25 10:30:00 2026" and a line's end

} // namespace UIUtilities
