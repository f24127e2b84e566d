#pragma once

#include "engine/script/game_state.h"

#include <cstring>
#include <string>
#include <vector>

// Remembers the records that screens write while it is the last that was made: "Click_Game: 2 Tea for Eleven icon autumn",
// without the time. Make it before the game.
class TRecords {
public:
    TRecords() {
        sRecords.clear();
        OV51::TGameState::RegisterHandler(new THandler);
    }

    static std::vector<std::string> Take() { return std::exchange(sRecords, {}); }

private:
    struct THandler : OV51::TGameStateHandler {
        bool SetState(const char* name, const char* value) override {
            if (name == std::string("begin-status")) sRecords.push_back(value + std::string(":"));
            if (name == std::string("add-value") && !std::strchr(value, '\n'))
                sRecords.back() += std::string(" ") + value;
            return false;
        }
    };
    static inline std::vector<std::string> sRecords;
};
