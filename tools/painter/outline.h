#pragma once

#include <cairo.h>

namespace Painter {

// Adds what the "d" of an SVG path describes to the current path. An unknown letter ends it.
void AddOutline(cairo_t* cairo, const char* d);

} // namespace Painter
