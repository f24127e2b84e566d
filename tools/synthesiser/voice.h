#pragma once

#include "tools/synthesiser/recipe.h"

#include <vector>

namespace Synthesiser {

constexpr float kRate = 44100;

// Plays one note of an instrument from its start until it has died away. Length: until the key is let go.
std::vector<float> PlayVoice(const TInstrument& instrument, float pitch, float length, float force);

} // namespace Synthesiser
