/*
 * Thin wrappers over POSIX calls that give plain true or false; only the tree removal also prints
 * what it does.
 */
#include "engine/files/disk.h"

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <ftw.h>
#include <sys/stat.h>
#include <unistd.h>

namespace OV51 {

bool DiskReadable(const str& path) {
    return access(path.get_utf8(), R_OK) == 0;
}

bool DiskReadableAndWritable(const str& path) {
    return access(path.get_utf8(), R_OK | W_OK) == 0;
}

bool DiskIsFolder(const str& path) {
    struct stat info;
    return stat(path.get_utf8(), &info) == 0 && S_ISDIR(info.st_mode);
}

bool DiskMakeFoldersFor(const str& file) {
    const std::string path = file.to_string();
    const size_t      end = path.rfind('/');
    if (end == std::string::npos || end == 0 || DiskIsFolder(path.substr(0, end))) return true;
    // For "/a/b/c.txt" this makes "/a", then "/a/b". Starting at 1 passes over the root, and a
    // folder that exists already is no failure.
    for (size_t at = path.find('/', 1); at != std::string::npos; at = path.find('/', at + 1))
        if (mkdir(path.substr(0, at).c_str(), 0700) != 0 && errno != EEXIST) return false;
    return true;
}

bool DiskRemoveFile(const str& path) {
    return unlink(path.get_utf8()) == 0;
}

static int nftw_rm_callback(const char* path, const struct stat*, int type, struct FTW*) {
    // FTW_DP marks a folder whose contents were already visited, so it should be empty by now.
    const int failed = type == FTW_DP ? rmdir(path) : unlink(path);
    if (failed)
        fprintf(stderr, "%s: %s\n", path, strerror(errno));
    else
        printf("%s\n", path);
    // Anything but 0 stops the walk, leaving the rest of the tree in place.
    return failed;
}

bool DiskRemoveTree(const str& path) {
    // FTW_DEPTH visits contents before their folder; 64 limits the descriptors held open at once.
    return nftw(path.get_utf8(), nftw_rm_callback, 64, FTW_DEPTH | FTW_PHYS) == 0;
}

} // namespace OV51
