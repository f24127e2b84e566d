#pragma once

#include "engine/core/str.h"

namespace OV51 {

// Queues usage records in a file and uploads them. For now it keeps nothing.
class TMetricsManager {
public:
    explicit TMetricsManager(const str&) {}

    void Idle() {}
};

} // namespace OV51
