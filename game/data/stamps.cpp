/*
 * Builds random identifiers and time texts from what TPlatform delivers, and compares digit texts.
 */
#include "game/data/stamps.h"

#include "engine/core/platform.h"

using namespace OV51;

str UIUtilities::GenerateUuid() {
    uint32_t bits[4];
    TPlatform::GenerateGUID(bits);
    bits[1] = (bits[1] & 0xffff0fff) | 0x4000; // version 4: random
    // The top two bits become binary 10, so the fourth group begins with 8, 9, a or b.
    bits[2] = (bits[2] & 0x3fffffff) | 0x80000000;
    return str::getFormatted("%08x-%04x-%04x-%04x-%04x%08x", bits[0], bits[1] >> 16, bits[1] & 0xffff,
                             bits[2] >> 16, bits[2] & 0xffff, bits[3]);
}

str UIUtilities::GetCurrentTimeStamp() {
    return TPlatform::FormatTime("%a %b %e %H:%M:%S %Y") + "\n";
}

bool UIUtilities::IsTimeInRange(const str& start, const str& end) {
    const std::string now = TPlatform::FormatTime("%Y%m%d%H%M").to_string();
    const std::string first = start.to_string(), last = end.to_string();
    // The present is cut to each limit's length: against "2011", "201103251230" counts as "2011".
    // An empty limit compares empty with empty and holds.
    return first <= now.substr(0, first.size()) && last >= now.substr(0, last.size());
}
