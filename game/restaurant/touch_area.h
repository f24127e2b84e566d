#pragma once

#include "game/data/poly.h"

// For developers: outlines the bounds of a touch area, each owner's in a colour of its own.
void DrawTouchArea(const OV51::TVec2& at, const Poly& area, const void* owner);
