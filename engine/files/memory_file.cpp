/*
 * Serves reads straight from a registered block, whose address and size travel as text in the map:
 * 512 bytes at address 4096 become "&4096,512". AddFile copies no bytes, so Open points at the
 * registered memory itself.
 */
#include "engine/files/memory_file.h"

namespace OV51 {

void TMemoryFile::AddFile(std::map<str, str>& map, str name, const void* data, unsigned size) {
    name.downcase();
    if (data)
        map[name] = str::getFormattedUnsafe("&%lu,%u", reinterpret_cast<unsigned long>(data), size);
    else
        map.erase(name);
}

bool TMemoryFile::Open(const str& location, _eFileMode mode) {
    Close();
    unsigned long address = 0, size = 0;
    if (mode != kFileRead || sscanf(location.get_utf8(), "&%lu,%lu", &address, &size) != 2 || !address)
        return false;
    mData = reinterpret_cast<const char*>(address);
    mAt = {0, size};
    return true;
}

bool TMemoryFile::Close() {
    mData = nullptr;
    mAt = {};
    return true;
}

unsigned long TMemoryFile::Read(void* buffer, unsigned long count) {
    // Taken first, as Advance moves mPosition.
    const char* from = mData + mAt.mPosition;
    count = mAt.Advance(count);
    if (count > 0) memcpy(buffer, from, count);
    return count;
}

} // namespace OV51
