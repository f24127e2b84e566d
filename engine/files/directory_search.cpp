/*
 * Walks one folder, an entry per call, and reports errors only as an early end.
 */
#include "engine/files/directory_search.h"

namespace OV51 {

TDirectorySearch::TDirectorySearch(const str& folder) {
    std::error_code failed;
    mNext = std::filesystem::directory_iterator(folder.get_utf8(), failed);
}

bool TDirectorySearch::GetNextFile(str* name, bool* isDirectory) {
    std::error_code failed; // a failed step ends the listing
    while (mNext != std::filesystem::directory_iterator()) {
        const auto entry = *mNext;
        // Steps on before anything is returned or skipped, so each call starts at a fresh entry;
        // the copy above outlives the step.
        mNext.increment(failed);
        const bool folder = entry.is_directory(failed);
        if (folder && !isDirectory) continue;
        if (isDirectory) *isDirectory = folder;
        *name = entry.path().filename().c_str();
        return true;
    }
    return false;
}

} // namespace OV51
