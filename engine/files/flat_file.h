#pragma once

#include "engine/files/file_data.h"

#include <map>
#include <vector>

namespace OV51 {

// One member of a packed archive (".qkp"): many assets in one file, so that a bundle needs few. The archive
// begins with an index of names and places; the scan enters them into the resource map as "@index:offset,size".
//
//   "QKPK"  count  { length byte, name, offset, size }...  data       (numbers: 32 bits, little-endian)
//
// Each open member reads through a handle of its own.
class TFlatFile : public TFileData {
public:
    // Enter the members of a folder's archives, or of one archive, into a map. The caller holds that map's lock.
    static void InitFlatFiles(const str& folder, std::map<str, str>& map);
    static void ReadFlatFile(std::map<str, str>& map, const str& archive);

    bool          Open(const str& location, _eFileMode mode) override;
    bool          Close() override;
    void          Unget() override;
    void          Seek(long offset, _eFileSeek origin) override;
    long          Size() override { return long(mAt.mSize); }
    long          Tell() override { return long(mAt.mPosition); }
    unsigned long Read(void* buffer, unsigned long count) override;
    unsigned long Write(const void*, unsigned long) override { return 0; }
    bool          AtEOF() override { return mAtEnd; }

private:
    static std::vector<str> mFlatFiles; // the archives read so far; a location names one by its place here

    TFile          mArchive;
    long           mOffset = 0;
    TBlockPosition mAt;
    bool           mAtEnd = true;
};

} // namespace OV51
