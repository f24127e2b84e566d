#pragma once

#include "engine/network/status_blocks.h"

namespace OV51 {

// Writes the game's status records into "user:metrics.txt", one line of comma-separated values each, for the exit
// statistics to send. The file begins anew with each run, so every record is sent once.
class TStatusFileHandler : public TStatusBlocks {
public:
    TStatusFileHandler();

    static constexpr const char* kFile = "user:metrics.txt";

protected:
    void OnBlock(const str& name, const std::vector<str>& values) override;
};

} // namespace OV51
