#pragma once

#include "engine/core/str.h"

// What tells one player and one moment from another. In Lua they are globals of the same names.
namespace UIUtilities {

OV51::str GenerateUuid();        // random, "xxxxxxxx-xxxx-4xxx-xxxx-xxxxxxxxxxxx"
OV51::str GetCurrentTimeStamp(); // "Fri Dec 25 10:30:00 2026" and a line's end

// Whether the present minute lies between two local times, both included. They are digits, "201103251230" or as many of
// the first as matter: "2011" to "2011" is that whole year. An empty one leaves its side open.
bool IsTimeInRange(const OV51::str& start, const OV51::str& end);

} // namespace UIUtilities
