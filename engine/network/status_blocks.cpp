#include "engine/network/status_blocks.h"

namespace OV51 {

bool TStatusBlocks::SetState(const char* name, const char* value) {
    const str key = name;
    if (key == "begin-status") { // an open record that nobody ended is dropped
        mName = value;
        mValues.clear();
        mOpen = true;
    } else if (key == "add-value" && mOpen) {
        mValues.emplace_back(value);
        // Time stamps bring the line end of the C library along.
        if (mValues.back()[-1] == '\n') mValues.back().erase(-1);
    } else if (key == "end-status" && mOpen && mName == value) {
        mOpen = false;
        OnBlock(mName, mValues);
    }
    return false;
}

} // namespace OV51
