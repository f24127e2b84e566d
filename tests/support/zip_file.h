#pragma once

#include "engine/core/str.h"

#include <string>
#include <utility>
#include <vector>
#include <zip.h>

namespace OV51 {

// An archive on the disk whose entries are stored as they are; a name closed with "/" is a folder.
inline void WriteZip(const str& path, const std::vector<std::pair<std::string, std::string>>& entries) {
    zipFile zip = zipOpen(path.get_utf8(), APPEND_STATUS_CREATE);
    for (const auto& [name, data] : entries) {
        zipOpenNewFileInZip(zip, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 0);
        zipWriteInFileInZip(zip, data.data(), unsigned(data.size()));
        zipCloseFileInZip(zip);
    }
    zipClose(zip, nullptr);
}

} // namespace OV51
