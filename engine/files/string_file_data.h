/*
 * Holds text in memory between Open and Close. The vector runs ahead of the text, so mAt.mSize,
 * not the vector's length, tells how much was written.
 */
#pragma once

#include "engine/files/file_data.h"

#include <vector>

namespace OV51 {

// The growing text buffer behind the name "buffer:".
class TStringFileData : public TFileData {
public:
    bool          Open(const str& name, _eFileMode mode) override;
    bool          Close() override;
    void          Unget() override;
    void          Seek(long offset, _eFileSeek origin) override;
    long          Size() override { return long(mAt.mSize); }
    long          Tell() override { return long(mAt.mPosition); }
    unsigned long Read(void* buffer, unsigned long count) override;
    unsigned long Write(const void* data, unsigned long count) override;
    bool          AtEOF() override { return mAtEnd; }
    // A Write that grows the buffer, or Close, makes this pointer invalid.
    const void*   GetBase() override { return mBuffer.data(); }

private:
    std::vector<char> mBuffer; // as long as its capacity
    TBlockPosition    mAt;
    // Set by a read that fell short, not by reaching the last byte.
    bool              mAtEnd = true;
};

} // namespace OV51
