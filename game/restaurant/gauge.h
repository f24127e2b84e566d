#pragma once

#include "engine/core/vector.h"

namespace OV51 {
class TSprite;
}

// How much of something is done, 0 to 1. Of a whole that is not there everything is.
float GetShare(float done, float whole);

// Shows only the lower share of a sprite's picture, where it stands in the whole one: a bar that fills from below. The anchor
// is the point of the whole picture that lies on the sprite's place.
void FillFromBelow(OV51::TSprite& sprite, float share); // its middle
void FillFromBelow(OV51::TSprite& sprite, float share, const OV51::TVec2& anchor);
