#pragma once

#include "engine/files/file_data.h"

#include <map>

namespace OV51 {

// A block of memory under a file name: "&address,size" in the resource map. Whoever registered the block keeps
// it alive as long as its name stands there.
class TMemoryFile : public TFileData {
public:
    static void AddFile(std::map<str, str>& map, str name, const void* data,
                        unsigned size); // no data: forgets it

    bool          Open(const str& location, _eFileMode mode) override;
    bool          Close() override;
    void          Unget() override { mAt.StepBack(); }
    void          Seek(long offset, _eFileSeek origin) override { mAt.Seek(offset, origin); }
    long          Size() override { return long(mAt.mSize); }
    long          Tell() override { return long(mAt.mPosition); }
    unsigned long Read(void* buffer, unsigned long count) override;
    unsigned long Write(const void*, unsigned long) override { return 0; }
    bool          AtEOF() override { return mAt.mPosition == mAt.mSize; }

private:
    const char*    mData = nullptr;
    TBlockPosition mAt;
};

} // namespace OV51
