#pragma once

#include "engine/script/game_state.h"

namespace OV51 {

// Sends the game's states on as analytics events. For now it records nothing.
class TAnalyticsGameStateHandler : public TGameStateHandler {
public:
    explicit TAnalyticsGameStateHandler(const str&) {}

    bool SetState(const char*, const char*) override { return false; }
    void AddAnalyticsEventDescriptor(const str&, const std::vector<str>&) {}
};

} // namespace OV51
