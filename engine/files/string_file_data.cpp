/*
 * Reads and writes one growing buffer through a single position, so what was written is read back
 * after a Seek to the start.
 */
#include "engine/files/string_file_data.h"

namespace OV51 {

bool TStringFileData::Open(const str&, _eFileMode) {
    Close();
    mAtEnd = false;
    return true;
}

bool TStringFileData::Close() {
    mBuffer = {};
    mAt = {};
    mAtEnd = true;
    return true;
}

void TStringFileData::Unget() {
    mAt.StepBack();
    mAtEnd = false;
}

void TStringFileData::Seek(long offset, _eFileSeek origin) {
    if (mAt.Seek(offset, origin)) mAtEnd = false;
}

unsigned long TStringFileData::Read(void* buffer, unsigned long count) {
    const char*         from = mBuffer.data() + mAt.mPosition;
    const unsigned long read = mAt.Advance(count);
    if (read > 0) memcpy(buffer, from, read);
    mAtEnd |= read < count;
    return read;
}

unsigned long TStringFileData::Write(const void* data, unsigned long count) {
    const unsigned long end = mAt.mPosition + count;
    if (end > mBuffer.size()) {
        unsigned long capacity = mBuffer.size() * 2;
        // Twice the old length, plus twice the count when that falls short: 5 bytes into an empty
        // buffer make it 10 long, and 100 more behind them make it 220.
        if (capacity < end) capacity += count * 2;
        mBuffer.resize(capacity);
    }
    if (count > 0) memcpy(mBuffer.data() + mAt.mPosition, data, count);
    mAt.mPosition = end;
    // Overwriting in the middle must not shorten the text.
    mAt.mSize = std::max(mAt.mSize, end);
    return count;
}

} // namespace OV51
