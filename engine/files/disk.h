#pragma once

#include "engine/core/str.h"

namespace OV51 {

// The few things that the files ask of the system beyond the C library. Real paths only.
bool DiskReadable(const str& path);
bool DiskReadableAndWritable(const str& path);
bool DiskIsFolder(const str& path);
bool DiskMakeFoldersFor(const str& file); // the missing folders above a file, for their owner only
bool DiskRemoveFile(const str& path);
// True when all is gone. Links are removed, never followed; but a closing "/" would look through one.
bool DiskRemoveTree(const str& path);

} // namespace OV51
