#pragma once

#include <filesystem>
#include <string>

// Packs all files of a folder into one archive, in the order of their names: the same folder gives the same
// bytes. Empty when it worked, else what was wrong; an older archive then stays as it was.
std::string PackFolder(const std::filesystem::path& folder, const std::filesystem::path& archive);
