#pragma once

#include "tools/synthesiser/score.h"

#include <vector>

namespace Synthesiser {

struct TStereo {
    std::vector<float> left, right;

    explicit TStereo(size_t length = 0)
        : left(length)
        , right(length) {}
    size_t Length() const { return left.size(); }
};

// Plays a score: its notes into one room, at the loudness that it asks for. What rings on past the end of a
// loop is heard at its start, so that there is no seam.
TStereo Mix(const TScore& score);

} // namespace Synthesiser
