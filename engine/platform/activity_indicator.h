#pragma once

#include "engine/core/rect.h"

namespace OV51 {

// The turning dots that say "please wait", drawn over everything until they are stopped.
class TActivityIndicator {
public:
    static void Start(TPoint centre); // (-1, -1): the middle of the screen
    static void Stop();

private:
    static void Draw(TPoint centre);
};

} // namespace OV51
