#pragma once

#include "engine/files/file_data.h"

#include <cstdio>

namespace OV51 {

// A file on disk. What it makes is readable by its owner only.
class TDiskFileData : public TFileData {
public:
    ~TDiskFileData() override { Close(); }

    bool          Open(const str& path, _eFileMode mode) override;
    bool          Close() override;
    void          Unget() override;
    void          Seek(long offset, _eFileSeek origin) override;
    long          Size() override;
    long          Tell() override { return mStream ? ftell(mStream) : 0; }
    unsigned long Read(void* buffer, unsigned long count) override;
    unsigned long Write(const void* data, unsigned long count) override;
    bool          AtEOF() override { return !mStream || feof(mStream); }
    bool          Sync(); // everything written is on the disk itself, safe from a power cut

private:
    FILE* mStream = nullptr;
    int   mLastByte = -1;
    bool  mReading = false; // the stream's last operation; C wants a seek between reading and writing
    bool  mWriteFailed = false;
};

} // namespace OV51
