#pragma once

#include "engine/core/str.h"

#include <filesystem>

namespace OV51 {

// Lists a real folder in the system's order. One that cannot be opened lists nothing.
class TDirectorySearch {
public:
    explicit TDirectorySearch(const str& folder);

    bool GetNextFile(str* name, bool* isDirectory); // with a null flag folders are skipped

private:
    std::filesystem::directory_iterator mNext;
};

} // namespace OV51
