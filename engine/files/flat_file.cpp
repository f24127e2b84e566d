/*
 * Enters the members of archives into a map of names and reads each one back as if it were a file.
 * The scan turns an index entry into a location such as "@2:4096,300", whose first number is the
 * archive's place in mFlatFiles. Open parses that text, opens the archive anew and works in the
 * window that starts at mOffset. Entries of mFlatFiles must therefore keep their places while such
 * locations are in use, and ArchiveMutex guards the list.
 */
#include "engine/files/flat_file.h"

#include "engine/core/mutex.h"
#include "engine/files/byte_reader.h"
#include "engine/files/directory_search.h"

namespace OV51 {

std::vector<str> TFlatFile::mFlatFiles;

static TMutex& ArchiveMutex() {
    static TMutex& mutex = *new TMutex; // threads may still read while the process exits
    return mutex;
}

void TFlatFile::InitFlatFiles(const str& folder, std::map<str, str>& map) {
    std::vector<str> names;
    TDirectorySearch search(folder);
    for (str name; search.GetNextFile(&name, nullptr);)
        if (name.find(".qkp") >= 0) names.push_back(name);
    // A folder lists its files in no fixed order. Sorted, a name found in two archives goes to the
    // later one: b.qkp wins over a.qkp.
    std::sort(names.begin(), names.end());
    for (const str& name : names) ReadFlatFile(map, "::" + folder + "/" + name);
}

void TFlatFile::ReadFlatFile(std::map<str, str>& map, const str& archive) {
    TFile file;
    char  magic[4];
    if (!file.Open(archive) || file.Read(magic, 4) != 4 || memcmp(magic, "QKPK", 4) != 0) return;

    int index;
    {
        // Held for the list only: translating the archive's own name takes the resource map's lock.
        TLock lock(ArchiveMutex());
        index = int(mFlatFiles.size());
        mFlatFiles.push_back(archive);
    }

    const uint64_t fileSize = uint64_t(file.Size());
    uint8_t        numbers[8] = {};
    file.Read(numbers, 4);
    // A count that could not be read at all stays zero, and a negative one runs no round.
    for (int32_t left = TByteReader(numbers, 4).S32(); left > 0; --left) {
        uint8_t length;
        char    bytes[255];
        if (file.Read(&length, 1) != 1 || file.Read(bytes, length) != length || file.Read(numbers, 8) != 8)
            return;
        TByteReader    place(numbers, 8);
        const uint32_t offset = place.U32(), size = place.U32();
        // Added in 64 bits: 4294967290 + 10 would wrap to 4 in 32 bits and pass.
        if (uint64_t(offset) + size > fileSize) continue;
        str name(bytes, length);
        name.downcase();
        if (TFile::FileAllowed(name)) map[name] = str::getFormattedUnsafe("@%d:%u,%u", index, offset, size);
    }
}

bool TFlatFile::Open(const str& location, _eFileMode) {
    Close();
    int           index = 0;
    unsigned long size = 0;
    if (sscanf(location.get_utf8(), "@%d:%ld,%lu", &index, &mOffset, &size) != 3) return false;
    str archive;
    {
        TLock lock(ArchiveMutex());
        if (index < 0 || size_t(index) >= mFlatFiles.size()) return false;
        archive = mFlatFiles[size_t(index)];
    }
    if (!mArchive.Open(archive)) return false;
    mArchive.Seek(mOffset, kSeekStart);
    mAt = {0, size};
    mAtEnd = false;
    return true;
}

bool TFlatFile::Close() {
    mArchive.Close();
    mAt = {};
    mAtEnd = true;
    return true;
}

void TFlatFile::Unget() {
    if (mAt.mPosition > 0) Seek(-1, kSeekCurrent);
}

void TFlatFile::Seek(long offset, _eFileSeek origin) {
    if (mAt.Seek(offset, origin)) mAtEnd = false;
    // The archive's handle must follow mAt, since Read takes bytes from wherever that handle
    // stands.
    mArchive.Seek(mOffset + long(mAt.mPosition), kSeekStart);
}

unsigned long TFlatFile::Read(void* buffer, unsigned long count) {
    const unsigned long wanted = std::min(count, mAt.mSize - mAt.mPosition);
    // An archive that was cut after its index was read gives less.
    const unsigned long read = mArchive.Read(buffer, wanted);
    mAt.Advance(read);
    // Reading exactly the last bytes leaves the flag clear; asking for more than there was sets
    // it.
    mAtEnd |= read < count;
    return read;
}

} // namespace OV51
