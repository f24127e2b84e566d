/*
 * Moves a position inside a block and keeps it from passing mSize, which the subtraction in
 * Advance relies on.
 */
#include "engine/files/file_data.h"

namespace OV51 {

bool TBlockPosition::Seek(long offset, _eFileSeek origin) {
    unsigned long base = mPosition;
    if (origin == kSeekStart)
        base = 0;
    else if (origin == kSeekEnd)
        base = mSize;
    else if (origin != kSeekCurrent)
        offset = 0;

    // Unsigned: a position before the start becomes a huge one.
    const unsigned long wanted = base + static_cast<unsigned long>(offset);
    // At 10 of 100, a seek by -20 wraps to a huge number, ends at 100 and returns false.
    mPosition = std::min(wanted, mSize);
    return wanted <= mSize;
}

unsigned long TBlockPosition::Advance(unsigned long count) {
    count = std::min(count, mSize - mPosition);
    mPosition += count;
    return count;
}

} // namespace OV51
