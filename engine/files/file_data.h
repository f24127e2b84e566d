#pragma once

#include "engine/files/file.h"

namespace OV51 {

// What stands behind an open TFile. The handle owns it and calls it from its own thread only.
class TFileData {
public:
    virtual ~TFileData() = default;

    virtual bool          Open(const str& location, _eFileMode mode) = 0;
    virtual bool          Close() = 0; // false when something written was lost
    virtual void          Unget() = 0;
    virtual void          Seek(long offset, _eFileSeek origin) = 0;
    virtual long          Size() = 0;
    virtual long          Tell() = 0;
    virtual unsigned long Read(void* buffer, unsigned long count) = 0;
    virtual unsigned long Write(const void* data, unsigned long count) = 0;
    virtual bool          AtEOF() = 0;
    virtual const void*   GetBase() { return nullptr; }
};

// The position inside a block of known size, for the back ends that are no disk file. A seek outside the
// block ends at its end, whichever side it left by.
struct TBlockPosition {
    bool Seek(long offset, _eFileSeek origin); // false when it led outside
    void StepBack() { mPosition -= mPosition > 0; }
    // How much of a read fits, and moves on by that.
    unsigned long Advance(unsigned long count);

    unsigned long mPosition = 0, mSize = 0;
};

} // namespace OV51
