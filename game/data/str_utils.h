#pragma once

#include "engine/core/color.h"
#include "engine/core/rect.h"
#include "engine/core/str.h"
#include "engine/core/vector.h"

#include <vector>

// Values out of the texts of configuration files. A number is a run of the characters "+-0123456789.Ee"; anything else
// only separates, so "12; 30", "12 30" and "(12,30)" are the same. What is missing is 0 unless said otherwise.
namespace strUtils {

std::vector<float> strToFloats(const OV51::str& text);
OV51::TVec2        strToVec2(const OV51::str& text);
OV51::TVec2        strToFloatRange(const OV51::str& text); // x: the low end, y: the high one
OV51::TPoint       strToPoint(const OV51::str& text, const OV51::TPoint& fallback);
OV51::TColor strToColor(const OV51::str& text); // "255 128 0" or with alpha, each 0 to 255; opaque without
bool         startWith(const OV51::str& text, const OV51::str& start);

} // namespace strUtils
