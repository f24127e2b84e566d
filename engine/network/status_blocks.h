#pragma once

#include "engine/script/game_state.h"

#include <vector>

namespace OV51 {

// Puts together the records that the game writes as states, one after the other: "begin-status" with a name, an
// "add-value" for each value, "end-status" with the name again. It claims none of them, so that every handler sees
// every record.
class TStatusBlocks : public TGameStateHandler {
public:
    bool SetState(const char* name, const char* value) final;

protected:
    virtual void OnBlock(const str& name, const std::vector<str>& values) = 0;

private:
    str              mName;
    std::vector<str> mValues;
    bool             mOpen = false;
};

} // namespace OV51
