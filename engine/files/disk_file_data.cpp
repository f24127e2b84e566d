/*
 * Reads and writes a disk file through a C stream. Open gets a descriptor first, to set its
 * permissions and turn folders away, and then wraps it in the stream. Read and Write note which of
 * them ran last and put a seek between the two. A failed write is remembered until Close reports
 * it.
 */
#include "engine/files/disk_file_data.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace OV51 {

bool TDiskFileData::Open(const str& path, _eFileMode mode) {
    // Lets the same object be opened again, with its state reset.
    Close();
    static constexpr struct {
        const char* stream;
        int         flags;
    } kModes[] = {{"r", O_RDONLY},
                  {"w", O_WRONLY | O_CREAT | O_TRUNC},
                  {"a", O_WRONLY | O_CREAT | O_APPEND},
                  {"r+", O_RDWR}};
    if (path.empty() || unsigned(mode) >= std::size(kModes)) return false;

    const int file = open(path.get_utf8(), kModes[mode].flags | O_CLOEXEC, 0600);
    if (file < 0) return false;
    struct stat info;
    // The system opens a folder for reading, but no byte ever comes out of it.
    if (fstat(file, &info) == 0 && !S_ISDIR(info.st_mode)) mStream = fdopen(file, kModes[mode].stream);
    // Once fdopen succeeds the stream owns the descriptor; until then it must be closed here.
    if (!mStream) close(file);
    return mStream != nullptr;
}

bool TDiskFileData::Close() {
    // fclose writes out what is still buffered, so a full disk may show only now.
    const bool written = !mStream || fclose(mStream) == 0;
    const bool good = written && !mWriteFailed;
    mStream = nullptr;
    mLastByte = -1;
    mReading = mWriteFailed = false;
    return good;
}

void TDiskFileData::Unget() {
    if (mStream && mLastByte >= 0) ungetc(mLastByte, mStream);
    // One byte can be put back per read; a second call does nothing.
    mLastByte = -1;
}

void TDiskFileData::Seek(long offset, _eFileSeek origin) {
    if (!mStream) return;
    fseek(mStream, offset, origin == kSeekCurrent ? SEEK_CUR : origin == kSeekEnd ? SEEK_END : SEEK_SET);
    mLastByte = -1;
}

long TDiskFileData::Size() {
    // Asking the system, not seeking there and back, keeps the end flag and a byte that was put back.
    struct stat info;
    // Buffered output is flushed first, or the system would report too small a size.
    if (!mStream || (!mReading && fflush(mStream) != 0) || fstat(fileno(mStream), &info) != 0) return 0;
    return info.st_size;
}

unsigned long TDiskFileData::Read(void* buffer, unsigned long count) {
    if (!mStream) return 0;
    if (!mReading) fseek(mStream, 0, SEEK_CUR);
    mReading = true;
    const unsigned long read = fread(buffer, 1, count, mStream);
    if (read > 0) mLastByte = static_cast<unsigned char*>(buffer)[read - 1];
    return read;
}

unsigned long TDiskFileData::Write(const void* data, unsigned long count) {
    if (!mStream) return 0;
    if (mReading) fseek(mStream, 0, SEEK_CUR);
    mReading = false;
    mLastByte = -1;
    const unsigned long written = fwrite(data, 1, count, mStream);
    mWriteFailed |= written != count;
    return written;
}

bool TDiskFileData::Sync() {
    // fflush hands the bytes to the system, and only then can fsync bring them to the disk.
    return mStream && fflush(mStream) == 0 && fsync(fileno(mStream)) == 0;
}

} // namespace OV51
