/*
 * Unpacks a zip archive below a given name prefix, in two walks over the same open archive. The
 * first writes nothing: it adds up the sizes that the entries declare and refuses the whole
 * archive for one bad name or too large a sum. The second extracts what the caller wants. Both go
 * through ForEachEntry, which moves the archive's cursor, and Extract reads whichever entry that
 * cursor stands on.
 */
#include "engine/files/file.h"
#include "engine/files/resource_map.h"

#include <unzip.h>

namespace OV51 {

static constexpr uint64_t kUnzipLimit = 512u << 20; // for all entries together
static constexpr size_t   kLongestName = 1023;

// Visits the entries in order until one answers false; true when all were visited.
template <class TVisit>
static bool ForEachEntry(unzFile zip, TVisit visit) {
    unz_global_info64 archive;
    if (unzGetGlobalInfo64(zip, &archive) != UNZ_OK) return false;
    for (uint64_t i = 0; i < archive.number_entry; ++i) {
        char            name[kLongestName + 1] = "";
        unz_file_info64 info;
        if ((i == 0 ? unzGoToFirstFile(zip) : unzGoToNextFile(zip)) != UNZ_OK) return false;
        if (unzGetCurrentFileInfo64(zip, &info, name, sizeof name, nullptr, 0, nullptr, 0) != UNZ_OK)
            return false;
        // minizip cuts a longer name to fit the buffer, so the entry would go on under a name that
        // is not its own.
        if (info.size_filename > kLongestName || !visit(str(name), uint64_t(info.uncompressed_size)))
            return false;
    }
    return true;
}

static bool IsFolderEntry(const str& name) {
    return name[-1] == '/';
}

static bool IsSafeEntry(const str& name) {
    return !name.empty() && name[0] != '/' && name.find("..") < 0 && name.find('\\') < 0;
}

static bool Extract(unzFile zip, const str& name, uint64_t size) {
    if (unzOpenCurrentFile(zip) != UNZ_OK) return false;
    TFile             file;
    std::vector<char> block(64 << 10);
    bool              good = file.Open(name, kFileWrite);
    const bool        made = good;
    while (good && size > 0) {
        const int read =
            unzReadCurrentFile(zip, block.data(), unsigned(std::min<uint64_t>(size, block.size())));
        // A read of 0 while bytes are still due means that the entry is shorter than it declares,
        // and counts as a failure.
        good = read > 0 && file.Write(block.data(), unsigned(read)) == unsigned(read);
        size -= good ? unsigned(read) : 0;
    }
    good = file.Close() && good;
    good = unzCloseCurrentFile(zip) == UNZ_OK && good; // compares the checksum
    if (!good && made) TFile::DeleteFile(name);
    return good;
}

bool TFile::Unzip(const str& zipName, const str& destPrefix, const std::function<bool(const str&)>& wanted) {
    const str path = TranslateResource(zipName, true);
    if (path.empty() || !IsPlayersName(destPrefix)) return false;
    const std::unique_ptr<void, int (*)(unzFile)> zip(unzOpen64(path.get_utf8()), unzClose);
    if (!zip) return false;

    // Archives come from the network: nothing is written before every entry was looked at.
    uint64_t total = 0;
    return ForEachEntry(zip.get(),
                        [&](const str& name, uint64_t size) {
                            // Tested alone first: both terms of the sum are then at most 512 MiB,
                            // so it cannot wrap around.
                            if (size > kUnzipLimit) return false;
                            total += size;
                            return total <= kUnzipLimit && IsSafeEntry(name);
                        }) &&
           ForEachEntry(zip.get(), [&](const str& name, uint64_t size) {
               // Folders and unwanted entries answer true, so the walk goes on to the next.
               return IsFolderEntry(name) || (wanted && !wanted(destPrefix + name)) ||
                      Extract(zip.get(), destPrefix + name, size);
           });
}

} // namespace OV51
